/*
 * Builds a SkeletonData from parsed JSON and replaces the names of bones, slots and sprites by
 * their numbers. One reader serves one file, and its lists grow as it goes, so the order is fixed:
 * bones, then slots that name them, then animations that name both, and the skins last. Anything
 * unknown, doubled or out of order throws a ContentException at the place of the value, so the
 * caller gets a complete skeleton or none.
 */
namespace Stage;

/// <summary>Reads a "name.skeleton.json".</summary>
sealed class SkeletonReader
{
    readonly List<SkeletonBone> bones = [];
    readonly List<SkeletonSlot> slots = [];
    /// <summary>
    /// Each sprite name that a slot or frame uses, once, with the place of its first use. The
    /// position is the number that slots and keys store, so entries must not be moved or removed.
    /// </summary>
    readonly List<(string Name, JsonPart Place)> sprites = [];
    readonly Func<string, Sprite?> find;

    SkeletonReader(Func<string, Sprite?> find) => this.find = find;

    /// <summary>The atlas that a file names, if it names one.</summary>
    public static string? AtlasOf(JsonPart file) => file["atlas"]?.Text;

    /// <param name="find">Gives the sprites of the atlas; an unknown one is a fault.</param>
    public static SkeletonData Read(JsonPart file, string name, Func<string, Sprite?> find) => new SkeletonReader(find).Read(file, name);

    SkeletonData Read(JsonPart file, string name)
    {
        Only(file, "atlas", "bones", "slots", "skins", "poses", "animations");
        // Added one by one, because Bone searches those already read for its parent and for
        // doubles.
        foreach (var bone in file["bones"]?.List ?? throw file.Fault("a skeleton has \"bones\"")) bones.Add(Bone(bone));
        foreach (var slot in file["slots"]?.List ?? throw file.Fault("a skeleton has \"slots\"")) slots.Add(Slot(slot));
        var animations = new List<SkeletonAnimation>();
        foreach (var (key, value) in file["animations"]?.Object ?? []) animations.Add(Animation(key, value, file["poses"]));
        // Checks the names in poses that no frame uses as well; their values are read only where a
        // frame takes the pose.
        foreach (var (_, pose) in file["poses"]?.Object ?? [])
            foreach (var (key, value) in pose.Object) Target(key, value);
        // Skins must run after all slots and frames: its arrays are as long as the sprite list is
        // by then.
        return new SkeletonData([.. animations]) { Name = name, Bones = [.. bones], Slots = [.. slots], Skins = Skins(file["skins"]) };
    }

    SkeletonBone Bone(JsonPart bone)
    {
        Only(bone, "name", "in", "x", "y", "angle", "scale", "scaleX", "scaleY");
        var name = bone["name"]?.Text ?? throw bone.Fault("a bone has a \"name\"");
        if (bones.Exists(b => b.Name == name)) throw bone.Fault($"there is a bone \"{name}\" already");
        var above = -1;
        // Searching only the bones so far gives each parent a lower number than its child. This
        // also makes a circle of bones impossible.
        if (bone["in"] is { } inside && (above = bones.FindIndex(b => b.Name == inside.Text)) < 0)
            throw inside.Fault($"the bone \"{inside.Text}\" must come before \"{name}\", which lies in it");
        // The common scale goes into both: scale 2 with scaleX 0.5 gives 1 across and 2 up.
        var scale = Number(bone, "scale", 1);
        return new(name, above, Number(bone, "x", 0), Number(bone, "y", 0), Number(bone, "angle", 0),
            scale * Number(bone, "scaleX", 1), scale * Number(bone, "scaleY", 1));
    }

    SkeletonSlot Slot(JsonPart slot)
    {
        Only(slot, "name", "bone", "sprite", "alpha", "color");
        var bone = slot["bone"] ?? throw slot.Fault("a slot has a \"bone\"");
        var at = bones.FindIndex(b => b.Name == bone.Text);
        if (at < 0) throw bone.Fault($"there is no bone \"{bone.Text}\"");
        // Without a name the slot is called after its bone, so a second slot on that bone needs a
        // name of its own.
        var name = slot["name"]?.Text ?? bone.Text;
        if (slots.Exists(s => s.Name == name)) throw slot.Fault($"there is a slot \"{name}\" already: give this one a \"name\"");
        var color = slot["color"] is { } hex ? Hex(hex) : Color.White;
        // The alpha comes from "alpha" alone, or is 1; whatever alpha the parsed colour has is
        // replaced.
        return new(name, at, SpriteNumber(slot["sprite"]), color with { A = Number(slot, "alpha", 1) });
    }

    SkeletonAnimation Animation(string name, JsonPart animation, JsonPart? poses)
    {
        Only(animation, "repeat", "frames");
        // One list of keys for each value of a bone or slot. As frames are in order of time, so
        // are the keys.
        var tracks = new OrderedDictionary<(SkeletonPart, int), List<SkeletonKey>>();
        var marks = new List<SkeletonMark>();
        var last = 0f;
        var frames = animation["frames"]?.List ?? throw animation.Fault("an animation has \"frames\"");
        foreach (var frame in frames)
        {
            var time = (frame["t"] ?? throw frame.Fault("a frame has a time \"t\"")).Number;
            // Equal times pass, so a track may hold two keys for one moment.
            if (time < last) throw frame.Fault("frames follow each other in time");
            last = time;
            var ease = Ease.Linear;
            if (frame["ease"] is { } way && !Enum.TryParse(way.Text, out ease)) throw way.Fault($"there is no ease \"{way.Text}\"");
            if (frame["event"] is { } mark) marks.Add(new(time, mark.Text));
            // The pose is laid down first and the frame's own values over it: arm.x 5 in the pose
            // and 7 in the frame give one key of 7. A frame thus adds at most one key to a track.
            var values = new OrderedDictionary<string, JsonPart>();
            if (frame["pose"] is { } pose)
                foreach (var (key, value) in (poses?[pose.Text] ?? throw pose.Fault($"there is no pose \"{pose.Text}\"")).Object) values[key] = value;
            foreach (var (key, value) in frame.Object)
                if (key is not ("t" or "pose" or "ease" or "event")) values[key] = value;
            foreach (var (key, value) in values)
            {
                var (part, target) = Target(key, value);
                if (!tracks.TryGetValue((part, target), out var keys)) tracks[(part, target)] = keys = [];
                // A key uses either its value or its colour, depending on the part; the other is
                // left at its default.
                keys.Add(part switch
                {
                    SkeletonPart.Color => new(time, ease, 0, Hex(value)),
                    SkeletonPart.Sprite => new(time, ease, SpriteNumber(value), default),
                    _ => new(time, ease, value.Number, default),
                });
            }
        }
        var repeat = Number(animation, "repeat", 1);
        // A missing "repeat" counts as 1 and passes, so the member is there whenever this throws.
        if (repeat < 1 || repeat != MathF.Floor(repeat)) throw animation["repeat"]!.Fault("\"repeat\" is a whole number from 1");
        // Keys and marks are kept for one round only: a last frame at 0.5 with repeat 3 gives a
        // round of 0.5 and a length of 1.5.
        return new(name, last * repeat)
        {
            Round = last, Marks = [.. marks],
            Tracks = [.. tracks.Select(t => new SkeletonTrack { Part = t.Key.Item1, Target = t.Key.Item2,
                Keys = FromStart(t.Key.Item1, t.Key.Item2, t.Value) })],
        };
    }

    /// <summary>A value that no frame names at the start comes from rest.</summary>
    SkeletonKey[] FromStart(SkeletonPart part, int target, List<SkeletonKey> keys)
    {
        // The list has at least one key, since Animation makes it only to add one. A sprite track
        // gets no key for rest and may start later.
        if (keys[0].Time <= 0 || part == SkeletonPart.Sprite) return [.. keys];
        // Rest is what changes nothing: 1 for the scales, which multiply, 0 for the values that
        // are added, and the slot's own alpha or colour. A first arm.scale of 2 at time 1 gets a
        // key of 1 at time 0.
        var rest = part switch
        {
            SkeletonPart.Scale or SkeletonPart.ScaleX or SkeletonPart.ScaleY => 1,
            SkeletonPart.Alpha => slots[target].Color.A,
            _ => 0,
        };
        return [new(0, Ease.Linear, rest, part == SkeletonPart.Color ? slots[target].Color : default), .. keys];
    }

    /// <summary>"pan.angle": a bone or a slot and one of its values.</summary>
    (SkeletonPart, int) Target(string key, JsonPart place)
    {
        // The last dot counts, so a name may have dots itself: "arm.left.x" is x of "arm.left".
        var dot = key.LastIndexOf('.');
        if (dot < 0) throw place.Fault($"\"{key}\" is no value of a frame: write bone.x, slot.sprite and so on");
        var (name, value) = (key[..dot], key[(dot + 1)..]);
        // "scaleX" becomes ScaleX, the name in the enum. Asking for a small first letter turns
        // away "ScaleX" and also digits, which TryParse would take as a number.
        if (value == "" || !char.IsLower(value[0]) || !Enum.TryParse<SkeletonPart>(char.ToUpperInvariant(value[0]) + value[1..], out var part))
            throw place.Fault($"\"{value}\" is no value of a bone or slot");
        // Rests on the order of SkeletonPart: the parts of bones stand before Alpha, those of
        // slots from there on.
        var isBone = part < SkeletonPart.Alpha;
        var target = isBone ? bones.FindIndex(b => b.Name == name) : slots.FindIndex(s => s.Name == name);
        return target >= 0 ? (part, target) : throw place.Fault($"there is no {(isBone ? "bone" : "slot")} \"{name}\"");
    }

    int SpriteNumber(JsonPart? sprite)
    {
        // No sprite or an empty name is -1, which shows nothing and takes no place in the list.
        if (sprite == null || sprite.Text == "") return -1;
        var at = sprites.FindIndex(s => s.Name == sprite.Text);
        if (at >= 0) return at;
        sprites.Add((sprite.Text, sprite));
        return sprites.Count - 1;
    }

    Dictionary<string, Sprite?[]> Skins(JsonPart? skins)
    {
        // Looks each name up once; an unknown one is shown where it was first used.
        var plain = sprites.Select(s => find(s.Name) ?? throw s.Place.Fault($"there is no sprite \"{s.Name}\" in the atlas")).ToArray();
        var all = new Dictionary<string, Sprite?[]> { [""] = plain };
        foreach (var (name, skin) in skins?.Object ?? [])
        {
            // Starts from the plain sprites, so a skin lists only what it changes. The numbers
            // stay the same in each skin.
            var look = (Sprite?[])plain.Clone();
            foreach (var (from, to) in skin.Object)
            {
                var at = sprites.FindIndex(s => s.Name == from);
                if (at < 0) throw to.Fault($"no slot or frame shows the sprite \"{from}\"");
                // An empty text hides the sprite in this skin.
                look[at] = to.Text == "" ? null : find(to.Text) ?? throw to.Fault($"there is no sprite \"{to.Text}\" in the atlas");
            }
            all[name] = look;
        }
        return all;
    }

    static Color Hex(JsonPart value) => Color.TryHex(value.Text, out var color) ? color : throw value.Fault($"\"{value.Text}\" is no colour: write RRGGBB");
    /// <summary>
    /// The fallback is for a missing member only; one of the wrong kind throws.
    /// </summary>
    static float Number(JsonPart part, string member, float fallback) => part[member]?.Number ?? fallback;

    /// <summary>
    /// Makes a misspelt member a fault where it would otherwise go unnoticed, and through Object
    /// also turns away a value that is no object.
    /// </summary>
    static void Only(JsonPart part, params ReadOnlySpan<string> members)
    {
        foreach (var (key, value) in part.Object)
            if (!members.Contains(key)) throw value.Fault($"\"{key}\" is not known here");
    }
}
