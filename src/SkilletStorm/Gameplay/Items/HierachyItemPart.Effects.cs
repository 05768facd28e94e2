using Hearthkit;

namespace Gameplay;

public sealed partial class HierachyItemPart
{
    Vector3 fullScale;
    Tween? scaling, gliding;

    public void ApplyTransform(RectTransformData rect)
    {
        scaling.Kill();
        gliding.Kill();
        rect.ApplyToGo(go);
        fullScale = go.LocalScale;
    }

    /// <summary>It is seen on its way to the place that it takes, until it takes another.</summary>
    public void Glide(Action takePlace)
    {
        var start = go.LocalPosition;
        takePlace();
        var end = go.LocalPosition;
        go.LocalPosition = start;
        gliding = go.MoveLocal(0.12f, end.X, end.Y);
    }

    public void PlayClickEffect() => Pulse(fullScale with { X = 0.8f * fullScale.X, Y = 0.8f * fullScale.Y }, 0.05f);

    /// <summary>Something was put on it.</summary>
    public void PlayLandEffect() => Pulse(fullScale with { X = 1.08f * fullScale.X, Y = 0.86f * fullScale.Y }, 0.07f);

    /// <summary>False for a hidden part or one that moves already.</summary>
    public bool PlayLaunchEffect() => Pulse(fullScale * 1.4f, 0.1f);

    bool Pulse(Vector3 to, float seconds)
    {
        if (!IsActive || scaling is { IsActive: true }) return false;
        scaling = go.ScaleTo(seconds, to).Loop(2, back: true);
        return true;
    }

    /// <summary>The part is free at once: only a picture of what lay there is still on its way into the bin.</summary>
    /// <param name="next">The state that it leaves behind.</param>
    public void ShowFoodLeaving(HierachyItemPart bin, string? next)
    {
        if (APIManager.Instance.ServeFoodParentTransform is not { } dishes || PictureOfFood(next) is not { } food) return;
        food.SetParent(dishes, keepWorld: true);
        const float seconds = CachingFoodOrder.TimeFoodFlyFromTableToBubble;
        var to = bin.ServeStartWorldPosition;
        food.ScaleTo(seconds, 0.4f * food.LocalScale);
        food.MoveWorld(seconds, to.X, to.Y).Finally(food.Destroy);
    }

    Node? PictureOfFood(string? next)
    {
        if (ImageCollection != null) return ImageCollection.PictureOfWhatLeaves(go, next);
        if (go.Get<Skeleton>() is not { } pot) return null;
        pot.DrawsOnly = "food";
        var food = Afterimage.Of(go).Node;
        pot.DrawsOnly = null;
        return food;
    }

    public void PlayEffectUnlockNew()
    {
        if (UIManager.IsInstanced) UIManager.Instance.ShowUnlockEffect(ServeStartWorldPosition);
        scaling.Kill();
        go.LocalScale = Vector3.Zero;
        scaling = go.ScaleTo(0.4f, fullScale).Eased(Ease.Linear);
    }
}
