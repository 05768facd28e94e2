/*
 * Reads the kitchen description and builds the data for pictures, item records, timers and speeds.
 * The constructor works in passes: Look sets up every item with its size, places, states and
 * flows, then Components and Resource turn each into records, and last the states that presses
 * wait for are compared with those that something leads to. This order matters because items refer
 * to each other by name in both directions. A ContentException ends only the step it arose in and
 * goes to the fault callback, so one run can report many faults.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm;

namespace ContentPacker.Restaurants;

/// <summary>
/// What stands in the kitchen, from the back to the front, and what a press on it does. States are the animations of a skeleton, or
/// the "states" of a dish that is put together from "pieces".
/// </summary>
sealed partial class Kitchen
{
    public const string FileName = "kitchen.json";
    const string Bin = "Trash", BinOpens = "open", Top = "Interaction Items";
    const float RingSize = 76;

    static readonly Dictionary<string, string> layers = new()
    {
        ["behind customers"] = "Background Items (Behind Customers)", ["before customers"] = "Background Items (Front of Customers)",
    };

    static readonly Dictionary<string, IMAGE_MEANING_TYPE> signs = new()
    {
        ["double coins"] = IMAGE_MEANING_TYPE.IS_DOUBLE_COIN_ICON, ["nothing burns"] = IMAGE_MEANING_TYPE.IS_NO_BURNT_ICON,
    };

    /// <summary>
    /// Filled by Look and only read afterwards, apart from the records it holds. Pictures keep
    /// empty States, Cookings, Moves and Flows, and an empty Rest.
    /// </summary>
    sealed class Item(string name, JsonPart part)
    {
        public string Name => name;
        public JsonPart Part => part;
        public Vector2 Size;
        public Vector2[] Places = [];
        public string Picture = ""; // of a picture item
        public bool IsImage, IsSkeleton;
        public CollectionItemData? Pieces;
        public string[] States = [];
        public string Rest = ""; // the state at the start, and after the item gave away what it had
        public string[][] Cookings = []; // one after the other, with a press between them
        /// <summary>
        /// The last chain, or an empty array if nothing is cooked, so callers can test its length.
        /// </summary>
        public string[] Cooks => Cookings is [.., var last] ? last : [];
        /// <summary>
        /// Chains like those in Cookings, but they get no timer rings.
        /// </summary>
        public string[][] Moves = []; // what leads by itself from one state to another, without any cooking
        public readonly List<StateFlowInfo> Flows = [];
        /// <summary>
        /// True for images and atlas sprites alike: whatever has neither a skeleton nor pieces has
        /// no states.
        /// </summary>
        public bool IsPicture => !IsSkeleton && Pieces == null;
        /// <summary>
        /// The state just before the given one in the first chain that has it after its start. With
        /// "a &gt; b &gt; c", "c" gives "b", while "a" gives null.
        /// </summary>
        public string? MoveTo(string state) => Moves.Select(move => Array.IndexOf(move, state) is > 0 and var at ? move[at - 1] : null).FirstOrDefault(move => move != null);
        /// <summary>
        /// Tells whether the state passes into another by itself. It is right only once the flows
        /// of all chains are in the list.
        /// </summary>
        public bool Goes(string state) => Flows.Exists(flow => flow.fromAnimation == state);
        /// <summary>
        /// Only a skeleton's animation loops, and only if no flow leaves it: a looping one would
        /// not come to the end that the flow waits for.
        /// </summary>
        public PlaySpine Play(string state) => new() { name = state, loop = IsSkeleton && !Goes(state) };
    }

    readonly JsonPart file;
    /// <summary>
    /// Keeps the order of the file, in which pictures and records are written.
    /// </summary>
    readonly OrderedDictionary<string, Item> items = [];
    /// <summary>States that a press waits for, and those that a press leads to.</summary>
    readonly List<(Item Item, string State, JsonPart Text)> used = [];
    /// <summary>
    /// Holds targets of presses and the states that pressed items fall back to. The ends of flows
    /// are not in here; the constructor looks those up separately.
    /// </summary>
    readonly HashSet<(Item Item, string State)> made = [];

    /// <summary>The states in which appliances cook what they serve themselves.</summary>
    readonly HashSet<(string Item, string State)> servedAfter = [];
    readonly Menu menu;
    readonly Upgrades upgrades;
    readonly Art art;

    public ResourceFilesDataList Pictures { get; } = new() { dbVersion = "1" };
    public ItemsFile Records { get; } = new() { dbVersion = "1" };
    public TimerPackDataList Timers { get; } = new() { dbVersion = "1" };
    public List<SpineTimescaleByItem> Speeds { get; } = [];
    public List<SpineTimescaleByItem> EndlessSpeeds { get; } = [];
    public HashSet<string> Served { get; } = [];
    /// <summary>
    /// The bin is the one skeleton among them; images are left out.
    /// </summary>
    public string[] Solid => [.. items.Values.Where(item => !item.IsImage && (!item.IsSkeleton || item.Name == Bin)).Select(item => item.Name)];

    public Kitchen(JsonPart part, Menu menu, Upgrades upgrades, Art art, Action<ContentException> fault)
    {
        (file, this.menu, this.upgrades, this.art) = (part, menu, upgrades, art);
        // An item that fails here is missing from items, so sentences that name it are reported
        // too.
        foreach (var (name, item) in part.Object) Try(() => items.Add(name, Look(name, item)));
        if (!items.Values.Any(item => item.Part["layer"]?.Text == "behind customers")) fault(part.Fault("nothing stands \"behind customers\""));
        List<ItemComponent> records = [];
        foreach (var item in items.Values)
            Try(() =>
            {
                // The iterator is run to its end before anything is added. If it throws, the item
                // gets neither a picture nor a record, and the two lists stay in step.
                var components = Components(item).ToArray();
                Pictures.items.Add(Resource(item));
                records.Add(new()
                {
                    item = item.Name,
                    data = Parts.Write(new ComponentData { types = [.. components.Select(c => c.Kind)],
                        datas = [.. components.Select(c => Parts.Write(c.Record))] }),
                });
            });
        Records.items = [.. records];
        // Waits until all items are read, since a later item may lead an earlier one to the state.
        // The resting state needs no cause, and the end of a flow comes by itself.
        foreach (var (item, state, text) in used)
            if (state != item.Rest && !made.Contains((item, state)) && !item.Flows.Exists(flow => flow.toAnimation == state))
                fault(text.Fault($"nothing makes {item.Name} \"{state}\""));

        void Try(Action step)
        {
            // Catches only faults in the content; other exceptions end the whole run.
            try { step(); }
            catch (ContentException e) { fault(e); }
        }
    }

    /// <summary>The last thing that an item cooks.</summary>
    public string? CookingStateOf(string item) => items.GetValueOrDefault(item)?.Cooks.FirstOrDefault();

    /// <summary>An appliance for several dishes does not start by itself: one order would fill it, and keep the others out.</summary>
    public AutoCookingConfig? AutoCooking(string? item) => item == null || servedAfter.Count(way => way.Item == item) > 1 ? null
        : new() { cookingItemName = item, playAnimConfig = [new() { playAnimName = CookingStateOf(item)! }] };

    /// <summary>
    /// Null means that there is no such item, which is how Lessons tells items from places on the
    /// screen.
    /// </summary>
    public Vector2? SizeOf(string item) => items.GetValueOrDefault(item)?.Size;

    /// <summary>All that the item is, before it is asked what it does to others.</summary>
    Item Look(string name, JsonPart part)
    {
        part.Only("at", "size", "layer", "picture", "with", "pieces", "states", "starts", "cooks", "then", "press", "twice", "timer", "sound", "speed",
            "pours", "tap", "sign");
        // Without "picture" the item is drawn under its own name.
        var item = new Item(name, part) { Picture = part["picture"]?.Text ?? name };
        // Pieces come before all else, and a named "picture" keeps a skeleton of the item's name
        // from being used. An image is preferred to a sprite.
        if (part["pieces"] != null) PutTogether(item);
        else if (part["picture"] == null && art.HasSkeleton(name)) (item.IsSkeleton, item.States) = (true, art.AnimationsOf(name));
        else if (art.HasImage(item.Picture)) item.IsImage = true;
        else if (!art.HasSprite(item.Picture)) throw part.Fault($"{item.Picture} is not drawn");

        // Pictures can take the size of their drawing. Skeletons and things made of pieces have no
        // single drawing to measure, so they must give one.
        item.Size = part["size"]?.Point() ?? (item.IsPicture ? art.SizeOf(item.Picture) : part.Needed("size").Point());
        // An item "with" another stands where that one stands unless it has its own "at". The
        // other is read from the file, as it may not be in items yet.
        var places = part["at"] ?? (part["with"] is { } with ? Other(part, with.Text)["at"] : null) ?? part.Needed("at");
        // [[0, 10], [80, 10]] is two places, [0, 10] is one.
        item.Places = places.List is [{ } first, ..] && first.IsList() ? [.. places.List.Select(place => place.Point())] : [places.Point()];
        if (item.IsPicture) return item;

        // A pattern that stands for several states gives a chain for each of its variants.
        item.Cookings = [.. part["cooks"].OneOrMore().SelectMany(text => menu.Variants(text.Text)).Select(Steps)];
        item.Moves = [.. part["then"].OneOrMore().Select(text => Steps(text.Text))];
        // Each pair of neighbours becomes a flow: "raw > done > burnt" gives raw to done and done
        // to burnt. The value of isLoop is settled only below.
        foreach (var chain in item.Moves.Concat(item.Cookings))
            for (var i = 1; i < chain.Length; i++) item.Flows.Add(new() { fromAnimation = chain[i - 1], toAnimation = chain[i], isLoop = true });
        // Needs the complete list, because another chain may lead on from the state. In the
        // example done does not loop, as it goes on to burnt, and burnt does.
        foreach (var flow in item.Flows) flow.isLoop = !item.Goes(flow.toAnimation);
        // Checked here once, so that later code can use the states of flows without asking again.
        foreach (var state in item.Flows.SelectMany(flow => new[] { flow.fromAnimation, flow.toAnimation })) Known(item, state, part);
        // Even the fallback must exist: an item with neither "idle" nor "empty" has to say how it
        // "starts".
        item.Rest = Known(item, part["starts"]?.Text ?? (item.States.Contains("idle") ? "idle" : "empty"), part);
        return item;
    }

    /// <summary>
    /// The separator is exact, with one space on either side; otherwise the text stays a single
    /// step.
    /// </summary>
    static string[] Steps(string chain) => chain.Split(" > ");

    /// <summary>A later item that this one belongs to.</summary>
    JsonPart Other(JsonPart part, string name) => file.Members.GetValueOrDefault(name) ?? throw part.Fault($"there is no item \"{name}\"");

    /// <summary>
    /// Returns the state itself, so it can wrap a value in place. Pictures have no states, so for
    /// them it always throws.
    /// </summary>
    static string Known(Item item, string state, JsonPart part) => item.States.Contains(state) ? state
        : throw part.Fault($"{item.Name} is never \"{state}\"; it can be: {string.Join(", ", item.States)}");

    void PutTogether(Item item)
    {
        var data = item.Pieces = new();
        // Runs parallel to data.pieces: the nth place belongs to the nth piece, so both must be
        // added to together.
        List<RectTransformData> places = [];
        foreach (var (name, piece) in item.Part["pieces"]!.Object)
        {
            // A piece is either just its place or an object with more to say. Without "at" it sits
            // in the middle of the item.
            var isPlace = piece.IsList();
            if (!isPlace) piece.Only("at", "size", "sprite", "looks");
            foreach (var one in menu.Variants(name))
            {
                var sprite = piece["sprite"]?.Text ?? one;
                if (!art.HasSprite(sprite)) throw piece.Fault($"{sprite} is not drawn");
                // A sprite with several looks follows the upgrades named by "looks", or else those
                // of its own name. With a single look the name stays empty unless it is given.
                var looks = piece["looks"]?.Text;
                if (art.Looks(sprite) > 1 && !upgrades.Has(looks ??= sprite))
                    throw piece.Fault($"{sprite} has several looks: say with \"looks\" whose upgrades change it");
                data.pieces.Add(new() { pieceName = one, atlasName = sprite, upgradeIndexFromItem = looks ?? "" });
                places.Add(Place((isPlace ? piece : piece["at"])?.Point() ?? default, piece["size"]?.Point() ?? art.SizeOf(sprite)));
            }
        }
        // Comes after the pieces, since each state is checked against them.
        foreach (var (name, pieces) in item.Part.Needed("states").Object)
        {
            var variant = 0;
            foreach (var state in menu.Variants(name))
            {
                var choice = menu.Choice(variant++);
                // Menu.Any on its own shows one piece per topping, but within a name it is
                // replaced by the whole choice. For the choice "ab" the first shows "a" and "b",
                // while "top" followed by the mark shows the single piece "topab".
                string[] shown = [.. pieces.Text.Split(' ')
                    .SelectMany(piece => piece == Menu.Any ? choice.Select(letter => letter.ToString()) : [piece.Replace(Menu.Any, choice)])];
                if (Array.Find(shown, piece => !data.pieces.Exists(p => p.pieceName == piece)) is { } none) throw pieces.Fault($"there is no piece \"{none}\"");
                data.definitions.Add(new() { stateName = state, pieaceNames = shown });
            }
        }
        item.States = [.. data.definitions.Select(d => d.stateName)];
        // The same layout is repeated for each place where the item stands. It counts "at"
        // directly, because Look fills item.Places only after this.
        data.transforms = [.. Enumerable.Repeat(places.ToArray(),
            item.Part["at"]!.List is [{ } first, ..] && first.IsList() ? item.Part["at"]!.List.Count : 1)];
    }

    /// <summary>
    /// Says where the game finds the drawing: a skeleton in the kitchen's bundle, a sprite in the
    /// atlas, an image by its flag alone.
    /// </summary>
    ResourceFilesData Resource(Item item)
    {
        var data = new ResourceFilesData { uniqueItemName = item.Name, isImage = item.IsImage };
        if (item.IsSkeleton) data.spineBundleName = art.Kitchen;
        else if (!item.IsImage)
        {
            data.atlasName = art.Atlas;
            // The sprite's name is written only where it differs from the item's.
            if (item.Picture != item.Name) data.atlasSpriteName = item.Picture;
            // Pieces are left out because each of them names its own upgrades.
            if (item.Pieces == null) data.upgradesNumber = art.Looks(item.Picture);
            if (data.upgradesNumber > 1 && !upgrades.Has(item.Picture)) throw item.Part.Fault($"{item.Picture} has several looks, but no upgrades");
        }
        return data;
    }

    /// <summary>
    /// Positions count from the middle of the parent, as both anchors are at 0.5. Only the vertical
    /// pivot can be changed.
    /// </summary>
    public static RectTransformData Place(Vector2 at, Vector2 size, float pivotY = 0.5f) => new()
    {
        localPosition = new() { x = at.X, y = at.Y }, size = new() { x = size.X, y = size.Y }, scale = new() { x = 1, y = 1, z = 1 },
        anchorMin = new() { x = 0.5f, y = 0.5f }, anchorMax = new() { x = 0.5f, y = 0.5f }, pivot = new() { x = 0.5f, y = pivotY },
    };
}
