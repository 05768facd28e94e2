namespace SkilletStorm;

/// <summary>Hums on the covers between two scenes, if they stay so long that silence would seem like a fault.</summary>
public sealed class LoadingTune : Component
{
    const float After = 1.2f;

    protected override void OnCreated() => Schedule(() => AudioManager.Instance?.PlayMusicNormal2(TypeAudio.Sound_Loading), After);

    protected override void OnDestroyed()
    {
        if (AudioManager.IsInstanced) AudioManager.Instance.StopMusicSingle(TypeAudio.Sound_Loading);
    }
}
