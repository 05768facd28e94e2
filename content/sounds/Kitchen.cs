// Cooking loops that an appliance names. They start at once and may be cut anywhere. Each has its own band.
static class Kitchen
{
    /// <summary>
    /// Loop gives these a length, so Render folds whatever rings past it onto the start and trims
    /// nothing. A part may therefore run over the end, but its rhythm has to close at the seam.
    /// </summary>
    public static void Write(Book b)
    {
        WriteSpecial(b);
        // The hiss is longer than the loop; Bed fades the surplus out at the end and in at the
        // start, and folding lays one over the other. Drops scatters 5 times 120, so 600,
        // crackles, and calls the lambda anew for each so that no two need be alike.
        b.Loop("sizzle", 5, -27, m => { m.Bed(5, Hiss(6, 3800, 9500), .35); Drops(m, 5, 120, () => Hiss(.02, 3500, 11000, .0004, Rnd(.001, .005)), .9); });
        b.Loop("fry", 5, -27, m => { m.Bed(5, Hiss(6, 1500, 4200), .22); Drops(m, 5, 70, () => { var f = Rnd(900, 2200); return Blip(f, f * 1.5, Rnd(.004, .012)); }, .7); });
        b.Loop("boil", 5, -26, m => { m.Bed(5, Hiss(6, 60, 420), .3); Drops(m, 5, 26, () => { var f = Rnd(230, 620); return Blip(f, f * Rnd(1.3, 1.9), Rnd(.02, .05)); }, .8); });
        b.Loop("pour", 4, -24, m =>
        {
            m.Bed(4, Hiss(5, 700, 1900), .25);
            Drops(m, 4, 42, () => { var f = Rnd(520, 1150); return Blip(f, f * Rnd(1.2, 1.5), Rnd(.012, .03)); }, .7);
        });
        b.Loop("chop", 2, -24, m =>
        {
            // Quarter seconds with one extra cut at 1.625. The last cut at 1.75 is a quarter
            // before the loop's end, so the beat goes on across the seam.
            foreach (var at in new[] { 0, .25, .5, .75, 1, 1.25, 1.5, 1.625, 1.75 })
            { m.Add(at, Wood(430 + Rnd(-15, 15), .05), Rnd(.75, 1)); m.Add(at, Hiss(.05, 1800, 5200, .001, .012), .4); }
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
            // 24 turns of .125 s fill the 3 seconds. The mug sounds at each third turn, and since
            // 3 is odd those turns are even and odd by turns: d6, e6, d6, e6.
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
            // 98, 196 and 392 Hz all make whole numbers of swings in 3 s (98 makes 294), so the
            // surplus meets the start in step. That is why alike is set: equal waves add up evenly
            // under a straight fade, while noise needs the curved one.
            m.Bed(3, Tone(4, t => .5 * Math.Sin(Tau * 98 * t) + .35 * Math.Sin(Tau * 196 * t) + .15 * Math.Sin(Tau * 392 * t)), .25, alike: true);
            m.Bed(3, Hiss(4, 2600, 6500), .12); Drops(m, 3, 34, () => { var f = Rnd(700, 1300); return Blip(f, f * 1.4, Rnd(.008, .02)); }, .5);
        });
        b.Loop("tide", 6, -31, m =>
        {
            // The last wave starts at 4.8 and runs past 6, so its end washes over the first.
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
        b.Fx("sprinkle", -19, m =>
        {
            for (var i = 0; i < 8; i++) m.Add(i * .022 + Rnd(0, .008), Wood(Rnd(700, 1300), .03), .7 - i * .05);
            m.Add(0, Hiss(.05, 1500, 4500, .002, .015), .3);
        });
        b.Fx("scoop", -18, m => { m.Add(0, Hiss(.16, 1300, 4200, .08, .02), .6); m.Add(.15, Blip(300, 190, .05)); m.Add(.15, Glock("d7", .3, .3).Cut(.2), .15); });
        b.Fx("reel", -17, m =>
        {
            // The gaps shrink from .035 to .017 s as the reel speeds up. The formula turns back
            // after i = 18, so a longer reel needs other numbers.
            for (var i = 0; i < 11; i++) m.Add(i * (.036 - i * .001), Wood(i % 2 == 0 ? "a5" : "b5", .025), .35 + .03 * i);                  // the reel
            m.Add(.2, Blip(260, 700, .05), .7); m.Add(.2, Hiss(.4, 900, 5200, .02, .09), .7);                                                  // out of the water
            for (var i = 0; i < 4; i++) m.Add(.38 + i * .07, Blip(Rnd(700, 1100), 1500, .012), .3);
        });
    }

    static void Drops(Mix m, double sec, double perSecond, Func<float[]> drop, double gain)
    {
        // Cubing g makes most drops faint and a few loud: g = .5 gives .26 of the gain, g = 1 the
        // whole. Starts fall anywhere in the loop, and a drop near the end rings on over the
        // start.
        for (var i = 0; i < sec * perSecond; i++) { var g = Rnd(0, 1); m.Add(Rnd(0, sec), drop(), gain * (.15 + .85 * g * g * g), 0, .03); }
    }
}
