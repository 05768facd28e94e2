/*
 * Introduces the race with a countdown and leads on to the start screen. Init has to hand over the
 * race, as the continue button opens EventManager.Start only when that race has time left.
 */
namespace EventRace1vs1;

/// <summary>Tells what the race is about, once for each.</summary>
public sealed class UIIntroRace1vs1 : UIPopWindows
{
    [FromTemplate] KD.Event.Common.UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Button btnContinue = null!, btnHelp = null!;
    [FromTemplate] Label txtTimeRemain = null!;

    Race1vs1Event? raceEvent;

    public void Init(Race1vs1Event race)
    {
        raceEvent = race;
        txtTimeRemain.CountDown(() => (int)EventManager.GetRaceEvent().GetTimeRemain());
    }

    public override void InitBtnEvents()
    {
        btnContinue.Clicked.Add(OnClickBtnContinue);
        btnHelp.Clicked.Add(() => EventManager.OnClickBtnInfor(uiHelpInfor));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
        btnHelp.Clicked.Clear();
    }

    void OnClickBtnContinue()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!EventManager.IsBotMode && !GameUtils.HasInternet())
        {
            // The popup stays open behind the notice, so the player can press again once
            // connected.
            UIUtils.NoInternetNotice();
            return;
        }
        // Without a race, or with less than 1 left, this is false: the popup just closes and its
        // hide callback stays untouched.
        if (raceEvent?.GetTimeRemain() >= 1)
        {
            var next = CacheAndSetNullOnHideCallBack();
            onHideCallBack = () => MapController.OpenOrGoOn(EventManager.Start, next);
        }
        OnClickBtnClose();
    }
}
