namespace Stage;

/// <summary>A control that moves by itself, after the layout and before the drawing of each frame.</summary>
interface IMover { void Move(); }

static class Movers
{
    static readonly List<IMover> shown = [];

    public static void Switch(IMover mover, bool on)
    {
        if (on) shown.Add(mover);
        else shown.Remove(mover);
    }

    public static void Step()
    {
        for (var i = 0; i < shown.Count; i++)
        {
            try { shown[i].Move(); }
            catch (Exception e) { StageLog.Error(e); }
        }
    }

    public static void Reset() => shown.Clear();
}
