namespace SkilletStorm;

/// <summary>The new kitchen flies to the button of the upgrades, over the open map.</summary>
public sealed class UIStarterPackV2Collect : UIPopWindows
{
    const float timeDelayFly = 1.5f, NextCard = 0.2f, Lasts = 4;

    [FromTemplate] List<StarterPackV2FlyItem> listCard = [];

    public override void OnShowAnimation() { } // the map stays as it is

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        if (WorldMapUIController.Instance is { } map) map.ShowFor(map.btnUpgrade.Node);
        for (var i = 0; i < listCard.Count; i++) listCard[i].Fly(timeDelayFly + i * NextCard);
        Tween.Delay(Lasts, OnClickBtnClose).For(this).InRealTime();
    }
}
