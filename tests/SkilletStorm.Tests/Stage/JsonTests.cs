/*
 * Checks both directions of Json: what reading does to an object whose initialisers already filled
 * its members, and in what form writing puts them down.
 */
namespace SkilletStorm.Tests.Stage;

public class JsonTests
{
    enum Taste { Sweet = 1, Hot = 4 }

    sealed class Recipe
    {
        public List<int> steps = [1, 2, 3];
        public string? name = "none";
        public Taste Taste { get; set; }
        public Dictionary<string, object?>? extra;
        public OrderedDictionary<int, float>? costs = null;
    }

    [Fact]
    public void Reads_over_what_the_constructor_set()
    {
        // "Steps" differs from steps only in case and "$type" matches no member; both are passed
        // over, otherwise steps would end as [1]. The enum name is matched despite its small h.
        var read = Json.Read<Recipe>("""{"steps":[8,9],"Taste":"hot","extra":{"at":"2026-01-02T03:04:05Z","n":3,"l":[1.5,null]},"Steps":[1],"$type":"x","costs":{"3":1,"1":2}}""")!;
        Assert.Equal([8, 9], read.steps);
        Assert.Equal(("none", Taste.Hot), (read.name, read.Taste));
        Assert.Equal(["2026-01-02T03:04:05Z", 3L], [read.extra!["at"], read.extra["n"]]);
        Assert.Equal([3, 1], read.costs!.Keys);
        Assert.Equal([1, 2, 3], Json.Read<Recipe>("{}")!.steps);
        Assert.Null(Json.Read<Recipe>("""{"name":null}""")!.name);
        Assert.ThrowsAny<Exception>(() => Json.Read<Recipe>("""{"steps":[8,9]"""));
    }

    [Fact]
    public void Writes_every_member_readable_on_one_line()
    {
        // An enum is written as its number, also inside an untyped dictionary, and null members
        // are kept.
        var text = Json.Write(new Recipe { steps = [], name = "Phở & <b>", Taste = Taste.Hot, extra = new() { ["t"] = Taste.Hot } });
        foreach (var member in (string[])["\"steps\":[]", "\"name\":\"Phở & <b>\"", "\"Taste\":4", "\"extra\":{\"t\":4}", "\"costs\":null"])
            Assert.Contains(member, text);
        Assert.DoesNotContain("\n", text);
    }
}
