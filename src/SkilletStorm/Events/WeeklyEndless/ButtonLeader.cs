namespace SkilletStorm;

/// <summary>The tab of a restaurant beside the boards of the week.</summary>
public sealed class ButtonLeader : Component
{
    [FromTemplate] Label txtName = null!;
    [FromTemplate] Image iconRes = null!;
    [FromTemplate] Node lockRoot = null!;

    public void Init(int resID)
    {
        txtName.SetTextI18n(APIItemMapSupport.GetTermOfName(resID));
        ItemRestaurant.ShowKitchen(resID, iconRes, lockRoot);
    }
}
