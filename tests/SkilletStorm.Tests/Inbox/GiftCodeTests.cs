/*
 * Plays the e-mail gift from sign-up to payout against the server of the stage, together with the
 * newsletter and the rules for when the question may come back. The constructor logs in and opens
 * the map with its popups cleared; the tests then open popups, type and tap through the helpers,
 * and move the stage's clock on so that answers arrive. Results are read from the game's data
 * model, from the popups and from the requests the server heard. Continuations passed to
 * EmailGiftCodeManager show whether the caller may go on or is held back by a popup.
 */
namespace SkilletStorm.Tests.Inbox;

/// <summary>A gift for an e-mail address: asked for, confirmed, given once.</summary>
public sealed class GiftCodeTests : IDisposable
{
    const string SignUp = "Prefabs/UI/Map/UIEmailGift", Confirm = "Prefabs/UI/Map/UIEmailGiftConfirm", Check = "email-user/email_gift_code_claim_success_v2",
        Newsletter = "email-user/email_unicorn";

    readonly ServerStage stage = new();

    /// <summary>
    /// The data is prepared before the map loads, so that the map starts from it. Popups are
    /// cleared last, once the map has had time to open its own, so a test meets just those it
    /// causes itself.
    /// </summary>
    public GiftCodeTests()
    {
        stage.LogIn();
        new Node("TopBar").Add<UITopbarManager>();
        new Node("Effects").Add<EffectManager>();
        new Node("Application").Add<GameManager>();
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
        DataManager.GetDataModel().tutorial.SetInt("next_level", 1); // the way to the next level is known
        DailyBonusManager.Claim();
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Advance(2);
        PopupManager.Instance.ClearAllPopWindows();
    }

    public void Dispose() => stage.Dispose();

    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>
    /// The popup must be active already; the button is found by its node name at any depth. Time
    /// runs on after the tap so that a request can be answered before the next assertion.
    /// </summary>
    void Tap(string popup, string button)
    {
        List<Button> buttons = [];
        PopupManager.Instance.GetActiveUIPopup(popup)!.Node.AllBelow(buttons);
        stage.Tap(buttons.Find(found => found.Node.Name == button)!.Node);
        stage.Advance(1);
    }

    void Type(string popup, string name, string text)
    {
        List<TextInput> fields = [];
        PopupManager.Instance.GetActiveUIPopup(popup)!.Node.AllBelow(fields);
        fields.Find(field => field.Node.Name == name)!.Text = text;
        stage.Step();
    }

    void Open(string popup)
    {
        PopupManager.Instance.OpenPopupWindows(popup);
        stage.Advance(1);
    }

    [Fact]
    public void The_first_pack_brings_its_button_to_the_map()
    {
        Assert.Null(GetWorldPos.FindNode("btnEmailGiftCode"));
        PurchaseManager.Buy(new(PurchasePack.IAP_Pack, "gems", new([new() { type = (int)REWARD_TYPE.GEM, quantity = 1 }])), new Node("buy").Add<Button>());
        Assert.NotNull(GetWorldPos.FindNode("btnEmailGiftCode"));
    }

    [Fact]
    public void Another_address_is_no_new_sign_up()
    {
        const string Change = "Prefabs/UI/Map/UIEmailChange";
        Open(Change);
        Type(Change, "inputField", "ada@island.example");
        Tap(Change, "btnContinue");
        // This popup asks for no name, so the newsletter request goes out with Chef as the first
        // name. The gift request says with reset_claim 0 that the claim is not to begin anew.
        Assert.Equal("0", Assert.Single(stage.Server.Heard("email-user/email_gift_code_send_email_v2")).Text("reset_claim"));
        Assert.Equal("Chef", Assert.Single(stage.Server.Heard(Newsletter)).Text("firstname"));
        List<Button> buttons = [];
        PopupManager.Instance.GetActiveUIPopup(Confirm)!.Node.AllBelow(buttons);
        Assert.Equal(["btnOutSide", "btnResendEmail", "btnClose"], buttons.Where(button => button.Node.ActiveInScene).Select(button => button.Node.Name));
    }

    [Theory]
    [InlineData("A.d-a!", " ada@harbour.example ", "Ada")]
    [InlineData(" ?", "ada@harbour.example", null)]
    [InlineData("Ada", "", null)]
    [InlineData("Ada", "ada@harbour", null)]
    [InlineData("Ada", "ada@harbour.", null)]
    [InlineData("Ada", "ada@harbour.example@", null)]
    public void The_newsletter_takes_a_name_and_an_address_and_pays_once(string name, string address, string? joinsAs)
    {
        const string Popup = "Prefabs/UI/Map/UIEmail";
        // Each case runs twice. A.d-a! is reduced to its letters and joins as Ada in both rounds,
        // so two requests are heard, yet the gems rise by 10 only once. A name without letters or
        // an incomplete address sends nothing and pays nothing.
        var gems = DataManager.GetDataModel().currency.Gems;
        for (var time = 0; time < 2; time++)
        {
            Open(Popup);
            Type(Popup, "inputFieldFirstName", name);
            Type(Popup, "inputFieldEmail", address);
            Tap(Popup, "btnJoinNewsletter");
            UIUtils.ClearAllGiftBox();
            PopupManager.Instance.ClearAllPopWindows();
            stage.Step();
        }
        Assert.Equal(joinsAs == null ? [] : [joinsAs, joinsAs], stage.Server.Heard(Newsletter).Select(call => call.Text("firstname")));
        Assert.Equal(gems + (joinsAs == null ? 0 : 10), DataManager.GetDataModel().currency.Gems);
    }

    [Fact]
    public void WhoAnswersTheMailGetsTheGift()
    {
        // Counts the continuations that ran. It stays 0 while the sign-up hands over to the
        // confirmation and becomes 1 when that is closed, so the caller waits across both popups.
        var goesOn = 0;
        EmailGiftCodeManager.OpenPopupEmail(() => goesOn++);
        stage.Advance(1);
        Type(SignUp, "inputField", "ada@harbour.example");
        Tap(SignUp, "btnContinue");
        Assert.False(PopupManager.Instance.IsActivePopup(SignUp));
        Assert.Equal(0, goesOn);
        Tap(Confirm, "btnClose");
        Assert.Equal(1, goesOn);

        EmailGiftCodeManager.CanAutoPopupReward(() => goesOn++)();
        stage.Advance(1);
        Assert.Equal(2, goesOn); // not answered yet
        // After this wait the check finds the mail answered. The next call therefore opens the
        // confirmation with btnClaim and holds its continuation back until the gift is taken:
        // goesOn goes from 2 to 3.
        stage.Advance(20);
        EmailGiftCodeManager.CanAutoPopupReward(() => goesOn++)();
        stage.Advance(1);
        var gems = DataManager.GetDataModel().currency.Gems;
        Tap(Confirm, "btnClaim");
        stage.Advance(3);
        Assert.Equal((3, gems + 10), (goesOn, DataManager.GetDataModel().currency.Gems));

        // Earlier checks were heard too, so the count is compared with this one: after the claim
        // the call goes on at once and sends nothing.
        var asked = stage.Server.Heard(Check).Count;
        EmailGiftCodeManager.CanAutoPopupReward(() => goesOn++)();
        Assert.Equal((4, asked), (goesOn, stage.Server.Heard(Check).Count));
    }

    /// <summary>The box of a pack may still be open when the player goes into a level.</summary>
    [Fact]
    public void Nobody_is_asked_for_an_address_on_the_way_into_a_level()
    {
        GameConfigManager.Instance.tableFakeIAP.enableFeedBackPopup = 0; // that question would come first
        // AskBuyer leaves the popup out while this controller exists. The same call opens it after
        // the node is gone, so the first call must not use the question up.
        var loading = new Node("Loading").Add<LoadingController>();
        PurchaseManager.AskBuyer();
        Assert.False(PopupManager.Instance.IsActivePopup(SignUp));
        loading.Node.Destroy();
        stage.Step();
        PurchaseManager.AskBuyer();
        Assert.True(PopupManager.Instance.IsActivePopup(SignUp));
    }

    /// <param name="daysAhead">So far ahead was the clock when the first one was asked for.</param>
    [Theory]
    [InlineData(0, "btnResendEmailDis")]
    [InlineData(365, "btnResendEmail")]
    public void A_second_mail_waits_for_its_time_but_not_for_that_of_a_wrong_clock(int daysAhead, string button)
    {
        // The block is set by the present clock, which then goes back. With 0 days it is fresh and
        // the disabled button shows; with 365 it was set a year in the future, which is not
        // believed, so a mail can be sent again.
        UIEmailGiftConfirm.SetBlockResendEmailCoolDown();
        stage.Now = stage.Now.AddDays(-daysAhead);
        stage.Step();
        PopupManager.Instance.OpenPopupWindows(Confirm, popup => ((UIEmailGiftConfirm)popup!).Init("Ada", "ada@harbour.example", true));
        stage.Advance(1);
        List<Button> buttons = [];
        PopupManager.Instance.GetActiveUIPopup(Confirm)!.Node.AllBelow(buttons);
        Assert.Equal([button], buttons.Where(one => one.Node.ActiveInScene && one.Node.Name.Contains("Resend")).Select(one => one.Node.Name));
    }

    /// <summary>The question comes back after some weeks; the player may ask for more.</summary>
    [Theory]
    [InlineData(false, 14, false)]
    [InlineData(false, 15, true)]
    [InlineData(true, 59, false)]
    [InlineData(true, 60, true)]
    public void TheQuestionComesBack(bool dontAsk, int days, bool isAsked)
    {
        // A true answer uses the question up, hence false right after it. PutOff then starts the
        // wait: 14 days are too few and 15 enough, or 59 and 60 with dontAsk.
        Assert.True(EmailGiftCodeManager.CanAutoPopupEmail());
        Assert.False(EmailGiftCodeManager.CanAutoPopupEmail());
        EmailGiftCodeManager.PutOff(dontAsk);
        stage.Now = stage.Now.AddDays(days);
        stage.Step();
        var goesOn = false;
        Gameplay.GameplayManager.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE.WON;
        EmailGiftCodeManager.CanAutoPopupEmailMap(() => goesOn = true)();
        Assert.Equal((isAsked, !isAsked), (PopupManager.Instance.IsActivePopup(SignUp), goesOn));
    }

    /// <summary>
    /// A code of 10 characters is kept, while 11 are too many and an empty one is refused. The
    /// domain needs a dot with more than one letter after it. If either part fails, gc_code stays
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("ada@harbour.example", "1234567890", true)]
    [InlineData("ada@harbour.example", "12345678901", false)]
    [InlineData("ada.cook+game@my-harbour.de", "123", true)]
    [InlineData("ada@harbour.c", "123", false)]
    [InlineData("ada@harbour", "123", false)]
    [InlineData("ada@harbour.example", "", false)]
    public void OnlyAPlausibleLinkIsKept(string address, string code, bool isKept)
    {
        EmailGiftCodeManager.SetData(address, code);
        Assert.Equal(isKept ? code : "", Common.GetString("gc_code"));
    }
}
