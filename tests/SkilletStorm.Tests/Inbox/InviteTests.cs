/*
 * Follows invitations from both sides: the player who is paid for the friends he brought, and the
 * one who enters a code or comes through a link. Friends are written straight into the server's
 * accounts, with By naming who invited them, and the game then learns of them through
 * InviteManager. Claims are disturbed by delayed, lost or failed answers, and the gems show that
 * each friend still pays 10 once. The stage's clock has to move for answers and retries to arrive.
 */
namespace SkilletStorm.Tests.Inbox;

/// <summary>One player brings another, and each is rewarded once.</summary>
public sealed class InviteTests : IDisposable
{
    const string Claim = "Prefabs/UI/Map/invite/UIInviteClaim", Code = "Prefabs/UI/Map/UIReferal", Reward = "invite-user/invite_claim_reward";

    readonly ServerStage stage = new();
    readonly SkilletStorm.Server.Account me;

    /// <summary>
    /// The player's own code is the account id in hexadecimal. The tests build a friend's code the
    /// same way from the friend's id.
    /// </summary>
    public InviteTests()
    {
        me = stage.LogIn();
        new Node("TopBar").Add<UITopbarManager>();
        new Node("Effects").Add<EffectManager>();
        new Node("Application").Add<GameManager>();
        DataLoginUtils.ReferralCode = $"{me.Id:x}";
    }

    public void Dispose() => stage.Dispose();

    static int Gems => DataManager.GetDataModel().currency.Gems;

    void Tap(string popup, string button)
    {
        List<Button> buttons = [];
        PopupManager.Instance.GetActiveUIPopup(popup)!.Node.AllBelow(buttons);
        stage.Tap(buttons.Find(found => found.Node.Name == button)!.Node);
    }

    /// <summary>Also when the answer of the server is lost on the way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FriendsBringGifts(bool isAnswerLost)
    {
        foreach (var name in new[] { "Ada", "Bruno" })
            stage.Server.Accounts.Add(stage.Now, name, name).State<SkilletStorm.Server.Routes.Invited>().By = me.Id;
        InviteManager.FetchInviteClaimData();
        stage.Until(InviteManager.CanShowInviteClaim);
        // The answer to this second request is held back by 10, so it still lists both friends
        // when it arrives after the claim. The Advance(10) further down lets it in, and it must
        // not offer them again.
        stage.Server.Mischief.Delay("invite-user/invite_get_my_invited", 10); // the start asks twice
        InviteManager.FetchInviteClaimData();
        PopupManager.Instance.OpenPopupWindows(Claim, popup => ((InviteClaimController)popup!).Init(InviteManager.listInvitedIds));
        stage.Advance(1);
        Assert.Contains(stage.Drawn.Texts, text => text.Text == "Bruno");
        if (isAnswerLost) stage.Server.Mischief.Delay(Reward, -1);
        var gems = Gems;
        Tap(Claim, "btnClose"); // takes the gift too
        stage.Until(() => Gems != gems, 60);
        Assert.Equal(gems + 20, Gems);
        Assert.False(InviteManager.CanShowInviteClaim());
        stage.Advance(10);
        Assert.False(InviteManager.CanShowInviteClaim());
        InviteManager.FetchInviteClaimData();
        stage.Advance(1);
        Assert.False(InviteManager.CanShowInviteClaim());
    }

    /// <summary>The first claim fails, and goes again after one for both.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFriendInTwoClaimsIsPaidForOnce(bool hasArrived)
    {
        List<int> friends = [.. new[] { "Ada", "Bruno" }.Select(name =>
        {
            var friend = stage.Server.Accounts.Add(stage.Now, name, name);
            friend.State<SkilletStorm.Server.Routes.Invited>().By = me.Id;
            return friend.Id;
        })];
        // Three bad answers use up the tries of the first claim. With hasArrived the server has
        // booked the friend and only the answer is lost; otherwise it answers 500.
        if (hasArrived) stage.Server.Mischief.Delay(Reward, -1, 3);
        else stage.Server.Mischief.Answer(Reward, SkilletStorm.Server.Reply.Http(500), 3);
        var (gems, failures) = (Gems, 0);
        new InviteClaim { friends = friends[..1] }.Send(_ => failures++);
        stage.Until(() => failures == 1, 120);
        new InviteClaim { friends = friends }.Send();
        stage.Until(() => Gems > gems, 10);
        stage.Advance(60);
        // Takes up the failed claim again, after the one for both friends has gone through. The
        // server hears 3 failed tries, 1 claim for both and this one, 5 in all, and the purse
        // grows by 2 times 10.
        Claims.TakeUp();
        stage.Advance(1);
        Assert.Equal((gems + 20, 5), (Gems, stage.Server.Heard(Reward).Count));
    }

    [Fact]
    public void ALongRowOfFriendsBeginsWithTheFirst()
    {
        PopupManager.Instance.OpenPopupWindows(Claim, popup => ((InviteClaimController)popup!).Init([.. Enumerable.Range(1, 8)]));
        stage.Advance(1);
        var popup = PopupManager.Instance.GetActiveUIPopup(Claim)!.Node;
        // The left edge of the first item may lie at most 0.5 to the right of the row's left edge.
        // A row that was centred or scrolled to its end would miss this range.
        Assert.InRange(popup.GetBelow<InviteClaimItem>()!.Node.WorldCorners.LowerLeft.X - popup.GetBelow<Scroll>()!.Node.WorldCorners.LowerLeft.X, 0, 0.5f);
    }

    [Fact]
    public void ACodeWorksOnce()
    {
        var friend = stage.Server.Accounts.Add(stage.Now, "other", "Ada");
        PopupManager.Instance.OpenPopupWindows(Code);
        stage.Advance(1);
        var gems = Gems;
        // Nothing, the player's own code and an unknown one pay nothing. The friend's code counts
        // despite the spaces round it and pays 20; entered again it adds nothing, so the expected
        // sum stays at gems + 20.
        foreach (var code in new[] { "", DataLoginUtils.ReferralCode, "fff", $" {friend.Id:x} ", $"{friend.Id:x}" })
        {
            var field = PopupManager.Instance.GetActiveUIPopup(Code)!.Node.GetBelow<TextInput>()!;
            field.Text = code;
            field.Focus();
            stage.Press(Key.Enter);
            stage.Advance(1.5);
            Assert.Equal(code.Contains($"{friend.Id:x}") ? gems + 20 : gems, Gems);
            UIUtils.ClearAllGiftBox();
        }
        Assert.False(InviteManager.CanUseCode());
    }

    /// <summary>The code of the first link stays, and the server hears of it at the login.</summary>
    [Fact]
    public void WhoComesThroughALinkIsKnown()
    {
        var friend = stage.Server.Accounts.Add(stage.Now, "other", "Ada");
        // The player's own code comes first and must not take the place, and the unknown one comes
        // last and must not push out the friend's.
        foreach (var code in new[] { DataLoginUtils.ReferralCode, $"{friend.Id:x}", "fff" })
            GameManager.Instance.onDeepLinkActivated($"skilletstorm://join?label={code}");
        // The inviter is fetched first, while the server has no By for this player; the call after
        // it is what brings the server to note the friend.
        InviteManager.FetchInviteMeData();
        stage.Until(() => InviteManager.userInviteMe?.id == friend.Id, 5, "known before the login");
        InviteManager.NeedCreateAndSaveInviteLink();
        stage.Advance(1);
        Assert.Equal(friend.Id, me.State<SkilletStorm.Server.Routes.Invited>().By);
        Assert.EndsWith($"?label={me.Id:x}", InviteManager.GetMyShortLink());
    }
}
