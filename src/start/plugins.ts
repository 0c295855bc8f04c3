import '../plugins/HotelShopperPlugin';
import '../plugins/HttpRequestPlugin';
import '../plugins/LocalePlugin';
import '../plugins/NativeControlsPlugin';
import '../plugins/PreferencesPlugin';
import '../plugins/ResourcesPlugin';
