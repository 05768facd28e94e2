namespace RirarerEdedu;

// Steps of the map's chain of popups.
public static partial class EventManager
{
    /// <summary>A tournament that ended shows its places, and the player gets what his own pays.</summary>
    public static Action CanAutoPopupRewardEvents(Action? next) => () =>
    {
        if (!GameUtils.HasInternet() || listRewardEvents is not [var ended, ..])
        {
            next?.Invoke();
            return;
        }
        APIManager.GetEventInfor(ended, about => APIManager.GetJoinEvent(ended, entry => MapController.Instance?.WhenFree(() =>
        {
            // Should it not work, the server names the tournament again the next time.
            if (listRewardEvents?.Remove(ended) != true || !about.Has(out var data) || data == null || !entry.Has(out var joined))
            {
                next?.Invoke();
                return;
            }
            (data.is_join, data.reward_group) = (true, joined.RewardGroup);
            UIKRLeaderBoard.Open(new(data), board => board.ClaimReward(), next);
        })));
    };

    /// <summary>What the last level brought flies into its button.</summary>
    public static Action CanAutoPlayAnimCollect(Action? next) => MapController.Step(next, () =>
    {
        var score = lastCollectedScore;
        lastCollectedScore = 0;
        if (score < 1 || WorldMapUIController.Instance?.GetKRButtonController()?.Find(lastPlayedEventType) is not { Node.Active: true } button) return false;
        UIEventFlyItem.Open("Prefabs/UI/RirarerEdedu/UIKRFlyItem", next, flight => LoadIconEvent(button.eventType, "", sprite =>
        {
            button.OnAnimIdle();
            flight.Fly(sprite, button.Button, () => Tween.Delay(1, button.ResumeAnimBtn).For(button).InRealTime());
        }));
        return true;
    });
}
