namespace SkilletStorm;

/// <summary>A tab over a list. Whoever owns the list tells which one is chosen.</summary>
public sealed class UILeaderBoardButton : Component
{
    [FromTemplate] Sprite? spriteActive, spriteInActive;

    public Action? Tapped { get; set; }

    public void SetActive(bool isChosen)
    {
        Node.Get<Button>()!.Interactable = !isChosen;
        Node.Get<Image>()!.Sprite = isChosen ? spriteActive : spriteInActive;
    }

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        Tapped?.Invoke();
    });
}
