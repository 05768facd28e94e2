/*
 * Plays made-up tones through the real sound output and watches when its voices end. Start gives a
 * number for each voice, VolumeOf answers null once that voice is over, and Update has to be
 * called again and again to keep the playing going. Short, long, looping and paused voices run
 * side by side, so that none ends another.
 */
using System.Diagnostics;
using SkilletStorm.Desktop;

namespace SkilletStorm.Tests.Window;

public class SoundOutTests
{
    /// <summary>Through the machine's own sound library; ./test lets it play into the void.</summary>
    [Fact]
    public void Short_and_long_sounds_play_to_their_end()
    {
        Assert.SkipWhen(Environment.GetEnvironmentVariable("ALSOFT_DRIVERS") != "null", "./test runs this without a sound device");
        using var output = new SoundOut();
        var click = output.Start(Tone(0.2f), 0.5f, false, 0);
        // Begins at 7.5 of 8 seconds, so half a second is left to hear.
        var music = output.Start(Tone(8), 0.5f, false, 7.5f);
        var loop = output.Start(Tone(0.1f), 0.5f, true, 0);
        // Only 0.3 seconds remain before the end, so it has to pass its seam while the others play
        // and still be there afterwards.
        var longLoop = output.Start(Tone(6.5f), 0.5f, true, 6.2f);
        var paused = output.Start(Tone(0.1f), 0.5f, false, 0);
        output.Set(paused, 0.5f, true);
        output.Set(loop, 0.2f, false);
        Assert.Equal([0.5f, 0.5f, 0.2f, 0.5f, 0.5f], new[] { click, music, loop, longLoop, paused }.Select(output.VolumeOf));
        var watch = Stopwatch.StartNew();
        while ((IsPlaying(click) || IsPlaying(music)) && watch.Elapsed.TotalSeconds < 10)
        {
            Thread.Sleep(15);
            Microsoft.Xna.Framework.FrameworkDispatcher.Update(); // the window does this
            output.Update();
        }
        Assert.InRange(watch.Elapsed.TotalSeconds, 0.3, 5);
        Assert.True(IsPlaying(loop) && IsPlaying(longLoop) && IsPlaying(paused));
        output.Stop(loop);
        // This voice is over by now: changing or stopping it must do no harm.
        output.Set(click, 1, false);
        output.Stop(click);
        Assert.False(IsPlaying(loop));

        bool IsPlaying(int voice) => output.VolumeOf(voice) != null;
    }

    /// <summary>
    /// Writes a WAV file with one channel of 16 bits, two bytes a sample. Eight seconds make 176400
    /// samples and 352800 bytes; the size in the header adds the 36 bytes that follow it before the
    /// samples.
    /// </summary>
    static Sound Tone(float seconds)
    {
        const int rate = 22050;
        var samples = (int)(seconds * rate);
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(36 + samples * 2);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)1);
        writer.Write(rate);
        writer.Write(rate * 2);
        writer.Write((short)2);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(samples * 2);
        for (var i = 0; i < samples; i++) writer.Write((short)(Math.Sin(i * 0.1) * 9000));
        return new Sound("tone", file.ToArray());
    }
}
