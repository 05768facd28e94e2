/*
 * Fetches shared atlases by name through AssetBundleLoader and hands out the atlas itself, a
 * sprite or a skeleton. The callback methods pass on what Load delivers, while those that return a
 * value catch it in a local variable, which needs the loader to answer before it returns. Four
 * atlases stay in static fields once a getter has read them, until StageHost stops.
 */
namespace SkilletStorm;

/// <summary>
/// Short ways to the atlases that many screens share. Callbacks run within the call, or never when something is missing.
/// </summary>
public static class ResourceManager
{
    const string CommonAtlas = "commonAtlas", CommonEvent = "commonEvent", StoreAtlas = "storeAtlas", TeamAvatars = "socialAvatarAtlas",
        UserAvatars = "userAvatarAtlas", StarterPacks = "starterPackAtlas", Stickers = "socialStickerAtlas", RestaurantCoin = "rest_coin";

    static Atlas? teamAvatarAtlas, userAvatarAtlas, starterPackAtlas, socialStickerAtlas;

    /// <summary>
    /// Subscribed once, before the class is first used. After a stop the fields are empty, so the
    /// next getter reads its atlas anew instead of returning one from the ended run.
    /// </summary>
    static ResourceManager() => StageHost.Stopped += () =>
        (teamAvatarAtlas, userAvatarAtlas, starterPackAtlas, socialStickerAtlas) = (null, null, null, null);

    public static void LoadCommonAtlas(Action<Atlas?> onLoaded) => Load(CommonAtlas, onLoaded);
    public static void LoadStoreAtlas(Action<Atlas?> onLoaded) => Load(StoreAtlas, onLoaded);
    public static void LoadTeamAvatarAtlas(Action<Atlas?> onLoaded) => Load(TeamAvatars, onLoaded);
    public static void LoadUserAvatarAtlas(Action<Atlas?> onLoaded) => Load(UserAvatars, onLoaded);
    public static void LoadStarterPackAtlas(Action<Atlas?> onLoaded) => Load(StarterPacks, onLoaded);
    public static void LoadStickerAtlasAsync(Action<Atlas?> onLoaded) => Load(Stickers, onLoaded);

    static void Load(string atlas, Action<Atlas?> onLoaded) => AssetBundleLoader.Instance.LoadAtlasBundle(atlas, AssetBundleDefine.KEY_BUNDLE_UI, onLoaded);

    /// <summary>A missing sprite calls nobody back.</summary>
    public static void LoadSpriteFromCommonAtlas(string nameSprite, Action<Sprite> onLoaded) =>
        LoadCommonAtlas(atlas =>
        {
            if (atlas?.Get(nameSprite) is { } sprite) onLoaded(sprite);
        });

    public static void LoadSpriteCommentEvent(string spriteName, Action<Sprite?> onLoaded) => Load(CommonEvent, atlas =>
    {
        // Unlike the common sprites above, a loaded atlas without this sprite still calls back,
        // with null.
        if (atlas != null) onLoaded(atlas.Get(spriteName));
    });

    /// <summary>Coins look the same in every restaurant.</summary>
    public static void LoadIconCoin(int idMap, Action<Sprite?> onLoaded) => LoadCommonAtlas(atlas =>
    {
        if (atlas != null) onLoaded(atlas.Get("coin"));
    });

    public static Atlas? LoadStickerAtlas() => Now(Stickers);

    /// <summary>An unknown pack shows its restaurant's coin.</summary>
    public static Sprite? LoadStarterPackSprite(string spriteName)
    {
        // Only a found atlas is kept: after a failed read the field stays null and the next call
        // tries again.
        starterPackAtlas ??= Now(StarterPacks);
        return starterPackAtlas?.Get(spriteName) ?? starterPackAtlas?.Get(RestaurantCoin);
    }

    public static Sprite? LoadTeamAvatarSprite(string spriteName) => (teamAvatarAtlas ??= Now(TeamAvatars))?.Get(spriteName);

    public static Sprite? LoadUserAvatarSprite(string spriteName) => (userAvatarAtlas ??= Now(UserAvatars))?.Get(spriteName);

    /// <summary>Closes at the end of the frame.</summary>
    public static Bundle? LoadStickerAssetBundle()
    {
        Bundle? opened = null;
        AssetBundleLoader.Instance.LoadCustomBundle(Stickers, bundle => opened = bundle, null);
        return opened;
    }

    /// <summary>
    /// Tries the kept atlas first, then the one inside the sticker bundle, then the ordinary atlas
    /// load. The bundle is opened only while nothing is kept.
    /// </summary>
    public static Sprite? LoadChatStickerSprite(string spriteName) =>
        (socialStickerAtlas ??= LoadStickerAssetBundle()?.Get<Atlas>(Stickers) ?? Now(Stickers))?.Get(spriteName);

    /// <summary>
    /// Keeps nothing, so each call asks for the bundle again; without a bundle the result is null.
    /// </summary>
    public static SkeletonData? LoadChatStickerSkeleton(string spriteName) => LoadStickerAssetBundle()?.Get<SkeletonData>(spriteName);

    /// <summary>
    /// Turns the callback into a return value. A callback that came later would set the local too
    /// late, and the caller would already have null.
    /// </summary>
    static Atlas? Now(string name)
    {
        Atlas? found = null;
        Load(name, atlas => found = atlas);
        return found;
    }
}
