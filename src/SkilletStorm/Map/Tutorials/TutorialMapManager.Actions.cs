/*
 * Turns the action names in a tutorial step into delegates, with a separate lookup for each place
 * a tap can fall. ShowStep asks for three of them: the hole uses event_call, the bubble event_bg
 * and the cover eventBackGround. A place's own switch is tried first; bubble and cover then share
 * GetActionBesideHole, and all three end in GetActionAnywhere, which gives null for an unknown
 * name. The bubble's two answer buttons have their own lookup, used by Draw. Screens are looked up
 * when the delegate runs, not when the step is drawn, so a step may name a screen that opens
 * later.
 */
namespace SkilletStorm;

// What a click on a step does, by the name in its row. The click itself never reaches what lies below the cover.
public sealed partial class TutorialMapManager
{
    /// <summary>In the hole.</summary>
    static Action? GetActionFocus(string? name) => name switch
    {
        // The store.
        "show_shop" => ShowShop,
        "tab_bundle" => ShowBundles,
        "buy_boost_double" => () => Buy(BOOST_TYPE.MONEY_MAKER),
        "buy_boost_teflon" => () => Buy(BOOST_TYPE.TEFLON),
        "buy_boost_flash" => () => Buy(BOOST_TYPE.FLASH_FRY),
        "buy_boost_combo" => () => Buy(BOOST_TYPE.COMBO),
        "buy_boost_happy_hand" => () => Buy(BOOST_TYPE.HAPPY_HAND),
        "open_piggy" => () => Hud?.gemPackBtn.OnClickGemPackBtn(GoOnWithMap),

        // The card of a level.
        "play_level" or "play_level8" or "play_recommend_level" => PlayLevel,
        "play_level_add_flash_fry" => () => PlayAndGet(BOOST_TYPE.FLASH_FRY, 1),
        "play_level_add_double_coin" => () => PlayAndGet(BOOST_TYPE.MONEY_MAKER, 1),
        "play_level_add_no_burnt" or "play_level_check_minus_no_burnt" => () => PlayAndGet(BOOST_TYPE.TEFLON, 1),
        "play_level_add_combo" => () => PlayAndGet(BOOST_TYPE.COMBO, 3),
        "play_level_add_happy_hand" => () => PlayAndGet(BOOST_TYPE.HAPPY_HAND, 3),
        "click_combo" => () => Choose(BOOST_TYPE.COMBO)?.ForceHideBuyButton(),
        "click_happy_hand" => () => Choose(BOOST_TYPE.HAPPY_HAND)?.ForceHideBuyButton(),
        "open_upgrade_from_level_goal" => () => Card?.OnClickButtonUpgrade(null),
        "open_upgrade_reminder" => () => Card?.OnClickButtonUpgrade(PointAtIngredient),

        // Levels and restaurants.
        "tap_select_level" => ClickButtonPlayMap,
        "open_lv8" => Open7Stage2,
        "open_recommend_level" => OpenRecommendLevel,
        "easy_btn" => () => Levels?.OnClickBtnNextLevel(null),
        "unlock_rest" => () => Finish(() => Levels?.OnClickBtnUnlock()),
        "unlock_minigame" => () => Finish(() => Levels?.CheckClaimLastStage()),
        "click_ballCenter" => () => Finish(() => MiniGameController.Instance?.FinishTutorialMini()),
        "click_next_rest" => () => WorldMapController.Instance?.ScrollNextWorldMap(),
        "open_navigation" => ShowSecondIsland,
        "open_navigation3" => ShowThirdIsland,
        "open_navi_download_rest2" => () => ShowIslands(list => PointAtIsland(list, 2, 4, null)),
        "click_btn_navi" => () => End(() => UINavigation.Instance?.ClickTutDownloadRest()),
        "open_rest2" => () => End(() => UINavigation.Instance?.OpenToMapRestIndex(2)),

        // The buttons of the map.
        PressButton => PressPointedAt,
        "upgrade_map" => () => Hud?.OnClickButtonUpgrade(),
        "open_happiness" => () => Hud?.OnClickButtonHappiness(),
        "open_achi" => () => Hud?.OnClickButtonAchievement(null),
        "claim_achi" => () => Finish(() => Scenes.First<ScrollAchievement>()?.ClickClaimItemTut()),
        "click_achi" => () => DailyQuestButton.Open(GoOnWithMap),
        "claim_lollipop" => () => UILollipop.Instance?.OnClickButtonCollect(true, -1),
        "show_spin_noti" => () => SpinButtonController.Instance?.ShowIconNoti(),
        "hide_spin_noti" => () => SpinButtonController.Instance?.HideIconNoti(),
        "claim_daily_bonus" => ClaimDailyBonus,
        "click_buyiap_dailybonus" => () => DailyBonusController.Instance?.OnClickBtnBuyIAP1(),
        "click_social" => ShowJoinTeam,
        "click_jointeam" => () => JoinTeam(TakeNextStep),
        "click_btnFriend" => ShowFriends,

        // Upgrades.
        "upgrade_donut_fryer" => () => Finish(() => UIUpgrade.Instance?.ScrollToItemAndUpgrade(1)),
        "upgrade_donut_fryer_confirm" => () => Finish(() => UIUpgrade.Instance?.UpgradeConfirmItem(1)),
        "upgrade_plate" => () => UIUpgrade.Instance?.ScrollToItemAndUpgrade(2),
        "upgrade_plate_confirm" => () => UIUpgrade.Instance?.UpgradeConfirmItem(2),
        "upgrade_drink_machine" => () => UIUpgrade.Instance?.ScrollToItemAndUpgrade(8),
        "upgrade_recommeded_item" => BuyRecommended,
        "click_convert" => () => UpgradeConvertController.Instance?.callBack(),
        "speed_up_item" => () => UIUpgrade.Instance?.currentUpgradedItem?.btnSpeedUpFree.Click(),
        "open_upgrade_reminder_machine" => () => UIUtils.OpenUpgrade(1, TakeNextStep, UpgradeTab.Machine),
        "open_upgrade_game_lose_ingr" or "open_upgrade_game_lose_machine" => () => Loss?.OnClickBtnUpgrade(),

        // In a level.
        "use_nmt_boost" => () => Deal("UINeedMoreTime", MoreTime),
        "use_nmc_boost" => () => Deal("UINeedMoreCustomer", MoreCustomers),
        "use_nsc_boost" => () => Deal("UINeedSecondChance", SecondChance),
        "use_boost" => () => Popup<UIBuyBoostGameplay>("UIBuyBoosterGameplay")?.OnClickBtnUseTut(),

        // Events.
        "click_cook_tsm_event" => CookFromBook,
        "click_btn_royal_pass" => () => Scenes.First<RoyalPass.UIButtonRoyalPass>()?.On_TutClickButton(),
        "click_royal_pass_gift_free" => () => Scenes.First<RoyalPass.UIRoyalPass>()?.Tut_ClickGiftFree(),
        "click_royal_pass_gift_pass" => () => Scenes.First<RoyalPass.UIRoyalPass>()?.Tut_ClickGiftPass(),
        _ => GetActionAnywhere(name),
    };

    /// <summary>
    /// The same name can act differently here than in the hole. "click_jointeam" passes no
    /// continuation, while the hole passes TakeNextStep; "click_combo" falls through to
    /// GetActionBesideHole and chooses the booster without hiding its buy button. A name such as
    /// "finish_tut" passes two lookups before GetActionAnywhere resolves it. A null result makes
    /// the tap do nothing while the step's target is in sight, unless allow_tap_bg is 1: ShowStep
    /// then wraps it so that the tap still leads to the next step. The rating lesson ignores that
    /// flag.
    /// </summary>
    static Action? GetActionBubble(string? name) => name switch
    {
        "click_social" => () => Hud?.btnSocialController.OnClickBtnSocial(true),
        "click_jointeam" => () => JoinTeam(null),
        "click_btnFriend" => ShowFriends,
        "tab_bundle" => ShowBundles,
        _ => GetActionBesideHole(name),
    };

    /// <summary>
    /// "click_social" and "claim_daily_bonus" do the same on the cover as in the hole, and
    /// "bg_game_lose_ingr" is known here alone. Names that the bubble handles in its own switch are
    /// not shared: "tab_bundle", "click_jointeam" and "click_btnFriend" give null when a row names
    /// them for the cover. A name that should work on both belongs in GetActionBesideHole, and one
    /// that should work in the hole as well in GetActionAnywhere; an entry in a place's own switch
    /// overrides those. For a null result the flag that lets a tap go on is allow_tap_background.
    /// </summary>
    static Action? GetActionBackground(string? name) => name switch
    {
        "click_social" => ShowJoinTeam,
        "claim_daily_bonus" => ClaimDailyBonus,
        "bg_game_lose_ingr" => FollowUpgradeHint,
        _ => GetActionBesideHole(name),
    };

    /// <summary>The same on the bubble and on the cover.</summary>
    static Action? GetActionBesideHole(string? name) => name switch
    {
        "add_coin_fail" => () => GiveBox(GameConfigManager.Instance.tableGlobal.reward_tut_fail, "FINISH_TUTORIAL_LOSE", GoOnWithMap),
        "add_coin_rate" => ThankForAnswer,
        "reward_gem_for_buy_boost_money_maker" => () => Finish(() => RewardForBuyBoost(BOOST_TYPE.MONEY_MAKER)),
        "reward_gem_for_buy_boost_teflon" => () => Finish(() => RewardForBuyBoost(BOOST_TYPE.TEFLON)),
        "reward_gem_for_buy_boost_flash_fry" => () => Finish(() => RewardForBuyBoost(BOOST_TYPE.FLASH_FRY)),
        "reward_gem_for_buy_boost_combo" => () => Finish(() => RewardForBuyBoost(BOOST_TYPE.COMBO)),
        "reward_gem_for_buy_boost_happy_hand" => () => Finish(() => RewardForBuyBoost(BOOST_TYPE.HAPPY_HAND)),
        "click_combo" => () => Choose(BOOST_TYPE.COMBO),
        "speed_up_item" => () => UpgradeController.Instance?.upgradeDetailController.OnClickBtnSpeedUp(),
        "click_cook_tsm_event" => CookFromPage,
        _ => GetActionAnywhere(name),
    };

    /// <summary>The same wherever the click falls.</summary>
    static Action? GetActionAnywhere(string? name) => name switch
    {
        "finish_tut" => () => End(GoOnWithMap),
        "click_flash_fry" => () => Choose(BOOST_TYPE.FLASH_FRY),
        "click_noburn" => () => Choose(BOOST_TYPE.TEFLON),
        "active_money_maker" => () => Choose(BOOST_TYPE.MONEY_MAKER),
        "click_lollipop" => () => LollipopManager.Instance?.OnClickButtonLollipop(),
        "open_buyheart" => () => UIBuyHeart.Open(onHide: GoOnWithMap),
        "hide_tut_dailybonus" => () => DailyBonusController.Instance?.HideCircleTut(),
        "world_tour_btn_play" => () => Scenes.First<UIWorldTour>()?.ClickChooseRest1(),
        "open_nmt_panel" => () => Popup<WarningPopupBaseController>("UINeedMoreTime")?.DelayHideReson(),
        "open_nmc_panel" => () => Popup<WarningPopupBaseController>("UINeedMoreCustomer")?.DelayHideReson(),
        "open_nsc_panel" => () => Popup<WarningPopupBaseController>("UINeedSecondChance")?.DelayHideReson(),
        _ => null,
    };

    /// <summary>One of the bubble's two answers. Without an action it has no button.</summary>
    Action? GetActionBtnOke(string? name) => name switch
    {
        "show_rate" => new Action(() => Hud?.OnClickButtonRate(false)) + ActiveTutorial,
        "click_later" => ActiveTutorial,
        _ => null,
    };
}
