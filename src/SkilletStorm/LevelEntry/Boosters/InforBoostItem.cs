namespace SkilletStorm;

/// <summary>A booster in the list that explains them.</summary>
public sealed class InforBoostItem : Component
{
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Label txtTitle = null!, txtDes = null!;

    public void Init(string name, string des)
    {
        txtTitle.Text = name;
        txtDes.Text = des;
    }

    public void SetIcon(Sprite icon) => imgIcon.Sprite = icon;
}
