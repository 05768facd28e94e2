using System.Globalization;
using System.Text;

namespace Stage;

/// <summary>A field to type in. The text is shown by the label below it; the child "hint" is shown while it is empty.</summary>
public class TextInput : Component, IMover
{
    const float BlinkSeconds = 0.5f, CaretWidth = 3;
    static readonly Color marked = new(0.16f, 0.6f, 0.8f, 0.45f);
    readonly TemplateCall call = new();
    string text = "";
    /// <summary>Where typing goes, and where the selection began.</summary>
    int caret, mark;
    double since;
    Node? hint;
    Image? bar;
    Align? align;

    public int Limit { get; set; }
    /// <summary>Takes line breaks; otherwise Enter submits.</summary>
    public bool Lines { get; set; }
    public string Text
    {
        get => text;
        set
        {
            value = Clean(value ?? "");
            if (value == text) return;
            // Whoever mends a text while it is typed leaves the caret in its place.
            var behind = text[caret..];
            Put(value, value.EndsWith(behind, StringComparison.Ordinal) ? behind.Length : 0);
        }
    }
    public bool Interactable { get; set; } = true;
    public Signal<string> Changed { get; } = new();
    public Signal<string> Ended { get; } = new();
    /// <summary>Enter was pressed. The field stays ready for the next text. Where nobody listens, the next field is.</summary>
    public Signal<string> Submitted { get; } = new();
    public string? Call { get; set; }
    /// <summary>Shows the text; the child "text", or the first label below, when none is named.</summary>
    public Label? Label { get; set; }

    public void Focus() => Pointing.Focus(this);

    public void SelectAll()
    {
        Focus();
        (mark, caret) = (0, text.Length);
    }

    /// <summary>What is typed goes here.</summary>
    public bool IsFocused => Pointing.Focused == this;

    public void Unfocus()
    {
        if (IsFocused) Pointing.Focus(null);
    }

    /// <param name="behind">Letters behind the caret.</param>
    void Put(string value, int behind)
    {
        if (Limit > 0 && value.Length > Limit) value = value[..(char.IsHighSurrogate(value[Limit - 1]) ? Limit - 1 : Limit)];
        caret = mark = Math.Max(0, value.Length - behind);
        since = Clock.Real;
        if (value == text) return;
        text = value;
        Show();
        if (Node is not { IsTemplate: false }) return;
        Changed.Raise(text);
        call.Raise(this, Call, text);
    }

    /// <summary>
    /// As the field, and whoever reads it elsewhere, can show it: a single line has spaces for its breaks, and none for the last. Emoji and other signs that
    /// the fonts lack stay out, with the unseen ones that join them.
    /// </summary>
    string Clean(string value)
    {
        value = value.ReplaceLineEndings("\n").Replace('\t', ' ');
        if (!Lines) value = value.TrimEnd('\n').Replace('\n', ' ');
        return string.Concat(value.EnumerateRunes().Where(letter => letter.Value == '\n'
            || Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format) && StageHost.Setup.Painter.Has(letter)));
    }

    /// <summary>Types a text in the place of what is selected.</summary>
    internal void Insert(string typed)
    {
        if (!Interactable) return;
        var clean = Clean(typed);
        var (from, to) = (Math.Min(caret, mark), Math.Max(caret, mark));
        if (Limit > 0)
        {
            // Too much typing is cut, not what stands behind the caret.
            var room = Math.Max(0, Limit - (text.Length - (to - from)));
            if (clean.Length > room) clean = clean[..(room > 0 && char.IsHighSurrogate(clean[room - 1]) ? room - 1 : room)];
        }
        if (clean != "" || to > from && typed == "") Put(text[..from] + clean + text[to..], text.Length - to);
    }

    internal void Take(Key key, bool control, bool shift)
    {
        switch (key)
        {
            case Key.Backspace: Delete(-1); break;
            case Key.Delete: Delete(1); break;
            case Key.Left: Go(Beside(-1), shift); break;
            case Key.Right: Go(Beside(1), shift); break;
            case Key.Home: Go(0, shift); break;
            case Key.End: Go(text.Length, shift); break;
            case Key.Enter when Lines && !control: Insert("\n"); break;
            // Held down, these two do their work once.
            case Key.Enter when Input.KeyPressed(key):
                if (Submitted.Count > 0) Submitted.Raise(text);
                else if (NextField(1) is { } next) next.SelectAll();
                else Unfocus();
                break;
            case Key.Tab when Input.KeyPressed(key): NextField(shift ? -1 : 1)?.SelectAll(); break;
            case Key.A when control: (mark, caret) = (0, text.Length); break;
            case Key.C or Key.X when control && caret != mark:
                App.Clipboard = text[Math.Min(caret, mark)..Math.Max(caret, mark)];
                if (key == Key.X) Insert("");
                break;
            case Key.V when control && App.Clipboard is { Length: > 0 } copied: Insert(copied); break;
        }
    }

    /// <summary>The next one on the same screen, as it is read, and after the last one the first.</summary>
    TextInput? NextField(int way)
    {
        List<TextInput> fields = [];
        Node.GetAbove<Canvas>()?.Node.AllBelow(fields);
        fields = [.. fields.Where(field => field.Interactable).OrderByDescending(field => MathF.Round(Middle(field).Y)).ThenBy(field => Middle(field).X)];
        return fields.Count < 2 ? null : fields[(fields.IndexOf(this) + way + fields.Count) % fields.Count];

        static Vector2 Middle(TextInput field) => Vector2.Transform(field.Node.Area.Center, field.Node.Matrix);
    }

    void Delete(int way)
    {
        if (caret == mark) mark = Beside(way);
        if (caret != mark) Insert("");
    }

    /// <summary>The next place for the caret; a pair of surrogates is one letter.</summary>
    int Beside(int way)
    {
        var to = Math.Clamp(caret + way, 0, text.Length);
        return to > 0 && to < text.Length && char.IsLowSurrogate(text[to]) && char.IsHighSurrogate(text[to - 1]) ? to + way : to;
    }

    void Go(int to, bool selects)
    {
        caret = to;
        if (!selects) mark = to;
        since = Clock.Real;
    }

    internal void BeginEditing()
    {
        caret = mark = text.Length;
        since = Clock.Real;
    }

    internal void EndEditing()
    {
        if (bar.IsAlive()) bar.Node.Active = false;
        if (IsDead) return;
        Ended.Raise(text);
    }

    /// <summary>Puts the caret where the text was tapped.</summary>
    protected override void OnClick(in Pointer p)
    {
        if (!Interactable || !Label.IsAlive() || !Matrix3x2.Invert(Label.Node.Matrix, out var back)) return;
        var at = Vector2.Transform(p.Position, back);
        FindRows();
        var (best, nearest) = (0, float.MaxValue);
        for (var i = 0; i <= text.Length; i++)
        {
            var place = PlaceOf(i);
            var away = Math.Abs(place.X - at.X) + (at.Y < place.Y || at.Y > place.Top ? Screen.Width : 0);
            if (away < nearest) (best, nearest) = (i, away);
        }
        Go(best, false);
    }

    /// <summary>Where each row of the text begins, as the label breaks it.</summary>
    void FindRows()
    {
        rows.Clear();
        rows.Add(0);
        var room = Label!.Wrap ? Label.Node.Size.X : float.MaxValue;
        for (int i = 0, space = -1; i < text.Length; i++)
        {
            if (text[i] == '\n') { rows.Add(i + 1); space = -1; continue; }
            if (text[i] == ' ') { space = i; continue; }
            if (room == float.MaxValue || Label.WidthOf(text[rows[^1]..(i + 1)]) <= room || i == rows[^1]) continue;
            rows.Add(space >= rows[^1] ? space + 1 : i);
            space = -1;
        }
    }

    /// <summary>The line in front of a letter, measured from the label's pivot.</summary>
    Box PlaceOf(int index)
    {
        var row = rows.Count - 1;
        while (row > 0 && rows[row] > index) row--;
        var end = row + 1 < rows.Count ? rows[row + 1] : text.Length;
        var area = Label!.TextArea;
        var height = text == "" ? Label.FontSize * 1.2f : area.Height / rows.Count;
        var free = area.Width - Label.WidthOf(text[rows[row]..end].TrimEnd('\n', ' '));
        var x = area.X + free * Label.Align.Share().X + Label.WidthOf(text[rows[row]..index]);
        return new(x, text == "" ? area.Y + (area.Height - height) / 2 : area.Top - height * (row + 1), 0, height);
    }

    void IMover.Move()
    {
        if (!IsFocused || !Label.IsAlive()) return;
        if (!bar.IsAlive())
        {
            bar = new Node("caret", Label.Node) { Pivot = Vector2.Zero }.Add<Image>();
            bar.Hits = false;
        }
        var isMarked = caret != mark;
        bar.Node.Active = isMarked || (Clock.Real - since) % (2 * BlinkSeconds) < BlinkSeconds;
        var now = (text, caret, mark, Label.Node.Size);
        if (shown == now) return;
        shown = now;
        FindRows();
        var (from, to) = (PlaceOf(Math.Min(caret, mark)), PlaceOf(Math.Max(caret, mark)));
        // A selection over several rows takes them whole.
        var area = from.Y == to.Y ? new Box(from.X, from.Y, isMarked ? to.X - from.X : CaretWidth, from.Height)
            : new Box(Label.TextArea.X, to.Y, Label.TextArea.Width, from.Top - to.Y);
        bar.Color = isMarked ? marked : Label.Color;
        bar.Node.ExtraSize = area.Size;
        bar.Node.LocalPosition = new(area.X, area.Y, 0);
    }

    (string, int, int, Vector2) shown;
    readonly List<int> rows = [];

    internal override void Switched(bool on)
    {
        Movers.Switch(this, on);
        if (!on) return;
        Label ??= Node.Find("text")?.Get<Label>() ?? Node.GetBelow<Label>(true);
        hint ??= Node.Find("hint");
        TouchArea.Cover(Node);
        Show();
    }

    void Show()
    {
        if (Node is not { IsTemplate: false }) return;
        if (Label.IsAlive())
        {
            Label.Text = text;
            if (!Lines)
            {
                // Of a text that is too long the end is seen, where it is being written.
                Label.Wrap = false;
                align ??= Label.Align;
                Label.Align = Label.WidthOf(text) > Label.Node.Size.X ? Align.Right : align.Value;
            }
        }
        hint?.Active = text == "";
    }
}
