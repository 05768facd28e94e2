/*
 * Checks small helpers for numbers, texts, files, logs and pictures, mostly by comparing one call
 * with a fixed result. The cases sit at the edges: input that cannot be parsed, ties, limits and
 * rounding. A stage is opened only where a helper needs the running game, as for random choices,
 * the log and textures.
 */
using GlobalHearthkits;
using Hearthkit;
using QX.Utilities;
using Tools = Hearthkit.Utilities;

namespace SkilletStorm.Tests.Core;

public sealed class UtilitiesTests
{
    /// <summary>
    /// Digits are cut off and not rounded, so 1999 without a fraction is 1K, and zeros at the end
    /// are dropped. Numbers below 1000, negative ones included, are written in full.
    /// </summary>
    [Theory]
    [InlineData(999, 2, "999")]
    [InlineData(-1234, 1, "-1234")]
    [InlineData(1999, 0, "1K")]
    [InlineData(2500000, 0, "2M")]
    [InlineData(1234, 1, "1.2K")]
    [InlineData(1250, 1, "1.2K")]
    [InlineData(1000, 2, "1K")]
    [InlineData(1000000000, 0, "1B")]
    public void Money_is_short(int num, int fraction, string text) => Assert.Equal(text, Tools.MoneyShorter(num, fraction));

    [Fact]
    public void Texts_are_read_with_patience()
    {
        // Text that is not wholly a number, or null, gives the fallback, while spaces around a
        // number are allowed.
        Assert.Equal((5, 42, 7), (Tools.Parse("12a", 5), Tools.Parse(" 42 ", 0), Tools.Parse(null, 7)));
        Assert.Equal(0.5f, Tools.Parse("0.5", 0f));
        // The last number does not fit an int and is left out without an error.
        Assert.Equal([3, 12, 7], Tools.SplitPositiveIntNumbersInString("lose 3 of 12, x7, 99999999999"));
        Assert.Equal(["one two", "three four", "five"], Tools.SplitWordsInStringToLines("one two three four five", 2, '|'));
        Assert.Equal(new Vector3(1, 2.5f, -3), Tools.StringToVector3("(1, 2.5, -3)"));
        Assert.Equal("This is not a Vector3 string: 1,2", Assert.Throws<FormatException>(() => Tools.StringToVector3("1,2")).Message);
        // Empty rows and empty cells are dropped, so "d" moves up to the second column.
        Assert.Equal([["a", "b"], ["c", "d"]], Tools.ReadExcelFormat("a\tb\n\nc\t\td"));
        Assert.Equal(["x", "y"], Tools.ReadCSV_FromText("head\nx\n\ny", true));
        // Full turns are taken away, 725 - 720 = 5, but -360 becomes 360 and not 0.
        Assert.Equal([270, 5, 360], [Tools.Angle360(-90), Tools.Angle360(725), Tools.Angle360(-360)]);
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", Md5Utils.CreateMD5Hash("abc"));
        // Characters outside ASCII are hashed as question marks, so different texts can share a
        // hash.
        Assert.Equal(Md5Utils.CreateMD5Hash("caf?"), Md5Utils.CreateMD5Hash("café"));
        // Seven significant digits are kept, whatever the size of the number.
        Assert.Equal(["1.5", "0.3333333", "1.234568E+07"], new[] { 1.5f, 1 / 3f, 12345678f }.Select(FloatUtils.GetExactFormat));
        // Arrays are read from a bare JSON list, whereas the other pair of methods wraps the list
        // in an object under "v".
        Assert.Equal([1, 2], JsonHelper.FromArrayJson<int>(" [1,2]")!);
        Assert.Equal(["""{"v":["é"]}""", "é"], [JsonHelper.ToArrayJson(["é"]), JsonHelper.FromListJson<string>("""{"v":["é"]}""")![0]]);
    }

    /// <summary>
    /// Parts are compared as numbers, so 10 is above 9, and a version that lacks a part is below
    /// one that has it as 0.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", "1.2.3", 0)]
    [InlineData("1.2", "1.2.0", -1)]
    [InlineData("1.10", "1.9", 1)]
    [InlineData("2.0", "1.9.9.9", 1)]
    public void Versions_are_compared_part_by_part(string a, string b, int order) => Assert.Equal(order, QXUtils.VersionCompare(a, b));

    [Fact]
    public void Weights_decide_the_choice()
    {
        using var stage = new TestStage();
        // With nothing to choose from, the index is -1.
        Assert.Equal(-1, ProbCalculate.Choose([]));
        var counts = new int[3];
        for (var i = 0; i < 4000; i++) counts[ProbCalculate.Choose([1, 0, 3])]++;
        Assert.Equal(0, counts[1]);
        // A weight of 3 out of 4 should win about 3000 of 4000 draws, and the range leaves 150
        // either way. The weight of 0 must never win.
        Assert.InRange(counts[2], 2850, 3150);
    }

    /// <summary>
    /// The longer side alone must reach the limit of 20: (10, 19) is more than 20 long but counts
    /// as no swipe, while exactly 20 is enough. Equal sides go to the horizontal.
    /// </summary>
    [Theory]
    [InlineData(30, 30, Direction.Right)]
    [InlineData(10, 19, Direction.None)]
    [InlineData(0, 20, Direction.Up)]
    [InlineData(0, -25, Direction.Down)]
    [InlineData(-40, 3, Direction.Left)]
    public void A_swipe_has_the_direction_of_its_longer_side(float x, float y, Direction direction) =>
        Assert.Equal(direction, Swipe.GetDirection(Vector2.Zero, new(x, y), 20));

    [Fact]
    public void A_folder_is_copied_even_when_its_name_comes_up_again_inside()
    {
        var root = Directory.CreateTempSubdirectory("copy-").FullName;
        // The source path appears a second time inside the file's own path. A copy that replaced
        // every occurrence would put the file in the wrong place.
        Tools.WriteAllText($"{root}/a/b{root}/a/deep.txt", "soup", true);
        Tools.CopyDirectory($"{root}/a", $"{root}/z");
        Assert.Equal("soup", File.ReadAllText($"{root}/z/b{root}/a/deep.txt"));
        Directory.Delete(root, true);
    }

    [Fact]
    public void An_exception_says_what_was_wrong()
    {
        // Null is written out as a word, so the position of each value stays readable.
        Assert.Equal("[LIVE]\n\n1 | null | 3", ExceptionMan.GetException(1, null, 3).Message);
        Assert.Equal("[LIVE]\n\n(Empty log)", ExceptionMan.GetException().Message);
        Assert.Equal("[LIVE]\n\nx | \nPath: p | \nNeeded asset: A", ExceptionMan.GetException_Bundle("p", "A", "x").Message);
    }

    [Fact]
    public void A_log_survives_an_item_that_cannot_be_told()
    {
        using var stage = new TestStage();
        Tools.Log("pan", 1, new Untold());
        Assert.Contains(">pan<", stage.Log[^1].Text);
    }

    /// <summary>
    /// Stands for any object whose ToString throws; the log entry must be written all the same.
    /// </summary>
    sealed class Untold
    {
        public override string ToString() => throw new InvalidOperationException();
    }

    [Fact]
    public void A_picture_is_cut_scaled_saved_and_read_again()
    {
        using var stage = new TestStage();
        Color32 red = new(255, 0, 0, 255), blue = new(0, 0, 255, 255);
        // The middle two columns are red above and blue below. Doubled to 4 by 4, pixel 0 lies in
        // the first row and pixel 12 starts the last, so the check also shows that saving and
        // reading do not flip the picture.
        var wide = new Texture(4, 2) { Pixels = [blue, red, red, blue, blue, blue, blue, blue] };
        var file = Path.Combine(stage.DataFolder, "cut.png");
        Tools.ToTexture2DFile(Tools.ResizeTexture(Tools.CropTexture2DCenter(wide, 2, 2, false)!, ImageFilterMode.Nearest, 2), file, false);
        var read = Tools.Texture2DToSprite(Tools.FileToTexture2D(file))!.Texture;
        Assert.Equal((4, 4, red, blue), (read.Width, read.Height, read.Pixels[0], read.Pixels[12]));
        Assert.Equal(Tools.Orange, Tools.HexToColor("FF9200"));
    }
}
