/*
 * Turns a tree of markup elements into nodes with components, in two passes. Build makes the node
 * of an element, adds its components, places it, sets the widget properties and goes on to the
 * children, while each component is noted in the list of parts. Bind then walks that list and sets
 * the remaining fields, which may point to nodes that did not exist earlier. Attributes are taken
 * out of the merged dictionary as they are understood, so what is left over can be reported as
 * unknown. Faults go to a callback and do not stop the work, but an unknown component class makes
 * Read return null at the end.
 */
using System.Collections;

namespace Stage;

/// <summary>Builds a template from its elements. Faults are handed on and the rest is built, except that a class must be known.</summary>
sealed partial class TemplateReader
{
    /// <summary>
    /// Only for the fault about an unknown tag. It must name the keys of the table below, and
    /// "use", which Build replaces before it looks there.
    /// </summary>
    const string BoundTags =
        "object, scene, image, label, button, toggle, slider, input, scroll, pages, list, row, column, grid, skeleton, particles, speaker or use";
    /// <summary>
    /// The components that a tag brings, in the order in which they are added and get their
    /// properties. "object" and "scene" bring none.
    /// </summary>
    static readonly Dictionary<string, Type[]> widgets = new()
    {
        ["object"] = [], ["scene"] = [], ["image"] = [typeof(Image)], ["label"] = [typeof(Label)], ["button"] = [typeof(Image), typeof(Button)],
        ["toggle"] = [typeof(Toggle)], ["slider"] = [typeof(Slider)], ["input"] = [typeof(TextInput)], ["scroll"] = [typeof(Scroll)],
        ["pages"] = [typeof(PageView)], ["list"] = [typeof(Scroll), typeof(ListView)], ["row"] = [typeof(Row)], ["column"] = [typeof(Column)],
        ["grid"] = [typeof(Grid)], ["skeleton"] = [typeof(Skeleton)], ["particles"] = [typeof(Particles)], ["speaker"] = [typeof(Speaker)],
    };
    /// <summary>Attributes that are shorter or clearer than the property's own name; an empty one cannot be set.</summary>
    static readonly Dictionary<string, string> names = new()
    {
        ["Image.Fill"] = "filled", ["Button.Call"] = "click", ["Toggle.Call"] = "changed", ["Slider.Call"] = "changed", ["TextInput.Call"] = "changed",
        ["Skeleton.StartAnimation"] = "animation", ["Skeleton.StartSkin"] = "skin", ["Skeleton.StartLoops"] = "loops", ["Skeleton.Skin"] = "",
        ["Speaker.PlaysWhenShown"] = "auto", ["Clip.Shape"] = "", ["Motions.Set"] = "", ["Shadow.Color"] = "", ["Shadow.Offset"] = "",
        ["Group.Alpha"] = "group",
        ["Fit.Width"] = "", ["Fit.Height"] = "", ["Particles.Scale"] = "sizes",
    };

    readonly AssetShelf shelf;
    readonly Action<Exception> fault;
    /// <summary>
    /// Filled by Build, a parent before its children, and read by Bind. The components of one
    /// element share the same dictionary object, by which Bind groups them again.
    /// </summary>
    readonly List<(Component Component, Markup Element, OrderedDictionary<string, string> Attributes)> parts = [];
    /// <summary>
    /// Set when a component class is not found. Building goes on, so that further faults are still
    /// told, but the result is dropped.
    /// </summary>
    bool isForeign;

    TemplateReader(AssetShelf shelf, Action<Exception> fault) => (this.shelf, this.fault) = (shelf, fault);

    /// <summary>The packer sets it: texts, operations and animations are then looked up too.</summary>
    internal static bool ChecksAll { get; set; }

    /// <summary>
    /// Bind must follow Build, as fields may name nodes that come later in the tree. The result is
    /// null when the root could not be built or a component class was unknown; the reasons have
    /// then gone to the callback.
    /// </summary>
    public static Node? Read(Markup root, AssetShelf shelf, Action<Exception> fault)
    {
        var reader = new TemplateReader(shelf, fault);
        var node = reader.Build(root, null);
        reader.Bind();
        return reader.isForeign ? null : node;
    }

    internal void Report(Markup element, string text) => fault(element.Fault(text));

    /// <summary>
    /// Null means that this element and its children were left out; the elements beside it are
    /// still built.
    /// </summary>
    Node? Build(Markup element, Node? parent)
    {
        if (element.Tag == "use")
        {
            // From here on the root of the other template stands in for the element, so its tag
            // decides the widgets.
            if (Used(element) is not { } used) return null;
            element = used;
        }
        if (!widgets.TryGetValue(element.Tag, out var types))
        {
            fault(element.Fault($"<{element.Tag}> is no element of a template: write {BoundTags}"));
            return null;
        }
        // One dictionary serves the whole element. Each step takes out what it knows, and the
        // check at the end relies on that.
        var attributes = Content.Styles.Merge(element, fault);
        var node = Node.NewTemplate(Take(attributes, "name") ?? element.Tag, parent);
        var components = Components(element, attributes, types);
        foreach (var component in components) node.Add(component);
        var isSized = Place(element, node, attributes);
        // Must come before the next line, which needs the sprite that is set here.
        SetWidgets(element, components, attributes);
        // A picture without a size of its own, and without anchors that span its parent, gets the
        // size of its sprite.
        if (!isSized && node.Get<Image>()?.Sprite is { } sprite) node.ExtraSize = sprite.Size;
        foreach (var component in components) parts.Add((component, element, attributes));
        foreach (var child in Content.Styles.Children(element))
            if (child.Tag == "motion") AddMotion(node, child);
            else Build(child, node);
        // Comes after the children, so the caption is the last child, and before the check below,
        // as it takes attributes such as "text" and "label".
        AddCaption(element, node, attributes);
        // Keys with a dot name a field of a component and are left for Bind.
        foreach (var key in attributes.Keys)
            if (!key.Contains('.')) fault(element.Fault($"<{element.Tag}> knows no \"{key}\""));
        return node;
    }

    /// <summary>The other template's root with this element's attributes and children added.</summary>
    Markup? Used(Markup element)
    {
        var path = element["template"] ?? "";
        var file = shelf.Markup(path) ?? Content.Markup(path);
        if (file == null) { fault(element.Fault($"there is no template \"{path}\"")); return null; }
        // The other template may begin with "use" itself. That one is resolved first, so the
        // attributes of the outermost element are added last.
        if (file.Tag == "use") file = Used(file);
        if (file == null) return null;
        var used = file.With(element);
        // Otherwise Build would report "template" as an attribute that the element does not know.
        used.Attributes.Remove("template");
        return used;
    }

    /// <summary>
    /// Gathers the types first, from the tag, from "component" and from the attributes that need
    /// one, and makes the objects afterwards. Shadows, outlines, clips and fits are made directly,
    /// as their attributes hold values in a short form.
    /// </summary>
    List<Component> Components(Markup element, OrderedDictionary<string, string> attributes, Type[] types)
    {
        var own = new List<Type>();
        foreach (var name in (Take(attributes, "component") ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
            if (TemplateClasses.Find(name) is { } type) own.Add(type);
            else
            {
                // The loop goes on, so that each unknown name is told in one run.
                isForeign = true;
                fault(element.Fault(TemplateClasses.IsShared(name) ? $"several classes are called \"{name}\": add the namespace"
                    : $"there is no component class \"{name}\""));
            }
        // A class of the game that builds on the widget takes its place.
        var all = types.Where(t => !own.Exists(o => o.IsAssignableTo(t))).Concat(own).ToList();
        // Adds the type at the front if one of the keys is present and no type in the list already
        // serves. The attributes stay where they are, for SetWidgets to read.
        void Need(Type type, params ReadOnlySpan<string> keys)
        {
            foreach (var key in keys)
                if (attributes.ContainsKey(key)) { if (!all.Exists(t => t.IsAssignableTo(type))) all.Insert(0, type); return; }
        }
        // A Graphic that is already there can take the colour, so an Image is added only where
        // there is none.
        if (!all.Exists(t => t.IsAssignableTo(typeof(Graphic)))) Need(typeof(Image), "sprite", "color");
        Need(typeof(Canvas), "layer", "order");
        Need(typeof(Group), "group");
        Need(typeof(LayoutItem), "grow", "preferred", "ignored");
        // Constructors that are not public are allowed, as TemplateClasses also lists classes that
        // have only such a one.
        var components = all.ConvertAll(t => (Component)Activator.CreateInstance(t, true)!);
        // Several shadows are parted by commas: "EFAA42 1 -1.5" is a colour and the offset (1,
        // -1.5). A "0" adds none and is no fault.
        foreach (var shadow in (Take(attributes, "shadow") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            if (shadow.Split(' ') is [var color, var x, var y])
                components.Add(new Shadow { Color = Value<Color>(element, color), Offset = Value<Vector2>(element, x + " " + y) });
            else if (shadow != "0") fault(element.Fault("a shadow is a colour and its distances right and up: \"EFAA42 1 -1.5\""));
        // The else below belongs to the inner if, so a missing outline or "0" passes silently and
        // only a wrong form is reported.
        if (Take(attributes, "outline") is { } outline and not "0")
            if (outline.Split(' ') is [var color, var width])
                components.Add(new Outline { Color = Value<Color>(element, color), Offset = new(Value<float>(element, width)) });
            else fault(element.Fault("an outline is a colour and a width: \"8A1832 5\""));
        // "1" clips without a sprite as shape; other texts are the path of one.
        if (Take(attributes, "clip") is { } clip and not "0") components.Add(new Clip { Shape = clip == "1" ? null : Value<Sprite>(element, clip) });
        if (Take(attributes, "fit") is { } fit and not "0")
        {
            // A wrong word is reported and then works like "both", since the line that sets the
            // two flags only asks whether the word is the other direction.
            if (fit is not ("width" or "height" or "both" or "1")) fault(element.Fault("\"fit\" is width, height or both"));
            // A Fit that "component" brought along is used again, so there are not two.
            if (components.Find(c => c is Fit) is not Fit fitter) components.Add(fitter = new Fit());
            (fitter.Width, fitter.Height) = (fit != "height", fit != "width");
        }
        return components;
    }

    /// <summary>Whether it was given a size.</summary>
    bool Place(Markup element, Node node, OrderedDictionary<string, string> attributes)
    {
        if (Take(attributes, "active") is { } active) node.Active = Value<bool>(element, active);
        // Two numbers are one point for both anchors, as anchor[^2] is then anchor[0]; four are
        // the lower and then the upper anchor.
        if (Numbers(element, attributes, "anchor", 2, 4) is { } anchor)
            (node.LowerAnchor, node.UpperAnchor) = (new(anchor[0], anchor[1]), new(anchor[^2], anchor[^1]));
        if (Numbers(element, attributes, "pivot", 2) is { } pivot) node.Pivot = new(pivot[0], pivot[1]);
        var size = Numbers(element, attributes, "size", 1, 2);
        // One number makes a square.
        if (size != null) node.ExtraSize = new(size[0], size[^1]);
        if (Numbers(element, attributes, "at", 2, 3) is { } at)
        {
            node.AnchorOffset = new(at[0], at[1]);
            if (at.Length == 3) node.LocalPosition = node.LocalPosition with { Z = at[2] };
        }
        // Read after "anchor", whose values it replaces. With "10 20" the node spans its parent,
        // 10 in from the left and right and 20 from below and above; the upper offsets are negated
        // because they point inwards.
        var fill = Numbers(element, attributes, "fill", 1, 2, 4);
        if (fill != null)
        {
            var edges = ToEdges(fill);
            (node.LowerAnchor, node.UpperAnchor) = (Vector2.Zero, Vector2.One);
            (node.LowerOffset, node.UpperOffset) = (new(edges.Left, edges.Bottom), new(-edges.Right, -edges.Top));
        }
        // One number scales x and y alike, and z stays 1 unless a third is given.
        if (Numbers(element, attributes, "scale", 1, 2, 3) is { } scale)
            node.LocalScale = new(scale[0], scale[scale.Length == 1 ? 0 : 1], scale.Length == 3 ? scale[2] : 1);
        if (Numbers(element, attributes, "angle", 1) is { } angle) node.LocalAngle = angle[0];
        // Anchors that lie apart count as a size, since the parent then decides it. Build uses the
        // answer to leave the sprite's size aside.
        return size != null || node.LowerAnchor != node.UpperAnchor;
    }

    /// <summary>In the order of the properties, so that a colour does not undo the alpha.</summary>
    void SetWidgets(Markup element, List<Component> components, OrderedDictionary<string, string> attributes)
    {
        // Collected first and removed after the loops, because two components of an element may
        // read the same attribute.
        var used = new HashSet<string>();
        foreach (var component in components)
            foreach (var member in TemplateMembers.Of(component.GetType()))
            {
                if (!member.IsWidget || !attributes.TryGetValue(AttributeOf(component.GetType(), member), out var text)) continue;
                // Noted before the value is read, so a bad value is reported once and not a second
                // time as an unknown attribute.
                used.Add(AttributeOf(component.GetType(), member));
                // Nodes are found when all are there.
                if (IsPart(member.Type)) attributes[component.GetType().Name + "." + member.Name] = text;
                else if (TryValue(element, text, member.Type, null, out var value)) member.Set(component, value);
            }
        foreach (var key in used) attributes.Remove(key);
    }

    /// <summary>
    /// Goes from the class up through its bases, so a class derived from Button still finds "click"
    /// for Call. Without an entry the name in lower case is used. An entry of "" matches no normal
    /// attribute, which keeps the property from being set that way.
    /// </summary>
    static string AttributeOf(Type type, TemplateMember member)
    {
        for (var t = type; t != typeof(Component); t = t!.BaseType)
            if (names.TryGetValue(t!.Name + "." + member.Name, out var name)) return name;
        return member.Name.ToLowerInvariant();
    }

    /// <summary>A button, toggle or picture with a text has a label on top: label="its name" caption="its style", and text or term.</summary>
    void AddCaption(Markup element, Node node, OrderedDictionary<string, string> attributes)
    {
        // Needs an Image or a Toggle. A node with a Label or a TextInput is left out, and its
        // attributes stay untouched.
        if (node.Get<Image>() == null && node.Get<Toggle>() == null || node.Get<Label>() != null || node.Get<TextInput>() != null) return;
        string? text = Take(attributes, "text"), term = Take(attributes, "term"), name = Take(attributes, "label"), style = Take(attributes, "caption");
        if (text == null && term == null && name == null) return;
        // Takes over the place of the element, so that faults about the caption point to it.
        var label = new Markup { Tag = "label", File = element.File, Line = element.Line };
        // The name falls back to "text" and the style to "caption"; a missing text or term is not
        // written at all.
        foreach (var (key, value) in (ReadOnlySpan<(string, string?)>)[("name", name ?? "text"), ("style", style ?? "caption"), ("text", text), ("term", term)])
            if (value != null) label.Attributes[key] = value;
        Build(label, node);
    }

    /// <summary>
    /// Each further motion wraps the set before it, as the earlier one is passed to the new.
    /// </summary>
    void AddMotion(Node node, Markup element)
    {
        var motions = node.GetOrAdd<Motions>();
        motions.Set = new MotionSet(motions.Set, element, this);
    }

    /// <summary>When all nodes are there, the fields find theirs.</summary>
    void Bind()
    {
        foreach (var (component, element, attributes) in parts)
        {
            var type = component.GetType();
            // Fields that an attribute named, even if its value failed. The search by node name
            // below does not replace them.
            var given = new HashSet<string>();
            foreach (var (key, text) in attributes)
                if (Split(key) is var (name, field) && IsNamed(type, name))
                {
                    // "enabled" is handled apart from the fields that TemplateMembers knows.
                    if (field is "enabled" or "Enabled") component.TakeEnabled(Value<bool>(element, text));
                    else if (TemplateMembers.Find(type, field) is not { } member)
                        fault(element.Fault($"{type.Name} has no field \"{field}\" that a template may set"));
                    else if (given.Add(field) && TryValue(element, text, member.Type, component.Node, out var value)) member.Set(component, value);
                }
            foreach (var member in TemplateMembers.Of(type))
                if (given.Contains(member.Name))
                {
                    // A record given as JSON still finds the nodes that the JSON does not name.
                    if (!member.IsWidget && !IsPart(member.Type) && ItemOf(member.Type) is null && IsRecord(member.Type) && member.Get(component) is { } record)
                        FillFromNodes(element, component.Node, record);
                }
                else
                {
                    // A plain field looks for nodes by its own name and passes its present value
                    // along, so that a record is completed and not replaced. A widget's part is
                    // looked for by its attribute name instead.
                    if (!member.IsWidget) { if (FromNodes(element, component.Node, member.Name, member.Type, member.Get(component)) is { } found)
                        member.Set(component, found); }
                    else if (IsPart(member.Type) && component.Node.Find(AttributeOf(type, member)) is { } child && Fitting(child, member.Type) is { } part)
                        member.Set(component, part);
                }
            // Waits until the fields of this component are bound, or required ones would seem to
            // be missing.
            if (ChecksAll) Check(element, component);
        }
        // A key with a dot is a fault only when no component of the element answers to its class.
        // This needs the whole group, since a single component cannot tell.
        foreach (var group in parts.GroupBy(p => p.Attributes))
            foreach (var key in group.Key.Keys)
                if (Split(key) is var (name, _) && !group.Any(p => IsNamed(p.Component.GetType(), name)))
                    fault(group.First().Element.Fault($"\"{key}\": this element has no component {name}"));
    }

    /// <summary>
    /// Goes down into records too, so a required field inside one is found missing as well. Nodes
    /// and components are not entered.
    /// </summary>
    void CheckFields(Markup element, object owner)
    {
        foreach (var member in TemplateMembers.Of(owner.GetType()))
            if (member.IsRequired && member.Get(owner) == null)
                fault(element.Fault($"{owner.GetType().Name} needs \"{member.Name}\", and no node or value here has that name"));
            else if (!IsPart(member.Type) && IsRecord(member.Type) && member.Get(owner) is { } record) CheckFields(element, record);
    }

    void Check(Markup element, Component component)
    {
        CheckFields(element, component);
        if (component is Label { Term: { } term } && !Texts.Has(term)) fault(element.Fault($"there is no text for the term \"{term}\""));
        if (component is Skeleton { Data: { } data } skeleton)
        {
            // An empty name means that none was chosen and is not looked up.
            if (skeleton.StartAnimation != "" && data.Find(skeleton.StartAnimation) == null)
                fault(element.Fault($"{data.Name} has no animation \"{skeleton.StartAnimation}\""));
            if (skeleton.StartSkin != "" && !data.Skins.ContainsKey(skeleton.StartSkin))
                fault(element.Fault($"{data.Name} has no skin \"{skeleton.StartSkin}\""));
        }
        // Looks for a member called Call by name, so classes of the game that have one are covered
        // without being listed here.
        if (TemplateMembers.Find(component.GetType(), "Call")?.Get(component) is string { Length: > 0 } call) CheckOperation(element, component.Node, call);
        if (component is Motions { Set: { } set })
            set.Check(component.Node, call => CheckOperation(element, component.Node, call), text => fault(element.Fault(text)));
    }

    /// <summary>The component may also lie above the template, in whatever it is copied to.</summary>
    void CheckOperation(Markup element, Node node, string call)
    {
        var name = TemplateCall.Read(call).Name;
        // Walks through the types of the stage and the game at each call, which is slow; it is
        // reached only when ChecksAll is set.
        if (!TemplateClasses.All.Any(t => TemplateCall.Find(t, name) != null))
            fault(element.Fault($"no component has an operation \"{name}\" marked [FromTemplate]"));
    }

    /// <summary>
    /// Cuts at the last dot, as the class may come with its namespace: "Game.Shop.title" gives
    /// "Game.Shop" and "title". Without a dot, or with one only at the front, the result is null.
    /// </summary>
    static (string Class, string Field)? Split(string key) => key.LastIndexOf('.') is > 0 and var dot ? (key[..dot], key[(dot + 1)..]) : null;

    /// <summary>
    /// The names of base classes count too, up to but not including Component. An attribute written
    /// for Button thus also reaches a class derived from it.
    /// </summary>
    static bool IsNamed(Type? type, string name)
    {
        for (; type != null && type != typeof(Component); type = type.BaseType)
            if (type.Name == name || type.FullName == name) return true;
        return false;
    }

    /// <summary>What the nodes of a field's name give to it; null where there is none.</summary>
    object? FromNodes(Markup element, Node from, string name, Type type, object? present)
    {
        if (IsPart(type))
        {
            var any = false;
            foreach (var node in Nearest(from))
                if (node.Name == name)
                {
                    // A node of the right name that lacks the component is passed over, as one
                    // further down may have it. Only when none fits is it a fault.
                    if (Fitting(node, type) is { } part) return part;
                    any = true;
                }
            if (any) fault(element.Fault($"the field \"{name}\" wants a {type.Name}, which the node of that name does not have"));
            return null;
        }
        if (ItemOf(type) is { } item)
        {
            if (!IsPart(item)) return null;
            // Takes the fitting nodes of that name in the order of Nearest. Having none is no
            // fault: null leaves the list as it is.
            var found = Nearest(from).Where(n => n.Name == name).Select(n => Fitting(n, item)).OfType<object>().ToList();
            return found.Count == 0 ? null : List(type, item, found);
        }
        if (!IsRecord(type)) return null;
        // A record that holds nodes finds them in the same way.
        object? record = null;
        // The record is made, or the present one taken, only when a first field finds something;
        // otherwise null tells the caller to change nothing. The caller sets the result back,
        // which a struct needs, as it is handled here as a boxed copy.
        foreach (var field in TemplateMembers.Of(type))
            if (FromNodes(element, from, field.Name, field.Type, present == null ? null : field.Get(present)) is { } value)
                field.Set(record ??= present ?? New(type), value);
        return record;
    }

    /// <summary>
    /// Fills what is null or an empty list and leaves the other values as the JSON gave them.
    /// </summary>
    void FillFromNodes(Markup element, Node from, object record)
    {
        foreach (var field in TemplateMembers.Of(record.GetType()))
            if (field.Get(record) is null or IList { Count: 0 } && FromNodes(element, from, field.Name, field.Type, null) is { } found)
                field.Set(record, found);
    }

    /// <summary>Row by row downwards, the node itself first.</summary>
    static IEnumerable<Node> Nearest(Node from)
    {
        // A node with the children a and b, where a holds c, gives itself, a, b, c. Searches that
        // stop at the first match therefore prefer the node nearest to the start, and lower rows
        // are not gathered for them.
        for (List<Node> row = [from]; row.Count > 0; row = [.. row.SelectMany(n => n.Nodes)])
            foreach (var node in row) yield return node;
    }

    /// <summary>
    /// Types that are found among nodes and not read from a text.
    /// </summary>
    static bool IsPart(Type type) => type == typeof(Node) || type.IsAssignableTo(typeof(Component));
    /// <summary>
    /// The first component that is of the type or derived from it, or null.
    /// </summary>
    static object? Fitting(Node node, Type type) => type == typeof(Node) ? node : node.Components.Find(type.IsInstanceOfType);
    /// <summary>
    /// Taking an attribute out is what marks it as known; one that is only looked at would end as a
    /// fault in Build.
    /// </summary>
    static string? Take(OrderedDictionary<string, string> attributes, string key) => attributes.Remove(key, out var value) ? value : null;
}
