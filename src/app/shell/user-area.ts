/*
 * Renders whichever view the router aims at `user-center`.
 */
import { Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

@Component({ selector: 'qz-user-area', imports: [UIView], template: `<ui-view name="user-center" />` })
export class UserArea {}
