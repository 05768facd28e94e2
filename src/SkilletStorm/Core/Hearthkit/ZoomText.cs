using GlobalHearthkits;

namespace Hearthkit;

/// <summary>A number on a label, with a text before and after it, that goes to its next value at once.</summary>
public sealed class ZoomText
{
    readonly Label text;
    bool setuped;
    int start, step;
    string prefix = "", subfix = "";

    public ZoomText(Label text, float scaleFactor)
    {
        this.text = text ?? throw ExceptionMan.GetException("text is null");
        ScaleFactor = scaleFactor;
    }

    /// <summary>For whoever lets the label grow while its number changes.</summary>
    public float ScaleFactor { get; }
    public int To { get; private set; }
    public string CurrentText => prefix + start.ToShown() + subfix;
    public string EndText => prefix + To.ToShown() + subfix;

    /// <summary>A step of 1 or more allows only larger targets, a negative one only smaller ones.</summary>
    public void Setup(int start, int step, float timeStep, string prefix, string subfix)
    {
        (this.start, To, this.step, this.prefix, this.subfix, setuped) = (start, start, step, prefix, subfix, true);
        SetText(CurrentText);
    }

    public void Zoom(int to)
    {
        if (!setuped) StageLog.Error("not setup yet");
        else if (to > start && step < 1 || to < start && step >= 0) StageLog.Error("param invalids");
        else if (to != start)
        {
            start = To = to;
            SetText(CurrentText);
        }
    }

    public void OnLevelComplete() => SetText(EndText);

    public void SetText(string text)
    {
        if (this.text.IsAlive()) this.text.Text = text;
    }
}
