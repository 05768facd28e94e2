using Hearthkit;

namespace SkilletStorm;

/// <summary>Where dishes start to fly, from each part, in world units.</summary>
[Serializable]
public sealed class RealPositionData
{
    public Vector3Custom[] realPositions = [];
}
