// Stands in for the native side of an Android phone: answers Cordova's bridge, and lets `window.phone` play the world
// around the app.
{
  const { version, preferences } = window.installedApp;
  /** The calls that the phone answers again and again: each gives the function that sends the next message. */
  const channels = {};
  const calls = [];
  // Without a frame around it, the phone starts online; in a frame, the attribute data-offline
  // makes it start offline.
  let isOnline = !frameElement?.hasAttribute('data-offline');
  let isBackOverridden = false;

  // Remembers how to reach the app's callback, so that window.phone can send messages later. With
  // first, one message goes out at once, such as the push registration's id. If the app opens the
  // same channel again, the newer callback replaces the older.
  const keepOpen = (name, first) => (_, call) => {
    channels[name] = call.tell;
    if (first) call.tell(first());
  };
  // Makes a handler that succeeds straight away. A function gets the call's arguments spread out,
  // so setItem receives key and text; anything else is itself the answer.
  const answer = (value) => (values, call) => call.done(typeof value === 'function' ? value(...values) : value);
  const connection = () => (isOnline ? 'wifi' : 'none');
  /** The key of a value in the app's native storage, of which the web view knows nothing. */
  const kept = (key) => `phone:${key}`;

  const services = {
    AppVersion: { getVersionNumber: answer(version) },
    CordovaSplashScreenPlugin: { hide: answer() },
    CoreAndroid: {
      messageChannel: keepOpen('app'),
      show: answer(),
      exitApp: answer(),
      overrideBackbutton: answer((isOn) => (isBackOverridden = isOn)),
    },
    Device: { getDeviceInfo: answer({ platform: 'Android', version: '16', model: 'Stand-in', isVirtual: true }) },
    FacebookConnectPlugin: {
      login: (_, call) => FB.login((login) => (login.authResponse ? call.done(login) : call.fail('Cancelled'))),
      graphApi: ([path], call) => FB.api(path, call.done),
      // A post without an id counts as failed, with the network's message if there is one and
      // 'Cancelled' if not.
      showDialog: ([dialog], call) =>
        FB.ui(dialog, (post) => (post?.post_id ? call.done(post) : call.fail(post?.error_message ?? 'Cancelled'))),
    },
    Geolocation: { getPermission: answer(36) },
    iCalSubscriber: { subscribe: answer() },
    InAppBrowser: { open: answer((address) => open(address, '_blank', 'noopener') ?? '') },
    NativeStorage: {
      // Testing with in tells a stored empty text from a missing key, which fails. The key theme
      // is looked up as phone:theme.
      getItem: ([key], call) => (kept(key) in localStorage ? call.done(localStorage[kept(key)]) : call.fail(2)),
      setItem: answer((key, text) => (localStorage[kept(key)] = text)),
      remove: answer((key) => localStorage.removeItem(kept(key))),
    },
    NetworkStatus: { getConnectionInfo: keepOpen('network', connection) },
    Notification: { alert: (texts, call) => showAlert(...texts).addEventListener('close', () => call.done(0)) },
    PushNotification: { init: keepOpen('push', () => ({ registrationId: 'local-phone' })) },
    StatusBar: { _ready: answer(true), overlaysWebView: answer(), styleLightContent: answer() },
    StringInjector: {
      // The keys of preferences are in lower case, so the name is lowered too: OAuthClientId finds
      // oauthclientid.
      get([name], call) {
        const text = preferences[name.toLowerCase()];
        return text ? call.done(text) : call.fail('The app was built without this text.');
      },
    },
  };

  function showAlert(message, title, button) {
    const element = (tag, textContent) => Object.assign(document.createElement(tag), { textContent });
    const dialog = Object.assign(element('dialog'), { role: 'alertdialog', ariaLabel: title });
    const close = Object.assign(element('button', button), { onclick: () => dialog.close() });
    dialog.style.cssText = 'width: 260px; padding: 24px; border: 0; border-radius: 24px';
    close.style.cssText = 'float: right; padding: 8px 16px';
    dialog.append(element('h2', title), element('p', message), close);
    // The close event follows the button as well as the Escape key, so either way the element goes
    // and the Notification handler can answer the app.
    dialog.addEventListener('close', () => dialog.remove());
    document.body.append(dialog);
    dialog.showModal();
    return dialog;
  }

  /** Notes only the first value, as the second is what is stored. */
  function note(name, [value = '']) {
    // The trim drops the space left by a call without arguments: 'Device.getDeviceInfo', but
    // 'NativeStorage.getItem theme'.
    const call = `${name} ${typeof value === 'object' ? JSON.stringify(value) : value}`.trim();
    calls.push(call);
    frameElement?.dispatchEvent(new CustomEvent('nativecall', { detail: call }));
  }

  function exec(_secret, service, action, callbackId, json) {
    // The timeout lets exec return before the answer arrives. Success is sent with status 1 and
    // failure with 9; keepsOpen tells Cordova to hold on to the callback, so tell can be used
    // repeatedly, while done and fail end the call.
    const send = (isSuccess, keepsOpen) => (value) =>
      void setTimeout(() => cordova.callbackFromNative(callbackId, isSuccess, isSuccess ? 1 : 9, [value], keepsOpen));
    const [values, handle] = [JSON.parse(json), services[service]?.[action]];
    // Thrown into the app's own call, so a plug-in action without a handler shows at once rather
    // than waiting for an answer that never comes.
    if (!handle) throw new Error(`The phone doesn't know ${service}.${action}`);
    note(`${service}.${action}`, values);
    handle(values, { done: send(true, false), fail: send(false, false), tell: send(true, true) });
  }

  // Taken before they are replaced below, as the replacements would otherwise call themselves.
  const { fetch, prompt } = window;
  window._cordovaNative = { exec, setNativeToJsBridgeMode() {}, retrieveJsMessages() {} };
  // Cordova opens its bridge with a prompt whose default text starts with gap_init: and takes the
  // reply as the bridge's secret, which exec ignores. Other prompts reach the browser's own.
  window.prompt = (text, value) => (value?.startsWith('gap_init:') ? '1' : prompt(text, value));
  window.fetch = (...request) => (isOnline ? fetch(...request) : Promise.reject(new TypeError('Failed to fetch')));
  navigator.vibrate = (...values) => note('vibrate', values);

  window.phone = {
    calls,
    // Needs the app to have opened CoreAndroid.messageChannel, which fills channels.app; the same
    // goes for resume. A notification without a listener is simply dropped.
    pause: () => channels.app({ action: 'pause' }),
    resume: () => channels.app({ action: 'resume' }),
    /** Tells whether the app listens. If it doesn't, Android leaves it, however many pages it could go back. */
    back() {
      if (isBackOverridden) channels.app({ action: 'backbutton' });
      return isBackOverridden;
    },
    notify: (notification) => channels.push?.(notification),
    setOnline(value) {
      // Set first, because connection reads it: setOnline(false) sends 'none', and from then on
      // fetch rejects.
      isOnline = value;
      channels.network(connection());
    },
  };
}
