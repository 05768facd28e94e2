namespace Stage;

/// <summary>Shows a text, or the translation of a term.</summary>
public class Label : Graphic
{
    public Label() => Hits = false;
    public string Text { get; set; } = "";
    public string Font { get; set; } = "main";
    public string? Term { get; set; }
    public void SetValue(string name, string value) => throw new NotImplementedException();
    public float FontSize { get; set; } = 30;
    public bool BestFit { get; set; }
    public bool Wrap { get; set; } = true;
    public Align Align { get; set; }
    protected override void Draw(IPainter painter) => throw new NotImplementedException();
}

/// <summary>The translations of the game's texts.</summary>
public static class Texts
{
    public static string Language { get; set; } = "English";
    public static IReadOnlyList<string> Languages => throw new NotImplementedException();
    public static bool Has(string term) => Get(term) != null;
    public static string? Get(string term) => throw new NotImplementedException();
}
