namespace Gameplay;

// Customers say how they feel.
public sealed partial class APIManager
{
    const int Voices = 5;

    /// <summary>So that the sound of a finished order is heard first.</summary>
    const float HappyDelay = 0.3f;

    public void PlayVoice(string cus, bool happy)
    {
        if (!GameplayManager.LevelStarted || !isCusMale.TryGetValue(cus, out var male)) return;
        var first = happy ? male ? TypeAudio.Happy_Male1 : TypeAudio.Happy_Female1 : male ? TypeAudio.Angry_Male1 : TypeAudio.Angry_Female1;
        var voice = first + Chance.Int(0, Voices);
        After(happy ? HappyDelay : 0, () => Audio.PlayMusicNormalCus(voice));
    }
}
