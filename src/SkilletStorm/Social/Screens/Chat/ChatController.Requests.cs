/*
 * Wires the three buttons with which the player asks the team for hearts, boosters or coins.
 * SetUpRequests gives each button its request and its speed-up popup; a click then sends the
 * request over the socket and tracks it. The waits come back separately through
 * OnGetRequestTimeEvent, which hands them to the buttons.
 */
namespace SkilletStorm;

// Asking the team for hearts, boosters and coins.
public sealed partial class ChatController
{
    const string Boosters = "Prefabs/UI/Map/social/UIChooseBoost", SpeedUp = "Prefabs/UI/Map/social/UISocialSpeedUp";

    [FromTemplate] AskButton askHeart = null!, askBoost = null!, askCoin = null!;

    void SetUpRequests()
    {
        // A configured speed-up time below 1 picks the "Reset" popup, so 0 opens
        // "UISocialSpeedUpHeartReset" and 1 opens "UISocialSpeedUpHeart".
        SetUp(askHeart, AskHeart, GameConfigManager.Instance.tableSocial.speedUpRequestTimeHeart < 1 ? SpeedUp + "HeartReset" : SpeedUp + "Heart", "BTN_SPEEDUP_HEART_CLICK");
        // The empty name leaves CanSpeedUp false, so this button only counts down.
        SetUp(askBoost, AskBoost, "", "");
        SetUp(askCoin, AskCoin, GameConfigManager.Instance.tableSocial.speedUpRequestTimeCoin < 1 ? SpeedUp + "CoinReset" : SpeedUp, "BTN_SPEEDUP_COIN_CLICK");
    }

    static void SetUp(AskButton button, Action ask, string speedUp, string trackedAs)
    {
        button.btnAsk.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            if (IsConnected) ask();
            else Tip(button.Node, Offline);
        });
        button.CanSpeedUp = speedUp != "" && PopupManager.HasTemplate(speedUp);
        button.btnSpeedUp?.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            // RequestTime is read at the click, not at set-up, so the popup gets the wait as it
            // stands then.
            PopupManager.Instance.OpenPopupWindows(speedUp, popup => (popup as ISpeedUpPopup)?.Init(button.RequestTime));
            GameAnalyticManager.TrackEvent(trackedAs);
        });
    }

    static void AskHeart()
    {
        Socket.SendRequestHearts();
        Track("TeamAskHeart");
    }

    static void AskBoost() => PopupManager.Instance.OpenPopupWindows(Boosters, popup => (popup as ChooseBoostController)?.InitData(() =>
    {
        // This runs when the popup reports a choice, and reads it from the static property.
        if (ChooseBoostController.chooseBoostData is not { } chosen) return;
        Socket.SendRequestBoost((int)chosen.type);
        Track("TeamAskBoost", ("boost_type", (int)chosen.type));
    }));

    /// <summary>All restaurants share one purse.</summary>
    static void AskCoin()
    {
        var restaurant = APIItemMapSupport.GetFirstRestTaurant();
        Socket.SendRequestCoin(restaurant);
        Track("TeamAskCoin", ("rest_id", restaurant));
    }

    void OnGetRequestTimeEvent(DateTime boostRequest, DateTime heartRequest, DateTime coinRequest, DateTime serverTime)
    {
        // Times not later than serverTime become DateTime.MinValue inside SetRequestTime, which
        // frees the button at once.
        askBoost.SetRequestTime(boostRequest, serverTime);
        askHeart.SetRequestTime(heartRequest, serverTime);
        askCoin.SetRequestTime(coinRequest, serverTime);
    }
}

/// <summary>A popup that makes the wait for the next request shorter. It asks the server for the new times itself.</summary>
public interface ISpeedUpPopup
{
    void Init(DateTime requestTime);
}
