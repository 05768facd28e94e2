/*
 * Splits a number of seconds into two units and remembers the four digits it last showed, so that
 * a call touches just the digits that differ. Set then either writes a digit at once or flips it.
 */
namespace SkilletStorm;

/// <summary>The two largest parts of a time in four digits. One that changes drops out below, and the new one comes from above.</summary>
public sealed class FlipClock : Component
{
    const int Minute = 60, Hour = 3600, Day = 86400;
    const float Above = 42, Rest = 2.5f, Below = -40, MoveSeconds = 0.3f;

    [FromTemplate] List<Label> lstTextTimeCout = [];
    [FromTemplate] Label txtBetween = null!, txtBehind = null!;

    /// <summary>The four digits as one number.</summary>
    int? shown;

    /// <summary>
    /// With the number forgotten, the next call writes all four digits without a flip.
    /// </summary>
    protected override void OnDisabled() => shown = null;

    public void SetTextCoutDown(int seconds)
    {
        var (large, small) = seconds >= Day ? (Day, Hour) : seconds >= Hour ? (Hour, Minute) : (Minute, 1);
        // 93784 seconds are 1 day and 2 hours: 1 * 100 + 7384 / 3600 = 102, shown as 01 and 02.
        // The cap of 99 keeps the number within four digits.
        var digits = Math.Min(seconds / large, 99) * 100 + seconds % large / small;
        (txtBetween.Text, txtBehind.Node.Active) = (large == Day ? "d" : ":", large != Minute);
        for (int index = 0, place = 1000; place > 0; index++, place /= 10)
            if (shown / place % 10 != digits / place % 10) Set(lstTextTimeCout[index], DataUtils.Key(digits / place % 10), shown != null && large != Day);
        shown = digits;
    }

    static void Set(Label digit, string text, bool flips)
    {
        var node = digit.Node;
        // A flip still under way would later write its older text, and may have left the digit off
        // its place.
        Tween.KillAll(node);
        node.AnchorOffset = new(0, Rest);
        if (!flips) digit.Text = text;
        else new Sequence().Then(node.MoveAnchored(MoveSeconds, y: Below)).Call(() => (digit.Text, node.AnchorOffset) = (text, new(0, Above)))
            .Then(node.MoveAnchored(MoveSeconds, y: Rest)).For(node).InRealTime();
    }
}
