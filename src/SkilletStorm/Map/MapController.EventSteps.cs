namespace SkilletStorm;

// Steps about events, friends and what closes a pass. None of them is there yet: each lets the next go on.
public sealed partial class MapController
{
    Action CanAutoPopupInviteClaim(Action? next) => Pass(next);
    Action CanAutoPopupInviteNotice(Action? next) => Pass(next);
    Action CanAutoCollectIngreEventCL(Action? next) => Pass(next);
    Action CanAutoPopBook(Action? next) => Pass(next);
    Action CanAutoPopupSpecialEvent(Action? next) => Pass(next);
    Action CanAutoPopupEventEnless(Action? next) => Pass(next);
    Action CanAutoShowRewardEventCT(Action? next) => Pass(next);
    Action CanAutoShowPopupPlayEventCT(Action? next) => Pass(next);
    public Action CanAutoPopupWorldTourEvent(Action? next) => Pass(next);
    Action CanAutoSocialTeamInvite(Action? next) => Pass(next);
    Action CanAutoPopupShowInterstitial(Action? next) => Pass(next);
    Action CanAutoPopupNoAds(Action? next) => Pass(next);

    /// <summary>After a lost level: there is another try.</summary>
    static Action CanAutoAnimFinger(Action? next) => () =>
    {
        if (UIGameLose.lvGameLose != 0 && UIGameLose.lvGameLose != APILevelSupport.GetLevelRecoment(Gameplay.GameplayManager.CurrentRestaurant).NumLevel)
        {
            if (UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.ShowAnimHandBtnNextLv();
            UIGameLose.lvGameLose = 0;
        }
        next?.Invoke();
    };

    Action CheckAutoPopupLevelGoalForTutorialBoost(Action? next) => Pass(next);
}
