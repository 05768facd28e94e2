namespace SkilletStorm;

/// <summary>Small effects that carry a reward to its counter.</summary>
public static class EffectUtils
{
    const string OneItem = "Prefabs/UI/Common/OneItemReward", AutoCollect = "Prefabs/UI/Common/GameRewardAutoCollect";

    /// <summary>Flies one reward from a place to another. Without its template nothing happens and nobody is called back.</summary>
    /// <param name="onShow">At once.</param>
    /// <param name="onHide">When it is over, or when the player taps it away.</param>
    /// <param name="isAddReward">The reward is credited when it arrives.</param>
    public static void CreatOneItemCollect(Node creatPositon, Node endPositon, GameRewardItem itemReward, float timeMove, Action? onShow, Action? onHide,
        bool isAddReward,
        bool activeText, bool canTouchOutSide) =>
        CreatOneItemCollect(creatPositon.WorldPosition, endPositon, itemReward, timeMove, onShow, onHide, isAddReward, activeText, canTouchOutSide, true);

    public static OneItemReward? CreatOneItemCollect(Vector3 creatPositon, Node endPositon, GameRewardItem itemReward, float timeMove, Action? onShow,
        Action? onHide,
        bool isAddReward, bool activeText, bool canTouchOutSide, bool selfDestroyOnFinish)
    {
        if (Copy(OneItem)?.Get<OneItemReward>() is not { } effect) return null;
        effect.PlaceAt(creatPositon);
        effect.SetupToFly(itemReward, endPositon, timeMove, onShow, onHide, isAddReward, activeText, canTouchOutSide, selfDestroyOnFinish);
        return effect;
    }

    /// <summary>The step just before a reward box opens: both callbacks run within the call.</summary>
    public static void CreatGameRewardAutoCollect(float timeMove, Action? onShow, Action? onHide)
    {
        if (Copy(AutoCollect)?.Get<GameRewardAutoCollect>() is not { } shell) return;
        (shell.onShowCallBack, shell.onHideCallBack, shell.timeFly) = (onShow, onHide, timeMove);
        shell.CallEffectFly();
    }

    static Node? Copy(string template)
    {
        if (Content.Get<Node>(template) is not { } node) return null;
        var copy = node.Copy(PopupManager.Instance.uiCanvas!.Node);
        (copy.LocalPosition, copy.LocalScale) = (Vector3.Zero, Vector3.One);
        return copy;
    }

    public static void ScaleSimple(Node objScale, Action? onComplete) => Pop(objScale, 0.2f, 0.2f).Finally(() => onComplete?.Invoke());

    public static void ScaleSimpleDelayTime(Node objScale, float timeDelay) =>
        Tween.Delay(timeDelay, () => Pop(objScale, 0.15f, 0.15f)).For(objScale).InRealTime();

    static Tween Pop(Node node, float up, float down) =>
        new Sequence().Then(node.ScaleTo(up, 1.2f)).Then(node.ScaleTo(down, 0.9f)).Then(node.ScaleTo(0.1f, 1)).For(node);
}
