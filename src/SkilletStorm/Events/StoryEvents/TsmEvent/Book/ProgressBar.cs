/*
 * Counts the claimed ingredients of a meal into a bar and a text, and offers the meal's gift
 * beside them. SetUpData comes first: it stores the rewards that a tap on the gift shows, and sets
 * the done mark without animation. Count then fills bar and text and tells its callback whether
 * the meal is complete. SetDone swaps the gift button for the mark, which Reveal can draw in
 * slowly.
 */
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

    protected override void OnCreated() => btnGift.Clicked.Add(() => Node.GetAbove<MealScreen>()!.ShowRewardInfor(btnGift.Node, new(rewardProgress)));

    public void SetUpData(int eventId, ItemData meal)
    {
        rewardProgress = meal.rewards;
        RirarerEdedu.EventManager.LoadSprite(GiftBoxEventReward.GetBoxName((BoxTypeEvent)meal.gift_box_type), gift => imgGiftBox.Sprite = gift);
        SetDone(EventManager.IsClaimed(eventId, meal), false);
    }

    /// <summary>Shows how many ingredients are there.</summary>
    /// <param name="seconds">In which the last one is counted in; 0 for at once.</param>
    /// <param name="onCounted">Whether all are there.</param>
    public void Count(int eventId, EventData meal, float seconds, Action<bool> onCounted)
    {
        // With 3 of 4 claimed, an animated count runs from 2 to 3 and the bar from 0.5 to 0.75.
        // With none claimed, Math.Max keeps the start at 0.
        int there = meal.items.Count(item => EventManager.IsClaimed(eventId, item)), all = meal.items.Length;
        if (seconds > 0) UIUtils.CountNumberAnim(Math.Max(0, there - 1), there, seconds, Show, () =>
        {
            if (this.IsAlive()) onCounted(there >= all);
        }).For(this).InRealTime();
        else
        {
            Show(there);
            onCounted(there >= all);
        }

        void Show(float count)
        {
            SetUpUiProgress(count / all);
            // The cast drops the fraction, so the text waits for the next whole number while the
            // bar glides.
            SetupUiText($"{DataUtils.Key((int)count)}/{DataUtils.Key(all)}");
        }
    }

    void SetUpUiProgress(float fill) => uiProgressBar.FillAmount = fill;
    void SetupUiText(string text) => txtProgress.Text = text;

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
        // A mark that is hidden or set at once ends here, without calling onDone.
        if (!isShown || !playAnim) return;
        Tween.Value(DoneSeconds, 0, 1, fill => mark.FillAmount = fill).Eased(Ease.Linear).For(mark).InRealTime().Finally(() => onDone?.Invoke());
    }
}
