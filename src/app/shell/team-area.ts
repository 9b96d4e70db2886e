/*
 * Renders whichever view the router aims at `team-center`.
 */
import { Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

@Component({ selector: 'qz-team-area', imports: [UIView], template: `<ui-view name="team-center" />` })
export class TeamArea {}
