namespace SkilletStorm;

/// <summary>An offer on the map. It is there as long as the offer runs, and says how long that is.</summary>
public abstract class MapButtonBase : MapButton
{
    const int Hour = 3600;

    /// <summary>The player has not looked yet.</summary>
    [FromTemplate] Node? redDot;

    protected override void OnCreated()
    {
        base.OnCreated();
        onClick = () =>
        {
            AudioManager.Instance.PlaySoundBtn();
            Open();
            Refresh();
        };
    }

    /// <param name="secondsLeft">0 for an offer without an end.</param>
    protected abstract bool CanShow(out int secondsLeft);

    protected abstract void Open();

    /// <summary>In per cent.</summary>
    protected virtual int Discount => 0;

    protected virtual bool HasNews => false;

    /// <summary>What stands there instead of a time: a term.</summary>
    protected virtual string Caption => "";

    public void Refresh()
    {
        var canShow = CanShow(out var seconds);
        Node.Active = canShow;
        if (!canShow) return;
        redDot?.Active = HasNews;
        txtSale.SetTextI18n("IAP/sales_text", new Dictionary<string, string> { ["VAL"] = DataUtils.Key(Discount) });
        txtSale?.Node.Parent?.Active = Discount > 0;
        txtTime?.Node.Parent?.Active = seconds > 0 || Caption != "";
        if (Caption != "") txtTime.SetTextI18n(Caption);
        else if (seconds < Hour) txtTime.SetTextI18n(WorldMapUIController.KeyMultiHurryUp);
        else txtTime?.Text = GameUtils.GetTimeStringMapBtn(seconds);
    }

    protected static void OpenPopup<T>(string name, Action<T> setUp) where T : UIPopWindows => PopupManager.Instance.OpenPopupWindows(name, popup =>
    {
        if (popup is T offer) setUp(offer);
    });
}
