/*
 * Shows the result of a match and decides what follows when the screen hides. UpdateUI fills in
 * scores, texts and effects, while OnShow swaps the hide callback for one that leads a winner to
 * the claim screen and resets the match for a loser. While a score is missing, only the opponent
 * is shown and the hide callback stays as it was.
 */
namespace EventRace1vs1;

/// <summary>The end of a match: a winner goes on to the reward, everybody else may try again.</summary>
public sealed class UIEventRace1vs1MatchOver : UIRaceScreen
{
    const float Each = 0.5f;

    [FromTemplate] Button btnContinue = null!;
    [FromTemplate] Label txtContent = null!;
    [FromTemplate] Node firework = null!;
    [FromTemplate] List<EventCT.ItemScaleSimple> listObjShow = [];

    /// <summary>Without both scores nobody has won or lost, and the match stays until the server has told them.</summary>
    static bool IsDecided => EventManager.GetRankData(true) != null && EventManager.GetRankData(false) != null;

    public override void InitBtnEvents()
    {
        base.InitBtnEvents();
        btnContinue.Clicked.Add(OnClickBtnClose);
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
    }

    public override void UpdateUI()
    {
        base.UpdateUI();
        ShowOpponent();
        if (!IsDecided) return;
        var hasWon = EventManager.IsFinishedAndMeWin;
        ShowScores(isLost: !hasWon);
        txtContent.SetTextI18n(hasWon ? "Event/race1vs1_matchover_content_win" : "Event/race1vs1_matchover_content_lose");
        btnContinue.Node.GetBelow<Label>()!.SetTextI18n(hasWon ? "Event/race1vs1_to_prize" : "Event/race1vs1_go_on");
        ShowWinner(hasWon);
        firework.Active = hasWon;
        if (hasWon)
        {
            // The hide callback set in OnShow resumes this music, also for a winner only.
            AudioManager.Instance.PauseMusicSingle(TypeAudio.Music_Map);
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Game_Win);
        }
        // The items are given 0, 0.5, 1 and so on, by their place in the list.
        for (var i = 0; i < listObjShow.Count; i++) listObjShow[i].RunFx(Each * i);
    }

    public override void OnShow()
    {
        base.OnShow();
        if (!IsDecided) return;
        var hasWon = EventManager.IsFinishedAndMeWin;
        // Whoever waits must be taken out before the callback is replaced, or nobody would call
        // them.
        var next = CacheAndSetNullOnHideCallBack();
        onHideCallBack = () =>
        {
            if (hasWon)
            {
                AudioManager.Instance.UnPauseSingleAudio(TypeAudio.Music_Map);
                MapController.OpenOrGoOn(EventManager.ClaimReward, next);
                return;
            }
            // The reset comes first, so that the next step no longer meets the lost match.
            EventManager.ResetMatch();
            next?.Invoke();
        };
    }
}
