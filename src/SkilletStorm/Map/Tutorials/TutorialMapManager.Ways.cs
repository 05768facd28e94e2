/*
 * Does for the player what a tutorial step asks: opens stores, levels, islands and upgrades,
 * presses the buttons in them and deals out gifts. The properties at the top look up the live
 * screen anew at each read and give null when it is not there, so a press on a missing screen
 * comes to nothing. Finish and End work on the lesson selected in Instance._currentTut, mark it
 * first and only then run what follows. Progress is kept as integers under string keys in Done,
 * shared with the rest of the class.
 */
using Gameplay;

namespace SkilletStorm;

// What a lesson presses for the player. What is not there now is not pressed.
public sealed partial class TutorialMapManager
{
    /// <summary>
    /// The first three are popup templates; IngredientLesson is a key in Done, written as 1 once
    /// the ingredient hint was followed or its screen closed.
    /// </summary>
    const string Navigation = "Prefabs/UI/Map/UINavigation", JoinTeamPopup = "Prefabs/UI/Map/social/UIJoinTeam",
        Friends = "Prefabs/UI/Map/social/UISocialFriend", IngredientLesson = "upgr_reminder_infor", PressButton = "press_button";

    /// <summary>
    /// An instance that is no longer alive counts as absent, so callers need only a null check.
    /// </summary>
    static WorldMapUIController? Hud => WorldMapUIController.Instance.IsAlive() ? WorldMapUIController.Instance : null;
    static UISelectLevel? Levels => UISelectLevel.Instance.IsAlive() ? UISelectLevel.Instance : null;
    static StoreController? Store => StoreController.Instance.IsAlive() ? StoreController.Instance : null;
    static LevelGoalController? Card => PopupManager.Instance.GetActivePopup<LevelGoalController>(WorldMapUIController.LevelGoal);
    static UIGameLose? Loss => Popup<UIGameLose>("UIGameLose");

    /// <summary>
    /// Takes the short name: "UIGameLose" looks for "Prefabs/UI/GamePlay/UIGameLose". Deal finds
    /// its warnings the same way.
    /// </summary>
    static T? Popup<T>(string template) where T : UIPopWindows => PopupManager.Instance.GetActivePopup<T>("Prefabs/UI/GamePlay/" + template);

    // The end of a lesson.

    static void GoOnWithMap()
    {
        if (MapController.Instance is { } map && map.IsAlive()) map.CanAutoPopLists();
    }

    static void TakeNextStep()
    {
        // Taken out before it runs, because the action may set the step after it; clearing the
        // field afterwards would wipe that one. A second call finds null and does nothing.
        var next = nextStepAction;
        nextStepAction = null;
        next?.Invoke();
    }

    /// <summary>It counts as learnt from here on, though steps may follow.</summary>
    static void Finish(Action then)
    {
        // Has to come before then(), which may select another lesson and so change _currentTut.
        Instance.SetFinishTutorial(Instance._currentTut);
        then();
    }

    static void End(Action then)
    {
        Instance.SetFinishCurrentTut();
        then();
    }

    /// <summary>For a feature that explains itself once it is open. The map goes on when the player has left it.</summary>
    static void PressPointedAt()
    {
        // Steps count from 1, so current_step 1 reads list_step[0], and a step must have begun
        // before this is called. The button is looked up before End, while the lesson and its step
        // are still the current ones.
        var button = Instance._currentTut is { } lesson ? ButtonOf(lesson.list_step[lesson.current_step - 1]) : null;
        End(() => button?.Click());
        GoOnWithMap();
    }

    // The store.

    static void ShowShop()
    {
        UIUtils.OpenStoreTab(GameplayManager.CurrentRestaurant, STORE_TYPE.BOOSTER);
        // Read only after the tab was opened, since the store may not exist before that.
        if (Store is not { } store) return;
        StoreController.needCallAutoPopup = true;
        store.DisableSaleOffBoosts();
    }

    static void ShowBundles()
    {
        // Unlike ShowShop this opens no store: it only switches tabs in one that is already there.
        if (Store is not { } store) return;
        StoreController.needCallAutoPopup = true;
        store.OpenStoreTab(STORE_TYPE.BUNDLE);
        store.EnableSaleOffBoosts();
    }

    /// <summary>The booster is free only while its lesson is not done, so the key comes second.</summary>
    static void Buy(BOOST_TYPE type)
    {
        Store?.BuyBoostTutorial(type);
        Instance.SetFinishTutorial(Instance._currentTut);
    }

    // Levels.

    public static void ClickButtonPlayMap() => OpenLevel(2, 1, null);

    public static void Open7Stage2() => OpenLevel(7, 2, GoOnWithMap);

    public static void OpenRecommendLevel()
    {
        // Without a cached recommendation nothing opens, and GoOnWithMap is not called either.
        if (APIItemMapSupport.cacheLevelRecommendTut is { } level) OpenLevel(level.NumLevel, level.Class, GoOnWithMap);
    }

    /// <summary>
    /// Needs a heart or endless hearts; otherwise the popup for buying hearts opens instead. onHide
    /// is handed on only with the level, not with that popup.
    /// </summary>
    static void OpenLevel(int level, int tier, Action? onHide) =>
        HeartController.IsHasHeartOrInfinityHeart(() => Hud?.OnClickBtnLevel(1, level, tier, onHide), () => UIBuyHeart.Open());

    static void PlayLevel() => Card?.OnClickBtnPlay();

    static void PlayAndGet(BOOST_TYPE type, int gift)
    {
        PlayLevel();
        DataManager.GetDataModel().currency.AddBooster(type, gift, new() { ["location"] = "MAP", ["change_type"] = "TUTORIAL" }, CURRENCY_CHANGE_TYPE.EARNED);
    }

    /// <summary>
    /// Searches below the level card for the booster of this type. It is pressed only if not yet in
    /// use, and is returned in both cases; without a card the list stays empty and the result is
    /// null.
    /// </summary>
    static UsingPrePlayBoost? Choose(BOOST_TYPE type)
    {
        List<UsingPrePlayBoost> boosters = [];
        Card?.Node.AllBelow(boosters);
        var found = boosters.Find(booster => booster.BoostType == type);
        if (found is { isUseBoost: false }) found.OnClickBtnUse(true);
        return found;
    }

    /// <summary>The first continue of each kind is free.</summary>
    static void Deal(string template, string key) => Popup<WarningPopupBaseController>(template)?.OnWarningPopupButtonPressed_Deal(Done.GetInt(key) == 0);

    // Islands.

    static void ShowIslands(Action<UINavigation> onLoaded, Action? onShown = null) => PopupManager.Instance.OpenPopupWindows(Navigation, popup =>
    {
        if (popup is UINavigation list) onLoaded(list);
    }, onShowCallBack: onShown);

    /// <summary>The list opens at an island that the player may fetch now.</summary>
    static void ShowEarnedIsland(int place, Action<UINavigation> onLoaded, Action? onShown = null)
    {
        // Gift boxes are cleared and the gift of the current restaurant is marked before the list
        // opens, so the list loads with both already settled.
        UIUtils.ClearAllGiftBox();
        APIItemMapSupport.SetKeyClaimGiftUnlockRest(GameplayManager.CurrentRestaurant);
        // Joined delegates run in order: the list scrolls to the island first, and onLoaded then
        // points at an item that is in place.
        ShowIslands(new Action<UINavigation>(list => list.ScrollToIndex(place, false)) + onLoaded, onShown);
    }

    /// <summary>
    /// The download is asked for when the list is shown, not when it is loaded.
    /// </summary>
    static void ShowSecondIsland() => ShowEarnedIsland(2, list => list.AddFocusToItem(2), () => UINavigation.Instance?.Download(2, true));

    /// <summary>
    /// Here the download is handed to the key animation as its callback, so no onShown is needed.
    /// </summary>
    static void ShowThirdIsland() => ShowEarnedIsland(3, list => PointAtIsland(list, 3, 6, () => list.Download(3, true)));

    /// <summary>
    /// place is the position in the list and restaurant is the id to highlight. They differ: the
    /// third island has place 3 and restaurant 6.
    /// </summary>
    static void PointAtIsland(UINavigation list, int place, int restaurant, Action? onUnlocked)
    {
        list.AddFocusToItem(place);
        list.ForceHightLightItem(restaurant);
        list.PlayAnimKeyUnLockRest(onUnlocked);
    }

    // Upgrades.

    static void PointAtIngredient(UIPopWindows? popup)
    {
        if (popup is not UIUpgrade upgrades) return;
        // Set before the search for a recommended item, so that closing the screen ends the lesson
        // even when there is nothing to recommend.
        upgrades.closeCallBack = () => Done.SetInt(IngredientLesson, 1);
        if (upgrades.GetRecommendItemByTab(UpgradeTab.Ingredient) is not { } card) return;
        upgrades.FocusOnItemAndForceRecommendedItem(card);
        GetWorldPos.Mark("upgrade_recommeded_item", card.imgItem.Node, -30);
        GetWorldPos.Mark("upgrade_recommeded_item_btn_upgrade", card.btnUpgrade.Node);
    }

    static void BuyRecommended()
    {
        if (UIUpgrade.Instance is not { } upgrades) return;
        upgrades.currentRecommendItem?.btnUpgrade.Click();
        // Closing the screen writes the same key if PointAtIngredient opened the lesson; writing 1
        // twice changes nothing.
        Done.SetInt(IngredientLesson, 1);
    }

    static void FollowUpgradeHint()
    {
        // The button is pressed only while the loss popup shows its upgrade hint; otherwise the
        // tap has no effect.
        if (Loss is { IsUpgradeHintShown: true } loss) loss.OnClickBtnUpgrade();
    }

    // Days, teams and events.

    static void ClaimDailyBonus() => DailyBonusController.Instance?.OnClickBtnClaim();

    static void ShowJoinTeam() => PopupManager.Instance.OpenPopupWindows(JoinTeamPopup);

    static void JoinTeam(Action? whenBack)
    {
        // whenBack travels with the social button, which is pressed before the invitation from
        // ShowJoinTeam is closed.
        Hud?.btnSocialController.OnClickBtnSocial(callback: whenBack);
        PopupManager.Instance.GetActivePopup<UIJoinTeam>(JoinTeamPopup)?.OnClosed();
    }

    static void ShowFriends()
    {
        if (GameUtils.HasInternet()) PopupManager.Instance.OpenPopupWindows(Friends);
        else UIUtils.NoInternetNotice();
    }

    static void CookFromBook()
    {
        if (Scenes.First<TsmEvent.UITsmBook>() is not { } book) return;
        // The book is turned to the active page first, so that the cook button is pressed with
        // that page open.
        book.MoveToActivePage();
        book.OnClickBtnCook();
    }

    /// <summary>For the meal's page alone, outside the book.</summary>
    static void CookFromPage() => Scenes.First<TsmEvent.UIEvent>()?.OnClickBtnCook();
}
