namespace SkilletStorm;

/// <summary>
/// The one way in which the server's yes becomes a payment. A claim is on disk before it is sent, and leaves the save in the frame in which it is
/// settled. So a closed screen, a lost answer or a killed game neither lose it nor pay it twice.
/// </summary>
public static class Claims
{
    const string OpenKey = "claims_open", SettledKey = "claims_settled", TakenAlready = "UIPopup/already_claim_reward";
    const int Remembered = 200, ServerTrouble = 500;

    /// <summary>On their way, each with the newest claim of its kind and all who wait for it.</summary>
    static readonly Dictionary<string, (Claim Claim, Action<Answer>? OnEnd)> underWay = [];

    static int failures;
    static double nextTry;

    static Claims() => StageHost.Stopped += () =>
    {
        underWay.Clear();
        (failures, nextTry) = (0, 0);
    };

    static DataManagerBase Common => DataManager.GetDataModel().common;

    /// <summary>It cannot be had again.</summary>
    public static bool IsSettled(Claim claim) => claim.IsOnce && WasSettled(claim);

    static bool WasSettled(Claim claim) => Settled().Contains(Name(claim));

    /// <summary>Sends again what got no answer, also in an earlier run.</summary>
    public static void TakeUp()
    {
        if (Common.GetString(OpenKey) == "" || Clock.Real < nextTry || !APIHandler.CanSend) return;
        foreach (var claim in Open().Where(claim => !underWay.ContainsKey(Name(claim))))
        {
            if (claim.userId == DataLoginUtils.SyncUserId && claim.IsStillWanted && !IsSettled(claim)) claim.Send();
            else Close(claim);
        }
    }

    internal static void Send(Claim claim, Action<Answer>? onEnd)
    {
        var name = Name(claim);
        if (underWay.TryGetValue(name, out var earlier)) underWay[name] = (claim, earlier.OnEnd + onEnd);
        else if (IsSettled(claim)) onEnd?.Invoke(Answer.Refused<Claim>(new() { status = Claim.DoneAlready, msg = TakenAlready }));
        else if (!APIHandler.CanSend) onEnd?.Invoke(Answer.NotReached<Claim>());
        else
        {
            underWay[name] = (claim, onEnd);
            var (request, wasOpen) = (claim.Request(), Note(claim));
            claim.Carry(request, answer => End(name, answer, wasOpen || request.Failures > 0));
        }
    }

    static void End(string name, Answer<APIResultBase> answer, bool isRepeat)
    {
        underWay.Remove(name, out var sent);
        var (claim, reply) = (sent.Claim, answer.Has(out var agreed) ? agreed : answer.Refusal);
        // For what was settled before, "done already" may speak of that time.
        if (reply != null && claim.IsGranted(reply, isRepeat && !WasSettled(claim)))
        {
            failures = 0;
            Close(claim);
            if (!IsSettled(claim)) Settle(claim, reply);
            sent.OnEnd?.Invoke(Answer.Of(reply));
            return;
        }
        // A server in trouble says nothing about an earlier try.
        if (reply != null && !(isRepeat && reply.status >= ServerTrouble)) Close(claim);
        // Several that find the line bad have met one failure, and wait for the next try together.
        else if (Clock.Real >= nextTry) nextTry = Clock.Real + APIConstants.GetTimeRetry(failures++);
        sent.OnEnd?.Invoke(reply == null ? answer : Answer.Refused<Claim>(reply));
    }

    static void Settle(Claim claim, APIResultBase reply)
    {
        if (!WasSettled(claim)) Common.SetString(SettledKey, string.Join(' ', Settled().Append(Name(claim)).TakeLast(Remembered)));
        claim.Settle(reply);
    }

    /// <returns>Whether it was noted before.</returns>
    static bool Note(Claim claim)
    {
        var open = Open();
        var wasOpen = open.RemoveAll(other => Name(other) == Name(claim)) > 0;
        Keep([.. open, claim]);
        Settings.Flush();
        return wasOpen;
    }

    static void Close(Claim claim) => Keep(Open().FindAll(other => Name(other) != Name(claim)));

    static string Name(Claim claim) => $"{DataUtils.Key(claim.userId)}:{claim.Id}";

    static string[] Settled() => Common.GetString(SettledKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static List<Claim> Open()
    {
        try
        {
            return Common.GetString(OpenKey) is { Length: > 0 } text ? [.. Json.Read<List<Claim?>>(text)?.OfType<Claim>() ?? []] : [];
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or NotSupportedException)
        {
            StageLog.Error($"The open claims cannot be read: {e.Message}");
            Keep([]);
            return [];
        }
    }

    static void Keep(List<Claim> open) => Common.SetString(OpenKey, open.Count == 0 ? "" : Json.Write(open));
}
