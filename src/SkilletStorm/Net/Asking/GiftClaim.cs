using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>A claim that is paid in a gift box.</summary>
public abstract class GiftClaim : Claim
{
    public List<GameRewardItem> rewards = [];
    public BoxTypeEvent look = BoxTypeEvent.Box_3;

    /// <summary>For the statistics.</summary>
    public Dictionary<string, object?> details = [];

    /// <summary>Where the box comes from, if that is still there.</summary>
    [JsonIgnore] public Node? From { get; set; }

    /// <summary>When the player has taken it.</summary>
    [JsonIgnore] public Action? OnTaken { get; set; }

    /// <summary>Seconds between the payment and its box, in which the player sees what it is for.</summary>
    [JsonIgnore] public float BoxAfter { get; set; }

    /// <summary>How the statistics call it.</summary>
    protected abstract string Reason { get; }

    /// <summary>What the feature remembers of it.</summary>
    protected virtual void TickOff(APIResultBase reply)
    {
    }

    /// <summary>For a gift whose box looks or moves in a way of its own.</summary>
    protected virtual RewardBox Dress(RewardBox box) => box;

    /// <summary>A late answer may find the player in a kitchen, or on the way there: then it is paid without a box.</summary>
    protected internal override void Settle(APIResultBase reply)
    {
        TickOff(reply);
        var isShown = rewards.Count > 0 && GameUtils.IsAwayFromKitchens;
        var box = Dress(EventGift.Box(From, rewards, look, Reason, details) with { OnTaken = OnTaken }).Pay(updateImmediately: !isShown);
        if (BoxAfter > 0) Tween.Delay(BoxAfter).InRealTime().Finally(Show);
        else Show();

        void Show()
        {
            if (isShown && GameUtils.IsAwayFromKitchens) UIUtils.CreateGiftBox(box);
            else OnTaken?.Invoke();
        }
    }
}
