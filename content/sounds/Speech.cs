// A pulse from the throat through five resonances of the mouth.
sealed record Speaker(double Pitch, double Size, double Vibrato = .1, double Breath = .05, double Growl = 0);

static class Speech
{
    // Sound: resonances 1 to 3, voice, breath, hiss.
    static readonly Dictionary<char, double[]> Sounds = new()
    {
        ['a'] = [760, 1180, 2500, 1, 0, 0], ['e'] = [500, 1850, 2500, 1, 0, 0], ['i'] = [300, 2200, 2950, .9, 0, 0],
        ['o'] = [500, 860, 2450, 1, 0, 0], ['u'] = [320, 800, 2250, .9, 0, 0],
        ['U'] = [620, 1200, 2400, 1, 0, 0], ['m'] = [260, 1050, 2200, .55, 0, 0], ['l'] = [360, 1250, 2700, .75, 0, 0], ['r'] = [420, 1250, 1650, .9, 0, 0],
        ['h'] = [0, 0, 0, .12, .7, 0], ['p'] = [0, 0, 0, 0, 0, 0], ['f'] = [0, 0, 0, 0, 0, 1], ['_'] = [0, 0, 0, 0, 0, 0],
    };

    /// <summary>
    /// "a200+3&gt;-2*.8" is an a of 200 ms that slides from 3 semitones above the speaker's pitch
    /// to 2 below, at level .8. At least one part needs resonances and one a signed start pitch, or
    /// First throws.
    /// </summary>
    public static float[] Say(Speaker who, string text)
    {
        var parts = Regex.Matches(text, @"(\w)(\d+)([+-]\d+)?(>[+-]?\d+)?(\*[.\d]+)?").Select(x => (sound: Sounds[x.Groups[1].Value[0]], ms: int.Parse(x.Groups[2].Value),
            from: Number(x.Groups[3], double.NaN), to: Number(x.Groups[4], Number(x.Groups[3], double.NaN)), level: Number(x.Groups[5], 1))).ToArray();
        static double Number(Group g, double none) => g.Success ? double.Parse(g.Value.TrimStart('>', '*'), CultureInfo.InvariantCulture) : none;
        // one value each millisecond
        var total = parts.Sum(p => p.ms);
        // Tracks 0 to 2 hold resonances, 3 to 5 voice, breath and hiss, 6 the tune in semitones.
        // The extra 60 ms cover the 55 ms rendered past the last part.
        var tracks = Enumerable.Range(0, 7).Select(_ => new double[total + 60]).ToArray();
        for (int i = 0, t = 0; i < parts.Length; t += parts[i++].ms)
        {
            // breath takes the shape of what follows
            var shape = parts.Skip(i).Concat(parts.Reverse()).First(p => p.sound[0] > 0).sound;
            // A part without a pitch holds the start pitch of the next one that has it, or of the
            // last such part if none follows.
            var tune = parts.Skip(i).Concat(parts.Reverse()).First(p => !double.IsNaN(p.from)); var sings = !double.IsNaN(parts[i].from);
            for (var k = t; k < (i == parts.Length - 1 ? total + 60 : t + parts[i].ms); k++)
            {
                for (var f = 0; f < 3; f++) tracks[f][k] = shape[f] * who.Size;
                // runs out of breath at the end
                for (var f = 3; f < 6; f++) tracks[f][k] = parts[i].sound[f] * parts[i].level * Math.Clamp((total + 20 - k) / 80.0, 0, 1);
                tracks[6][k] = sings ? tune.from + (tune.to - tune.from) * Math.Min(1, (k - t) / (double)parts[i].ms) : tune.from;
            }
        }
        // Averaging twice rounds the corners of the steps. Loudness gets the narrowest window, so
        // consonants stay short while resonances and tune glide.
        for (var f = 0; f < 7; f++) tracks[f] = Smooth(Smooth(tracks[f], f < 3 ? 22 : f == 6 ? 28 : 7), f < 3 ? 22 : f == 6 ? 28 : 7);

        var mouth = Enumerable.Range(0, 5).Select(_ => new Filter()).ToArray();
        var lips = Filter.High(1400);
        var dark = Filter.Low(6500);
        double before = 0;
        double phase = 0, drift = 0, rough = 1; var n = 0;
        return Tone((total + 55) / 1000.0, t =>
        {
            var ms = (int)(t * 1000); double V(int f) => tracks[f][ms];
            // The filters are retuned every 24 samples, the first included, so they are set before
            // they run.
            if (n++ % 24 == 0) for (var f = 0; f < 5; f++) mouth[f].Resonance(f < 3 ? V(f) : (f == 3 ? 3400 : 4200) * who.Size, 70 + 25 * f);
            drift += .002 * (Rnd() - drift * .5); double pulse = 0;
            var hz = who.Pitch * Math.Pow(2, (V(6) + who.Vibrato * Math.Sin(Tau * 5.5 * t) + drift * 3) / 12);
            // four steps a sample keep it clean
            for (var k = 0; k < 4; k++)
            {
                // Subtracting 1 keeps the remainder, so the pitch isn't rounded to whole steps.
                // The roughness is drawn once a cycle, giving each pulse its own strength.
                phase += hz / Rate / 4; if (phase >= 1) { phase -= 1; rough = 1 - who.Growl * Rnd(0, 1); }
                // The pulse fills .62 of the cycle: it rises to a third, falls to -1 and snaps
                // back to 0. Its two halves cancel out, leaving no constant offset.
                var x = phase / .62; if (x < 1) pulse += (2 * x - 3 * x * x) * .25 * rough;
            }
            var source = dark.Run(pulse * V(3) + Rnd() * (V(4) * .25 + V(3) * who.Breath * (phase < .62 ? 1 : .3)));
            foreach (var f in mouth) source = f.Run(source);
            // the lips brighten it
            var voice = source - .85 * before;
            // Keeps the filtered source, not the brightened voice, since the next sample is
            // compared with it.
            before = source;
            return voice + lips.Run(Rnd()) * (V(5) * .05 + V(4) * .02 + V(3) * .003);
        }).Full();
    }

    /// <summary>
    /// Reads from x and writes to a new array, so no average includes values already smoothed. Past
    /// the ends the edge value repeats, which keeps them from sagging towards zero.
    /// </summary>
    static double[] Smooth(double[] x, int w)
    {
        var o = new double[x.Length];
        for (var i = 0; i < x.Length; i++)
        {
            double s = 0;
            for (var k = -w; k <= w; k++) s += x[Math.Clamp(i + k, 0, x.Length - 1)];
            o[i] = s / (2 * w + 1);
        }
        return o;
    }
}
