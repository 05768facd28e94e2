namespace RirarerEdedu;

/// <summary>Tournaments over combos, likes and stars. None runs.</summary>
public static partial class EventManager
{
    public static bool IsUnLock() => false;

    /// <summary>The tournament whose board the level goal shows.</summary>
    public static EventBase? GetAnyEventBaseAvailable() => null;

    public static void SetupData()
    {
    }

    public static void ResetAll()
    {
    }

    public static void ResetAllIfNeed()
    {
    }

    public static void GetRewardEventCheckUnLock()
    {
    }

    // What a level won brings.
    public static void TrackScoreMaxCombo(int score)
    {
    }

    public static void TrackScoreLike(int score)
    {
    }

    public static void TrackScoreGoldenStar(int score)
    {
    }

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
    }

    /// <summary>A picture that event screens share.</summary>
    public static void LoadSprite(string name, Action<Sprite?>? onLoaded) => LoadSprite(AssetBundleDefine.FILE_BUNDLE_KR_EVENT, name, onLoaded);

    /// <summary>What a tournament counts, as a picture.</summary>
    public static void LoadIconEvent(EVENT_TYPE eventType, string iconNameSuffix, Action<Sprite?>? onLoaded) =>
        LoadSprite(AssetBundleDefine.FILE_BUNDLE_EVENT, eventType switch
    {
        EVENT_TYPE.COMBO_MANIA => "combo",
        EVENT_TYPE.JOYOUS_JAMBOREE => "like",
        EVENT_TYPE.GOLDEN_STAR_GALA => "star",
        _ => "crown",
    } + iconNameSuffix, onLoaded);

    static void LoadSprite(string atlasName, string name, Action<Sprite?>? onLoaded) =>
        AssetBundleLoader.Instance.LoadAtlasBundle(atlasName, AssetBundleDefine.KEY_UI_EVENT, atlas => onLoaded?.Invoke(atlas?.Get(name)));

    // Steps of the map's chain of popups.
    public static Action CanAutoPopupRewardEvents(Action? next) => () => next?.Invoke();

    public static Action CanAutoPlayAnimCollect(Action? next) => () => next?.Invoke();
}
