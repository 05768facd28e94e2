/*
 * Shows one milestone on the slider with its number and extra percentage. Initialize must come
 * first, as Number reads the row it stores; SetMark then follows each move of the slider.
 */
namespace SkilletStorm;

/// <summary>A mark on the way of the slider, with what is on top from there on.</summary>
public sealed class GemSliderItem : Component
{
    const float Large = 1.15f, Seconds = 0.25f;

    [FromTemplate] Label txtNumber = null!, txtDiscount = null!;
    [FromTemplate] Node discountRibbon = null!, markRoot = null!;

    GemSliderData data = null!;
    /// <summary>
    /// The state at the last SetMark. It limits the pulse to the moment the mark is reached, as
    /// SetMark runs again for marks that stay reached.
    /// </summary>
    bool isReached;

    public int Number => data.number;

    public void Initialize(GemSliderData data)
    {
        this.data = data;
        txtNumber.Text = data.number.ToShown();
        txtDiscount.Text = $"+{data.discount}%";
        discountRibbon.Active = data.discount > 0;
    }

    public void SetMark(bool isMark, bool animates)
    {
        markRoot.Active = isMark;
        if (isMark && !isReached && animates)
            foreach (var node in new[] { discountRibbon, markRoot })
                new Sequence().Then(node.ScaleTo(Seconds, Large)).Then(node.ScaleTo(Seconds, 1)).For(node).InRealTime();
        isReached = isMark;
    }
}
