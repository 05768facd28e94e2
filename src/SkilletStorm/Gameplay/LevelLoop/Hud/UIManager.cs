namespace Gameplay;

/// <summary>What the player sees around the kitchen.</summary>
public sealed partial class UIManager : SingletonPersistent<UIManager>
{
    public UIConfigs? configs;

    /// <summary>Builds the HUD, once.</summary>
    public void Init(Node template) { }

    public void SetAnchorBoost() { }
    public void ShowFlashFryEffect(Vector3 worldPos) { }
    public void ShowUnlockEffect(Vector3 worldPos) { }
    public void UpdateBoostCombo(bool active, bool playAnim) { }
}
