/*
 * Shows the letter for the event's present story and set of cards, and changes the music while it
 * is open. OnShow pauses the map music and loads the kitchen's sounds, and OnDisabled undoes both.
 */
using Gameplay;

namespace EventSP;

/// <summary>The letter that comes when all cards are there. It has the music of the kitchen where they were won.</summary>
public sealed class UILetter : UIPopWindows
{
    [FromTemplate] Label txtLetter = null!;
    [FromTemplate] Image card3 = null!, card7 = null!;

    static AudioManager Audio => AudioManager.Instance;

    public override void OnShow()
    {
        base.OnShow();
        txtLetter.SetTextI18n($"Event/ft_letter{DataUtils.Key(SpecialEventManager.eventData?.Story ?? 1)}_{SpecialEventManager.eventData?.Voyage ?? 1}");
        (card3.Sprite, card7.Sprite) = (SpecialEventManager.GetCard(3), SpecialEventManager.GetCard(7));
        Audio.PauseMusicSingle(TypeAudio.Music_Map);
        AssetBundleLoader.Instance.LoadAudioBundleGamePlay(SpecialEventManager.eventData?.restaurantId ?? GameplayManager.CurrentRestaurant, () =>
        {
            // The sounds may arrive after the letter has gone. OnDisabled has then already run,
            // and nothing here would stop the music again.
            if (this.IsAlive()) Audio.PlayMusicNormal(TypeAudio.Music_Bg_GamePlay, isFade: true);
        }, null);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Audio.StopMusicSingle(TypeAudio.Music_Bg_GamePlay);
        Audio.UnPauseSingleAudio(TypeAudio.Music_Map);
    }
}
