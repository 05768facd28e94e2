/*
 * Plays a level without a window and checks which speakers are sounding while popups, a video, a
 * pause or a loss come over it. The constructor registers the sounds with the audio manager and
 * only then enters level 3 of restaurant 1, so each test begins in a kitchen that is ready to
 * play. The tests start sounds and popups through the game's own singletons, let game time pass
 * with Advance or Until, and then compare Loud or a single speaker with what they expect. The
 * lengths of those waits matter, since they decide what has ended by itself.
 */
using Gameplay;
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Play;

/// <summary>What is heard of a kitchen while something else is on the screen.</summary>
public sealed class LevelSoundTests : IDisposable
{
    const string Music = nameof(TypeAudio.Music_Bg_GamePlay), Pan = "sizzle", Click = nameof(TypeAudio.Sound_Click_Button);
    readonly LevelStage game = new();

    public LevelSoundTests()
    {
        // Keyed by the last part of the path, though the content is fetched by the whole one. Of
        // two sounds with the same file name the later one would stay.
        foreach (var name in Content.Names("sounds")) Audio.list_clip_basic[Path.GetFileName(name)] = Content.Get<Sound>(name)!;
        Audio.GetPathAudioFromJson(GameConfigManager.Instance.tableAudio.data);
        game.Enter(1, 3);
    }

    static AudioManager Audio => AudioManager.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Null if no node has that name or it has no speaker. The checks with "is { IsPlaying: true }"
    /// take this as silence, so a sound that was never started needs no case of its own.
    /// </summary>
    static Speaker? SpeakerOf(string name) => Audio.Node.Find(name)?.Get<Speaker>();

    /// <summary>
    /// The order is that of the array, not that in which the sounds began, and other sounds do not
    /// show up. Music and click together give "Music_Bg_GamePlay Sound_Click_Button"; silence of
    /// all three gives "".
    /// </summary>
    static string Loud => string.Join(' ', new[] { Music, Pan, Click }.Where(name => SpeakerOf(name) is { IsPlaying: true }));

    /// <summary>The gift of the video is heard in any case, and the kitchen as before.</summary>
    [Theory]
    [InlineData(GAMEPLAY_POPUP_TYPE.PAUSE, "")]
    [InlineData(GAMEPLAY_POPUP_TYPE.BUY_BOOSTER_IN_PLAY, Music)]
    public void A_video_from_the_shop_neither_wakes_a_kitchen_nor_holds_it_up(GAMEPLAY_POPUP_TYPE over, string kitchen)
    {
        Services.Ads = new HomeAds();
        Audio.PlaySoundCooking(Pan, 20, null);
        GameplayManager.Instance.OnActivePopup(over, true, boost: BOOST_TYPE.LOLLIPOP);
        game.Stage.Advance(1);
        Assert.Equal(kitchen, Loud);

        Audio.PlaySoundBtn();
        WatchAdReward.Watch(AdplaceType.WatchAdsMap, _ => UIUtils.CreateGiftBox(new([new() { type = (int)REWARD_TYPE.GEM, quantity = 2 }], "")), () => { });
        game.Stage.Advance(0.2);
        // Trim is for the pause, where the kitchen is "" and the text would begin with a space.
        Assert.Equal($"{kitchen} {Click}".Trim(), Loud);
        game.Stage.Until(() => VideoCard.Playing != null, 1, "the video");
        game.Stage.Advance(1);
        Assert.Equal("", Loud);
        game.Stage.Until(() => UIUtils.AnyGiftBoxActive(), 6, "the gift");
        game.Stage.Advance(0.5);
        Assert.Equal(kitchen, Loud);
        Assert.Contains(nameof(TypeAudio.Sound_Open_GiftBox), game.Stage.Heard.Names);

        UIUtils.ClearAllGiftBox();
        GameplayPopupBaseController.Instance!.OnClickBtnClose();
        game.Stage.Advance(1);
        // Closing the popup must bring back the pan as well, although it was silent from the
        // opening of the popup on.
        Assert.Equal($"{Music} {Pan}", Loud);
        game.Stage.Advance(20);
        Assert.Equal(Music, Loud);
    }

    /// <summary>The player picks quick cooking there, or switches the sound on.</summary>
    [Theory]
    [InlineData(true, Music)]
    [InlineData(false, $"{Music} {Pan}")]
    public void A_pan_is_heard_after_the_pause_if_it_still_cooks(bool isQuick, string loud)
    {
        // The pan starts at volume 0 and the sound is turned up during the pause, so a sound that
        // began unheard must still be known on return.
        if (!isQuick) AudioConstant.SetVolumeSound(0);
        Audio.PlaySoundCooking(Pan, 20, null);
        GameplayManager.Instance.OnActivePopup(GAMEPLAY_POPUP_TYPE.PAUSE, true);
        game.Stage.Advance(1);
        AudioConstant.SetVolumeSound(1);
        GameplayManager.Instance.OnPausePopupButtonPressed_Resume(false, false, isQuick, false, false, true);
        game.Stage.Advance(1);
        Assert.Equal(loud, Loud);
    }

    /// <summary>Neither at once nor after the next pause.</summary>
    [Fact]
    public void The_losing_tune_ends_when_the_level_is_rescued()
    {
        var level = GameplayManager.Instance;
        level.EffectBeforeShowBubbeLoseGame(null);
        game.Stage.Advance(1);
        level.ActionDealWarningPopup(false, BOOST_TYPE.NMT);
        game.Stage.Advance(1.1);
        // A tune that was only paused, or still ran, would play again after this pair, so one
        // check covers both.
        Audio.PauseAllMusic();
        Audio.UnPauseAllMusic(true);
        Assert.False(SpeakerOf(nameof(TypeAudio.Game_Lose)) is { IsPlaying: true });
    }

    [Theory]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.BURNT, true)]
    [InlineData(PREVIOUS_GAMEPLAY_STATE.NOT_ENOUGH_COINS, false)]
    public void A_broken_rule_is_heard_at_the_end(PREVIOUS_GAMEPLAY_STATE reason, bool isHeard)
    {
        GameplayManager.PreviousGameplayState = reason;
        GameplayManager.Instance.OnLevelCompleted(false);
        Assert.Equal(isHeard, SpeakerOf(nameof(TypeAudio.Sound_Error)) is { IsPlaying: true });
    }

    /// <summary>And it goes on, with its old volume, after a lost heart in the Long Nights.</summary>
    [Fact]
    public void The_music_sinks_before_a_loss_even_if_it_has_only_just_begun()
    {
        game.Stage.Advance(1);
        GameplayManager.Instance.EffectBeforeShowBubbeLoseGame(null);
        game.Stage.Advance(0.6);
        Assert.Equal(AudioConstant.GetVolumeMusic() / 3, SpeakerOf(Music)!.Volume, 0.001f);
        GameplayManager.Instance.OnPausePopupButtonPressed_Resume(false, false, false, false, false, true);
        Assert.Equal(AudioConstant.GetVolumeMusic(), SpeakerOf(Music)!.Volume);
        // A single entry shows that the music was turned down and up again, not started anew.
        Assert.Single(game.Stage.Heard.Names, Music);
    }
}
