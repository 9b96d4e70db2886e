// What the phone gives its app, for trying the app out in a browser.
{
  const { oAuthClient } = window;

  window.StringInjector = {
    get: (name, found) => found({ oAuthClientId: oAuthClient.id, oAuthClientSecret: oAuthClient.secret }[name]),
  };

  window.cordova = { getAppVersion: { getVersionNumber: async () => '3.0.6' } };

  // Asks in the same windows as the network's script for web sites.
  window.facebookConnectPlugin = {
    login: (_, done, failed) => FB.login((answer) => (answer.authResponse ? done(answer) : failed('Cancelled'))),
    api: (path, _, done) => FB.api(path, done),
    showDialog: (dialog, done, failed) =>
      FB.ui(dialog, (answer) => (answer?.error_message ? failed(answer.error_message) : done(answer))),
  };

  addEventListener('load', () => document.dispatchEvent(new Event('deviceready')));
}
