// Every instrument returns its samples, loudest about 1. Inst = (pitch in Hz, seconds, strength 0 to 1).
delegate float[] Inst(Pitch hz, double sec, double vel);

/// Write "a4" or 440.
readonly record struct Pitch(double Hz)
{
    /// <summary>
    /// The two conversions into Pitch let callers write a note name or a number; the one back lets
    /// the instruments calculate with it directly.
    /// </summary>
    public static implicit operator Pitch(string note) => new(Synth.Hz(note));
    public static implicit operator Pitch(double hz) => new(hz);
    public static implicit operator double(Pitch p) => p.Hz;
}

static class Synth
{
    public const int Rate = 44100;
    public const double Tau = Math.Tau;
    /// <summary>
    /// Each thread has its own state, starting at 0, from which Rnd yields only -1. Seed must
    /// therefore run first on the thread that renders.
    /// </summary>
    [ThreadStatic] static uint seed;
    /// <summary>
    /// An FNV-1a hash, so equal names give equal noise. The lowest bit is set because the xorshift
    /// in Rnd can't leave 0.
    /// </summary>
    public static void Seed(string name) { seed = 2166136261; foreach (var c in name) seed = (seed ^ c) * 16777619; seed |= 1; }
    /// <summary>
    /// A seed from 1 to 2^32 - 1 lands strictly between -1 and 1. Each call moves the shared state,
    /// so an added or reordered call changes the noise drawn after it.
    /// </summary>
    public static double Rnd() { seed ^= seed << 13; seed ^= seed >> 17; seed ^= seed << 5; return seed / 2147483648.0 - 1; }
    public static double Rnd(double lo, double hi) => lo + (hi - lo) * (Rnd() + 1) / 2;

    // Pitch: "a4" = 440 Hz = key 69.
    public static int Key(string n)
    {
        var sharp = n[1] == '#' ? 1 : 0;
        // The place in the string counts semitones above c, with blanks for the black keys. "c#5"
        // gives 0 + 1 + 12 * 6 = 73. The octave is a single digit.
        return "c d ef g a b".IndexOf(char.ToLower(n[0])) + sharp + 12 * (n[1 + sharp] - '0' + 1);
    }
    public static double Hz(int key) => 440 * Math.Pow(2, (key - 69) / 12.0);
    public static double Hz(string n) => Hz(Key(n));
    /// <summary>
    /// Each key has two characters: 69 % 12 * 2 = 18 finds "a ", and 69 / 12 - 1 = 4 makes it "a4".
    /// </summary>
    public static string Spell(int key) => "c c#d d#e f f#g g#a a#b ".Substring(key % 12 * 2, 2).Trim() + (key / 12 - 1);

    // Building blocks.
    public static float[] Tone(double sec, Func<double, double> f)
    {
        var o = new float[(int)(sec * Rate)];
        // Calls f once per sample in order of time; callers rely on this to carry phases and
        // filter memory from sample to sample.
        for (var i = 0; i < o.Length; i++) o[i] = (float)f((double)i / Rate);
        return o;
    }
    public static float[] Full(this float[] s)
    {
        // The tiny floor keeps a silent array from being divided by zero. Scaling happens in the
        // given array.
        var top = 1e-9f;
        foreach (var x in s) top = Math.Max(top, Math.Abs(x));
        for (var i = 0; i < s.Length; i++) s[i] /= top;
        return s;
    }
    public static float[] Cut(this float[] s, double sec, double release = .04)
    {
        // The fade is added after sec. A shorter sound keeps its length and fades over its own
        // end. Use the result: the given array is faded in place only when its length stays the
        // same.
        var n = Math.Min(s.Length, (int)((sec + release) * Rate)); var r = Math.Min(n, (int)(release * Rate)); Array.Resize(ref s, n);
        for (var i = 0; i < r; i++) s[n - 1 - i] *= (float)(.5 - .5 * Math.Cos(Math.PI * i / r)); return s;
    }
    public static float[] Plus(this float[] a, float[] b, double gain)
    {
        // Adds into a itself, unless b is longer and a new array takes its place, so use the
        // result. The sum may pass 1.
        if (b.Length > a.Length) Array.Resize(ref a, b.Length);
        for (var i = 0; i < b.Length; i++) a[i] += (float)(gain * b[i]);
        return a;
    }

    /// Struck things: a sum of dying sines, given as (multiple of the pitch, level, seconds to silence).
    public static float[] Ring(double hz, params (double ratio, double level, double sec)[] parts)
    {
        // Levels are divided by their sum, so that the partials together can't pass 1.
        var o = new float[(int)(parts.Max(p => p.sec) * Rate)]; var sum = parts.Sum(p => p.level);
        foreach (var (ratio, level, sec) in parts)
        {
            // r is the loss per sample that leaves a thousandth after sec. Partials above about
            // 18950 Hz (w > 2.7) are left out, close to the limit of Rate / 2, though their level
            // still counts in the sum.
            double w = Tau * hz * ratio / Rate, r = Math.Pow(.001, 1 / (sec * Rate)), a = 2 * r * Math.Cos(w), b = -r * r; if (w > 2.7) continue;
            // These are the two samples before the start of a dying sine, so the recurrence gives
            // exactly 0 first and needs no Math.Sin per sample.
            double y1 = -level / sum * Math.Sin(w) / r, y2 = -level / sum * Math.Sin(2 * w) / r / r;
            for (var i = 0; i < (int)(sec * Rate); i++) { var y = a * y1 + b * y2; y2 = y1; y1 = y; o[i] += (float)y; }
        }
        return o.Cut(9, .003);
    }

    /// Noise between two pitches, with a rise and a fall in seconds (no fall = steady).
    public static float[] Hiss(double sec, double low, double high, double rise = 0, double fall = 0)
    {
        var hp = Filter.High(low); var hp2 = Filter.High(low); var lp = Filter.Low(high); var lp2 = Filter.Low(high);
        // About 11 ms of noise fills the memory of the filters first, so that the sound doesn't
        // begin with their settling.
        for (var i = 0; i < 500; i++) lp2.Run(lp.Run(hp2.Run(hp.Run(Rnd()))));
        return Tone(sec, t => lp2.Run(lp.Run(hp2.Run(hp.Run(Rnd())))) * (rise > 0 ? Math.Min(1, t / rise) : 1) * (fall > 0 ? Math.Exp(-Math.Max(0, t - rise) / fall) : 1))
            .Full().Cut(sec - .004, .004);
    }

    /// A drop or a pop: a sine that slides from one pitch to another while it dies.
    public static float[] Blip(double from, double to, double fall)
    {
        double phase = 0;
        return Tone(fall * 6, t =>
        {
            // Adds up cycles sample by sample, because a sine of pitch times time would go wrong
            // while the pitch moves. Kick starts at 130 Hz and is near 69 Hz after .075 s.
            phase += (to + (from - to) * Math.Exp(-t / fall * 1.5)) / Rate;
            return Math.Sin(Tau * phase) * Math.Exp(-t / fall) * Math.Min(1, t / .0015);
        }).Cut(fall * 5.5, fall * .5);
    }

    public static float[] Whoosh(double sec, double from, double to)
    {
        var f = new Filter();
        return Tone(sec, t =>
        {
            var p = t / sec;
            // Equal times give equal intervals: from 400 to 1600 Hz it passes 800 halfway.
            // Retuning keeps the filter's memory, so the sweep is smooth.
            f.Band(from * Math.Pow(to / from, p), 1.4);
            return f.Run(Rnd()) * Math.Sin(Math.PI * Math.Pow(p, .7));
        }).Full();
    }

    public static float[] Wave(double sec)
    {
        var f = new Filter();
        var g = Filter.High(180);
        return Tone(sec, t =>
        {
            var p = t / sec;
            // The power moves the peak forward to about a third of the length; loudness and
            // brightness rise and fall together.
            var swell = Math.Pow(Math.Sin(Math.PI * Math.Pow(p, .6)), 2);
            f.Low2(500 + 3500 * swell);
            return g.Run(f.Run(Rnd())) * swell;
        }).Full();
    }

    public static float[] Motor(double sec, double hz)
    {
        double p = 0;
        var f = Filter.Low(1500);
        return Tone(sec, t =>
        {
            p += hz * (1 + .012 * Math.Sin(Tau * 3 * t) + .006 * Math.Sin(Tau * 7 * t)) / Rate;
            // Two sawtooths, the second slightly above the octave: it drifts by one whole cycle in
            // 147 turns of the first, which keeps the sound moving.
            return f.Run((p % 1 - .5) + .5 * (p * (2 + 1 / 147.0) % 1 - .5)) * (1 + .15 * Math.Sin(Tau * 11 * t));
        }).Full();
    }

    // Struck: marimba (partials 1, 4, 10), glockenspiel, enamel mug, counter bell, wood block, pan lid.
    public static float[] Marimba(Pitch hz, double sec, double vel)
    {
        // High notes die sooner: 1.5 s at 220 Hz, about .65 s at 880 Hz. The sec given is not
        // used.
        var d = 1.5 * Math.Pow(220 / hz, .6);
        // Ring evens out the level, so strength mainly sets the share of upper partials and of the
        // click.
        return Ring(hz, (1, 1, d), (3.93, .22 * vel, d * .28), (9.6, .1 * vel * vel, d * .1)).Plus(Hiss(.012, 200, 1800, .0008, .003), .12 * vel);
    }
    public static float[] Glock(Pitch hz, double sec, double vel) => Ring(hz, (1, 1, 1.3), (2.76, .3 * vel, .5), (5.4, .12 * vel, .2));
    /// <summary>
    /// The partials 1 and 1.012 beat against each other, 6 times a second at 500 Hz.
    /// </summary>
    public static float[] Mug(Pitch hz, double sec) => Ring(hz, (1, 1, sec), (1.012, .5, sec * .8), (2.32, .55, sec * .5), (3.86, .3, sec * .3), (5.7, .15, sec * .15));
    /// <summary>
    /// Has the parameters of Inst, but rings for .45 s whatever length and strength are asked.
    /// </summary>
    public static float[] Mug2(Pitch hz, double sec, double vel) => Mug(hz, .45);
    public static float[] Bell(Pitch hz, double sec) => Ring(hz, (1, 1, sec), (1.003, .6, sec), (2.41, .3, sec * .5), (2.98, .22, sec * .4), (4.5, .12, sec * .2));
    public static float[] Wood(Pitch hz, double sec) => Ring(hz, (1, 1, sec * 1.6), (1.72, .45, sec), (2.9, .25, sec * .6)).Plus(Hiss(.006, 1200, 7000, .0005, .0015), .18);
    public static float[] Wood2(double vel) => Wood("d6", .06);
    public static float[] Lid(double sec, double hz)
        => Ring(hz, (1, .8, sec), (1.47, .9, sec * .9), (2.09, 1, sec * .8), (2.56, .8, sec * .7), (3.43, .8, sec * .6), (4.31, .6, sec * .5), (5.17, .5, sec * .4))
            .Plus(Hiss(.05, 2500, 9000, .001, .012), .25).Full();

    /// Plucked string: a burst of noise runs round a loop that wears it down.
    public static float[] Pluck(Pitch hz, double sec, double vel)
    {
        // One round of the loop must last Rate / hz samples. The softening filter delays by soft,
        // the line by size, and the all-pass with factor c by the rest. For 440 Hz at strength .5:
        // .36 + 99 + .867 = 100.227.
        double soft = .5 - .28 * vel, period = Rate / hz - soft; var size = (int)(period - .5); var c = (1 - (period - size)) / (1 + period - size);
        var line = new double[size];
        double x = 0, mean = 0, x1 = 0, a1 = 0, a0 = 0;
        // The loss per round that leaves a thousandth after 2.4 s at 262 Hz, or 1.2 s at 1048 Hz,
        // held between .5 and 3 s.
        var keep = Math.Pow(.001, 1 / (hz * Math.Clamp(2.4 * Math.Sqrt(262 / hz), .5, 3)));
        // Smoothed noise; a stronger pluck is smoothed less and sounds brighter.
        for (var i = 0; i < size; i++) { x += (.25 + .5 * vel) * (Rnd() - x); line[i] = x; }
        var pick = size / 5;
        // The copy is needed because the index wraps round to entries that the loop has already
        // overwritten.
        var raw = (double[])line.Clone();
        for (var i = 0; i < size; i++)
        {
            line[i] = raw[i] - raw[(i + pick) % size];
            mean += line[i] / size;
        }
        for (var i = 0; i < size; i++) line[i] -= mean;
        var at = 0; var body = new Filter(); body.Band(310, 2); var body2 = new Filter(); body2.Band(620, 2);
        return Tone(sec + .05, t =>
        {
            var s = line[at];
            var l = (1 - soft) * s + soft * x1;
            x1 = s;
            // The all-pass delays by a fraction of a sample without changing levels; a whole
            // number of samples alone would put high notes out of tune.
            var a = c * l + a0 - c * a1;
            a0 = l;
            a1 = a;
            line[at] = keep * a;
            at = (at + 1) % size;
            return (s + .7 * body.Run(s) + .5 * body2.Run(s)) * Math.Min(1, t / .001);
        }).Full().Cut(sec, .045);
    }

    /// A long string under a soft pick.
    public static float[] Zither(Pitch hz, double sec, double vel) => Pluck(hz, Math.Max(sec * 1.7, .5), .4 * vel);

    /// Two strings struck again and again as long as the note lasts.
    public static float[] Mandolin(Pitch hz, double sec, double vel)
    {
        const double Step = .078;
        var o = new float[(int)((sec + .3) * Rate)]; var string1 = Pluck(hz, .28, .5); var string2 = Pluck(hz * 1.003, .28, .5);
        // The lower bound gives even the shortest note one stroke. A note of .5 s gets six, at 0
        // to .39 s.
        for (var k = 0; k * Step < Math.Max(sec - .1, .01); k++)
        {
            var from = (int)((k * Step + Rnd(0, .005)) * Rate); var gain = (float)((k == 0 ? 1 : .6) * Rnd(.85, 1));
            for (var i = 0; i < string1.Length && from + i < o.Length; i++) o[from + i] += gain * (string1[i] + .6f * string2[i]);
        }
        return o.Full().Cut(sec + .12, .1);
    }

    /// Three or four quick chirps.
    public static float[] Cricket()
    {
        var hz = Rnd(4300, 4900); var chirps = Rnd() > 0 ? 3 : 4;
        // Each chirp swells from 0 and back within .045 s, so they join without a click.
        return Tone(chirps * .045, t => Math.Sin(Tau * hz * t) * Math.Pow(Math.Sin(Math.PI * (t / .045 % 1)), 2));
    }

    public static float[] Bass(Pitch hz, double sec, double vel) =>
        Ring(hz, (1, .8, 1.8), (2, .95, 1.2), (3, .7, .8), (4, .4, .5), (5, .25, .35), (6, .12, .25)).Full().Plus(Hiss(.03, 80, 900, .001, .008), .2).Cut(sec, .07);

    /// Blown and squeezed: one period is drawn from its overtones, then read with vibrato, a scoop and breath.
    static float[] Blow(double hz, double sec, double rise, double release, double vibrato, double scoop, Func<int, double> overtone)
    {
        // The last entry repeats the first, so reading between i and i + 1 needs no wrap.
        var one = new float[1025];
        // Stops below 9000 Hz to keep overtones from folding back: 20 of them at 440 Hz, the full
        // 40 at 100 Hz.
        for (var h = 1; h <= 40 && h * hz < 9000; h++)
        {
            var level = overtone(h);
            if (level != 0) for (var i = 0; i < 1025; i++) one[i] += (float)(level * Math.Sin(Tau * h * i / 1024 + h * h * .7));
        }
        // A random start in the period keeps layered calls, such as the accordion's reeds, from
        // starting in step.
        one.Full(); double p = Rnd(0, 1); var wobble = Rnd(4.9, 5.6);
        return Tone(sec + release, t =>
        {
            // The bend is in semitones, .0578 being about one. Vibrato grows in between .18 and
            // .43 s; the scoop starts below the pitch and closes within a few hundredths of a
            // second.
            var bend = vibrato * Math.Clamp((t - .18) / .25, 0, 1) * Math.Sin(Tau * wobble * t) - scoop * Math.Exp(-t / .022);
            p += hz * (1 + bend * .0578) / Rate; p -= (int)p; var x = p * 1024; var i = (int)x; var f = x - i;
            return (one[i] * (1 - f) + one[i + 1] * f) * Math.Min(1, t / rise) * (t < sec ? 1 : .5 + .5 * Math.Cos(Math.PI * (t - sec) / release));
        });
    }
    public static float[] Accordion(Pitch hz, double sec, double vel)
    {
        // Evens are a little weaker, and overtones fall off faster above 3200 Hz.
        Func<int, double> reed = h => Math.Pow(h, -1.05) * (h % 2 == 0 ? .8 : 1) / (1 + Math.Pow(h * hz / 3200, 2));
        // three reeds, two a little off
        return Blow(hz, sec, .022, .07, 0, 0, reed).Plus(Blow(hz * 1.0045, sec, .03, .07, 0, 0, reed), .42).Plus(Blow(hz * .9965, sec, .03, .07, 0, 0, reed), .3).Full();
    }
    public static float[] Whistle(Pitch hz, double sec, double vel)
    {
        var air = new Filter();
        air.Band(hz, 7);
        // The breath ends at sec, while the tone fades on for .06 s.
        return Blow(hz, sec, .028, .06, .2, .7, h => h == 1 ? 1 : h == 2 ? .05 : h == 3 ? .012 : 0)
            .Plus(Tone(sec, t => air.Run(Rnd()) * Math.Min(1, t / .01)).Full().Cut(sec - .05, .05), .06);
    }
    public static float[] Clarinet(Pitch hz, double sec, double vel)
        => Blow(hz, sec, .03, .06, .08, .15, h => (h % 2 == 1 ? 1 : .12) * Math.Pow(h, -1.15) / (1 + Math.Pow(h * hz / 2600, 2)));
    /// <summary>
    /// The two humps stay at 480 and 1150 Hz whatever the note: at 120 Hz the fourth overtone is
    /// the one lifted most.
    /// </summary>
    public static float[] Bassoon(Pitch hz, double sec, double vel) => Blow(hz, sec, .018, .05, .06, .3, h => Math.Pow(h, -.6)
        * (.25 + Math.Exp(-Math.Pow((h * hz - 480) / 220, 2)) + .4 * Math.Exp(-Math.Pow((h * hz - 1150) / 300, 2))) / (1 + Math.Pow(h * hz / 2200, 2)));
    /// A horn with a hand in the bell: each note opens and closes, "wah".
    public static float[] Horn(Pitch hz, double sec, double vel)
    {
        var s = Blow(hz, sec, .03, .08, .35, .5, h => Math.Pow(h, -.7) / (1 + Math.Pow(h * hz / 4000, 2))); var f = new Filter(); var i = 0;
        return Tone(s.Length / (double)Rate, t =>
        {
            // Retuned only every 16 samples, which spares sines. The cutoff goes from 350 Hz to
            // 1850 in the middle of the note and back.
            if (i % 16 == 0) f.Low2(350 + 1500 * Math.Pow(Math.Sin(Math.PI * Math.Clamp(t / (sec + .05), 0, 1)), 1.5), 1.6);
            // The guard covers a length that rounds differently on its way through seconds.
            return i < s.Length ? f.Run(s[i++]) : 0;
        }).Full();
    }

    /// Slide whistle: from half the pitch up to it.
    public static float[] Slide(Pitch hz, double sec, double vel)
    {
        double p = 0;
        return Tone(sec, t =>
        {
            var x = t / sec;
            // The exponent eases from -1 to 0: half the pitch at first, .707 of it midway, all of
            // it at the end.
            p += hz * Math.Pow(2, x * x * (3 - 2 * x) - 1) * (1 + .008 * Math.Sin(Tau * 6 * t)) / Rate;
            return (Math.Sin(Tau * p) + .08 * Math.Sin(Tau * 2 * p)) * Math.Min(1, t / .02);
        }).Cut(sec - .04, .04);
    }

    // Drums: what a kitchen drawer gives. The strength also sets the colour.
    public static float[] Kick(double vel) => Blip(130, 52, .075).Plus(Hiss(.01, 300, 1500, .001, .003), .15);
    public static float[] Cork(double vel) => Blip(330, 1050, .022).Plus(Hiss(.01, 500, 3000, .0005, .002), .2);
    public static float[] Tub(double vel) => Blip(260, 150, .05).Plus(Hiss(.05, 400, 3000, .001, .014), .5 * vel);
    public static float[] Brush(double vel) => Hiss(.2, 1100, 4500 + 3000 * vel, .004, .045).Plus(Blip(230, 180, .025), .35 * vel);
    public static float[] Shaker(double vel) => Hiss(.07, 5200, 12000, .014, .012 + .012 * vel);
    public static float[] Spoons(double vel) => Ring(1900, (1, 1, .05), (1.53, .7, .04), (2.37, .5, .03)).Plus(Wood(950, .03), .5);
    public static float[] Clap(double vel)
    {
        var s = Hiss(.16, 800, 3800, .001, .035);
        foreach (var ms in new[] { .011, .021 }) s = new float[(int)(ms * Rate)].Plus(Hiss(.02, 900, 4200, .0005, .005), .7).Plus(s, 1);
        // The layers add up past 1, so the peak is brought back.
        return s.Full();
    }
}

sealed class Filter
{
    /// <summary>
    /// Without tuning, input passes unchanged. The x and y fields are the memory of one signal: use
    /// a separate filter for each.
    /// </summary>
    double b0 = 1, b1, b2, a1, a2, x1, x2, y1, y2;
    public double Run(double x) { var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2; x2 = x1; x1 = x; y2 = y1; y1 = y; return y; }
    void Set(double n0, double n1, double n2, double d0, double d1, double d2)
    {
        // Dividing by d0 here spares Run a division per sample. The memory is left alone, so a
        // running filter can be retuned.
        b0 = n0 / d0;
        b1 = n1 / d0;
        b2 = n2 / d0;
        a1 = d1 / d0;
        a2 = d2 / d0;
    }
    public void Low2(double hz, double q = .707)
    {
        // Gain is 1 at 0 Hz; a q above .707 lifts the region around hz.
        double w = Tau * hz / Rate, c = Math.Cos(w), a = Math.Sin(w) / 2 / q;
        Set((1 - c) / 2, 1 - c, (1 - c) / 2, 1 + a, -2 * c, 1 - a);
    }
    public void Band(double hz, double q)
    {
        // Gain is 1 at hz, and a larger q narrows the band: q = 7 at 440 Hz is about 63 Hz wide.
        double w = Tau * hz / Rate, c = Math.Cos(w), a = Math.Sin(w) / 2 / q;
        Set(a, 0, -a, 1 + a, -2 * c, 1 - a);
    }
    /// One resonance of a mouth, even at low pitches.
    public void Resonance(double hz, double width)
    {
        // The width in Hz sets how fast the resonance dies. The first factor in Set makes the gain
        // 1 at 0 Hz.
        double r = Math.Exp(-Math.PI * width / Rate), c = 2 * r * Math.Cos(Tau * hz / Rate);
        Set(1 - c + r * r, 0, 0, 1, -c, r * r);
    }
    public static Filter Low(double hz) { var f = new Filter(); f.Low2(hz); return f; }
    public static Filter High(double hz)
    {
        var f = new Filter();
        double w = Tau * hz / Rate, c = Math.Cos(w), a = Math.Sin(w) / 1.414;
        f.Set((1 + c) / 2, -1 - c, (1 + c) / 2, 1 + a, -2 * c, 1 - a);
        return f;
    }
    /// The two filters of the loudness measure (ITU-R BS.1770).
    public static Filter[] Ear()
    {
        // Worked out from Rate, so the curve follows the sample rate. The shelf leaves lows at 1
        // and raises highs by v, about 1.58.
        double k = Math.Tan(Math.PI * 1681.974450955533 / Rate), q = .7071752369554196, v = Math.Pow(10, 3.999843853973347 / 20), w = Math.Pow(v, .4996667741545416);
        var shelf = new Filter();
        shelf.Set(v + w * k / q + k * k, 2 * (k * k - v), v - w * k / q + k * k, 1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k);
        k = Math.Tan(Math.PI * 38.13547087602444 / Rate);
        q = .5003270373238773;
        var low = new Filter();
        var d = 1 + k / q + k * k;
        // Set divides by d, which leaves 1, -2, 1 on top.
        low.Set(d, -2 * d, d, d, 2 * (k * k - 1), 1 - k / q + k * k);
        return [shelf, low];
    }
}
