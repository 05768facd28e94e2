using System.Text;

namespace Stage;

/// <summary>One request over the web. A routine can wait for it; Dispose cancels it.</summary>
public sealed class WebCall : IDisposable
{
    /// <summary>Far more than any bundle has. An answer lies in memory as a whole.</summary>
    const int LongestAnswer = 64 << 20;
    /// <summary>Far more than any save has. What is read from a text can take fifty times its size.</summary>
    public const int LongestText = 4 << 20;

    static HttpClient? client;
    static StageSetup? owner;

    readonly HttpMethod method;
    readonly string url;
    readonly HttpContent? body;
    readonly List<(string Name, string Value)> headers = [];
    readonly CancellationTokenSource cancel = new();
    Dictionary<string, string> answered = [];
    byte[] bytes = [];
    string? error;
    int status;
    float limit, progress;
    long received;
    double since;
    bool isSent, isDone;

    /// <summary>For the whole program, so that sockets have it, too.</summary>
    static WebCall() => HttpClient.DefaultProxy = new ProxyForOthers(HttpClient.DefaultProxy);

    WebCall(HttpMethod method, string url, HttpContent? body) =>
        (this.method, this.url, this.body, BytesSent) = (method, url, body, (int)(body?.Headers.ContentLength ?? 0));

    public static WebCall Get(string url) => new(HttpMethod.Get, url, null);

    public static WebCall Post(string url, IEnumerable<KeyValuePair<string, string?>> form) => new(HttpMethod.Post, url, new FormUrlEncodedContent(form!));

    /// <summary>Goes out as given.</summary>
    public WebCall Header(string name, string value) { headers.Add((name, value)); return this; }
    /// <summary>Without it there is no limit of time.</summary>
    public WebCall Limit(float seconds) { limit = seconds; return this; }

    public WebCall Send()
    {
        if (isSent) return this;
        (isSent, since) = (true, Clock.Real);
        if (owner != StageHost.Setup)
        {
            owner = StageHost.Setup;
            client = new HttpClient(owner.Web ?? new SocketsHttpHandler { UseCookies = false }, false) { Timeout = Timeout.InfiniteTimeSpan };
        }
        // Only a test answers by itself; the real web must not hold up the frame.
        _ = owner.Web != null ? Exchange(client!) : Task.Run(() => Exchange(client!));
        return this;
    }

    async Task Exchange(HttpClient web)
    {
        var status = 0;
        byte[] bytes = [];
        string? error;
        var heads = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        try
        {
            using var request = Request(await OwnServer.Reach(url).ConfigureAwait(false));
            using var answer = await web.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancel.Token).ConfigureAwait(false);
            foreach (var head in answer.Headers.Concat(answer.Content.Headers)) heads[head.Key] = string.Join(", ", head.Value);
            bytes = await Receive(answer.Content).ConfigureAwait(false);
            status = (int)answer.StatusCode;
            error = status >= 400 ? $"{status} {answer.ReasonPhrase}" : null;
        }
        // Whatever went wrong, from the address to the last byte, is an answer that did not come.
        catch (Exception e) { error = e.Message; }
        StageHost.Later(() => End(status, error, bytes, heads));
    }

    HttpRequestMessage Request(string address)
    {
        var request = new HttpRequestMessage(method, new Uri(address, UriKind.Absolute)) { Content = body };
        foreach (var (name, value) in headers)
        {
            if (request.Headers.TryAddWithoutValidation(name, value)) continue;
            body?.Headers.Remove(name);
            body?.Headers.TryAddWithoutValidation(name, value);
        }
        return request;
    }

    async Task<byte[]> Receive(HttpContent content)
    {
        var length = content.Headers.ContentLength ?? 0;
        using var stream = await content.ReadAsStreamAsync(cancel.Token).ConfigureAwait(false);
        using var whole = new MemoryStream((int)Math.Min(length, 1 << 24));
        var part = new byte[1 << 16];
        while (await stream.ReadAsync(part, cancel.Token).ConfigureAwait(false) is > 0 and var count)
        {
            if (Math.Max(length, whole.Length + count) > LongestAnswer) throw new InvalidDataException("The answer is too long");
            whole.Write(part, 0, count);
            Volatile.Write(ref received, whole.Length);
            if (length > 0) Volatile.Write(ref progress, Math.Min(1, (float)whole.Length / length));
        }
        return whole.ToArray();
    }

    void End(int status, string? error, byte[] bytes, Dictionary<string, string> heads)
    {
        if (isDone) return;
        (isDone, this.status, this.error, this.bytes, answered) = (true, status, error, bytes, heads);
        if (error == null) progress = 1;
        cancel.Cancel();
    }

    public bool IsDone
    {
        get
        {
            if (!isDone && isSent && limit > 0 && Clock.Real - since >= limit) End(0, $"no answer within {limit} s", [], []);
            return isDone;
        }
    }

    /// <summary>Of the download, 0 to 1.</summary>
    public float Progress => Volatile.Read(ref progress);
    /// <summary>How many bytes of the body have come so far.</summary>
    public long Received => Volatile.Read(ref received);
    /// <summary>0 when no answer came.</summary>
    public int Status => IsDone ? status : 0;
    /// <summary>Set for a status of 400 and above and when no answer came.</summary>
    public string? Error => IsDone ? error : null;
    /// <summary>The body as it was sent: a packed one stays packed.</summary>
    public byte[] Bytes => IsDone ? bytes : [];
    /// <summary>The size of the body that went out.</summary>
    public int BytesSent { get; }
    /// <summary>Empty for one beyond all measure.</summary>
    public string Text => Bytes.Length <= LongestText ? Encoding.UTF8.GetString(Bytes) : "";
    public string? GetHeader(string name) => IsDone ? answered.GetValueOrDefault(name) : null;
    public void Dispose() => End(0, "cancelled", [], []);
}
