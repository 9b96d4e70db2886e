import { Component } from '@angular/core';

/** Stands where a screen is still to be built. */
@Component({ selector: 'qz-coming-soon', template: `<p class="page">This page is being built.</p>` })
export class ComingSoon {}
