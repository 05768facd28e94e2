namespace SkilletStorm;

/// <summary>Waits for the player to confirm the address, then hands over the gift.</summary>
public sealed partial class UIEmailGiftConfirm : UIPopWindows
{
    /// <summary>The gift was taken.</summary>
    public static event Action? onClaimRewardEvent;

    public Action? nextCallBack;

    static UIEmailGiftConfirm() => StageHost.Stopped += () => onClaimRewardEvent = null;

    public static void RaiseOnClaimReward() => onClaimRewardEvent?.Invoke();

    public void Init(string inputName, string inputEmail, Action? nextCallBack, bool fromReset) => this.nextCallBack = nextCallBack;
}
