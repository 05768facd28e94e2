/*
 * Packs a tiny restaurant, kept as file texts in a dictionary, and checks what the packer reports
 * and what it writes. A test edits entries of the dictionary, and Pack then writes art, styles,
 * texts and those entries through PackerTests and returns the lines the packer said. Pack may run
 * several times in one test: it writes its own files anew from the dictionary, while files a test
 * wrote itself stay beside them. xUnit makes a new instance for each test, so an edit in one test
 * does not reach another.
 */
using System.Text.RegularExpressions;

namespace SkilletStorm.Tests.Stage;

/// <summary>What an author of restaurants is told about mistakes, which otherwise only a player would find.</summary>
public sealed class RestaurantPackingTests : IDisposable
{
    readonly PackerTests packer = new();
    /// <summary>
    /// The rows of the first test name line numbers in these texts, counted from 1 at the first
    /// line inside the quotes, so adding or moving a line here means changing the numbers there.
    /// "Bun*" stands for the plain dish and the one with its topping, Bun and BunL.
    /// </summary>
    readonly Dictionary<string, string> files = new()
    {
        ["menu.json"] = """
            {
              "toppings": { "L": "Salad" },
              "dishes": {
                "Bun*": { "of": ["Bread"], "cooked": "Grill" }
              }
            }
            """,
        ["kitchen.json"] = """
            {
              "Wall": { "at": [0, 0], "layer": "behind customers" },
              "Grill": {
                "at": [[0, 0], [9, 0]], "size": [9, 9], "timer": [0, 9],
                "cooks": "cooking > cooked > burnt",
                "press": { "cooked": "Plate: empty > Bun", "burnt": "empty" }
              },
              "Bread": { "at": [0, 0], "press": "Grill: empty > cooking" },
              "Salad": { "at": [0, 0], "press": "Plate: Bun* + L" },
              "Plate": {
                "at": [0, 0], "size": [9, 9],
                "pieces": { "Bun*": {} },
                "states": { "empty": "Bun", "Bun*": "Bun*" },
                "press": { "Bun*": "serve" }
              }
            }
            """,
        ["customers.json"] = """{ "seats": [[0, 0]], "size": [9, 9], "who": ["Pan"] }""",
        ["lessons.json"] = "[]",
        ["upgrades.txt"] = """
            id  item   from  cooks  burns  holds  worth  coins
            1   Grill  1     8/6    8      1/2    -      50
            2   Bread  1     -      -      -      5      -
            3   Salad  3     -      -      -      2      -
            """,
        ["levels.txt"] = """
            level  goal      customers  every  patience  orders
            1      10 coins  2          5      60        3 Bun
            2      2 likes   2          5-7    60        2 Bun
            """,
        ["endless.txt"] = "coins  every  patience  burns\n50     5      60        8",
    };

    public void Dispose() => packer.Dispose();

    /// <summary>
    /// Reads the dictionary at each call, so edits made after an earlier call count in the next
    /// one. The 7 in the folder name, the art paths and the text keys must agree, as it is what
    /// ties them to this restaurant.
    /// </summary>
    string[] Pack()
    {
        // One square serves as every picture, since the tests look at names and not at what is
        // drawn.
        const string drawing = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 8 8" width="8" height="8"><rect width="8" height="8"/></svg>""";
        foreach (var picture in new[] { "atlas7/Bread", "atlas7/Salad", "atlas7/Bun", "atlas7/BunL", "kitchen7/fire", "images/restaurant_7/Wall#1", "pan/pan",
            "upgrade7/Grill_1", "upgrade7/Grill_2", "upgrade7/Bread_1", "upgrade7/Salad_1" })
            packer.Write($"art/{picture}.svg", drawing);
        // The doubled dollar sign of the texts below makes {{frames}} the place to fill in, so
        // that the single braces of the JSON stay as they are.
        var frames = """{ "frames": [{ "t": 2, "b.x": 3 }] }""";
        // One animation for each state the Grill can have in kitchen.json: empty, cooking, cooked
        // and burnt.
        packer.Write("art/kitchen7/Grill.skeleton.json",
            $$"""
            { "bones": [{ "name": "b" }], "slots": [{ "bone": "b", "sprite": "fire" }],
              "animations": { "empty": {{frames}}, "cooking": {{frames}}, "cooked": {{frames}}, "burnt": {{frames}} } }
            """);
        packer.Write("art/pan/Pan.skeleton.json",
            $$"""{ "bones": [{ "name": "b" }], "slots": [{ "bone": "b", "sprite": "pan" }], "animations": { "idle": {{frames}} } }""");
        packer.Write("styles.xml", """<styles><style name="dish" size="9 9"/><style name="dish-picture"/></styles>""");
        // Has one image for each form of the dish, Bun and BunL. The Cake row of the first test
        // fails because no image here belongs to it.
        packer.Write("screens/bundles/atlas7/MenuEmpty.xml", """<row name="MenuEmpty"><image sprite="atlas7/Bun"/><image sprite="atlas7/BunL"/></row>""");
        // The keys end in the ids of upgrades.txt, 1 to 3.
        packer.Write("texts/Upgrade.csv", ",English\nupgr_7_1,Grill\nupgr_7_2,Bread\nupgr_7_3,Salad");
        foreach (var (name, text) in files) packer.Write("restaurants/7-pan/" + name, text);
        return packer.Pack();
    }

    /// <summary>
    /// In each row, "right" is replaced by "wrong" in one file, and the report must name the line
    /// given. The last argument is for a mistake made in one file but shown in another: 1/3 asks
    /// for three places, while the Grill in kitchen.json has two. The goal of 99 fails because
    /// level 1 orders 3 Bun, each of one Bread worth 5, which makes 15.
    /// </summary>
    [Theory]
    [InlineData("kitchen.json", "\"Plate: empty > Bun\"", "\"Plate: empty > Bnu\"", 6, "Plate is never \"Bnu\"; it can be: empty, Bun, BunL")]
    [InlineData("kitchen.json", "Grill: empty > cooking", "Gril: empty > cooking", 8, "there is no item \"Gril\"")]
    [InlineData("kitchen.json", "Plate: Bun* + L", "Plate: Bun + L", 14, "nothing makes Plate \"BunL\"")]
    [InlineData("kitchen.json", "\"cooks\"", "\"coks\"", 5, "\"coks\" means nothing here")]
    [InlineData("kitchen.json", "cooked > burnt", "done > burnt", 3, "Grill is never \"done\"")]
    [InlineData("menu.json", "[\"Bread\"]", "[\"Butter\"]", 4, "Butter has no line in upgrades.txt")]
    [InlineData("menu.json", "\"Bun*\"", "\"Cake\": { \"of\": [\"Bread\"] }, \"Bun*\"", 4, "Cake has no row in screens/bundles/atlas7/MenuEmpty.xml")]
    [InlineData("upgrades.txt", "1/2 ", "1/3 ", 3, "Grill has fewer places than its upgrades hold", "kitchen.json")]
    [InlineData("levels.txt", "3 Bun", "7 Bun", 2, "7 dishes cannot be shared among 2 customers")]
    [InlineData("levels.txt", "2 Bun", "2 BunL", 3, "BunL cannot be made yet: Salad comes at level 3")]
    [InlineData("levels.txt", "10 coins", "99 coins", 2, "the goal is 99, but all orders together are 15")]
    [InlineData("levels.txt", "2 likes", "2 hugs", 3, "\"hugs\" is no goal")]
    public void A_mistake_is_shown_where_it_stands(string file, string right, string wrong, int line, string said, string? shownIn = null)
    {
        // Replace changes nothing when the text is not found, so a row gone stale after an edit of
        // the files is caught here.
        Assert.Contains(right, files[file]);
        files[file] = files[file].Replace(right, wrong);
        var faults = Pack().Where(l => l.Contains("error")).ToArray();
        // Other faults may be reported too, as one mistake can cause several; one that fits is
        // enough. The texts are escaped because they hold brackets, stars and dots, and ".*"
        // allows words between the place and the message.
        Assert.True(faults.Any(fault => Regex.IsMatch(fault,
            $@"{Regex.Escape($"restaurants/7-pan/{shownIn ?? file}({line}): error CONTENT: ")}.*{Regex.Escape(said)}")), string.Join("\n", faults));
    }

    /// <summary>
    /// The ground the other tests stand on: the unedited files give no error, so a fault seen
    /// elsewhere comes from that test's edit.
    /// </summary>
    [Fact]
    public void A_small_restaurant_is_packed() => Assert.DoesNotContain(Pack(), line => line.Contains("error"));

    [Fact]
    public void What_cooks_or_holds_is_equipment_though_it_earns_more()
    {
        // Gives the Grill a worth of 3 and lets Bread hold 1. Spaces are part of both patterns:
        // the second needs them after the 5, so it cannot match the 50 coins of the Grill.
        files["upgrades.txt"] = files["upgrades.txt"].Replace("1/2    -    ", "1/2    3    ").Replace("-      5    ", "1      5    ");
        Pack();
        // Packed files are enciphered and must be decrypted before they can be read as JSON.
        var upgrades = Json.Read<UpgradeCfg>(TextCipher.Content.Decrypt(packer.ReadPacked("restaurants/7-pan/upgrade_config.json")))!;
        // Only first levels are compared, since the Grill has a second. Bread becomes a machine by
        // holding alone, and Salad, which neither cooks nor holds, stays an ingredient.
        Assert.Equal([("Grill", 3, UpgradeTab.Machine), ("Bread", 5, UpgradeTab.Machine), ("Salad", 2, UpgradeTab.Ingredient)],
            upgrades.datas.Where(row => row.level == 1).Select(row => (row.name, row.foodPrice, row.tab)));
    }

    [Fact]
    public void Mistakes_hide_no_others_and_what_they_held_up_is_packed_in_the_end()
    {
        packer.Write("tables/table_map.json", """[{ "id_map": 7, "num_level": 2, "unlock_data": [{ "level": 2, "num_key": 1 }] }]""");
        // Adds a column "marks" with "key" in both level rows, to go with the key the map table
        // asks for at level 2.
        files["levels.txt"] = files["levels.txt"].Replace("patience", "patience  marks").Replace("60   ", "60        key   ");
        Pack();
        Assert.Equal(10, Goal());
        // The new text is as long as the old one, which keeps the columns in line.
        files["levels.txt"] = files["levels.txt"].Replace("10 coins", "9 conis ");
        files["customers.json"] = files["customers.json"].Replace("Pan", "Lid");
        // Two mistakes in two files must both come out of a single run, each of them once.
        var said = Pack();
        foreach (var mistake in new[] { "levels.txt(2): error CONTENT: \"conis\" is no goal", "customers.json(1): error CONTENT: nobody is called Lid" })
            Assert.Single(said, line => line.Contains(mistake));
        files["levels.txt"] = files["levels.txt"].Replace("conis", "coins");
        // A mistake that is still there is told again in the next run, even after the other has
        // been mended.
        Assert.Contains(Pack(), line => line.Contains("nobody is called Lid"));
        // This mends the fault from outside: the restaurant's own texts are the same as in the run
        // before, yet it must now be packed.
        packer.Write("art/lid/Lid.skeleton.json", """{ "bones": [{ "name": "b" }], "slots": [], "animations": {} }""");
        Assert.DoesNotContain(Pack(), line => line.Contains("nobody is called Lid"));
        // The 9 set several runs ago has arrived, in place of the 10 from the first clean run.
        Assert.Equal(9, Goal());

        int Goal() => Json.Read<Gameplay.DataFile>(TextCipher.Content.Decrypt(packer.ReadPacked("restaurants/7-pan/DataFile.json")))!.levels[0].classes[0].gameplay.winScore;
    }

    [Fact]
    public void A_restaurant_without_its_place_on_the_map_is_no_restaurant_yet()
    {
        // A row in the map table makes restaurant 7 part of the map, and with that come all the
        // things asked for below.
        packer.Write("tables/table_map.json", """[{ "id_map": 7, "num_level": 2, "unlock_data": [{ "level": 2, "num_key": 0 }] }]""");
        // Names the bundle of map 6 for restaurant 7, so "PrefabMap7" must still be reported as
        // missing.
        packer.Write("tables/table_bundle_ui.json", """{ "map_bg": [{ "id_res": 7, "bundle_name": "PrefabMap6" }] }""");
        packer.Write("tables/table_bundle_gameplay.json", "{}");
        packer.Write("art/map/rest_icon_7.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><rect width="8" height="8"/></svg>""");
        string[] missing = ["\"map/rest_icon_lock_7\"", "screens/bundles/map/PrefabMap7.xml", "\"PrefabMap7\" in", "\"BundleRes7\" in", "\"Restaurants/REST_NAME_7\"",
            "\"upgrade_item_count\"", "\"require_key\"", "\"reward_last_stg\"", "gate of restaurant 7 has no \"reward\""];
        var said = Pack().Where(line => line.StartsWith("tables/table_map.json(1): ")).ToArray();
        // Each missing thing is told of exactly once, in the line of the table that asks for it.
        Assert.All(missing, what => Assert.Single(said, line => line.Contains(what)));
        // The icon was written above and num_level is 2, as many as levels.txt has, so neither may
        // be complained of.
        Assert.DoesNotContain(said, line => line.Contains("map/rest_icon_7") || line.Contains("num_level"));
    }
}
