/*
 * Announces a complete ingredient by picture and name; its open button does nothing but close the
 * window, and claims nothing.
 */
namespace EventCL;

/// <summary>An ingredient is complete; the book, where its gift is, opens afterwards.</summary>
public sealed class UICollectIngredient : UIPopWindows
{
    [FromTemplate] Image iconIngre = null!;
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Button btnOpen = null!;

    public void InitData(IngredientData ingredient)
    {
        EventManager.LoadIcon(ingredient.icon, sprite => iconIngre.Sprite = sprite);
        // Names are keyed by recipe, so without a present one the label keeps its template text.
        if (EventManager.GetCurrentEventData() is { } recipe) txtName.SetTextI18n(PageInforIngredient.NameOf(recipe, ingredient));
    }

    public override void InitBtnEvents() => btnOpen.Clicked.Add(OnClickBtnClose);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnOpen.Clicked.Clear();
    }
}
