namespace SkilletStorm;

// The panels make room for popups.
public sealed partial class WorldMapUIController
{
    const float AwayLeft = -900, AwayRight = 900, AwayBottom = -500, HideSeconds = 0.4f, ShowSeconds = 0.5f;

    /// <summary>What stands too far inside to leave the screen with the left panel.</summary>
    [FromTemplate] Group besideLeft = null!;

    readonly List<Skeleton> listActiveSkeletonGraphics = [];
    readonly List<Tween> slide = [];

    public static event Action? OnShowCanvas, OnShowCanvasCompleted, OnHideCanvas, OnHideCanvasCompleted;

    static WorldMapUIController() =>
        StageHost.Stopped += () => (OnShowCanvas, OnShowCanvasCompleted, OnHideCanvas, OnHideCanvasCompleted) = (null, null, null, null);

    public bool IsHideCanvas { get; private set; }

    public void HideCanvas()
    {
        IsHideCanvas = IsAway = true;
        OnHideCanvas?.Invoke();
        Slide(AwayLeft, AwayRight, AwayBottom, HideSeconds, Ease.InBack, () =>
        {
            FreezeAllSpine(true);
            ForgetTargets();
            OnHideCanvasCompleted?.Invoke();
        });
    }

    /// <param name="onShowCallback">When the panels are there, or when something else moves them before that; at once if they never left.</param>
    public void ShowCanvas(Action? onShowCallback)
    {
        var wasAway = IsHideCanvas;
        IsHideCanvas = false;
        OnShowCanvas?.Invoke();
        FreezeAllSpine(false);
        Slide(0, 0, 0, ShowSeconds, Ease.OutBack, () => OnShowCanvasCompleted?.Invoke());
        if (wasAway) slide[0].Finally(() => onShowCallback?.Invoke());
        else onShowCallback?.Invoke();
    }

    /// <summary>A slide that is still under way ends where it is.</summary>
    void Slide(float left, float right, float bottom, float seconds, Ease ease, Action onDone)
    {
        slide.ForEach(tween => tween.Kill());
        slide.Clear();
        slide.Add(panelBot.MoveAnchored(seconds, y: bottom));
        slide.Add(panelLeft.MoveAnchored(seconds, x: left));
        slide.Add(panelRight.MoveAnchored(seconds, x: right).OnDone(slide.Clear + onDone));
        slide.ForEach(tween => tween.Eased(ease).InRealTime());
        slide.Add(besideLeft.FadeTo(seconds, IsHideCanvas ? 0 : 1).InRealTime());
        besideLeft.TakesHits = !IsHideCanvas;
    }

    /// <summary>The open menu lies over them, and their names would look out at its edges.</summary>
    [FromTemplate] List<Node> belowMenu = [];

    public void HideBelowMenu(bool isHidden, float seconds)
    {
        foreach (var button in belowMenu)
        {
            var look = button.GetOrAdd<Group>();
            look.TakesHits = !isHidden;
            look.FadeTo(seconds, isHidden ? 0 : 1).InRealTime();
        }
    }

    public void FreezeAllSpine(bool isFreeze)
    {
        foreach (var skeleton in listActiveSkeletonGraphics)
            if (skeleton.IsAlive()) skeleton.Frozen = isFreeze;
    }

    public void HideAllSpine() => FreezeAllSpine(true);

    public void ShowAllSpine() => FreezeAllSpine(false);

    /// <summary>Draws the eye to a button.</summary>
    public static Tween ScaleBtnFx(Node gameObjectFx, Action? finishCallBack) => new Sequence()
        .Then(gameObjectFx.ScaleTo(0.15f, new Vector3(1.1f, 1.1f, 1)))
        .Then(gameObjectFx.ScaleTo(0.1f, new Vector3(0.95f, 0.95f, 1)))
        .Then(gameObjectFx.ScaleTo(0.1f, Vector3.One))
        .For(gameObjectFx).Finally(() => finishCallBack?.Invoke());
}
