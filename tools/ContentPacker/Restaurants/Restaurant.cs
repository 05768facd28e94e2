/*
 * Builds all files of one restaurant from its folder and returns them as texts by name. Make works
 * in two stages: menu, upgrades and kitchen come first and are checked against each other, then
 * levels, customers and lessons are read on top of them. Faults found on the way go through Add,
 * which remembers the first, and each stage ends by throwing it if there is one. The later stage
 * can thus rely on the earlier one, and nothing is written from half-read data. DishTemplates
 * needs only the menu and the art, and can be called without Make.
 */
using Gameplay;
using Hearthkit;
using SkilletStorm;

namespace ContentPacker.Restaurants;

/// <summary>
/// Turns the folder of a restaurant, as people write it, into the files that the game reads. Faults are collected, so that an
/// author sees all of them at once.
/// </summary>
sealed class Restaurant
{
    const string CustomersFile = "customers.json", SharedFile = "restaurants/WholeConfigs.json";
    static readonly string[] written = [Kitchen.FileName, Menu.FileName, Upgrades.FileName, Levels.FileName, Levels.EndlessFileName, Levels.SpecialFileName,
        Lessons.FileName, CustomersFile];

    /// <summary>What comes out, besides the files that are taken as they are.</summary>
    public static readonly string[] Made =
        ["Restaurant.json", "Items.json", "GameplayConfigs.json", "Timer.json", "Customers.json", "DataFile.json", "DataFileEndless.json",
            "DataFileVersion.json", "upgrade_cheat_config.json", "upgrade_config.json", "Tutorials.json"];

    /// <summary>Wide enough for a price in coins and gems on a card of the screen with tabs.</summary>
    const int PriceBar = 180;

    /// <summary>
    /// Only the bare name counts, so the same name in any folder is a match, and upper and lower
    /// case must agree.
    /// </summary>
    public static bool IsWritten(string file) => written.Contains(Path.GetFileName(file));
    /// <summary>
    /// "1-burger" gives 1. Whatever follows the first hyphen is not looked at.
    /// </summary>
    public static int IdOf(string folder) => int.TryParse(Path.GetFileName(folder).Split('-')[0], out var id) ? id
        : throw new ContentException(folder, 1, "the folder of a restaurant is called by its number and its name, as in \"1-burger\"");

    /// <summary>
    /// The folder is joined to content for reading, and it also begins the file name that faults
    /// show.
    /// </summary>
    readonly string content, folder;
    readonly Faults faults;
    readonly Art art;
    readonly int id;
    /// <summary>
    /// Set by Add alone and never cleared: after a fault, no later Make on this object can succeed.
    /// </summary>
    ContentException? firstFault;

    public Restaurant(string content, string folder, Faults faults)
    {
        (this.content, this.folder, this.faults) = (content, folder, faults);
        // The id is set inside the call because Art needs it, too. A folder without a number
        // throws here, before there is anything to collect faults for.
        art = new(content, id = IdOf(folder));
    }

    /// <summary>
    /// The files by their names. When the restaurant has faults, the first one is thrown after all are shown: no file may count as made.
    /// </summary>
    public Dictionary<string, string> Make()
    {
        // Menu and upgrades are not wrapped in Collect, since nothing further can be checked
        // without them: a fault in either leaves Make at once.
        var menu = new Menu(Read(Menu.FileName));
        var upgrades = new Upgrades(Table(Upgrades.FileName), art);
        var kitchen = new Kitchen(Read(Kitchen.FileName), menu, upgrades, art, Add);
        Check(menu, upgrades, kitchen);
        // Levels and lessons must not start on a menu with faults. An item without an upgrade
        // line, for one, would fail in the price lookup of Levels with an error that names no
        // file.
        if (firstFault != null) throw firstFault;

        // From here on each file is read even if the one before had faults. Collect gives back
        // null for a file that failed, so none of these results may be used before the next throw.
        var levels = Collect(() => ReadLevels(menu, upgrades));
        var endless = Collect(() => Levels.ReadEndless(Table(Levels.EndlessFileName)));
        var customers = Collect(ReadCustomers);
        var terms = Lessons.TermsOf(content);
        foreach (var row in upgrades.Rows.Where(row => row.level == 1 && !terms.Contains($"Upgrade/upgr_{id}_{row.id}")))
            Add(new($"{folder}/{Upgrades.FileName}", 1, $"{row.name} has no name: there is no text \"Upgrade/upgr_{id}_{row.id}\""));
        var lessons = Collect(() => new Lessons(Read(Lessons.FileName), kitchen, menu, terms, Add));
        if (firstFault != null) throw firstFault;

        var config = new GameplayConfig
        {
            dbVersion = "1", hasMenu = File.Exists(Path.Combine(content, RecipeSheet)),
            menuDataStructure = new()
            {
                items = [.. menu.Families.Select(family => new MenuDataItem { id = family,
                    serveNames = [.. menu.Dishes.Values.Where(d => d.Family == family).Select(d => d.Name)] })],
                idsList = [new() { items = [menu.Families[0]] }],
            },
            serveItemIngredients = [.. menu.Dishes.Values.Select(dish => new ServeItemIngredients
            {
                serveItemName = dish.Name, toppingsNumber = dish.Toppings,
                // The first ingredient is what one sees from afar.
                upgradeNames = [.. dish.Of.Select((item,
                    i) => new UpgradeNameForFoodIngredient { upgradeName = item, includeInBubbleFilename = i == 0 && art.Looks(dish.Name) > 1 })],
                autoCookingConfig = kitchen.AutoCooking(dish.Cooker),
            })],
            spineTimeScaleItems = [.. kitchen.Speeds], spineTimeScaleItems_Endless = [.. kitchen.EndlessSpeeds], launchEffectItems = kitchen.Solid,
            unlockEffectNoTut = true,
            tutorialLevels = [.. lessons.Data.steps.Select(lesson => new IntInt { value_1 = lesson.level, value_2 = lesson.stage })],
        };
        // The order must be that of Made, as Zip pairs them by place and would silently drop what
        // is left over on either side. Plan also sets recommend on the very rows that UpgradeCfg
        // lists, so it has to run before they are turned into text in the return below.
        object[] files = [kitchen.Pictures, kitchen.Records, config, kitchen.Timers, customers, levels, endless,
            new DataFileVersion { dbVersion = "1" }, upgrades.Plan(id, levels.levels), new UpgradeCfg { datas = [.. upgrades.Rows], priceBarSize = PriceBar }, lessons.Data];
        return Made.Zip(files).ToDictionary(file => file.First, file => Parts.Write(file.Second));
    }

    DataFile ReadLevels(Menu menu, Upgrades upgrades)
    {
        // Faults in single rows are passed to Add and do not throw, so the table can come back
        // with levels that have no tiers.
        var table = new Levels(Table(Levels.FileName), menu, upgrades, Rules(), Add).Table;
        // Special levels are numbered from 1 in their own file, so their number says nothing about
        // what is unlocked; the whole kitchen is taken as there.
        if (File.Exists(Full(Levels.SpecialFileName)))
            table.levels_special = new Levels(Table(Levels.SpecialFileName), menu, upgrades, Rules(), Add, hasWholeKitchen: true).Table.levels;
        CheckMap(upgrades, table.levels);
        return table;
    }

    void Check(Menu menu, Upgrades upgrades, Kitchen kitchen)
    {
        foreach (var dish in menu.Dishes.Values)
        {
            if (!kitchen.Served.Contains(dish.Name)) Add(dish.Part.Fault($"nothing in the kitchen serves {dish.Name}"));
            if (!art.HasSprite(dish.Name)) Add(dish.Part.Fault($"{dish.Name} is not drawn"));
            if (dish.Cooker is { } cooker && kitchen.CookingStateOf(cooker) == null) Add(dish.Part.Fault($"{cooker} cooks nothing"));
            // This is what lets Levels look up each ingredient and cooker without asking. The
            // cooker may be null, which is no fault.
            foreach (var item in dish.Of.Append(dish.Cooker))
                if (item != null && !upgrades.Has(item)) Add(dish.Part.Fault($"{item} has no line in {Upgrades.FileName}"));
        }
        CheckRecipeSheet(menu);
    }

    /// <summary>It shows each dish plain, and each topping on one of them.</summary>
    void CheckRecipeSheet(Menu menu)
    {
        if (!File.Exists(Path.Combine(content, RecipeSheet))) return;
        var sheet = File.ReadAllText(Path.Combine(content, RecipeSheet));
        // Menu puts toppings after the ingredients, so the last item of a dish with one topping is
        // that topping. BurgerL and another dish with the same topping fall into one group, and
        // one row for either is enough. Dishes with more toppings are not asked for.
        foreach (var alike in menu.Dishes.Values.Where(dish => dish.Toppings <= 1).GroupBy(dish => dish.Toppings == 0 ? dish.Name : dish.Of[^1]))
            if (!alike.Any(dish => sheet.Contains($"\"{art.Atlas}/{dish.Name}\"") || sheet.Contains($"\"{art.Atlas}/{dish.Name}{Art.Look}")))
                Add(alike.First().Part.Fault($"{alike.First().Name} has no row in {RecipeSheet}"));
    }

    /// <summary>The map counts levels, keys and upgrades, too.</summary>
    void CheckMap(Upgrades upgrades, LevelData[] levels)
    {
        // A gate counts the keys of the levels before it, by their first tier only: one at level
        // 10 looks at levels 1 to 9.
        const string map = "tables/table_map.json";
        if (!File.Exists(Path.Combine(content, map))) return;
        if (JsonPart.Read(File.ReadAllBytes(Path.Combine(content, map)), map).List.Find(row => row["id_map"]?.Number == id) is not { } place)
        {
            Add(new(map, 1, $"restaurant {id} is not on the map"));
            return;
        }
        Compare("num_level", levels.Length, "levels");
        // The first level of an item is not bought, so an item with three levels counts as two
        // upgrades.
        Compare("upgrade_item_count", upgrades.Rows.Count(row => row.level > 1), "upgrades");
        // Whether a level that was refused has a key is not known: it counts as one.
        foreach (var gate in place["unlock_data"]?.List ?? [])
            if (gate["level"] is { } level && gate["num_key"] is { } needed
                && levels.Take((int)level.Number - 1).Count(l => l.classes is not [var first, ..] || first.gameplay.IsKey) is var keys && keys < needed.Number)
                Add(needed.Fault($"the gate at level {level.Number} asks for {needed.Number} keys, but there are only {keys} before it"));

        // A number that the map leaves out is not compared.
        void Compare(string member, int count, string what)
        {
            if (place[member] is { } said && said.Number != count) Add(said.Fault($"restaurant {id} has {count} {what}, not {said.Number}"));
        }
    }

    CustomerItemDataInRest ReadCustomers()
    {
        var part = Read(CustomersFile);
        part.Only("seats", "size", "who");
        var seats = part.Needed("seats").List.ConvertAll(seat => seat.Point());
        // Besides being useless, an empty list would make the remainder below divide by zero.
        if (seats.Count == 0) throw part["seats"]!.Fault("nobody has a place");
        var size = part.Needed("size").Point();
        var data = new CustomerItemDataInRest { dbVersion = "1", useNewPos = 1, validPositionCount = seats.Count };
        foreach (var who in part.Needed("who").List)
        {
            // The folder is in lower case but the file keeps the name as written, which matters
            // where the file system tells them apart. An unknown name is still added below, so
            // that the others keep their seats and the count at the end stays right.
            if (!File.Exists(Path.Combine(content, "art", who.Text.ToLowerInvariant(), who.Text + AssetShelf.SkeletonFile)))
                Add(who.Fault($"nobody is called {who.Text}"));
            // They stand on their feet.
            data.customerItemDataList_s.Add(new() { name = who.Text,
                transform = Kitchen.Place(seats[data.customerItemDataList_s.Count % seats.Count], size, 0) });
        }
        // Customers go round the seats in order, so with 3 seats the fourth shares the first. With
        // fewer customers than seats, the last seats would have nobody.
        if (data.customerItemDataList_s.Count < seats.Count) Add(part.Fault("there are fewer customers than seats"));
        return data;
    }

    /// <summary>
    /// The place of a set in this array becomes isFinish in the levels, so normal and special
    /// levels must get the same rules.
    /// </summary>
    ModeGameplayArray[] Rules() =>
        File.Exists(Path.Combine(content, SharedFile))
            ? ((Configs)Parts.ReadStrictly(Path.Combine(content, SharedFile), SharedFile, typeof(Configs))!)._ModeGameplayArrays
            : new Configs()._ModeGameplayArrays;

    /// <summary>A template for each dish, which shows it in order bubbles and on its way to the customer.</summary>
    public IEnumerable<(string File, string Text)> DishTemplates() =>
        new Menu(Read(Menu.FileName)).Dishes.Keys.Select(dish => (dish + AssetShelf.Template, $"""
            <object name="{dish}" style="dish"><image name="{dish}" style="dish-picture" sprite="{art.Atlas}/{(art.Looks(dish) > 1 ? dish + Art.Look + 1 : dish)}"/></object>
            """));

    string RecipeSheet => $"screens/bundles/{art.Atlas}/MenuEmpty{AssetShelf.Template}";
    string Full(string name) => Path.Combine(content, folder, name);
    JsonPart Read(string name) => JsonPart.Read(File.ReadAllBytes(Full(name)), $"{folder}/{name}");
    /// <summary>
    /// Rows are read only as the caller loops over them, so a missing file or a bad row throws
    /// there and not in this call.
    /// </summary>
    IEnumerable<TableRow> Table(string name) => TextTable.Read(Full(name), $"{folder}/{name}");

    /// <summary>Goes on after a fault, to find those of other files. Nobody uses what is missing then: <see cref="Make"/> ends before.</summary>
    T Collect<T>(Func<T> read)
    {
        // Only faults of content are caught; other errors, such as a missing file, end the whole
        // run of Make.
        try { return read(); }
        catch (ContentException e)
        {
            Add(e);
            return default!;
        }
    }

    void Add(ContentException fault)
    {
        // The first fault stays for Make to throw, while the shared list gets each one.
        firstFault ??= fault;
        faults.Add(fault, folder);
    }
}
