namespace Gameplay;

// The chef speaks.
public static partial class TutorialManager
{
    const string BubbleBundle = "general-tutorial", BubbleTemplate = "UI Tutorial";
    const float PopSeconds = 0.2f, Small = 0.96f;

    static TutorialBackgroundSizeController? bubble;

    /// <summary>Done at the next tap on the bubble or its button; the second stays for as long as the bubble.</summary>
    static Action? OnTapBubbleCallback, OnTapBubbleCallback2, OnTapOkeBtnCallBack;

    public static bool IsBubbleActive() => bubble is { Node.Active: true } && bubble.IsAlive();

    public static Vector3 GetBubblePosition() => bubble.IsAlive() ? bubble.bubbleGo.WorldPosition : Vector3.Zero;

    /// <summary>Loads the bubble, once. It survives scenes.</summary>
    public static bool LoadBundle()
    {
        if (bubble.IsAlive()) return true;
        var template = AssetBundleLoader.Instance?.LoadAssetFromBundle<Node>(BubbleBundle, BubbleTemplate)
            ?? throw new InvalidDataException("UI Tutorial error.");
        var node = template.Copy(null);
        node.KeepOverScenes();
        bubble = node.Get<TutorialBackgroundSizeController>()!;
        bubble.OnTap = OnTapBubble;
        bubble.OnOk = OnTapOk;
        node.Active = false;
        return true;
    }

    static void ForgetBubble()
    {
        bubble = null;
        OnTapBubbleCallback = OnTapBubbleCallback2 = OnTapOkeBtnCallBack = null;
    }

    /// <summary>Shows the bubble, in the place of one that is there.</summary>
    /// <param name="content">A term, with its values in <paramref name="contentParams"/>.</param>
    /// <param name="bubbleScale">Zero for the usual one.</param>
    public static void ShowBubble(string? content, Vector3 localPosition, Vector3 bubbleScale, bool showTapToContinue, bool showEffect,
        Action? onTapBubbleCallback,
        bool showKey, bool showMCOnRightSide, bool showOkBtn, MC_EMOTION mcEmotion, Action? actionBtnOk, string? btnOkText,
        IReadOnlyDictionary<string, string>? contentParams = null, string? anim = null)
    {
        if (!bubble.IsAlive())
        {
            StageLog.Error("You need to load bundle of Tutorial before showing!");
            return;
        }
        if (IsBubbleActive())
        {
            Hide(() => ShowBubble(content, localPosition, bubbleScale, showTapToContinue, showEffect, onTapBubbleCallback, showKey, showMCOnRightSide,
                showOkBtn, mcEmotion,
                actionBtnOk, btnOkText, contentParams, anim), showEffect);
            return;
        }
        (OnTapBubbleCallback, OnTapOkeBtnCallBack) = (onTapBubbleCallback, actionBtnOk);
        bubble.Fill(content, contentParams, showMCOnRightSide, showTapToContinue, showOkBtn, mcEmotion == MC_EMOTION.UPSET, showKey, btnOkText, anim);
        bubble.bubbleGo.LocalPosition = localPosition;
        SetActiveBubble(true, null, bubbleScale, showEffect);
    }

    public static void Hide(Action? onComplete, bool hideEffect) => SetActiveBubble(false, onComplete, default, hideEffect);

    /// <summary>No tap counts while it comes or goes.</summary>
    /// <param name="onComplete">What comes next, unless something else takes the place of the bubble before.</param>
    public static void SetActiveBubble(bool active, Action? onComplete, Vector3 activeScale, bool showEffect)
    {
        if (!bubble.IsAlive() || IsBubbleActive() == active) return;
        var node = bubble.Node;
        var content = bubble.bubbleEffect;
        Tween.KillAll(content);
        if (active)
        {
            bubble.bubbleGo.LocalScale = activeScale.X == 0 ? Vector3.One : activeScale;
            node.Active = true;
        }
        else bubble.HideButtons();
        if (!showEffect)
        {
            content.LocalScale = Vector3.One;
            node.Active = active;
            onComplete?.Invoke();
            return;
        }
        Input.Enabled = false;
        content.LocalScale = new(active ? Small : 1);
        content.ScaleTo(PopSeconds, active ? 1 : Small).Eased(active ? Ease.OutBack : Ease.OutQuad).InRealTime().OnDone(() =>
        {
            if (!active) node.Active = false;
            onComplete?.Invoke();
        }).Finally(() =>
        {
            if (!Tween.IsMoving(content)) Input.Enabled = true; // the next one gives them back
        });
    }

    /// <summary>Two answers in the place of OK. To be called before the bubble shows.</summary>
    public static void SetupButtons(string? leftText, string? rightText, Action? leftAction, Action? rightAction)
    {
        if (!bubble.IsAlive() || IsBubbleActive()) StageLog.Error("You need to load / hide bundle of Tutorial before setuping!");
        else bubble.SetupButtons(leftText, rightText, leftAction, rightAction);
    }

    static void OnTapBubble()
    {
        var (once, always) = (OnTapBubbleCallback, OnTapBubbleCallback2);
        if (once == null && always == null)
        {
            OnTapOk(); // whoever taps the words has read them
            return;
        }
        OnTapBubbleCallback = null;
        once?.Invoke();
        always?.Invoke();
        AudioManager.Instance.PlaySoundBtn();
    }

    static void OnTapOk()
    {
        if (OnTapOkeBtnCallBack is not { } answer)
        {
            if (BroiloUtilities.IsInGameplay) ActionOnClickBackground();
            return;
        }
        OnTapOkeBtnCallBack = null;
        answer();
        AudioManager.Instance.PlaySoundBtn();
    }
}
