using Gameplay;

namespace EventCT;

// What levels bring. Those of the tournament's restaurant count.
public static partial class APIManager
{
    static ScoreDetail scoreDetail = new();
    static Outbox<ModelScore> unsent = NewUnsent();

    /// <summary>Any answer counts as arrived: a score that the server refuses would be refused for ever.</summary>
    static Outbox<ModelScore> NewUnsent() => new("ct_score_fail")
    {
        IsDue = score => IsRunning(score.event_id),
        Send = (parcel, onEnd) => APIHandler.Ask(new APIAddMulti(parcel.Scores), answer => onEnd(!answer.IsNotReached)),
        OnArrived = () => GetListUserInfor(false, true),
    };

    /// <summary>A level was won.</summary>
    public static void CountLevel(int coins, int customers) => scoreDetail = new()
    {
        numCus = customers, numStar = 1, numCoin = coins, numTip = GameplayManager.CoinByTips, numCombo = GameplayManager.CoinByCombo,
        numComboMax = GameplayManager.ComboMaxNumber, numLvNoCusLeave = GameplayManager.CusLeavedCount == 0 ? 1 : 0,
        numLvNoBurn = GameplayManager.BurntCount == 0 ? 1 : 0, numLvNoTrash = GameplayManager.TrashedCount == 0 ? 1 : 0,
        numLike = GameplayManager.OrderCompleted50PercentBarCount,
    };

    /// <summary>What was served in it. Now the level is complete and goes to the server.</summary>
    public static void CountServed(int drinks, int dishes)
    {
        if (!IsUnlockEventCT() || eventModel == null) return;
        (scoreDetail.numDrink, scoreDetail.numDish, lastRestPlay) = (drinks, dishes, GameplayManager.CurrentRestaurant);
        SendScore();
    }

    static void SendScore()
    {
        ModelScore[] scores =
        [
            .. from running in eventModel
               where IsRunning(running.id) && GetUser(running.id)?.rest_id == GameplayManager.CurrentRestaurant
               let score = scoreDetail.Get(running.count_by)
               where score > 0
               select new ModelScore { event_id = running.id, score = score },
        ];
        if (scores.Length > 0) unsent.Add(scores);
    }

    static bool IsRunning(int event_id) => GetTimeRemainingEvent(event_id) > 0;

    /// <summary>What could not be sent before.</summary>
    public static void RetrySendScore() => unsent.Flush();
}
