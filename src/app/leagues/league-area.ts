import { Component } from '@angular/core';
import { UIView } from '@uirouter/angular';

@Component({ selector: 'qz-league-area', imports: [UIView], template: `<ui-view name="league-center" />` })
export class LeagueArea {}
