// Wordless. "m90+2 a200+7>4*.8" = hum for 90 ms two semitones above the
// speaker's own pitch, then "ah" for 200 ms sliding from 7 to 4 semitones, a little softer.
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
