/*
 * Introduces the running team quest with its icon, its goal and a countdown, and leads on from
 * there. Open notes the intro as shown for that quest id, and Init fills the popup and keeps the
 * config for the button to use later. UITeamQuestIntro2 replaces only the text and the
 * destination, through Words and GoOn.
 */
namespace Social.Guild;

/// <summary>What the teams do now, and until when.</summary>
public class UITeamQuestIntro : UIPopWindows
{
    const string Template = "Prefabs/UI/Map/social/UITeamQuestIntro";

    [FromTemplate] Button btnContinue = null!;
    [FromTemplate] Label txtTimeRemain = null!, txtContent = null!;
    [FromTemplate] Image iconTarget = null!;

    GuildQuestServerConfig config = new();

    protected virtual string Words => "Event/ev_gq_intro_content";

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

    public void Init(GuildQuestServerConfig config)
    {
        this.config = config;
        iconTarget.Sprite = GuildQuestManager.GetIcon(config.Type);
        txtContent.SetTextI18n(Words, new Dictionary<string, string> { ["NAME"] = I18nExtension.GetTextI18n(GuildQuestManager.GetGoal(config.Type)) });
        txtTimeRemain.CountDown(() => GuildQuestManager.GetTimeLeft(config));
    }

    void OnClickBtnContinue()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Taken out before the popup hides, so that GoOn can hand it to the screen that comes
        // next.
        var next = CacheAndSetNullOnHideCallBack();
        OnHide();
        GoOn(next);
    }

    /// <summary>To the table; who has no team finds one there.</summary>
    protected virtual void GoOn(Action? next)
    {
        // Where the map has no social button to go to, next runs at once, so that the chain of
        // popups does not stop here.
        if (SocialManager.Instance.IsJoinTeam()) GuildQuestButton.OpenTeamQuest(config, next);
        else if (WorldMapUIController.Instance?.btnSocialController is { } teams) teams.OnClickBtnSocial(callback: next);
        else next?.Invoke();
    }
}
