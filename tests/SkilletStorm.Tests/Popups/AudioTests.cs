/*
 * Plays sounds and music through an AudioManager on a test stage and checks what is heard. The
 * constructor hands the manager its lists and clips, and xUnit builds a new instance for every
 * case, so no sound carries over. Heard.Names grows with every sound that starts, Heard.Playing
 * holds the voices that sound now, and Tunes asks the speakers below the audio node. Tests start,
 * pause and resume, let stage time pass with Advance and compare these views, since a tune can go
 * on without a new start.
 */
using System.Text.RegularExpressions;

namespace SkilletStorm.Tests.Popups;

public sealed class AudioTests : IDisposable
{
    readonly TestStage stage = new(content: Content.FindFolder(), game: typeof(AudioManager).Assembly);
    readonly AudioManager audio = new Node("Audio").Add<AudioManager>();

    public AudioTests()
    {
        // Open_Popup alone stands in audio_ignor_pause, and the first test expects it to be heard
        // during a pause while Sound_Trash is not.
        audio.GetPathAudioFromJson(new()
        {
            ["audio_loop"] = ["Music_Map", "Music_Bg_GamePlay", "fry", "boil"], ["audio_music"] = ["Music_Map", "Music_Bg_GamePlay"],
            ["audio_ignor_pause"] = ["Open_Popup"],
        });
        // Clips are filed by the last part of their name, so that sounds/fry becomes fry, the form
        // in which the tests ask for them.
        foreach (var name in Content.Names("sounds")) audio.list_clip_basic[Path.GetFileName(name)] = Content.Get<Sound>(name)!;
    }

    public void Dispose() => stage.Dispose();

    string Playing => string.Join(',', stage.Heard.Playing.Values.Select(voice => voice.Sound.Name).Order(StringComparer.Ordinal));

    /// <summary>Paused ones are not heard.</summary>
    IEnumerable<TypeAudio> Tunes => new[] { TypeAudio.Music_Map, TypeAudio.Music_Event, TypeAudio.Upgrade_BGM }
        .Where(tune => audio.Node.Find(tune.ToString())?.Get<Speaker>() is { IsPlaying: true });

    [Fact]
    public void Volumes_and_the_pause_decide_what_begins()
    {
        AudioConstant.SetVolumeMusic(0);
        audio.PlayMusicNormal(TypeAudio.Music_Map);
        audio.PlayMusicNormal(TypeAudio.None, "no such sound");
        audio.PlaySoundBtn();
        audio.PauseAllMusic();
        audio.PlayMusicNormal(TypeAudio.Sound_Trash);
        audio.PlaySoundOpenPopup();
        // The music at volume 0, the unknown name and the trash sound during the pause leave no
        // entry.
        Assert.Equal(["Sound_Click_Button", "Open_Popup"], stage.Heard.Names);
        AudioConstant.SetVolumeMusic(0.8f);
        audio.UnPauseAllMusic(true);
        stage.Advance(5.2);
        // The test never asks for this tune, so the manager itself has to begin it after the
        // pause; Single fails on none as well as on two.
        Assert.Equal(0.8f, stage.Heard.Playing.Values.Single(voice => voice.Sound.Name == "Music_Bg_GamePlay").Volume, 0.001f);
    }

    /// <summary>A video pauses everything, also over a screen that has the map's music wait.</summary>
    [Fact]
    public void After_a_pause_of_all_only_one_tune_goes_on()
    {
        audio.PlayMusicNormal(TypeAudio.Music_Map);
        audio.PauseMusicSingle(TypeAudio.Music_Map);
        audio.PlayMusicNormal(TypeAudio.Music_Event);
        audio.PauseAllMusic();
        // The map's music was paused alone before the pause of all, so lifting the latter must not
        // wake it; that takes UnPauseSingleAudio.
        audio.UnPauseAllMusic(false);
        Assert.Equal([TypeAudio.Music_Event], Tunes);
        audio.UnPauseSingleAudio(TypeAudio.Music_Map);
        Assert.Equal([TypeAudio.Music_Map, TypeAudio.Music_Event], Tunes);
    }

    /// <summary>The upgrades open over an event's screen, and its letter just after it.</summary>
    [Theory]
    [InlineData(true, TypeAudio.Music_Event)]
    [InlineData(false, TypeAudio.Music_Map)]
    public void An_event_keeps_silent_for_the_tune_that_follows(bool staysOpen, TypeAudio then)
    {
        audio.PlayMusicNormal(TypeAudio.Music_Map);
        var screen = new Node("Screen");
        screen.Add<ScreenMusic>();
        // Below is read after this, so a closed screen yields the map's music and an open one the
        // event's.
        screen.Active = staysOpen;
        var below = ScreenMusic.Below;
        audio.PauseMusicSingle(below);
        audio.PlayMusicNormal(TypeAudio.Upgrade_BGM);
        stage.Advance(1);
        Assert.Equal([TypeAudio.Upgrade_BGM], Tunes);
        audio.StopMusicSingle(TypeAudio.Upgrade_BGM);
        audio.UnPauseSingleAudio(below);
        Assert.Equal([then], Tunes);
    }

    [Fact]
    public void Voices_are_as_loud_as_the_player_wants_also_the_first_time_and_after_a_pause()
    {
        AudioConstant.SetVolumeSoundCus(0.1f);
        audio.PlayMusicNormalCus(TypeAudio.Happy_Male1);
        var voice = audio.Node.Find(nameof(TypeAudio.Happy_Male1))!.Get<Speaker>()!;
        var first = voice.Volume;
        audio.PauseAllMusic();
        audio.UnPauseAllMusic(true);
        Assert.Equal((0.1f, 0.1f), (first, voice.Volume));
        AudioConstant.SetVolumeSound(0); // the pause of a level has no slider for voices
        // Nothing is paused here: the call alone must bring the speaker to the new volume.
        audio.UnPauseAllMusic(true);
        Assert.Equal(0, voice.Volume);
    }

    [Fact]
    public void A_sound_starts_anew_unless_it_shall_go_on()
    {
        audio.PlayMusicNormal(TypeAudio.Music_Map);
        audio.PlayMusicNormal(TypeAudio.Music_Map);
        audio.PlayMusicNormal2(TypeAudio.Music_Map);
        // The second PlayMusicNormal starts the tune anew and PlayMusicNormal2 leaves it running,
        // which makes two starts but one voice.
        Assert.Equal(2, stage.Heard.Names.Count);
        Assert.Equal("Music_Map", Playing);
    }

    [Fact]
    public void Cooking_sounds_last_as_long_as_the_last_pan()
    {
        // Starting at second 10 instead of 0 keeps the time at which a sound ends apart from its
        // mere duration.
        stage.Advance(10);
        audio.PlaySoundCooking("fry", 3, null);
        audio.PlaySoundCooking("boil", 2, null);
        stage.Advance(1);
        audio.PauseAllMusic();
        stage.Advance(2);
        // The two paused seconds do not count: fry, due at 13, now ends at 15, and boil at 14
        // instead of 12. At 14.5 fry is left, though the shorter request below would have ended it
        // at 14.
        audio.UnPauseAllMusic(false);
        audio.PlaySoundCooking("fry", 1, null); // ends before the first
        stage.Advance(1.5);
        Assert.Equal("fry", Playing);
        // Asked at 14.5, this moves the end to 16.5, so fry still sounds at 16.3 and is silent at
        // 16.8.
        audio.PlaySoundCooking("fry", 2, null);
        stage.Advance(1.8);
        Assert.Equal("fry", Playing);
        stage.Advance(0.5);
        Assert.Equal("", Playing);
    }

    [Fact]
    public void The_map_keeps_its_music_and_a_restaurant_begins_its_own_anew()
    {
        new Node("DataManager").Add<DataManager>();
        new Node("AssetBundleLoader").Add<AssetBundleLoader>();
        AssetBundleSupport.GetListUIModel(new() { ["sound_bundle"] = [new() { bundle_name = "sounds1", id_res = 1 }] });
        Gameplay.GameplayManager.CurrentRestaurant = 1;
        Visit();
        Visit();
        Assert.Single(stage.Heard.Names);
        audio.list_clip_game_play["Music_Map"] = audio.list_clip_basic["Music_Bg_GamePlay"];
        // The id now equals CurrentRestaurant and Music_Map has a clip among the restaurant's own,
        // so each visit starts that clip again, while the two visits before shared one start.
        audio.Cache_RestID = 1;
        Visit();
        Visit();
        Assert.Equal(["Music_Map", "Music_Bg_GamePlay", "Music_Bg_GamePlay"], stage.Heard.Names);
        new Node("Tour").Add<ScreenMusic>(); // opens before the map's music begins
        Visit();
        Assert.Equal([TypeAudio.Music_Event], Tunes);

        void Visit()
        {
            audio.PlayMusicMap();
            stage.Advance(0.2);
        }
    }

    /// <summary>The sounds of the restaurant come a frame later, and the music of the map with them.</summary>
    [Fact]
    public void What_begins_on_the_map_is_heard_and_the_music_of_the_map_waits_for_another()
    {
        new Node("AssetBundleLoader").Add<AssetBundleLoader>();
        AssetBundleSupport.GetListUIModel(new() { ["sound_bundle"] = [new() { bundle_name = "sounds1", id_res = 1 }] });
        audio.PlayMusicNormal(TypeAudio.Game_Win);
        audio.PlayMusicMap();
        // Begun after PlayMusicMap, this sound has to survive, whereas Game_Win, begun before it,
        // is cut off.
        audio.PlayMusicNormal(TypeAudio.Sound_Back_To_Map);
        // The pause comes before the map's music has begun and must still hold when the sounds
        // arrive during the 0.2 seconds below.
        audio.PauseMusicSingle(TypeAudio.Music_Map);
        audio.PlayMusicNormal(TypeAudio.Music_Event);
        Assert.Equal("Music_Event,Sound_Back_To_Map", Playing);
        stage.Advance(0.2);
        Assert.Equal([TypeAudio.Music_Event], Tunes);
        Assert.Contains("Sound_Back_To_Map", Playing);
        audio.UnPauseSingleAudio(TypeAudio.Music_Map);
        Assert.Equal([TypeAudio.Music_Map, TypeAudio.Music_Event], Tunes);
    }

    [Theory]
    [InlineData(300, false, "Sound_Click_Button")]
    [InlineData(300, true, "Sound_Trash")]
    [InlineData(1920, false, "")]
    public void A_button_without_a_sound_of_its_own_clicks(float width, bool hasOwn, string heard)
    {
        var node = new Node("Button") { ExtraSize = new(width, 200) };
        node.Add<Image>();
        node.Add<Button>().Clicked.Add(() => { if (hasOwn) audio.PlayMusicNormal(TypeAudio.Sound_Trash); });
        stage.Advance(0.1);
        stage.Tap(node);
        Assert.Equal(heard, string.Join(',', stage.Heard.Names));
    }

    [Fact]
    public void Every_sound_that_is_named_exists()
    {
        var kitchens = Path.Combine(Content.FindFolder(), "../../content/restaurants");
        var named = Directory.GetFiles(kitchens, "kitchen.json", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), "\"(sound|tap)\": \"(\\w+)\"")).Select(match => match.Groups[2].Value).ToArray();
        // Guards the next check, which would pass for the kitchens if the pattern matched nothing.
        Assert.Contains("sizzle", named);
        Assert.Empty(named.Concat(Enum.GetNames<TypeAudio>()).Except([.. audio.list_clip_basic.Keys, nameof(TypeAudio.None)]));
    }

    [Fact]
    public void The_map_is_silent_while_events_have_their_music()
    {
        audio.PlayMusicNormal(TypeAudio.Music_Map);
        Node Open()
        {
            var screen = new Node("Screen");
            screen.Add<ScreenMusic>();
            return screen;
        }
        var first = Open();
        stage.Advance(1);
        // For 0.1 seconds no event screen is open, yet Music_Event may appear in Heard.Names just
        // once: the gap must not restart it.
        first.Destroy();
        stage.Advance(0.1);
        var second = Open();
        stage.Advance(1);
        Assert.Equal(["Music_Map", "Music_Event"], stage.Heard.Names); // the tune went on
        Assert.Equal([TypeAudio.Music_Event], Tunes);
        second.Active = false;
        stage.Advance(1);
        Assert.Equal([TypeAudio.Music_Map], Tunes);
    }
}
