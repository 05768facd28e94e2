namespace Stage;

/// <summary>Bones, the sprites on them and the animations, as read from a "name.skeleton.json". Shared by all skeletons that show it.</summary>
public sealed class SkeletonData : StageObject
{
    readonly Dictionary<string, SkeletonAnimation> byName = [];
    internal SkeletonData(SkeletonAnimation[] animations)
    {
        AllAnimations = animations;
        foreach (var animation in animations) byName[animation.Name] = animation;
    }

    public IReadOnlyList<SkeletonAnimation> Animations => AllAnimations;
    internal SkeletonAnimation[] AllAnimations { get; }
    /// <summary>A bone comes after the one that it lies in.</summary>
    internal SkeletonBone[] Bones { get; init; } = [];
    /// <summary>In drawing order.</summary>
    internal SkeletonSlot[] Slots { get; init; } = [];
    /// <summary>For each skin, and for "" without one: the sprites that slots and frames name by their number.</summary>
    internal Dictionary<string, Sprite?[]> Skins { get; init; } = [];

    internal SkeletonAnimation? Find(string animation) => byName.GetValueOrDefault(animation);
    /// <summary>An unknown skin looks like none.</summary>
    internal Sprite?[] SpritesOf(string skin) => Skins.GetValueOrDefault(skin) ?? Skins[""];
    internal int BoneIndex(string name) => Array.FindIndex(Bones, b => b.Name == name);
}

/// <param name="Length">All rounds together.</param>
public sealed record SkeletonAnimation(string Name, float Length)
{
    /// <summary>One round; Length is a whole number of rounds. 0 for a still picture.</summary>
    internal float Round { get; init; }
    internal SkeletonTrack[] Tracks { get; init; } = [];
    /// <summary>The named events of one round, by time.</summary>
    internal SkeletonMark[] Marks { get; init; } = [];
}

/// <param name="In">Number of the bone around it, -1 for none.</param>
sealed record SkeletonBone(string Name, int In, float X, float Y, float Angle, float ScaleX, float ScaleY);

/// <param name="Sprite">Number in the skin's sprites, -1 for none.</param>
/// <param name="Color">With the alpha.</param>
sealed record SkeletonSlot(string Name, int Bone, int Sprite, Color Color);

readonly record struct SkeletonMark(float Time, string Name);

/// <summary>X, Y and Angle are added to the bone's own, the scales multiplied (Scale with both others); the last three replace what the slot has.</summary>
enum SkeletonPart { X, Y, Angle, Scale, ScaleX, ScaleY, Alpha, Color, Sprite }

/// <summary>One value of a bone (up to ScaleY) or slot (from Alpha) over time. All but sprites have a key at time 0.</summary>
sealed class SkeletonTrack
{
    public required SkeletonPart Part { get; init; }
    /// <summary>Number of the bone or slot.</summary>
    public required int Target { get; init; }
    public required SkeletonKey[] Keys { get; init; }
}

/// <param name="Ease">Of the way to this key.</param>
/// <param name="Value">For Sprite the number in the skin's sprites, -1 for none.</param>
/// <param name="Color">For Color alone; its alpha means nothing.</param>
readonly record struct SkeletonKey(float Time, Ease Ease, float Value, Color Color);
