using Gameplay;

namespace EventCL;

/// <summary>
/// The recipe book. While a recipe is open, every level won brings one of its ingredients, drawn by chance; complete ones give a gift, and with
/// all of them the player cooks the dish.
/// </summary>
public static partial class EventManager
{
    const string KeyShowPopup = "sp", CookingBundle = "eventcl";

    static EventData? eventData;
    static bool isCheckHasEvent;
    static int indexIngreCollected = -1;

    static EventManager() => StageHost.Stopped += () => (eventData, isCheckHasEvent, indexIngreCollected) = (null, false, -1);

    /// <summary>The recipe that is collected. Chosen once: who plays past its end gets the next one at the next start.</summary>
    public static EventData? GetCurrentEventData() => eventData;

    /// <summary>The ingredient that the level being played is for, or the last one has brought; -1 for none.</summary>
    public static int GetIndexIngreCollected() => indexIngreCollected;

    /// <summary>All recipes: each has its pages in the book.</summary>
    public static List<EventData> Recipes => GameConfigManager.Instance.tableCollectEvent.datas ?? [];

    static DataEventCollection Saved => DataManager.GetDataModel().eventCollect;

    public static bool IsUnlock() => GameUtils.IsFeatureUnlocked(GameConfigManager.Instance.tableGlobal.unlockBook);

    public static int GetTimeRemainingByEvent(EventData recipe) => recipe.GetTimeRemain();

    public static int GetTimeRemainingCurrentEvent() => eventData?.GetTimeRemain() ?? 0;

    /// <summary>Chooses the recipe, as soon as the time is known.</summary>
    public static void CheckHasEvent()
    {
        if (isCheckHasEvent || !TimedEvent.IsTimeKnown || Recipes.Count == 0) return;
        isCheckHasEvent = true;
        foreach (var recipe in Recipes) recipe.Renew();
        eventData = Recipes.Find(recipe => recipe.GetTimeRemain() > 0);
    }

    // Levels

    /// <summary>The ingredient that the level being played would bring.</summary>
    public static IngredientData? RandomScore() => IsCollecting() ? Draw() : null;

    static bool IsCollecting() => IsUnlock() && GetTimeRemainingCurrentEvent() > 0 && !IsClaimed(eventData!, eventData!.final_ingredient);

    /// <summary>What was drawn holds until the level is lost, or the map has shown it.</summary>
    static IngredientData? Draw()
    {
        var all = eventData!.ingredient_datas;
        if (indexIngreCollected == -1 && all.Count > 0) indexIngreCollected = all[Chance.Int(0, all.Count)].id;
        return all.Find(ingredient => ingredient.id == indexIngreCollected);
    }

    /// <param name="isVxk">A long night, which counts when it brought enough coins.</param>
    public static void OnWinEvent(bool isVxk, int scoreVxk) => AddScore(isVxk, scoreVxk);

    public static void AddScore(bool isVxk, int scoreVxk)
    {
        if (isVxk && scoreVxk < eventData?.goal_add_vxk) ResetCacheCollected(); // else the map would show what was only at stake
        if (!IsCollecting() || isVxk && scoreVxk < eventData!.goal_add_vxk || Draw() is not { } ingredient) return;
        Saved.AddScore(eventData!.event_id, ingredient.id, ingredient.add_score);
        GameAnalyticManager.TrackEvent("AddScoreBook", new()
        {
            ["is_vxk"] = isVxk ? 1 : 0, ["event_id"] = eventData.event_id, ["ingre_id"] = ingredient.id, ["score"] = ingredient.add_score,
        });
    }

    public static void ResetCacheCollected() => indexIngreCollected = -1;

    /// <summary>Adds what the player would lose with the level.</summary>
    public static void GetDontGiveUpdateData(DontGiveUpController.DontGiveUpData dontGiveUpData)
    {
        if (RandomScore() is { } ingredient) dontGiveUpData.eventCLIngr = ingredient;
    }

    // What the player has

    public static int GetScore(EventData recipe, IngredientData ingredient) => Saved.GetScore(recipe.event_id, ingredient.id);

    public static bool IsClaimed(EventData recipe, IngredientData ingredient) => Saved.GetScoreEventDataModel(recipe.event_id, ingredient.id).isClaim == 1;

    /// <param name="ingredient">Null when the dish itself waits to be cooked.</param>
    public static bool HasItemToClaim(out IngredientData? ingredient)
    {
        ingredient = null;
        if (eventData is not { } recipe) return false;
        ingredient = recipe.ingredient_datas.Find(item => !IsClaimed(recipe, item) && GetScore(recipe, item) >= item.goal_number);
        return ingredient != null || recipe.ingredient_datas.TrueForAll(item => IsClaimed(recipe, item)) && !IsClaimed(recipe, recipe.final_ingredient);
    }

    /// <summary>Marks an ingredient, or the dish, as claimed.</summary>
    public static void ClaimReward(int ingreId)
    {
        if (eventData is not { } recipe) return;
        Saved.SetClaim(recipe.event_id, ingreId);
        GameAnalyticManager.TrackEvent("ClaimRewardBook", new() { ["event_id"] = recipe.event_id, ["ingre_id"] = ingreId });
    }

    /// <summary>Ticks off what was complete when a recipe ended, and nobody had opened the book for. Of each recipe only the last time counts.</summary>
    public static List<GameRewardItem> TakeLateGifts()
    {
        List<GameRewardItem> gifts = [];
        if (!isCheckHasEvent) return gifts;
        foreach (var recipe in Recipes)
        {
            var ended = recipe.LastEndedId;
            var due = recipe.ingredient_datas.FindAll(item => Saved.GetScore(ended, item.id) >= item.goal_number);
            if (due.Count == recipe.ingredient_datas.Count) due.Add(recipe.final_ingredient);
            foreach (var item in due.Where(item => Saved.GetScoreEventDataModel(ended, item.id).isClaim == 0))
            {
                Saved.SetClaim(ended, item.id);
                item.rewards.ForEach(reward => GameRewards.AdToListReward(gifts, reward.Clone()));
            }
        }
        return gifts;
    }

    public static bool IsShowPopupOneTime(int eventId) => Saved.GetInt(KeyShowPopup + DataUtils.Key(eventId)) == 1;

    public static void SetKeyShowPopupOneTime(int eventId) => Saved.SetInt(KeyShowPopup + DataUtils.Key(eventId), 1);

    // Pictures

    public static void LoadIcon(string? name, Action<Sprite> show) =>
        AssetBundleLoader.Instance.LoadAtlasBundle(AssetBundleDefine.FILE_BUNDLE_EVENT, AssetBundleDefine.KEY_BUNDLE_UI, atlas =>
        {
            if (atlas?.Get(name ?? "") is { } sprite) show(sprite);
        });

    /// <summary>Plays how the dish is cooked. Where that is missing it is done at once.</summary>
    public static void LoadPrefabCook(EventData recipe, Node parent, Action onFinishAnim)
    {
        if (AssetBundleLoader.Instance.LoadAssetFromBundle<Node>(CookingBundle, recipe.prefab_cook ?? "")?.Copy(parent) is not { } cooking)
        {
            onFinishAnim();
            return;
        }
        cooking.Active = true;
        if (cooking.GetBelow<Skeleton>(true) is { } skeleton && skeleton.Play(recipe.anim_cook ?? "", false) is { } played) played.Completed += _ => Finish();
        else Finish();

        void Finish()
        {
            cooking.Destroy();
            onFinishAnim();
        }
    }
}
