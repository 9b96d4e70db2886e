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

/** The editor's files are copied beside the build, not into it: it finds the others from where its script lies. */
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
