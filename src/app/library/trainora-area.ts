/*
 * A frame with one view, which states fill by name.
 */
import { Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

@Component({ selector: 'qz-trainora-area', imports: [UIView], template: `<ui-view name="trainora-center" />` })
export class TrainoraArea {}
