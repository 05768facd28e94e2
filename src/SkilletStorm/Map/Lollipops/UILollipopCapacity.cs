/*
 * Asks whether to take the part of a batch that still fits. UILollipop calls Init with the stock,
 * the capacity and the action that collects; the button runs that action and closes the popup.
 */
namespace SkilletStorm;

/// <summary>Not the whole batch has room: takes what does.</summary>
public sealed class UILollipopCapacity : UIPopWindows
{
    [FromTemplate] Label txtProgress = null!, txtContent = null!, txtCollectQty = null!;
    [FromTemplate] Image collectProgressAmount = null!;
    [FromTemplate] Button btnCollect = null!;

    Action? callBack;

    public void Init(int stock, int capacity, Action onCollect)
    {
        callBack = onCollect;
        txtContent.SetTextI18n("UIPopup/lollipop_capacity",
            new Dictionary<string, string> { ["NUM1"] = capacity.ToShown(), ["NUM2"] = (capacity - stock).ToShown() });
        txtProgress.Text = $"{stock.ToShown()}/{capacity.ToShown()}";
        // 12 of 15 fills 0.8 of the bar, and the label below then offers +3.
        collectProgressAmount.FillAmount = (float)stock / capacity;
        txtCollectQty.Text = "+" + (capacity - stock).ToShown();
    }

    public override void InitBtnEvents() => btnCollect.Clicked.Add(OnClickBtnCollect);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnCollect.Clicked.Clear();
    }

    public void OnClickBtnCollect()
    {
        var collect = callBack;
        // Cleared before the call, so that another click while the popup closes cannot collect
        // twice.
        callBack = null;
        collect?.Invoke();
        OnClickBtnClose();
    }
}
