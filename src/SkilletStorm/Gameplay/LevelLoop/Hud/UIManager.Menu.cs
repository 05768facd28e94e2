/*
 * Builds the menu panel on first use, then opens and closes it. A press on the button opens it
 * through ChangeMenuState, and the release either closes it or sets menuStays, after which
 * FollowMenu, run each frame, waits for the next press. BuildMenu copies the restaurant's template
 * and picks its pictures by node name. Reset drops the panel, so the next opening builds it anew.
 */
namespace Gameplay;

// The menu of the restaurant, which shows what dishes are made of. It is open while its button is held, or from a tap to the next.
public sealed partial class UIManager
{
    const double TapSeconds = 0.35;
    UIMenuParams? uiMenuParams;
    double menuPressedAt;
    bool menuStays;

    void InitMenu()
    {
        var button = configs!.menuButton;
        button.DoOnPointerDown += () =>
        {
            menuPressedAt = Clock.Real;
            AudioManager.Instance.PlaySoundBtn();
            ChangeMenuState(true);
        };
        button.DoOnPointerUp += () =>
        {
            // Pressed at 10.0 and released at 10.2 is a tap and the menu stays; released at 10.5
            // it closes.
            if (Clock.Real - menuPressedAt > TapSeconds) ChangeMenuState(false);
            else KeepMenuUntilClick();
        };
    }

    public void KeepMenuUntilClick() => menuStays = true;

    public void ChangeMenuState(bool active)
    {
        if (active && uiMenuParams == null) BuildMenu();
        // Still null if the atlas or the template could not be had; the next opening tries again.
        // Asking for the present state does nothing, so OnShowMenu hears only of changes.
        if (uiMenuParams is not { } menu || menu.Node.Active == active) return;
        menu.Node.Active = active;
        menuStays = false;
        GameplayManager.Instance.OnShowMenu(active);
        SetActiveBlackBG(active, 0.5f);
    }

    void BuildMenu()
    {
        if (GeneralResourcesManager.Instance.LoadMenuAtlas(true) is not { } atlas
            || LoadRestaurantManager.Instance.GetMenuBundleGo() is not { } template) return;
        var behind = configs!.blankBlackBgImage.Node;
        var panel = template.Copy(behind.Parent);
        // Must be off here, or ChangeMenuState would take the panel for open already and stop.
        panel.Active = false;
        panel.Name = "MenuEmpty";
        panel.Index = behind.Index + 1;
        List<Image> images = [];
        panel.AllBelow(images, true);
        foreach (var image in images)
        {
            // The node's name selects the sprite, so renaming a node in the template can leave it
            // with the picture it came with.
            var picture = image.Node.Name switch
            {
                "MenuEmpty" => atlas.GetSprite("MenuBG"),
                "MenuEqualIcon" or "MenuItemBG" or "MenuPlusIcon" => atlas.GetSprite(image.Node.Name),
                "rect" => image.Sprite,
                var name => LoadRestaurantManager.Instance.GetAtlasSprite(GameplayManager.CurrentRestaurant, name),
            };
            if (picture != null) image.Sprite = picture;
        }
        uiMenuParams = panel.GetOrAdd<UIMenuParams>();
        UpdateMenu();
    }

    /// <summary>Dishes appear on it when the player reaches them.</summary>
    public void UpdateMenu()
    {
        foreach (var item in uiMenuParams?.items ?? [])
            item.canvasGroup?.Node.Active = GameplayManager.IsEndless || GameplayManager.HasWholeKitchen || BroiloUtilities.IsLowerOrEqualsCurrentLevel(item.level, item.stage);
    }

    void FollowMenu()
    {
        if (uiMenuParams is not { Node.Active: true }) return;
        // The strict comparison leaves out a press with the same clock reading as the last one on
        // the menu button.
        if (menuStays && Input.Pressed && Clock.Real > menuPressedAt) ChangeMenuState(false);
        if (!menuStays && !Input.AnyHeld) TutorialManager.OnCloseMenu();
    }

    public void SetActiveBlackBG(bool active, float alpha)
    {
        if (configs?.blankBlackBgImage is not { } dark) return;
        dark.Node.Active = active;
        if (active) dark.Alpha = alpha;
    }
}
