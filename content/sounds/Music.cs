// A harbour jug band (ukulele, tub bass, spoons, mugs, marimba, accordion, somebody who whistles).
// Notes: "d5:.5" = d in octave 5, half a beat; the length stays until changed; "-" rests; "|" must fall on a bar line.
static class Music
{
    /// <summary>
    /// Book.Song works out the loop as bars times beats times 60 / bpm, and Render folds at that
    /// length, so the bar count here must equal the bars in the piece's Chords. The map: 56 bars of
    /// 3 beats at 126 make 80 seconds. Change a piece's form and both places change. The swing, .5
    /// to .6, is handed to Song as it stands.
    /// </summary>
    public static void Write(Book b)
    {
        b.Song("Music_Map", -22, 126, 3, 56, .5, Map);
        // Kitchen means the method below, not the class of that name which writes the cooking
        // loops; inside Music the member is found first.
        b.Song("Music_Bg_GamePlay", -24, 120, 4, 40, .6, Kitchen);
        b.Song("Upgrade_BGM", -23, 108, 4, 24, .5, Shop);
        b.Song("Music_Minigame", -23, 144, 4, 24, .5, Balloons);
        b.Song("Music_Event", -22, 132, 4, 24, .5, Festival);
        // The part before the slash becomes a folder, which Render creates. It also keeps these
        // pieces from writing over the first Music_Bg_GamePlay.
        b.Song("2/Music_Bg_GamePlay", -24, 104, 4, 28, .5, Noodles);
        b.Song("3/Music_Bg_GamePlay", -24, 168, 3, 64, .5, Mill);
        b.Song("4/Music_Bg_GamePlay", -24, 112, 4, 32, .57, Pier);
        b.Song("5/Music_Bg_GamePlay", -24, 384, 6, 56, .5, Lighthouse);
        // A finale does not loop, so its loudness is taken from its loudest 0.4 s, while the
        // pieces above are measured over their whole length. The two kinds of figure cannot be
        // compared directly.
        b.Finale("Game_Win", -17, Win);
        b.Finale("Game_Lose", -19, Lose);
    }

    // The map: a slow boat waltz in C.
    static void Map(Song s)
    {
        s.Mix.Room = 1.5;
        // Calls to Chords follow on from each other: 16, 16, 16 and 8 bars give the 56. The bar
        // numbers used below count from 0 through the whole list, so a bar put in here shifts all
        // that comes after it.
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
        // The marimba rests while the accordion moves and enters in the second, fourth, sixth and
        // eighth bars, where the accordion holds a note. Change one part and check the other.
        s.Tune(16, Marimba, "-:3 | -:1 g5:.5 e5 c5:1 | -:3 | -:1 f5:.5 c5 a4:1 | -:3 | -:1 b4:.5 d5 g5:1 | -:3 | -:1 a5:.5 e5 c5:1 |", .28, -.15, .3);
        s.Tune(24, Marimba, "-:3 | -:1 g5:.5 e5 c5:1 | -:3 | -:3 | -:3 | -:3 | c6:.5 g5 e5 c5 g4:1 | c5:1 -:2 |", .28, -.15, .3);
        s.Tune(30, Whistle, "-:3 | -:1 g5:.5 a5 b5:1 |", .12, .05, .2);
        // B: out at sea; marimba sings low, the whistler answers.
        s.Tune(32, Marimba, "c5:1.5 b4:.5 a4:1 | b4:2 g4:1 | a4:1.5 g4:.5 f4:1 | g4:3 | f4:1 a4 d5 | c5:2 a4:1 | f#4:1 a4 c5 | b4:3 |", .43, -.1, .3);
        s.Tune(40, Marimba, "e5:1.5 d5:.5 c5:1 | b4:1 e5 g5 | f5:1.5 e5:.5 c5:1 | e5:2 g4:1 | a4:1 c5 f5 | e5:1 c5 g4 | f4:1 a4 d5 | b4:1 d5 f5 |", .43, -.1, .3);
        // The answers come in bars 35 and 39, where the marimba holds its note for the whole bar.
        s.Tune(32, Whistle, "-:3 | -:3 | -:3 | -:1 e6:.5 d6 c6:1 | -:3 | -:3 | -:3 | -:1 d6:.5 e6 g6:1 |", .11, .1, .2);
        // A tune has one note at a time, so two-part harmony takes two calls. The length 3 is
        // written once and holds for the bars that follow.
        s.Tune(40, Accordion, "e4:3 | g4 | a4 | g4 | c5 | c5 | a4 | b4 |", .14, .3, .3); s.Tune(40, Accordion, "c4:3 | e4 | f4 | e4 | f4 | g4 | f4 | f4 |", .13, .35, .3);
        // The way home: the swirl from hand to hand.
        s.Tune(48, Glock, "g5:1 e6 a5 | d6:1 c6:2 | -:3 | -:3 |", .29, .3, .4); s.Tune(50, Marimba, "a4:1 f5 c5 | d5:1 b4:2 |", .34, -.1, .3);
        // The last b5 lies over G7, which pulls back to the C chord of bar 0, so the piece comes
        // round without an ending.
        s.Tune(52, Whistle, "g5:1 e6 a5 | d6:1 c6:2 | f5:1 d6 a5 | b5:3 |", .13, .05, .2);

        // A low ukulele picks, first bare, then fuller; tub bass, brushes, and now and then a wave.
        s.Pick(0, 8, "1.3.4.", Pluck, .62, -.3, "g3"); s.Pick(8, 8, "1.3424", Pluck, .6, -.3, "g3");
        // The second number is how many bars, not the last bar: 16 and 14 cover bars 16 to 29, and
        // the thinner pattern takes 30 and 31 before the sea part.
        s.Pick(16, 14, "123432", Pluck, .6, -.3, "g3"); s.Pick(30, 2, "1.3.4.", Pluck, .62, -.3, "g3");
        s.Strum(32, 15, "D.u.u.", Pluck, .52, -.3, "g3"); s.Strum(47, 1, "D.D.D.", Pluck, .45, -.3, "g3");
        s.Pick(48, 4, "1.3.4.", Pluck, .6, -.3, "g3"); s.Pick(52, 4, "123432", Pluck, .6, -.3, "g3");
        // These calls join without gap or overlap from bar 0 to 55. Single bars, such as 7 and 15,
        // are cut out to give the end of a phrase its own figure; when one range changes, its
        // neighbour must too.
        s.Bass(0, 7, "1.....", .76); s.Bass(7, 1, "1...a.", .76); s.Bass(8, 7, "1.....", .76);
        s.Bass(15, 1, "1...a.", .76); s.Bass(16, 14, "1...5.", .76); s.Bass(30, 2, "1...5.", .69);
        s.Bass(32, 15, "1...a.", .76); s.Bass(47, 1, "1.3.5.", .76); s.Bass(48, 7, "1.....", .69); s.Bass(55, 1, "1...a.", .69);
        // No beat is given for bars 0 to 7, 30, 31 and 48 to 51, so the tune stands bare at the
        // start and before each change.
        s.Beat(8, 8, "..o.o.", Brush, .38, .1); s.Beat(16, 14, "..x.o.", Brush, .48, .1); s.Beat(16, 14, "o.xxo.", Shaker, .23, .4);
        s.Beat(32, 16, "..x.x.", Brush, .44, .1); s.Beat(32, 16, "o.x.x.", Shaker, .29, .4);
        s.Beat(39, 1, "..xoxx", Spoons, .22, .4); s.Beat(47, 1, "..x.xx", Spoons, .26, .4); s.Beat(52, 4, "..o.o.", Brush, .34, .1);
        // 168 beats divided by 4 is 42, so the waves come evenly, every 20 seconds, also across
        // the seam. They take turns left and right and send nothing to the room.
        for (var i = 0; i < 4; i++) s.Mix.Add(s.At(i * 42), Wave(5), .1, i % 2 == 0 ? -.5 : .5, 0);
    }

    // The kitchen: a bouncing two-step in G, built on the swirl.
    static void Kitchen(Song s)
    {
        s.Mix.Room = .7;
        s.Chords("G6 | G | Am7 | D7 | G6 | C | Am7 D7 | G");
        // The B7 in the last half bar leads to the E minor that opens the next part. Two chords
        // between bar lines share the bar.
        s.Chords("G6 | G | Am7 | D7 | G/B | C | Am7 D7 | G B7");
        s.Chords("Em | Em | C | G | Am | G/B | A7 | D7");
        s.Chords("G6 | G | Am7 | D7 | G6 | C | Am7 D7 | G");
        s.Chords("C | G/B | Am7 | G | C | G/B | A7 | D7");

        // A: marimba.
        s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:1 -:1 | -:.5 g5 a5 b5 d6:1 b5:1 | e5:.5 c6 g5 b5 a5:1 -:1 | -:.5 a5 b5 c6 a5:1 f#5:1 |", .45, .1, .15);
        s.Tune(4, Marimba, "d5:.5 b5 e5 a5 g5:1 -:.5 b5 | c6:.5 e6:1 d6:.5 c6:1 g5:1 | c6:.5 a5 b5 g5 a5 f#5 d5:1 | g5:1 -:.5 d5 g5:1 -:1 |", .45, .1, .15);
        // A2: the tune loosens up, the accordion draws a slow line below it.
        s.Tune(8, Marimba, "d5:.5 b5 e5 a5 g5 b5 d6:1 | -:.5 e6 d6 b5 g5:1 d5:1 | e5:.5 c6 g5 b5 a5 c6 e6:1 | -:.5 d6 c6 a5 f#5:1 a5:1 |", .45, .1, .15);
        // The closing f#5 and d#5 belong to the B7 in the second half of bar 15; over plain G the
        // d# would grate.
        s.Tune(12, Marimba, "g5:.5 b5 d6:1 b5:.5 a5 g5:1 | e5:.5 g5 c6:1 b5:.5 c6 e6:1 | c6:.5 a5 g5 e5 f#5 a5 c6:1 | b5:1 g5 f#5 d#5 |", .45, .1, .15);
        s.Tune(8, Accordion, "b4:2 d5 | b4:3 -:1 | c5:2 e5 | d5:2 c5 | b4:2 d5 | e5:2 c5 | c5:2 d5 | d5:2 b4 |", .19, .35, .15);
        // B: a whistler leans in at the window; marimba keeps its hands busy.
        s.Tune(16, Whistle, "b5:1.5 a5:.5 g5:1 e5 | g5:.5 a5 b5:2 -:1 | c6:1.5 b5:.5 g5:1 e5 | d5:.5 g5 b5:2 -:1 |", .16, .05, .2);
        s.Tune(20, Whistle, "a5:1.5 b5:.5 c6:1 e6 | d6:1.5 b5:.5 g5:2 | a5:.5 c#6 e6:1 g6:.5 e6 c#6:1 | d6:2 -:2 |", .16, .05, .2);
        // The picking stops a bar early so that the marimba can play its run in bar 23. The run's
        // a, f# and c are notes of the D7 there.
        s.Pick(16, 7, ".2.34.3.", Marimba, .3, .3, "b4"); s.Tune(23, Marimba, "-:2 -:.5 a5 f#5 c5 |", .43, .1, .15);
        s.Tune(19, Mug2, "-:2 -:.5 d6 b5 g5 |", .52, .5, .15);
        // A3: everybody.
        s.Tune(24, Marimba, "d5:.5 b5 e5 a5 g5:1 -:1 | -:.5 g5 a5 b5 d6:1 b5:1 | e5:.5 c6 g5 b5 a5:1 -:1 | -:.5 a5 b5 c6 a5:1 f#5:1 |", .45, .1, .15);
        s.Tune(28, Marimba, "d5:.5 b5 e5 a5 g5 b5 d6:1 | c6:.5 e6:1 d6:.5 c6:1 g5:1 | c6:.5 a5 b5 g5 a5 f#5 d5:1 | g5:1 -:.5 d5 g5:1 -:1 |", .45, .1, .15);
        s.Tune(24, Whistle, "-:2 -:.5 d6 b5:1 | g5:2 -:2 | -:2 -:.5 e6 c6:1 | a5:2 -:2 | -:2 b5:2 | e6:3 -:1 | e6:2 d6 | b5:2 -:2 |", .14, -.1, .25);
        // Short chords on the second and fourth beats. A bare "-" keeps the last length, so "b4:.5
        // -" is half a beat of sound and half of rest; count such rests when checking that a bar
        // adds up to four.
        s.Tune(24, Accordion, "-:1 b4:.5 - -:1 b4:.5 - | -:1 b4:.5 - -:1 d5:.5 - | -:1 c5:.5 - -:1 c5:.5 - | -:1 c5:.5 - -:1 c5:.5 - |", .22, .35, .15);
        s.Tune(28, Accordion, "-:1 b4:.5 - -:1 d5:.5 - | -:1 e5:.5 - -:1 c5:.5 - | -:1 c5:.5 - -:1 c5:.5 - | b4:1 -:.5 d5 b4:1 -:1 |", .22, .35, .15);
        // C: question and answer between the marimba and the enamel mugs, then all together up to the top.
        s.Tune(32, Marimba, "e5:.5 g5 c6:1 -:2 | d5:.5 g5 b5:1 -:2 | c5:.5 e5 a5:1 -:2 | b4:.5 d5 g5:1 -:2 |", .45, .1, .15);
        // The mugs rest for the two beats in which the marimba asks, and play in the two where it
        // rests.
        s.Tune(32, Mug2, "-:2 e6:.5 g6 e6:1 | -:2 d6:.5 g6 d6:1 | -:2 c6:.5 e6 c6:1 | -:2 b5:.5 d6 g6:1 |", .70, .45, .15);
        s.Tune(36, Marimba, "g5:.5 g5 a5 g5 e5:1 c6 | g5:.5 g5 a5 g5 d5:1 b5 | a5:.5 a5 b5 a5 c#6:1 e6 | d6:.5 a5 f#5 a5 d5:1 -:1 |", .45, .1, .15);
        s.Tune(36, Accordion, "e5:2 c5 | d5:2 b4 | c#5:2 e5 | f#5:2 -:2 |", .22, .35, .15);

        // Ukulele, tub bass and the drawer of spoons.
        s.Strum(0, 16, "..c...cu", Pluck, .53, -.35); s.Strum(16, 8, "D.cu.uc.", Pluck, .50, -.35); s.Strum(24, 8, "..c.u.cu", Pluck, .53, -.35);
        s.Strum(32, 4, "D.......", Pluck, .6, -.35, "g3"); s.Strum(36, 4, "D.cuD.cu", Pluck, .55, -.35);
        // No second ukulele in bars 16 to 23, where the marimba does the picking, nor from 32 on.
        s.Pick(0, 8, "1...2...", Pluck, .66, .3, "g3"); s.Pick(8, 8, "1.3.2.3.", Pluck, .62, .3, "g3"); s.Pick(24, 8, "1.3.2.3.", Pluck, .62, .3, "g3");
        s.Bass(0, 7, "1...5...", .86); s.Bass(7, 1, "1..51.a.", .86); s.Bass(8, 7, "1...5..a", .86); s.Bass(15, 1, "1.5.1.a.", .86);
        s.Bass(16, 7, "1..15.a.", .86); s.Bass(23, 1, "1.3.5.a.", .86); s.Bass(24, 7, "1...5..a", .86); s.Bass(31, 1, "1..51.a.", .86);
        s.Bass(32, 4, "1...5.a.", .86); s.Bass(36, 3, "1.5.1.a.", .86); s.Bass(39, 1, "1.3.5.a.", .86);
        // The part from 32 to 35 is left out because it has a beat of its own below. Elsewhere
        // kick and brush play one bar less than the part and then a fill: with (8, 8) the pattern
        // covers bars 8 to 14 and the fill is bar 15. The shaker goes straight through.
        foreach (var (bar, bars) in new[] { (0, 8), (8, 8), (16, 8), (24, 8), (36, 4) })
        {
            s.Beat(bar, bars - 1, "X...x...", Kick, .46); s.Beat(bar, bars - 1, "..x...x.", Brush, .50, .08); s.Beat(bar, bars, "xoXoxoXo", Shaker, .25, .4);
            s.Beat(bar + bars - 1, 1, "X..xx...", Kick, .46); s.Beat(bar + bars - 1, 1, "..x.xoxx", Brush, .50, .08);
        }
        s.Beat(8, 8, "...x..x.", Spoons, .24, .55); s.Beat(24, 8, "...x..xo", Spoons, .27, .55);
        s.Beat(32, 4, "X...X...", Kick, .44); s.Beat(32, 4, "..x...xx", Spoons, .33, .5); s.Beat(32, 4, "o.o.o.o.", Shaker, .19, .4);
        s.Beat(7, 1, ".......x", Cork, .3, -.5); s.Beat(31, 1, ".......x", Cork, .3, -.5); s.Beat(32, 4, ".......x", Cork, .28, -.5);
        // It enters two and a half beats into the last bar and lasts to its end, so it slides into
        // the start of the loop.
        s.Tune(39, Slide, "-:2 -:.5 d6:1.5 |", .13, .3, .2);
        // Beat 96 is bar 24, where the first tune comes back with everybody.
        s.Mix.Add(s.At(0), Lid(1.2, 1500), .07, .3, .3); s.Mix.Add(s.At(96), Lid(1.2, 1500), .07, .3, .3);
    }

    // The shop: somebody strolls between the shelves, in G.
    static void Shop(Song s)
    {
        s.Mix.Room = 1;
        s.Chords("Gmaj7 | Em7 | Am7 | D7 | Gmaj7 | Em7 | Am7 | D7 | Cmaj7 | Bm7 | Am7 | Gmaj7 | Cmaj7 | Bm7 | A7 | D7 | Gmaj7 | Em7 | Am7 | D7 | Gmaj7 | Em7 | Am7 D7 | G6");
        // A string split over lines has to keep its " | " at the join, or two bars run together
        // and the bar line falls in the wrong place.
        s.Tune(0, Clarinet, "-:.5 d5 b4 d5 b5:1.5 a5:.5 | g5:2 -:.5 e5 g5 a5 | c6:1.5 b5:.5 a5:1 e5 | "
            + "f#5:3 -:1 | -:.5 d5 b4 d5 b5:1.5 a5:.5 | g5:2 -:.5 g5 a5 b5 | c6:1 e6 c6 a5 | a5:3 -:1 |", .16, .05, .25);
        s.Tune(8, Marimba, "e5:1 g5 c6:1.5 b5:.5 | a5:2 f#5:2 | c5:1 e5 a5:1.5 g5:.5 | f#5:2 d5:2 | "
            + "e5:1 g5 c6:1.5 b5:.5 | a5:1 b5 d6:2 | c#6:1.5 b5:.5 a5:1 g5 | f#5:2 a5 |", .53, -.05, .25);
        // While the marimba leads, the clarinet changes to held notes below it, softer than in its
        // own tune.
        s.Tune(8, Clarinet, "g4:4 | f#4 | e4 | d4 | g4 | f#4 | g4 | f#4:3 -:1 |", .12, .2, .25);
        s.Tune(16, Clarinet, "-:.5 d5 b4 d5 b5:1.5 a5:.5 | g5:2 -:.5 e5 g5 a5 | c6:1.5 b5:.5 a5:1 e5 | "
            + "f#5:2 a5:2 | b5:1 d6 b5 g5 | e5:1 g5 b5:2 | c6:.5 a5 g5 e5 f#5:1 a5 | g5:3 -:1 |", .16, .05, .25);
        // The marimba speaks where the clarinet holds or rests, and in the last bar plays the
        // swirl under its long g5.
        s.Tune(16, Marimba, "-:3 d6:.5 b5 | -:2 b4:1 d5 | -:3 g5:.5 a5 | -:2 c5:1 f#5 | -:4 | -:3 d5:1 | -:4 | -:1 d5:.5 b5 e5 a5 g5:1 |", .23, -.2, .25);
        s.Strum(0, 24, "D..u..u.", Pluck, .6, -.3, "g3"); s.Bass(0, 23, "1..55..a", .72); s.Bass(23, 1, "1...5.a.", .72);
        // The wood falls on 1, 4 and 7 of eight, groups of three, three and two, against the even
        // shaker. The brush waits until bar 8.
        s.Beat(0, 24, "x..x..x.", Wood2, .22, .4); s.Beat(0, 24, "xoxoxoxo", Shaker, .23, -.4); s.Beat(8, 16, "..x...x.", Brush, .36);
    }

    // Balloons: a quick polka in G.
    static void Balloons(Song s)
    {
        s.Mix.Room = .7;
        s.Chords("G | G | D7 | D7 | D7 | D7 | G | G | G | G7 | C | C | G/D | D7 | G | G | Em | Em | Am | Am | C | G/B | A7 | D7");
        s.Tune(0, Accordion, "b5:.5 a5 g5 b5 d6:1 b5 | g5:.5 a5 b5 g5 d5:1 - | a5:.5 g5 f#5 a5 c6:1 a5 | f#5:.5 g5 a5 f#5 d5:1 - | "
            + "c6:.5 b5 a5 c6 d6:1 c6 | a5:.5 b5 c6 a5 f#5:1 a5 | g5:.5 d5 b5 g5 d6:1 b5 | g5:1 b5 g5 - |", .23, .2, .15);
        s.Tune(8, Accordion, "b5:.5 a5 g5 b5 d6:1 b5 | g5:.5 a5 b5 d6 f6:1 d6 | e6:.5 d6 c6 e6 g6:1 e6 | c6:.5 d6 e6 c6 g5:1 - | "
            + "d6:.5 b5 g5 b5 d6:1 b5 | c6:.5 a5 f#5 a5 c6:1 a5 | g5:.5 a5 b5 d6 g6:1 d6 | g5:1 b5 g5 - |", .23, .2, .15);
        s.Tune(16, Marimba, "e5:.5 b5 g5 b5 e5 b5 g5 b5 | e5:1 g5 b5:2 | e5:.5 c6 a5 c6 e5 c6 a5 c6 | e5:1 a5 c6:2 | "
            + "c6:1 e6 g5 c6 | b5:1 d6 g5 b5 | c#6:.5 e6 c#6 a5 e5:1 g5 | f#5:.5 a5 c6 a5 d6:1 - |", .43, -.05, .15);
        // One note a bar, taken from the chord: f6 over G7, then e6 over C. The last bar rests to
        // clear the way for the whistle.
        s.Tune(8, Glock, "d6:4 | f6:4 | e6:4 | g6:4 | d6:4 | c6:4 | b5:4 | -:4 |", .11, .4, .3);
        s.Tune(16, Whistle, "g5:4 | b5 | a5 | c6 | e6 | d6 | e6:2 c#6 | d6:2 - |", .11, .1, .25);
        s.Strum(0, 24, "..c...c.", Pluck, .7, -.35, "g3"); s.Bass(0, 15, "1...5...", .83); s.Bass(15, 1, "1.5.1.a.", .83); s.Bass(16, 8, "1...5.a.", .83);
        // Kick on the first and third beats, brush and ukulele on the second and fourth: the hop
        // of the polka. Spoons join for the last eight bars.
        s.Beat(0, 24, "X...x...", Kick, .4); s.Beat(0, 24, "..x...x.", Brush, .50); s.Beat(0, 24, "xoXoxoXo", Shaker, .24, .4); s.Beat(16, 8, "...x..xx", Spoons, .27, .5);
    }

    // Events: the band marches through the harbour, in G.
    static void Festival(Song s)
    {
        s.Mix.Room = .9;
        s.Chords("G | G | C | D7 | G | Em | Am7 D7 | G | G | G | C | D7 | G | Em | Am7 D7 | G | C | G/B | Am7 | G | C | G/B | A7 | D7");
        s.Tune(0, Horn, "d4:1 b4:.5 b4 e4:1 a4 | g4:2 -:2 | e4:1 c5:.5 c5 g4:1 e4 | f#4:2 -:2 | d4:1 b4:.5 b4 e4:1 a4 | g4:2 b4:1 g4 | a4:1 c5 a4 f#4 | g4:2 -:2 |", .3, .15);
        // The marimba answers in every second bar, where the horn has stopped on a long note.
        s.Tune(0, Marimba, "-:4 | -:1 d6:.5 b5 g5:1 b5 | -:4 | -:1 c6:.5 a5 f#5:1 a5 | -:4 | -:1 e6:.5 b5 g5:1 b5 | -:4 | -:1 d5:.5 b5 e5 a5 g5:1 |", .4, -.1);
        s.Tune(8, Accordion, "d5:.5 b5 e5 a5 g5:1 b5 | d6:.5 b5 a5 b5 g5:1 - | e5:.5 c6 g5 b5 c6:1 e6 | d6:.5 c6 a5 c6 f#5:1 - | "
            + "d5:.5 b5 e5 a5 g5:1 b5 | e6:.5 d6 b5 d6 g5:1 - | c6:.5 a5 e5 a5 d6 c6 a5 f#5 | g5:1 b5 g5 - |", .24, .2);
        // The horn gives up the tune here and goes below the accordion with a slow second voice.
        s.Tune(8, Horn, "g3:2 b3 | d4:3 -:1 | e4:2 g4 | f#4:3 -:1 | g4:2 d4 | e4:3 -:1 | c4:2 d4 | g4:1 -:3 |", .24, -.25);
        s.Tune(16, Whistle, "e6:1.5 d6:.5 c6:1 g5 | d6:1.5 b5:.5 g5:2 | c6:1 a5 e5 a5 | b5:2 g5 | "
            + "e6:1.5 d6:.5 c6:1 e6 | d6:1 b5 d6:2 | c#6:1 e6 a5 c#6 | d6:2 -:2 |", .16, .05, .25);
        s.Pick(16, 8, ".2.34.3.", Marimba, .3, .3, "b4");
        s.Strum(0, 24, "..c...cu", Pluck, .62, -.35, "g3"); s.Bass(0, 24, "1...5...", .86);
        s.Beat(0, 24, "X...X...", Kick, .46); s.Beat(0, 24, "..x.o.xo", Tub, .2, .1); s.Beat(0, 24, "..X...X.", Clap, .2, .2);
        // The tub pattern above runs through bar 23 as well, so this roll comes on top of it and
        // thickens the way back to the start.
        s.Beat(8, 16, "xoXoxoXo", Shaker, .22, .4); s.Beat(23, 1, "xoxoxxXX", Tub, .3, .1);
        // A crash where each eight-bar part begins: beats 0, 32 and 64.
        foreach (var bar in new[] { 0, 8, 16 }) s.Mix.Add(s.At(bar * 4), Lid(1.3, 1400), .12, .3, .3);
    }

    // The noodle house: rain drips from the eaves; five notes are enough.
    static void Noodles(Song s)
    {
        s.Mix.Room = 1.3;
        s.Chords("G6 | G6 | Em | Em | G6 | D | Em | D | G6 | G6 | Em | Em | C6 | D | Em | G6 | C6 | G/B | Em | D | C6 | G/B | Am7 | D | G6 | Em | C6 | D");
        s.Tune(0, Zither, "d5:.5 e5 g5:1 b5:.5 a5 g5:1 | a5:.5 g5 e5:1 d5:2 | e5:.5 g5 a5:1 b5:.5 d6 b5:1 | a5:.5 b5 g5:1 e5:2 | "
            + "d5:.5 b5 e5 a5 g5:1 d6 | a5:.5 b5 a5 g5 d5:2 | e5:.5 g5 b5:1 a5:.5 g5 e5:1 | d5:2 a5 |", .75, .15, .3);
        s.Tune(8, Zither, "d5:.5 e5 g5:1 b5:.5 a5 g5:1 | a5:.5 g5 e5:1 d5:2 | e5:.5 g5 a5:1 b5:.5 d6 b5:1 | "
            + "e6:.5 d6 b5:1 g5:2 | e6:1 d6:.5 b5 g5:1 a5 | a5:.5 b5 d6:1 a5:2 | b5:.5 a5 g5 e5 g5:1 e5 | d5:1 g5:3 |", .7, .15, .3);
        // Two answers, in bars 9 and 11, wait for the zither's long notes; from bar 12 the
        // whistler holds single notes behind it.
        s.Tune(8, Whistle, "-:4 | -:2 d6:1 b5 | -:4 | -:2 e6:1 d6 | g5:4 | a5 | b5 | -:4 |", .09, -.1, .35);
        // Until here the tunes keep to d, e, g, a and b. Now c joins them, over C6 and Am7, which
        // contain it.
        s.Tune(16, Whistle, "g5:1.5 a5:.5 c6:1 e6 | d6:3 -:1 | b5:1.5 a5:.5 g5:1 e5 | a5:3 -:1 | e6:1.5 d6:.5 c6:1 g5 | b5:2 d6 | c6:1 a5 g5 e5 | d5:1 a5 d6:2 |", .115, .05, .35);
        s.Pick(16, 8, "1.2.3.2.", Marimba, .34, .25, "d4");
        s.Tune(24, Marimba, "d5:.5 b5 e5 a5 g5:2 | e5:.5 b5 g5 a5 b5:2 | g5:.5 e6 c6 d6 e6:2 | d6:.5 b5 a5 g5 a5:2 |", .42, .1, .3);
        s.Tune(24, Glock, "-:2 d6:1 g6 | -:2 e6:1 b6 | -:2 g6:1 e6 | -:2 a6:1 d6 |", .16, .35, .4);
        s.Strum(0, 28, "D...u.u.", Pluck, .4, -.35, "g3"); s.Bass(0, 28, "1...5...", .76);
        // The beat is built up in layers: kick and wood from the start, shaker from bar 4, brush
        // from bar 8.
        s.Beat(0, 28, "X.....x.", Kick, .34); s.Beat(0, 28, "..x..x.o", Wood2, .2, .4); s.Beat(4, 24, "o.x.o.x.", Shaker, .2, -.4); s.Beat(8, 20, "....x...", Brush, .36);
    }

    // The pancake mill: a dance on the threshing floor, the wheel keeps time. A fast waltz in G.
    static void Mill(Song s)
    {
        s.Mix.Room = .8;
        // Fifteen bars with an open bar line at the end, so that a sixteenth can be put on: D7
        // leads onward, G closes.
        const string A = "G | G | D7 | D7 | D7 | D7 | G | G | G | G7 | C | C | G/D | D7 | G | ";
        s.Chords(A + "D7"); s.Chords(A + "G"); s.Chords("C | C | G | G | A7 | A7 | D7 | D7 | C | C | G/B | Em | Am7 | D7 | G | D7"); s.Chords(A + "D7");
        // Fifteen bars as well, to match A; the f5 in its tenth bar belongs to the G7 there.
        // Whoever uses it must add the last bar.
        const string Dance = "d5:1 b5 e5 | a5:1 g5:2 | f#5:1 a5 c6 | c6:1 a5:2 | e5:1 c6 f#5 | b5:1 a5:2 | g5:1 b5 d6 | "
            + "b5:2 d5:1 | d5:1 b5 e5 | a5:1 g5 f5 | e5:1 g5 c6 | e6:1 c6:2 | d6:1 b5 g5 | c6:1 a5 f#5 | g5:2 d5:1 | ";
        s.Tune(0, Accordion, Dance + "f#5:1 a5 c6 |", .22, .2, .2);
        s.Tune(16, Clarinet, "d5:.5 g5 b5 g5 e5 g5 | a5:.5 b5 a5 g5 d5:1 | f#5:.5 a5 c6 a5 f#5 a5 | c6:.5 d6 c6 b5 a5:1 | "
            + "e5:.5 f#5 a5 c6 b5 a5 | b5:.5 c6 b5 a5 f#5:1 | g5:.5 b5 d6 b5 g5 b5 | d6:1 b5 - |", .2, .05, .2);
        s.Tune(24, Clarinet, "d5:.5 g5 b5 g5 e5 g5 | a5:.5 b5 a5 g5 f5:1 | e5:.5 g5 c6 g5 e5 g5 | "
            + "e6:.5 d6 c6:1 - | d6:.5 c6 b5 a5 g5 b5 | a5:.5 b5 c6 a5 f#5:1 | g5:1 b5 d6 | g5:2 -:1 |", .2, .05, .2);
        s.Tune(16, Accordion, "b4:3 | b4 | c5 | c5 | c5 | a4 | b4 | d5 | b4 | b4 | c5 | e5 | d5 | c5 | b4 | b4:2 -:1 |", .13, .35, .2);
        // The lone "-" before the end keeps the length 3, so it is a whole bar of rest.
        s.Tune(32, Whistle, "e6:2 c6:1 | g5:3 | d6:2 b5:1 | g5:3 | c#6:2 e6:1 | g5:1 a5 c#6 | d6:3 | c6:1 a5 f#5 | "
            + "e6:2 c6:1 | g5:1 c6 e6 | d6:2 b5:1 | g5:1 b5 e6 | c6:2 a5:1 | f#5:1 a5 c6 | g5:3 | - |", .15, -.05, .25);
        s.Pick(32, 16, ".2.3.4", Marimba, .34, .3, "b4");
        // The two play the dance in unison and part only in the last bar: the accordion breathes
        // while the marimba runs up through D7, back to the top.
        s.Tune(48, Accordion, Dance + "f#5:2 -:1 |", .2, .2, .2); s.Tune(48, Marimba, Dance + "f#5:1 a5 c6 |", .36, -.1, .2);
        s.Strum(0, 64, "..c.c.", Pluck, .5, -.35, "g3"); s.Bass(0, 64, "1.....", .86);
        s.Beat(0, 64, "X.....", Kick, .36); s.Beat(0, 64, "..x.x.", Brush, .42, .08); s.Beat(16, 48, "..o.xo", Spoons, .2, .5); s.Beat(0, 64, "x.....", Wood2, .12, .4);
    }

    // The fish pier: the boats come home at sunset and everybody pulls. E minor.
    static void Pier(Song s)
    {
        s.Mix.Room = 1;
        s.Chords("Em | D | Em | D | G | D | Em D | Em | Em | D | Em | D | G | D | Em D | Em"); s.Chords("G | D | Em | Bm | C | G | Am7 | B7 | Em | C | G | D | Em | C | Am7 | B7");
        // Eight bars, complete with their last bar line, to go over bars 0 to 7 and again over 8
        // to 15, which have the same chords.
        const string Haul = "e5:1 b4:.5 e5 g5:1 b5 | a5:1 f#5:.5 d5 a4:1 - | g5:1 e5:.5 g5 b5:1 e6 | "
            + "d6:1 a5:.5 f#5 a5:2 | b5:1 d6:.5 b5 g5:1 d5 | a5:1 f#5:.5 a5 d5:2 | e5:.5 g5 b5:1 a5:.5 f#5 d5:1 | e5:2 - |";
        s.Tune(0, Accordion, Haul, .26, .2, .2); s.Tune(8, Clarinet, Haul, .16, .05, .2); s.Tune(8, Marimba, Haul, .3, -.15, .2);
        s.Tune(8, Accordion, "b4:2 g4 | a4:3 -:1 | b4:2 g4 | a4:3 -:1 | d5:2 b4 | a4:3 -:1 | g4:2 f#4 | g4:2 - |", .16, .35, .2);
        s.Tune(16, Whistle, "d6:1.5 b5:.5 g5:2 | a5:1.5 f#5:.5 d5:2 | g5:1 b5 e6:2 | d6:1 b5:.5 f#5 b5:2 | "
            + "e6:1.5 c6:.5 g5:2 | d6:1 b5 g5:2 | c6:1 a5 e5 g5 | f#5:1 a5 b5 - |", .16, .05, .25);
        // Each note and each rest is one beat long, so the accordion pulls on the first and third
        // beats, like hands on a rope.
        s.Tune(16, Accordion, "b4:1 - b4 - | a4 - a4 - | b4 - b4 - | b4 - b4 - | c5 - c5 - | b4 - b4 - | c5 - c5 - | b4 - a4 - |", .2, .35, .15);
        // Ends on d#5 and f#5, both from B7, which leads back to the E minor of bar 0.
        s.Tune(24, Clarinet, "b4:3 -:1 | c5:2 e5 | d5:3 -:1 | a4:2 d5 | g5:3 -:1 | e5:2 g5 | c5:2 e5 | d#5:2 f#5 |", .2, .05, .3);
        s.Pick(24, 8, "1.2.3.4.", Marimba, .36, -.2, "e4");
        // a buoy far out
        foreach (var bar in new[] { 24, 26, 28, 30 }) { s.Mix.Add(s.At(bar * 4), Bell("e5", 2), .14, .5, .5); s.Mix.Add(s.At(bar * 4 + 2), Wave(3.6), .1, -.4, 0); }
        s.Strum(0, 24, "D.u.D.cu", Pluck, .5, -.35, "g3"); s.Strum(24, 8, "D.......", Pluck, .5, -.35, "g3"); s.Bass(0, 24, "1..15.a.", .84); s.Bass(24, 8, "1...5...", .72);
        // Kick, tub and claps stop at bar 24 and the shaker alone carries the beat under the buoy
        // and the waves.
        s.Beat(0, 24, "X...X...", Kick, .5); s.Beat(0, 24, "..x...X.", Tub, .26, .1); s.Beat(8, 16, "..X...X.", Clap, .18, .25); s.Beat(0, 32, "o.xoo.xo", Shaker, .2, .4);
    }

    // Pizza under the lighthouse: mandolins, a tarantella, and crickets in the warm night. Each beat is a quaver.
    static void Lighthouse(Song s)
    {
        s.Mix.Room = 1;
        s.Chords("Em | Em | B7 | B7 | B7 | B7 | Em | Em | Em | Em | B7 | B7 | B7 | B7 | Em | D7");
        s.Chords("G | G | D7 | D7 | D7 | D7 | G | G | G | G7 | C | C | G/D | D7 | G | G");
        s.Chords("C | C | G | G | Am | Am | B7 | B7"); s.Chords("Em | Em | B7 | B7 | B7 | B7 | Em | Em | Em | Em | B7 | B7 | B7 | B7 | Em | Em");
        // Six bars of six beats. Its callers add two bars of their own, so that the same turn can
        // end in different ways.
        const string Spin = "e5:1 g5 b5 e6:2 b5:1 | g5:1 b5 g5 e5:2 b4:1 | d#5:1 f#5 a5 b5:2 a5:1 | f#5:1 a5 f#5 d#5:2 b4:1 | b5:1 a5 f#5 a5 f#5 d#5 | f#5:1 d#5 b4 d#5 f#5 a5 | ";
        // Spin, two bars, Spin, two bars: sixteen. The last bar, f#5 and a5 over D7, opens the
        // door to G.
        s.Tune(0, Mandolin, Spin + "g5:1 f#5 g5 b5 a5 g5 | e5:3 - | " + Spin + "g5:1 b5 e6 b5 g5 e5 | f#5:3 a5 |", .54, .15, .2);
        s.Tune(16, Accordion, "d6:2 b5:1 g5:2 b5:1 | d6:1 e6 d6 b5:3 | c6:2 a5:1 f#5:2 a5:1 | c6:1 d6 c6 a5:3 | "
            + "f#5:1 a5 c6 d6 c6 a5 | c6:1 b5 a5 f#5 a5 c6 | b5:1 d6 b5 g5 b5 d6 | b5:3 - |", .22, .25, .2);
        s.Tune(24, Accordion, "d6:2 b5:1 g5:2 b5:1 | d6:1 e6 d6 f5:3 | e5:1 g5 c6 e6:3 | c6:2 g5:1 e5:3 | "
            + "d6:1 b5 g5 d5 g5 b5 | c6:1 a5 f#5 d5 f#5 a5 | g5:1 b5 d6 b5 a5 b5 | g5:3 - |", .22, .25, .2);
        // The mandolin steps back to one held note a bar, at less than half its former gain, while
        // the accordion has the tune.
        s.Tune(16, Mandolin, "b4:6 | b4 | c5 | c5 | a4 | c5 | b4 | d5 | b4 | d5 | e5 | e5 | d5 | c5 | b4 | b4 |", .2, -.2, .2);
        s.Tune(32, Mandolin, "e5:6 | g5:3 c6 | d6:6 | b5 | c6:3 b5 | a5:6 | b5:3 a5 | f#5:6 |", .48, .1, .3);
        s.Tune(32, Clarinet, "c5:6 | e5 | b4 | d5 | e5 | c5 | d#5 | d#5 |", .12, -.1, .3);
        // As at the start, but the last two bars stay in E minor, where the loop begins again.
        s.Tune(40, Mandolin, Spin + "g5:1 f#5 g5 b5 a5 g5 | e5:3 - | " + Spin + "g5:1 b5 g5 a5 f#5 d#5 | e5:3 - |", .54, .15, .2);
        s.Tune(40, Accordion, "e5:3 g5 | e5:6 | d#5:3 f#5 | d#5:6 | f#5 | a4 | b4 | e5:3 - | e5:3 g5 | e5:6 | d#5:3 f#5 | d#5:6 | f#5 | a4 | b4 | e5:3 - |", .15, .35, .2);
        s.Strum(0, 32, "D.uc.u", Pluck, .42, -.35, "g3"); s.Strum(32, 8, "D..u..", Pluck, .5, -.35, "g3");
        s.Strum(40, 16, "D.uc.u", Pluck, .42, -.35, "g3"); s.Bass(0, 32, "1..5..", .84); s.Bass(32, 8, "1.....", .8); s.Bass(40, 16, "1..5..", .84);
        // Bars 0 to 7 and 32 to 39 get no beat, which leaves room for the crickets.
        foreach (var (bar, bars) in new[] { (8, 24), (40, 16) })
        {
            s.Beat(bar, bars, "XoxXox", Shaker, .26, .4); s.Beat(bar, bars, "X..x..", Kick, .36); s.Beat(bar, bars, "...X..", Clap, .12, .25);
        }
        // Counted in seconds, not beats. A bar lasts .9375 s, so the loop is 52.5 s and no cricket
        // starts after 52. They are twice as loud before 8 and between 29 and 38, around the bars
        // without a beat (0 to 7.5 and 30 to 37.5). If tempo or form changes, work these numbers
        // out anew.
        for (var at = 0.0; at < 52; at += Rnd(.9, 1.5)) s.Mix.Add(at, Cricket(), at < 8 || at is > 29 and < 38 ? .05 : .025, Rnd(-.8, .8), .3);
    }

    // Won: the swirl as a fanfare, then the band takes a bow.
    static void Win(Mix m)
    {
        m.Room = 1;
        var s = new Song(m, 126, 4, .56, "Game_Win").Chords("G | C D | G | G | C | G/B | Am7 D7 | G");
        s.Tune(0, Marimba, "d5:.5 b5 e5 a5 g5:1 b5 | c6:.5 e6 c6:1 d6:.5 f#6 a6:1 | g6:2 -:2 | -:4 |", .43, .1);
        s.Tune(0, Accordion, "d5:.5 b5 e5 a5 g5:2 | e5:2 f#5 | g5:3 -:1 | -:4 |", .26, .3); s.Tune(0, Accordion, "g4:2 b4 | c5 a4 | b4:3 -:1 | -:4 |", .20, .3);
        // Starts at bar 2 with a bar of rest, so the whistler is first heard in bar 3, once the
        // fanfare has landed.
        s.Tune(2, Whistle, "-:4 | d6:.5 b5 g5:1 a5:.5 b5 d6:1 | e6:1.5 d6:.5 c6:1 g5 | d6:1.5 b5:.5 g5:2 | c6:.5 a5 e5 a5 f#5 a5 d6:1 | g5:1 -:3 |", .15, .05, .25);
        s.Tune(4, Accordion, "e5:2 c5 | d5 b4 | c5 c5 | b4:1 -:1 b4:.5 -:1.5 |", .17, .35); s.Tune(7, Marimba, "d5:.5 b5 e5 a5 g5:1 -:1 |", .43, .1);
        s.Strum(0, 2, "D.D.D.DU", Pluck, .50, -.3); s.Strum(2, 5, "D.cu.ucu", Pluck, .47, -.3); s.Strum(7, 1, "D...D...", Pluck, .62, -.3);
        s.Bass(0, 7, "1...5...", .86); s.Bass(7, 1, "1..51...", .86);
        s.Beat(0, 2, "X.x.X.xx", Clap, .26, .2); s.Beat(0, 7, "X...x...", Kick, .42);
        s.Beat(2, 5, "..x...xo", Brush, .50); s.Beat(0, 7, "xoXoxoXo", Shaker, .26, .4); s.Beat(7, 1, "x...X...", Kick, .5);
        // Beat 8 is bar 2, where the fanfare lands. Beat 30 is the third beat of bar 7: the swirl
        // reaches its g5 there after four half beats, and strum, bass and kick strike with it.
        // Move one and the last blow falls apart.
        m.Add(s.At(8), Lid(1.5, 1500), .2, .3, .3); m.Add(s.At(30), Bell("g6", 1.5), .3, .3, .3); m.Add(s.At(30), Lid(.4, 1300), .12, .3, .2);
    }

    // Lost: the swirl unwinds, the horn shrugs, the ukulele says: again?
    static void Lose(Mix m)
    {
        m.Room = 1.1;
        var s = new Song(m, 96, 4, .58, "Game_Lose").Chords("Em | Am B7 | Em C | Am7 D7 | G");
        // The first four notes are the swirl backwards and an octave lower: g, a, e, b. The fifth
        // is b3 instead of d, a note of the E minor chord.
        s.Tune(0, Bassoon, "g4:.5 a4 e4 b4 b3:1 -:1 | -:4 | g3:1 -:3 | -:4 | -:4 |", .36, .1);
        s.Tune(1, Horn, "c5:1 b4 a4 f#4 | e4:2 -:2 |", .28, .15, .25);
        // The clarinet waits until the horn has let go of its e4. The marimba rests for bar 3 and
        // plays the swirl forwards in bar 4, on the closing G.
        s.Tune(2, Clarinet, "-:2 -:.5 e5 g5:1 | a5:.5 g5 e5:1 f#5:.5 a5 c6:1 | b5:2 -:2 |", .19, 0, .25); s.Tune(3, Marimba, "-:4 | d5:.5 b5 e5 a5 g5:2 |", .30, -.1, .25);
        s.Strum(0, 1, "D.......", Pluck, .50, -.3); s.Strum(1, 1, "..c...c.", Pluck, .45, -.3);
        s.Strum(2, 2, "D..u..u.", Pluck, .45, -.3); s.Strum(4, 1, "D.......", Pluck, .62, -.3);
        // Beat 16 is the start of the last bar, so the mug rings on the final chord. The brush has
        // stopped by then.
        s.Bass(0, 4, "1...5...", .83); s.Bass(4, 1, "1.......", .83); s.Beat(1, 3, "..x...x.", Brush, .38); m.Add(s.At(16), Mug("g5", .5), .2, .3, .3);
    }
}
