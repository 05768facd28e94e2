/*
 * Checks how XML templates become trees of nodes with components. Open writes the styles and a
 * template into a temporary content folder and starts a stage on it; a test then gets "Screen"
 * from Content and copies it. Any further template must be written before the stage starts
 * reading. Diner is the component whose fields and methods the templates refer to by name. Each
 * test disposes its stage at its end, before Dispose deletes the folder.
 */
namespace SkilletStorm.Tests.Stage;

public sealed class TemplateTests : IDisposable
{
    readonly DirectoryInfo content = Directory.CreateTempSubdirectory("skillet-content-");
    public void Dispose() => content.Delete(true);

    /// <summary>The stage with this template as "Screen".</summary>
    TestStage Open(string template, string styles = "<styles/>")
    {
        File.WriteAllText(Path.Combine(content.FullName, "styles.xml"), styles);
        File.WriteAllText(Path.Combine(content.FullName, "Screen.xml"), template);
        return new TestStage(content: content.FullName);
    }

    /// <summary>
    /// Fields are filled from attributes such as Diner.speed or, where they hold nodes or
    /// components, from the nodes of the same name. What the template does not mention keeps its
    /// value from here.
    /// </summary>
    public sealed class Diner : Component
    {
        public Button btnBuy = null!;
        /// <summary>
        /// A list takes all nodes of its name, not just one.
        /// </summary>
        public List<Node> slot = [];
        public Node? absent;
        public Offer[] offers = [];
        public Parts parts = null!;
        public float speed = 2;
        public Color tint;
        [FromTemplate] Label? title = null;
        /// <summary>
        /// Kept out of the template, so each copy starts with a list of its own.
        /// </summary>
        [NonSerialized] public List<string> Heard = [];
        public Label? Title => title;
        /// <summary>
        /// Called with the text of the click attribute: "OnBuy(3, now)" gives the number 3 and the
        /// text "now".
        /// </summary>
        [FromTemplate] void OnBuy(int row, string how) => Heard.Add($"{row} {how}");
        [FromTemplate] void OnShown() => Heard.Add("shown");
    }

    [Serializable] public sealed class Offer { public string name = ""; public int price = 5; public Node? icon; }
    [Serializable] public sealed class Parts { public Image? bar; public int count = 7; }

    [Fact]
    public void A_copy_has_what_the_template_says_and_nothing_of_another_copy()
    {
        using var stage = Open("""
            <object name="Screen" size="400 300" component="Diner" Diner.speed="1.5" Diner.tint="FF0000"
                Diner.offers='[{"name":"Eggs","price":3,"icon":"slot"},{"name":"Ham"}]'>
              <object name="box"><label name="title" size="30" text="Hello"/><object name="slot"/></object>
              <object name="slot"/><image name="bar"/>
              <button name="btnBuy" click="OnBuy(3, now)"/>
            </object>
            """);
        var template = Content.Get<Node>("Screen")!;
        var first = template.Copy(null).Get<Diner>()!;
        first.btnBuy.Clicked.Add(() => first.Heard.Add("code"));
        // The first copy is changed before the second is made, so a change that leaked into the
        // template would show in the second.
        first.offers[0].price = 99;
        first.slot.Clear();
        var second = template.Copy(null).Get<Diner>()!;
        second.btnBuy.Click();
        first.btnBuy.Click();

        Assert.Equal(["3 now"], second.Heard);
        // Handlers added in code run before the one from the template.
        Assert.Equal(["code", "3 now"], first.Heard);
        // The nearer node comes first, although box/slot stands earlier in the template. A single
        // reference, like the icon of an offer, takes that nearer one.
        Assert.Equal([second.Node.Find("slot")!, second.Node.Find("box/slot")!], second.slot);
        Assert.Equal((second.Node.Find("btnBuy")!, second.Node.Find("slot"), "Hello"), (second.btnBuy.Node, second.offers[0].icon, second.Title!.Text));
        Assert.Equal((1.5f, new Color(1, 0, 0), null), (second.speed, second.tint, second.absent));
        // Ham names no price and keeps the 5 of the class.
        Assert.Equal([("Eggs", 3), ("Ham", 5)], second.offers.Select(o => (o.name, o.price)));
        Assert.Equal((second.Node.Find("bar")!, 7), (second.parts.bar!.Node, second.parts.count));
    }

    [Fact]
    public void Styles_and_used_templates_give_way_to_the_own_attributes()
    {
        File.WriteAllText(Path.Combine(content.FullName, "Card.xml"),
            """<image name="card" size="200 100" color="00FF00"><label name="price" text="1"/></image>""");
        using var stage = Open("""
            <object name="Screen" size="1000 500">
              <label name="a" style="title" size="300 80" text="A"/>
              <label name="b" style="title small"/>
              <toggle name="c" style="switch"><object name="on" at="5 0"/></toggle>
              <use template="Card" name="mine" at="10 20" size="50 60"><object name="more"/><label name="price" text="2"/></use>
              <object name="d" fill="10 20 30 40"/>
            </object>
            """, """
            <styles>
              <style name="title" size="48" color="0000FF" shadow="000000 1 -2, FFFFFF 0 1"/><style name="small" size="20"/>
              <style name="switch" size="90 40"><image name="on" size="30" color="FF0000"/></style>
            </styles>
            """);
        var screen = Content.Get<Node>("Screen")!.Copy(null);
        var (a, b, on, mine) = (screen.Find("a")!, screen.Find("b")!, screen.Find("c/on")!, screen.Find("mine")!);
        // For a label, one number as size is the font size and two are the size of the node, so
        // the 48 of the style and the own 300 by 80 both hold. The list of shadows gives two
        // components.
        Assert.Equal((new Vector2(300, 80), 48f, 2), (a.Size, a.Get<Label>()!.FontSize, a.Components.Count(c => c is Shadow)));
        // Of several styles the later one wins where both speak, here 20 over 48; the colour comes
        // from the first.
        Assert.Equal((20f, new Color(0, 0, 1)), (b.Get<Label>()!.FontSize, b.Get<Label>()!.Color));
        // The style brings a child "on" too. Both become one node, with size and colour from the
        // style and the place from the template.
        Assert.Equal((new Vector2(30), new Vector2(5, 0), new Color(1, 0, 0)), (on.Size, on.AnchorOffset, on.Get<Image>()!.Color));
        // Place and size come from the use, the colour from the card. There are two children
        // because "price" is merged with the card's own and "more" is added.
        Assert.Equal((new Vector2(50, 60), new Vector2(10, 20), new Color(0, 1, 0), 2),
            (mine.Size, mine.AnchorOffset, mine.Get<Image>()!.Color, mine.ChildCount));
        Assert.Equal("2", mine.Find("price")!.Get<Label>()!.Text);
        // A fill gives the distances to the edges: 1000 - 10 - 30 = 960 and 500 - 20 - 40 = 440.
        Assert.Equal((new Vector2(960, 440), new Vector2(10, 20)), (screen.Find("d")!.Size, screen.Find("d")!.LowerOffset));
    }

    [Fact]
    public void A_motion_shows_its_start_at_once_and_plays_at_every_showing()
    {
        using var stage = Open("""
            <object name="Screen" component="Diner">
              <motion name="Open" auto="1"><scale from="0" to="1" seconds="0.3"/><move with="1" to="0 50" seconds="0.1"/><wait seconds="0.2"/><call method="OnShown"/></motion>
              <motion name="Close"><scale to="0" seconds="0.2"/></motion>
            </object>
            """);
        var menu = Content.Get<Node>("Screen")!.Copy(null).Get<Diner>()!;
        // No frame has passed yet; without this the menu would flash up at full size before it
        // opens.
        Assert.Equal(0, menu.Node.LocalScale.X);
        // The move runs along with the scaling, which ends at 0.3. The wait then lasts until 0.5,
        // so OnShown is not called by 0.4 but is by 0.6.
        stage.Advance(0.4);
        Assert.Equal((1f, 50f, 0), (menu.Node.LocalScale.X, menu.Node.AnchorOffset.Y, menu.Heard.Count));
        stage.Advance(0.2);
        Assert.Equal(["shown"], menu.Heard);
        menu.Node.Active = false;
        menu.Node.Active = true;
        Assert.Equal(0, menu.Node.LocalScale.X);
        stage.Advance(0.1);
        // Close takes over while Open is still running. The count of 1 afterwards shows that Open
        // was stopped and did not reach its call a second time.
        menu.Node.Get<Motions>()!.Play("Close");
        stage.Advance(1);
        Assert.Equal((0f, 1), (menu.Node.LocalScale.X, menu.Heard.Count));
    }
}
