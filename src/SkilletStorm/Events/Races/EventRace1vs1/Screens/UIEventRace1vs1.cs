/*
 * Shows the player beside a rival still unknown, with the points needed and the time left. A click
 * on start goes through GoOnWith to Search, which opens the searching screen and has the player
 * counted as taking part.
 */
namespace EventRace1vs1;

/// <summary>Invites the player to a match.</summary>
public sealed class UIEventRace1vs1 : UIRaceScreen
{
    [FromTemplate] Button startBtn = null!;
    [FromTemplate] Label txtGoal = null!, txtTimeRemain = null!;

    public override void InitBtnEvents()
    {
        base.InitBtnEvents();
        startBtn.Clicked.Add(OnClickBtnStart);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        startBtn.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        opponent.ShowNobody();
        txtTimeRemain.CountDown(() => (int)EventManager.GetRaceEvent().GetTimeRemain());
        // Shows 0 while no race is known.
        txtGoal.SetTextI18n("Event/race1vs1_goal", new Dictionary<string, string> { ["NUM"] = (EventManager.GetRaceEvent().eventData?.max_score ?? 0).ToShown() });
    }

    void OnClickBtnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        GoOnWith(next =>
        {
            // The popup gets the search as its callback, so next is handed on either way.
            if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(() => Search(next));
            else Search(next);
        });
    }

    static void Search(Action? next)
    {
        MapController.OpenOrGoOn(EventManager.Searching, next);
        // Remembers the race's id, so a second search in the same race is not told again.
        EventManager.TrackJoined();
    }
}
