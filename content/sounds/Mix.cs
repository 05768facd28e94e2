// The list of sounds, the table they are laid on, and the way out to the file.
/// The build renders all but the long ones, which lie beside this file as OGG.
sealed record Sound(string Name, double Loud, double Loop, int Channels, Action<Mix> Make, bool IsLong = false);

sealed class Book : List<Sound>
{
    /// A short effect, one channel.
    public void Fx(string name, double loud, Action<Mix> make) => Add(new(name, loud, 0, 1, make));
    /// A loop of noises, one channel.
    public void Loop(string name, double seconds, double loud, Action<Mix> make) => Add(new(name, loud, seconds, 1, make));
    /// A few bars with an end, two channels.
    public void Jingle(string name, double loud, Action<Mix> make) => Add(new(name, loud, 0, 2, make));
    /// The same, but long.
    public void Finale(string name, double loud, Action<Mix> make) => Add(new(name, loud, 0, 2, make, true));
    /// A piece that loops, two channels.
    public void Song(string name, double loud, double bpm, int beats, int bars, double swing, Action<Song> make) =>
        Add(new(name, loud, bars * beats * 60 / bpm, 2, m => { var s = new Song(m, bpm, beats, swing, name); make(s); s.Check(); }, true));
}

sealed class Mix
{
    // left, right, and what goes to the room
    readonly float[][] lanes = [new float[Rate], new float[Rate], new float[Rate], new float[Rate]];
    int end;
    /// Seconds until the room is silent.
    public double Room = .4;

    /// Lays samples at a second; pan -1 left to 1 right; wet = share that also goes to the room.
    public void Add(double at, float[] s, double gain = 1, double pan = 0, double wet = .1)
    {
        var from = (int)(at * Rate); end = Math.Max(end, from + s.Length);
        if (end > lanes[0].Length) for (var i = 0; i < 4; i++) Array.Resize(ref lanes[i], end * 3 / 2);
        double l = Math.Sqrt(2) * Math.Cos((pan + 1) * Math.PI / 4) * gain, r = Math.Sqrt(2) * Math.Sin((pan + 1) * Math.PI / 4) * gain;
        float fl = (float)l, fr = (float)r, wl = (float)(l * wet), wr = (float)(r * wet);
        for (var i = 0; i < s.Length; i++)
        {
            var x = s[i];
            lanes[0][from + i] += x * fl;
            lanes[1][from + i] += x * fr;
            lanes[2][from + i] += x * wl;
            lanes[3][from + i] += x * wr;
        }
    }

    /// A steady sound under a loop: what is longer than the loop is faded into its start.
    public void Bed(double loop, float[] s, double gain, bool alike = false)
    {
        int n = (int)(loop * Rate), x = s.Length - n;
        for (var i = 0; i < x; i++)
        {
            var p = (double)i / x;
            s[i] *= (float)(alike ? p : Math.Sin(p * Math.PI / 2));
            s[n + i] *= (float)(alike ? 1 - p : Math.Cos(p * Math.PI / 2));
        }
        Add(0, s, gain, 0, 0);
    }

    /// Both channels with the room in them: eight echoes a side, blurred four times.
    public float[][] Finish()
    {
        var n = end + (int)(Room * Rate); int[] echo = [1116, 1188, 1277, 1356, 1422, 1491, 1557, 1617], blur = [556, 441, 341, 225];
        return [.. Enumerable.Range(0, 2).Select(side =>
        {
            float[] dry = lanes[side], send = lanes[2 + side], wet = new float[n], o = new float[n];
            foreach (var e in echo)
            {
                var line = new float[e + side * 23]; var keep = (float)Math.Pow(.001, line.Length / (Room * Rate)); float low = 0;
                for (int i = 0, k = 0; i < n; i++, k = k + 1 == line.Length ? 0 : k + 1)
                {
                    var y = line[k];
                    wet[i] += y;
                    low = y * .7f + low * .3f;
                    line[k] = (i < end ? send[i] : 0) + low * keep;
                }
            }
            foreach (var b in blur)
            {
                var line = new float[b + side * 23];
                for (int i = 0, k = 0; i < n; i++, k = k + 1 == line.Length ? 0 : k + 1)
                {
                    var y = line[k];
                    var x = wet[i];
                    wet[i] = y - x;
                    line[k] = x + y * .5f;
                }
            }
            // wet 1 = as loud as dry
            var hum = Filter.High(30);
            var rumble = Filter.High(220);
            var even = .8 * Math.Sqrt((1 - Math.Pow(.001, 2 * 1378 / (Room * Rate))) / echo.Length);
            for (var i = 0; i < n; i++) o[i] = (float)hum.Run((i < end ? dry[i] : 0) + even * rumble.Run(wet[i]));
            return o;
        })];
    }
}

static class Master
{
    public static void Render(Sound s, string dir)
    {
        Seed(s.Name);
        var mix = new Mix(); s.Make(mix);
        var x = mix.Finish(); var loop = s.Loop > 0;
        if (s.Channels == 1) { for (var i = 0; i < x[0].Length; i++) x[0][i] = (x[0][i] + x[1][i]) / 2; x = [x[0]]; }
        // the tail sounds on under the start
        if (loop) x = [.. x.Select(c => Fold(c, (int)Math.Round(s.Loop * Rate)))];
        for (var round = 0; round < 3; round++)
        {
            var gain = Math.Pow(10, (s.Loud - Loudness(x, loop && s.Loop > 10)) / 20);
            foreach (var c in x) for (var i = 0; i < c.Length; i++) c[i] *= (float)gain;
            Limit(x, .84, loop);
        }
        if (!loop) x = Trim(x);
        var file = Path.Combine(dir, s.Name + ".wav"); Directory.CreateDirectory(Path.GetDirectoryName(file)); Save(file, x);
        var peak = x.Max(c => c.Max(Math.Abs));
        Console.WriteLine($"{s.Name,-26}{(double)x[0].Length / Rate,7:0.00} s{(loop ? " loop" : "     ")}"
            + $"{Loudness(x, loop && s.Loop > 10),7:0.0} LUFS{20 * Math.Log10(peak),6:0.0} dB");
        if (x[0].Length > 5 * Rate && x.Length == 2)
            try { Process.Start("oggenc", ["-Q", "-q", "5", "--serial", "1", "-o", Path.ChangeExtension(file, ".ogg"), file]).WaitForExit(); }
            catch (System.ComponentModel.Win32Exception) { }
    }

    static float[] Fold(float[] x, int n) { var o = new float[n]; for (var i = 0; i < x.Length; i++) o[i % n] += x[i]; return o; }

    /// Loudness as heard from two speakers: of a whole piece, or of the loudest 0.4 s of an effect.
    static double Loudness(float[][] x, bool whole)
    {
        int step = Rate / 10, n = x[0].Length; var blocks = new double[n / step + 5];
        foreach (var c in x)
        {
            var ear = Filter.Ear();
            for (var i = 0; i < n; i++)
            {
                var y = ear[1].Run(ear[0].Run(c[i]));
                blocks[i / step + 3] += y * y * (3 - x.Length) / step;
            }
        }
        var windows = Enumerable.Range(0, blocks.Length - 3).Select(i => (blocks[i] + blocks[i + 1] + blocks[i + 2] + blocks[i + 3]) / 4).Where(p => p > 1e-7).ToArray();
        if (!whole) return Db(windows.Max());
        var gate = windows.Average() / 10; return Db(windows.Where(p => p > gate).Average());
        static double Db(double power) => -.691 + 10 * Math.Log10(power);
    }

    /// Turns peaks down for 5 ms before and after, smoothly; a loop is treated as the circle it is.
    static void Limit(float[][] x, double top, bool loop)
    {
        int n = x[0].Length, w = 220; var need = new float[n + 4 * w]; if (x.Max(c => c.Max(Math.Abs)) <= top) return;
        int Src(int i) => loop ? ((i % n) + n) % n : Math.Clamp(i, 0, n - 1);
        for (var i = 0; i < need.Length; i++)
        {
            var k = Src(i - 2 * w);
            float p = 0;
            foreach (var c in x) p = Math.Max(p, Math.Abs(c[k]));
            need[i] = p > top ? (float)(top / p) : 1;
        }
        var least = new float[need.Length]; var queue = new LinkedList<int>();
        for (var i = 0; i < need.Length; i++)
        {
            while (queue.Count > 0 && need[queue.Last.Value] >= need[i]) queue.RemoveLast(); queue.AddLast(i);
            if (queue.First.Value < i - 2 * w) queue.RemoveFirst(); if (i >= w) least[i - w] = need[queue.First.Value];
        }
        double sum = 0; for (var i = w; i < 3 * w + 1; i++) sum += least[i];
        for (var i = 0; i < n; i++)
        {
            var g = (float)(sum / (2 * w + 1));
            foreach (var c in x) c[i] *= g;
            sum += i + 3 * w + 1 < need.Length - w ? least[i + 3 * w + 1] - least[i + w] : 0;
        }
    }

    /// Cuts silence at both ends, so that a sound starts at once.
    static float[][] Trim(float[][] x)
    {
        var top = x.Max(c => c.Max(Math.Abs)); int a = 0, b = x[0].Length - 1;
        while (x.All(c => Math.Abs(c[a]) < top * .07)) a++; a = Math.Max(0, a - 44); while (x.All(c => Math.Abs(c[b]) < top * .003)) b--;
        return [.. x.Select(c =>
        {
            var o = c[a..(b + 1)];
            var fade = Math.Min(o.Length / 4, 900);
            for (var i = 0; i < fade; i++) o[^(i + 1)] *= (float)i / fade;
            for (var i = 0; i < 20 && a > 0; i++) o[i] *= i / 20f;
            return o;
        })];
    }

    static void Save(string file, float[][] x)
    {
        int n = x[0].Length, ch = x.Length; using var w = new BinaryWriter(File.Create(file));
        w.Write("RIFF"u8);
        w.Write(36 + n * ch * 2);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        w.Write((short)1);
        w.Write((short)ch);
        w.Write(Rate);
        w.Write(Rate * ch * 2);
        w.Write((short)(ch * 2));
        w.Write((short)16);
        w.Write("data"u8); w.Write(n * ch * 2);
        for (var i = 0; i < n; i++) foreach (var c in x) w.Write((short)Math.Round(Math.Clamp(c[i], -1, 1) * 32767));
    }
}
