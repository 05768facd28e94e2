/*
 * Runs the clock of a level and tells the player when the restaurant is about to close. The
 * countdown steps down to 0 once a second, reports to OnClockTick and finally calls OnTimeOver. In
 * TIME mode the last ticks bring up the closing notice; in the other modes UpdateCustomerText does
 * so once no orders remain.
 */
using Hearthkit;

namespace Gameplay;

// How a level runs out: of time, or of customers.
public sealed partial class GameplayManager
{
    const int LastSeconds = 3;

    /// <summary>Seconds left on the clock.</summary>
    public int RemainTime { get; private set; }

    public void SetupAndStartCountdownTimer(int start)
    {
        if (timeCountdown.IsCountdowning) timeCountdown.Stop();
        timeCountdown.Start(TutorialManager.PauseClock ? COUNTDOWN_TAG.CLOCK_TUTORIAL_PAUSE : COUNTDOWN_TAG.GAMEPLAY, start, 0, -1, 1, OnClockTick, OnTimeOver);
    }

    void OnClockTick(int seconds)
    {
        SupportUIGameplay.Instance.SetCountDownTimer(seconds);
        RemainTime = seconds;
        // A tick at 4 returns here, ticks from 3 down show the notice. RemainTime is stored before
        // this check, so it is right in the other modes too.
        if (seconds > LastSeconds || !IsMode(MODE_GAMEPLAY.TIME)) return;
        if (CurrentIsWin) UI.ActiveCloseDropDown(true);
        else
        {
            UI.SetCanShowCloseBubble(false);
            UI.ActiveCloseBanner(true, "GamePlay/level_time_close_text");
        }
    }

    public void UpdateCustomerText() =>
        UpdateCustomerText(CustomersManager.Instance.RemainCustomersCount, CustomersManager.Instance.RemainOrdersCount, false);

    /// <summary>Shows how many customers are still to be served, and that the restaurant is closing.</summary>
    public void UpdateCustomerText(int remainCusNumber, int remainOrder, bool playTextAnim)
    {
        if (IsMode(MODE_GAMEPLAY.TIME)) return;
        if (remainOrder <= 0)
        {
            if (CurrentIsWin) UI.ActiveCloseDropDown(true);
            else
            {
                if (remainCusNumber <= 1) UI.SetCanShowCloseBubble(false);
                UI.ActiveCloseBanner(true, "GamePlay/level_cus_close_text");
            }
        }
        // A count below 0 is shown as 0.
        UI.SetCountdownText(Math.Max(remainCusNumber, 0), false);
    }
}
