using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The pages of the world map, one for each restaurant in the order of the journey. Three slots serve them all: a page always lies in the
/// same one. The page shown is the current restaurant of the whole game.
/// </summary>
public sealed partial class WorldMapController : Singleton<WorldMapController>
{
    public delegate void OnMapChange(int mapId);

    [FromTemplate] PageView _scrollSnapRect = null!;

    /// <summary>The slots.</summary>
    public List<WorldMapItem> listItemsComponent = [];

    [NonSerialized] public int TOTAL_MAP_PAGE;

    /// <summary>The page that was jumped to last.</summary>
    [NonSerialized] public int currentMapIndex = -1;

    [NonSerialized] public List<int> mapIds = [];

    /// <summary>Raised with the restaurant that the map came to rest on. Whoever listens has to leave again.</summary>
    public static event OnMapChange? onMapChangeEvent;

    static WorldMapController() => StageHost.Stopped += () => onMapChangeEvent = null;

    public static void RaiseMapChangeEvent(int mapId)
    {
        if (onMapChangeEvent == null) return;
        onMapChangeEvent(mapId);
        AudioManager.Instance.PlayMusicMap();
    }

    /// <summary>How far the map is scrolled, in pages.</summary>
    public float Shown => _scrollSnapRect.Shown;

    public void Init()
    {
        InitMap();
        APILevelSupport.GetListLevelRecoment();
    }

    /// <summary>Makes the pages. The first time since the start the map opens where the player was last, later where a level was played.</summary>
    public void InitMap()
    {
        mapIds = APIItemMapSupport.ListIdMap;
        TOTAL_MAP_PAGE = mapIds.Count;
        _scrollSnapRect.Settled.Clear();
        _scrollSnapRect.Settled.Add(OnSettled);
        _scrollSnapRect.MayStop = page => APIItemMapSupport.RestCanPlayNow(mapIds[page]);
        _scrollSnapRect.Setup(TOTAL_MAP_PAGE);
        if (!APIItemMapSupport.firstTimeOpen)
        {
            var last = DataUtils.GetInt(DataKey.LatestPlayedRestaurant, APIItemMapSupport.GetMapToScroll());
            SrollToPageWorldMap(mapIds.Contains(last) ? last : APIItemMapSupport.GetFirstRestTaurant(), false);
            APIItemMapSupport.firstTimeOpen = true;
        }
        else if (!SupportListener.Instance.CheckHasCacheChooseData())
        {
            var isEvent = EventSP.SpecialEventManager.IsPlaySpecialEvent();
            SrollToPageWorldMap(isEvent ? EventSP.SpecialEventManager.mapCurrent : GameplayManager.CurrentRestaurant, false);
        }
    }

    /// <summary>Jumps to a restaurant.</summary>
    /// <param name="forceInit">Also makes its place anew.</param>
    public void SrollToPageWorldMap(int mapId, bool forceInit)
    {
        StageLog.Info("SrollToPageWorldMap " + DataUtils.Key(mapId));
        var page = mapIds.IndexOf(mapId);
        if (page < 0) return;
        LoadPrefabMapToItem(page % listItemsComponent.Count, mapId, forceInit);
        currentMapIndex = page;
        _scrollSnapRect.Page = page;
        ShowNeighbours(page);
        GameplayManager.CurrentRestaurant = mapId;
        DataUtils.SetInt(DataKey.LatestPlayedRestaurant, mapId);
        OnCheckShowUITopbar();
    }

    void OnSettled(int page)
    {
        var restaurant = GameplayManager.CurrentRestaurant = mapIds[page];
        LoadPrefabMapToItem(page % listItemsComponent.Count, restaurant, false);
        ShowNeighbours(page);
        OnCheckShowUITopbar();
        RaiseMapChangeEvent(restaurant);
    }

    /// <summary>The places beside the current one can be peeked at before anybody may go there.</summary>
    void ShowNeighbours(int page)
    {
        if (page > 0) LoadPrefabMapToItem((page - 1) % listItemsComponent.Count, mapIds[page - 1], false);
        if (page + 1 < mapIds.Count) LoadPrefabMapToItem((page + 1) % listItemsComponent.Count, mapIds[page + 1], false);
    }

    public void ScrollNextWorldMap() => ScrollTo(APIItemMapSupport.GetRestUnlockByIdRest(GameplayManager.CurrentRestaurant), _scrollSnapRect.Next);

    public void ScrollPreviousWorldMap() => ScrollTo(APIItemMapSupport.GetIdPreviousRest(GameplayManager.CurrentRestaurant), _scrollSnapRect.Previous);

    void ScrollTo(int restaurant, Action glide)
    {
        if (!APIItemMapSupport.RestCanPlayNow(restaurant)) return;
        if (APIItemMapSupport.CheckMapLoaded(restaurant)) glide();
        else SrollToPageWorldMap(restaurant, true);
        AudioManager.Instance.PlaySoundBtn();
    }

    /// <summary>False when there is nothing to play.</summary>
    public bool PlayAnimUnlockRest(int resId, Action? onFinishAnim) =>
        listItemsComponent.Find(item => item.currentRestaurant == resId)?.InitPlaySpineFx(onFinishAnim) ?? false;

    /// <summary>Fills a slot and moves it to the restaurant's page.</summary>
    public void LoadPrefabMapToItem(int index, int mapId, bool forceInit)
    {
        if (index >= listItemsComponent.Count) return;
        listItemsComponent[index].Init(mapId, forceInit);
        _scrollSnapRect.Place(listItemsComponent[index].Node, mapIds.IndexOf(mapId));
    }

    public static void OnCheckShowUITopbar()
    {
        if (TopbarMap.Instance.IsAlive()) TopbarMap.Instance.UpdateCoinGemTopbar();
    }
}
