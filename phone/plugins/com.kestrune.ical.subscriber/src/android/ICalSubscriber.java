package com.kestrune.ical.subscriber;

import android.content.ActivityNotFoundException;
import android.content.Intent;
import android.net.Uri;
import org.apache.cordova.CallbackContext;
import org.apache.cordova.CordovaPlugin;
import org.json.JSONArray;

public class ICalSubscriber extends CordovaPlugin {
  @Override
  public boolean execute(String action, JSONArray args, CallbackContext callback) {
    if (!"subscribe".equals(action)) return false;
    String feed = args.optString(0).replaceFirst("^https?:", "webcal:");
    if (feed.startsWith("webcal:") && (open(Uri.parse(feed)) || open(subscriptionPage(feed)))) callback.success();
    else callback.error("Nothing on this phone subscribes to the calendar.");
    return true;
  }

  /** Android's own calendar takes no feeds, but shows those that its web site has subscribed to. */
  private Uri subscriptionPage(String feed) {
    Uri page = Uri.parse(preferences.getString("CalendarSubscriptionPage", ""));
    return page.buildUpon().appendQueryParameter("cid", feed).build();
  }

  private boolean open(Uri address) {
    try {
      cordova.getActivity().startActivity(new Intent(Intent.ACTION_VIEW, address));
      return true;
    } catch (ActivityNotFoundException none) {
      return false;
    }
  }
}
