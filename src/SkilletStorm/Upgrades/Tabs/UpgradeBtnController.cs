/*
 * Switches a tab button between its chosen look, which cannot be pressed, and its idle look, which
 * can; Look sets sprite and pressability together.
 */
namespace SkilletStorm;

/// <summary>The button of a tab. The chosen one cannot be pressed.</summary>
public sealed class UpgradeBtnController : Component
{
    [FromTemplate] Sprite sprBGSelect = null!, sprBGDis = null!;
    [FromTemplate] Node redNote = null!;

    Button Button => Node.Get<Button>()!;

    public void Init(Action action)
    {
        // Clearing first keeps a repeated Init from running several actions on one press.
        Button.Clicked.Clear();
        Button.Clicked.Add(() =>
        {
            Select();
            action();
        });
    }

    public void Select()
    {
        Look(sprBGSelect, false);
        Node.ScaleTo(0.5f, 1).InRealTime();
    }

    public void Dis() => Look(sprBGDis, true);
    /// <summary>
    /// Changes pressability alone and leaves the sprite as Look set it.
    /// </summary>
    public void DisableClick() => Button.Interactable = false;
    public void EnableClick() => Button.Interactable = true;

    public void SetRedNote(bool isShown) => redNote.Active = isShown;

    void Look(Sprite? background, bool canPress)
    {
        if (Node.Get<Image>() is { } image) image.Sprite = background;
        Button.Interactable = canPress;
    }
}
