package phone.cookies;

import android.webkit.CookieManager;
import org.apache.cordova.CallbackContext;
import org.apache.cordova.CordovaPlugin;
import org.json.JSONArray;
import org.json.JSONException;

public class PhoneCookies extends CordovaPlugin {
    @Override
    public boolean execute(String action, JSONArray values, CallbackContext answer) throws JSONException {
        switch (action) {
            case "clear":
                cordova.getActivity().runOnUiThread(() ->
                    CookieManager.getInstance().removeAllCookies(removed -> keep(answer)));
                return true;
            case "set":
                String address = values.getString(0);
                String cookie = values.getString(1);
                cordova.getActivity().runOnUiThread(() ->
                    CookieManager.getInstance().setCookie(address, cookie, accepted -> {
                        if (accepted) keep(answer);
                        else answer.error("The web view refused the cookie");
                    }));
                return true;
            default:
                return false;
        }
    }

    /** Writes the change to the disk now: the app may be closed at any moment. */
    private static void keep(CallbackContext answer) {
        CookieManager.getInstance().flush();
        answer.success();
    }
}
