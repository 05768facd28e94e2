namespace Gameplay;

[Serializable]
public sealed class SoundMasterData
{
    public string? soundName; // of a tap; null: the usual one, empty: none
    public PlayAnimationSound[] animationSounds = [];
}

[Serializable]
public sealed class PlayAnimationSound
{
    public string animName = "";
    public string soundName = "";
    public float delay;
}
