/*
 * Shows one restaurant as a row with its id and translated name; a tap hands
 * CheatRestaurantManager the id together with the name as displayed, not the term.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>A restaurant in the testers' list.</summary>
public sealed class RestaurantChooseDow : Component
{
    [FromTemplate] Label txtNameRes = null!, txtId = null!;

    public int idRes { get; private set; }

    public void Init(int id, string term)
    {
        idRes = id;
        txtNameRes.SetTextI18n(term);
        txtId.Text = id.ToString(CultureInfo.InvariantCulture);
    }

    [FromTemplate] void ClickChooseRes() => CheatRestaurantManager.Instance.SetRestaurantChoose(idRes, txtNameRes.Text);
}
