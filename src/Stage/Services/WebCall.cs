namespace Stage;

/// <summary>One request over the web. Dispose cancels it.</summary>
public sealed class WebCall : IDisposable
{
    public static WebCall Get(string url) => throw new NotImplementedException();
    public static WebCall Post(string url, IEnumerable<KeyValuePair<string, string?>> form) => throw new NotImplementedException();
    public WebCall Header(string name, string value) => throw new NotImplementedException();
    public WebCall Limit(float seconds) => throw new NotImplementedException();
    public WebCall Send() => throw new NotImplementedException();
    public bool IsDone => throw new NotImplementedException();
    public float Progress => throw new NotImplementedException();
    public int Status => throw new NotImplementedException();
    public string? Error => throw new NotImplementedException();
    public byte[] Bytes => throw new NotImplementedException();
    public string Text => throw new NotImplementedException();
    public string? GetHeader(string name) => throw new NotImplementedException();
    public void Dispose() => throw new NotImplementedException();
}
