using System.Diagnostics.CodeAnalysis;

namespace SkilletStorm;

/// <summary>How a request ended: the server did it, said no, or was not reached. Not reached means that nobody knows whether it happened.</summary>
public class Answer
{
    const string GeneralError = "unexpected_error_msg";

    private protected Answer(bool isAnswered, APIResultBase? refusal) => (IsAnswered, Refusal) = (isAnswered, refusal);

    public bool IsAnswered { get; }
    public bool IsRefused => Refusal != null;
    public bool IsNotReached => !IsAnswered && !IsRefused;

    /// <summary>What the server said with its no.</summary>
    public APIResultBase? Refusal { get; }

    /// <summary>For the player, when it did not work: the server's own words, or the term of a general message.</summary>
    public string Message => Refusal?.GetMessage() ?? GeneralError;

    public static Answer<T> Of<T>(T value) => new(true, null, value);

    public static Answer<T> Refused<T>(APIResultBase refusal) => new(false, refusal, default);

    public static Answer<T> NotReached<T>() => new(false, null, default);
}

/// <summary>An answer with data. A failure has none, not even an empty one.</summary>
public sealed class Answer<T> : Answer
{
    readonly T? value;

    internal Answer(bool isAnswered, APIResultBase? refusal, T? value) : base(isAnswered, refusal) => this.value = value;

    public bool Has([MaybeNullWhen(false)] out T value)
    {
        value = this.value;
        return IsAnswered;
    }

    /// <summary>For whoever can do without: what he knew before, say.</summary>
    public T Or(T fallback) => IsAnswered ? value! : fallback;

    public Answer<TPart> Select<TPart>(Func<T, TPart> take) => IsAnswered ? Of(take(value!)) : new(false, Refusal, default);

    /// <summary>One of several questions in a row: the first failure ends them all.</summary>
    public void Then<TEnd>(Action<Answer<TEnd>>? onEnd, Action<T> next)
    {
        if (IsAnswered) next(value!);
        else onEnd?.Invoke(new(false, Refusal, default));
    }
}
