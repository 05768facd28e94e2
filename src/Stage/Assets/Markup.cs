/*
 * Holds templates as trees of elements, read from XML or from a packed binary form, and blends
 * shared styles into them. Markup.Read tells the two forms apart by their first bytes, and both
 * give the same kind of tree. With and Joined call each other to lay one tree over another,
 * matching children by name. Styles keeps named elements: Merge works out the attributes of an
 * element and Children its content. Merge reports unknown styles to the caller's action, while
 * Children passes over them.
 */
using System.Text;
using System.Xml;

namespace Stage;

/// <summary>An element of a template, with its place in the file.</summary>
sealed class Markup
{
    public required string Tag { get; init; }
    public required string File { get; init; }
    public required int Line { get; init; }
    public OrderedDictionary<string, string> Attributes { get; init; } = [];
    public List<Markup> Children { get; init; } = [];
    public string? this[string attribute] => Attributes.GetValueOrDefault(attribute);
    public ContentException Fault(string text) => new(File, Line, text);

    /// <summary>This element with the attributes and children of another added; the other's attributes win.</summary>
    public Markup With(Markup other)
    {
        // A copy, as this element may belong to a style that others share. {x=1, y=2} with {y=3}
        // gives {x=1, y=3}.
        var attributes = new OrderedDictionary<string, string>(Attributes);
        foreach (var (key, value) in other.Attributes) attributes[key] = value;
        // The place is the other's, so that a later fault points to the element that made the
        // change; the tag stays this one's.
        return new() { Tag = Tag, File = other.File, Line = other.Line, Attributes = attributes, Children = Joined(Children, other.Children) };
    }

    /// <summary>An added element with the name of a present one changes that one.</summary>
    public static List<Markup> Joined(List<Markup> present, List<Markup> added)
    {
        List<Markup> all = [.. present];
        foreach (var own in added)
        {
            // An index in present holds in all too, since new elements only go to the end. Two
            // added ones with the same name as a present one therefore change it one after the
            // other; without a match both are appended.
            var at = own["name"] is { } name ? present.FindIndex(c => c["name"] == name) : -1;
            if (at < 0) all.Add(own);
            else all[at] = all[at].With(own);
        }
        return all;
    }

    /// <summary>
    /// BinaryWriter puts the length before the text, here one byte of 5. Read compares with its own
    /// copy of these letters, so both must change together.
    /// </summary>
    const string Mark = "MARK1";

    /// <summary>XML, or what Pack made of it.</summary>
    public static Markup Read(byte[] text, string file)
    {
        // XML cannot begin with a byte of 5, so no template is taken for the wrong form.
        if (text.Length > Mark.Length && text[0] == Mark.Length && text.AsSpan(1).StartsWith("MARK1"u8))
        {
            using var reader = new BinaryReader(new MemoryStream(text, Mark.Length + 1, text.Length - Mark.Length - 1));
            return Unpack(reader, file);
        }
        return ReadXml(text, file);
    }

    /// <summary>In a form that needs no parser: the game's first screen comes sooner.</summary>
    public byte[] Pack()
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Mark);
        Pack(writer);
        return bytes.ToArray();
    }

    /// <summary>
    /// Writes tag, line, attributes and children, each list after its count. Unpack has to read in
    /// just this order. The file name is not stored: whoever reads passes it in.
    /// </summary>
    void Pack(BinaryWriter writer)
    {
        writer.Write(Tag);
        writer.Write7BitEncodedInt(Line);
        writer.Write7BitEncodedInt(Attributes.Count);
        foreach (var (key, value) in Attributes) { writer.Write(key); writer.Write(value); }
        writer.Write7BitEncodedInt(Children.Count);
        foreach (var child in Children) child.Pack(writer);
    }

    static Markup Unpack(BinaryReader reader, string file)
    {
        // Initialisers run in the order written, so Tag must stay before Line here.
        var element = new Markup { Tag = reader.ReadString(), File = file, Line = reader.Read7BitEncodedInt() };
        // The key is evaluated before the value, which matches the order of writing.
        for (var left = reader.Read7BitEncodedInt(); left > 0; left--) element.Attributes[reader.ReadString()] = reader.ReadString();
        for (var left = reader.Read7BitEncodedInt(); left > 0; left--) element.Children.Add(Unpack(reader, file));
        return element;
    }

    static Markup ReadXml(byte[] text, string file)
    {
        try
        {
            using var reader = XmlReader.Create(new MemoryStream(text),
                new() { IgnoreComments = true, IgnoreWhitespace = true, IgnoreProcessingInstructions = true });
            reader.MoveToContent();
            return Read(reader, file);
        }
        catch (XmlException e) { throw new ContentException(file, e.LineNumber, e.Message.Split(" Line ")[0]); }
    }

    /// <summary>
    /// Expects the reader on a start tag and leaves it at the end of that element, so the caller's
    /// next Read reaches what follows.
    /// </summary>
    static Markup Read(XmlReader reader, string file)
    {
        var element = new Markup { Tag = reader.Name, File = file, Line = ((IXmlLineInfo)reader).LineNumber };
        // Must be asked before moving to the attributes, where it is false. Otherwise <a x="1"/>
        // would seem open and take in its siblings.
        var isEmpty = reader.IsEmptyElement;
        while (reader.MoveToNextAttribute()) element.Attributes[reader.Name] = reader.Value;
        if (isEmpty) return element;
        var text = new StringBuilder();
        // Text around children is run together: "a<b/>c" gives the text "ac".
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
            if (reader.NodeType == XmlNodeType.Element) element.Children.Add(Read(reader, file));
            else text.Append(reader.Value);
        // <label>Hi</label> means the same as text="Hi"; an element with both is a fault.
        if (text.Length > 0 && !element.Attributes.TryAdd("text", text.ToString().Trim())) throw element.Fault("the text is given twice");
        return element;
    }
}

/// <summary>Looks that many elements share, from styles.xml. One may build on others: style="button big".</summary>
sealed class Styles
{
    public static readonly Styles None = new();
    readonly Dictionary<string, Markup> all = [];

    /// <summary>
    /// Faults go to the action. If that returns, reading goes on: a style without a name is left
    /// out, and of two with one name the first stays.
    /// </summary>
    public static Styles Read(Markup file, Action<Exception> fault)
    {
        var styles = new Styles();
        foreach (var style in file.Children)
            if (style["name"] is not { } name) fault(style.Fault("a style has a \"name\""));
            else if (!styles.all.TryAdd(name, style)) fault(style.Fault($"there is a style \"{name}\" already"));
        return styles;
    }

    /// <summary>The attributes of an element with those of its styles; the own ones win, then those of the style named last.</summary>
    public OrderedDictionary<string, string> Merge(Markup element, Action<Exception> fault)
    {
        var merged = new OrderedDictionary<string, string>();
        // Styles come first so that the element's own attributes overwrite them. Both go through
        // KeyOf, so that a label's own size="20" replaces the font size of a style and does not
        // stand beside it.
        Add(element.Tag, element, element["style"], merged, fault, 0);
        foreach (var (key, value) in element.Attributes) merged[KeyOf(element.Tag, key, value)] = value;
        merged.Remove("style");
        return merged;
    }

    /// <summary>What the styles of an element have inside, then its own children. One of the same name adds to the style's.</summary>
    public List<Markup> Children(Markup element)
    {
        // This is the element's own list, not a copy: changing the result changes the template.
        if (element["style"] is not { } names) return element.Children;
        var children = new List<Markup>();
        Collect(names, children, 0);
        return children.Count == 0 ? element.Children : Markup.Joined(children, element.Children);
    }

    /// <summary>
    /// Puts the content of the styles below before that of the style itself. The depth ends a style
    /// that builds on itself; names that are not found are skipped, since Add reports them.
    /// </summary>
    void Collect(string names, List<Markup> children, int depth)
    {
        foreach (var name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (depth < 8 && all.TryGetValue(name, out var style))
            {
                if (style["style"] is { } below) Collect(below, children, depth + 1);
                children.AddRange(style.Children);
            }
    }

    /// <summary>A label's size of one number is that of its letters.</summary>
    static string KeyOf(string tag, string key, string value) => key == "size" && tag == "label" && !value.Trim().Contains(' ') ? "fontsize" : key;

    /// <summary>
    /// Lays the styles below first, then the style's own attributes, so the nearer one and the one
    /// named later win. The user is where the name is written and gives the place of a fault. The
    /// tag stays that of the element, whatever tag the style has, because KeyOf depends on it.
    /// </summary>
    void Add(string tag, Markup user, string? names, OrderedDictionary<string, string> merged, Action<Exception> fault, int depth)
    {
        foreach (var name in (names ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!all.TryGetValue(name, out var style)) { fault(user.Fault($"there is no style \"{name}\"")); continue; }
            // The element's own styles have depth 0. A circle is cut at depth 9, and the
            // attributes gathered on the way back still count.
            if (depth > 8) { fault(style.Fault($"the style \"{name}\" builds on itself")); return; }
            Add(tag, style, style["style"], merged, fault, depth + 1);
            foreach (var (key, value) in style.Attributes)
                if (key is not ("name" or "style")) merged[KeyOf(tag, key, value)] = value;
        }
    }
}
