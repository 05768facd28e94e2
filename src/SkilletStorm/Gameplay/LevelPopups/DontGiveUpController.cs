namespace SkilletStorm;

/// <summary>Shows what would be lost besides the level.</summary>
public sealed partial class DontGiveUpController : UIPopWindows
{
    /// <summary>Each event fills in its own part.</summary>
    public sealed class DontGiveUpData
    {
        public bool activeGoldenStar;
        public EventCL.IngredientData? eventCLIngr;
        public RirarerEdedu.EVENT_TYPE krEventType = RirarerEdedu.EVENT_TYPE.COUNT;
        public int krScore, championScore, event1HourScore, eventRace1vs1Score, eventRoyalpassScore;
        public TsmEvent.ItemData? tsmItemData;
        public RirarerEdedu.EVENT_TYPE championEventType = RirarerEdedu.EVENT_TYPE.COUNT;
        public bool championEventRunning, krEventRunning, event1HourRunning, eventRace1vs1Running, eventRoyalpassRunning;

        public bool IsValidTsmData() => tsmItemData != null;
        public bool CanAutoPopup() => false;
    }

    public void SetupUi(DontGiveUpData data) { }
}
