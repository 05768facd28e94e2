namespace SkilletStorm;

/// <summary>Marks a place by a name, so that tutorials find it.</summary>
public sealed class GetWorldPos : Component
{
    public string ConfigureName = "";

    public Vector3 pos => Node.WorldPosition;

    public Vector3 GetPos() => pos;

    /// <summary>The first shown one of that name.</summary>
    public static GetWorldPos? Find(string? name)
    {
        List<GetWorldPos> places = [];
        Scenes.All(places);
        return places.Find(place => place.ConfigureName == name);
    }
}
