namespace SkilletStorm;

public static partial class UIUtils
{
    /// <summary>To its place in the parent, upright and in its own size.</summary>
    public static void Reset(Node? transform)
    {
        if (!transform.IsAlive())
        {
            DebugUtils.LogError("UIUtils Reset obj null");
            return;
        }
        transform.LocalScale = Vector3.One;
        transform.LocalAngle = 0;
        transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>Fills its parent.</summary>
    public static void StretchRectTransformParent(Node? rect)
    {
        if (!rect.IsAlive())
        {
            DebugUtils.LogError("UIUtils Reset obj null");
            return;
        }
        (rect.LowerAnchor, rect.UpperAnchor, rect.Pivot) = (Vector2.Zero, Vector2.One, new(0.5f));
        (rect.AnchorOffset, rect.ExtraSize) = (Vector2.Zero, Vector2.Zero);
    }

    /// <summary>Takes the size of a node and becomes its child, without moving.</summary>
    public static void SetAndStretchToParentSize(Node mRect, Node parent)
    {
        mRect.AnchorOffset = new(parent.WorldPosition.X, parent.WorldPosition.Y);
        (mRect.LowerAnchor, mRect.UpperAnchor, mRect.Pivot) = (new(1, 0), new(0, 1), new(0.5f));
        mRect.ExtraSize = parent.Size;
        mRect.SetParent(parent, true);
    }

    /// <summary>The children that are switched on, whether or not the node itself is shown.</summary>
    public static int ChildCountActive(Node t)
    {
        var count = 0;
        foreach (var child in t.Children)
            if (child.Active) count++;
        return count;
    }

    /// <summary>Empties a node.</summary>
    public static void Destroy(Node? rectContent)
    {
        if (!rectContent.IsAlive()) return;
        foreach (var child in rectContent.Children) child.Destroy();
    }

    public static Node CreateChildObject(string objectName, Node parent, Vector2 anchoredPosition)
    {
        var child = new Node(objectName, parent);
        Reset(child);
        child.AnchorOffset = anchoredPosition;
        return child;
    }

    /// <summary>Shows the child that is named like the player's language, and no other.</summary>
    public static void EnableLanguageImage(Node father)
    {
        foreach (var child in father.Children) child.Active = child.Name == Texts.Language;
    }

    public static T GetOrAddComponent<T>(Node go) where T : Component, new() => go.GetOrAdd<T>();

    public static T? GetOrCreateComponent<T>(Node? obj) where T : Component, new() => obj.IsAlive() ? obj.GetOrAdd<T>() : null;

    public static T? SafeGetComponent<T>(Node? obj) where T : class => obj.IsAlive() ? obj.Get<T>() : null;

    /// <summary>The first callback stays; later ones are not added.</summary>
    public static void OnInitButton(Button trigger, Action callBack)
    {
        if (trigger.Clicked.Count == 0) trigger.Clicked.Add(callBack);
    }

    public static void SafeStopCoroutine(Routine? routine, Component? owner)
    {
        if (owner.IsAlive()) routine.Stop();
    }

    /// <summary>Counts up or down in a label.</summary>
    public static void OnPlayCountAnimation(int countFrom, int countTo, float timeCount, Label txtCount, string strAdd = "", Action? callBack = null,
        string strAddAfter = "") =>
        Tween.Count(timeCount, countFrom, countTo, count => txtCount.Text = strAdd + count.ToShown() + strAddAfter).For(txtCount).InRealTime()
            .Finally(() => callBack?.Invoke());

    public static Tween CountNumberAnimInt(int from, int to, float time, Action<int>? onUpdate, Action? onComplete) =>
        Tween.Count(time, from, to, count => onUpdate?.Invoke(count)).Eased(Ease.Linear).InRealTime().Finally(() => onComplete?.Invoke());

    public static Tween CountNumberAnim(float from, float to, float time, Action<float>? onUpdate, Action? onComplete) =>
        Tween.Value(time, from, to, value => onUpdate?.Invoke(value)).InRealTime().Finally(() => onComplete?.Invoke());

    /// <summary>In real time, so that it also comes while the game stands still.</summary>
    public static Tween DelayCall(float time, Action callback) => Tween.Delay(time, callback).InRealTime();
}
