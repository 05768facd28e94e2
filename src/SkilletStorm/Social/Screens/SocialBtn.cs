/*
 * A tab button that SocialController shows where IsFor agrees with the player's membership, and
 * marks through OnSelect when its page opens or OnDis when another does.
 */
namespace SkilletStorm;

/// <summary>Opens a page of the teams' popup.</summary>
public sealed class SocialBtn : Component
{
    public SOCIAL_TAB tab;

    /// <summary>Who sees it.</summary>
    [FromTemplate] bool forMembers = true, forOthers = true;

    [FromTemplate] Sprite spriteSelect = null!, spriteDis = null!;
    [FromTemplate] Label txtTab = null!;

    public Button Button => Node.Get<Button>()!;

    public bool IsFor(bool isMember) => isMember ? forMembers : forOthers;

    public void OnSelect() => Show(true);

    public void OnDis() => Show(false);

    void Show(bool isOn)
    {
        // The open tab cannot be tapped again.
        Button.Interactable = !isOn;
        Node.Get<Image>()!.Sprite = isOn ? spriteSelect : spriteDis;
        txtTab.Alpha = isOn ? 1 : 0.85f;
    }
}
