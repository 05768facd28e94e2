namespace Social.Guild;

/// <summary>What the teams do now, and until when.</summary>
public sealed class UITeamQuestIntro : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/social/UITeamQuestIntro";

    [FromTemplate] Button btnContinue = null!;
    [FromTemplate] Label txtTimeRemain = null!, txtContent = null!;
    [FromTemplate] Image iconTarget = null!;

    public static void Open(GuildQuestServerConfig config, Action? next)
    {
        GuildQuestPopupLogic.SetShowIntroPopup(config.id);
        MapController.OpenOrGoOn(Template, next, popup => (popup as UITeamQuestIntro)?.Init(config));
    }

    public override void InitBtnEvents() => btnContinue.Clicked.Add(OnClickBtnContinue);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
    }

    void Init(GuildQuestServerConfig config)
    {
        iconTarget.Sprite = GuildQuestManager.GetIcon(config.Type);
        txtContent.SetTextI18n("Event/ev_gq_intro_content",
            new Dictionary<string, string> { ["NAME"] = I18nExtension.GetTextI18n(GuildQuestManager.GetGoal(config.Type)) });
        this.InvokeRepeatingSafe(ShowTime, 0, 1);
        ShowTime();

        void ShowTime() => txtTimeRemain.ShowTime(GuildQuestManager.GetTimeLeft(config));
    }

    /// <summary>To the table; who has no team finds one there.</summary>
    void OnClickBtnContinue()
    {
        AudioManager.Instance.PlaySoundBtn();
        var next = CacheAndSetNullOnHideCallBack();
        OnHide();
        if (SocialManager.Instance.IsJoinTeam()) UIUtils.OpenSocial(new SocialTabData { tab = SOCIAL_TAB.GUILD_QUEST }, next);
        else if (WorldMapUIController.Instance?.btnSocialController is { } teams) teams.OnClickBtnSocial(callback: next);
        else next?.Invoke();
    }
}
