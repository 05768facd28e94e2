namespace SkilletStorm;

/// <summary>A booster in the list that explains them.</summary>
public sealed class InforBoostItem : Component
{
    [FromTemplate] Image? imgIcon;
    [FromTemplate] Label? txtTitle, txtDes;

    public void Init(string name, string des)
    {
        if (txtTitle != null) txtTitle.Text = name;
        if (txtDes != null) txtDes.Text = des;
    }

    public void SetIcon(Sprite icon)
    {
        if (imgIcon != null) imgIcon.Sprite = icon;
    }
}
