/*
 * Walks each road once undisturbed, then again for each pair of request and trouble, and compares
 * what was gained or paid. WalkWell measures the worth and collects the paths. Walk takes a fresh
 * Trip, sets the trouble with Cause, lets Endure act while the request is under way, then clears
 * the trouble and lets the player return. A null from Walk or Endure means that nothing was wrong;
 * a text names the fault.
 */
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;

namespace SkilletStorm.Tests.Net.BadLine;

/// <summary>Every road of value, with everything that can go wrong, at each of its requests in turn. Afterwards all is well, and the player comes back.</summary>
public sealed class BadLineTests
{
    const int Always = 100;
    const double Troubled = 70, LongestRetry = 160;

    enum Trouble { NeverArrives, AnswerLost, AnswerLate, Refused, ScreenClosed, KilledBeforeItArrives, KilledBeforeItsAnswer, AccountChanges }

    public static TheoryData<string> Names => TestShare.Of(Roads.All.Select(road => road.Name));

    [Theory, MemberData(nameof(Names))]
    public void Nothing_is_lost_or_paid_twice(string name)
    {
        // Single throws if two roads share a name, so names must be unique across the roads.
        var road = Roads.All.Single(road => road.Name == name);
        var (worth, paths) = WalkWell(road);
        // A worth of 0 would let a road that does nothing pass all the walks. A price has a
        // negative worth, since its gems go down.
        Assert.NotEqual(0, worth);
        Assert.NotEmpty(paths);
        // The query runs when Join reads it, one walk after another. Two paths with eight troubles
        // make sixteen walks, and the faults are reported together rather than stopping at the
        // first.
        var faults = from path in paths
                     from trouble in Enum.GetValues<Trouble>()
                     let fault = Walk(road, worth, path, trouble)
                     where fault != null
                     select $"{path}, {trouble}: {fault}";
        var all = string.Join('\n', faults);
        Assert.True(all == "", all);
    }

    /// <summary>What the road is worth, and which requests it makes.</summary>
    static (int Worth, List<string> Paths) WalkWell(Road road)
    {
        using var trip = new Trip(road);
        trip.Prepare();
        // Counted after Prepare, so that gems or points from the preparation are not taken for the
        // road's worth. Asked is cleared next for the same reason.
        var before = road.Count(trip);
        trip.Asked.Clear();
        trip.Come();
        trip.Play(40);
        return (road.Count(trip) - before, [.. trip.Asked.Distinct().Where(path => road.Paths.Any(path.Contains)), .. road.Emits.Where(trip.HasAsked)]);
    }

    /// <returns>What is wrong at the end.</returns>
    static string? Walk(Road road, int worth, string path, Trouble trouble)
    {
        using var trip = new Trip(road);
        trip.Prepare();
        var before = road.Count(trip);
        // The trouble is set before the visit, because a road may make its request as soon as the
        // game starts.
        Cause(trip.Server.Mischief, path, trouble);
        trip.Asked.Clear();
        trip.Come();
        trip.Play(Troubled, () => trip.HasAsked(path));
        if (Endure(trip, road, trouble) is { } fault) return fault;

        trip.Server.Mischief.Clear();
        // The condition is never true, so the whole time passes and old requests have run into
        // their time-out before the player leaves.
        trip.Wait(() => false, APIConstants.DEFAULT_TIME_OUT + 5); // what is on its way ends
        if (trip.Leave() is { } trap) return $"{trap} cannot be left";
        trip.Come();
        // Ends as soon as the worth is reached; the 5 that follow give a second payment time to
        // show itself.
        trip.Play(LongestRetry, () => road.Count(trip) - before == worth && road.IsDelivered(trip));
        trip.Play(5);
        trip.Leave();
        trip.Kill(); // whatever is still written down somewhere would be paid again now
        trip.Come();
        trip.Play(25);
        trip.Wait(() => ServerStage.IsAllPushed, LongestRetry);

        var got = road.Count(trip) - before;
        // A score worth 5 that ends at 10 after a lost answer is excused, while 0 is a fault. A
        // gift or a price must match exactly.
        if (got != worth && !IsExcused(road, trouble, got, worth)) return $"{got} in place of {worth}";
        if (!road.IsDelivered(trip)) return "paid for nothing";
        return Roads.GemsAtServer(trip.Me) == DataManager.GetDataModel().currency.Gems ? null : "the server's save is behind";
    }

    static void Cause(Mischief mischief, string path, Trouble trouble)
    {
        switch (trouble)
        {
            case Trouble.NeverArrives or Trouble.KilledBeforeItArrives: mischief.Answer(path, Reply.Http(503), Always); break;
            case Trouble.AnswerLost or Trouble.KilledBeforeItsAnswer: mischief.Delay(path, -1, Always); break;
            case Trouble.AnswerLate: mischief.Delay(path, 25); break;
            case Trouble.Refused: mischief.Answer(path, Reply.Refuse(500), Always); break;
            // ScreenClosed and AccountChanges come here: the delay keeps the answer away while
            // Endure closes the popups or changes the device.
            default: mischief.Delay(path, 12); break;
        }
    }

    /// <summary>The request is on its way.</summary>
    static string? Endure(Trip trip, Road road, Trouble trouble)
    {
        switch (trouble)
        {
            case Trouble.ScreenClosed: PopupManager.Instance.ClearAllPopWindows(); return null;
            case Trouble.KilledBeforeItArrives or Trouble.KilledBeforeItsAnswer: trip.Kill(); return null;
            case Trouble.AccountChanges:
                var device = DataLoginUtils.GetDeviceID();
                trip.Become("another device");
                var (gems, coins) = (DataManager.GetDataModel().currency.Gems, DataManager.GetDataModel().currency.Coins);
                // Waits 30, longer than the delay of 12, so that the first account's answer comes
                // in while the second is playing. Gems and coins must be the same before and
                // after.
                trip.Wait(() => false, 30);
                trip.Leave();
                var isUntouched = (gems, coins) == (DataManager.GetDataModel().currency.Gems, DataManager.GetDataModel().currency.Coins);
                trip.Become(device);
                trip.Kill();
                return isUntouched ? null : "the other account was paid";
            default:
                // The trouble stays in force during this play, and the player must still be able
                // to leave afterwards.
                trip.Play(Troubled);
                return trip.Leave() is { } trap ? $"{trap} cannot be left while it lasts" : null;
        }
    }

    /// <summary>A score that arrived unanswered is sent again.</summary>
    static bool IsExcused(Road road, Trouble trouble, int got, int worth) => road.Goes == Road.Kind.Score && trouble switch
    {
        Trouble.AnswerLost or Trouble.AnswerLate or Trouble.KilledBeforeItsAnswer or Trouble.AccountChanges => got > worth,
        Trouble.Refused => road.EndsWithRefusal && got == 0,
        _ => false,
    };
}
