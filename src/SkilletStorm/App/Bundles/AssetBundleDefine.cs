/*
 * Holds the fixed strings by which the bundle code finds table entries and downloaded versions;
 * AssetBundleGamePlay takes its keys from here.
 */
namespace SkilletStorm;

/// <summary>Keys under which files and bundles are kept.</summary>
public static class AssetBundleDefine
{
    public const string PATH_JSON_CONFIGURE = "JsonConfigure";
    public const string PATH_JSON_CONFIGURE_NEW_USER = "JsonConfigureV2";
    public const string KEY_BUNDLE_CUSTOMER = "BundleCustomer";
    public const string KEY_BUNDLE_GENERAL = "BundleGeneral";
    public const string KEY_BUNDLE_UI = "BundleUI";
    public const string KEY_GAME_CONFIGURE = "GameConfigure";
    public const string KEY_UI_EVENT = "BundleEvent";
    public const string KEY_EVENT_POPUP = "BundleEventPopup";
    /// <summary>
    /// A prefix and not a whole key: AssetBundleGamePlay puts the restaurant's number behind it, so
    /// restaurant 3 has the key BundleRes3.
    /// </summary>
    public const string NAME_BUNDLE_RESTAURANT = "BundleRes";
    public const string FILE_VERSION_CONFIGURE = "table_update_version.json";
    public const string FILE_BUNDLE_EVENT = "iconEvent";
    public const string FILE_BUNDLE_KR_EVENT = "rirarerEdedu";
}
