using Gameplay;

namespace SkilletStorm;

/// <summary>Gems for players who never took a pack and run out of them. It follows the flavor pack, and returns while the player goes on playing.</summary>
public static partial class DynamicOfferNonPurchaser
{
    const string Popup = "Prefabs/UI/Map/UIDynamicOffer";
    const string WasShown = "dn_atp", Start = "dn_time", Attempts = "dn_att", Seen = "dn_noti", Taken = "dn_buy", ShownOn = "dn_lst";

    static DynamicOfferNonPurchaser() => StageHost.Stopped += () => autoPopup = false;

    static DataManagerBase Common => DataManager.GetDataModel().common;
    static DynamicOfferData? Data => GameConfigManager.Instance.tableDynamicOffer.non_purchaser_data;

    /// <summary>It opened by itself, so that no ad follows it.</summary>
    public static bool autoPopup { get; private set; }

    static bool IsOpen => Data is { enable: not 0 } && GameUtils.IsFeatureUnlocked(Data.unlock_at)
        && !GameUtils.IsPurchasePlayer();

    static bool HasPlayedEnough => Common.GetInt(Attempts) >= Data!.auto_popup_attempts;

    static int MostGems => Data?.max_gem_dict.GetValueOrDefault(DataUtils.Key(GameplayManager.CurrentRestaurant), Data.max_gem) ?? 0;

    public static Action CanAutoPopup(Action? next) => MapController.Step(next, () =>
    {
        if (!IsDue(MostGems)) return false;
        var isFirst = Common.GetInt(WasShown) == 0;
        if (isFirst || GetTimeRemain() <= 0)
        {
            Common.SetTime(Start, Clock.Local);
            Common.SetInt(WasShown, 1);
        }
        Common.SetInt(Seen, 0);
        Common.SetInt(Attempts, 0);
        Common.SetToday(ShownOn);
        autoPopup |= !isFirst;
        PopupManager.Instance.OpenPopupWindows(Popup, popup => (popup as UIDynamicOffer)?.InitData(Data, POPUP_SHOW_TYPE.AUTO_POP), onHideCallBack: next);
        return true;
    });

    /// <summary>It is about to open by itself, so that no ad should come before it.</summary>
    public static bool IsAvailableForShow() => IsDue(Data?.max_gem ?? 0);

    /// <summary>To begin, or while it runs once a day and after every few levels.</summary>
    static bool IsDue(int mostGems)
    {
        if (!IsOpen || Common.GetInt(Taken) == 1 || !FlavorPackManager.HasKeyTimeAndExpired()) return false;
        if (Common.GetInt(WasShown) != 0 && GetTimeRemain() > 0) return HasPlayedEnough || !Common.IsToday(ShownOn);
        return DataManager.GetDataModel().currency.Gems < mostGems && (Common.GetInt(WasShown) == 0 || HasPlayedEnough);
    }

    public static bool CanShowBtn(out double timeRemain)
    {
        timeRemain = IsOpen && Common.GetInt(WasShown) != 0 && Common.GetInt(Taken) != 1 ? Math.Max(GetTimeRemain(), 0) : 0;
        return timeRemain > 0;
    }

    public static double GetTimeRemain() => Common.SecondsLeft(Start, Data?.count_down ?? 0);

    /// <summary>Levels begun while it runs.</summary>
    public static void IncreaseLevelAttemptCount()
    {
        if (Common.GetInt(WasShown) != 0) Common.SetInt(Attempts, Common.GetInt(Attempts) + 1);
    }

    /// <summary>The player has not looked since it last opened by itself.</summary>
    public static bool CanShowRedDot() => Common.GetInt(Seen) == 0;

    public static void SetShowRedDot() => Common.SetInt(Seen, 1);

    public static void OnBuy() => Common.SetInt(Taken, 1);

    public static void ResetAutoPopup() => autoPopup = false;
}
