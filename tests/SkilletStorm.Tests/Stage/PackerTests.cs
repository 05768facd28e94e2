/*
 * Tries the content packer as a program of its own, and the classes that read what it makes.
 * Packing tests write sources below content in a temporary folder, call Pack, which starts the
 * tool and returns its output lines, and then look at the packed files directly or through a
 * TestStage. A run with nothing to do says nothing, so the number of lines shows whether work was
 * done. Other tests build bundles in memory with Zip, or encode and decode pictures. Each test has
 * its own folder, which Dispose deletes.
 */
using System.Diagnostics;
using System.IO.Compression;
using System.Text;

namespace SkilletStorm.Tests.Stage;

public sealed class PackerTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("skillet-packer-");
    string Packed => Path.Combine(folder.FullName, "artifacts", "content");
    public void Dispose() => folder.Delete(true);

    internal void Write(string file, string text)
    {
        var path = Path.Combine(folder.FullName, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    internal string ReadPacked(string file) => File.ReadAllText(Path.Combine(Packed, file));

    /// <summary>What the packer says, without the folder.</summary>
    internal string[] Pack()
    {
        // Takes the packer from the same configuration and framework folder as the running tests,
        // so it has to be built alike beforehand.
        var bin = AppContext.BaseDirectory.Replace(Path.Combine("tests", "SkilletStorm.Tests"), Path.Combine("tools", "ContentPacker"));
        using var packer = Process.Start(new ProcessStartInfo("dotnet",
            [Path.Combine(bin, "ContentPacker.dll"), Path.Combine(folder.FullName, "content"), Packed, "no sounds"]) { RedirectStandardOutput = true })!;
        // Read to the end before waiting: a packer that fills the pipe would otherwise block, and
        // neither side would go on.
        var said = packer.StandardOutput.ReadToEnd();
        packer.WaitForExit();
        return said.Replace(Path.Combine(folder.FullName, "content") + "/", "").Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>
    /// The rectangle leaves 20 free on the left, 40 on the right, 10 above and 20 below; the
    /// sprite's padding is checked against these.
    /// </summary>
    const string Red = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 60" width="100" height="60"><rect x="20" y="10" width="40" height="30" fill="#FF0000"/></svg>""";

    [Fact]
    public void Drawings_become_trimmed_sprites_and_only_what_changed_is_packed()
    {
        Write("art/pan/pan.svg", Red);
        Write("art/pan/lid.svg", Red.Replace("FF0000", "00FF00"));
        // Borders come as left, top, right, bottom, while Edges takes left, bottom, right, top:
        // hence 30, 30, 50, 11 below. Pivots count from the top left: 25 / 100 = 0.25 and 1 - 15 /
        // 60 = 0.75.
        Write("art/pan/borders.json", """{ "pan": [30, 11, 50, 30] }""");
        Write("art/pan/pivots.json", """{ "pan": [25, 15] }""");
        Write("art/pan/Pan.skeleton.json",
            """{ "bones": [{ "name": "b" }], "slots": [{ "bone": "b", "sprite": "pan" }], "animations": { "idle": { "frames": [{ "t": 2, "b.x": 3 }] } } }""");
        Write("art/pot/pot.svg", Red);
        Write("art/images/sea.svg", Red);
        Write("restaurants/1-pan/t.json", """{ "a": "é" }""");
        Pack();
        using (var stage = new TestStage(content: Packed))
        {
            var pan = Content.Get<Sprite>("pan/pan")!;
            // Pixels for one unit of the drawing; edges are divided by it to compare with the svg.
            var unit = pan.PixelsPerUnit / 100;
            Assert.Equal((new Vector2(100, 60), new Vector2(0.25f, 0.75f)), (pan.Size, pan.Pivot));
            Assert.Equal((new Edges(20, 20, 40, 10), new Edges(30, 30, 50, 11)), (Units(pan.Padding), Units(pan.Borders)));
            Assert.Equal(new Color32(255, 0, 0), pan.Texture.Pixels[(int)pan.Area.Center.Y * pan.Texture.Width + (int)pan.Area.Center.X]);
            var sea = Content.Get<Texture>("images/sea")!;
            // Unlike the sprites, this picture keeps its transparent margin, so pixel 0 is clear;
            // a third across and halfway down lies in the rectangle.
            Assert.Equal((0, 255), (sea.Pixels[0].A, sea.Pixels[sea.Width * (sea.Height / 2) + sea.Width / 3].R));
            using var bundle = new Closing(Bundle.Open(Path.Combine(Packed, "bundles", "pan"))!);
            Assert.Equal(2, bundle.It.Get<Node>("Pan")!.Copy(null).Get<Skeleton>()!.Data!.Animations[0].Length);
            // The packed text has lost its blanks and is encrypted, with the é intact.
            Assert.Equal("""{"a":"é"}""", TextCipher.Content.Decrypt(Content.Get<string>("restaurants/1-pan/t")!));

            Edges Units(Edges e) => new(e.Left / unit, e.Bottom / unit, e.Right / unit, e.Top / unit);
        }
        Assert.Empty(Pack());
        // The write time of an untouched bundle shows whether the next run leaves it alone.
        var pot = File.GetLastWriteTimeUtc(Path.Combine(Packed, "bundles", "pot"));
        Write("art/pan/pan.svg", Red.Replace("FF0000", "0000FF"));
        File.Delete(Path.Combine(folder.FullName, "content", "art", "images", "sea.svg"));
        Directory.Delete(Path.Combine(folder.FullName, "content", "restaurants", "1-pan"), true);
        Assert.Single(Pack());
        Assert.Equal(pot, File.GetLastWriteTimeUtc(Path.Combine(Packed, "bundles", "pot")));
        Assert.False(File.Exists(Path.Combine(Packed, "images", "sea.pix")));
        Assert.False(Directory.Exists(Path.Combine(Packed, "restaurants", "1-pan")));
    }

    /// <summary>
    /// Lets a using declaration close the bundle even when a check fails.
    /// </summary>
    sealed record Closing(Bundle It) : IDisposable { public void Dispose() => It.Close(true); }

    [Fact]
    public void Nothing_stays_of_a_folder_that_was_renamed_while_it_had_a_mistake()
    {
        Write("restaurants/1-pan/a.json", "{}");
        Write("restaurants/1-pan/b.json", "{ wrong");
        Write("screens/bundles/pan/Pan.xml", "<wrong");
        Pack();
        foreach (var kind in (string[])["restaurants/1-", "screens/bundles/"])
            Directory.Move(Path.Combine(folder.FullName, "content", kind + "pan"), Path.Combine(folder.FullName, "content", kind + "pot"));
        // Both folders still hold a mistake in this run, and even so nothing packed under the old
        // names may remain once the mistakes are gone.
        Pack();
        Write("restaurants/1-pot/b.json", "{}");
        Write("screens/bundles/pot/Pan.xml", "<object/>");
        Assert.Single(Pack());
        string[] left = [.. Directory.GetDirectories(Path.Combine(Packed, "restaurants")), .. Directory.GetFiles(Path.Combine(Packed, "bundles"))];
        Assert.Equal(["1-pot", "pot"], left.Select(Path.GetFileName));
    }

    [Fact]
    public void Faults_name_file_and_line()
    {
        Write("art/pan/pan.svg", Red);
        Write("art/pan/Pan.skeleton.json",
            "{ \"bones\": [ { \"name\": \"b\" } ], \"slots\": [],\n \"animations\": { \"idle\": { \"frames\": [ { \"t\": 0, \"b.angel\": 3 } ] } } }");
        Write("tables/t.json", "{ \"a\": 1,\n\n \"b\": }");
        Write("tables/table_language.json", """{ "datas": [{ "name": "English" }, { "name": "German" }] }""");
        Write("texts/Menu.csv", ",English,German\nBUY,\"Buy\nit\",Kaufen\nSELL,Sell,\n\nBUY,Take,Nimm\nEAT,Eat, drink,Iss");
        Write("texts/Shop.csv", ",English\nOPEN,Open");
        Write("screens/Prefabs/Bad.xml", """
            <object component="NoClass">
              <image sprite="pan/none"/>
              <label style="none" term="No/TERM"/>
              <button click="NoOperation()"/>
              <object component="MsgBoxController" MsgBoxController.noField="1"/>
              <use template="Prefabs/None"/>
              <image colour="1"/>
              <object component="LoadingController2"/>
              <object component="UIUpgradeHUD"/>
              <object component="UIConfigsController"/>
            </object>
            """);
        var said = string.Join('\n', Pack());
        // One run has to report all of these. The place is matched literally; the text may stand
        // anywhere after it on the same line, as the dot does not match a line break. An empty
        // text accepts any message.
        foreach (var (place, what) in new[]
        {
            ("art/pan/Pan.skeleton.json(2)", "angel"), ("tables/t.json(3)", ""), ("screens/Prefabs/Bad.xml(1)", "\"NoClass\""),
            ("screens/Prefabs/Bad.xml(2)", "\"pan/none\""),
            ("screens/Prefabs/Bad.xml(3)", "\"none\""), ("screens/Prefabs/Bad.xml(3)", "\"No/TERM\""), ("screens/Prefabs/Bad.xml(4)", "\"NoOperation\""),
            ("screens/Prefabs/Bad.xml(5)", "\"noField\""), ("screens/Prefabs/Bad.xml(6)", "\"Prefabs/None\""), ("screens/Prefabs/Bad.xml(7)", "\"colour\""),
            ("screens/Prefabs/Bad.xml(8)", "needs \"imgBg\""), ("screens/Prefabs/Bad.xml(9)", "needs \"txtCoin\""),
            ("screens/Prefabs/Bad.xml(10)", "UIConfigs needs \"pauseButton\""), ("texts/Menu.csv(6)", "\"BUY\" is in line 2"),
            ("texts/Menu.csv(4)", "\"SELL\" has no text in German"), ("texts/Shop.csv(2)", "\"OPEN\" has no text in German"),
            ("texts/Menu.csv(7)", "\"EAT\" has more texts than there are languages"),
        }) Assert.Matches(System.Text.RegularExpressions.Regex.Escape(place + ": error CONTENT: ") + ".*" + what, said);
    }

    [Fact]
    public void A_damaged_or_foreign_bundle_is_refused()
    {
        using var stage = new TestStage { ExpectsErrors = true };
        var good = Zip(("bundle.json", """{"format":1,"name":"x"}"""), ("Fine.xml", """<image name="Fine"/>"""),
            ("Foreign.xml", """<object component="System.Diagnostics.Process"/>"""));
        Assert.Null(Bundle.Open(Path.Combine(folder.FullName, "missing")));
        Assert.Null(Bundle.Open([]));
        Assert.Null(Bundle.Open(Encoding.UTF8.GetBytes("<html>404</html>")));
        // A zip keeps its directory at the end, so half of one cannot be listed.
        Assert.Null(Bundle.Open(good[..(good.Length / 2)]));
        Assert.Null(Bundle.Open(Zip(("readme.txt", "hello"))));
        Assert.Null(Bundle.Open(Zip(("bundle.json", """{"format":99,"name":"x"}"""))));
        var bundle = Bundle.Open(good)!;
        // The bundle opens although one template names a .NET class that is no component; only
        // that template is refused.
        Assert.Null(bundle.Get<Node>("Foreign"));
        var fine = bundle.Get<Node>("Fine")!;
        Assert.Null(bundle.Get<Atlas>("Fine"));
        bundle.Close();
        stage.Step();
        // A template fetched before Close has to remain usable for copies afterwards.
        Assert.True(fine.Copy(null).IsAlive());
    }

    /// <summary>The way of the real program, which all other tests leave out.</summary>
    [Fact]
    public void A_bundle_that_two_open_on_other_threads_is_shared()
    {
        using var stage = new TestStage();
        StageHost.Setup.ReadsAtOnce = false;
        var file = Path.Combine(folder.FullName, "x");
        File.WriteAllBytes(file, Zip(("bundle.json", """{"format":1,"name":"x"}"""), ("Fine.xml", """<image name="Fine"/>""")));
        List<Bundle?> opened = [];
        // Starts the three from within a step of the stage. None waits for another: the lambda
        // becomes async void, so ForEach goes on as soon as an await has to wait.
        Tween.Delay(0, () => Array.ForEach([file, file, file + "-missing"], async path => opened.Add(await Bundle.OpenAsync(path))));
        // Stepping lets the opens finish. The missing file counts too, as it adds null, which
        // OfType then drops.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            stage.Step();
            return opened.Count == 3;
        }, TimeSpan.FromMinutes(1)));
        var templates = opened.OfType<Bundle>().Select(bundle => bundle.Get<Node>("Fine")!).ToList();
        Assert.Equal(["Fine", "Fine"], templates.Select(template => template.Name));
        Assert.Same(templates[0], templates[1]);
    }

    static byte[] Zip(params (string Name, string Text)[] files)
    {
        var bytes = new MemoryStream();
        // The archive writes its directory when disposed, so this block must end before ToArray;
        // true keeps the stream open. In create mode one entry has to be closed before the next is
        // opened.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, true))
            foreach (var (name, text) in files)
            {
                using var entry = zip.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        return bytes.ToArray();
    }

    [Fact]
    public void Pictures_and_sounds_are_read_by_their_bytes()
    {
        var texture = new Texture(3, 2) { Pixels = [new(255, 0, 0), new(0, 255, 0), new(0, 0, 255, 128), new(1, 2, 3), new(4, 5, 6), new(7, 8, 9, 0)] };
        Assert.Equal(texture.Pixels, Texture.FromImage(texture.ToPng())!.Pixels);
        var gray = new Texture(16, 8) { Pixels = [.. Enumerable.Range(0, 128).Select(i => i < 64 ? new Color32(200, 200, 200) : new(20, 20, 20))] };
        var jpeg = Texture.FromImage(gray.ToJpeg(90))!;
        Assert.Equal((16, 8), (jpeg.Width, jpeg.Height));
        // JPEG loses detail, so 200 and 20 are checked to within 10.
        Assert.InRange(jpeg.Pixels[0].R, 190, 210);
        Assert.InRange(jpeg.Pixels[127].R, 10, 30);
        Assert.Null(Texture.FromImage([1, 2, 3]));
        var packed = PackedPixels.Pack(gray.Pixels, 16, 8, 100, default);
        // Levels below the 16 by 8 picture are 8x4, 4x2, 2x1 and 1x1, at four bytes a pixel. Light
        // and dark rows first meet at 2x1: (200 + 20) / 2 = 110.
        Assert.Equal([(32, 200), (8, 200), (2, 110), (1, 110)], Texture.FromImage(packed)!.Levels(1).Select(level =>
        {
            var bytes = new MemoryStream();
            level.CopyTo(bytes);
            return ((int)bytes.Length / 4, (int)bytes.GetBuffer()[0]);
        }));
        // Bytes of no known kind give null, but a packed picture cut short throws.
        Assert.Throws<InvalidDataException>(() => Texture.FromImage(packed[..^2]));

        using var stage = new TestStage(content: Content.FindFolder());
        var (ogg, wav) = (Content.Get<Sound>("sounds/Game_Lose")!, Content.Get<Sound>("sounds/Sound_Click_Button")!);
        Assert.InRange(ogg.Seconds, 11, 13);
        Assert.InRange(wav.Seconds, 0.1, 0.6);
        foreach (var sound in (Sound[])[ogg, wav])
        {
            Assert.Equal(sound.Frames * sound.Channels, sound.Decode().Length);
            // A peak above 2000 shows that decoding gave sound and not silence.
            Assert.InRange(sound.Decode().Max(), 2000, short.MaxValue);
        }
    }
}
