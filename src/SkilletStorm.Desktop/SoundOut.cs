/*
 * Start gives each sound a number, and callers use that number to set, stop or query it. A Voice
 * wraps one instance of a sound decoded whole, while a Stream is a Voice that feeds short pieces
 * from a reader into a dynamic output. Update has to be called regularly, because it is what
 * begins and refills streams and disposes voices that have ended. Once the audio hardware or
 * library turns out to be missing, numbers are still handed out but nothing plays.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Audio;

namespace SkilletStorm.Desktop;

/// <summary>Plays the stage's voices. Short sounds are kept whole; long ones are decoded while they play.</summary>
sealed class SoundOut : ISoundOut, IDisposable
{
    const float LongSeconds = 6;
    /// <summary>
    /// Keyed weakly, so a decoded effect is shared by all voices of a Sound but does not keep that
    /// Sound in memory.
    /// </summary>
    readonly ConditionalWeakTable<Sound, SoundEffect> effects = [];
    readonly Dictionary<int, Voice> voices = [];
    readonly List<int> ended = [];
    int last;
    bool isSilent;

    public int Start(Sound sound, float volume, bool loop, float at)
    {
        // The number rises even if nothing will play, so the caller has one in any case. Set and
        // Stop ignore a number without a voice, and VolumeOf answers null for it.
        last++;
        if (isSilent) return last;
        try
        {
            // A start partway through needs a Stream even for a short sound, since only the reader
            // can jump. At exactly 6 seconds a sound is still kept whole.
            voices[last] = sound.Seconds > LongSeconds || at > 0 ? new Stream(sound, loop, at) : new Voice(Effect(sound).CreateInstance(), loop);
            voices[last].Start(volume);
        }
        catch (Exception e) when (e is NoAudioHardwareException or DllNotFoundException)
        {
            isSilent = true;
            voices.Clear();
            StageLog.Warning($"There is no sound: {e.Message}");
        }
        catch (InstancePlayLimitException) { voices.Remove(last); }
        return last;
    }

    SoundEffect Effect(Sound sound)
    {
        if (!effects.TryGetValue(sound, out var effect))
            effects.Add(sound, effect =
                new SoundEffect(MemoryMarshal.AsBytes(sound.Decode().AsSpan()).ToArray(), sound.Rate,
                    sound.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo));
        return effect;
    }

    public void Set(int voice, float volume, bool paused) { if (voices.TryGetValue(voice, out var playing)) playing.Set(volume, paused); }

    public void Stop(int voice) { if (voices.Remove(voice, out var playing)) playing.Dispose(); }

    /// <summary>Null once it has ended.</summary>
    public float? VolumeOf(int voice) => voices.GetValueOrDefault(voice)?.Volume;

    /// <summary>Once a frame: streams get their next pieces, and what has ended goes.</summary>
    public void Update()
    {
        // Ended numbers are only collected here, so that Stop changes the dictionary after the
        // walk over it.
        foreach (var (number, voice) in voices)
            if (!voice.GoOn()) ended.Add(number);
        foreach (var number in ended) Stop(number);
        ended.Clear();
    }

    public void Dispose()
    {
        foreach (var voice in voices.Values) voice.Dispose();
        voices.Clear();
    }

    class Voice(SoundEffectInstance instance, bool loop) : IDisposable
    {
        protected bool IsPaused { get; private set; }
        protected virtual bool HasBegun => true;
        public float Volume => instance.Volume;

        public virtual void Start(float volume)
        {
            instance.IsLooped = loop;
            instance.Volume = Math.Clamp(volume, 0, 1);
            instance.Play();
        }

        public void Set(float volume, bool paused)
        {
            instance.Volume = Math.Clamp(volume, 0, 1);
            if (paused == IsPaused) return;
            IsPaused = paused;
            // A stream that has not begun only remembers the pause; GoOn then holds back its
            // beginning until it is resumed.
            if (!HasBegun) return;
            if (paused) instance.Pause();
            else instance.Resume();
        }

        public virtual bool GoOn() => IsPaused || instance.State != SoundState.Stopped;
        public virtual void Dispose() => instance.Dispose();
    }

    /// <summary>Another thread opens the file, because a decoder makes its tables for longer than a frame lasts.</summary>
    sealed class Stream : Voice
    {
        /// <summary>
        /// Five pieces of 0.15 seconds keep about 0.75 seconds queued, which is how long a frame
        /// may hang before the sound breaks off.
        /// </summary>
        const float PieceSeconds = 0.15f;
        const int PiecesAhead = 5;
        readonly DynamicSoundEffectInstance output;
        readonly Task<SoundReader> opening;
        readonly bool loops;
        readonly short[] samples;
        readonly byte[] bytes;
        SoundReader? reader;
        bool isAtEnd;

        public Stream(Sound sound, bool loop,
            float at) : this(new(sound.Rate, sound.Channels == 1 ? AudioChannels.Mono : AudioChannels.Stereo), sound, loop, at) { }

        /// <summary>
        /// The base is told not to loop, because a stream loops by rewinding its reader in Submit.
        /// </summary>
        Stream(DynamicSoundEffectInstance output, Sound sound, bool loop, float at) : base(output, false)
        {
            (this.output, loops) = (output, loop);
            // Rounded before the channels are multiplied in, so a piece never splits a frame:
            // 44100 Hz in stereo gives 6615 * 2 = 13230 samples.
            samples = new short[(int)(sound.Rate * PieceSeconds) * sound.Channels];
            bytes = new byte[samples.Length * sizeof(short)];
            opening = Task.Run(() =>
            {
                var opened = sound.Read();
                if (at > 0) opened.GoTo((int)(at * sound.Rate));
                return opened;
            });
        }

        protected override bool HasBegun => reader != null;

        /// <summary>
        /// Only the volume is set here. Playing waits for GoOn to find the file open.
        /// </summary>
        public override void Start(float volume) => output.Volume = Math.Clamp(volume, 0, 1);

        void Begin()
        {
            // Does not block, because GoOn calls this only after the task has completed.
            reader = opening.Result;
            Submit();
            Submit();
            output.Play();
        }

        void Submit()
        {
            if (isAtEnd) return;
            var count = reader!.Next(samples);
            // Zero samples mean the end. If there are still none after the rewind, the sound is
            // empty and ends, instead of looping for ever.
            if (count == 0 && loops)
            {
                reader.GoTo(0);
                count = reader.Next(samples);
            }
            isAtEnd = count == 0;
            if (isAtEnd) return;
            Buffer.BlockCopy(samples, 0, bytes, 0, count * sizeof(short));
            output.SubmitBuffer(bytes, 0, count * sizeof(short));
        }

        public override bool GoOn()
        {
            if (IsPaused || !opening.IsCompleted) return true;
            if (reader == null) Begin();
            else while (!isAtEnd && output.PendingBufferCount < PiecesAhead) Submit(); // a slow frame uses up more than one
            // At the end of the samples the voice lives on until the queued pieces have been
            // played, or its tail would be cut off.
            return !isAtEnd || output.PendingBufferCount > 0;
        }

        public override void Dispose()
        {
            base.Dispose();
            reader?.Dispose();
        }
    }
}
