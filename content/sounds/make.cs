// make.cs: the instrument and the score of the game. Renders 44.1 kHz 16-bit WAV. The build does it whenever this file changes.
//
//   dotnet run --project tools/SoundRenderer -- OUTDIR            everything but the long pieces
//   dotnet run --project tools/SoundRenderer -- OUTDIR NAME       only the sounds whose name contains NAME, music too (also as OGG when oggenc is installed)
//
// The long stereo pieces lie beside this file as OGG: after a change to the music render them by name and replace them.
//
// Order of this file: Effects, Kitchen, Voices, Music (the score), then the tools they are written with:
// Song (chords, tunes, grooves), Synth (instruments), Speech (the customers' voice), Mix and Master.
// The same input gives the same bytes: all chance comes from the sound's own name.


using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using static Synth;

var outDir = args.Length > 0 ? args[0] : "out";
var wanted = args.Length > 1 ? args[1] : "";
var clock = Stopwatch.StartNew();
Directory.CreateDirectory(outDir);

var book = new Book();
Effects.Write(book);
Kitchen.Write(book);
Voices.Write(book);
Music.Write(book);

var todo = book.Where(s => wanted == "" ? !s.IsLong : s.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)).OrderByDescending(s => s.Loop).ToList();
Parallel.ForEach(todo, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, s => Master.Render(s, outDir));
Console.WriteLine($"{todo.Count} sounds in {clock.Elapsed.TotalSeconds:0.0} s");

// ---------------------------------------------------------------------------------------------------------------
// Effects. To add one: b.Fx(name, loudness in LUFS, m => { m.Add(second, instrument, gain); ... });
// Screens use the notes D E G A (they fit every piece); the kitchen adds B.
// ---------------------------------------------------------------------------------------------------------------
static class Effects
{
    // The swirl: five notes that circle "do" in ever smaller arcs. Low so, high mi, la, re, do.
    public static readonly string[] Swirl = ["d5", "b5", "e5", "a5", "g5"];

    public static void Write(Book b)
    {
        // Buttons and screens: wood and enamel, soft and short.
        b.Fx("Sound_Click_Button", -20, m => { m.Add(0, Wood("g5", .05)); m.Add(0, Mug("d6", .1), .3); });
        b.Fx("Sound_Upgrade_Item_Click", -20, m => { m.Add(0, Wood("a5", .05), .8); m.Add(.005, Mug("e6", .2), .4); });
        b.Fx("Open_Popup", -19, m =>
        {
            m.Add(0, Hiss(.22, 700, 3500, .05, .05), .22);
            m.Add(0, Marimba("g5", .3, .8), .8); m.Add(.07, Marimba("d6", .4, .8), .9); m.Add(.07, Mug("d6", .2), .2);
        });
        b.Fx("Close_Popup", -20, m => { m.Add(0, Marimba("d6", .3, .7), .8); m.Add(.07, Marimba("g5", .4, .7), .9); });
        b.Fx("Sound_Fly_Item", -18, m =>
        {
            m.Add(0, Whoosh(.5, 500, 4200), .5);
            Run(m, .02, .055, .3, Marimba, "d5", "e5", "g5", "a5", "d6", "e6", "g6");
        });
        b.Fx("Reward_Land", -19, m => { m.Add(0, Wood("d5", .05), .6); m.Add(0, Marimba("g5", .3, .8), .7); m.Add(.05, Glock("d7", .5, .6), .4); m.Add(0, Hiss(.07, 700, 3000, .003, .02), .3); });
        b.Fx("Tik_Tok", -18, m =>
        {
            m.Add(0, Wood("g6", .05)); m.Add(.13, Wood("d6", .06)); m.Add(.26, Wood("g6", .05)); m.Add(.39, Wood("d6", .06));
            m.Add(.52, Glock("g6", .8, .8), .5); m.Add(.52, Mug("d7", .3), .2);
        });
        b.Fx("Tutorial_Appear", -18, m => { m.Add(0, Whistle("d6", .12, .8)); m.Add(.13, Whistle("g6", .3, .9)); m.Add(.13, Glock("g5", .5, .6), .4); });
        b.Fx("Achievement_Alert", -16, m =>
        {
            m.Add(0, Bell("d6", .9), .8); m.Add(.12, Bell("g6", 1.2)); m.Add(.12, Marimba("g5", .5, .8), .6);
            for (var i = 0; i < 5; i++) m.Add(.25 + i * .06, Glock(new[] { "d7", "e7", "g7", "a7", "d8" }[i], .4, .5), .16);
        });
        b.Fx("Sound_Error", -17, m =>
        {
            foreach (var at in new[] { 0, .14 }) { m.Add(at, Bassoon("e3", .09, .9)); m.Add(at, Bassoon("a#2", .09, .9), .7); m.Add(at, Wood("e4", .06), .5); }
        });

        // Customers and dishes: each has a band of its own, because they ring together.
        b.Fx("NewCusOrder", -16, m => { m.Add(0, Bell("g6", .7)); m.Add(.11, Bell("d6", 1)); m.Add(0, Spoons(.8), .15); });        // the shop door
        b.Fx("Bubble_Order", -19, m => { m.Add(0, Blip(480, 900, .06)); m.Add(.05, Blip(800, 1300, .045), .45); });
        b.Fx("Sound_Tap_Food", -18, m => { m.Add(0, Blip(330, 196, .07)); m.Add(0, Wood("d5", .04), .6); m.Add(0, Hiss(.04, 800, 2500, .001, .012), .25); });
        b.Fx("Tap_To_Serve", -17, m =>
        {
            m.Add(0, Wood("d6", .03), .5); m.Add(0, Hiss(.12, 1400, 3800, .012, .03), .5);                        // the plate slides over
            m.Add(.07, Mug("d6", .22)); m.Add(.07, Marimba("d6", .3, .9), .6);                                    // and is there
        });
        b.Fx("CompletedWholeOrder", -16, m =>
        {
            Run(m, 0, .075, .9, Marimba, "g4", "b4", "d5", "g5");
            m.Add(.225, Accordion("g4", .22, .7), .35); m.Add(.225, Accordion("b4", .22, .7), .35); m.Add(.225, Shaker(1), .3);
        });
        b.Fx("Sound_Cook_Done", -16, m => { m.Add(0, Bell("d7", .8)); m.Add(.1, Bell("d7", .9), .8); });          // ting-ting, the kitchen timer
        b.Fx("Sound_Burned", -17, m =>
        {
            m.Add(0, Hiss(.9, 1500, 6500, .003, .22), .45); m.Add(0, Blip(150, 62, .25), .8);
            m.Add(.08, Bassoon("e3", .16, .8), .8); m.Add(.26, Bassoon("d#3", .16, .8), .8); m.Add(.44, Bassoon("d3", .38, .8), .8);
        });
        b.Fx("Sound_Trash", -17, m =>
        {
            m.Add(0, Lid(.25, 900), .5); m.Add(.1, Blip(170, 80, .12)); m.Add(.1, Hiss(.15, 200, 1400, .002, .04), .7);
            m.Add(.27, Lid(.4, 620), .6); m.Add(.36, Lid(.3, 640), .25); m.Add(.42, Lid(.2, 650), .12);           // the lid falls back and rattles
        });
        b.Fx("Sound_Drink", -19, m => { for (var i = 0; i < 4; i++) m.Add(i * .13, Blip(260 + 30 * i, 420 + 50 * i, .06), .9 - i * .1); });
        b.Fx("CusLoosingPatience", -23, m => Tapping(m, .1, 1));
        b.Fx("CusLoosingPatience2", -21, m => Tapping(m, .075, 3));

        // Combos climb: the same stab on so, la and ti, each with more friends.
        b.Fx("Combo3", -16, m => Combo(m, 3, "g5", "b5", "d6"));
        b.Fx("Combo4", -16, m => Combo(m, 4, "a5", "c#6", "e6"));
        b.Fx("Combo5", -16, m => Combo(m, 5, "b5", "d6", "g6"));

        // Coins, stars and prizes: brass and glass, on top of everything.
        b.Fx("Coin_Table", -19, m => { Coin(m, 0, "d7", .8); Coin(m, .06, "g7", .5); });
        b.Fx("Coin_Topbar", -18, m => { Coin(m, 0, "g7", .8); Coin(m, .065, "d8", 1); });
        b.Fx("Collect_Coin", -18, m => { Coin(m, 0, "e7", .8); Coin(m, .05, "a7", .9); Coin(m, .1, "e8", .7); });
        b.Fx("Coin_Win_FX", -17, m => { for (var i = 0; i < 12; i++) Coin(m, i * .07 + Rnd(0, .02), new[] { "d7", "g7", "e7", "a7", "g7", "d8" }[i % 6], .5 + .04 * i); });
        b.Fx("Win_Star_Key_FX", -16, m =>
        {
            m.Add(0, Marimba("g5", .4, 1), .6); m.Add(0, Mug("g6", .3), .4);
            Run(m, 0, .05, .6, Glock, "g6", "a6", "d7", "g7");
        });
        b.Fx("Win_Star_Key_FX_RP", -16, m =>
        {
            m.Add(0, Marimba("d5", .4, 1), .6); m.Add(0, Marimba("a5", .4, 1), .6); m.Add(0, Mug("d6", .3), .4);
            Run(m, 0, .05, .6, Glock, "d6", "g6", "a6", "d7", "e7", "a7");
        });
        b.Fx("Sound_Tap_Boost", -16, m =>
        {
            m.Add(0, Whoosh(.4, 300, 5000), .4); m.Add(0, Wood("d5", .05), .6);
            Run(m, .04, .045, .7, Pluck, "d5", "g5", "a5", "d6"); m.Add(.24, Glock("g6", .8, .9), .5); m.Add(.24, Bell("d7", .6), .2);
        });
        b.Fx("Sound_Upgrade_Success", -16, m =>
        {
            m.Add(0, Mug("d5", .2)); m.Add(.13, Mug("d5", .2)); m.Add(.26, Mug("g5", .4));                          // three taps with a spoon
            m.Add(0, Wood("g4", .08), .7); m.Add(.13, Wood("g4", .08), .7);
            foreach (var n in new[] { "g4", "d5", "g5", "a5" }) m.Add(.26, Accordion(n, .35, .8), .3);
            Run(m, .3, .06, .4, Glock, "d6", "e6", "g6", "a6", "d7", "g7");
        });
        b.Fx("Sound_Upgrade_Unbox", -16, m => { Creak(m, 0, .4); Gift(m, .45); });
        b.Fx("Open_Box", -17, m => { Creak(m, 0, .25); m.Add(.28, Wood("d4", .12)); m.Add(.3, Glock("d6", .7, .7), .4); m.Add(.36, Glock("g6", .7, .7), .4); });
        b.Fx("Sound_Open_GiftBox", -16, m =>
        {
            for (var i = 0; i < 9; i++) m.Add(i * .05, Tub(.3 + i * .06), .25 + i * .05);                            // a little roll, then the lid flies off
            Gift(m, .47);
        });
        Balloon(b, "Sound_Ballon", "a6", "d7"); Balloon(b, "Sound_Ballon2", "d6", "g6"); Balloon(b, "Sound_Ballon3", "e6", "a6"); Balloon(b, "Sound_Ballon4", "g6", "b6");

        // Levels: the goal board, the way in, the way back.
        b.Fx("Goal_In", -19, m => { m.Add(0, Whoosh(.45, 250, 1500), .6); m.Add(0, Wood("a4", .04), .3); m.Add(.4, Wood("d5", .08)); m.Add(.4, Mug("g5", .3), .4); });
        b.Fx("Goal_Out", -19, m => { m.Add(0, Wood("d5", .08), .7); m.Add(.02, Whoosh(.4, 1600, 250), .6); });
        b.Fx("Goal_Appear", -16, m =>
        {
            m.Add(0, Whoosh(.3, 300, 2200), .35); m.Add(0, Wood("d4", .05), .35);
            foreach (var n in new[] { "d4", "g4", "a4" }) m.Add(.12, Accordion(n, .1, .8), .4);
            foreach (var n in new[] { "d4", "g4", "b4", "g5" }) m.Add(.3, Accordion(n, .5, .9), .4);
            m.Add(.3, Mug("g5", .4), .4); m.Add(.3, Tub(.8), .4);
        });
        b.Jingle("Sound_Click_Play", -17, m =>
        {
            var s = new Song(m, 150, 4, .5, "Sound_Click_Play").Chords("G | G");
            s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:2 |", .7, 0, .2); s.Tune(0, Pluck, "d4:.5 b4 e4 a4 g4:2 |", .5, -.3, .2);
            s.Tune(0, Bass, "d3:.5 -:.5 d3:1 g2:2 |", .7); s.Strum(0, 1, "....D...", Pluck, .6, -.3);
            s.Beat(0, 1, "oxoxX...", Brush, .5); m.Add(s.At(2), Bell("g6", 1), .3, .3, .3); m.Add(s.At(2), Lid(.7, 1400), .12, .4, .2);
        });
        b.Jingle("Sound_Back_To_Map", -20, m =>
        {
            m.Room = 1.6; m.Add(0, Wave(2.6), .35, -.2, .2);                                                        // one wave on the beach
            var i = 0; foreach (var n in new[] { "c4", "g4", "d5", "e5", "a5", "c6" }) { m.Add(i * .09, Pluck(n, 1.6, .7), .6, -.3 + i * .12, .3); i++; }
            m.Add(.62, Whistle("g6", .5, .6), .3, .2, .4);
        });

        // Clocks. TimeClock is started anew at 10, 9, 8, 7 and 6 seconds to go and then runs down by itself.
        b.Fx("TimeClock", -21, m =>
        {
            for (var i = 0; i < 6; i++)
                for (double k = 0, n = i < 3 ? 2 : 4; k < n; k++)
                    m.Add(i + k / n, Wood(k % 2 == 0 ? "d6" : "a5", .06), (k == 0 ? 1 : .6) * (.75 + .05 * i));
            for (var i = 3; i < 6; i++) m.Add(i, Bell("d6", .3), .1 + .07 * (i - 3));
        });
        b.Fx("TimeClock2", -21, m => { m.Add(0, Wood("d6", .06)); m.Add(.5, Wood("a5", .06), .7); });
        // The peg clicks once each 12 degrees while the wheel runs out: within four seconds, or three.
        foreach (var (name, seconds) in new[] { ("SpinWheel", 4.0), ("SpinWheel3", 3.0) })
            b.Fx(name, -19, m =>
            {
                for (var k = 0; k < 105; k++) { var t = seconds * (1 - Math.Sqrt(1 - k / 105.0)); m.Add(t, Wood(k % 5 == 0 ? "g6" : "d6", .035), .55 + .004 * k + Rnd(0, .08)); }
            });

        // Events: paper, flags and friends.
        b.Fx("Page_Turn", -20, m =>
        {
            m.Add(0, Whoosh(.34, 900, 5200), .6); m.Add(.05, Hiss(.22, 2600, 9000, .09, .05), .35);                 // the leaf lifts
            m.Add(.33, Hiss(.07, 500, 3200, .002, .018), .8); m.Add(.33, Blip(190, 120, .03), .35);                 // and lies down
        });
        b.Fx("Chat_Send", -21, m => { m.Add(0, Blip(520, 1150, .035)); m.Add(.02, Whoosh(.18, 900, 3600), .3); });
        b.Fx("Chat_Receive", -21, m => { m.Add(0, Marimba("d6", .25, .7), .8); m.Add(.09, Marimba("a6", .3, .7), .7); m.Add(0, Blip(900, 620, .03), .4); });
        b.Fx("Flag_Plant", -17, m =>
        {
            m.Add(0, Whoosh(.22, 2400, 500), .45); m.Add(.2, Wood("d4", .09)); m.Add(.2, Blip(170, 80, .07), .8);     // the pole goes into the ground
            for (var i = 0; i < 5; i++) m.Add(.27 + i * .075, Hiss(.07, 500, 2600, .012, .018), .5 - i * .08);       // the cloth flutters
            Run(m, .24, .07, .55, Marimba, "d5", "g5", "b5");
        });
        b.Fx("Race_Versus", -17, m =>
        {
            m.Add(0, Tub(1)); m.Add(.12, Tub(1)); m.Add(.3, Kick(1), .9); m.Add(.3, Lid(.9, 1200), .25);              // face to face
            foreach (var n in new[] { "g3", "d4", "g4" }) { m.Add(0, Horn(Hz(n), .09, 1), .35); m.Add(.3, Horn(Hz(n), .5, 1), .5); }
        });
        b.Fx("Purchase", -17, m =>
        {
            m.Add(0, Wood("g4", .05), .7); m.Add(.02, Hiss(.09, 900, 4200, .01, .03), .4);                           // the till's drawer
            m.Add(.13, Bell("d7", 1)); m.Add(.13, Bell("g7", .8), .5); for (var i = 0; i < 5; i++) Coin(m, .25 + i * .055, new[] { "d7", "g7", "e7", "a7", "d8" }[i], .4);
        });
        b.Fx("Sound_Cooking", -20, m =>
        {
            m.Add(0, Hiss(2.6, 3500, 8500, .05, 1.1), .3); m.Add(0, Hiss(2.7, 90, 480, .2, 1.5), .3);
            for (var i = 0; i < 40; i++) { var f = Rnd(260, 640); m.Add(Rnd(.1, 2.5), Blip(f, f * 1.6, Rnd(.015, .04)), Rnd(.2, .6)); }
            for (var i = 0; i < 6; i++) m.Add(.2 + i * .4, Mug(i % 2 == 0 ? "d6" : "a5", .12), .18);                 // a spoon goes round the pot
        });
        b.Jingle("Sound_Congrat", -17, m => Cheer(m, false));
        b.Finale("Sound_Congrat2", -17, m => Cheer(m, true));
        b.Loop("Sound_Loading", 3.2, -24, m =>
        {
            for (var i = 0; i < 8; i++) m.Add(i * .4, Marimba(new[] { "d5", "b5", "e5", "a5", "g5", "d5", "g5", "a5" }[i], .5, .5), .6, 0, .25);
            for (var i = 0; i < 16; i++) m.Add(i * .2, Shaker(.5), i % 4 == 2 ? .2 : .1);
        });
    }

    static void Run(Mix m, double at, double step, double gain, Inst inst, params string[] notes)
    {
        foreach (var n in notes) { m.Add(at, inst(Hz(n), .6, .8), gain); at += step; }
    }

    static void Balloon(Book b, string name, string first, string second) => b.Fx(name, -16, m =>
    {
        m.Add(0, Hiss(.06, 300, 7000, .0004, .009), 1.4); m.Add(0, Blip(420, 140, .05), .9);
        m.Add(.05, Glock(first, .5, .7), .4); m.Add(.1, Glock(second, .5, .7), .35);
    });

    static void Coin(Mix m, double at, string note, double gain)
    {
        m.Add(at, Ring(Hz(note), (1, 1, .35), (1.34, .5, .2), (1.007, .4, .3)), gain); m.Add(at, Hiss(.01, 5000, 12000, .0005, .002), gain * .3);
    }

    static void Combo(Mix m, int size, params string[] chord)
    {
        foreach (var n in chord) { m.Add(0, Accordion(Hz(n), .09, .9), .4); m.Add(.13, Accordion(Hz(n), .28, 1), .5); m.Add(.13, Marimba(Hz(n), .4, 1), .5); }
        m.Add(0, Clap(.6), .3); m.Add(.13, Clap(1), .25 + .07 * size);
        for (var i = 0; i < size; i++) m.Add(.17 + i * .05, Glock(Hz(chord[i % chord.Length]) * (i < chord.Length ? 2 : 4), .4, .6), .2);
    }

    static void Gift(Mix m, double at)
    {
        m.Add(at, Blip(260, 700, .06)); m.Add(at, Wood("g4", .08), .7); m.Add(at, Lid(.5, 1300), .2);
        foreach (var n in new[] { "g4", "b4", "d5" }) m.Add(at + .05, Accordion(n, .45, .8), .3);
        Run(m, at + .05, .055, .45, Glock, "d6", "b6", "e6", "a6", "g6", "d7", "g7");
    }

    static void Creak(Mix m, double at, double sec)
    {
        for (double t = 0; t < sec; t += .016 - .009 * t / sec) m.Add(at + t, Wood(330 + 260 * t / sec + Rnd(-9, 9), .02), .25 + .4 * t / sec);
    }

    static void Tapping(Mix m, double step, int rounds)
    {
        for (var r = 0; r < rounds; r++)                                                                                // four impatient fingers
            for (var i = 0; i < 4; i++) m.Add(r * step * 5.5 + i * step * .8, Wood(new[] { "a4", "g4", "e4", "d4" }[i], .05), i == 3 ? 1 : .6);
    }

    static void Cheer(Mix m, bool big)
    {
        var s = new Song(m, 132, 4, .5, "Congrat").Chords(big ? "G | C D | G" : "G C | G");
        if (big)
        {
            s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:1 b5 | c6:.5 c6 e6:1 d6:.5 d6 f#6:1 | g6:2 -:2 |", .6, .1);
            s.Tune(0, Accordion, "b4:2 d5 | e5 f#5 | g5:3 -:1 |", .4, .3); s.Tune(0, Accordion, "g4:2 b4 | c5 a4 | b4:3 -:1 |", .35, .3);
        }
        else { s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:.5 c6 e6:1 | d6:2 -:2 |", .6, .1); s.Tune(0, Accordion, "b4:2 c5 | b4:2 -:2 |", .4, .3); }
        var end = big ? 2 : 1;
        s.Strum(0, end, "D.D.D.DU", Pluck, .4, -.3); s.Strum(end, 1, "D.......", Pluck, .6, -.3); s.Bass(0, end, "1...5...", .6); s.Bass(end, 1, "1.......", .6);
        s.Beat(0, end, "X.x.X.xx", Clap, .3, .2); s.Beat(0, end, "xxxxxxxx", Shaker, .2, .4);
        m.Add(s.At(end * 4), Lid(1, 1500), .2, .3, .3); m.Add(s.At(end * 4), Kick(1), .5);
    }
}

// ---------------------------------------------------------------------------------------------------------------
// Kitchen: cooking loops that an appliance names. They start at once and may be cut anywhere. Each has its own band.
// ---------------------------------------------------------------------------------------------------------------
static class Kitchen
{
    public static void Write(Book b)
    {
        WriteSpecial(b);
        b.Loop("sizzle", 5, -27, m => { m.Bed(5, Hiss(6, 3800, 9500), .35); Drops(m, 5, 120, () => Hiss(.02, 3500, 11000, .0004, Rnd(.001, .005)), .9); });
        b.Loop("fry", 5, -27, m => { m.Bed(5, Hiss(6, 1500, 4200), .22); Drops(m, 5, 70, () => { var f = Rnd(900, 2200); return Blip(f, f * 1.5, Rnd(.004, .012)); }, .7); });
        b.Loop("boil", 5, -26, m => { m.Bed(5, Hiss(6, 60, 420), .3); Drops(m, 5, 26, () => { var f = Rnd(230, 620); return Blip(f, f * Rnd(1.3, 1.9), Rnd(.02, .05)); }, .8); });
        b.Loop("pour", 4, -24, m => { m.Bed(4, Hiss(5, 700, 1900), .25); Drops(m, 4, 42, () => { var f = Rnd(520, 1150); return Blip(f, f * Rnd(1.2, 1.5), Rnd(.012, .03)); }, .7); });
        b.Loop("oven", 4, -26, m =>
        {
            m.Bed(4, Tone(5, t => .4 * Math.Sin(Tau * 98 * t) + .4 * Math.Sin(Tau * 196 * t) + .2 * Math.Sin(Tau * 294 * t)), .25, alike: true);         // hums a low so
            m.Bed(4, Hiss(5, 90, 360), .35); for (var i = 0; i < 8; i++) m.Add(i * .5, Wood(i % 2 == 0 ? "d5" : "a4", .03), .12);
        });
        b.Loop("chop", 2, -24, m =>
        {
            foreach (var at in new[] { 0, .25, .5, .75, 1, 1.25, 1.5, 1.625, 1.75 })
            { m.Add(at, Wood(430 + Rnd(-15, 15), .05), Rnd(.75, 1)); m.Add(at, Hiss(.05, 1800, 5200, .001, .012), .4); }
        });
        b.Loop("blender", 3, -25, m =>
        {
            m.Bed(3, Motor(4, 196), .6, alike: true); m.Bed(3, Hiss(4, 500, 1800), .2);                                                               // whirrs on so
            Drops(m, 3, 9, () => Hiss(.05, 300, 1500, .003, .015), .5);
        });
    }

    /// What only some kitchens have: appliances first, then what a hand does there.
    static void WriteSpecial(Book b)
    {
        b.Loop("waffle", 4, -27, m =>
        {
            foreach (var at in new[] { 0, 1.35, 2.6 }) m.Add(at, Hiss(1.2, 2600, 5200, .25, .3), .4);                 // steam finds its way out
            m.Bed(4, Hiss(5, 2600, 4800), .14); Drops(m, 4, 30, () => { var f = Rnd(1300, 2500); return Blip(f, f * .8, Rnd(.003, .007)); }, .6);
        });
        b.Loop("mixer", 3, -25, m =>
        {
            m.Bed(3, Motor(4, 147), .5, alike: true);
            for (var i = 0; i < 24; i++) { m.Add(i * .125, Hiss(.1, 700, 2400, .03, .02), .3); if (i % 3 == 0) m.Add(i * .125, Mug(i % 2 == 0 ? "d6" : "e6", .1), .16); }
        });
        b.Loop("fire", 5, -25, m =>
        {
            m.Bed(5, Hiss(6, 70, 320), .4); m.Bed(5, Hiss(6, 500, 1500), .06);
            Drops(m, 5, 11, () => Hiss(.03, 900, 7000, .0004, Rnd(.002, .007)), 1.1); Drops(m, 5, 3, () => Wood(Rnd(300, 700), .03), .6);
        });
        b.Loop("churn", 2, -26, m =>
        {
            for (var i = 0; i < 4; i++)
            {
                m.Add(i * .5, Hiss(.3, 1100, 3400, .12, .05), .5); m.Add(i * .5 + .22, Wood(i % 2 == 0 ? "g4" : "a4", .05), .3);
                for (var k = 0; k < 5; k++) m.Add(i * .5 + .05 + k * .045, Glock(Rnd(2200, 3600), .1, .3).Cut(.06), .07);                  // ice in the drum
            }
        });
        b.Loop("espresso", 3, -25, m =>
        {
            m.Bed(3, Tone(4, t => .5 * Math.Sin(Tau * 98 * t) + .35 * Math.Sin(Tau * 196 * t) + .15 * Math.Sin(Tau * 392 * t)), .25, alike: true);
            m.Bed(3, Hiss(4, 2600, 6500), .12); Drops(m, 3, 34, () => { var f = Rnd(700, 1300); return Blip(f, f * 1.4, Rnd(.008, .02)); }, .5);
        });
        b.Loop("tide", 6, -31, m =>
        {
            foreach (var at in new[] { 0, 1.7, 3.1, 4.8 }) m.Add(at, Wave(1.7), .4);
            Drops(m, 6, 7, () => { var f = Rnd(280, 620); return Blip(f, f * 1.7, Rnd(.015, .035)); }, .5);
        });

        b.Fx("batter", -18, m =>
        {
            m.Add(0, Mug("g5", .1), .2); m.Add(.03, Hiss(.3, 250, 1100, .06, .08), .5);
            for (var i = 0; i < 4; i++) m.Add(.04 + i * .065, Blip(210 + 25 * i, 330 + 40 * i, .045), .8 - i * .12);                         // blob by blob
        });
        b.Fx("dough", -18, m => { m.Add(0, Blip(230, 95, .06)); m.Add(0, Hiss(.08, 250, 1600, .002, .02), .7); m.Add(.11, Blip(190, 110, .04), .4); });
        b.Fx("squeeze", -18, m => { m.Add(0, Hiss(.2, 700, 2600, .07, .035), .5); m.Add(.02, Blip(620, 330, .06), .8); m.Add(.17, Blip(420, 700, .02), .5); });
        b.Fx("leaves", -19, m => { foreach (var at in new[] { 0, .05, .11 }) m.Add(at, Hiss(.08, 2200, 7500, .012, .018), .7); m.Add(.02, Blip(360, 240, .04), .6); });
        b.Fx("sprinkle", -19, m => { for (var i = 0; i < 8; i++) m.Add(i * .022 + Rnd(0, .008), Wood(Rnd(700, 1300), .03), .7 - i * .05); m.Add(0, Hiss(.05, 1500, 4500, .002, .015), .3); });
        b.Fx("scoop", -18, m => { m.Add(0, Hiss(.16, 1300, 4200, .08, .02), .6); m.Add(.15, Blip(300, 190, .05)); m.Add(.15, Glock("d7", .3, .3).Cut(.2), .15); });
        b.Fx("reel", -17, m =>
        {
            for (var i = 0; i < 11; i++) m.Add(i * (.036 - i * .001), Wood(i % 2 == 0 ? "a5" : "b5", .025), .35 + .03 * i);                  // the reel
            m.Add(.2, Blip(260, 700, .05), .7); m.Add(.2, Hiss(.4, 900, 5200, .02, .09), .7);                                                  // out of the water
            for (var i = 0; i < 4; i++) m.Add(.38 + i * .07, Blip(Rnd(700, 1100), 1500, .012), .3);
        });
    }

    static void Drops(Mix m, double sec, double perSecond, Func<float[]> drop, double gain)
    {
        for (var i = 0; i < sec * perSecond; i++) { var g = Rnd(0, 1); m.Add(Rnd(0, sec), drop(), gain * (.15 + .85 * g * g * g), 0, .03); }
    }
}

// ---------------------------------------------------------------------------------------------------------------
// Voices: wordless. "m90+2 a200+7>4*.8" = hum for 90 ms two semitones above the
// speaker's own pitch, then "ah" for 200 ms sliding from 7 to 4 semitones, a little softer.
// ---------------------------------------------------------------------------------------------------------------
static class Voices
{
    // Pitch in Hz, size of the mouth (1 = grown man), vibrato, breath.
    static readonly Speaker[] Men = [new(118, 1.0), new(98, .95, .25, .1), new(140, 1.06), new(108, .98, .4, .06), new(160, 1.1, .15, .12)];
    static readonly Speaker[] Women = [new(225, 1.17), new(200, 1.13, .3, .08), new(262, 1.22), new(240, 1.18, .4, .1), new(290, 1.28, .2, .12)];

    public static void Write(Book b)
    {
        string[] happy =
        [
            "m130+1>3 i50+5 a230+10>6 m170+5>2*.6",                              // mmm-yam!
            "o120+2>5 u50+6 l45+7 a280+9>4",                                     // ooh-la
            "h40 a75+9>7 h55 a75+8>6 h55 a75+7>5 h60 a140+6>2*.8",               // a chuckle
            "u70+0 a130+4>8 h45 u260+13>9",                                      // wa-hoo!
            "m130+2>4 _20 m80+0*.7 _20 m220+5>8 m110+6>3*.5",                    // mm-mm-mmmh, mouth full
        ];
        string[] angry =
        [
            "h35 a70+5>3 r280+0>-5 r120-6*.6",                                   // arrr
            "h35 m190+3>-2 p30 f170*.7",                                         // hm-pff
            "e90+5>3 i50+2 _55 e90+4>2 i50+1 _55 e110+3>0 i170-2>-6*.8",         // ay, ay, ay
            "U95+2>1 _70 U95+2>1 _70 U240+0>-6",                                 // uh, uh, uuh
            "o90+7>5 i150+3>0 _60 h45 U220-1>-6*.8",                             // oy! huh
        ];
        for (var i = 0; i < 5; i++)
        {
            int n = i;
            b.Fx($"Happy_Male{i + 1}", -16, m => m.Add(0, Speech.Say(Men[n], happy[n]), 1, 0, .1));
            b.Fx($"Happy_Female{i + 1}", -16, m => m.Add(0, Speech.Say(Women[n], happy[(n + 3) % 5]), 1, 0, .1));
            b.Fx($"Angry_Male{i + 1}", -16, m => m.Add(0, Speech.Say(Men[n] with { Growl = .5 }, angry[n]), 1, 0, .1));
            b.Fx($"Angry_Female{i + 1}", -16, m => m.Add(0, Speech.Say(Women[n] with { Growl = .3 }, angry[(n + 3) % 5]), 1, 0, .1));
        }
    }
}

// ---------------------------------------------------------------------------------------------------------------
// Music: a harbour jug band (ukulele, tub bass, spoons, mugs, marimba, accordion, somebody who whistles).
// Notes: "d5:.5" = d in octave 5, half a beat; the length stays until changed; "-" rests; "|" must fall on a bar line.
// ---------------------------------------------------------------------------------------------------------------
static class Music
{
    public static void Write(Book b)
    {
        b.Song("Music_Map", -22, 126, 3, 56, .5, Map);
        b.Song("Music_Bg_GamePlay", -24, 120, 4, 40, .6, Kitchen);
        b.Song("Upgrade_BGM", -23, 108, 4, 24, .5, Shop);
        b.Song("Music_Minigame", -23, 144, 4, 24, .5, Balloons);
        b.Song("Music_Event", -22, 132, 4, 24, .5, Festival);
        b.Song("2/Music_Bg_GamePlay", -24, 104, 4, 28, .5, Noodles);
        b.Song("3/Music_Bg_GamePlay", -24, 168, 3, 64, .5, Mill);
        b.Song("4/Music_Bg_GamePlay", -24, 112, 4, 32, .57, Pier);
        b.Song("5/Music_Bg_GamePlay", -24, 384, 6, 56, .5, Lighthouse);
        b.Finale("Game_Win", -17, Win);
        b.Finale("Game_Lose", -19, Lose);
    }

    // The map: a slow boat waltz in C.
    static void Map(Song s)
    {
        s.Mix.Room = 1.5;
        s.Chords("C6 | C | F6 | F | Dm7 | G7 | C | G7 | C6 | C/E | F | F6 | C/G | Am | Dm7 | G7");
        s.Chords("C6 | C | F6 | F | Dm7 | G7 | C | Am | F | C/E | Dm7 | F | C/G | G7 | C | C6");
        s.Chords("Am | Em | F | C | Dm | Am | D7 | G | Am | Em | F | C | F | C/E | Dm7 | G7");
        s.Chords("C6 | Am7 | F | G7 | C6 | Am7 | Dm7 | G7");

        // A: the whistler has the tune alone.
        s.Tune(0, Whistle, "g5:1 e6 a5 | d6:1 c6:2 | a5:1 c6 d6 | c6:1 a5:2 | a5:1 f6 c6 | e6:1 d6:2 | c6:1 d6 e6 | d6:2 g5:1 |", .15, .05, .2);
        s.Tune(8, Whistle, "g5:1 e6 a5 | d6:1 c6:2 | a5:1 c6 f6 | e6:1 d6 c6 | e6:2 c6:1 | a5:2 c6:1 | d6:1 c6 a5 | b5:2 d6:1 |", .15, .05, .2);
        // A again: accordion takes it an octave lower with small turns; marimba answers in the gaps.
        s.Tune(16, Accordion, "g4:1 e5 a4:.5 b4 | d5:1 c5:2 | a4:1 c5 d5:.5 e5 | c5:1 a4:2 | a4:1 f5 c5 | e5:1 d5:2 | c5:.5 d5 e5:1 g5 | e5:2 c5:1 |", .20, .3, .3);
        s.Tune(24, Accordion, "a4:1 f5 c5 | e5:2 c5:1 | d5:1 f5 a5 | a5:1 g5 f5 | e5:1.5 d5:.5 c5:1 | b4:1 d5 f5 | e5:3 | -:3 |", .20, .3, .3);
        s.Tune(16, Marimba, "-:3 | -:1 g5:.5 e5 c5:1 | -:3 | -:1 f5:.5 c5 a4:1 | -:3 | -:1 b4:.5 d5 g5:1 | -:3 | -:1 a5:.5 e5 c5:1 |", .28, -.15, .3);
        s.Tune(24, Marimba, "-:3 | -:1 g5:.5 e5 c5:1 | -:3 | -:3 | -:3 | -:3 | c6:.5 g5 e5 c5 g4:1 | c5:1 -:2 |", .28, -.15, .3);
        s.Tune(30, Whistle, "-:3 | -:1 g5:.5 a5 b5:1 |", .12, .05, .2);
        // B: out at sea; marimba sings low, the whistler answers.
        s.Tune(32, Marimba, "c5:1.5 b4:.5 a4:1 | b4:2 g4:1 | a4:1.5 g4:.5 f4:1 | g4:3 | f4:1 a4 d5 | c5:2 a4:1 | f#4:1 a4 c5 | b4:3 |", .43, -.1, .3);
        s.Tune(40, Marimba, "e5:1.5 d5:.5 c5:1 | b4:1 e5 g5 | f5:1.5 e5:.5 c5:1 | e5:2 g4:1 | a4:1 c5 f5 | e5:1 c5 g4 | f4:1 a4 d5 | b4:1 d5 f5 |", .43, -.1, .3);
        s.Tune(32, Whistle, "-:3 | -:3 | -:3 | -:1 e6:.5 d6 c6:1 | -:3 | -:3 | -:3 | -:1 d6:.5 e6 g6:1 |", .11, .1, .2);
        s.Tune(40, Accordion, "e4:3 | g4 | a4 | g4 | c5 | c5 | a4 | b4 |", .14, .3, .3); s.Tune(40, Accordion, "c4:3 | e4 | f4 | e4 | f4 | g4 | f4 | f4 |", .13, .35, .3);
        // The way home: the swirl from hand to hand.
        s.Tune(48, Glock, "g5:1 e6 a5 | d6:1 c6:2 | -:3 | -:3 |", .29, .3, .4); s.Tune(50, Marimba, "a4:1 f5 c5 | d5:1 b4:2 |", .34, -.1, .3);
        s.Tune(52, Whistle, "g5:1 e6 a5 | d6:1 c6:2 | f5:1 d6 a5 | b5:3 |", .13, .05, .2);

        // A low ukulele picks, first bare, then fuller; tub bass, brushes, and now and then a wave.
        s.Pick(0, 8, "1.3.4.", Pluck, .62, -.3, "g3"); s.Pick(8, 8, "1.3424", Pluck, .6, -.3, "g3"); s.Pick(16, 14, "123432", Pluck, .6, -.3, "g3"); s.Pick(30, 2, "1.3.4.", Pluck, .62, -.3, "g3");
        s.Strum(32, 15, "D.u.u.", Pluck, .52, -.3, "g3"); s.Strum(47, 1, "D.D.D.", Pluck, .45, -.3, "g3"); s.Pick(48, 4, "1.3.4.", Pluck, .6, -.3, "g3"); s.Pick(52, 4, "123432", Pluck, .6, -.3, "g3");
        s.Bass(0, 7, "1.....", .76); s.Bass(7, 1, "1...a.", .76); s.Bass(8, 7, "1.....", .76); s.Bass(15, 1, "1...a.", .76); s.Bass(16, 14, "1...5.", .76); s.Bass(30, 2, "1...5.", .69);
        s.Bass(32, 15, "1...a.", .76); s.Bass(47, 1, "1.3.5.", .76); s.Bass(48, 7, "1.....", .69); s.Bass(55, 1, "1...a.", .69);
        s.Beat(8, 8, "..o.o.", Brush, .38, .1); s.Beat(16, 14, "..x.o.", Brush, .48, .1); s.Beat(16, 14, "o.xxo.", Shaker, .23, .4);
        s.Beat(32, 16, "..x.x.", Brush, .44, .1); s.Beat(32, 16, "o.x.x.", Shaker, .29, .4); s.Beat(39, 1, "..xoxx", Spoons, .22, .4); s.Beat(47, 1, "..x.xx", Spoons, .26, .4); s.Beat(52, 4, "..o.o.", Brush, .34, .1);
        for (var i = 0; i < 4; i++) s.Mix.Add(s.At(i * 42), Wave(5), .1, i % 2 == 0 ? -.5 : .5, 0);
    }

    // The kitchen: a bouncing two-step in G, built on the swirl.
    static void Kitchen(Song s)
    {
        s.Mix.Room = .7;
        s.Chords("G6 | G | Am7 | D7 | G6 | C | Am7 D7 | G");
        s.Chords("G6 | G | Am7 | D7 | G/B | C | Am7 D7 | G B7");
        s.Chords("Em | Em | C | G | Am | G/B | A7 | D7");
        s.Chords("G6 | G | Am7 | D7 | G6 | C | Am7 D7 | G");
        s.Chords("C | G/B | Am7 | G | C | G/B | A7 | D7");

        // A: marimba.
        s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:1 -:1 | -:.5 g5 a5 b5 d6:1 b5:1 | e5:.5 c6 g5 b5 a5:1 -:1 | -:.5 a5 b5 c6 a5:1 f#5:1 |", .45, .1, .15);
        s.Tune(4, Marimba, "d5:.5 b5 e5 a5 g5:1 -:.5 b5 | c6:.5 e6:1 d6:.5 c6:1 g5:1 | c6:.5 a5 b5 g5 a5 f#5 d5:1 | g5:1 -:.5 d5 g5:1 -:1 |", .45, .1, .15);
        // A2: the tune loosens up, the accordion draws a slow line below it.
        s.Tune(8, Marimba, "d5:.5 b5 e5 a5 g5 b5 d6:1 | -:.5 e6 d6 b5 g5:1 d5:1 | e5:.5 c6 g5 b5 a5 c6 e6:1 | -:.5 d6 c6 a5 f#5:1 a5:1 |", .45, .1, .15);
        s.Tune(12, Marimba, "g5:.5 b5 d6:1 b5:.5 a5 g5:1 | e5:.5 g5 c6:1 b5:.5 c6 e6:1 | c6:.5 a5 g5 e5 f#5 a5 c6:1 | b5:1 g5 f#5 d#5 |", .45, .1, .15);
        s.Tune(8, Accordion, "b4:2 d5 | b4:3 -:1 | c5:2 e5 | d5:2 c5 | b4:2 d5 | e5:2 c5 | c5:2 d5 | d5:2 b4 |", .19, .35, .15);
        // B: a whistler leans in at the window; marimba keeps its hands busy.
        s.Tune(16, Whistle, "b5:1.5 a5:.5 g5:1 e5 | g5:.5 a5 b5:2 -:1 | c6:1.5 b5:.5 g5:1 e5 | d5:.5 g5 b5:2 -:1 |", .16, .05, .2);
        s.Tune(20, Whistle, "a5:1.5 b5:.5 c6:1 e6 | d6:1.5 b5:.5 g5:2 | a5:.5 c#6 e6:1 g6:.5 e6 c#6:1 | d6:2 -:2 |", .16, .05, .2);
        s.Pick(16, 7, ".2.34.3.", Marimba, .3, .3, "b4"); s.Tune(23, Marimba, "-:2 -:.5 a5 f#5 c5 |", .43, .1, .15);
        s.Tune(19, Mug2, "-:2 -:.5 d6 b5 g5 |", .52, .5, .15);
        // A3: everybody.
        s.Tune(24, Marimba, "d5:.5 b5 e5 a5 g5:1 -:1 | -:.5 g5 a5 b5 d6:1 b5:1 | e5:.5 c6 g5 b5 a5:1 -:1 | -:.5 a5 b5 c6 a5:1 f#5:1 |", .45, .1, .15);
        s.Tune(28, Marimba, "d5:.5 b5 e5 a5 g5 b5 d6:1 | c6:.5 e6:1 d6:.5 c6:1 g5:1 | c6:.5 a5 b5 g5 a5 f#5 d5:1 | g5:1 -:.5 d5 g5:1 -:1 |", .45, .1, .15);
        s.Tune(24, Whistle, "-:2 -:.5 d6 b5:1 | g5:2 -:2 | -:2 -:.5 e6 c6:1 | a5:2 -:2 | -:2 b5:2 | e6:3 -:1 | e6:2 d6 | b5:2 -:2 |", .14, -.1, .25);
        s.Tune(24, Accordion, "-:1 b4:.5 - -:1 b4:.5 - | -:1 b4:.5 - -:1 d5:.5 - | -:1 c5:.5 - -:1 c5:.5 - | -:1 c5:.5 - -:1 c5:.5 - |", .22, .35, .15);
        s.Tune(28, Accordion, "-:1 b4:.5 - -:1 d5:.5 - | -:1 e5:.5 - -:1 c5:.5 - | -:1 c5:.5 - -:1 c5:.5 - | b4:1 -:.5 d5 b4:1 -:1 |", .22, .35, .15);
        // C: question and answer between the marimba and the enamel mugs, then all together up to the top.
        s.Tune(32, Marimba, "e5:.5 g5 c6:1 -:2 | d5:.5 g5 b5:1 -:2 | c5:.5 e5 a5:1 -:2 | b4:.5 d5 g5:1 -:2 |", .45, .1, .15);
        s.Tune(32, Mug2, "-:2 e6:.5 g6 e6:1 | -:2 d6:.5 g6 d6:1 | -:2 c6:.5 e6 c6:1 | -:2 b5:.5 d6 g6:1 |", .70, .45, .15);
        s.Tune(36, Marimba, "g5:.5 g5 a5 g5 e5:1 c6 | g5:.5 g5 a5 g5 d5:1 b5 | a5:.5 a5 b5 a5 c#6:1 e6 | d6:.5 a5 f#5 a5 d5:1 -:1 |", .45, .1, .15);
        s.Tune(36, Accordion, "e5:2 c5 | d5:2 b4 | c#5:2 e5 | f#5:2 -:2 |", .22, .35, .15);

        // Ukulele, tub bass and the drawer of spoons.
        s.Strum(0, 16, "..c...cu", Pluck, .53, -.35); s.Strum(16, 8, "D.cu.uc.", Pluck, .50, -.35); s.Strum(24, 8, "..c.u.cu", Pluck, .53, -.35);
        s.Strum(32, 4, "D.......", Pluck, .6, -.35, "g3"); s.Strum(36, 4, "D.cuD.cu", Pluck, .55, -.35);
        s.Pick(0, 8, "1...2...", Pluck, .66, .3, "g3"); s.Pick(8, 8, "1.3.2.3.", Pluck, .62, .3, "g3"); s.Pick(24, 8, "1.3.2.3.", Pluck, .62, .3, "g3");
        s.Bass(0, 7, "1...5...", .86); s.Bass(7, 1, "1..51.a.", .86); s.Bass(8, 7, "1...5..a", .86); s.Bass(15, 1, "1.5.1.a.", .86);
        s.Bass(16, 7, "1..15.a.", .86); s.Bass(23, 1, "1.3.5.a.", .86); s.Bass(24, 7, "1...5..a", .86); s.Bass(31, 1, "1..51.a.", .86);
        s.Bass(32, 4, "1...5.a.", .86); s.Bass(36, 3, "1.5.1.a.", .86); s.Bass(39, 1, "1.3.5.a.", .86);
        foreach (var (bar, bars) in new[] { (0, 8), (8, 8), (16, 8), (24, 8), (36, 4) })
        {
            s.Beat(bar, bars - 1, "X...x...", Kick, .46); s.Beat(bar, bars - 1, "..x...x.", Brush, .50, .08); s.Beat(bar, bars, "xoXoxoXo", Shaker, .25, .4);
            s.Beat(bar + bars - 1, 1, "X..xx...", Kick, .46); s.Beat(bar + bars - 1, 1, "..x.xoxx", Brush, .50, .08);
        }
        s.Beat(8, 8, "...x..x.", Spoons, .24, .55); s.Beat(24, 8, "...x..xo", Spoons, .27, .55);
        s.Beat(32, 4, "X...X...", Kick, .44); s.Beat(32, 4, "..x...xx", Spoons, .33, .5); s.Beat(32, 4, "o.o.o.o.", Shaker, .19, .4);
        s.Beat(7, 1, ".......x", Cork, .3, -.5); s.Beat(31, 1, ".......x", Cork, .3, -.5); s.Beat(32, 4, ".......x", Cork, .28, -.5);
        s.Tune(39, Slide, "-:2 -:.5 d6:1.5 |", .13, .3, .2);
        s.Mix.Add(s.At(0), Lid(1.2, 1500), .07, .3, .3); s.Mix.Add(s.At(96), Lid(1.2, 1500), .07, .3, .3);
    }

    // The shop: somebody strolls between the shelves, in G.
    static void Shop(Song s)
    {
        s.Mix.Room = 1;
        s.Chords("Gmaj7 | Em7 | Am7 | D7 | Gmaj7 | Em7 | Am7 | D7 | Cmaj7 | Bm7 | Am7 | Gmaj7 | Cmaj7 | Bm7 | A7 | D7 | Gmaj7 | Em7 | Am7 | D7 | Gmaj7 | Em7 | Am7 D7 | G6");
        s.Tune(0, Clarinet, "-:.5 d5 b4 d5 b5:1.5 a5:.5 | g5:2 -:.5 e5 g5 a5 | c6:1.5 b5:.5 a5:1 e5 | f#5:3 -:1 | -:.5 d5 b4 d5 b5:1.5 a5:.5 | g5:2 -:.5 g5 a5 b5 | c6:1 e6 c6 a5 | a5:3 -:1 |", .16, .05, .25);
        s.Tune(8, Marimba, "e5:1 g5 c6:1.5 b5:.5 | a5:2 f#5:2 | c5:1 e5 a5:1.5 g5:.5 | f#5:2 d5:2 | e5:1 g5 c6:1.5 b5:.5 | a5:1 b5 d6:2 | c#6:1.5 b5:.5 a5:1 g5 | f#5:2 a5 |", .53, -.05, .25);
        s.Tune(8, Clarinet, "g4:4 | f#4 | e4 | d4 | g4 | f#4 | g4 | f#4:3 -:1 |", .12, .2, .25);
        s.Tune(16, Clarinet, "-:.5 d5 b4 d5 b5:1.5 a5:.5 | g5:2 -:.5 e5 g5 a5 | c6:1.5 b5:.5 a5:1 e5 | f#5:2 a5:2 | b5:1 d6 b5 g5 | e5:1 g5 b5:2 | c6:.5 a5 g5 e5 f#5:1 a5 | g5:3 -:1 |", .16, .05, .25);
        s.Tune(16, Marimba, "-:3 d6:.5 b5 | -:2 b4:1 d5 | -:3 g5:.5 a5 | -:2 c5:1 f#5 | -:4 | -:3 d5:1 | -:4 | -:1 d5:.5 b5 e5 a5 g5:1 |", .23, -.2, .25);
        s.Strum(0, 24, "D..u..u.", Pluck, .6, -.3, "g3"); s.Bass(0, 23, "1..55..a", .72); s.Bass(23, 1, "1...5.a.", .72);
        s.Beat(0, 24, "x..x..x.", Wood2, .22, .4); s.Beat(0, 24, "xoxoxoxo", Shaker, .23, -.4); s.Beat(8, 16, "..x...x.", Brush, .36);
    }

    // Balloons: a quick polka in G.
    static void Balloons(Song s)
    {
        s.Mix.Room = .7;
        s.Chords("G | G | D7 | D7 | D7 | D7 | G | G | G | G7 | C | C | G/D | D7 | G | G | Em | Em | Am | Am | C | G/B | A7 | D7");
        s.Tune(0, Accordion, "b5:.5 a5 g5 b5 d6:1 b5 | g5:.5 a5 b5 g5 d5:1 - | a5:.5 g5 f#5 a5 c6:1 a5 | f#5:.5 g5 a5 f#5 d5:1 - | c6:.5 b5 a5 c6 d6:1 c6 | a5:.5 b5 c6 a5 f#5:1 a5 | g5:.5 d5 b5 g5 d6:1 b5 | g5:1 b5 g5 - |", .23, .2, .15);
        s.Tune(8, Accordion, "b5:.5 a5 g5 b5 d6:1 b5 | g5:.5 a5 b5 d6 f6:1 d6 | e6:.5 d6 c6 e6 g6:1 e6 | c6:.5 d6 e6 c6 g5:1 - | d6:.5 b5 g5 b5 d6:1 b5 | c6:.5 a5 f#5 a5 c6:1 a5 | g5:.5 a5 b5 d6 g6:1 d6 | g5:1 b5 g5 - |", .23, .2, .15);
        s.Tune(16, Marimba, "e5:.5 b5 g5 b5 e5 b5 g5 b5 | e5:1 g5 b5:2 | e5:.5 c6 a5 c6 e5 c6 a5 c6 | e5:1 a5 c6:2 | c6:1 e6 g5 c6 | b5:1 d6 g5 b5 | c#6:.5 e6 c#6 a5 e5:1 g5 | f#5:.5 a5 c6 a5 d6:1 - |", .43, -.05, .15);
        s.Tune(8, Glock, "d6:4 | f6:4 | e6:4 | g6:4 | d6:4 | c6:4 | b5:4 | -:4 |", .11, .4, .3); s.Tune(16, Whistle, "g5:4 | b5 | a5 | c6 | e6 | d6 | e6:2 c#6 | d6:2 - |", .11, .1, .25);
        s.Strum(0, 24, "..c...c.", Pluck, .7, -.35, "g3"); s.Bass(0, 15, "1...5...", .83); s.Bass(15, 1, "1.5.1.a.", .83); s.Bass(16, 8, "1...5.a.", .83);
        s.Beat(0, 24, "X...x...", Kick, .4); s.Beat(0, 24, "..x...x.", Brush, .50); s.Beat(0, 24, "xoXoxoXo", Shaker, .24, .4); s.Beat(16, 8, "...x..xx", Spoons, .27, .5);
    }

    // Events: the band marches through the harbour, in G.
    static void Festival(Song s)
    {
        s.Mix.Room = .9;
        s.Chords("G | G | C | D7 | G | Em | Am7 D7 | G | G | G | C | D7 | G | Em | Am7 D7 | G | C | G/B | Am7 | G | C | G/B | A7 | D7");
        s.Tune(0, Horn, "d4:1 b4:.5 b4 e4:1 a4 | g4:2 -:2 | e4:1 c5:.5 c5 g4:1 e4 | f#4:2 -:2 | d4:1 b4:.5 b4 e4:1 a4 | g4:2 b4:1 g4 | a4:1 c5 a4 f#4 | g4:2 -:2 |", .3, .15);
        s.Tune(0, Marimba, "-:4 | -:1 d6:.5 b5 g5:1 b5 | -:4 | -:1 c6:.5 a5 f#5:1 a5 | -:4 | -:1 e6:.5 b5 g5:1 b5 | -:4 | -:1 d5:.5 b5 e5 a5 g5:1 |", .4, -.1);
        s.Tune(8, Accordion, "d5:.5 b5 e5 a5 g5:1 b5 | d6:.5 b5 a5 b5 g5:1 - | e5:.5 c6 g5 b5 c6:1 e6 | d6:.5 c6 a5 c6 f#5:1 - | d5:.5 b5 e5 a5 g5:1 b5 | e6:.5 d6 b5 d6 g5:1 - | c6:.5 a5 e5 a5 d6 c6 a5 f#5 | g5:1 b5 g5 - |", .24, .2);
        s.Tune(8, Horn, "g3:2 b3 | d4:3 -:1 | e4:2 g4 | f#4:3 -:1 | g4:2 d4 | e4:3 -:1 | c4:2 d4 | g4:1 -:3 |", .24, -.25);
        s.Tune(16, Whistle, "e6:1.5 d6:.5 c6:1 g5 | d6:1.5 b5:.5 g5:2 | c6:1 a5 e5 a5 | b5:2 g5 | e6:1.5 d6:.5 c6:1 e6 | d6:1 b5 d6:2 | c#6:1 e6 a5 c#6 | d6:2 -:2 |", .16, .05, .25);
        s.Pick(16, 8, ".2.34.3.", Marimba, .3, .3, "b4");
        s.Strum(0, 24, "..c...cu", Pluck, .62, -.35, "g3"); s.Bass(0, 24, "1...5...", .86);
        s.Beat(0, 24, "X...X...", Kick, .46); s.Beat(0, 24, "..x.o.xo", Tub, .2, .1); s.Beat(0, 24, "..X...X.", Clap, .2, .2); s.Beat(8, 16, "xoXoxoXo", Shaker, .22, .4); s.Beat(23, 1, "xoxoxxXX", Tub, .3, .1);
        foreach (var bar in new[] { 0, 8, 16 }) s.Mix.Add(s.At(bar * 4), Lid(1.3, 1400), .12, .3, .3);
    }

    // The noodle house: rain drips from the eaves; five notes are enough.
    static void Noodles(Song s)
    {
        s.Mix.Room = 1.3;
        s.Chords("G6 | G6 | Em | Em | G6 | D | Em | D | G6 | G6 | Em | Em | C6 | D | Em | G6 | C6 | G/B | Em | D | C6 | G/B | Am7 | D | G6 | Em | C6 | D");
        s.Tune(0, Zither, "d5:.5 e5 g5:1 b5:.5 a5 g5:1 | a5:.5 g5 e5:1 d5:2 | e5:.5 g5 a5:1 b5:.5 d6 b5:1 | a5:.5 b5 g5:1 e5:2 | d5:.5 b5 e5 a5 g5:1 d6 | a5:.5 b5 a5 g5 d5:2 | e5:.5 g5 b5:1 a5:.5 g5 e5:1 | d5:2 a5 |", .75, .15, .3);
        s.Tune(8, Zither, "d5:.5 e5 g5:1 b5:.5 a5 g5:1 | a5:.5 g5 e5:1 d5:2 | e5:.5 g5 a5:1 b5:.5 d6 b5:1 | e6:.5 d6 b5:1 g5:2 | e6:1 d6:.5 b5 g5:1 a5 | a5:.5 b5 d6:1 a5:2 | b5:.5 a5 g5 e5 g5:1 e5 | d5:1 g5:3 |", .7, .15, .3);
        s.Tune(8, Whistle, "-:4 | -:2 d6:1 b5 | -:4 | -:2 e6:1 d6 | g5:4 | a5 | b5 | -:4 |", .09, -.1, .35);
        s.Tune(16, Whistle, "g5:1.5 a5:.5 c6:1 e6 | d6:3 -:1 | b5:1.5 a5:.5 g5:1 e5 | a5:3 -:1 | e6:1.5 d6:.5 c6:1 g5 | b5:2 d6 | c6:1 a5 g5 e5 | d5:1 a5 d6:2 |", .115, .05, .35);
        s.Pick(16, 8, "1.2.3.2.", Marimba, .34, .25, "d4");
        s.Tune(24, Marimba, "d5:.5 b5 e5 a5 g5:2 | e5:.5 b5 g5 a5 b5:2 | g5:.5 e6 c6 d6 e6:2 | d6:.5 b5 a5 g5 a5:2 |", .42, .1, .3); s.Tune(24, Glock, "-:2 d6:1 g6 | -:2 e6:1 b6 | -:2 g6:1 e6 | -:2 a6:1 d6 |", .16, .35, .4);
        s.Strum(0, 28, "D...u.u.", Pluck, .4, -.35, "g3"); s.Bass(0, 28, "1...5...", .76);
        s.Beat(0, 28, "X.....x.", Kick, .34); s.Beat(0, 28, "..x..x.o", Wood2, .2, .4); s.Beat(4, 24, "o.x.o.x.", Shaker, .2, -.4); s.Beat(8, 20, "....x...", Brush, .36);
    }

    // The pancake mill: a dance on the threshing floor, the wheel keeps time. A fast waltz in G.
    static void Mill(Song s)
    {
        s.Mix.Room = .8;
        const string A = "G | G | D7 | D7 | D7 | D7 | G | G | G | G7 | C | C | G/D | D7 | G | ";
        s.Chords(A + "D7"); s.Chords(A + "G"); s.Chords("C | C | G | G | A7 | A7 | D7 | D7 | C | C | G/B | Em | Am7 | D7 | G | D7"); s.Chords(A + "D7");
        const string Dance = "d5:1 b5 e5 | a5:1 g5:2 | f#5:1 a5 c6 | c6:1 a5:2 | e5:1 c6 f#5 | b5:1 a5:2 | g5:1 b5 d6 | b5:2 d5:1 | d5:1 b5 e5 | a5:1 g5 f5 | e5:1 g5 c6 | e6:1 c6:2 | d6:1 b5 g5 | c6:1 a5 f#5 | g5:2 d5:1 | ";
        s.Tune(0, Accordion, Dance + "f#5:1 a5 c6 |", .22, .2, .2);
        s.Tune(16, Clarinet, "d5:.5 g5 b5 g5 e5 g5 | a5:.5 b5 a5 g5 d5:1 | f#5:.5 a5 c6 a5 f#5 a5 | c6:.5 d6 c6 b5 a5:1 | e5:.5 f#5 a5 c6 b5 a5 | b5:.5 c6 b5 a5 f#5:1 | g5:.5 b5 d6 b5 g5 b5 | d6:1 b5 - |", .2, .05, .2);
        s.Tune(24, Clarinet, "d5:.5 g5 b5 g5 e5 g5 | a5:.5 b5 a5 g5 f5:1 | e5:.5 g5 c6 g5 e5 g5 | e6:.5 d6 c6:1 - | d6:.5 c6 b5 a5 g5 b5 | a5:.5 b5 c6 a5 f#5:1 | g5:1 b5 d6 | g5:2 -:1 |", .2, .05, .2);
        s.Tune(16, Accordion, "b4:3 | b4 | c5 | c5 | c5 | a4 | b4 | d5 | b4 | b4 | c5 | e5 | d5 | c5 | b4 | b4:2 -:1 |", .13, .35, .2);
        s.Tune(32, Whistle, "e6:2 c6:1 | g5:3 | d6:2 b5:1 | g5:3 | c#6:2 e6:1 | g5:1 a5 c#6 | d6:3 | c6:1 a5 f#5 | e6:2 c6:1 | g5:1 c6 e6 | d6:2 b5:1 | g5:1 b5 e6 | c6:2 a5:1 | f#5:1 a5 c6 | g5:3 | - |", .15, -.05, .25);
        s.Pick(32, 16, ".2.3.4", Marimba, .34, .3, "b4");
        s.Tune(48, Accordion, Dance + "f#5:2 -:1 |", .2, .2, .2); s.Tune(48, Marimba, Dance + "f#5:1 a5 c6 |", .36, -.1, .2);
        s.Strum(0, 64, "..c.c.", Pluck, .5, -.35, "g3"); s.Bass(0, 64, "1.....", .86);
        s.Beat(0, 64, "X.....", Kick, .36); s.Beat(0, 64, "..x.x.", Brush, .42, .08); s.Beat(16, 48, "..o.xo", Spoons, .2, .5); s.Beat(0, 64, "x.....", Wood2, .12, .4);
    }

    // The fish pier: the boats come home at sunset and everybody pulls. E minor.
    static void Pier(Song s)
    {
        s.Mix.Room = 1;
        s.Chords("Em | D | Em | D | G | D | Em D | Em | Em | D | Em | D | G | D | Em D | Em"); s.Chords("G | D | Em | Bm | C | G | Am7 | B7 | Em | C | G | D | Em | C | Am7 | B7");
        const string Haul = "e5:1 b4:.5 e5 g5:1 b5 | a5:1 f#5:.5 d5 a4:1 - | g5:1 e5:.5 g5 b5:1 e6 | d6:1 a5:.5 f#5 a5:2 | b5:1 d6:.5 b5 g5:1 d5 | a5:1 f#5:.5 a5 d5:2 | e5:.5 g5 b5:1 a5:.5 f#5 d5:1 | e5:2 - |";
        s.Tune(0, Accordion, Haul, .26, .2, .2); s.Tune(8, Clarinet, Haul, .16, .05, .2); s.Tune(8, Marimba, Haul, .3, -.15, .2);
        s.Tune(8, Accordion, "b4:2 g4 | a4:3 -:1 | b4:2 g4 | a4:3 -:1 | d5:2 b4 | a4:3 -:1 | g4:2 f#4 | g4:2 - |", .16, .35, .2);
        s.Tune(16, Whistle, "d6:1.5 b5:.5 g5:2 | a5:1.5 f#5:.5 d5:2 | g5:1 b5 e6:2 | d6:1 b5:.5 f#5 b5:2 | e6:1.5 c6:.5 g5:2 | d6:1 b5 g5:2 | c6:1 a5 e5 g5 | f#5:1 a5 b5 - |", .16, .05, .25);
        s.Tune(16, Accordion, "b4:1 - b4 - | a4 - a4 - | b4 - b4 - | b4 - b4 - | c5 - c5 - | b4 - b4 - | c5 - c5 - | b4 - a4 - |", .2, .35, .15);
        s.Tune(24, Clarinet, "b4:3 -:1 | c5:2 e5 | d5:3 -:1 | a4:2 d5 | g5:3 -:1 | e5:2 g5 | c5:2 e5 | d#5:2 f#5 |", .2, .05, .3); s.Pick(24, 8, "1.2.3.4.", Marimba, .36, -.2, "e4");
        foreach (var bar in new[] { 24, 26, 28, 30 }) { s.Mix.Add(s.At(bar * 4), Bell("e5", 2), .14, .5, .5); s.Mix.Add(s.At(bar * 4 + 2), Wave(3.6), .1, -.4, 0); }        // a buoy far out
        s.Strum(0, 24, "D.u.D.cu", Pluck, .5, -.35, "g3"); s.Strum(24, 8, "D.......", Pluck, .5, -.35, "g3"); s.Bass(0, 24, "1..15.a.", .84); s.Bass(24, 8, "1...5...", .72);
        s.Beat(0, 24, "X...X...", Kick, .5); s.Beat(0, 24, "..x...X.", Tub, .26, .1); s.Beat(8, 16, "..X...X.", Clap, .18, .25); s.Beat(0, 32, "o.xoo.xo", Shaker, .2, .4);
    }

    // Pizza under the lighthouse: mandolins, a tarantella, and crickets in the warm night. Each beat is a quaver.
    static void Lighthouse(Song s)
    {
        s.Mix.Room = 1;
        s.Chords("Em | Em | B7 | B7 | B7 | B7 | Em | Em | Em | Em | B7 | B7 | B7 | B7 | Em | D7"); s.Chords("G | G | D7 | D7 | D7 | D7 | G | G | G | G7 | C | C | G/D | D7 | G | G");
        s.Chords("C | C | G | G | Am | Am | B7 | B7"); s.Chords("Em | Em | B7 | B7 | B7 | B7 | Em | Em | Em | Em | B7 | B7 | B7 | B7 | Em | Em");
        const string Spin = "e5:1 g5 b5 e6:2 b5:1 | g5:1 b5 g5 e5:2 b4:1 | d#5:1 f#5 a5 b5:2 a5:1 | f#5:1 a5 f#5 d#5:2 b4:1 | b5:1 a5 f#5 a5 f#5 d#5 | f#5:1 d#5 b4 d#5 f#5 a5 | ";
        s.Tune(0, Mandolin, Spin + "g5:1 f#5 g5 b5 a5 g5 | e5:3 - | " + Spin + "g5:1 b5 e6 b5 g5 e5 | f#5:3 a5 |", .54, .15, .2);
        s.Tune(16, Accordion, "d6:2 b5:1 g5:2 b5:1 | d6:1 e6 d6 b5:3 | c6:2 a5:1 f#5:2 a5:1 | c6:1 d6 c6 a5:3 | f#5:1 a5 c6 d6 c6 a5 | c6:1 b5 a5 f#5 a5 c6 | b5:1 d6 b5 g5 b5 d6 | b5:3 - |", .22, .25, .2);
        s.Tune(24, Accordion, "d6:2 b5:1 g5:2 b5:1 | d6:1 e6 d6 f5:3 | e5:1 g5 c6 e6:3 | c6:2 g5:1 e5:3 | d6:1 b5 g5 d5 g5 b5 | c6:1 a5 f#5 d5 f#5 a5 | g5:1 b5 d6 b5 a5 b5 | g5:3 - |", .22, .25, .2);
        s.Tune(16, Mandolin, "b4:6 | b4 | c5 | c5 | a4 | c5 | b4 | d5 | b4 | d5 | e5 | e5 | d5 | c5 | b4 | b4 |", .2, -.2, .2);
        s.Tune(32, Mandolin, "e5:6 | g5:3 c6 | d6:6 | b5 | c6:3 b5 | a5:6 | b5:3 a5 | f#5:6 |", .48, .1, .3); s.Tune(32, Clarinet, "c5:6 | e5 | b4 | d5 | e5 | c5 | d#5 | d#5 |", .12, -.1, .3);
        s.Tune(40, Mandolin, Spin + "g5:1 f#5 g5 b5 a5 g5 | e5:3 - | " + Spin + "g5:1 b5 g5 a5 f#5 d#5 | e5:3 - |", .54, .15, .2); s.Tune(40, Accordion, "e5:3 g5 | e5:6 | d#5:3 f#5 | d#5:6 | f#5 | a4 | b4 | e5:3 - | e5:3 g5 | e5:6 | d#5:3 f#5 | d#5:6 | f#5 | a4 | b4 | e5:3 - |", .15, .35, .2);
        s.Strum(0, 32, "D.uc.u", Pluck, .42, -.35, "g3"); s.Strum(32, 8, "D..u..", Pluck, .5, -.35, "g3"); s.Strum(40, 16, "D.uc.u", Pluck, .42, -.35, "g3"); s.Bass(0, 32, "1..5..", .84); s.Bass(32, 8, "1.....", .8); s.Bass(40, 16, "1..5..", .84);
        foreach (var (bar, bars) in new[] { (8, 24), (40, 16) }) { s.Beat(bar, bars, "XoxXox", Shaker, .26, .4); s.Beat(bar, bars, "X..x..", Kick, .36); s.Beat(bar, bars, "...X..", Clap, .12, .25); }
        for (var at = 0.0; at < 52; at += Rnd(.9, 1.5)) s.Mix.Add(at, Cricket(), at < 8 || at is > 29 and < 38 ? .05 : .025, Rnd(-.8, .8), .3);
    }

    // Won: the swirl as a fanfare, then the band takes a bow.
    static void Win(Mix m)
    {
        m.Room = 1;
        var s = new Song(m, 126, 4, .56, "Game_Win").Chords("G | C D | G | G | C | G/B | Am7 D7 | G");
        s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:1 b5 | c6:.5 e6 c6:1 d6:.5 f#6 a6:1 | g6:2 -:2 | -:4 |", .43, .1);
        s.Tune(0, Accordion, "d5:.5 b5 e5 a5 g5:2 | e5:2 f#5 | g5:3 -:1 | -:4 |", .26, .3); s.Tune(0, Accordion, "g4:2 b4 | c5 a4 | b4:3 -:1 | -:4 |", .20, .3);
        s.Tune(2, Whistle, "-:4 | d6:.5 b5 g5:1 a5:.5 b5 d6:1 | e6:1.5 d6:.5 c6:1 g5 | d6:1.5 b5:.5 g5:2 | c6:.5 a5 e5 a5 f#5 a5 d6:1 | g5:1 -:3 |", .15, .05, .25);
        s.Tune(4, Accordion, "e5:2 c5 | d5 b4 | c5 c5 | b4:1 -:1 b4:.5 -:1.5 |", .17, .35); s.Tune(7, Marimba, "d5:.5 b5 e5 a5 g5:1 -:1 |", .43, .1);
        s.Strum(0, 2, "D.D.D.DU", Pluck, .50, -.3); s.Strum(2, 5, "D.cu.ucu", Pluck, .47, -.3); s.Strum(7, 1, "D...D...", Pluck, .62, -.3);
        s.Bass(0, 7, "1...5...", .86); s.Bass(7, 1, "1..51...", .86);
        s.Beat(0, 2, "X.x.X.xx", Clap, .26, .2); s.Beat(0, 7, "X...x...", Kick, .42); s.Beat(2, 5, "..x...xo", Brush, .50); s.Beat(0, 7, "xoXoxoXo", Shaker, .26, .4); s.Beat(7, 1, "x...X...", Kick, .5);
        m.Add(s.At(8), Lid(1.5, 1500), .2, .3, .3); m.Add(s.At(30), Bell("g6", 1.5), .3, .3, .3); m.Add(s.At(30), Lid(.4, 1300), .12, .3, .2);
    }

    // Lost: the swirl unwinds, the horn shrugs, the ukulele says: again?
    static void Lose(Mix m)
    {
        m.Room = 1.1;
        var s = new Song(m, 96, 4, .58, "Game_Lose").Chords("Em | Am B7 | Em C | Am7 D7 | G");
        s.Tune(0, Bassoon, "g4:.5 a4 e4 b4 b3:1 -:1 | -:4 | g3:1 -:3 | -:4 | -:4 |", .36, .1);
        s.Tune(1, Horn, "c5:1 b4 a4 f#4 | e4:2 -:2 |", .28, .15, .25);
        s.Tune(2, Clarinet, "-:2 -:.5 e5 g5:1 | a5:.5 g5 e5:1 f#5:.5 a5 c6:1 | b5:2 -:2 |", .19, 0, .25); s.Tune(3, Marimba, "-:4 | d5:.5 b5 e5 a5 g5:2 |", .30, -.1, .25);
        s.Strum(0, 1, "D.......", Pluck, .50, -.3); s.Strum(1, 1, "..c...c.", Pluck, .45, -.3); s.Strum(2, 2, "D..u..u.", Pluck, .45, -.3); s.Strum(4, 1, "D.......", Pluck, .62, -.3);
        s.Bass(0, 4, "1...5...", .83); s.Bass(4, 1, "1.......", .83); s.Beat(1, 3, "..x...x.", Brush, .38); m.Add(s.At(16), Mug("g5", .5), .2, .3, .3);
    }
}

// ---------------------------------------------------------------------------------------------------------------
// Song: bars, chords, tunes and grooves. All patterns are one bar long; their number of signs divides the bar.
// ---------------------------------------------------------------------------------------------------------------
sealed class Song(Mix mix, double bpm, int beats, double swing, string name)
{
    readonly record struct Chord(int Root, int Low, int[] Tones);
    readonly record struct Note(string Player, double From, double To, int Key);
    readonly List<Chord[]> bars = [];
    readonly List<Note> notes = [];
    // where the bass player's hand is
    int last = Key("e2");
    public Mix Mix => mix;

    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["6"] = [0, 4, 7, 9], ["sus4"] = [0, 5, 7], ["dim"] = [0, 3, 6],
    };

    /// Seconds of a beat counted from the start; off-beats come late by the swing.
    public double At(double beat)
    {
        double whole = Math.Floor(beat + 1e-9), p = Math.Max(0, beat - whole);
        return (whole + (p < .5 ? p * 2 * swing : swing + (p - .5) * 2 * (1 - swing))) * 60 / bpm;
    }

    /// "C | Am7 D7 | G/B": bars, each shared evenly by its chords.
    public Song Chords(string text)
    {
        foreach (var bar in text.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            bars.Add(bar.Split(' ').Select(c =>
            {
                var x = Regex.Match(c, "^([A-G]#?)(.*?)(/([A-G]#?))?$");
                var root = Key(x.Groups[1].Value + "0") % 12;
                return new Chord(root, x.Groups[4].Success ? Key(x.Groups[4].Value + "0") % 12 : root, Kinds[x.Groups[2].Value].Select(t => (root + t) % 12).ToArray());
            }).ToArray());
        return this;
    }

    Chord ChordAt(double beat)
    {
        var bar = bars[(int)(beat / beats + 1e-6) % bars.Count];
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
                if (Math.Abs(beat / beats - Math.Round(beat / beats)) > 1e-6) throw new($"{name}: bar line in the wrong place at bar {beat / beats:0.00}: {text}");
                continue;
            }
            var part = word.Split(':');
            if (part.Length > 1) len = double.Parse(part[1], CultureInfo.InvariantCulture);
            if (part[0] != "-")
            {
                var accent = beat % 1 < .01 ? 1 : .86;                                                     // lean on the beat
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
        int[] last = null;
        for (var i = 0; i < count * pattern.Length; i++)
        {
            var sign = pattern[i % pattern.Length]; if (sign == '.') continue;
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
            var keys = new int[4]; var k = low - 2;
            for (var i = 0; i < 4; i++) { var tone = c.Tones[(first + i) % c.Tones.Length]; while (k % 12 != tone) k++; keys[i] = k; }
            return keys;
        });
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
            if (sign == 'a') { var from = key; key += last > from ? 2 : last < from ? -2 : -5; if (!Scale(key)) key += last > from ? -1 : 1; }
            mix.Add(At(beat) + Rnd(0, .004), Synth.Bass(Hz(key), (At(beat + n * step) - At(beat)) * .92, 1), gain * (sign is '1' ? 1 : .85), 0, .04);
            last = key;
        }
        static int Near(int tone, int last)
        {
            var k = 28;
            while (k % 12 != tone) k++;
            while (Math.Abs(k + 12 - last) < Math.Abs(k - last) && k + 12 <= 46) k += 12;
            return k;
        }
        bool Scale(int k) => bars.SelectMany(b => b).SelectMany(c => c.Tones).Count(t => t == k % 12) > 2;
    }

    /// Drums: X strong, x normal, o light.
    public void Beat(int bar, int count, string pattern, Func<double, float[]> drum, double gain, double pan = 0)
    {
        for (var i = 0; i < count * pattern.Length; i++)
            if (pattern[i % pattern.Length] is var sign and not '.')
            {
                var v = (sign == 'X' ? 1 : sign == 'x' ? .8 : .45) * Rnd(.9, 1);
                mix.Add(At((bar + (double)i / pattern.Length) * beats) + Rnd(0, .004), drum(v), gain * v, pan, .06);
            }
    }

    /// Says where a long note rubs: a semitone above a tone of its chord, or a semitone from another player's long note.
    public void Check()
    {
        foreach (var n in notes.Where(n => n.To - n.From >= 1))
        {
            if (!ChordAt(n.From).Tones.Contains(n.Key % 12) && ChordAt(n.From).Tones.Contains((n.Key + 11) % 12))
                Console.WriteLine($"  {name}: bar {(int)(n.From / beats)} beat {n.From % beats + 1}: {n.Player} {Spell(n.Key)} rubs against its chord");
            foreach (var o in notes.Where(o => o.Key > n.Key && Math.Min(o.To, n.To) - Math.Max(o.From, n.From) >= .75 && (o.Key - n.Key) is 1 or 13))
                Console.WriteLine($"  {name}: bar {(int)(n.From / beats)} beat {n.From % beats + 1}: {n.Player} {Spell(n.Key)} rubs against {o.Player} {Spell(o.Key)}");
        }
    }
}

// ---------------------------------------------------------------------------------------------------------------
// Synth: every instrument returns its samples, loudest about 1. Inst = (pitch in Hz, seconds, strength 0 to 1).
// ---------------------------------------------------------------------------------------------------------------
delegate float[] Inst(Pitch hz, double sec, double vel);

/// Write "a4" or 440.
readonly record struct Pitch(double Hz)
{
    public static implicit operator Pitch(string note) => new(Synth.Hz(note));
    public static implicit operator Pitch(double hz) => new(hz);
    public static implicit operator double(Pitch p) => p.Hz;
}

static class Synth
{
    public const int Rate = 44100;
    public const double Tau = Math.Tau;
    [ThreadStatic] static uint seed;
    public static void Seed(string name) { seed = 2166136261; foreach (var c in name) seed = (seed ^ c) * 16777619; seed |= 1; }
    public static double Rnd() { seed ^= seed << 13; seed ^= seed >> 17; seed ^= seed << 5; return seed / 2147483648.0 - 1; }
    public static double Rnd(double lo, double hi) => lo + (hi - lo) * (Rnd() + 1) / 2;

    // Pitch: "a4" = 440 Hz = key 69.
    public static int Key(string n)
    {
        var sharp = n[1] == '#' ? 1 : 0;
        return "c d ef g a b".IndexOf(char.ToLower(n[0])) + sharp + 12 * (n[1 + sharp] - '0' + 1);
    }
    public static double Hz(int key) => 440 * Math.Pow(2, (key - 69) / 12.0);
    public static double Hz(string n) => Hz(Key(n));
    public static string Spell(int key) => "c c#d d#e f f#g g#a a#b ".Substring(key % 12 * 2, 2).Trim() + (key / 12 - 1);

    // Building blocks.
    public static float[] Tone(double sec, Func<double, double> f)
    {
        var o = new float[(int)(sec * Rate)];
        for (var i = 0; i < o.Length; i++) o[i] = (float)f((double)i / Rate);
        return o;
    }
    public static float[] Full(this float[] s)
    {
        var top = 1e-9f;
        foreach (var x in s) top = Math.Max(top, Math.Abs(x));
        for (var i = 0; i < s.Length; i++) s[i] /= top;
        return s;
    }
    public static float[] Cut(this float[] s, double sec, double release = .04)
    {
        var n = Math.Min(s.Length, (int)((sec + release) * Rate)); var r = Math.Min(n, (int)(release * Rate)); Array.Resize(ref s, n);
        for (var i = 0; i < r; i++) s[n - 1 - i] *= (float)(.5 - .5 * Math.Cos(Math.PI * i / r)); return s;
    }
    public static float[] Plus(this float[] a, float[] b, double gain)
    {
        if (b.Length > a.Length) Array.Resize(ref a, b.Length);
        for (var i = 0; i < b.Length; i++) a[i] += (float)(gain * b[i]);
        return a;
    }

    /// Struck things: a sum of dying sines, given as (multiple of the pitch, level, seconds to silence).
    public static float[] Ring(double hz, params (double ratio, double level, double sec)[] parts)
    {
        var o = new float[(int)(parts.Max(p => p.sec) * Rate)]; var sum = parts.Sum(p => p.level);
        foreach (var (ratio, level, sec) in parts)
        {
            double w = Tau * hz * ratio / Rate, r = Math.Pow(.001, 1 / (sec * Rate)), a = 2 * r * Math.Cos(w), b = -r * r; if (w > 2.7) continue;
            double y1 = -level / sum * Math.Sin(w) / r, y2 = -level / sum * Math.Sin(2 * w) / r / r;
            for (var i = 0; i < (int)(sec * Rate); i++) { var y = a * y1 + b * y2; y2 = y1; y1 = y; o[i] += (float)y; }
        }
        return o.Cut(9, .003);
    }

    /// Noise between two pitches, with a rise and a fall in seconds (no fall = steady).
    public static float[] Hiss(double sec, double low, double high, double rise = 0, double fall = 0)
    {
        var hp = Filter.High(low); var hp2 = Filter.High(low); var lp = Filter.Low(high); var lp2 = Filter.Low(high);
        for (var i = 0; i < 500; i++) lp2.Run(lp.Run(hp2.Run(hp.Run(Rnd()))));
        return Tone(sec, t => lp2.Run(lp.Run(hp2.Run(hp.Run(Rnd())))) * (rise > 0 ? Math.Min(1, t / rise) : 1) * (fall > 0 ? Math.Exp(-Math.Max(0, t - rise) / fall) : 1)).Full().Cut(sec - .004, .004);
    }

    /// A drop or a pop: a sine that slides from one pitch to another while it dies.
    public static float[] Blip(double from, double to, double fall)
    {
        double phase = 0;
        return Tone(fall * 6, t =>
        {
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
            return f.Run((p % 1 - .5) + .5 * (p * (2 + 1 / 147.0) % 1 - .5)) * (1 + .15 * Math.Sin(Tau * 11 * t));
        }).Full();
    }

    // Struck: marimba (partials 1, 4, 10), glockenspiel, enamel mug, counter bell, wood block, pan lid.
    public static float[] Marimba(Pitch hz, double sec, double vel)
    {
        var d = 1.5 * Math.Pow(220 / hz, .6);
        return Ring(hz, (1, 1, d), (3.93, .22 * vel, d * .28), (9.6, .1 * vel * vel, d * .1)).Plus(Hiss(.012, 200, 1800, .0008, .003), .12 * vel);
    }
    public static float[] Glock(Pitch hz, double sec, double vel) => Ring(hz, (1, 1, 1.3), (2.76, .3 * vel, .5), (5.4, .12 * vel, .2));
    public static float[] Mug(Pitch hz, double sec) => Ring(hz, (1, 1, sec), (1.012, .5, sec * .8), (2.32, .55, sec * .5), (3.86, .3, sec * .3), (5.7, .15, sec * .15));
    public static float[] Mug2(Pitch hz, double sec, double vel) => Mug(hz, .45);
    public static float[] Bell(Pitch hz, double sec) => Ring(hz, (1, 1, sec), (1.003, .6, sec), (2.41, .3, sec * .5), (2.98, .22, sec * .4), (4.5, .12, sec * .2));
    public static float[] Wood(Pitch hz, double sec) => Ring(hz, (1, 1, sec * 1.6), (1.72, .45, sec), (2.9, .25, sec * .6)).Plus(Hiss(.006, 1200, 7000, .0005, .0015), .18);
    public static float[] Wood2(double vel) => Wood("d6", .06);
    public static float[] Lid(double sec, double hz) => Ring(hz, (1, .8, sec), (1.47, .9, sec * .9), (2.09, 1, sec * .8), (2.56, .8, sec * .7), (3.43, .8, sec * .6), (4.31, .6, sec * .5), (5.17, .5, sec * .4)).Plus(Hiss(.05, 2500, 9000, .001, .012), .25).Full();

    /// Plucked string: a burst of noise runs round a loop that wears it down.
    public static float[] Pluck(Pitch hz, double sec, double vel)
    {
        double soft = .5 - .28 * vel, period = Rate / hz - soft; var size = (int)(period - .5); var c = (1 - (period - size)) / (1 + period - size);
        var line = new double[size];
        double x = 0, mean = 0, x1 = 0, a1 = 0, a0 = 0;
        var keep = Math.Pow(.001, 1 / (hz * Math.Clamp(2.4 * Math.Sqrt(262 / hz), .5, 3)));
        for (var i = 0; i < size; i++) { x += (.25 + .5 * vel) * (Rnd() - x); line[i] = x; }
        var pick = size / 5;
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
        return Tone(chirps * .045, t => Math.Sin(Tau * hz * t) * Math.Pow(Math.Sin(Math.PI * (t / .045 % 1)), 2));
    }

    public static float[] Bass(Pitch hz, double sec, double vel) =>
        Ring(hz, (1, .8, 1.8), (2, .95, 1.2), (3, .7, .8), (4, .4, .5), (5, .25, .35), (6, .12, .25)).Full().Plus(Hiss(.03, 80, 900, .001, .008), .2).Cut(sec, .07);

    /// Blown and squeezed: one period is drawn from its overtones, then read with vibrato, a scoop and breath.
    static float[] Blow(double hz, double sec, double rise, double release, double vibrato, double scoop, Func<int, double> overtone)
    {
        var one = new float[1025];
        for (var h = 1; h <= 40 && h * hz < 9000; h++)
        {
            var level = overtone(h);
            if (level != 0) for (var i = 0; i < 1025; i++) one[i] += (float)(level * Math.Sin(Tau * h * i / 1024 + h * h * .7));
        }
        one.Full(); double p = Rnd(0, 1); var wobble = Rnd(4.9, 5.6);
        return Tone(sec + release, t =>
        {
            var bend = vibrato * Math.Clamp((t - .18) / .25, 0, 1) * Math.Sin(Tau * wobble * t) - scoop * Math.Exp(-t / .022);
            p += hz * (1 + bend * .0578) / Rate; p -= (int)p; var x = p * 1024; var i = (int)x; var f = x - i;
            return (one[i] * (1 - f) + one[i + 1] * f) * Math.Min(1, t / rise) * (t < sec ? 1 : .5 + .5 * Math.Cos(Math.PI * (t - sec) / release));
        });
    }
    public static float[] Accordion(Pitch hz, double sec, double vel)
    {
        Func<int, double> reed = h => Math.Pow(h, -1.05) * (h % 2 == 0 ? .8 : 1) / (1 + Math.Pow(h * hz / 3200, 2));
        // three reeds, two a little off
        return Blow(hz, sec, .022, .07, 0, 0, reed).Plus(Blow(hz * 1.0045, sec, .03, .07, 0, 0, reed), .42).Plus(Blow(hz * .9965, sec, .03, .07, 0, 0, reed), .3).Full();
    }
    public static float[] Whistle(Pitch hz, double sec, double vel)
    {
        var air = new Filter();
        air.Band(hz, 7);
        return Blow(hz, sec, .028, .06, .2, .7, h => h == 1 ? 1 : h == 2 ? .05 : h == 3 ? .012 : 0).Plus(Tone(sec, t => air.Run(Rnd()) * Math.Min(1, t / .01)).Full().Cut(sec - .05, .05), .06);
    }
    public static float[] Clarinet(Pitch hz, double sec, double vel) => Blow(hz, sec, .03, .06, .08, .15, h => (h % 2 == 1 ? 1 : .12) * Math.Pow(h, -1.15) / (1 + Math.Pow(h * hz / 2600, 2)));
    public static float[] Bassoon(Pitch hz, double sec, double vel) => Blow(hz, sec, .018, .05, .06, .3, h => Math.Pow(h, -.6) * (.25 + Math.Exp(-Math.Pow((h * hz - 480) / 220, 2)) + .4 * Math.Exp(-Math.Pow((h * hz - 1150) / 300, 2))) / (1 + Math.Pow(h * hz / 2200, 2)));
    /// A horn with a hand in the bell: each note opens and closes, "wah".
    public static float[] Horn(Pitch hz, double sec, double vel)
    {
        var s = Blow(hz, sec, .03, .08, .35, .5, h => Math.Pow(h, -.7) / (1 + Math.Pow(h * hz / 4000, 2))); var f = new Filter(); var i = 0;
        return Tone(s.Length / (double)Rate, t =>
        {
            if (i % 16 == 0) f.Low2(350 + 1500 * Math.Pow(Math.Sin(Math.PI * Math.Clamp(t / (sec + .05), 0, 1)), 1.5), 1.6);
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
        return s.Full();
    }
}

sealed class Filter
{
    double b0 = 1, b1, b2, a1, a2, x1, x2, y1, y2;
    public double Run(double x) { var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2; x2 = x1; x1 = x; y2 = y1; y1 = y; return y; }
    void Set(double n0, double n1, double n2, double d0, double d1, double d2)
    {
        b0 = n0 / d0;
        b1 = n1 / d0;
        b2 = n2 / d0;
        a1 = d1 / d0;
        a2 = d2 / d0;
    }
    public void Low2(double hz, double q = .707)
    {
        double w = Tau * hz / Rate, c = Math.Cos(w), a = Math.Sin(w) / 2 / q;
        Set((1 - c) / 2, 1 - c, (1 - c) / 2, 1 + a, -2 * c, 1 - a);
    }
    public void Band(double hz, double q)
    {
        double w = Tau * hz / Rate, c = Math.Cos(w), a = Math.Sin(w) / 2 / q;
        Set(a, 0, -a, 1 + a, -2 * c, 1 - a);
    }
    /// One resonance of a mouth, even at low pitches.
    public void Resonance(double hz, double width)
    {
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
        double k = Math.Tan(Math.PI * 1681.974450955533 / Rate), q = .7071752369554196, v = Math.Pow(10, 3.999843853973347 / 20), w = Math.Pow(v, .4996667741545416);
        var shelf = new Filter();
        shelf.Set(v + w * k / q + k * k, 2 * (k * k - v), v - w * k / q + k * k, 1 + k / q + k * k, 2 * (k * k - 1), 1 - k / q + k * k);
        k = Math.Tan(Math.PI * 38.13547087602444 / Rate);
        q = .5003270373238773;
        var low = new Filter();
        var d = 1 + k / q + k * k;
        low.Set(d, -2 * d, d, d, 2 * (k * k - 1), 1 - k / q + k * k);
        return [shelf, low];
    }
}

// ---------------------------------------------------------------------------------------------------------------
// Speech: a pulse from the throat through five resonances of the mouth.
// ---------------------------------------------------------------------------------------------------------------
sealed record Speaker(double Pitch, double Size, double Vibrato = .1, double Breath = .05, double Growl = 0);

static class Speech
{
    // Sound: resonances 1 to 3, voice, breath, hiss.
    static readonly Dictionary<char, double[]> Sounds = new()
    {
        ['a'] = [760, 1180, 2500, 1, 0, 0], ['e'] = [500, 1850, 2500, 1, 0, 0], ['i'] = [300, 2200, 2950, .9, 0, 0], ['o'] = [500, 860, 2450, 1, 0, 0], ['u'] = [320, 800, 2250, .9, 0, 0],
        ['U'] = [620, 1200, 2400, 1, 0, 0], ['m'] = [260, 1050, 2200, .55, 0, 0], ['l'] = [360, 1250, 2700, .75, 0, 0], ['r'] = [420, 1250, 1650, .9, 0, 0],
        ['h'] = [0, 0, 0, .12, .7, 0], ['p'] = [0, 0, 0, 0, 0, 0], ['f'] = [0, 0, 0, 0, 0, 1], ['_'] = [0, 0, 0, 0, 0, 0],
    };

    public static float[] Say(Speaker who, string text)
    {
        var parts = Regex.Matches(text, @"(\w)(\d+)([+-]\d+)?(>[+-]?\d+)?(\*[.\d]+)?").Select(x => (sound: Sounds[x.Groups[1].Value[0]], ms: int.Parse(x.Groups[2].Value),
            from: Number(x.Groups[3], double.NaN), to: Number(x.Groups[4], Number(x.Groups[3], double.NaN)), level: Number(x.Groups[5], 1))).ToArray();
        static double Number(Group g, double none) => g.Success ? double.Parse(g.Value.TrimStart('>', '*'), CultureInfo.InvariantCulture) : none;
        // one value each millisecond
        var total = parts.Sum(p => p.ms);
        var tracks = Enumerable.Range(0, 7).Select(_ => new double[total + 60]).ToArray();
        for (int i = 0, t = 0; i < parts.Length; t += parts[i++].ms)
        {
            // breath takes the shape of what follows
            var shape = parts.Skip(i).Concat(parts.Reverse()).First(p => p.sound[0] > 0).sound;
            var tune = parts.Skip(i).Concat(parts.Reverse()).First(p => !double.IsNaN(p.from)); var sings = !double.IsNaN(parts[i].from);
            for (var k = t; k < (i == parts.Length - 1 ? total + 60 : t + parts[i].ms); k++)
            {
                for (var f = 0; f < 3; f++) tracks[f][k] = shape[f] * who.Size;
                // runs out of breath at the end
                for (var f = 3; f < 6; f++) tracks[f][k] = parts[i].sound[f] * parts[i].level * Math.Clamp((total + 20 - k) / 80.0, 0, 1);
                tracks[6][k] = sings ? tune.from + (tune.to - tune.from) * Math.Min(1, (k - t) / (double)parts[i].ms) : tune.from;
            }
        }
        for (var f = 0; f < 7; f++) tracks[f] = Smooth(Smooth(tracks[f], f < 3 ? 22 : f == 6 ? 28 : 7), f < 3 ? 22 : f == 6 ? 28 : 7);

        var mouth = Enumerable.Range(0, 5).Select(_ => new Filter()).ToArray();
        var lips = Filter.High(1400);
        var dark = Filter.Low(6500);
        double before = 0;
        double phase = 0, drift = 0, rough = 1; var n = 0;
        return Tone((total + 55) / 1000.0, t =>
        {
            var ms = (int)(t * 1000); double V(int f) => tracks[f][ms];
            if (n++ % 24 == 0) for (var f = 0; f < 5; f++) mouth[f].Resonance(f < 3 ? V(f) : (f == 3 ? 3400 : 4200) * who.Size, 70 + 25 * f);
            drift += .002 * (Rnd() - drift * .5); double pulse = 0;
            var hz = who.Pitch * Math.Pow(2, (V(6) + who.Vibrato * Math.Sin(Tau * 5.5 * t) + drift * 3) / 12);
            // four steps a sample keep it clean
            for (var k = 0; k < 4; k++)
            {
                phase += hz / Rate / 4; if (phase >= 1) { phase -= 1; rough = 1 - who.Growl * Rnd(0, 1); }
                var x = phase / .62; if (x < 1) pulse += (2 * x - 3 * x * x) * .25 * rough;
            }
            var source = dark.Run(pulse * V(3) + Rnd() * (V(4) * .25 + V(3) * who.Breath * (phase < .62 ? 1 : .3)));
            foreach (var f in mouth) source = f.Run(source);
            // the lips brighten it
            var voice = source - .85 * before;
            before = source;
            return voice + lips.Run(Rnd()) * (V(5) * .05 + V(4) * .02 + V(3) * .003);
        }).Full();
    }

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

// ---------------------------------------------------------------------------------------------------------------
// Book, Mix and Master: the list of sounds, the table they are laid on, and the way out to the file.
// ---------------------------------------------------------------------------------------------------------------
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
        Console.WriteLine($"{s.Name,-26}{(double)x[0].Length / Rate,7:0.00} s{(loop ? " loop" : "     ")}{Loudness(x, loop && s.Loop > 10),7:0.0} LUFS{20 * Math.Log10(peak),6:0.0} dB");
        if (x[0].Length > 5 * Rate && x.Length == 2)
            try { Process.Start("oggenc", ["-Q", "-q", "5", "--serial", "1", "-o", Path.ChangeExtension(file, ".ogg"), file]).WaitForExit(); } catch (System.ComponentModel.Win32Exception) { }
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
