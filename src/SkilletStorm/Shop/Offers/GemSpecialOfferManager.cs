namespace SkilletStorm;

/// <summary>Boosters for gems, offered to a player who has gems and keeps losing.</summary>
public static partial class GemSpecialOfferManager
{
    const string Popup = "Prefabs/UI/Map/UIGemSpecialOffer", RestsUntil = "gspecial_time";

    /// <summary>Levels lost in a row.</summary>
    public static int countLevelLose;

    static GemSpecialOfferManager() => StageHost.Stopped += () => countLevelLose = 0;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static TableGemSpecialOffer Table => GameConfigManager.Instance.tableGemSpecialOffer;

    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        if (Table.enable == 0 || countLevelLose < Table.min_lose_count || !GameUtils.IsFeatureUnlocked(Table.unlock_at)
            || DataManager.GetDataModel().currency.Gems < Math.Max(Table.min_gem, Table.price)
            || Common.IsWaiting(RestsUntil, Math.Max(Table.cool_down_purchase, Table.cool_down_show)))
            return false;
        countLevelLose = 0;
        SetTimeCoolDown(false);
        PopupManager.Instance.OpenPopupWindows(Popup, onHideCallBack: next);
        return true;
    });

    /// <param name="purchase">A player who took it is left alone for longer.</param>
    public static void SetTimeCoolDown(bool purchase) =>
        Common.SetTime(RestsUntil, Clock.Local.AddSeconds(purchase ? Table.cool_down_purchase : Table.cool_down_show));
}
