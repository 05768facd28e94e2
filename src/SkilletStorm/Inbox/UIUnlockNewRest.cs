namespace SkilletStorm;

/// <summary>Celebrates a restaurant that was opened, and hands over its gift.</summary>
public sealed partial class UIUnlockNewRest : UIPopWindows
{
    public int restId { get; private set; } = 1;

    public GameRewards? currentReward { get; private set; }

    /// <summary>Runs when the player takes the gift.</summary>
    public Action? okCallBack;

    public void Init(int restId, GameRewards? rewards, Action? okCallBack, Action? onCloseCallBack = null) =>
        (this.restId, currentReward, this.okCallBack) = (restId, rewards, okCallBack);
}
