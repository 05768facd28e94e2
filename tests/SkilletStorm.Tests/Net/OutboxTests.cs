/*
 * Checks that an outbox keeps unsent points apart by player, and delivers them only while their
 * owner is logged in.
 */
using KD.Event.Common;

namespace SkilletStorm.Tests.Net;

public sealed class OutboxTests
{
    [Fact]
    public void The_points_of_two_players_wait_side_by_side_until_each_is_back()
    {
        using var stage = new ServerStage();
        var isWell = false;
        List<(int Player, int Points)> arrived = [];
        var outbox = new Outbox<ModelScore>("points")
        {
            IsDue = _ => true,
            Send = (parcel, onEnd) =>
            {
                if (isWell) arrived.Add((DataLoginUtils.SyncUserId, parcel.Scores.Single().score));
                onEnd(isWell);
            },
        };
        foreach (var (player, points) in new[] { (1, 5), (2, 30), (1, 3) })
        {
            Become(player);
            outbox.Add(new ModelScore { score = points });
        }
        isWell = true;
        // Player 3 has nothing waiting. Player 1 sends 5 and 3 as one score of 8, and player 2
        // sends 30. The second round adds nothing, because delivered parcels are gone.
        foreach (var player in new[] { 3, 1, 2, 1, 2 })
        {
            Become(player);
            outbox.Flush();
        }
        Assert.Equal([(1, 8), (2, 30)], arrived);
    }

    static void Become(int player)
    {
        DataSyncUtils.DeleteAllKeyWithIgnore();
        DataLoginUtils.SyncUserId = player;
    }
}
