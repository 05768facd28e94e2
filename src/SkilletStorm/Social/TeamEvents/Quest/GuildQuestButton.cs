namespace Social.Guild;

/// <summary>The team's quest on the map. It stands there when the treasure is not, and leads to the league.</summary>
public sealed class GuildQuestButton : Component
{
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;

    GuildQuestServerConfig? config;
    Routine? countdown;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickBtnEvent);

    public void UpdateButton()
    {
        config = GuildQuestManager.IsPlaying && !TeamTreasureManager.ActiveEvent.CanShowMapBtn() ? GuildQuestManager.GetAvailableEvent() : null;
        Node.Active = config != null;
        countdown.Stop();
        if (config == null) return;
        icon.Sprite = GuildQuestManager.GetLeaguePicture(GuildQuestManager.GetLeague(config.id));
        countdown = this.InvokeRepeatingSafe(OnCountTime, 0, 1);
        OnCountTime();
    }

    void OnCountTime()
    {
        if (txtTime.ShowTimeOnMap(GuildQuestManager.GetTimeLeft(config))) return;
        countdown.Stop();
        GuildQuestManager.GetRewardEvents(null);
    }

    void OnClickBtnEvent()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (config == null) return;
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (GuildQuestPopupLogic.HasShowIntroPopup(config.id)) UIUtils.OpenSocial(SOCIAL_TAB.GUILD_QUEST);
        else UITeamQuestIntro.Open(config, null);
    }
}
