/*
 * Keeps the map button in step with the team's treasure. Initialize picks one of four looks from
 * the time left, the waiting rewards and the goals reached, and can be called again whenever the
 * data changes. While time remains, LookForEnd is scheduled to notice the end, redraw the button
 * and ask for the rewards.
 */
using Social.Guild;

namespace SkilletStorm;

/// <summary>The team's treasure on the map: the time left, or what can be done there.</summary>
public sealed class TeamTreasureButton : Component
{
    [FromTemplate] Node redDot = null!;
    [FromTemplate] Label txtTime = null!;

    GuildQuestServerConfig currentData = new();

    public Button Button => Node.Get<Button>()!;

    protected override void OnCreated() => Button.Clicked.Add(OnClickButton);

    public void Initialize(GuildQuestServerConfig data)
    {
        currentData = data;
        // A countdown left from an earlier call would write over the word that Show sets.
        txtTime.StopCountDown();
        var treasure = TeamTreasureManager.ActiveEvent;
        // When the treasure is full, a waiting reward only counts for a player with a score above
        // 0; with 0 the button reads complete and has no dot. Before it is full, the score does
        // not matter.
        var (isWaiting, isFull) = (treasure.GetUnClaimMileStone() != null, treasure.IsCompleteAllMileStone());
        if (GuildQuestManager.GetTimeLeft(data) < 1)
        {
            Show("Finished", isWaiting);
            Node.Active = SocialManager.Instance.IsJoinTeam();
        }
        else if (isWaiting && (!isFull || treasure.CachedMyRankingData?.score > 0)) Show("UIPopup/open_text", true);
        else if (isFull) Show("complete", false);
        else
        {
            redDot.Active = !TeamTreasureManager.IsTapEventButton(data.id);
            txtTime.CountDownOnMap(() => GuildQuestManager.GetTimeLeft(data));
        }
        // Initialize can run many times, and the check keeps LookForEnd from being scheduled
        // twice.
        if (GuildQuestManager.GetTimeLeft(data) > 0 && !IsScheduled(LookForEnd)) Schedule(LookForEnd, 1, 1);
    }

    /// <summary>The league ends with the treasure, whatever this button shows by then, and has none of its own beside it.</summary>
    void LookForEnd()
    {
        if (GuildQuestManager.GetTimeLeft(currentData) > 0) return;
        // Stopped before the redraw. With no time left Initialize takes the Finished branch and
        // does not schedule it again, so the rewards are asked for once.
        Unschedule(LookForEnd);
        Initialize(currentData);
        this.AskAfterEnd(() => GuildQuestManager.GetRewardEvents(null));
    }

    void Show(string term, bool hasDot)
    {
        txtTime.SetTextI18n(term);
        redDot.Active = hasDot;
    }

    void OnClickButton()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!SocialManager.Instance.IsJoinTeam()) UITeamTreasureIntro.OpenForOthers(currentData);
        else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else
        {
            // Noted only past the checks for team and internet, so a tap that fails them leaves
            // the red dot and the automatic intro as they were.
            TeamTreasureManager.SetAutoPopupIntroKey(currentData.id);
            TeamTreasureManager.SetTapEventButton(currentData.id);
            redDot.Active = false;
            if (TeamTreasureManager.IsStartEvent(currentData.id)) UITeamTreasure.Open(null);
            else UITeamTreasureIntro.Open(currentData, null);
        }
    }
}
