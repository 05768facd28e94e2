/*
 * Serves two templates with one class: Open introduces the treasure to members, OpenForOthers
 * invites players without a team. Initialize keeps which of the two it is, and the continue button
 * acts on that: members have the scores loaded and go on to UITeamTreasure, others are taken to
 * the social screen.
 */
using Social.Guild;

namespace SkilletStorm;

/// <summary>
/// What a treasure is about, and how long it can be filled. "UITeamTreasureIntro" leads to it; "UITeamTreasureJoinTeam" leads who has no team
/// to one.
/// </summary>
public sealed class UITeamTreasureIntro : UIPopWindows
{
    const string Folder = "Prefabs/UI/Map/TeamTreasure/", Intro = Folder + "UITeamTreasureIntro", JoinTeam = Folder + "UITeamTreasureJoinTeam";

    readonly Errand loading = new();

    [FromTemplate] Button btnContinue = null!;
    [FromTemplate] Label txtTimeRemain = null!, txtContent = null!;
    /// <summary>
    /// Optional, unlike the other fields, so Initialize sets its picture only where the template
    /// has one.
    /// </summary>
    [FromTemplate] Image? iconTarget;

    bool isForMembers;

    /// <param name="next">When the player has closed it, or the treasure to which it leads.</param>
    public static void Open(GuildQuestServerConfig config, Action? next)
    {
        // The marks are set before the popup is requested, so they hold however the player leaves
        // it.
        TeamTreasureManager.SetAutoPopupIntroKey(config.id);
        TeamTreasureManager.SetStartEvent(config.id);
        GuildQuestPopupLogic.SetShowIntroPopup(config.id);
        MapController.OpenOrGoOn(Intro, next, popup => (popup as UITeamTreasureIntro)?.Initialize(config, true));
    }

    public static void OpenForOthers(GuildQuestServerConfig config) =>
        PopupManager.Instance.OpenPopupWindows(JoinTeam, popup => (popup as UITeamTreasureIntro)?.Initialize(config, false));

    public override void InitBtnEvents() => btnContinue.Clicked.Add(OnClickBtnContinue);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnContinue.Clicked.Clear();
    }

    void Initialize(GuildQuestServerConfig config, bool isForMembers)
    {
        this.isForMembers = isForMembers;
        txtTimeRemain.CountDown(() => GuildQuestManager.GetTimeLeft(config));
        iconTarget?.Sprite = GuildQuestManager.GetIcon(config.Type);
        // Only the members' text names what is counted; the goal is translated first and then put
        // in for NAME.
        if (isForMembers) txtContent.SetTextI18n("Event/team_treasure_intro_content",
            new Dictionary<string, string> { ["NAME"] = I18nExtension.GetTextI18n(GuildQuestManager.GetGoal(config.Type)) });
    }

    void OnClickBtnContinue()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!isForMembers)
        {
            OnHide();
            WorldMapUIController.Instance?.btnSocialController.OnClickBtnSocial();
            return;
        }
        // Another tap while the scores are loading is ignored. After a failure the errand has
        // ended and the popup is still open, so the player can try again.
        if (!loading.Begin()) return;
        TeamTreasureManager.OnUpdateScoreFinished(isLoaded =>
        {
            loading.End();
            // If the player closed the popup while waiting, the treasure must not open on its own.
            if (!this.IsAlive()) return;
            if (!isLoaded)
            {
                UIUtils.UnexpectErrorNotice();
                return;
            }
            // Taken out before hiding, so that next runs when the treasure is closed and not
            // already when the intro goes.
            var next = CacheAndSetNullOnHideCallBack();
            OnHide();
            UITeamTreasure.Show(next);
        });
    }
}
