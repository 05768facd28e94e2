/*
 * Carries one try of a request: the constructor sends it, the owner waits on Call, reads
 * IsAnswered, then uses Answer or Fail and disposes. A retry needs a new instance.
 */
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
        // Comes before the send because Answer and Fail report the time since this point; a retry
        // starts it anew.
        request.SetTimeStart();
        Call = WebCall.Post(APIExtensions.UrlOf(path), request.data).Header("Accept", "application/json").ForServer(request.NeedAuthenticate);
        APITracking.Start(path);
        Call.Send();
    }

    public WebCall Call { get; }

    public bool IsAnswered => Call.IsAnswered();

    /// <summary>The caller's own failure is logged and goes no further.</summary>
    public void Answer(Action<APIResultBase>? onSuccess)
    {
        try
        {
            var result = APIResultBase._Parse(Call.Unpack(), path);
            // The callback runs before the success is tracked, so one that throws is recorded as
            // an exception and not as a success.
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

    public void Dispose() => Call.Dispose();
}
