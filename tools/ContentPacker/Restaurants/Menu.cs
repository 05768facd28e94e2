namespace ContentPacker.Restaurants;

/// <summary>The dishes. A name with a star stands for the dish with every choice of toppings: "Burger*" is Burger, BurgerL, BurgerT, BurgerLT.</summary>
sealed class Menu
{
    public const string FileName = "menu.json", Any = "*";

    public sealed record Dish(string Name, string Family, string[] Of, int Toppings, string? Cooker, JsonPart Part);

    readonly string[] choices = [""];

    public Menu(JsonPart part)
    {
        part.Only("toppings", "dishes");
        foreach (var (letter, item) in part["toppings"]?.Object ?? [])
        {
            if (letter.Length != 1) throw item.Fault("a topping is named by one letter");
            Toppings[letter[0]] = item.Text;
            choices = [.. choices, .. choices.Select(choice => choice + letter)];
        }
        foreach (var (name, dish) in part.Needed("dishes").Object)
        {
            dish.Only("of", "cooked");
            string[] of = [.. dish.Needed("of").List.Select(i => i.Text)];
            Families.Add(name.Replace(Any, ""));
            foreach (var choice in name.Contains(Any) ? choices : [""])
                Dishes[name.Replace(Any, choice)] =
                    new(name.Replace(Any, choice), Families[^1], [.. of, .. choice.Select(letter => Toppings[letter])], choice.Length,
                        dish["cooked"]?.Text, dish);
        }
    }

    public OrderedDictionary<char, string> Toppings { get; } = [];
    public OrderedDictionary<string, Dish> Dishes { get; } = [];
    public List<string> Families { get; } = [];

    /// <summary>All names that a name with a star stands for, in the same order each time.</summary>
    public IEnumerable<string> Variants(string name) => name.Contains(Any) ? choices.Select(choice => name.Replace(Any, choice)) : [name];

    /// <summary>The topping letters of the n-th variant.</summary>
    public string Choice(int variant) => choices[variant];

    /// <summary>The names of both sides of a change, where each topping stays on.</summary>
    public IEnumerable<(string From, string To)> Changes(string from, string to) =>
        from.Contains(Any) && to.Contains(Any) ? choices.Select(choice => (from.Replace(Any, choice), to.Replace(Any, choice)))
            : Variants(from).Select(state => (state, to));

    /// <summary>Every variant without the topping, and what it becomes with it.</summary>
    public IEnumerable<(string From, string To)> Additions(string name, char letter) =>
        choices.Where(choice => !choice.Contains(letter))
            .Select(choice => (name.Replace(Any, choice), name.Replace(Any, string.Concat(Toppings.Keys.Where(l => l == letter || choice.Contains(l))))));
}
