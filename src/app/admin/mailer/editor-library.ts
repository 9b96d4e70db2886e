import { InjectionToken } from '@angular/core';
import type { HugeRTE, RawEditorOptions } from 'hugerte';

/** Text colours and horizontal rules need no plug-in. */
export const EDITOR_SETTINGS: RawEditorOptions = {
  plugins: 'link lists code',
  menubar: false,
  statusbar: false,
  resize: false,
  toolbar: 'undo redo | blocks | bold italic | numlist bullist indent | link unlink | hr code',
  toolbar_mode: 'wrap',
  convert_urls: false,
  height: 360,
};

/** The editor isn't part of the build: its files are copied beside it, and it loads them from there itself. */
export const LOAD_EDITOR = new InjectionToken<() => Promise<HugeRTE>>('editor', { factory: () => loadEditor });

function loadEditor(): Promise<HugeRTE> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = new URL('editor/hugerte.min.js', import.meta.url).href;
    script.onload = () => resolve(Reflect.get(window, 'hugerte'));
    script.onerror = reject;
    document.head.append(script);
  });
}
