/**
 * Hands a calendar's address to the native iCalSubscriber plug-in, which answers through the
 * callbacks.
 */
const exec = require('cordova/exec');

exports.subscribe = (iCalUrl, success, error) => {
  exec(success, error, 'iCalSubscriber', 'subscribe', [iCalUrl]);
};
