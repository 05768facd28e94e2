/*
 * Runs both callbacks in order within CallEffectFly, then destroys its node. EffectUtils must set
 * them before that call, as nothing waits for them.
 */
namespace SkilletStorm;

/// <summary>Calls back and is gone.</summary>
public sealed class GameRewardAutoCollect : Component
{
    [FromTemplate] Canvas canvas = null!;

    [NonSerialized] public float timeFly = 1.2f;
    [NonSerialized] public Action? onShowCallBack, onHideCallBack;

    protected override void OnEnabled() => canvas.Order = PopupManager.popupOrderInLayer + 1;

    public void CallEffectFly()
    {
        onShowCallBack?.Invoke();
        onHideCallBack?.Invoke();
        Node.Destroy();
    }
}
