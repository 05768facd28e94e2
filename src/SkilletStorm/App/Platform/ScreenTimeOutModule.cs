/*
 * Turns KeepAwake on at the start and whenever input ends, and off once 120 seconds have passed
 * without any. OnFrame drives both states.
 */
namespace SkilletStorm;

/// <summary>Keeps the screen awake while somebody plays, and for two minutes after the last touch.</summary>
public sealed class ScreenTimeOutModule : Component
{
    enum InputState { Idle, Active }

    const float SLEEP_TIME_OUT_SECONDS = 120;
    InputState inputState;
    float idleTimeInSeconds;

    protected override void OnCreated()
    {
        if (Node.Parent == null) Node.KeepOverScenes();
        OnInputStateIdle();
    }

    protected override void OnFocus(bool focused)
    {
        // Counts as a touch: the next frame without input turns idle and starts the count afresh.
        if (focused) StartActive();
    }

    protected override void OnFrame()
    {
        if (Input.Held) StartActive();
        else StartIde();
        if (inputState != InputState.Idle) return;
        idleTimeInSeconds += Clock.Delta;
        if (idleTimeInSeconds >= SLEEP_TIME_OUT_SECONDS && App.KeepAwake) App.KeepAwake = false;
    }

    public void StartActive() => inputState = InputState.Active;

    public void StartIde()
    {
        // Only the change from active to idle may restart the count. Otherwise each frame without
        // a touch would set it to 0 and it would never reach 120.
        if (inputState != InputState.Active) return;
        inputState = InputState.Idle;
        OnInputStateIdle();
    }

    void OnInputStateIdle()
    {
        App.KeepAwake = true;
        idleTimeInSeconds = 0;
    }
}
