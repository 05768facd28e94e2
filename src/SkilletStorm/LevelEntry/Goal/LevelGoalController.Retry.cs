namespace SkilletStorm;

// Opened again after a loss.
public sealed partial class LevelGoalController
{
    /// <summary>A booster given after the loss: its icon flies to its toggle, then the callback credits it. BOOST_TYPE_COUNT for none.</summary>
    [NonSerialized] public BOOST_TYPE onShowCallBack_PlayClaimEffectBoostOffer_Boost = BOOST_TYPE.BOOST_TYPE_COUNT;
    [NonSerialized] public Action? onShowCallBack_PlayClaimEffectBoostOffer_Callback;

    Action? leaveLevel;

    /// <param name="onClose">Closing it leads out of the level.</param>
    public void SetOpenByGameLose(Action? onClose) => leaveLevel = onClose;
}
