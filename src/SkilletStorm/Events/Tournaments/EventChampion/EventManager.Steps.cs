namespace EventChampion;

// Steps of the map's chain of popups.
public static partial class EventManager
{
    /// <summary>What the last level brought flies into the button, which then shows the new place.</summary>
    public static Action CanAutoPlayAnimCollect(Action? next) => MapController.Step(next, () =>
    {
        var score = lastAddScore;
        lastAddScore = 0;
        if (score < 1 || WorldMapUIController.Instance?.GetEventChampionController()?.ButtonChampion is not { Node.Active: true } button) return false;
        button.SetFakeRankData();
        UIEventFlyItem.Open("Prefabs/UI/Champion/UIChampionFlyItem", next, flight =>
        {
            flight.StartPosition(UIGameWinFx.knifePosition);
            flight.Fly(Content.Get<Sprite>("iconEvent/crown"), button.Button, button.UpdateRankData, score);
        });
        return true;
    });

    /// <summary>A tournament that ended shows its places, and the player gets what his own pays.</summary>
    public static Action CanAutoPopupRewardEvent(Action? next, Action? dontHaveRewardAction = null) => () =>
    {
        if (!IsUnLock() || !GameUtils.HasInternet() || listRewardEventID is not [var ended, ..])
        {
            GoOn();
            return;
        }
        APIService.GetEventInfoByEventID(ended, answer => MapController.Instance?.WhenFree(() =>
        {
            // Should it not work, the server names the tournament again the next time.
            if (listRewardEventID?.Remove(ended) != true) next?.Invoke(); // it has been shown meanwhile
            else if (answer.Has(out var data) && data != null) UILeaderChampion.Open(new(data), board => board.ClaimReward(), next);
            else GoOn();
        }));

        void GoOn()
        {
            next?.Invoke();
            dontHaveRewardAction?.Invoke();
        }
    };

    /// <summary>
    /// Tells a new champion what he can win. A tournament begins every evening, so once is enough. Older saves only know in which ones he was told.
    /// </summary>
    public static Action CanAutoShowPopupPlayEventChampion(Action? next) => MapController.Step(next, () =>
    {
        if (!CanScore() || Settings.GetInt(Greeted) == 1 || Settings.GetInt(IntroShown + DataUtils.Key(champion!.eventID)) == 1) return false;
        Settings.Set(IntroShown + DataUtils.Key(champion.eventID), 1);
        Settings.Set(Greeted, 1);
        UIIntroChampion.Open(champion, next);
        return true;
    });
}
