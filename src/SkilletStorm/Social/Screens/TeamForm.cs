/*
 * Edits one TeamData in place: Show stores it and fills the controls, the inputs and buttons write
 * each change into it, and Profile copies its present values into a TeamProfile. Until Show is
 * called the form works on an empty TeamData of its own.
 */
namespace SkilletStorm;

/// <summary>Writes a team's description: the template "Prefabs/UI/Map/social/Parts/TeamForm". What is chosen goes straight into the record.</summary>
public sealed class TeamForm : Component
{
    [FromTemplate] TextInput inputName = null!, inputDes = null!;
    [FromTemplate] Label txtType = null!, txtStars = null!;
    [FromTemplate] Image imgAvatar = null!;
    [FromTemplate] Button btnNext = null!, btnPre = null!, btnAddStars = null!, btnMinusStars = null!;

    /// <summary>
    /// No handler is added to it here, so the form's owner must react to the press. A changed
    /// avatar is drawn only by another call of Show.
    /// </summary>
    public Button btnAvatar = null!;

    TeamData team = new();

    static int MostStars => DataManager.GetDataModel().currency.TotalStars;

    public void Show(TeamData team, bool hasName)
    {
        // Comes before the texts are set: should setting one raise Changed, the handlers write
        // into the new team and not the previous one.
        this.team = team;
        (inputName.Text, inputDes.Text) = (team.name, team.description);
        inputName.Interactable = !hasName;
        imgAvatar.Sprite = SocialResouces.GetTeamAvatarSprite(team.avatar_id);
        ShowChoices();
    }

    /// <summary>Without the spaces around it, as it is shown now.</summary>
    public string TakeName() => inputName.Text = team.name.Trim();

    public TeamProfile Profile => new(team.name, (TEAM_TYPE)team.type, team.description, team.avatar_id, team.require_star);

    protected override void OnCreated()
    {
        inputName.Changed.Add(text => team.name = text);
        // Line breaks become spaces in the stored text, so "a\nb" is kept as "a b".
        inputDes.Changed.Add(text => team.description = text.Replace('\n', ' '));
        btnNext.Clicked.Add(OnClickBtnTeamType);
        // Both arrows share a handler, because switching between two types is the same in either
        // direction.
        btnPre.Clicked.Add(OnClickBtnTeamType);
        btnAddStars.Clicked.Add(() => ChangeStars(1));
        btnMinusStars.Clicked.Add(() => ChangeStars(-1));
    }

    void OnClickBtnTeamType()
    {
        AudioManager.Instance.PlaySoundBtn();
        team.type = team.type == (int)TEAM_TYPE.CLOSED ? (int)TEAM_TYPE.OPEN : (int)TEAM_TYPE.CLOSED;
        ShowChoices();
    }

    /// <summary>
    /// Has no range check of its own: the limits hold because ShowChoices disables minus at 0 and
    /// plus at MostStars.
    /// </summary>
    void ChangeStars(int by)
    {
        AudioManager.Instance.PlaySoundBtn();
        team.require_star += by;
        ShowChoices();
    }

    /// <summary>Nobody asks for more stars than he has.</summary>
    void ShowChoices()
    {
        txtType.SetTextI18n(TeamCard.TermOf(team.type));
        txtStars.Text = team.require_star.ToShown();
        Enable(btnMinusStars, team.require_star > 0);
        Enable(btnAddStars, team.require_star < MostStars);
    }

    static void Enable(Button button, bool isOn)
    {
        button.Interactable = isOn;
        button.Node.Get<Image>()!.Alpha = isOn ? 1 : 0.4f;
    }
}
