/*
 * Shows the piggy bank's gems on the map, opens its popup and plays the rise of newly added gems.
 * GemPackManager.needPlayEffect links the two displays: while it is set, ShowAmount shows the old
 * amount, and PlayAddEffect then counts up to the new one.
 */
namespace SkilletStorm;

/// <summary>The piggy bank on the map.</summary>
public sealed partial class GemPackBtn : Component
{
    const string Bank = "Prefabs/UI/Map/UIGemPack";
    const float Counts = 1, Rises = 2, By = 50;

    public Label txtQuantity = null!, txtTime = null!, txtAddAmount = null!;
    public Node gemEffectRect = null!;

    protected override void OnCreated() => Node.Get<Button>()?.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        OnClickGemPackBtn(null);
    });

    public void OnClickGemPackBtn(Action? onHide) =>
        PopupManager.Instance.OpenPopupWindows(Bank, popup => (popup as GemPackController)?.Setup(POPUP_SHOW_TYPE.CLICK_OPEN), onHideCallBack: onHide);

    /// <summary>
    /// With 120 gems of which 20 were just added this gives 100; it never goes below 0.
    /// </summary>
    static int AmountBefore => Math.Max(0, GemPackManager.GetGemPackAmount() - GemPackManager.GetGemPackAddAmount());

    /// <summary>What has just come is still to be counted in.</summary>
    public void ShowAmount() => txtQuantity.Text = (GemPackManager.needPlayEffect ? AmountBefore : GemPackManager.GetGemPackAmount()).ToShown();

    /// <summary>Shows the gems that were added, once.</summary>
    public void PlayAddEffect()
    {
        if (!GemPackManager.needPlayEffect) return;
        // Cleared before anything plays, so a second call does nothing.
        GemPackManager.needPlayEffect = false;
        txtAddAmount.Text = $"+{GemPackManager.GetGemPackAddAmount().ToShown()}";
        UIUtils.OnPlayCountAnimation(AmountBefore, GemPackManager.GetGemPackAmount(), Counts, txtQuantity);
        // The starting height is kept and put back at the end; otherwise each showing would begin
        // 50 higher.
        var height = gemEffectRect.AnchorOffset.Y;
        gemEffectRect.Active = true;
        gemEffectRect.MoveAnchored(Rises, y: height + By).InRealTime().OnDone(() =>
        {
            gemEffectRect.Active = false;
            gemEffectRect.AnchorOffset = gemEffectRect.AnchorOffset with { Y = height };
        });
    }
}
