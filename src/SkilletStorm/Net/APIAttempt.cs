using System.IO.Compression;
using System.Text;

namespace SkilletStorm;

/// <summary>A request on its way, once.</summary>
sealed class APIAttempt : IDisposable
{
    readonly APIBase request;
    readonly string path;

    public APIAttempt(APIBase request)
    {
        this.request = request;
        path = GameUtils.GetAPIUrlForAB(request.protocol) ?? request.protocol;
        request.SetTimeStart();
        Call = WebCall.Post(path == "" ? APIConstants.API_URL_CONFIG : $"{APIConstants.API_URL_CONFIG}/{path}", request.data)
            .Header("Accept", "application/json").Header("accept-encoding", "gzip").Limit(APIConstants.DEFAULT_TIME_OUT);
        if (request.NeedAuthenticate) Call.Header("Authorization", "Bearer " + DataLoginUtils.Token);
        APITracking.Start(path);
        Call.Send();
    }

    public WebCall Call { get; }

    public bool IsAnswered => Call is { IsDone: true, Error: null, Status: 200 };

    /// <summary>The caller's own failure is logged and goes no further.</summary>
    public void Answer(Action<APIResultBase>? onSuccess)
    {
        try
        {
            var result = APIResultBase._Parse(Unpack(Call.Bytes), path);
            onSuccess?.Invoke(result);
            APITracking.Success(path, result, request.GetTimeElapsed(), Call.BytesSent, Call.Bytes.Length);
        }
        catch (Exception exception)
        {
            APITracking.Exception(path, request.GetTimeElapsed(), Call.BytesSent);
            DataUtils.LogException(request, exception);
        }
    }

    public (int Code, string Error) Fail()
    {
        var error = Call.Error ?? "";
        APITracking.Failure(path, Call.Status, error, request.GetTimeElapsed(), Call.BytesSent);
        return (Call.Status, error);
    }

    static string Unpack(byte[] body)
    {
        if (body is not [0x1F, 0x8B, ..]) return Encoding.UTF8.GetString(body);
        using var reader = new StreamReader(new GZipStream(new MemoryStream(body), CompressionMode.Decompress), Encoding.UTF8);
        return reader.ReadToEnd();
    }

    public void Dispose() => Call.Dispose();
}
