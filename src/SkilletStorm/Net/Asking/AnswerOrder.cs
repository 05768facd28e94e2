namespace SkilletStorm;

/// <summary>For what is asked again before the first answer is there: one that comes late must not undo a newer one.</summary>
public sealed class AnswerOrder
{
    int asked, known;

    /// <returns>The number of the question, for <see cref="Take"/>.</returns>
    public int Ask() => ++asked;

    /// <returns>False for an answer that is older than what is known.</returns>
    public bool Take(int question)
    {
        if (question <= known) return false;
        known = question;
        return true;
    }

    /// <summary>Nothing that is still on its way counts.</summary>
    public void Close() => known = ++asked;

    /// <summary>Nobody has asked since.</summary>
    public bool IsNewest(int question) => question == asked;
}
