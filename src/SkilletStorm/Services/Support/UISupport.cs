/*
 * Runs the support window, which switches between ready-made answers and a live talk. Each article
 * id gets a question button, and choosing one shows its answer. Opening the talk or sending a
 * letter goes through Ask, whose reply redraws the whole talk through Show, while a failure goes
 * to Fail. The list of shown lines tells Ask whether a reply is outdated and Fail whether there is
 * a talk to stay on. News from the support arrives by an event, which is subscribed on showing and
 * released on hiding or destruction.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>The questions on the left; on the right an answer, or the talk with the support.</summary>
public sealed class UISupport : UIPopWindows
{
    const int LongestMessage = 500;

    [FromTemplate] Button btnWrite = null!, btnSend = null!;
    [FromTemplate] Node question = null!, article = null!, conversation = null!, mine = null!, theirs = null!, redDot = null!;
    [FromTemplate] Label txtTitle = null!, txtAnswer = null!;
    [FromTemplate] Scroll scrollAnswer = null!, scrollTalk = null!;
    [FromTemplate] TextInput inputText = null!;
    [FromTemplate] Sprite spriteChosen = null!, spriteNormal = null!;

    /// <summary>
    /// Keyed by article id. The ids double as page arguments, so OnShow looks here before it trusts
    /// a parsed number.
    /// </summary>
    readonly Dictionary<int, Node> questions = [];
    readonly List<Node> lines = [];
    /// <summary>
    /// The letter that failed last. Write hands it to the next letter, which takes over its id if
    /// the text is the same, so a resend can be recognised as the same letter.
    /// </summary>
    APISupportWrite? unanswered;

    static HomeSupport? Support => Services.SupportChat as HomeSupport;

    public override void InitBtnEvents()
    {
        btnWrite.Clicked.Add(OnClickBtnWrite);
        // Without a server the button is still useful if there is an address, since
        // OnClickBtnWrite then turns to OnContactSupport.
        btnWrite.Node.Active = App.HasServer || UISetting.SupportAddress != "";
        btnSend.Clicked.Add(() => Write(inputText.Text));
        inputText.Submitted.Add(Write);
        inputText.Limit = LongestMessage;
        foreach (var id in HomeSupport.Articles)
        {
            var node = questions[id] = question.Copy(question.Parent);
            node.Active = true;
            node.Find("txtQuestion")!.Get<Label>()!.Term = $"Support/q_{id}";
            node.Get<Button>()!.Clicked.Add(() =>
            {
                AudioManager.Instance?.PlaySoundBtn();
                ShowArticle(id);
            });
        }
    }

    public override void OnShow()
    {
        base.OnShow();
        AIHelpServiceManager.onAiHelpNewMsg += OnNews;
        OnNews();
        var page = args as string;
        // The "or" joins the three patterns, so HasServer is required for each of them. Without a
        // server these pages fall through to the articles.
        if (page is HomeSupport.Conversation or HomeSupport.Rating or HomeSupport.MissingKey && App.HasServer) ShowConversation(page);
        else ShowArticle(int.TryParse(page, CultureInfo.InvariantCulture, out var id) && questions.ContainsKey(id) ? id : HomeSupport.Articles[0]);
    }

    public override void OnHideAnimation(Action? onHideDone = null)
    {
        AIHelpServiceManager.onAiHelpNewMsg -= OnNews;
        base.OnHideAnimation(onHideDone);
    }

    protected override void OnDestroyed()
    {
        // Repeats the removal for a window destroyed without being hidden. Removing a handler that
        // is no longer there does nothing, so both may run.
        AIHelpServiceManager.onAiHelpNewMsg -= OnNews;
        base.OnDestroyed();
    }

    void ShowArticle(int id)
    {
        Choose(questions[id]);
        (article.Active, conversation.Active) = (true, false);
        (txtTitle.Term, txtAnswer.Term) = ($"Support/q_{id}", Fitting($"Support/a_{id}"));
        scrollAnswer.Position = new(0, 1);
    }

    /// <summary>Where one can log in, an answer may have more to say: "Support/a_5_account".</summary>
    static string Fitting(string answer) =>
        !DataLoginUtils.IsDisableLogIn() && I18nExtension.CheckTermExist(answer + "_account") ? answer + "_account" : answer;

    void Choose(Node? chosen)
    {
        foreach (var node in questions.Values) node.Get<Image>()!.Sprite = node == chosen ? spriteChosen : spriteNormal;
    }

    // The talk

    void OnClickBtnWrite()
    {
        AudioManager.Instance?.PlaySoundBtn();
        if (!App.HasServer) UISetting.OnContactSupport();
        else if (!conversation.Active) ShowConversation("");
    }

    /// <summary>
    /// Emptying the talk first brings the count of lines to zero. Then a reply of any length is
    /// accepted, and a failure leads back to the first article instead of leaving an empty talk.
    /// </summary>
    void ShowConversation(string story)
    {
        Show([]);
        Ask(new APISupportTalk(story));
    }

    void Write(string text)
    {
        inputText.Focus(); // a click on the button has ended the typing
        text = text.Trim();
        if (text == "") return;
        AudioManager.Instance?.PlaySoundBtn();
        inputText.Text = "";
        var letter = new APISupportWrite(text, Support?.User, unanswered);
        // Cleared once the new letter has taken what it needs. If that letter fails too, Fail puts
        // it here in turn.
        unanswered = null;
        Ask(letter);
    }

    void Ask(APIBase request) => APIHandler.SendPost(request, result =>
    {
        // The reply can come after the window is gone, and its nodes must not be touched then.
        if (!this.IsAlive()) return;
        if (!result.IsSucessRequest() || result.dataResponse?["lines"] is not { } read)
        {
            Fail(request);
            return;
        }
        AIHelpServiceManager.Instance.Reset();
        // A talk only grows: one with fewer lines is older than what stands there.
        if (Json.Read<List<SupportLine>>(read.ToJsonString()) is { } talk && talk.Count >= lines.Count) Show(talk);
    }, (_, _) => Fail(request));

    /// <summary>Who cannot talk gets the answers that are here. A letter comes back into the field, before what was typed meanwhile.</summary>
    void Fail(APIBase request)
    {
        if (!this.IsAlive()) return;
        // "Hello" that failed while "again" was being typed becomes "Hello again", which is a new
        // letter. If nothing was typed the field holds "Hello " with a space, which Write trims,
        // so the text matches and the id is kept.
        if (request is APISupportWrite letter) (unanswered, inputText.Text) = (letter, $"{letter.Text} {inputText.Text}");
        TipText.Create(root, TipDirection.Up, "Support/NO_ANSWER");
        if (lines.Count == 0) ShowArticle(HomeSupport.Articles[0]);
    }

    /// <summary>
    /// Replaces all lines, so the caller passes the complete talk and not just what is new. An
    /// empty list clears it.
    /// </summary>
    internal void Show(List<SupportLine> talk)
    {
        Choose(null);
        (article.Active, conversation.Active) = (false, true);
        lines.ForEach(node => node.Destroy());
        lines.Clear();
        foreach (var line in talk)
        {
            var model = line.is_mine ? mine : theirs;
            var node = model.Copy(model.Parent);
            node.Active = true;
            // The player's own words are shown literally, even if they happen to equal a term. A
            // line from the support is translated when such a term exists, with the account
            // variant preferred where Fitting allows it.
            node.Find("bubble/txtMsg")!.Get<Label>()!.Text = line.is_mine || !I18nExtension.CheckTermExist(line.text) ? line.text
                : I18nExtension.GetTextI18n(Fitting(line.text), new Dictionary<string, string> { ["NAME"] = DataLoginUtils.SyncFullNameWithDefaultName });
            node.Find("bubble/txtTime")!.Get<Label>()!.Text = GameUtils.TimeAgo(Clock.Local.AddSeconds(-line.seconds_ago));
            lines.Add(node);
        }
        // The new lines must be laid out before scrolling, as the position depends on the height
        // of the content.
        Layout.Rebuild(scrollTalk.Content);
        scrollTalk.Position = default;
    }

    /// <summary>An answer has come.</summary>
    void OnNews()
    {
        var isNew = AIHelpServiceManager.Instance.hasNewMessage;
        redDot.Active = isNew && !conversation.Active;
        // With the talk open the new lines are fetched at once, so no dot is needed. An empty
        // story adds no reason for coming.
        if (isNew && conversation.Active) Ask(new APISupportTalk(""));
    }
}
