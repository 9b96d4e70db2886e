/*
 * Adds Facebook's script to the page when it is first needed and turns its callbacks into
 * promises. `login`, `api` and `share` wait for `load`, which shares one attempt among all
 * callers, while `fetch` adds the element and starts the SDK. The script reports back through two
 * globals, `FB` and `fbAsyncInit`.
 */
import { Settings } from '../../core/settings/settings';

interface Sdk {
  init(settings: { appId: string; version: string }): void;
  login(done: (answer?: { authResponse?: { accessToken?: string } | null }) => void, options: { scope: string }): void;
  api(path: string, done: (answer?: { error?: unknown }) => void): void;
  ui(dialog: object, done: (answer?: { error_message?: string }) => void): void;
}

declare global {
  var FB: Sdk | undefined;
  /** The script calls this once it has loaded. */
  var fbAsyncInit: (() => void) | undefined;
}

const SCRIPT = 'facebook-jssdk';

/** How long we wait for the script, in milliseconds: a blocker may keep it from ever loading. */
const PATIENCE = 10_000;

/** The social network by the script that it publishes for web sites. */
export class WebSdk {
  private sdk: Promise<Sdk> | undefined;

  constructor(private readonly settings: Pick<Settings, 'facebookAppId' | 'facebookSDKURL'>) {}

  prepare(): void {
    // Nobody waits for this promise, so a failure would show up as an unhandled rejection. A later
    // `login` makes a new attempt.
    this.load().catch(() => undefined);
  }

  async login(): Promise<string> {
    const sdk = await this.load();
    return new Promise((resolve, reject) => {
      const take = (token?: string) => (token ? resolve(token) : reject(undefined));
      sdk.login((answer) => take(answer?.authResponse?.accessToken), { scope: 'email' });
    });
  }

  async api(path: string): Promise<unknown> {
    const sdk = await this.load();
    return new Promise((resolve, reject) => {
      // No answer at all counts as a failure too, with undefined as its reason.
      sdk.api(path, (answer) => (!answer || answer.error ? reject(answer?.error) : resolve(answer)));
    });
  }

  async share(title: string, image: string, link: string, description: string): Promise<unknown> {
    const sdk = await this.load();
    const object = { 'og:url': link, 'og:title': title, 'og:description': description, 'og:image': image };
    const dialog = {
      method: 'share_open_graph',
      action_type: 'og.shares',
      action_properties: JSON.stringify({ object }),
    };
    return new Promise((resolve, reject) => {
      sdk.ui(dialog, (answer) => (answer?.error_message ? reject(answer.error_message) : resolve(answer)));
    });
  }

  /** After a failure the next call tries again. */
  private load(): Promise<Sdk> {
    // The promise itself is kept, so a `login` during `prepare` joins the same attempt instead of
    // starting a second one.
    this.sdk ??= this.fetch().catch((failure: unknown) => {
      this.sdk = undefined;
      // With the old element still there, `fetch` would add no new script and the next attempt
      // would only wait.
      document.getElementById(SCRIPT)?.remove();
      throw failure;
    });
    return this.sdk;
  }

  private fetch(): Promise<Sdk> {
    return new Promise((resolve, reject) => {
      // Set before the element is added, so that the script finds it on loading.
      globalThis.fbAsyncInit = () => {
        const { FB: sdk } = globalThis;
        if (!sdk) return reject(undefined);
        sdk.init({ appId: this.settings.facebookAppId, version: 'v3.0' });
        resolve(sdk);
      };
      // The timer also fires after a success, but a settled promise ignores it.
      setTimeout(reject, PATIENCE);
      if (document.getElementById(SCRIPT)) return;
      const script = Object.assign(document.createElement('script'), { id: SCRIPT, src: this.settings.facebookSDKURL });
      // A blocked script fails at once this way, not after ten seconds.
      script.addEventListener('error', reject);
      document.head.append(script);
    });
  }
}
