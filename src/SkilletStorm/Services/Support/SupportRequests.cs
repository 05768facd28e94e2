namespace SkilletStorm;

/// <summary>Something that was said to the support or by it. Its own words can be a term of the game.</summary>
public sealed class SupportLine
{
    public string text = "";
    public bool is_mine;
    public int seconds_ago;
}

/// <summary>Fetches the talk so far, which is read then.</summary>
/// <param name="story">Why the player comes; the support begins with that.</param>
sealed class APISupportTalk : APIBase
{
    public APISupportTalk(string story) => AddField("story", story);

    public override string protocol => "support/talk";
}

/// <param name="again">One that got no answer. With the same text it is the same letter, which the support may have.</param>
sealed class APISupportWrite : APIBase
{
    readonly string id;

    public APISupportWrite(string text, SupportUser? user, APISupportWrite? again)
    {
        (Text, id) = (text, again?.Text == text ? again.id : Guid.NewGuid().ToString("N"));
        AddField("letter_id", id);
        AddField("text", text);
        AddField("tag", user?.Tag);
        AddField("facts", user?.Facts);
    }

    public string Text { get; }

    public override string protocol => "support/write";
}
