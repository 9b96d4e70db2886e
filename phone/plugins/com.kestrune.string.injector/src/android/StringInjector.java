package com.kestrune.string.injector;

import org.apache.cordova.CallbackContext;
import org.apache.cordova.CordovaPlugin;
import org.json.JSONArray;

public class StringInjector extends CordovaPlugin {
  @Override
  public boolean execute(String action, JSONArray args, CallbackContext callback) {
    if (!"get".equals(action)) return false;
    // Preferences are found whatever the case of their names.
    String text = preferences.getString(args.optString(0), "");
    if (text.isEmpty()) callback.error("The app was built without this text.");
    else callback.success(text);
    return true;
  }
}
