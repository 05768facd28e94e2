using System.Collections;

namespace SkilletStorm;

/// <summary>Sends requests to the server.</summary>
public sealed partial class APIHandler : SingletonPersistent<APIHandler>
{
    const int Attempts = 3, TokenExpired = 401;
    const string NoInternet = "No internet", Ended = "The request has ended with its account";

    /// <summary>Always there, so that web calls have a place that outlives scenes.</summary>
    public static new APIHandler Instance => IsInstanced ? SingletonPersistent<APIHandler>.Instance : new Node(nameof(APIHandler)).Add<APIHandler>();

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance == this) FirebaseController.ParseAPITracking();
    }

    /// <summary>Without a server the game asks nothing and nobody waits.</summary>
    public static bool CanSend => APIConstants.API_URL_CONFIG != "" && InternetManager.Instance.HasInternet();

    /// <summary>Counts the accounts of this run. A request belongs to the one that made it.</summary>
    public static int Account { get; private set; }

    /// <summary>Another account begins. What the last one has asked fails: it is not tried again, and its answer reaches nobody.</summary>
    public static void EndRequests() => Account++;

    /// <summary>Answers once, with what <paramref name="take"/> takes from the server's yes.</summary>
    public static void Ask<TResult, T>(APIBase request, Func<TResult, T> take, Action<Answer<T>>? onAnswer) where TResult : APIResultBase =>
        SendPost(request, reply =>
        {
            var answer = reply switch
            {
                { IsBroken: true } => Answer.NotReached<T>(),
                _ when !reply.IsSucessRequest() => Answer.Refused<T>(reply),
                TResult result => Answer.Of(take(result)),
                _ => Answer.NotReached<T>(),
            };
            onAnswer?.Invoke(answer);
        }, (_, _) => onAnswer?.Invoke(Answer.NotReached<T>()));

    /// <summary>Answers once, whether the server did it.</summary>
    public static void Ask(APIBase request, Action<Answer<APIResultBase>>? onAnswer) => Ask(request, (APIResultBase reply) => reply, onAnswer);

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
        var (isRenewed, account) = (false, Account);
        bool IsOver() => request.IsGivenUp || account != Account;
        (int Code, string Error)? failure = (0, NoInternet);
        try
        {
            while (CanSend && !IsOver())
            {
                using var attempt = new APIAttempt(request);
                yield return attempt.Call;
                if (IsOver()) break;
                if (attempt.IsAnswered)
                {
                    failure = null;
                    attempt.Answer(onSuccess);
                    break;
                }
                var last = attempt.Fail();
                if (last.Code != TokenExpired)
                {
                    isRenewed = false;
                    if (++request.Failures < Attempts) continue;
                }
                else if (!isRenewed)
                {
                    using var renewal = new APIAttempt(new APIRefreshToken());
                    yield return renewal.Call;
                    if (account != Account) continue; // the old account's tokens must not replace the new ones
                    isRenewed = renewal.IsAnswered;
                    if (isRenewed)
                    {
                        renewal.Answer(null);
                        continue;
                    }
                    last = renewal.Fail();
                }
                failure = last;
                break;
            }
        }
        finally
        {
            if (failure is var (code, error)) onFailed?.Invoke(IsOver() ? 0 : code, IsOver() ? Ended : error);
        }
    }
}
