namespace SkilletStorm;

/// <summary>The piggy bank on the map.</summary>
public sealed partial class GemPackBtn : Component
{
    public Label? txtQuantity, txtTime;
    public Node? timeBar, gemEffectRect;

    /// <summary>Opens the bank, which has no screen yet.</summary>
    public void OnClickGemPackBtn(Action? onHide) => onHide?.Invoke();

    /// <summary>Shows the gems that were added.</summary>
    public void PlayAddEffect() => GemPackManager.needPlayEffect = false;
}
