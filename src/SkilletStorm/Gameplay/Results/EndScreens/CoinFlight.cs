using System.Collections;

namespace SkilletStorm;

/// <summary>Coins that gather in the air and then fly into a purse one after the other.</summary>
public sealed class CoinFlight(Component host, UICoinFlyAnim template)
{
    public const int Most = 10;
    const float GatherEvery = 0.05f, LaunchEvery = 0.025f, FlightSeconds = 0.3f, Spread = 0.5f;

    readonly List<UICoinFlyAnim> coins = [];

    /// <param name="path">The way of a coin from its place to the purse.</param>
    /// <param name="onLanded">With the coin's number, from 0, and whether it is the last.</param>
    public IEnumerator Fly(int number, Vector3 source, Func<Destination> target, Func<Vector3, Vector3, Curve> path, Action<int, bool> onLanded)
    {
        for (var i = 0; i < number; i++)
        {
            var copy = template.Node.Copy(host.Node);
            copy.Active = true;
            copy.LocalScale = Vector3.One;
            copy.WorldPosition = source + new Vector3(Chance.Float() * 2 * Spread - Spread, Chance.Float() * 2 * Spread - Spread, 0);
            var coin = copy.Get<UICoinFlyAnim>()!;
            coin.Play();
            coins.Add(coin);
            yield return Wait.Seconds(GatherEvery);
        }
        for (var i = 0; i < coins.Count; i++)
        {
            var order = i;
            var coin = coins[i];
            var isLast = i == coins.Count - 1;
            coin.Stop();
            var purse = target();
            coin.Node.Follow(FlightSeconds, path(coin.Node.WorldPosition, purse), purse).Eased(Ease.Linear).Finally(() =>
            {
                coin.Node.Destroy();
                if (host.IsAlive()) onLanded(order, isLast);
            });
            yield return Wait.Seconds(LaunchEvery);
        }
        coins.Clear();
    }
}
