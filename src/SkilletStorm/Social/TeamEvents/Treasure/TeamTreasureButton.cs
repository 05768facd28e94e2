using Social.Guild;

namespace SkilletStorm;

/// <summary>The team's treasure on the map: the time left, or what can be done there.</summary>
public sealed class TeamTreasureButton : Component
{
    [FromTemplate] Node redDot = null!;
    [FromTemplate] Label txtTime = null!;

    GuildQuestServerConfig? currentData;
    Routine? countdown;

    public Button Button => Node.Get<Button>()!;

    protected override void OnCreated() => Button.Clicked.Add(OnClickButton);

    public void Initialize(GuildQuestServerConfig? data)
    {
        currentData = data;
        countdown.Stop();
        var treasure = TeamTreasureManager.ActiveEvent;
        var (isWaiting, isFull) = (treasure.GetUnClaimMileStone() != null, treasure.IsCompleteAllMileStone());
        redDot.Active = isWaiting;
        if (treasure.IsFinishOrTimeOut()) txtTime.SetTextI18n("Finished");
        else if (isWaiting || isFull) txtTime.SetTextI18n(isWaiting ? "UIPopup/open_text" : "complete");
        else
        {
            redDot.Active = data != null && !TeamTreasureManager.IsTapEventButton(data.id);
            countdown = this.InvokeRepeatingSafe(OnCountTime, 0, 1);
            OnCountTime();
        }
    }

    void OnCountTime()
    {
        if (!txtTime.ShowTimeOnMap(GuildQuestManager.GetTimeLeft(currentData))) Initialize(currentData);
    }

    void OnClickButton()
    {
        if (currentData == null) return;
        AudioManager.Instance.PlaySoundBtn();
        TeamTreasureManager.SetTapEventButton(currentData.id);
        redDot.Active = TeamTreasureManager.ActiveEvent.GetUnClaimMileStone() != null;
        if (!SocialManager.Instance.IsJoinTeam())
        {
            UITeamTreasureIntro.OpenForOthers(currentData);
            return;
        }
        if (!GameUtils.HasInternet())
        {
            UIUtils.NoInternetNotice();
            return;
        }
        if (!TeamTreasureManager.IsStartEvent(currentData.id)) UITeamTreasureIntro.Open(currentData, null);
        else UITeamTreasure.Open(null);
    }
}
