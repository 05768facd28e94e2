using Hearthkit;

namespace Gameplay;

/// <summary>The level being played.</summary>
public sealed partial class GameplayManager : SingletonPersistent<GameplayManager>
{
    static GameplayManager() => StageHost.Stopped += ForgetLevel;

    protected override void OnFrame() => GameplayTweenManager.Update();
}
