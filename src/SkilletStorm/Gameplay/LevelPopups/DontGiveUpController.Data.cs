namespace SkilletStorm;

public sealed partial class DontGiveUpController
{
    /// <summary>What would be lost with the level. Each event fills in its own part.</summary>
    public sealed class DontGiveUpData
    {
        public bool activeGoldenStar;
        public EventCL.IngredientData? eventCLIngr;
        public RirarerEdedu.EVENT_TYPE krEventType = RirarerEdedu.EVENT_TYPE.COUNT;
        public int krScore, championScore, event1HourScore, eventRace1vs1Score, eventRoyalpassScore;
        public TsmEvent.ItemData? tsmItemData;
        public RirarerEdedu.EVENT_TYPE championEventType = RirarerEdedu.EVENT_TYPE.COUNT;
        public bool championEventRunning, krEventRunning, event1HourRunning, eventRace1vs1Running, eventRoyalpassRunning;

        /// <summary>Levels of the special event and of the tour bring nothing for other events, and a Long Night cannot be lost.</summary>
        public static bool IsLevelCounted =>
            !EventSP.SpecialEventManager.IsPlaySpecialEvent() && !WorldTourManager.isPlaying && !Gameplay.GameplayManager.IsEndless;

        /// <param name="asker">The popup on which the player gives up; none for the back key.</param>
        public static DontGiveUpData AtStake(GAMEPLAY_POPUP_TYPE asker)
        {
            var data = new DontGiveUpData();
            if (!IsLevelCounted) return data;
            RirarerEdedu.EventManager.GetDontGiveUpData(data);
            EventChampion.EventManager.GetDontGiveUpData(data);
            AnHourEvent.EventManager.GetDontGiveUpData(data);
            EventRace1vs1.EventManager.GetDontGiveUpData(data);
            TsmEvent.EventManager.GetDontGiveUpData(data);
            if (asker != BackKey) RoyalPass.EventRoyalPassController.GetDontGiveUpData(data);
            // These two come along with the others; only a warning asks again for the team's treasure alone.
            if (data.IsAnyRunning) EventCL.EventManager.GetDontGiveUpdateData(data);
            data.activeGoldenStar = (data.IsAnyRunning || asker == GAMEPLAY_POPUP_TYPE.WARNING) && TeamTreasureManager.IsActiveEvent();
            return data;
        }

        /// <summary>An event counts this level.</summary>
        public bool IsAnyRunning =>
            championEventRunning || krEventRunning || event1HourRunning || eventRace1vs1Running || eventRoyalpassRunning || IsValidTsmData();

        public bool IsValidTsmData() => tsmItemData != null;

        /// <summary>Whether there is anything to show.</summary>
        public bool CanAutoPopup() =>
            activeGoldenStar || eventCLIngr != null || krScore > 0 || championScore > 0 || event1HourScore > 0 || eventRace1vs1Score > 0
            || eventRoyalpassScore > 0 && RoyalPass.EventRoyalPassController.Get_ItemCollect() != null || tsmItemData != null;
    }
}
