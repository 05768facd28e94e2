namespace TsmEvent;

/// <summary>How far a meal is, with its gift at the end.</summary>
public sealed class ProgressBar : Component
{
    const float DoneSeconds = 0.7f;

    [FromTemplate] Image imgGiftBox = null!, imgDone = null!;
    [FromTemplate] UIProgressBar uiProgressBar = null!;
    [FromTemplate] Label txtProgress = null!;
    [FromTemplate] Button btnGift = null!;

    List<GameRewardItem> rewardProgress = [];

    public Node Gift => btnGift.Node;

    protected override void OnCreated() => btnGift.Clicked.Add(() => UITsmBook.Instance?.ShowRewardInfor(btnGift.Node, new(rewardProgress)));

    public void SetUpData(List<GameRewardItem> rewards) => rewardProgress = rewards;
    public void SetUpUiProgress(float fill) => uiProgressBar.FillAmount = fill;
    public void SetupUiText(string text) => txtProgress.Text = text;
    public void SetupSpriteGift(Sprite? gift) => imgGiftBox.Sprite = gift;

    public void SetDone(bool isDone, bool playAnim, Action? callback = null)
    {
        btnGift.Node.Active = !isDone;
        Reveal(imgDone, isDone, playAnim, callback);
    }

    /// <summary>A mark that draws itself.</summary>
    internal static void Reveal(Image mark, bool isShown, bool playAnim, Action? onDone)
    {
        mark.Node.Active = isShown;
        mark.FillAmount = 1;
        if (!isShown || !playAnim) return;
        Tween.Value(DoneSeconds, 0, 1, fill => mark.FillAmount = fill).Eased(Ease.Linear).For(mark).InRealTime().OnDone(() => onDone?.Invoke());
    }
}
