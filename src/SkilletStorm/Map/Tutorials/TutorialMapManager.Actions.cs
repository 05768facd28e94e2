namespace SkilletStorm;

// What a tap on a step does, by the name in its row. The tap itself never reaches what lies below the cover.
public sealed partial class TutorialMapManager
{
    /// <summary>The boosters that are explained before a level, with how many the chef gives.</summary>
    static readonly Dictionary<string, (BOOST_TYPE Type, int Gift)> boosterLessons = new()
    {
        ["flash_fry"] = (BOOST_TYPE.FLASH_FRY, 1), ["double_coin"] = (BOOST_TYPE.MONEY_MAKER, 1), ["no_burnt"] = (BOOST_TYPE.TEFLON, 1),
        ["combo"] = (BOOST_TYPE.COMBO, 3), ["happy_hand"] = (BOOST_TYPE.HAPPY_HAND, 3),
    };

    static Action? GetActionFocus(string? name) => name switch
    {
        "easy_btn" => static () => UISelectLevel.Instance?.OnClickBtnNextLevel(null),
        "upgrade_map" => static () => WorldMapUIController.Instance?.OnClickButtonUpgrade(),
        "upgrade_donut_fryer" => static () => PressUpgrade(1),
        "upgrade_plate" => static () => PressUpgrade(2),
        "upgrade_drink_machine" => static () => PressUpgrade(8),
        "upgrade_donut_fryer_confirm" => static () => UIUpgrade.Instance?.UpgradeConfirmItem(1),
        "upgrade_plate_confirm" => static () => UIUpgrade.Instance?.UpgradeConfirmItem(2),
        "speed_up_item" => static () => UIUpgrade.Instance?.currentUpgradedItem?.btnSpeedUpFree?.Click(),
        "click_convert" => static () => UpgradeConvertController.Instance?.callBack(),
        "play_level" => PlayLevel,
        "active_money_maker" => static () => Choose(BOOST_TYPE.MONEY_MAKER),
        "click_noburn" => static () => Choose(BOOST_TYPE.TEFLON),
        "click_flash_fry" => static () => Choose(BOOST_TYPE.FLASH_FRY),
        "click_combo" => static () => Choose(BOOST_TYPE.COMBO),
        "click_happy_hand" => static () => Choose(BOOST_TYPE.HAPPY_HAND),
        "use_nmt_boost" => static () => Deal("UINeedMoreTime", MoreTime),
        "use_nmc_boost" => static () => Deal("UINeedMoreCustomer", MoreCustomers),
        "use_nsc_boost" => static () => Deal("UINeedSecondChance", SecondChance),
        "use_boost" => static () => Popup<UIBuyBoostGameplay>("UIBuyBoosterGameplay")?.OnClickBtnUseTut(),
        _ when name?.StartsWith(PlayAndGet, StringComparison.Ordinal) == true && boosterLessons.TryGetValue(name[PlayAndGet.Length..], out var booster) => () =>
        {
            PlayLevel();
            DataManager.GetDataModel().currency.AddBooster(booster.Type, booster.Gift, new() { ["location"] = "MAP", ["change_type"] = "TUTORIAL" },
                CURRENCY_CHANGE_TYPE.EARNED);
        },
        _ => GetActionBubble(name),
    };

    const string PlayAndGet = "play_level_add_";

    static Action? GetActionBubble(string? name) => name switch
    {
        "open_nmt_panel" => static () => Popup<WarningPopupBaseController>("UINeedMoreTime")?.DelayHideReson(),
        "open_nmc_panel" => static () => Popup<WarningPopupBaseController>("UINeedMoreCustomer")?.DelayHideReson(),
        "open_nsc_panel" => static () => Popup<WarningPopupBaseController>("UINeedSecondChance")?.DelayHideReson(),
        _ => name == null ? null : ways.GetValueOrDefault(name),
    };

    static Action? GetActionBackground(string? name) => GetActionBubble(name);

    static T? Popup<T>(string template) where T : UIPopWindows => PopupManager.Instance.GetActivePopup<T>("Prefabs/UI/GamePlay/" + template);

    static void PressUpgrade(int item) => UIUpgrade.Instance?.ScrollToItemAndUpgrade(item);

    static void PlayLevel() => PopupManager.Instance.GetActivePopup<LevelGoalController>("Prefabs/UI/Map/UILevelGoal")?.OnClickBtnPlay();

    static void Choose(BOOST_TYPE type)
    {
        List<UsingPrePlayBoost> boosters = [];
        Scenes.All(boosters);
        if (boosters.Find(booster => booster.BoostType == type) is not { isUseBoost: false } found) return;
        found.OnClickBtnUse(true);
        found.ForceHideBuyButton();
    }

    /// <summary>The first continue of each kind is free.</summary>
    static void Deal(string template, string key) => Popup<WarningPopupBaseController>(template)?.OnWarningPopupButtonPressed_Deal(Done.GetInt(key) == 0);
}
