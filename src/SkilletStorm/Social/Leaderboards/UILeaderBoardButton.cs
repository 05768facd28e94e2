/*
 * Makes a button act as a tab: a tap plays the sound and calls Tapped, and the look changes only
 * when the owner calls SetActive, Active or DeActive.
 */
namespace SkilletStorm;

/// <summary>A tab over a list. Whoever owns the list tells which one is chosen.</summary>
public sealed class UILeaderBoardButton : Component
{
    [FromTemplate] Sprite spriteActive = null!, spriteInActive = null!;

    public Action? Tapped { get; set; }

    public void Active() => Show(false, spriteActive);

    public void DeActive() => Show(true, spriteInActive);

    public void SetActive(bool isChosen)
    {
        if (isChosen) Active();
        else DeActive();
    }

    /// <summary>
    /// The chosen tab takes no clicks, so tapping it does not open its list again.
    /// </summary>
    void Show(bool takesClicks, Sprite? look) => (Node.Get<Button>()!.Interactable, Node.Get<Image>()!.Sprite) = (takesClicks, look);

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        Tapped?.Invoke();
    });
}
