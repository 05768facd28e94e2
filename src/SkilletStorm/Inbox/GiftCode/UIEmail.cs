/*
 * Takes a first name and an e-mail address and passes them on for the newsletter. The button and
 * submitting the address field both lead to OnJoinNewsletterClick, which checks the fields, gives
 * the one-time gift, sends the data and closes the popup. A flag in the save remembers the gift,
 * so a later sign-up still sends but pays nothing.
 */
namespace SkilletStorm;

/// <summary>Signs the player up for the newsletter. The first time there is a gift for it.</summary>
public sealed class UIEmail : UIPopWindows
{
    const string KeyJoined = "jnews";

    [FromTemplate] TextInput inputFieldFirstName = null!, inputFieldEmail = null!;
    [FromTemplate] Node objReward = null!;
    [FromTemplate] Label txtRewardNumber = null!;
    [FromTemplate] Button btnJoinNewsletter = null!;
    [FromTemplate] int inputFieldFirstNameLimit = 20;

    static DataManagerBase Common => DataManager.GetDataModel().common;

    static bool isClaimed => Common.GetInt(KeyJoined) > 0;

    static List<GameRewardItem> Reward => GameConfigManager.Instance.tableGlobal.reward_join_newsletter?.config ?? [];

    public override void InitBtnEvents()
    {
        btnJoinNewsletter.Clicked.Add(OnJoinNewsletterClick);
        inputFieldEmail.Submitted.Add(_ => OnJoinNewsletterClick());
        inputFieldFirstName.Limit = inputFieldFirstNameLimit;
        inputFieldFirstName.Changed.Add(OnValidInputField);
        ShowReward();
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnJoinNewsletter.Clicked.Clear();
        // The handler was added as a lambda, which cannot be removed by name, so the whole list is
        // cleared.
        inputFieldEmail.Submitted.Clear();
        inputFieldFirstName.Changed.Remove(OnValidInputField);
    }

    void ShowReward()
    {
        // Hidden once claimed or when no reward is configured, so Reward[0] is read only when it
        // exists.
        objReward.Active = !isClaimed && Reward.Count > 0;
        if (objReward.Active) txtRewardNumber.Text = "+" + Reward[0].GetQuantityText();
    }

    void OnValidInputField(string name)
    {
        // Assigned only when something has to go, so a clean name is not written back on every
        // change.
        if (GameUtils.HasSpecialChars(name)) inputFieldFirstName.Text = GameUtils.WithoutSpecialChars(name);
    }

    void OnJoinNewsletterClick()
    {
        AudioManager.Instance.PlaySoundBtn();
        // The name is checked first, and only one complaint is shown at a time.
        if ((CheckTextFirstNameError() ?? CheckTextEmailError()) is { } strInputError)
        {
            TipText.Create(btnJoinNewsletter.Node, TipDirection.Up, strInputError);
            return;
        }
        // Comes before closing, because the gift box starts from objReward on this popup.
        AddReward();
        PushServer();
        OnClickBtnClose();
    }

    /// <returns>The term of what is wrong, if anything is.</returns>
    string? CheckTextFirstNameError() => string.IsNullOrWhiteSpace(inputFieldFirstName.Text) ? "please_enter_your_name" : null;

    string? CheckTextEmailError() => inputFieldEmail.Text.Trim().Split('@') switch
    {
        [""] => "please_enter_your_email",
        [_, var host, ..] and [.., not ""] when host.Contains('.') && !GameUtils.HasSpecialChars(host[^1..]) => null,
        _ => "your_email_is_invalid",
    };

    void AddReward()
    {
        if (isClaimed) return;
        // Set before the box opens, and also when there is no reward, so a reward configured later
        // is not paid to those who joined before.
        Common.SetInt(KeyJoined, 1);
        if (Reward.Count > 0) UIUtils.CreateGiftBox(new(Reward, nameof(EVENT_NAME.JOIN_NEWSLETTER)) { From = RewardBox.At(objReward), StartScale = 0.3f });
    }

    void PushServer() => GameManager.Instance.SendAPIUserJoinNewsletter(inputFieldFirstName.Text.Trim(), inputFieldEmail.Text.Trim());
}
