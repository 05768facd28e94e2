/*
 * Packs the content folder into the output and makes again only what changed. Run reads the record
 * of the last run, carries out the steps in parallel, writes the manifest, checks the result,
 * drops what is left over and writes the new record. Pieces pass through Make, which compares a
 * sum of their sources with the old record and enters them in the new one, shared by all steps.
 * Faults are gathered instead of ending the run, but while there are any, the manifest is not
 * written and nothing is dropped.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using ContentPacker.Restaurants;

namespace ContentPacker;

/// <summary>Brings the output in line with the content.</summary>
sealed partial class Packing(string content, string output, string soundRenderer, Faults faults)
{
    const string RecordFile = ".packed";
    /// <summary>Atlases are kept here on their own, so that a changed template does not draw them anew.</summary>
    const string Drawn = "../drawn/";
    /// <summary>
    /// From the path of a piece, relative to the output and with forward slashes, to the sum of its
    /// sources. Steps write to it at the same time; the old record below is only read by then.
    /// </summary>
    readonly ConcurrentDictionary<string, string> record = [];
    Dictionary<string, string> before = [];
    int made;

    public void Run()
    {
        var watch = Stopwatch.StartNew();
        Directory.CreateDirectory(output);
        ReadRecord();
        // Steps run in any order and side by side, so none may need the result of another. What
        // must follow, such as a bundle after its atlas, belongs in the same step.
        Parallel.ForEach(Steps(), Try);
        Try(WriteManifest);
        Check();
        // Only after Check, which enters a piece of its own: before that, its mark would count as
        // left over.
        DropLeftOvers();
        WriteRecord();
        if (made > 0 || faults.Count > 0) Console.WriteLine($"Content: {made} of {record.Count} pieces packed in {watch.Elapsed.TotalSeconds:0.0} s");
    }

    /// <summary>Whatever stops one step, the mistakes in other files are shown, too.</summary>
    void Try(Action step)
    {
        try { step(); }
        catch (Exception e) { faults.Add(e, ""); }
    }

    /// <summary>The slowest first.</summary>
    IEnumerable<Action> Steps()
    {
        var art = Folder("art").Where(d => Path.GetFileName(d) != "images").ToArray();
        var templates = Folder("screens/bundles").Select(d => Path.GetFileName(d)!);
        // A bundle may have drawings, templates or both. The union names it once, so that no two
        // steps write the same zip.
        foreach (var bundle in art.Select(d => Path.GetFileName(d)!).Union(templates)) yield return () => PackBundle(bundle);
        foreach (var picture in Files("art/images")) yield return () => PackPicture(picture);
        yield return PackSounds;
        yield return CheckTables;
        foreach (var template in Files("screens").Where(f => !f.StartsWith("screens/bundles/")))
            yield return () => Take(template, template["screens/".Length..]);
        foreach (var restaurant in Folder("restaurants")) yield return () => PackRestaurant(Path.GetRelativePath(content, restaurant).Replace('\\', '/'));
        yield return PackLessons;
        foreach (var table in Files("tables").Concat(Files("restaurants").Where(f => !Restaurant.IsWritten(f)))) yield return () => Encipher(table);
        foreach (var file in Files("").Where(f => !ownFolders.Any(f.StartsWith) && !f.EndsWith(".md"))) yield return () => Take(file, file);
    }

    /// <summary>
    /// Beginnings of paths that other steps deal with; the last step takes everything else as it
    /// is. A folder that gets a step of its own must be added here, or its files are also copied.
    /// bundles.json only directs the packing.
    /// </summary>
    static readonly string[] ownFolders = ["art/", "screens/", "sounds/", "tables/", "restaurants/", "bundles.json"];

    void PackBundle(string name)
    {
        var drawings = Files("art/" + name);
        var atlas = Path.Combine(output, Drawn, name);
        var pictures = drawings.Where(Drawing.IsDrawing).ToArray();
        if (pictures.Length > 0)
            Make(Drawn + name, [.. pictures, .. drawings.Where(f => Path.GetFileName(f) is Drawing.BordersFile or Drawing.PivotsFile)], target =>
            {
                // The zip takes every file of this folder, so pages of the former atlas must go.
                if (Directory.Exists(atlas)) Directory.Delete(atlas, true);
                Directory.CreateDirectory(atlas);
                new AtlasMaker(content, name, faults).Write(pictures, atlas);
            });
        var parts = drawings.Where(f => f.EndsWith(AssetShelf.SkeletonFile)).Concat(Files("screens/bundles/" + name)).Concat(Additions(name)).ToArray();
        // A template written by hand takes the place of a generated one with the same file name.
        var dishes = DishTemplatesOf(name).Where(dish => !parts.Any(part => Path.GetFileName(part) == dish.File)).ToArray();
        // Listed only now, as the step above may just have written them.
        var pages = pictures.Length > 0 && Directory.Exists(atlas) ? Directory.GetFiles(atlas) : [];
        // The pages lie outside the content and cannot be among the sources. The recorded sum of
        // the atlas is added in their place, along with the text of the dishes.
        Make(Path.Combine(Content.BundleFolder, name), parts, target =>
        {
            using var zip = new ZipArchive(File.Create(target), ZipArchiveMode.Create);
            Put(zip, BundleShelf.Index, JsonSerializer.SerializeToUtf8Bytes(new { format = BundleShelf.Format, name }), CompressionLevel.Optimal);
            foreach (var page in pages.Order(StringComparer.Ordinal))
                Put(zip, Path.GetFileName(page), File.ReadAllBytes(page),
                    page.EndsWith(AssetShelf.Picture) ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
            // Entries bear the bare file name: screens/bundles/map/a.xml is a.xml in the zip.
            foreach (var part in parts) Put(zip, Path.GetFileName(part), Packed(part), CompressionLevel.Optimal);
            foreach (var (file, text) in dishes) Put(zip, file, Markup.Read(Encoding.UTF8.GetBytes(text), file).Pack(), CompressionLevel.Optimal);
        }, record.GetValueOrDefault(Drawn + name, "") + string.Concat(dishes.Select(dish => dish.Text)));
    }

    /// <summary>bundles.json adds files of other folders to a bundle: { "name": ["sounds/a.ogg"] }.</summary>
    IEnumerable<string> Additions(string name)
    {
        // This is read on every run, outside Make, so a missing file is reported again even when
        // the bundle itself is up to date.
        if (!File.Exists(Full("bundles.json"))) yield break;
        foreach (var file in JsonPart.Read(File.ReadAllBytes(Full("bundles.json")), "bundles.json")[name]?.List ?? [])
            if (File.Exists(Full(file.Text))) yield return file.Text;
            else faults.Add(file.Fault($"there is no file \"{file.Text}\""), "bundles.json");
    }

    static void Put(ZipArchive zip, string name, byte[] bytes, CompressionLevel level)
    {
        var entry = zip.CreateEntry(name, level);
        // The same content gives the same file.
        entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
        using var stream = entry.Open();
        stream.Write(bytes);
    }

    void PackPicture(string file)
    {
        if (!Drawing.IsDrawing(file)) return;
        var folder = Path.GetDirectoryName(file)!.Replace('\\', '/');
        var pivots = folder + "/" + Drawing.PivotsFile;
        // The path loses only its first folder: art/images/map/a.png goes to images/map/. The
        // pivots count as a source, so a changed note makes the picture anew.
        Make(Path.ChangeExtension(file["art/".Length..], AssetShelf.Picture), File.Exists(Full(pivots)) ? [file, pivots] : [file], target =>
        {
            // A drawing of 1920 x 1080 units reaches SoftFrom and is drawn at 1.5, as 2880 x 1620
            // pixels; one of 200 x 100 is drawn at 2, as 400 x 200.
            var drawing = Drawing.Render(Full(file), Drawing.Detail, Drawing.PictureScale);
            // No set of names is given, so notes on other pictures of the folder raise no fault.
            // Without a note the pivot is the middle.
            var pivot = new Drawing.Notes(content, [pivots], faults).PivotOf(Path.GetFileNameWithoutExtension(file), drawing);
            File.WriteAllBytes(target, PackedPixels.Pack(drawing.Pixels, drawing.Width, drawing.Height, drawing.Scale * Screen.UnitsPerWorld, pivot));
        });
    }

    void Take(string file, string to) => Make(to, [file], target => File.WriteAllBytes(target, Packed(file)));

    /// <summary>Templates and styles lose their XML here, with its faults; the rest is as it was.</summary>
    byte[] Packed(string file)
    {
        var bytes = File.ReadAllBytes(Full(file));
        return file.EndsWith(AssetShelf.Template) ? Markup.Read(bytes, file).Pack() : bytes;
    }

    void Encipher(string file) => Make(file, [file], target =>
    {
        var bytes = File.ReadAllBytes(Full(file));
        if (!file.EndsWith(".json")) { File.WriteAllBytes(target, bytes); return; }
        // The result is not used: a file that this reader refuses ends here, before JsonDocument
        // sees it.
        JsonPart.Read(bytes, file);
        // JsonDocument does not accept a byte order mark, which is three bytes long in UTF-8.
        // Comments and trailing commas are allowed in the source and are gone once it is written
        // again.
        using var json = JsonDocument.Parse(bytes.AsMemory(bytes.AsSpan().StartsWith("\uFEFF"u8) ? 3 : 0),
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        File.WriteAllText(target, TextCipher.Content.Encrypt(JsonSerializer.Serialize(json, plain)));
    });

    static readonly JsonSerializerOptions plain = new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Makes one piece of the output, unless it was made from the same files by the same packer.</summary>
    void Make(string piece, IReadOnlyCollection<string> from, Action<string> make, string also = "")
    {
        // Path.Combine puts backslashes on Windows, but the record is searched for names like
        // bundles/NAME.
        piece = piece.Replace('\\', '/');
        var sum = SumOf(from, also);
        var target = Path.Combine(output, piece);
        // A piece that is up to date must still be entered, or DropLeftOvers would delete it.
        if (before.GetValueOrDefault(piece) == sum && (File.Exists(target) || Directory.Exists(target))) { record[piece] = sum; return; }
        // Entered before the work starts, so that a piece that fails halfway is known to the next
        // run and made again: no sum equals the empty text.
        record[piece] = Unfinished;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            // The count is shared, so a fault of another step at the same moment also leaves this
            // piece unfinished. That costs only another making.
            var faultsBefore = faults.Count;
            make(target);
            Interlocked.Increment(ref made);
            // A piece with faults gets no sum; the next run makes it again and so shows its faults
            // again.
            if (faults.Count == faultsBefore) record[piece] = sum;
        }
        catch (Exception e) { faults.Add(e, from.FirstOrDefault("")); }
    }

    string SumOf(IEnumerable<string> files, string also)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        sum.AppendData(Encoding.UTF8.GetBytes(Recipe + also));
        foreach (var file in files)
        {
            // The path counts as well as the bytes, so a renamed file changes the sum.
            sum.AppendData(Encoding.UTF8.GetBytes(file));
            sum.AppendData(File.ReadAllBytes(Full(file)));
        }
        // Half of the hash, 16 of 32 bytes, written as 32 digits. It holds no space, which
        // ReadRecord relies on.
        return Convert.ToHexString(sum.GetHashAndReset(), 0, 16);
    }

    /// <summary>Stands in the record in place of a sum: something may lie there, to be made anew or dropped.</summary>
    const string Unfinished = "";

    /// <summary>Raise it when the same files give other pieces than before, so that all are made anew.</summary>
    const string Recipe = "10";

    void ReadRecord()
    {
        var file = Path.Combine(output, RecordFile);
        // Split at the first space only, so paths may contain spaces; an unfinished line begins
        // with the space and gives an empty sum. Without a record everything is made.
        if (File.Exists(file)) before = File.ReadLines(file).Select(l => l.Split(' ', 2)).ToDictionary(l => l[1], l => l[0]);
    }

    /// <summary>The build takes its time as that of the whole output, so with faults it stays old.</summary>
    void WriteRecord()
    {
        var file = Path.Combine(output, RecordFile);
        // TryAdd leaves the entries of this run alone. The old ones are kept so that a later run
        // without faults can still drop them.
        if (faults.Count > 0) foreach (var old in before.Keys) record.TryAdd(old, Unfinished); // they still lie there
        File.WriteAllLines(file, record.OrderBy(r => r.Key, StringComparer.Ordinal).Select(r => r.Value + " " + r.Key));
        if (faults.Count > 0) File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);
    }

    /// <summary>What the content no longer has.</summary>
    void DropLeftOvers()
    {
        // A step that failed early may not have entered its pieces, and they would look left over.
        if (faults.Count > 0) return;
        foreach (var old in before.Keys.Except(record.Keys))
        {
            var path = Path.Combine(output, old);
            if (Directory.Exists(path)) Directory.Delete(path, true);
            else if (File.Exists(path)) File.Delete(path);
            // The server takes each folder for a restaurant.
            if (Path.GetDirectoryName(path) is { } folder && Directory.Exists(folder) && !Directory.EnumerateFileSystemEntries(folder).Any()) Directory.Delete(folder);
        }
    }

    string Full(string file) => Path.Combine(content, file);
    /// <summary>
    /// Only the folders directly below, as full paths; Files gives paths relative to the content.
    /// </summary>
    string[] Folder(string folder) => Directory.Exists(Full(folder)) ? Directory.GetDirectories(Full(folder)) : [];

    /// <summary>All files below a folder, by their path in the content, always in the same order.</summary>
    string[] Files(string folder)
    {
        if (!Directory.Exists(Full(folder))) return [];
        var files = Directory.GetFiles(Full(folder), "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(content, f).Replace('\\', '/')).Where(f => !Path.GetFileName(f).StartsWith('.')).ToArray();
        // SumOf depends on the order of the files, and the order in which the system lists them is
        // not guaranteed.
        Array.Sort(files, StringComparer.Ordinal);
        return files;
    }
}
