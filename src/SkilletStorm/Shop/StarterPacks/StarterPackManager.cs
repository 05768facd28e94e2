namespace SkilletStorm;

/// <summary>
/// Every restaurant after the first offers packs that end: one for beginners, then better ones. Whoever takes a pack is offered the next;
/// a pack that ends untaken may lead back to the one before.
/// </summary>
public static partial class StarterPackManager
{
    static readonly STARTERPACK_TYPE[] laterPacks = [STARTERPACK_TYPE.SUPER_WELCOME, STARTERPACK_TYPE.MEGA_WELCOME, STARTERPACK_TYPE.GIANT];

    /// <summary>Keeps later packs from opening unasked twice in one session.</summary>
    static bool isAutoPopup;

    static StarterPackManager() => StageHost.Stopped += () => isShowPackFail = isAutoPopup = false;

    static TableStarterPack Table => GameConfigManager.Instance.tableStarterPack;

    /// <summary>The pack that a restaurant offers now. One that was never shown waits with its countdown until it is.</summary>
    public static STARTERPACK_TYPE GetNextPackType(int restaurantId)
    {
        if (DataManager.GetInstance().GetLevelStage(restaurantId, 1) < 1 || APIItemMapSupport.IsFirstRest(restaurantId))
            return STARTERPACK_TYPE.NONE;
        var place = KeepPlace(restaurantId);
        var fallenBack = ReadOr(FallenBack + DataUtils.Key(restaurantId), -1);
        if ((place < (int)STARTERPACK_TYPE.SUPER_WELCOME || fallenBack == (int)STARTERPACK_TYPE.BEGINNER_PACK) && !IsBuyStarterPack(restaurantId))
        {
            if (GetCounDown(restaurantId) > Clock.Local) return STARTERPACK_TYPE.BEGINNER_PACK;
            if (fallenBack == (int)STARTERPACK_TYPE.BEGINNER_PACK) Data.SetInt(FallenBack + DataUtils.Key(restaurantId), -1);
        }
        var below = STARTERPACK_TYPE.BEGINNER_PACK;
        foreach (var pack in laterPacks)
        {
            var isDue = (place <= (int)pack || fallenBack == (int)pack) && !IsBoughtPackNew(restaurantId, pack)
                && (pack != STARTERPACK_TYPE.GIANT || (GameUtils.IsNewUserEconomy() && APIItemMapSupport.GetIndexResById(restaurantId) >= 3));
            if (isDue && Offered(restaurantId, pack, below) is var offered and not STARTERPACK_TYPE.NONE) return offered;
            below = pack;
        }
        return STARTERPACK_TYPE.NONE;
    }

    /// <summary>The pack while it runs; after it the one below, if that is where the restaurant fell back to before. A giant one always leads back.</summary>
    static STARTERPACK_TYPE Offered(int restaurant, STARTERPACK_TYPE pack, STARTERPACK_TYPE below)
    {
        if (GetCountDownNewPack(restaurant, pack) > Clock.Local) return pack;
        if (pack != STARTERPACK_TYPE.GIANT && !HasFallBackRestaurant(restaurant)) return STARTERPACK_TYPE.NONE;
        Forget(restaurant, pack);
        Forget(restaurant, below);
        Data.SetInt(Place + DataUtils.Key(restaurant), (int)below);
        Data.SetInt(FallenBack + DataUtils.Key(restaurant), (int)below);
        return below;
    }

    static void Forget(int restaurant, STARTERPACK_TYPE pack)
    {
        DeleteKey(KeyOf(End, restaurant, pack));
        DeleteKey(KeyOf(FirstShow, restaurant, pack));
        DeleteKey(KeyOf(Taken, restaurant, pack));
        ResetLevelPlayedCount(restaurant);
        ResetLevelWinCount(restaurant);
    }

    /// <summary>How far the player has come in a restaurant. A new one begins where the player came to elsewhere.</summary>
    static int KeepPlace(int restaurant)
    {
        var key = Place + DataUtils.Key(restaurant);
        var place = ReadOr(key, -2);
        if (place >= 0) return place;
        var anywhere = GetLastBoughtPack();
        if (anywhere != place) Data.SetInt(key, anywhere);
        return anywhere;
    }

    /// <summary>The kind taken last in any restaurant, or -1. Saves from before this record have only the marks of each pack: the best counts.</summary>
    public static int GetLastBoughtPack()
    {
        if (ReadOr(Place, -1) is not -1 and var last) return last;
        var best = Array.FindLastIndex(laterPacks, pack => APIItemMapSupport.ListIdMap.Skip(1).Any(restaurant => IsBoughtPackNew(restaurant, pack)));
        if (best < 0) return -1;
        Data.SetInt(Place, (int)laterPacks[best]);
        return (int)laterPacks[best];
    }

    /// <summary>The pack that is to open by itself now. The first time starts its countdown.</summary>
    public static StarterPackItemCfg? GetCurrentPackData(int restId, out STARTERPACK_TYPE pack)
    {
        var next = GetNextPackType(restId);
        pack = STARTERPACK_TYPE.NONE;
        if (next == STARTERPACK_TYPE.NONE || FindDataForStarterPack(restId, next) is not { } row) return null;
        if (GetInt(KeyOf(FirstShow, restId, next)) == 0)
        {
            Data.SetInt(KeyOf(FirstShow, restId, next), 1);
            SetCountDownNewPack(restId, next, next == STARTERPACK_TYPE.BEGINNER_PACK ? row.count_down : GetCountDownByTargetPack(next));
            isAutoPopup |= next != STARTERPACK_TYPE.BEGINNER_PACK;
        }
        else if (next == STARTERPACK_TYPE.GIANT && !isAutoPopup) isAutoPopup = true;
        else if (GetInt(Played + DataUtils.Key(restId)) < GameConfigManager.Instance.tableGlobal.beginner_pack_show_count) return null;
        pack = next;
        return row;
    }

    public static int GetCountDownByTargetPack(STARTERPACK_TYPE pack) => pack switch
    {
        STARTERPACK_TYPE.SUPER_WELCOME => Table.count_down_super,
        STARTERPACK_TYPE.MEGA_WELCOME => Table.count_down_mega,
        STARTERPACK_TYPE.GIANT => Table.count_down_ultimate,
        _ => Table.count_down,
    };

    public static StarterPackItemCfg? FindDataForStarterPack(int restId, STARTERPACK_TYPE pack) => FindRows(pack)?.Find(row => row.resId == restId);

    static List<StarterPackItemCfg>? FindRows(STARTERPACK_TYPE pack) => pack switch
    {
        _ when IsABTesting() => GameConfigManager.Instance.tableStarterPackAB.data,
        STARTERPACK_TYPE.SUPER_WELCOME => GameConfigManager.Instance.tableStarterPackSuper.configs,
        STARTERPACK_TYPE.MEGA_WELCOME => GameConfigManager.Instance.tableStarterPackMega.configs,
        STARTERPACK_TYPE.GIANT => GameConfigManager.Instance.tableStarterPackGiant.configs,
        _ => Table.listCfg,
    };

    public static int GetDiscount(STARTERPACK_TYPE pack) => pack switch
    {
        STARTERPACK_TYPE.BEGINNER_PACK => GameConfigManager.Instance.tableGlobal.sale_starterpack_beginner,
        STARTERPACK_TYPE.SUPER_WELCOME => Table.super_pack_discount,
        STARTERPACK_TYPE.MEGA_WELCOME => Table.mega_pack_discount,
        STARTERPACK_TYPE.GIANT => Table.ultimate_pack_discount,
        _ => 0,
    };

    /// <summary>The end of the first pack, and of a later one. Without an end it is far away; one that cannot be read has passed.</summary>
    public static DateTime GetCounDown(int restId) => GetCountDownNewPack(restId, STARTERPACK_TYPE.BEGINNER_PACK);

    public static DateTime GetCountDownNewPack(int restId, STARTERPACK_TYPE pack) =>
        IsStarted(restId, pack) ? Data.GetTime(KeyOf(End, restId, pack)) ?? DateTime.MinValue : DateTime.MaxValue;

    public static void SetCountDown(int restId, int seconds) => SetCountDownNewPack(restId, STARTERPACK_TYPE.BEGINNER_PACK, seconds);

    public static void SetCountDownNewPack(int restId, STARTERPACK_TYPE pack, int seconds) => Data.SetTime(KeyOf(End, restId, pack), Clock.Local.AddSeconds(seconds));

    public static double GetTimeRemain(int mapId, STARTERPACK_TYPE targetPack) => (GetCountDownNewPack(mapId, targetPack) - Clock.Local).TotalSeconds;

    /// <summary>It was shown, and its time runs.</summary>
    public static bool IsStarted(int restId, STARTERPACK_TYPE pack) => GetString(KeyOf(End, restId, pack)) != "";

    public static bool IsBuyStarterPack(int restId) => IsBoughtPackNew(restId, STARTERPACK_TYPE.BEGINNER_PACK);

    public static bool IsBoughtPackNew(int restId, STARTERPACK_TYPE pack) => GetInt(KeyOf(Taken, restId, pack)) == 1;

    public static void OnBuyStarterPack(int restId, STARTERPACK_TYPE pack)
    {
        Data.SetInt(KeyOf(Taken, restId, pack), 1);
        Data.SetInt(Place, (int)pack);
        Data.SetInt(Place + DataUtils.Key(restId), (int)pack);
        Data.SetInt(FallenBack + DataUtils.Key(restId), -1);
        Data.SetInt(AnyFallBack, 0);
    }

    /// <summary>The screen of a pack.</summary>
    public static string GetPopupName(STARTERPACK_TYPE pack) => pack switch
    {
        STARTERPACK_TYPE.BEGINNER_PACK => "Prefabs/UI/Map/UIStarterPack",
        STARTERPACK_TYPE.MEGA_WELCOME => "Prefabs/UI/Map/UIStarterPackMegaWelcome",
        STARTERPACK_TYPE.GIANT => "Prefabs/UI/Map/UIStarterPackGiant",
        _ => "Prefabs/UI/Map/UIStarterPackNew",
    };

    // Levels played since a pack last opened by itself.

    public static void IncreaseLevelPlayedCount(int restId) => Add(Played, restId);

    public static void ResetLevelPlayedCount(int restId) => Data.SetInt(Played + DataUtils.Key(restId), 0);

    public static void ResetLevelWinCount(int restId) => Data.SetInt(Won + DataUtils.Key(restId), 0);

    /// <summary>The restaurant is locked again; when it opens, its first pack begins anew.</summary>
    public static void ResetStarterPack(int restId)
    {
        Data.SetInt(KeyOf(FirstShow, restId, STARTERPACK_TYPE.BEGINNER_PACK), 0);
        DeleteKey(KeyOf(End, restId, STARTERPACK_TYPE.BEGINNER_PACK));
    }

    static void Add(string key, int restId) => Data.SetInt(key + DataUtils.Key(restId), GetInt(key + DataUtils.Key(restId)) + 1);
}
