// To add one: b.Fx(name, loudness in LUFS, m => { m.Add(second, instrument, gain); ... });
// Screens use the notes D E G A (they fit every piece); the kitchen adds B.
static class Effects
{
    // The swirl: five notes that circle "do" in ever smaller arcs. Low so, high mi, la, re, do.
    public static readonly string[] Swirl = ["d5", "b5", "e5", "a5", "g5"];

    /// <summary>
    /// Fills the book and makes no sound yet: each lambda runs when Master.Render calls Make.
    /// Render then scales the mix until its loudest 0.4 s meets the LUFS figure, so the gains in a
    /// recipe set the balance between its parts, not the final level. An Fx has one channel, the
    /// average of left and right, so its recipes leave pan alone. The name becomes the file name; a
    /// second entry with the same name would write over the first.
    /// </summary>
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
        // The two notes of Open_Popup the other way round, at the same .07 s, so that closing
        // answers opening. Change the notes of one and the pair no longer matches.
        b.Fx("Close_Popup", -20, m => { m.Add(0, Marimba("d6", .3, .7), .8); m.Add(.07, Marimba("g5", .4, .7), .9); });
        b.Fx("Sound_Fly_Item", -18, m =>
        {
            m.Add(0, Whoosh(.5, 500, 4200), .5);
            // Seven notes from .02 in steps of .055, so the last starts at .35, still under the
            // half-second whoosh.
            Run(m, .02, .055, .3, Marimba, "d5", "e5", "g5", "a5", "d6", "e6", "g6");
        });
        b.Fx("Reward_Land", -19, m =>
        {
            m.Add(0, Wood("d5", .05), .6); m.Add(0, Marimba("g5", .3, .8), .7);
            m.Add(.05, Glock("d7", .5, .6), .4); m.Add(0, Hiss(.07, 700, 3000, .003, .02), .3);
        });
        b.Fx("Tik_Tok", -18, m =>
        {
            m.Add(0, Wood("g6", .05)); m.Add(.13, Wood("d6", .06)); m.Add(.26, Wood("g6", .05)); m.Add(.39, Wood("d6", .06));
            m.Add(.52, Glock("g6", .8, .8), .5); m.Add(.52, Mug("d7", .3), .2);
        });
        b.Fx("Tutorial_Appear", -18, m => { m.Add(0, Whistle("d6", .12, .8)); m.Add(.13, Whistle("g6", .3, .9)); m.Add(.13, Glock("g5", .5, .6), .4); });
        b.Fx("Achievement_Alert", -16, m =>
        {
            m.Add(0, Bell("d6", .9), .8); m.Add(.12, Bell("g6", 1.2)); m.Add(.12, Marimba("g5", .5, .8), .6);
            // Five glints at .25, .31, .37, .43 and .49. The loop count must match the five names,
            // for a sixth turn would index past the array.
            for (var i = 0; i < 5; i++) m.Add(.25 + i * .06, Glock(new[] { "d7", "e7", "g7", "a7", "d8" }[i], .4, .5), .16);
        });
        b.Fx("Sound_Error", -17, m =>
        {
            // e3 and a#2 lie six semitones apart, the harshest interval at hand, and a# is outside
            // D E G A, so the double honk cannot pass for part of the music.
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
            // The notes start at 0, .075, .15 and .225. The accordion and shaker below are set by
            // hand to .225, the top note; if the step changes, move them too.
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
            // The gaps shrink (.09, then .06) along with gain and length, as with a lid that
            // bounces to rest. Even gaps would sound like three separate blows.
            m.Add(.27, Lid(.4, 620), .6); m.Add(.36, Lid(.3, 640), .25); m.Add(.42, Lid(.2, 650), .12);           // the lid falls back and rattles
        });
        // Four gulps .13 s apart: the start pitch climbs 260, 290, 320, 350 while the gain falls
        // from .9 to .6, like a glass being emptied.
        b.Fx("Sound_Drink", -19, m => { for (var i = 0; i < 4; i++) m.Add(i * .13, Blip(260 + 30 * i, 420 + 50 * i, .06), .9 - i * .1); });
        b.Fx("CusLoosingPatience", -23, m => Tapping(m, .1, 1));
        b.Fx("CusLoosingPatience2", -21, m => Tapping(m, .075, 3));

        // Combos climb: the same stab on so, la and ti, each with more friends.
        b.Fx("Combo3", -16, m => Combo(m, 3, "g5", "b5", "d6"));
        b.Fx("Combo4", -16, m => Combo(m, 4, "a5", "c#6", "e6"));
        // b, d and g are the G chord of Combo3 again with b at the bottom, so the lowest note
        // still climbs g, a, b. The number sets how many glints follow and how hard the second
        // clap is.
        b.Fx("Combo5", -16, m => Combo(m, 5, "b5", "d6", "g6"));

        // Coins, stars and prizes: brass and glass, on top of everything.
        b.Fx("Coin_Table", -19, m => { Coin(m, 0, "d7", .8); Coin(m, .06, "g7", .5); });
        b.Fx("Coin_Topbar", -18, m => { Coin(m, 0, "g7", .8); Coin(m, .065, "d8", 1); });
        b.Fx("Collect_Coin", -18, m => { Coin(m, 0, "e7", .8); Coin(m, .05, "a7", .9); Coin(m, .1, "e8", .7); });
        // Twelve coins go through the six notes twice. The random delay stays below .02 s, less
        // than the .07 s step, so coins never overtake each other; the gain grows from .5 to .94.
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
            // Nine hits end at .4 and swell from .25 to .65. Gift comes at .47, just after where a
            // tenth would fall, so the roll runs straight into the lid.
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
            // The short chord before holds a4 where this one has b4: the hanging a is resolved
            // into a full G chord, which makes the board arrive.
            foreach (var n in new[] { "d4", "g4", "b4", "g5" }) m.Add(.3, Accordion(n, .5, .9), .4);
            m.Add(.3, Mug("g5", .4), .4); m.Add(.3, Tub(.8), .4);
        });
        b.Jingle("Sound_Click_Play", -17, m =>
        {
            var s = new Song(m, 150, 4, .5, "Sound_Click_Play").Chords("G | G");
            s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:2 |", .7, 0, .2); s.Tune(0, Pluck, "d4:.5 b4 e4 a4 g4:2 |", .5, -.3, .2);
            s.Tune(0, Bass, "d3:.5 -:.5 d3:1 g2:2 |", .7); s.Strum(0, 1, "....D...", Pluck, .6, -.3);
            // Everything meets on beat 2: four half-beat notes lead to g5 there, the fifth sign of
            // the strum and beat patterns is the accent, and At(2) puts bell and lid on it, at .8
            // s with 150 beats a minute.
            s.Beat(0, 1, "oxoxX...", Brush, .5); m.Add(s.At(2), Bell("g6", 1), .3, .3, .3); m.Add(s.At(2), Lid(.7, 1400), .12, .4, .2);
        });
        b.Jingle("Sound_Back_To_Map", -20, m =>
        {
            // Finish reads Room after the recipe has run. It sets both how slowly the echoes fade
            // and how much time is added for them at the end.
            m.Room = 1.6; m.Add(0, Wave(2.6), .35, -.2, .2);                                                        // one wave on the beach
            // i gives time and place together: the six notes move from pan -.3 to .3 in steps of
            // .12. A jingle keeps two channels, so this is heard.
            var i = 0; foreach (var n in new[] { "c4", "g4", "d5", "e5", "a5", "c6" }) { m.Add(i * .09, Pluck(n, 1.6, .7), .6, -.3 + i * .12, .3); i++; }
            m.Add(.62, Whistle("g6", .5, .6), .3, .2, .4);
        });

        // Clocks. TimeClock is started anew at 10, 9, 8, 7 and 6 seconds to go and then runs down by itself.
        b.Fx("TimeClock", -21, m =>
        {
            // Two ticks a second for three seconds, then four. k and n are doubles on purpose:
            // with whole numbers k / n would be 0 and the ticks of a second would pile up on its
            // start. The first tick of a second is the strongest, and that level rises from .75 to
            // 1.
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
                // The time at which a wheel that slows evenly has done k of its 105 steps, three
                // and a half turns. For four seconds, click 1 comes at .02 and click 104 at 3.61,
                // so the gaps widen from about .02 to .16 s. The .0 in 105.0 keeps the division
                // from giving 0.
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
            // f is drawn once and used twice, so a bubble ends at 1.6 times its own start; two
            // draws would give unrelated pitches.
            for (var i = 0; i < 40; i++) { var f = Rnd(260, 640); m.Add(Rnd(.1, 2.5), Blip(f, f * 1.6, Rnd(.015, .04)), Rnd(.2, .6)); }
            for (var i = 0; i < 6; i++) m.Add(.2 + i * .4, Mug(i % 2 == 0 ? "d6" : "a5", .12), .18);                 // a spoon goes round the pot
        });
        b.Jingle("Sound_Congrat", -17, m => Cheer(m, false));
        b.Finale("Sound_Congrat2", -17, m => Cheer(m, true));
        // The length must fit both rows: 8 notes of .4 s and 16 shakes of .2 s each make 3.2. The
        // last note starts at 2.8 and rings past the end; Render folds that tail onto the start,
        // so the seam is not heard.
        b.Loop("Sound_Loading", 3.2, -24, m =>
        {
            for (var i = 0; i < 8; i++) m.Add(i * .4, Marimba(new[] { "d5", "b5", "e5", "a5", "g5", "d5", "g5", "a5" }[i], .5, .5), .6, 0, .25);
            for (var i = 0; i < 16; i++) m.Add(i * .2, Shaker(.5), i % 4 == 2 ? .2 : .1);
        });
    }

    /// <summary>
    /// Plays the notes one after another, letting them ring into each other. at is the method's own
    /// copy, so a caller who wants to follow on must count for himself: start plus number of notes
    /// times step.
    /// </summary>
    static void Run(Mix m, double at, double step, double gain, Inst inst, params string[] notes)
    {
        foreach (var n in notes) { m.Add(at, inst(Hz(n), .6, .8), gain); at += step; }
    }

    static void Balloon(Book b, string name, string first, string second) => b.Fx(name, -16, m =>
    {
        // A gain above 1 does no harm here: the mix adds up floats, and Render sets the level
        // afterwards.
        m.Add(0, Hiss(.06, 300, 7000, .0004, .009), 1.4); m.Add(0, Blip(420, 140, .05), .9);
        m.Add(.05, Glock(first, .5, .7), .4); m.Add(.1, Glock(second, .5, .7), .35);
    });

    static void Coin(Mix m, double at, string note, double gain)
    {
        // The parts at 1 and 1.007 times the note lie so close that they beat, which gives the
        // shimmer. The click follows gain, so soft coins stay in proportion.
        m.Add(at, Ring(Hz(note), (1, 1, .35), (1.34, .5, .2), (1.007, .4, .3)), gain); m.Add(at, Hiss(.01, 5000, 12000, .0005, .002), gain * .3);
    }

    static void Combo(Mix m, int size, params string[] chord)
    {
        foreach (var n in chord) { m.Add(0, Accordion(Hz(n), .09, .9), .4); m.Add(.13, Accordion(Hz(n), .28, 1), .5); m.Add(.13, Marimba(Hz(n), .4, 1), .5); }
        m.Add(0, Clap(.6), .3); m.Add(.13, Clap(1), .25 + .07 * size);
        // The first time through the chord sounds an octave up, the rest two octaves up. Combo5
        // gives b6, d7, g7, b7, d8; Combo3 stops after three notes.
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
        // Clicks that crowd together as pitch and gain rise. The step shrinks from .016 towards
        // .007 s and stays above zero, so the loop ends; with sec 0 it does not run, and nothing
        // is divided by zero.
        for (double t = 0; t < sec; t += .016 - .009 * t / sec) m.Add(at + t, Wood(330 + 260 * t / sec + Rnd(-9, 9), .02), .25 + .4 * t / sec);
    }

    /// <summary>
    /// Fingers fall .8 of a step apart and a round takes 5.5 steps, which leaves a pause before the
    /// next. With step .075 the taps are .06 s apart and the rounds start at 0, .4125 and .825.
    /// </summary>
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
        // The number of the last bar, counted from 0, and so also how many bars are played before
        // it. The closing chord, lid and kick hang on it; it must fit the chord lists above, three
        // bars or two.
        var end = big ? 2 : 1;
        s.Strum(0, end, "D.D.D.DU", Pluck, .4, -.3); s.Strum(end, 1, "D.......", Pluck, .6, -.3); s.Bass(0, end, "1...5...", .6); s.Bass(end, 1, "1.......", .6);
        s.Beat(0, end, "X.x.X.xx", Clap, .3, .2); s.Beat(0, end, "xxxxxxxx", Shaker, .2, .4);
        m.Add(s.At(end * 4), Lid(1, 1500), .2, .3, .3); m.Add(s.At(end * 4), Kick(1), .5);
    }
}
