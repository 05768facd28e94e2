/*
 * Binds a map button to one quest and leads the player from a click to the league page. Init sets
 * the picture, the lock and the countdown, and must run before a click can mean a real quest. A
 * click checks its conditions in order and answers the first that is not met. OpenTeamQuest is
 * static, so the league can also be opened without a button.
 */
namespace Social.Guild;

/// <summary>A quest of the teams on the map. It leads members to their league, and tells the others what they lack.</summary>
public sealed class GuildQuestButton : Component
{
    [FromTemplate] Label txtTime = null!;
    [FromTemplate] Image icon = null!;
    [FromTemplate] Node imgLock = null!;

    GuildQuestServerConfig config = new();

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickBtnEvent);

    public void Init(GuildQuestServerConfig data)
    {
        config = data;
        icon.Sprite = GuildQuestManager.GetLeaguePicture(GuildQuestManager.GetLeague(data.id));
        EventGate.ShowLock(icon, imgLock, !GuildQuestManager.IsUnlockSocialAndJoinedTeam());
        txtTime.CountDownOnMap(() => GuildQuestManager.GetTimeLeft(data), () => this.AskAfterEnd(() => GuildQuestManager.GetRewardEvents(null)));
    }

    void OnClickBtnEvent()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The order decides what the player is told: someone who has not unlocked teams hears of
        // the level even when offline, and a member sees the intro before the team's data is
        // checked.
        if (!SocialManager.IsUnlockSocial())
            UIUtils.ShowMsgUnlockEvent(GameConfigManager.Instance.tableGlobal.socialCfg, "Event/tittle_teamquest", box => box?.imgIcon.Sprite = icon.Sprite);
        else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (!SocialManager.Instance.IsJoinTeam()) GuildQuestManager.ShowPopupPlayToUnLock2(GuildQuestManager.GetAvailableEvent() ?? config, null);
        else if (!GuildQuestPopupLogic.HasShowIntroPopup(config.id)) UITeamQuestIntro.Open(config, null);
        else if (SocialManager.Instance.fetchDataSucess) OpenTeamQuest(config, null);
        else TipText.Create(Node, TipDirection.Up, "unexpected_error_msg");
    }

    /// <summary>The league opens when the team's place in it is known.</summary>
    /// <param name="next">When the player is back, however far he came.</param>
    public static void OpenTeamQuest(GuildQuestServerConfig config, Action? next)
    {
        GuildQuestManager.currentGuildQuest = config;
        var opening = new Errand();
        // If the errand does not begin, next still runs, so whatever waits for the player's return
        // is not left hanging.
        if (!opening.Begin()) next?.Invoke();
        else GuildQuestManager.GetTeamQuestMe(config.id, mine =>
        {
            opening.End();
            MapController.Instance?.WhenFree(() =>
            {
                // A failed request and an answer without a standing end alike: an error notice,
                // with next called once it is hidden.
                if (mine.Or(null) == null) UIUtils.UnexpectErrorNotice(onHideCallBack: next);
                else UIUtils.OpenSocial(new SocialTabData { tab = SOCIAL_TAB.GUILD_QUEST, data = config }, next);
            });
        });
    }
}
