// Bars, chords, tunes and grooves. All patterns are one bar long; their number of signs divides the bar.
sealed class Song(Mix mix, double bpm, int beats, double swing, string name)
{
    /// <summary>
    /// Root, Low and Tones are pitch classes from 0 to 11, with no octave. Tones starts at the
    /// root, an order Bass relies on; Low differs from Root only in a slash chord.
    /// </summary>
    readonly record struct Chord(int Root, int Low, int[] Tones);
    readonly record struct Note(string Player, double From, double To, int Key);
    /// <summary>
    /// ChordAt repeats this progression for as long as the song runs. Strum, Pick, Bass and Check
    /// read it, so Chords must be called before them.
    /// </summary>
    readonly List<Chord[]> bars = [];
    readonly List<Note> notes = [];
    // where the bass player's hand is
    int last = Key("e2");
    public Mix Mix => mix;

    /// <summary>
    /// Semitones above the root, keyed by what follows the root's name; a suffix not listed here
    /// throws.
    /// </summary>
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11],
        ["6"] = [0, 4, 7, 9], ["sus4"] = [0, 5, 7], ["dim"] = [0, 3, 6],
    };

    /// Seconds of a beat counted from the start; off-beats come late by the swing.
    public double At(double beat)
    {
        // The tiny push lets 2.9999999999 count as beat 3; the remainder then falls just below
        // zero, so it is held at 0.
        double whole = Math.Floor(beat + 1e-9), p = Math.Max(0, beat - whole);
        // swing is the share of the beat before the off-beat, .5 being straight. With .6 at 120
        // bpm, beat 2.5 becomes 2.6 and lands at 1.3 seconds.
        return (whole + (p < .5 ? p * 2 * swing : swing + (p - .5) * 2 * (1 - swing))) * 60 / bpm;
    }

    /// "C | Am7 D7 | G/B": bars, each shared evenly by its chords.
    public Song Chords(string text)
    {
        foreach (var bar in text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            bars.Add(bar.Split(' ').Select(c =>
            {
                // Only sharps are read: the b of "Bb" would end up in the suffix and find no entry
                // in Kinds.
                var x = Regex.Match(c, "^([A-G]#?)(.*?)(/([A-G]#?))?$");
                var root = Key(x.Groups[1].Value + "0") % 12;
                return new Chord(root, x.Groups[4].Success ? Key(x.Groups[4].Value + "0") % 12 : root, Kinds[x.Groups[2].Value].Select(t => (root + t) % 12).ToArray());
            }).ToArray());
        return this;
    }

    Chord ChordAt(double beat)
    {
        var bar = bars[(int)(beat / beats + 1e-6) % bars.Count];
        // With 4 beats and "Am7 D7" in bar 1, beat 6 is 1.5 bars, and .5 * 2 picks D7. A beat a
        // hair before the bar line wraps to the first chord, because the line above has already
        // moved to the next bar.
        return bar[(int)((beat / beats % 1 + 1e-6) * bar.Length) % bar.Length];
    }

    /// A melody, note by note.
    public void Tune(int bar, Inst inst, string text, double gain, double pan = 0, double wet = .2)
    {
        double beat = bar * beats, len = 1;
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|")
            {
                // The tolerance covers rounding only: three notes of .333 in place of one beat
                // make a 4-beat bar fail.
                if (Math.Abs(beat / beats - Math.Round(beat / beats)) > 1e-6) throw new($"{name}: bar line in the wrong place at bar {beat / beats:0.00}: {text}");
                continue;
            }
            var part = word.Split(':');
            // A length stays in force for the following notes and rests until another is given.
            if (part.Length > 1) len = double.Parse(part[1], CultureInfo.InvariantCulture);
            if (part[0] != "-")
            {
                var accent = beat % 1 < .01 ? 1 : .86;                                                     // lean on the beat
                // The length is taken between two swung times, so a note still ends just before
                // the next one. The accent counts twice, in the playing and in the gain.
                mix.Add(At(beat) + Rnd(0, .006), inst(Hz(part[0]), (At(beat + len) - At(beat)) * .96, accent * Rnd(.86, 1)), gain * accent, pan, wet);
                notes.Add(new(inst.Method.Name, beat, beat + len, Key(part[0])));
            }
            beat += len;
        }
    }

    /// Strummed chords: D down, U up, u light up, c short and damped.
    public void Strum(int bar, int count, string pattern, Inst inst, double gain, double pan = 0, string low = "c4") => Play(bar, count, pattern, low, (sign, at, len, keys) =>
    {
        var up = sign is 'U' or 'u'; var soft = sign is 'u' ? .55 : sign is 'c' ? .8 : 1; var order = up ? keys.Reverse().Take(3) : keys;
        var t = at;
        foreach (var k in order)
        {
            mix.Add(t, inst(Hz(k), sign == 'c' ? .09 : Math.Min(len, 1.6), soft), gain * soft * .6, pan, .12);
            t += up ? .007 : .011;
        }
        if (sign == 'c') mix.Add(at, Hiss(.03, 1500, 5000, .001, .008), gain * .25, pan, .05);
    });

    /// Single notes of the chord: 1 is the lowest string, 4 the highest.
    public void Pick(int bar, int count, string pattern, Inst inst, double gain, double pan = 0, string low = "c4") => Play(bar, count, pattern, low, (sign, at, len, keys) =>
        mix.Add(at + Rnd(0, .006), inst(Hz(keys[sign - '1']), Math.Max(len, .9), Rnd(.6, .8)), gain * (sign == '1' ? 1 : .8), pan, .18));

    void Play(int bar, int count, string pattern, string low, Action<char, double, double, int[]> hit)
    {
        // Hides the bass hand of the same name; each call starts with no earlier chord to stay
        // close to.
        int[] last = null;
        for (var i = 0; i < count * pattern.Length; i++)
        {
            var sign = pattern[i % pattern.Length]; if (sign == '.') continue;
            // Dots lengthen the sign before them: in "D..U" the D lasts three steps. The run may
            // cross into the next repeat but stops at the end of the last.
            var n = 1; while (i + n < count * pattern.Length && pattern[(i + n) % pattern.Length] == '.') n++;
            double beat = (bar + (double)i / pattern.Length) * beats, step = (double)beats / pattern.Length;
            last = Voicing(ChordAt(beat), Key(low), last);
            hit(sign, At(beat), At(beat + n * step) - At(beat), last);
        }
    }

    /// Four strings from "low" up; takes the inversion that moves the fingers least.
    static int[] Voicing(Chord c, int low, int[] last)
    {
        IEnumerable<int[]> all = Enumerable.Range(0, c.Tones.Length).Select(first =>
        {
            // For low 60 and tones 0 4 7 the search starts at 58 and first finds 60 64 67 72; a
            // triad doubles its first tone an octave up.
            var keys = new int[4]; var k = low - 2;
            for (var i = 0; i < 4; i++) { var tone = c.Tones[(first + i) % c.Tones.Length]; while (k % 12 != tone) k++; keys[i] = k; }
            return keys;
        });
        // After 60 64 67 72, tones 5 9 0 become 60 65 69 72, which moves 3 semitones in all
        // against 20 and 36 for the others.
        return all.MinBy(v => last == null ? v[3] : v.Zip(last, (a, b) => Math.Abs(a - b)).Sum());
    }

    /// Bass: 1 root, 3 and 5 of the chord, a = a step that leads to the next bar's root.
    public void Bass(int bar, int count, string pattern, double gain)
    {
        for (var i = 0; i < count * pattern.Length; i++)
        {
            var sign = pattern[i % pattern.Length]; if (sign == '.') continue;
            var n = 1; while (i + n < count * pattern.Length && pattern[(i + n) % pattern.Length] == '.') n++;
            double beat = (bar + (double)i / pattern.Length) * beats, step = (double)beats / pattern.Length;
            var c = ChordAt(beat);
            var tone = sign switch { '3' => c.Tones[1], '5' => c.Low == c.Root ? c.Tones[2] : c.Root, _ => c.Low };
            var next = ChordAt((Math.Floor(beat / beats + 1e-6) + 1) * beats).Low;
            var key = Near(sign == 'a' ? next : tone, last);
            // Comes from the side the hand is on: from 40 to a target of 36 it tries 38, and 37 if
            // 38 is outside the scale. A hand already on the target drops five semitones, or four.
            if (sign == 'a') { var from = key; key += last > from ? 2 : last < from ? -2 : -5; if (!Scale(key)) key += last > from ? -1 : 1; }
            mix.Add(At(beat) + Rnd(0, .004), Synth.Bass(Hz(key), (At(beat + n * step) - At(beat)) * .92, 1), gain * (sign is '1' ? 1 : .85), 0, .04);
            last = key;
        }
        // Finds the tone between 28 and 39, then goes up an octave if that is nearer the hand and
        // not above 46. The tone must be 0 to 11, or the search would not end.
        static int Near(int tone, int last)
        {
            var k = 28;
            while (k % 12 != tone) k++;
            while (Math.Abs(k + 12 - last) < Math.Abs(k - last) && k + 12 <= 46) k += 12;
            return k;
        }
        // A pitch belongs to the scale if the chords of the whole progression contain it at least
        // three times, repeated chords included.
        bool Scale(int k) => bars.SelectMany(b => b).SelectMany(c => c.Tones).Count(t => t == k % 12) > 2;
    }

    /// Drums: X strong, x normal, o light.
    public void Beat(int bar, int count, string pattern, Func<double, float[]> drum, double gain, double pan = 0)
    {
        for (var i = 0; i < count * pattern.Length; i++)
            if (pattern[i % pattern.Length] is var sign and not '.')
            {
                // The strength shapes the drum's sound and scales its gain too, so a light hit
                // ends up at about a fifth of the gain.
                var v = (sign == 'X' ? 1 : sign == 'x' ? .8 : .45) * Rnd(.9, 1);
                mix.Add(At((bar + (double)i / pattern.Length) * beats) + Rnd(0, .004), drum(v), gain * v, pan, .06);
            }
    }

    /// Says where a long note rubs: a semitone above a tone of its chord, or a semitone from another player's long note.
    public void Check()
    {
        foreach (var n in notes.Where(n => n.To - n.From >= 1))
        {
            // Adding 11 gives the semitone below: key 65 over tones 0 4 7 is a 5, and 76 % 12 = 4
            // is in the chord, so it is reported. Only the chord at the note's start counts.
            if (!ChordAt(n.From).Tones.Contains(n.Key % 12) && ChordAt(n.From).Tones.Contains((n.Key + 11) % 12))
                Console.WriteLine($"  {name}: bar {(int)(n.From / beats)} beat {n.From % beats + 1}: {n.Player} {Spell(n.Key)} rubs against its chord");
            // Looking only at higher keys reports a pair once, from its lower note. 13 is a
            // semitone plus an octave.
            foreach (var o in notes.Where(o => o.Key > n.Key && Math.Min(o.To, n.To) - Math.Max(o.From, n.From) >= .75 && (o.Key - n.Key) is 1 or 13))
                Console.WriteLine($"  {name}: bar {(int)(n.From / beats)} beat {n.From % beats + 1}: {n.Player} {Spell(n.Key)} rubs against {o.Player} {Spell(o.Key)}");
        }
    }
}
