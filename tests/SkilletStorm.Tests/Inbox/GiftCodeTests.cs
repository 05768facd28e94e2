namespace SkilletStorm.Tests.Inbox;

/// <summary>A gift for an e-mail address: asked for, confirmed, given once.</summary>
public sealed class GiftCodeTests : IDisposable
{
    const string SignUp = "Prefabs/UI/Map/UIEmailGift", Confirm = "Prefabs/UI/Map/UIEmailGiftConfirm", Check = "email-user/email_gift_code_claim_success_v2";

    readonly ServerStage stage = new();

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

    void Tap(string popup, string button)
    {
        List<Button> buttons = [];
        PopupManager.Instance.GetActiveUIPopup(popup)!.Node.AllBelow(buttons);
        stage.Tap(buttons.Find(found => found.Node.Name == button)!.Node);
        stage.Advance(1);
    }

    [Fact]
    public void WhoAnswersTheMailGetsTheGift()
    {
        var goesOn = 0;
        EmailGiftCodeManager.OpenPopupEmail(() => goesOn++);
        stage.Advance(1);
        List<TextInput> fields = [];
        PopupManager.Instance.GetActiveUIPopup(SignUp)!.Node.AllBelow(fields);
        fields.Find(field => field.Node.Name == "inputField")!.Text = "ada@harbour.example";
        stage.Step();
        Tap(SignUp, "btnContinue");
        Assert.False(PopupManager.Instance.IsActivePopup(SignUp));
        Assert.Equal(0, goesOn);
        Tap(Confirm, "btnClose");
        Assert.Equal(1, goesOn);

        EmailGiftCodeManager.CanAutoPopupReward(() => goesOn++)();
        stage.Advance(1);
        Assert.Equal(2, goesOn); // not answered yet
        stage.Advance(20);
        EmailGiftCodeManager.CanAutoPopupReward(() => goesOn++)();
        stage.Advance(1);
        var gems = DataManager.GetDataModel().currency.Gems;
        Tap(Confirm, "btnClaim");
        stage.Advance(3);
        Assert.Equal((3, gems + 10), (goesOn, DataManager.GetDataModel().currency.Gems));

        var asked = stage.Server.Heard(Check).Count;
        EmailGiftCodeManager.CanAutoPopupReward(() => goesOn++)();
        Assert.Equal((4, asked), (goesOn, stage.Server.Heard(Check).Count));
    }

    /// <summary>The question comes back after some weeks; the player may ask for more.</summary>
    [Theory]
    [InlineData(false, 14, false)]
    [InlineData(false, 15, true)]
    [InlineData(true, 59, false)]
    [InlineData(true, 60, true)]
    public void TheQuestionComesBack(bool dontAsk, int days, bool isAsked)
    {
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
