using ContentPacker.Restaurants;
using RemoteFileSystem;

namespace ContentPacker;

// The list by which the game finds its data files: the tables, the shared pictures, and those of each restaurant.
sealed partial class Packing
{
    const string Manifest = "metas.json";

    /// <summary>The atlas that the game opens at its start and keeps open.</summary>
    const string SharedPictures = "commonAtlas";

    /// <summary>Lists what was packed. A downloaded file replaces one of these when its version is higher.</summary>
    void WriteManifest()
    {
        if (faults.Count > 0) return;
        List<InBuildFileMeta> shared = [];
        SortedDictionary<int, InBuildRestaurantMeta> restaurants = [];
        foreach (var piece in record.Keys.Where(p => p.StartsWith("tables/") || p.StartsWith("restaurants/")).Order(StringComparer.Ordinal))
        {
            var folder = Path.GetDirectoryName(piece)!.Replace('\\', '/');
            var name = Path.GetFileName(piece);
            if (!folder.StartsWith("restaurants/")) shared.Add(Meta(name, name, folder));
            else
            {
                var id = Restaurant.IdOf(folder);
                if (!restaurants.TryGetValue(id, out var restaurant)) restaurants[id] = restaurant = new() { Id = id, Version = 1 };
                restaurant.FileMetas.Add(Meta($"Restaurant_{id}/{name}", name, folder));
            }
        }
        if (record.ContainsKey("bundles/" + SharedPictures)) shared.Add(Meta("common_image", SharedPictures, "bundles"));
        foreach (var (id, restaurant) in restaurants) restaurant.FileMetas.AddRange(PicturesOf(id));
        var text = Json.Write(new InBuildFileMetas { Loadings = [.. shared], Restaurants = [.. restaurants.Values] });
        var target = Path.Combine(output, Manifest);
        if (!File.Exists(target) || File.ReadAllText(target) != text) File.WriteAllText(target, text);
    }

    /// <summary>By the names that they have on a file server.</summary>
    IEnumerable<InBuildFileMeta> PicturesOf(int restaurant)
    {
        foreach (var bundle in (string[])[$"atlas{restaurant}", $"kitchen{restaurant}", $"upgrade{restaurant}"])
            if (record.ContainsKey("bundles/" + bundle)) yield return Meta($"Restaurant_{restaurant}/{bundle}", bundle, "bundles");
        var walls = $"images/restaurant_{restaurant}/";
        foreach (var wall in record.Keys.Where(piece => piece.StartsWith(walls)).Order(StringComparer.Ordinal))
            yield return Meta($"Restaurant_{restaurant}/{Path.GetFileNameWithoutExtension(wall)}.png", Path.GetFileName(wall), walls.TrimEnd('/'));
    }

    static InBuildFileMeta Meta(string id, string name, string folder) =>
        new() { Id = id, FileName = name, Version = 1, InBuildPath = folder, Locate = FileLocateInDevice.StreamingAsset };
}
