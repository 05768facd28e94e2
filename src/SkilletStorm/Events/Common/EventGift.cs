using QX.Tools;

namespace SkilletStorm;

/// <summary>What an event pays.</summary>
public static class EventGift
{
    const float FliesFaster = 1.2f;
    const int NewestRestaurant = -2;

    /// <summary>Shows the box, which pays also when it goes before the player takes it.</summary>
    /// <param name="from">Where the box comes from.</param>
    /// <param name="onTaken">When the player has taken it.</param>
    /// <returns>The box; none where there is nothing in it.</returns>
    public static GameRewardController? Give(Node? from, List<GameRewardItem> rewards, BoxTypeEvent look, string reason, Dictionary<string, object?>? details = null,
        Action? onTaken = null)
    {
        if (rewards.Count == 0)
        {
            onTaken?.Invoke();
            return null;
        }
        var start = from.IsAlive() ? from.WorldPosition.Flat() : Vector2.Zero;
        return UIUtils.CreateGiftBox(new RouteSetup(start, Vector2.Zero, new ScaleSetup(0.4f, 0, 0, Ease.Linear), null, REWARD_TYPE.NONE), new(rewards), null, onTaken,
            true, false, analyticDatas: new(details ?? []) { ["change_type"] = reason, ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) },
            topbarRestId: NewestRestaurant, speedModifier: FliesFaster, boxType: BoxType.Event).SetupBoxTypeEvent(look);
    }
}
