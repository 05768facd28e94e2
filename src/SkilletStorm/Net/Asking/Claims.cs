namespace SkilletStorm;

/// <summary>
/// The one way in which the server's yes becomes a payment. A claim is on disk before it is sent, and leaves the save in the frame in which it is
/// settled. So a closed screen, a lost answer or a killed game neither lose it nor pay it twice. Nor does another save that takes the place of this one.
/// </summary>
public static class Claims
{
    /// <summary>On the device, which keeps it when the save is replaced.</summary>
    internal const string UnsavedKey = "claims_unsaved";

    const string OpenKey = "claims_open", SettledKey = "claims_settled", GivenUpKey = "claims_given_up", TakenAlready = "UIPopup/already_claim_reward";
    const int Remembered = 200, ServerTrouble = 500;

    /// <summary>On their way, each with the newest claim of its kind and all who wait for it.</summary>
    static readonly Dictionary<string, (Claim Claim, Action<Answer>? OnEnd)> underWay = [];

    /// <summary>Sent, and not answered.</summary>
    static readonly ClaimList open = new(() => Common.GetString(OpenKey), text => Common.SetString(OpenKey, text));

    /// <summary>Paid here, while the save that holds it has not reached the server; and what was open in a save that is gone.</summary>
    static readonly ClaimList unsaved = new(() => Settings.GetText(UnsavedKey), text => Settings.Set(UnsavedKey, text));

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

    static bool WasSettled(Claim claim) => Names(SettledKey).Contains(claim.Name);

    static bool WasGivenUp(Claim claim) => !claim.HasPrice && Names(GivenUpKey).Contains(claim.Name);

    static bool IsMine(Claim claim) => claim.userId == DataLoginUtils.SyncUserId;

    /// <summary>Sends again what got no answer, also in an earlier run.</summary>
    public static void TakeUp()
    {
        if (Clock.Real < nextTry || !APIHandler.CanSend) return;
        Reopen();
        foreach (var claim in open.All.Where(claim => !underWay.ContainsKey(claim.Name)))
        {
            if (!IsMine(claim)) PutAside(claim); // until its player is back
            if (IsMine(claim) && claim.IsStillWanted && !IsSettled(claim)) claim.Send(ShowPurse);
            else open.Remove(claim);
        }
    }

    /// <summary>No screen waits to do it. A gift box does it itself.</summary>
    static void ShowPurse(Answer answer)
    {
        if (answer.IsAnswered && !UIUtils.AnyGiftBoxActive()) DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
    }

    /// <summary>What another save was paid is owed to this one too: the server says "done already", and that pays.</summary>
    static void Reopen()
    {
        var owed = unsaved.All.FindAll(claim => IsMine(claim) && !WasSettled(claim));
        owed.ForEach(claim => open.Add(claim));
        unsaved.Remove(owed);
    }

    static void PutAside(Claim claim)
    {
        if (!claim.HasPrice) unsaved.Add(claim);
    }

    /// <summary>The save is about to go.</summary>
    internal static void LeaveSave() => open.All.ForEach(PutAside);

    /// <summary>What the save was paid that the server gets now.</summary>
    internal static List<Claim> Unsaved => unsaved.All.FindAll(claim => IsMine(claim) && WasSettled(claim));

    /// <summary>The server has them in a save.</summary>
    internal static void NoteSaved(List<Claim> claims) => unsaved.Remove(claims);

    /// <summary>
    /// This save goes on, and another one of the player's does not. What only that was paid, or one that was given up for it, can still be had:
    /// "done already" pays here, too.
    /// </summary>
    internal static void GiveUp(string? save)
    {
        string[] theirs = [.. Split(DataSyncUtils.TextIn(save, Common, GivenUpKey)), .. Split(DataSyncUtils.TextIn(save, Common, SettledKey))];
        Keep(GivenUpKey, Names(GivenUpKey).Union(theirs).Except(Names(SettledKey)));
    }

    internal static void Send(Claim claim, Action<Answer>? onEnd)
    {
        var name = claim.Name;
        if (underWay.TryGetValue(name, out var earlier)) underWay[name] = (claim, earlier.OnEnd + onEnd);
        else if (IsSettled(claim)) onEnd?.Invoke(Answer.Refused<Claim>(new() { status = Claim.DoneAlready, msg = TakenAlready }));
        else if (!APIHandler.CanSend) onEnd?.Invoke(Answer.NotReached<Claim>());
        else
        {
            underWay[name] = (claim, onEnd);
            Reopen();
            var (request, wasOpen) = (claim.Request(), open.Add(claim));
            Settings.Flush();
            claim.Carry(request, answer => End(name, answer, wasOpen || request.Failures > 0 || WasGivenUp(claim)));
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
            open.Remove(claim);
            if (!IsSettled(claim)) Settle(claim, reply);
            sent.OnEnd?.Invoke(Answer.Of(reply));
            return;
        }
        // A server in trouble says nothing about an earlier try.
        if (reply != null && !(isRepeat && reply.status >= ServerTrouble)) open.Remove(claim);
        // Several that find the line bad have met one failure, and wait for the next try together.
        else if (Clock.Real >= nextTry) nextTry = Clock.Real + APIConstants.GetTimeRetry(failures++);
        sent.OnEnd?.Invoke(reply == null ? answer : Answer.Refused<Claim>(reply));
    }

    static void Settle(Claim claim, APIResultBase reply)
    {
        if (!WasSettled(claim)) Keep(SettledKey, Names(SettledKey).Append(claim.Name));
        PutAside(claim);
        claim.Settle(reply);
    }

    static string[] Names(string key) => Split(Common.GetString(key));

    static string[] Split(string names) => names.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    static void Keep(string key, IEnumerable<string> names) => Common.SetString(key, string.Join(' ', names.TakeLast(Remembered)));
}
