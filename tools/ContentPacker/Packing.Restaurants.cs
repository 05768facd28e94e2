/*
 * Makes the files of restaurants that are described by a kitchen file, the lessons common to all
 * restaurants, and the dish templates for the atlases. PackRestaurant and PackLessons run as steps
 * and write enciphered text through Make; PackBundle asks DishTemplatesOf for what it adds to a
 * bundle.
 */
using ContentPacker.Restaurants;
using SkilletStorm;

namespace ContentPacker;

sealed partial class Packing
{
    void PackRestaurant(string folder)
    {
        if (!File.Exists(Full($"{folder}/{Kitchen.FileName}"))) return; // all its files are as the game reads them
        var id = Restaurant.IdOf(folder);
        string[] drawn = [$"screens/bundles/atlas{id}", $"art/atlas{id}", $"art/kitchen{id}", $"art/upgrade{id}", $"art/images/restaurant_{id}"];
        // More than the kitchen file decides the result, so texts, the map table, the drawings and
        // the files directly in restaurants/ (paths with a single slash) count in the sum, too.
        // Whatever else Restaurant comes to read must be added here, or changes to it would go
        // unnoticed.
        var sum = SumOf([.. Files(folder), .. Files("texts"), .. Files("tables").Where(f => f.EndsWith("/table_map.json")), .. drawn.SelectMany(Files),
            .. Files("restaurants").Where(f => f.Count(c => c == '/') == 1)],
            $"{typeof(GameConfigManager).Module.ModuleVersionId}{typeof(Restaurant).Module.ModuleVersionId}");
        // Computed once, and only if some piece is out of date. Faults found on the way count
        // against the piece that asked first; it stays unfinished, so the next run computes and
        // reports again.
        var files = new Lazy<Dictionary<string, string>>(() => new Restaurant(content, folder, faults).Make());
        foreach (var name in Restaurant.Made)
            Make($"{folder}/{name}", [$"{folder}/{Kitchen.FileName}"], target => File.WriteAllText(target, TextCipher.Content.Encrypt(files.Value[name])), sum);
    }

    /// <summary>Lessons that come in every restaurant.</summary>
    void PackLessons()
    {
        const string file = "restaurants/" + Lessons.FileName;
        if (File.Exists(Full(file)))
            Make("restaurants/Tutorials.json", [file, .. Files("texts")], target =>
            {
                var lessons = new Lessons(JsonPart.Read(File.ReadAllBytes(Full(file)), file), null, null, Lessons.TermsOf(content),
                    fault => faults.Add(fault, file));
                File.WriteAllText(target, TextCipher.Content.Encrypt(Parts.Write(lessons.Data)));
            }, $"{typeof(Lessons).Module.ModuleVersionId}");
    }

    /// <summary>The atlas of a restaurant also holds how its dishes are shown.</summary>
    (string File, string Text)[] DishTemplatesOf(string atlas)
    {
        // Finds the restaurant by its id, as the atlas name holds nothing else of it. Other
        // bundles get an empty list. The templates are copied into an array inside the try, so
        // that faults which come up while they are listed are caught here.
        foreach (var folder in Folder("restaurants").Select(folder => Path.GetRelativePath(content, folder).Replace('\\', '/')))
            try
            {
                if (atlas == $"atlas{Restaurant.IdOf(folder)}" && File.Exists(Full($"{folder}/{Menu.FileName}")))
                    return [.. new Restaurant(content, folder, faults).DishTemplates()];
            }
            catch (ContentException e) { faults.Add(e, ""); }
        return [];
    }
}
