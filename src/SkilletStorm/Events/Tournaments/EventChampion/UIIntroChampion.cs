/*
 * Shows the invitation with its countdown and leads the player from Continue into the tournament.
 * Open brings the tournament through Init; Continue checks that it is still valid and that there
 * is internet, may let the player fill in a profile, then Join asks the server and ShowPlaces
 * swaps this popup for the board.
 */
using KD.Event.Common;

namespace EventChampion;

/// <summary>Invites a champion to the tournament.</summary>
public sealed class UIIntroChampion : UIPopWindows
{
    const string Template = "Prefabs/UI/Champion/UIIntroChampion";

    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Button btnContinue = null!, btnHelp = null!;
    [FromTemplate] Label txtTimeRemain = null!;

    readonly Errand joining = new();
    ChampionEvent champion = new(new());

    public static void Open(ChampionEvent champion, Action? onHide = null) =>
        MapController.OpenOrGoOn(Template, onHide, popup => (popup as UIIntroChampion)?.Init(champion));

    public override void InitBtnEvents()
    {
        btnContinue.Clicked.Add(OnClickBtnContinue);
        btnHelp.Clicked.Add(() => EventManager.ShowHelp(uiHelpInfor));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
        btnHelp.Clicked.Clear();
    }

    void Init(ChampionEvent champion)
    {
        this.champion = champion;
        txtTimeRemain.CountDown(champion.eventData.GetTimeRemain);
    }

    void OnClickBtnContinue()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!champion.IsValidate()) OnClickBtnClose();
        else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Join);
        else Join();
    }

    void Join()
    {
        // Someone who already takes part goes to the board without asking the server.
        if (champion.eventData.is_join)
        {
            ShowPlaces();
            return;
        }
        if (!joining.Begin()) return;
        EventManager.Join(champion.eventData, isJoined =>
        {
            joining.End();
            // A player who entered a kitchen meanwhile stays joined but sees no window.
            if (!GameUtils.IsAwayFromKitchens) return;
            if (isJoined) ShowPlaces();
            else UIUtils.UnexpectErrorNotice();
        });
    }

    /// <summary>What waits for this popup to close waits for the places.</summary>
    void ShowPlaces()
    {
        // The callback is taken out before closing, so closing does not run it; the board receives
        // it as its own onHide.
        var next = onHideCallBack;
        onHideCallBack = null;
        if (this.IsAlive()) OnClickBtnClose();
        UILeaderChampion.Open(champion, onHide: next);
        EventChampionListener.RaiseOnUpdateBtn();
    }
}
