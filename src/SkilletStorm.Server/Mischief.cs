namespace SkilletStorm.Server;

/// <summary>What was heard and what goes wrong next: only the server of a test has it. Several for one path happen one after the other.</summary>
public sealed class Mischief
{
    /// <summary>Tells the test's stage how many of its seconds the answer takes, so that no test has to wait.</summary>
    public const string WaitHeader = "X-Wait";

    readonly Dictionary<string, Queue<Func<Func<Reply>, Reply>>> next = [];
    readonly Queue<Call> heard = [];

    internal void Remember(Call call)
    {
        heard.Enqueue(call);
        if (heard.Count > 1000) heard.Dequeue();
    }

    internal List<Call> Heard(string path) => [.. heard.Where(call => call.Path == path)];

    /// <summary>Answers this, and does nothing.</summary>
    public void Answer(string path, Reply reply, int times = 1) => Add(path, times, _ => reply);

    /// <summary>Does what it should, but this many seconds late; -1: the answer never comes.</summary>
    public void Delay(string path, double seconds, int times = 1) => Add(path, times, answer =>
    {
        var reply = answer();
        reply.Wait = seconds;
        return reply;
    });

    /// <summary>All is well again.</summary>
    public void Clear()
    {
        lock (next) next.Clear();
    }

    void Add(string path, int times, Func<Func<Reply>, Reply> change)
    {
        lock (next)
        {
            if (!next.TryGetValue(path, out var queue)) next[path] = queue = [];
            for (var i = 0; i < times; i++) queue.Enqueue(change);
        }
    }

    internal Reply Change(Call call, Func<Reply> answer)
    {
        Func<Func<Reply>, Reply>? change = null;
        lock (next)
            if (next.TryGetValue(call.Path, out var queue)) queue.TryDequeue(out change);
        return change == null ? answer() : change(answer);
    }
}
