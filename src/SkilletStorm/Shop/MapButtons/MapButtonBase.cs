namespace SkilletStorm;

/// <summary>An offer on the map. It is there as long as the offer runs, and says how long that is.</summary>
public abstract class MapButtonBase : MapButton
{
    public enum ButtonState { NotAvailable = -1, Locked = 0, Unlocked = 1, ReadyToPlay = 2, Joined = 3, Finished = 4 }

    /// <summary>The player has not looked yet.</summary>
    [FromTemplate] Node redDot = null!;

    int timeRemaining, shownDiscount = -1;

    public virtual int GetTimeRemain() => timeRemaining;

    public virtual bool IsJoined() => true;

    public virtual ButtonState GetButtonState() => Node.Active ? ButtonState.Unlocked : ButtonState.NotAvailable;

    public virtual int GetForceSiblingIndex() => 0;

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

    /// <summary>The text of the badge, and what it calls the per cent.</summary>
    protected virtual (string Term, string Parameter) Sale => ("IAP/special_sale", "VAL");

    protected virtual bool HasNews => false;

    /// <summary>What stands there instead of a time: a term.</summary>
    protected virtual string Caption => "";

    public virtual void Refresh()
    {
        var canShow = CanShow(out var seconds);
        (Node.Active, timeRemaining) = (canShow, seconds);
        if (!canShow) return;
        redDot.Active = HasNews;
        if (Discount != shownDiscount) ShowDiscount();
        txtTime.Node.Parent?.Active = seconds > 0 || Caption != "";
        if (Caption != "") txtTime.SetTextI18n(Caption);
        else txtTime.ShowTime(seconds, TimeFormat.OfferOnMap);
    }

    void ShowDiscount()
    {
        shownDiscount = Discount;
        txtSale.SetTextI18n(Sale.Term, new Dictionary<string, string> { [Sale.Parameter] = DataUtils.Key(Discount) });
        txtSale?.Node.Parent?.Active = Discount > 0;
    }

    protected static void OpenPopup<T>(string name, Action<T> setUp) where T : UIPopWindows => PopupManager.Instance.OpenPopupWindows(name, popup =>
    {
        if (popup is T offer) setUp(offer);
    });
}
