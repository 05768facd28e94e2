/*
 * Shows one speech bubble of a tutorial: words, chef, and the buttons that go with them. Fill sets
 * up a step, SetupButtons adds up to two answers, and HideButtons takes the answers away. Taps are
 * passed on through OnTap and OnOk, which the owner of the bubble sets.
 */
namespace Gameplay;

/// <summary>The speech bubble of tutorials: the chef and what he says, as wide and as high as his words need.</summary>
public sealed class TutorialBackgroundSizeController : Component
{
    const string Next = "Tutorial3/btn_next";

    public Node bubbleGo = null!, bubbleEffect = null!;
    [FromTemplate] Label contentTxt = null!, txtOke = null!;
    [FromTemplate] Node mcGo = null!, mcRightGo = null!, nextGo = null!, key = null!, answers = null!;
    [FromTemplate] Button btnOke = null!, leftButton = null!, rightButton = null!;

    /// <summary>
    /// Looked up at the moment of the tap, so a step can swap them without wiring the buttons
    /// again; null means that the tap does nothing.
    /// </summary>
    [NonSerialized] public Action? OnTap, OnOk;

    protected override void OnCreated()
    {
        bubbleGo.Get<Button>()!.Clicked.Add(() => OnTap?.Invoke());
        btnOke.Clicked.Add(() => OnOk?.Invoke());
        HideButtons();
    }

    public void Fill(string? term, IReadOnlyDictionary<string, string>? values, bool isChefRight, bool showNext, bool showOk, bool isUpset, bool showKey,
        string? okTerm, string? anim)
    {
        // Without a term, the words of the previous call stay, while the rest of the bubble is
        // still updated.
        if (!string.IsNullOrEmpty(term)) APIManager.Instance.SetLocalText(contentTxt, term, null, values);
        APIManager.Instance.SetLocalText(txtOke, string.IsNullOrEmpty(okTerm) ? Next : okTerm);
        mcGo.Active = !isChefRight;
        mcRightGo.Active = isChefRight;
        var chef = (isChefRight ? mcRightGo : mcGo).GetBelow<Skeleton>(true)!;
        chef.Play(isUpset ? "sad" : "talk", false);
        // Follows the opening "sad" or "talk". An anim unknown to this skeleton, or null, falls
        // back to "sad" for an upset chef and "idle" otherwise, so a wrong name never reaches
        // Queue.
        chef.Queue(chef.Data!.Animations.Any(known => known.Name == anim) ? anim! : isUpset ? "sad" : "idle", true);
        nextGo.Active = showNext;
        btnOke.Node.Active = showOk;
        key.Active = showKey;
    }

    public void SetupButtons(string? leftText, string? rightText, Action? leftAction, Action? rightAction)
    {
        Setup(leftButton, leftText, leftAction);
        Setup(rightButton, rightText, rightAction);
    }

    static void Setup(Button button, string? text, Action? action)
    {
        // An answer needs both text and action. Lacking one, the button stays as it is, even if
        // still visible from before; HideButtons is what clears it.
        if (string.IsNullOrEmpty(text) || action == null) return;
        button.Node.GetBelow<Label>(true)!.Text = text;
        // Old handlers go first, or a reused button would also run the answer of an earlier step.
        button.Clicked.Clear();
        button.Clicked.Add(action);
        // The parent is switched on too, since an active button under an inactive parent stays
        // unseen.
        button.Node.Active = button.Node.Parent!.Active = true;
    }

    public void HideButtons() => answers.Active = leftButton.Node.Active = rightButton.Node.Active = false;
}
