/*
 * The store reads type to know which tab a click opens, and calls Select on each tab after a
 * switch.
 */
namespace SkilletStorm;

/// <summary>A tab of the store.</summary>
public sealed class StoreBtn : Component
{
    public STORE_TYPE type;
    [FromTemplate] Sprite spriteSelected = null!, spriteDeselect = null!;
    [FromTemplate] Label txtTab = null!;

    public Button Button => Node.Get<Button>()!;

    public void Select(bool isSelected)
    {
        // The open tab cannot be pressed, so a tap does not open it again.
        Button.Interactable = !isSelected;
        Node.Get<Image>()!.Sprite = isSelected ? spriteSelected : spriteDeselect;
        txtTab.Alpha = isSelected ? 1 : 0.85f;
    }
}
