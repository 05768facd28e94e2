/*
 * Plays the support talk from the player's side: the UISupport popup is opened, letters are typed
 * into its field and sent with Enter, and the lines of the talk are read back from the scene. The
 * server stage can cut the connection, delay an answer or lose it, so the tests can tell a letter
 * that never left from one whose answer went missing. BeginTalk brings a stage to the open
 * conversation, and Open, Click, Talk and All find popup, buttons and lines in the node tree. The
 * last test covers notifications that ask the game for a gift or another action.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Features;

/// <summary>The player writes to the harbour office, plays on, and sees at the help buttons that there is an answer.</summary>
public class SupportTests
{
    [Fact]
    public void AnAnswerShowsAtTheHelpButtons()
    {
        using var stage = new ServerStage();
        Services.SupportChat = new HomeSupport();
        var account = stage.LogIn();
        var socket = new Node("Socket").Add<GameSocketManager>();
        AIHelpServiceManager.Instance.DoInit();
        socket.InitSocket();
        stage.UntilHeard(() => socket.IsConnected, "connected");

        AIHelpServiceManager.Instance.OpenHelp();
        stage.Advance(1);
        var help = Open()!;
        Click(help, "btnWrite");
        stage.Advance(0.2);
        Assert.Equal(["Ahoy, Chef! This is the harbour office. What can we do for you?"], Talk(help));
        var field = help.Node.Find("root/conversation/row/inputText")!.Get<TextInput>()!;
        field.Focus();
        // Offline, the question comes back into the field in front of the Hm typed meanwhile.
        // Online, Enter sends that whole text, and the Hm typed next stands alone in the emptied
        // field.
        foreach (var isConnected in new[] { false, true })
        {
            stage.IsConnected = isConnected;
            if (!isConnected) stage.Host.Type("Where are my hearts?");
            stage.Press(Key.Enter);
            stage.Host.Type("Hm");
            stage.Advance(isConnected ? 0.2 : 20);
            Assert.Equal(isConnected ? "Hm" : "Where are my hearts? Hm", field.Text);
        }
        Assert.Contains("Where are my hearts? Hm", Talk(help));
        Assert.Contains("\"gem\"", account.State<SkilletStorm.Server.Routes.SupportTalk>().Facts);
        // The popup is closed before the answer comes, so that the answer counts as a new message;
        // opening it again clears the mark.
        help.OnClickBtnClose();
        stage.Advance(1);

        stage.Advance(8);
        stage.UntilHeard(() => AIHelpServiceManager.Instance.hasNewMessage, "answered");
        AIHelpServiceManager.Instance.OpenHelp();
        stage.Advance(1);
        Assert.StartsWith("A lost level costs one heart", Talk(Open()!)[^1]);
        Assert.False(AIHelpServiceManager.Instance.hasNewMessage);
    }

    static UISupport BeginTalk(ServerStage stage)
    {
        Services.SupportChat = new HomeSupport();
        stage.LogIn();
        AIHelpServiceManager.Instance.OpenHelp();
        stage.Advance(1);
        var help = Open()!;
        Click(help, "btnWrite");
        stage.Advance(1);
        return help;
    }

    [Fact]
    public void A_letter_stands_there_once_also_when_its_answer_was_lost()
    {
        using var stage = new ServerStage();
        var help = BeginTalk(stage);
        var field = help.Node.Find("root/conversation/row/inputText")!.Get<TextInput>()!;
        // The letters reach the server, but the answers to three calls are lost.
        stage.Server.Mischief.Delay("support/write", -1, 3);
        field.Focus();
        stage.Host.Type("Ahoy");
        // The number is how often "Ahoy" should stand in the talk. First the calls fail and the
        // text returns to the field, then Enter alone sends the same letter and it appears once,
        // though the server had it before. Typed afresh, equal words are a second letter.
        foreach (var letters in new[] { 0, 1, 2 })
        {
            if (letters == 2) stage.Host.Type("Ahoy"); // once more, and meant so
            stage.Press(Key.Enter);
            stage.Until(() => field.Text.Trim() == (letters == 0 ? "Ahoy" : "") && Talk(help).Count(line => line == "Ahoy") == letters, 120, $"{letters}");
            stage.Advance(1);
        }
        Assert.Equal(2, Talk(help).Count(line => line == "Ahoy"));
    }

    /// <summary>The first letter's answer comes after the second's. Or that letter has to go again, and the office has it after the second.</summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0)]
    [InlineData(true, 9)]
    public void All_letters_stay_in_the_talk_whichever_answer_comes_last(bool goesAgain, double second)
    {
        const string Letter = "support/write";
        using var stage = new ServerStage();
        var help = BeginTalk(stage);
        var failure = Server.Reply.Http(500);
        failure.Wait = 5;
        if (goesAgain) stage.Server.Mischief.Answer(Letter, failure);
        else stage.Server.Mischief.Delay(Letter, 5);
        // This one meets the second letter, sent a second after the first. With 9 its answer comes
        // about 10 seconds in, well after the first has failed at 5.
        stage.Server.Mischief.Delay(Letter, second);
        help.Node.Find("root/conversation/row/inputText")!.Get<TextInput>()!.Focus();
        foreach (var letter in new[] { "Ahoy", "Hello" })
        {
            stage.Host.Type(letter);
            stage.Press(Key.Enter);
            stage.Advance(1);
        }
        stage.Advance(12);
        // The greeting is skipped. The order is that in which the office got the letters: a first
        // letter refused with 500 goes again and lands behind "Hello".
        Assert.Equal(goesAgain ? ["Hello", "Ahoy"] : ["Ahoy", "Hello"], Talk(help).Skip(1));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OnlyWhoCanLogInIsToldToDoSo(bool canLogIn)
    {
        using var stage = new ServerStage();
        if (canLogIn) Services.SignIn = new HomeSignIn("Ada");
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UISupport", args: "5");
        stage.Advance(1);
        var help = Open()!;
        var article = All(help.Node).First(node => node.Name == "txtAnswer").Get<Label>()!.Text;
        // The article and the message with its key must read alike, so both have to choose the
        // wording by whether a sign-in exists.
        help.Show([new() { text = "Support/a_5" }]); // the same from the harbour office
        Assert.Equal([article], Talk(help));
        Assert.Equal(canLogIn, article.Contains("log in"));
    }

    /// <summary>A gift is paid once, and nothing that cannot be read keeps the map waiting.</summary>
    [Theory]
    [InlineData("REWARD", "[{\"type\":1,\"quantity\":50}]", 50)]
    [InlineData("REWARD", "[]", 0)]
    [InlineData("REWARD", "[{", 0)]
    [InlineData("REWARD", "", 0)]
    [InlineData("OPEN_MAIL_BOX", "1", 0)]
    [InlineData("SOMETHING", "1", 0)]
    public void AnOpenedNotificationDoesWhatItAsks(string action, string data, int gems)
    {
        using var game = GameStage.WithScreens();
        var (before, went) = (GameStage.Data.currency.Gems, 0);
        OneSignalCustomAction.OnNotificationClicked(new Dictionary<string, string> { ["action"] = action, ["data"] = data });
        // The second pass finds the action used up: it must go on again but pay nothing more, so a
        // gift of 50 stays at 50 and does not become 100.
        for (var pass = 1; pass <= 2; pass++)
        {
            OneSignalCustomAction.CheckOneSignalCustomAction(() => went++);
            if (Scenes.First<GameRewardController>() is { } box)
            {
                game.Stage.Advance(4);
                All(box.Node).First(node => node.Name == "btnClaim").Get<Button>()!.Click();
            }
            game.Stage.Advance(4);
            Assert.Equal((pass, before + gems), (went, GameStage.Data.currency.Gems));
        }
    }

    static UISupport? Open() => PopupManager.Instance.GetActiveUIPopup("Prefabs/UI/Map/UISupport") as UISupport;

    static void Click(UISupport help, string button) => All(help.Node).First(node => node.Name == button).Get<Button>()!.Click();

    static List<string> Talk(UISupport help) =>
        [.. from node in All(help.Node) where node.Name == "txtMsg" && node.ActiveInScene select node.Get<Label>()!.Text];

    /// <summary>
    /// A node comes before what lies below it, and siblings come in their order, so First takes the
    /// earliest match and Talk lists its lines as they stand in the tree.
    /// </summary>
    static IEnumerable<Node> All(Node node)
    {
        yield return node;
        foreach (var child in node.Children)
            foreach (var below in All(child)) yield return below;
    }
}
