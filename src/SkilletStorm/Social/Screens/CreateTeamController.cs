/*
 * Lets a player name a team, choose its emblem and found it for gems. Init fills the form, picking
 * a random emblem when asked to. A tap on the create button checks name, network and gems in that
 * order, then sends a claim under the errand creating. A good answer sets isFounded, which blocks
 * further taps; a refusal either loads the team data again or shows a message.
 */
namespace SkilletStorm;

/// <summary>The page on which a player founds a team. The gems are taken when the team is there.</summary>
public sealed class CreateTeamController : SocialTabController
{
    const string Emblems = "Prefabs/UI/Map/social/UISocialAvatar";
    const int ShortestName = 3;

    [FromTemplate] TeamForm form = null!;
    [FromTemplate] Button btnCreate = null!;
    [FromTemplate] Label txtCost = null!;

    readonly Errand creating = new();

    /// <summary>The page goes when the game knows of the new team. Until then its button is done with.</summary>
    bool isFounded;

    /// <summary>
    /// Asks for a random emblem, so the first visit without data of its own gets one.
    /// </summary>
    TeamData teamData = new() { random_avatar = 1 };

    public override string PositionCode => "TH";
    public override bool NeedsGems => true;

    static int Cost => GameConfigManager.Instance.tableSocial.costGemCreateTeam;
    static DataCurrency Purse => DataManager.GetDataModel().currency;

    public override void Init(object? data)
    {
        isFounded = false;
        // Without team data from the caller the page keeps what it had, including the emblem.
        teamData = data as TeamData ?? teamData;
        // Only emblems with is_flag 0 take part. If there are none, avatar_id stays as it is.
        if (teamData.random_avatar == 1 && (GameConfigManager.Instance.tableSocialAvatar.config ?? []).FindAll(emblem => emblem.is_flag == 0) is { Count: > 0 } emblems)
            teamData.avatar_id = emblems[Chance.Int(0, emblems.Count)].id;
        // The wish is used up; otherwise the next Init with the same data would replace the emblem
        // again.
        teamData.random_avatar = 0;
        form.Show(teamData, false);
        txtCost.Text = Cost.ToShown();
    }

    protected override void OnCreated()
    {
        form.btnAvatar.Clicked.Add(() =>
        {
            AudioManager.Instance.PlaySoundBtn();
            PopupManager.Instance.OpenPopupWindows(Emblems, popup => (popup as SocialAvatarController)?.InitData(true), teamData);
        });
        btnCreate.Clicked.Add(OnClickBtnCreate);
    }

    void OnClickBtnCreate()
    {
        if (isFounded) return;
        AudioManager.Instance.PlaySoundBtn();
        var name = form.TakeName();
        // Three characters are the least: an empty name and "ab" get different tips, "abc" passes.
        if (name.Length < ShortestName) Refuse(name == "" ? "Social/TipText_team_create_name_empty" : "Social/TipText_team_create_name_invalid");
        else if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (Purse.Gems < Cost) UIUtils.OpenSmallIAP(Cost - Purse.Gems);
        else if (creating.Begin()) new CreateTeamClaim { profile = form.Profile, price = Cost, OnLoaded = OnCreateTeamSuccess }.Send(answer =>
        {
            if (answer.Refusal is not { } refusal)
            {
                isFounded = creating.End(answer, btnCreate.Node);
                return;
            }
            // Ended without the answer, since a refusal is told by the message box below or by
            // loading the team, not by a tip at the button.
            creating.End();
            if (refusal.status == Claim.DoneAlready) SocialManager.Instance.LoadTeamDatas(raiseEvent: true); // only this page does not know it yet
            else if (Gameplay.GameplayManager.IsLevelOn) GameUtils.WhenBackFromKitchens(Tell);
            else Tell();

            void Tell() => UIUtils.ShowMsgBox(new()
            {
                message = refusal.msg.Contains("existed", StringComparison.OrdinalIgnoreCase) ? "ServerMsg/team_name_is_existed_msgbox" : "ServerMsg/cant_connect_to_server",
                yesText = "OK",
            });
        });
    }

    /// <summary>The button waits for the drift of the tip.</summary>
    void Refuse(string tip)
    {
        btnCreate.Interactable = false;
        TipText.Create(btnCreate.Node, TipDirection.Up, tip, onEnd: () => btnCreate.Interactable = true);
    }

    static void OnCreateTeamSuccess()
    {
        // In a kitchen with the social popup closed, nothing may open over the game. Elsewhere the
        // popup is brought back if it was closed, and the profile follows for a player who still
        // has to change it.
        if (!GameUtils.IsAwayFromKitchens && !UIUtils.IsSocialOpen) return;
        if (!UIUtils.IsSocialOpen) UIUtils.OpenSocialPopup();
        if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(null);
    }
}
