using Hearthkit;

namespace Gameplay;

/// <summary>The level being played. It is set up, started and ended here; the kitchen, the customers and the HUD report to it.</summary>
public sealed partial class GameplayManager : SingletonPersistent<GameplayManager>
{
    Countdown timeCountdown = null!, comboCountdown = null!, happyHourBoostCountdown = null!, comboBoostCountdown = null!, helpingHandBoostCountdown = null!;

    static GameplayManager() => StageHost.Stopped += ForgetLevel;

    /// <summary>The HUD.</summary>
    public UIManager UI => UIManager.Instance;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (Instance != this) return;
        LogMan.IsActive = true;
        timeCountdown = new(this);
        comboCountdown = new(this);
        happyHourBoostCountdown = new(this);
        comboBoostCountdown = new(this);
        helpingHandBoostCountdown = new(this);
    }

    protected override void OnFrame()
    {
        GameplayTweenManager.Update();
        AutoCookingUpdater.Update();
        OpenWaitingPopup();
    }
}
