using System.Collections;

namespace SkilletStorm;

/// <summary>Sends requests to the server.</summary>
public sealed partial class APIHandler : SingletonPersistent<APIHandler>
{
    const int Attempts = 3, TokenExpired = 401;
    const string NoInternet = "No internet";

    /// <summary>Always there, so that web calls have a place that outlives scenes.</summary>
    public static new APIHandler Instance => IsInstanced ? SingletonPersistent<APIHandler>.Instance : new Node(nameof(APIHandler)).Add<APIHandler>();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance == this) FirebaseController.ParseAPITracking();
    }

    /// <summary>Without a server the game asks nothing and nobody waits.</summary>
    public static bool CanSend => APIConstants.API_URL_CONFIG != "" && InternetManager.Instance.HasInternet();

    /// <summary>
    /// Answers through one of the two, once. The first gets every answer, also a refusal: ask <see cref="APIResultBase.IsSucessRequest"/>.
    /// The second gets the HTTP status, 0 when no answer came, and what went wrong.
    /// </summary>
    public static void SendPost(APIBase request, Action<APIResultBase>? onSuccess = null, Action<int, string>? onFailed = null)
    {
        if (!CanSend || App.IsQuitting && !IsInstanced) onFailed?.Invoke(0, NoInternet);
        else Instance.Run(Send(request, onSuccess, onFailed));
    }

    /// <summary>A failure is tried again at once; an expired token is renewed first, which does not count as a try.</summary>
    static IEnumerator Send(APIBase request, Action<APIResultBase>? onSuccess, Action<int, string>? onFailed)
    {
        var isRenewed = false;
        for (var failures = 0; ;)
        {
            if (!CanSend)
            {
                onFailed?.Invoke(0, NoInternet);
                yield break;
            }
            using var attempt = new APIAttempt(request);
            yield return attempt.Call;
            if (attempt.IsAnswered)
            {
                attempt.Answer(onSuccess);
                yield break;
            }
            var (code, error) = attempt.Fail();
            if (code != TokenExpired)
            {
                isRenewed = false;
                if (++failures < Attempts) continue;
            }
            else if (!isRenewed)
            {
                using var renewal = new APIAttempt(new APIRefreshToken());
                yield return renewal.Call;
                isRenewed = renewal.IsAnswered;
                if (isRenewed)
                {
                    renewal.Answer(null);
                    continue;
                }
                (code, error) = renewal.Fail();
            }
            onFailed?.Invoke(code, error);
            yield break;
        }
    }
}
