using Hearthkit;

namespace Gameplay;

public sealed partial class HierachyItemPart
{
    Vector3 fullScale;
    Tween? scaling;

    public void ApplyTransform(RectTransformData rect)
    {
        scaling.Kill();
        rect.ApplyToGo(go);
        fullScale = go.LocalScale;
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

    /// <summary>A pot is free at once: only a picture of what lay on its bone "food" is still on the way.</summary>
    public void ShowFoodLeaving(HierachyItemPart target)
    {
        if (go.Get<Skeleton>() is not { } pot || APIManager.Instance.ServeFoodParentTransform is not { } dishes) return;
        pot.DrawsOnly = "food";
        var food = Afterimage.Of(go).Node;
        pot.DrawsOnly = null;
        food.SetParent(dishes, keepWorld: true);
        var to = target.ServeStartWorldPosition;
        food.MoveWorld(CachingFoodOrder.TimeFoodFlyFromTableToBubble, to.X, to.Y).Finally(food.Destroy);
    }

    public void PlayEffectUnlockNew()
    {
        if (UIManager.IsInstanced) UIManager.Instance.ShowUnlockEffect(ServeStartWorldPosition);
        scaling.Kill();
        go.LocalScale = Vector3.Zero;
        scaling = go.ScaleTo(0.4f, fullScale).Eased(Ease.Linear);
    }
}
