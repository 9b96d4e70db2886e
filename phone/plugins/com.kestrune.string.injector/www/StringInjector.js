/**
 * Asks the native StringInjector plug-in for a string by its identifier, answering through the
 * callbacks.
 */
const exec = require('cordova/exec');

exports.get = (stringIdentifier, success, error) => {
  exec(success, error, 'StringInjector', 'get', [stringIdentifier]);
};
