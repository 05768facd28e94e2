/*
 * Turns the time of the current run into bone values, matrices and drawn sprites. A change of run
 * or time only clears isPosed; whoever needs the result, such as Draw or BonePosition, calls
 * Settle, which runs Pose over the tracks and then Place for the matrices, each only when stale.
 * Build fits the arrays to the data and has to come first. Bones and slots keep their values
 * between poses, so what an animation does not touch stays as it was.
 */
namespace Stage;

/// <summary>Bones and slots as they stand, worked out only when they are seen or asked for.</summary>
public partial class Skeleton
{
    struct Bone
    {
        public float X, Y, Angle, Scale, ScaleX, ScaleY;
        /// <summary>
        /// Scales are 1 because Place multiplies by them; a default Bone would shrink to nothing.
        /// </summary>
        public static readonly Bone Rest = new() { Scale = 1, ScaleX = 1, ScaleY = 1 };
    }

    struct Slot { public int Sprite; public Color Color; }

    Bone[] bones = [];
    Slot[] slots = [];
    Matrix3x2[] places = [];
    /// <summary>
    /// For each track of the current animation, the index of the key last passed. Start clears
    /// them, as an index into another animation's keys could lie past the end of these.
    /// </summary>
    int[] cursors = [];
    Sprite?[] sprites = [];
    bool isPosed, isPlaced;

    /// <summary>Replaces sprites by others wherever they appear; an unknown skin changes nothing.</summary>
    public string Skin { get; set { field = value; if (data != null) sprites = data.SpritesOf(value); } } = "";
    public bool FlipX { get; set { field = value; isPlaced = false; } }
    public bool FlipY { get; set { field = value; isPlaced = false; } }

    /// <summary>All else than this bone and what hangs on it is left out.</summary>
    public string? DrawsOnly { get; set; }

    /// <summary>
    /// Climbs from the bone through its parents. A name that no bone has hides everything, since
    /// the climb then ends at -1.
    /// </summary>
    bool IsDrawn(int bone)
    {
        if (DrawsOnly == null) return true;
        while (bone >= 0 && data!.Bones[bone].Name != DrawsOnly) bone = data.Bones[bone].In;
        return bone >= 0;
    }

    void Build()
    {
        if (data == null) { (bones, slots, places, sprites) = ([], [], [], []); return; }
        bones = new Bone[data.Bones.Length];
        slots = new Slot[data.Slots.Length];
        places = new Matrix3x2[bones.Length];
        // Enough for the animation with the most tracks. Max over int? gives null instead of
        // throwing when there are no animations.
        cursors = new int[data.AllAnimations.Max(static a => (int?)a.Tracks.Length) ?? 0];
        sprites = data.SpritesOf(Skin);
        ResetPose();
    }

    /// <summary>Puts back bones and slots.</summary>
    public void ResetPose()
    {
        Array.Fill(bones, Bone.Rest);
        isPlaced = false;
        ResetSlots();
    }

    /// <summary>Puts back sprites and colours alone.</summary>
    public void ResetSlots()
    {
        for (var i = 0; i < slots.Length; i++) slots[i] = new() { Sprite = data!.Slots[i].Sprite, Color = data.Slots[i].Color };
    }

    /// <summary>In the world.</summary>
    public Vector3 BonePosition(string bone)
    {
        var i = data?.BoneIndex(bone) ?? -1;
        if (i < 0) throw new ArgumentException($"{Node.Path}: the skeleton has no bone \"{bone}\"");
        Settle();
        return Node.ToWorld(new(places[i].Translation, 0));
    }

    void Settle()
    {
        if (!isPosed && Current is { } run) Pose(run);
        isPosed = true;
        if (!isPlaced) Place();
    }

    void Pose(SkeletonRun run)
    {
        var (animation, time) = (run.Data, run.Time);
        // With Round 2 and Length 6, time 5 shows 1, but time 6 shows 2: the end holds the last
        // pose and does not jump back to the first.
        if (animation.Round > 0 && time > animation.Round) time = time >= animation.Length ? animation.Round : time % animation.Round;
        for (var i = 0; i < animation.Tracks.Length; i++) Apply(animation.Tracks[i], time, ref cursors[i]);
        isPlaced = false;
    }

    /// <summary>The cursor remembers the last key that was passed, as time mostly moves on by little.</summary>
    void Apply(SkeletonTrack track, float time, ref int cursor)
    {
        var keys = track.Keys;
        // Time went back, by Seek or a new round, so the search starts over.
        if (keys[cursor].Time > time) cursor = 0;
        // Before its first key a track writes nothing.
        if (keys[cursor].Time > time) return;
        while (cursor + 1 < keys.Length && keys[cursor + 1].Time <= time) cursor++;
        ref readonly var from = ref keys[cursor];
        float way = 0, value = from.Value;
        // A sprite is an index: halfway between 2 and 6 would be an unrelated picture, so it
        // switches at its key.
        var moves = cursor + 1 < keys.Length && track.Part != SkeletonPart.Sprite;
        if (moves)
        {
            ref readonly var to = ref keys[cursor + 1];
            // The loop stopped before a key later than time, so the divisor is above zero even
            // where keys share a time. From 1 to 3, time 1.5 gives 0.25, eased as the later key
            // says.
            way = Easing.Apply(to.Ease, (time - from.Time) / (to.Time - from.Time));
            value += (to.Value - value) * way;
        }
        switch (track.Part)
        {
            case SkeletonPart.X: bones[track.Target].X = value; break;
            case SkeletonPart.Y: bones[track.Target].Y = value; break;
            case SkeletonPart.Angle: bones[track.Target].Angle = value; break;
            case SkeletonPart.Scale: bones[track.Target].Scale = value; break;
            case SkeletonPart.ScaleX: bones[track.Target].ScaleX = value; break;
            case SkeletonPart.ScaleY: bones[track.Target].ScaleY = value; break;
            case SkeletonPart.Alpha: slots[track.Target].Color = slots[track.Target].Color with { A = value }; break;
            case SkeletonPart.Sprite: slots[track.Target].Sprite = (int)value; break;
            case SkeletonPart.Color:
                var color = moves ? Color.Lerp(from.Color, keys[cursor + 1].Color, way) : from.Color;
                // Alpha has its own track, so colour keys leave it alone and the order of the two
                // does not matter.
                slots[track.Target].Color = color with { A = slots[track.Target].Color.A };
                break;
        }
    }

    void Place()
    {
        isPlaced = true;
        var whole = Matrix3x2.CreateScale(FlipX ? -1 : 1, FlipY ? -1 : 1);
        // A parent must stand before its children in the data, as its matrix is read here already
        // finished. The flip enters at the roots and reaches the others through them.
        for (var i = 0; i < bones.Length; i++)
        {
            ref readonly var bone = ref bones[i];
            var own = data!.Bones[i];
            var angle = own.Angle + bone.Angle;
            var (sin, cos) = angle == 0 ? (0, 1) : MathF.SinCos(angle * (MathF.PI / 180));
            float scaleX = own.ScaleX * bone.Scale * bone.ScaleX, scaleY = own.ScaleY * bone.Scale * bone.ScaleY;
            places[i] = new Matrix3x2(scaleX * cos, scaleX * sin, -scaleY * sin, scaleY * cos, own.X + bone.X, own.Y + bone.Y)
                * (own.In < 0 ? whole : places[own.In]);
        }
    }

    protected override void Draw(IPainter painter)
    {
        if (data == null) return;
        Settle();
        var (view, tint) = (View, Tint);
        for (var i = 0; i < slots.Length; i++)
        {
            ref readonly var slot = ref slots[i];
            // The index is checked before the lookup, and a skin may have no sprite there.
            if (slot.Sprite < 0 || slot.Color.A <= 0 || sprites[slot.Sprite] is not { } sprite || !IsDrawn(data.Slots[i].Bone)) continue;
            DrawSprite(painter, sprite, places[data.Slots[i].Bone] * view, slot.Color * tint);
        }
    }
}
