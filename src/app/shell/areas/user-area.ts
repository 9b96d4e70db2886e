/*
 * Lays out a person's own pages: the view named user-center takes the page, and the footer follows
 * below it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { UIView } from '@uirouter/angular';
import { Footer } from './footer';

@Component({
  selector: 'qz-user-area',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [Footer, UIView],
  template: `
    <ui-view name="user-center" />
    <qz-footer />
  `,
  styleUrl: './area.scss',
})
export class UserArea {}
