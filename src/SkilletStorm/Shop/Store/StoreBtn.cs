namespace SkilletStorm;

/// <summary>A tab of the store.</summary>
public sealed class StoreBtn : Component
{
    public STORE_TYPE type;
    [FromTemplate] Sprite? spriteSelected, spriteDeselect;
    [FromTemplate] Label? txtTab;

    /// <summary>What the tab is called where nothing is sold for money.</summary>
    [FromTemplate] string termWithoutPacks = "";

    public Button Button => Node.Get<Button>()!;

    protected override void OnCreated()
    {
        if (termWithoutPacks != "" && !PurchaseManager.IsOpen) txtTab.SetTextI18n(termWithoutPacks);
    }

    public void Select(bool isSelected)
    {
        Button.Interactable = !isSelected;
        Node.Get<Image>()!.Sprite = isSelected ? spriteSelected : spriteDeselect;
        txtTab?.Alpha = isSelected ? 1 : 0.85f;
    }
}
