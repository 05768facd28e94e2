using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Inbox;

/// <summary>Letters with gifts, and letters that set the progress anew.</summary>
public sealed class MailTests : IDisposable
{
    const string Box = "Prefabs/UI/Map/UIEmailBox", Claim = "email-user/email_user_claim_gift_new";

    readonly ServerStage stage = new();
    readonly Mailbag bag;

    public MailTests()
    {
        bag = stage.LogIn().State<Mailbag>();
        new Node("TopBar").Add<UITopbarManager>();
        new Node("Effects").Add<EffectManager>();
        APIItemMapSupport.UpdateKeyUnlockForRest(1);
        GameUtils.GetDataRest(1).ClaimRewardOpen = 1;
    }

    public void Dispose() => stage.Dispose();

    static DataCurrency Purse => DataManager.GetDataModel().currency;

    List<EmailData> Letters()
    {
        List<EmailData>? list = null;
        EmailManager.GetEmailList(mails => list = mails.Or([]));
        stage.Until(() => list != null, 60);
        return list!;
    }

    bool Take(EmailData mail)
    {
        bool? isTaken = null;
        EmailManager.ClaimGift(mail, answer => isTaken = answer.IsAnswered);
        stage.Until(() => isTaken != null, 60);
        return isTaken!.Value;
    }

    /// <summary>The answer may get lost on the way: then the gift is asked for again, and still comes once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AGiftIsGivenOnce(bool isAnswerLost)
    {
        var gems = Purse.Gems;
        var welcome = Letters().Find(mail => mail.id == 1)!;
        if (isAnswerLost) stage.Server.Mischief.Delay(Claim, -1);
        Assert.True(Take(welcome));
        Assert.False(Take(welcome));
        Assert.False(Take(Letters().Find(mail => mail.id == 1)!));
        Assert.Equal((gems + 20, isAnswerLost ? 2 : 1), (Purse.Gems, stage.Server.Heard(Claim).Count));
    }

    /// <summary>What the game does not know, or what would take something away, is left out.</summary>
    [Fact]
    public void OnlyKnownRewardsAreGiven()
    {
        bag.Own.Add(new(50, "A", "B", """[{"type":1,"quantity":-50},{"type":777,"quantity":3},{"type":1,"quantity":4}]""", 1));
        bag.Own.Add(new(51, "A", "B", """{"type":1}""", 1));
        bag.Own.Add(new(52, "A", "B", """[{"type":1,"quantity":9}]""", 1, DaysToTake: 1) { SentAt = stage.Now.AddDays(-2) });
        var gems = Purse.Gems;
        var letters = Letters();
        Assert.Equal([true, false, false], new[] { 50, 51, 52 }.Select(id => Take(letters.Find(mail => mail.id == id)!)));
        Assert.Equal(gems + 4, Purse.Gems);
    }

    [Fact]
    public void ThePlayerReadsAndTakes()
    {
        PopupManager.Instance.OpenPopupWindows(Box);
        stage.Advance(1);
        var box = (EmailController)PopupManager.Instance.GetActiveUIPopup(Box)!;
        List<EmailItem> items = [];
        box.Node.AllBelow(items);
        Assert.Equal(2, items.Count);
        stage.Tap(items.Find(item => item.Mail.id == 1)!.Node);
        stage.Advance(0.5);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "Welcome to the islands!");
        var gems = Purse.Gems;
        List<Button> buttons = [];
        box.Node.AllBelow(buttons);
        stage.Tap(buttons.Find(button => button.Node.Name == "btnClaim")!.Node);
        stage.Advance(1);
        Assert.Equal(gems + 20, Purse.Gems);
        Assert.Equal([1], bag.Read);
    }

    /// <summary>The map that opens then asks for its mails again, and the server may not have heard that it is done.</summary>
    [Fact]
    public void ProgressIsSetOnceAndOnlyWhereItIsMeant()
    {
        bag.Own.Add(new(60, "A", "B", """{"reward":[{"type":1,"quantity":333}],"res":[{"id":1,"unlock_state":1,"key":-1,"coin":-1,"level":12,"lvl_stage":1},{"id":999}]}""", 4));
        stage.Server.Mischief.Answer("email-user/email_user_claim_force_set_success", SkilletStorm.Server.Reply.Http(500), 9);
        new Node("Application").Add<GameManager>();
        Scenes.Load(SceneName.SCENE_MAP);
        stage.Until(() => Purse.Gems == 333, 30);
        Assert.Equal(12, DataManager.GetInstance().GetRestaurantLevels(1));
        Purse.SetGem(400);
        stage.Advance(10);
        Assert.Equal((SceneName.SCENE_MAP, 400), (Scenes.Active, Purse.Gems));
    }
}
