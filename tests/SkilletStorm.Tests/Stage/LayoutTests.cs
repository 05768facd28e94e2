/*
 * Checks where nodes end up, in units of a virtual screen with its origin in the centre. Each test
 * opens a TestStage and builds a small tree. Rows, columns and grids are read after stage.Step or
 * Layout.Rebuild has run the layout; what is anchored to the screen is read straight after
 * Screen.Fit.
 */
namespace SkilletStorm.Tests.Stage;

public class LayoutTests
{
    static Node Place(string name, Node? parent = null, float width = 100, float height = 100) => new(name, parent) { ExtraSize = new(width, height) };

    /// <summary>
    /// 1366x768 is slightly wider than 16:9, so the height stays 1080 and the width is 1366 / 768 *
    /// 1080 = 1920.9, rounded to 1921. Taller windows keep the width of 1920: 600x900 would need a
    /// height of 2880 and is held at 1440.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1920, 1080)]
    [InlineData(1366, 768, 1921, 1080)] // whole units
    [InlineData(3440, 1440, 2580, 1080)]
    [InlineData(5120, 1440, 2580, 1080)] // beyond that come bars
    [InlineData(1920, 1200, 1920, 1200)]
    [InlineData(600, 900, 1920, 1440)]
    public void The_screen_takes_the_shape_of_its_window_and_what_hangs_on_its_edges_follows(int width, int height, float expectedWidth, float expectedHeight)
    {
        using var stage = new TestStage();
        var cover = new Node("cover") { LowerAnchor = new(0), UpperAnchor = new(1), ExtraSize = default };
        var corner = new Node("corner", cover) { LowerAnchor = new(1), UpperAnchor = new(1), AnchorOffset = new(-50) };
        var middle = Place("middle", cover);
        Assert.True(corner.WorldPosition.X > 0); // it has had a place before
        Screen.Fit(width, height);
        // A window without size must leave the last fit in place, as the checks below expect.
        Screen.Fit(0, 0); // minimised
        Assert.Equal(new Vector2(expectedWidth, expectedHeight), cover.Size);
        Assert.Equal(new Vector2(expectedWidth - 50, expectedHeight - 50), TestStage.Middle(corner));
        Assert.Equal(Vector3.Zero, middle.WorldPosition);
    }

    [Fact]
    public void Rows_skip_what_is_hidden_and_share_what_is_left()
    {
        using var stage = new TestStage();
        var row = Place("row", null, 500, 100).Add<Row>();
        row.Spacing = 10;
        Node a = Place("a", row.Node), b = Place("b", row.Node), c = Place("c", row.Node, 50, 50);
        float[] Places() => [a.LocalPosition.X, c.LocalPosition.X];
        stage.Step();
        // Widths and gaps make 100 + 10 + 100 + 10 + 50 = 270, starting at -135, so a has its
        // middle at -85 and c at 110.
        Assert.Equal([-85, 110], Places());
        b.Active = false;
        stage.Step();
        Assert.Equal([-30, 55], Places());
        row.Align = Align.TopLeft;
        c.Add<LayoutItem>().Grow = 1;
        stage.Step();
        Assert.Equal([-200, 55], Places());
        Assert.Equal(new Vector2(390, 50), c.Size);
        Assert.Equal(25, c.LocalPosition.Y);
        row.Node.ExtraSize = new(300, 100);
        stage.Step();
        Assert.Equal(190, c.Size.X);
    }

    [Fact]
    public void Sizes_that_come_from_texts_are_right_in_the_same_call()
    {
        using var stage = new TestStage();
        var bubble = Place("bubble", null, 220, 0);
        var column = bubble.Add<Column>();
        column.Padding = new(10, 10, 10, 10);
        column.Stretch = true;
        bubble.Add<Fit>().Height = true;
        var label = Place("text", bubble).Add<Label>();
        label.Node.Add<Fit>().Height = true;
        label.FontSize = 20;
        label.Text = new string('m', 45);   // 450 wide: three rows of 24
        var foot = Place("foot", bubble, 100, 30);
        // No frame passes here: the label's width must be settled before its rows are counted, and
        // its height before the bubble's.
        Layout.Rebuild(bubble);
        Assert.Equal(new Vector2(200, 72), label.Node.Size);
        Assert.Equal(20 + 72 + 30, bubble.Size.Y);
        // The bubble is 122 high, so its lower edge is at -61; padding and half the foot follow.
        Assert.Equal(-61 + 10 + 15, foot.LocalPosition.Y);
        label.Text = "m";
        stage.Step();
        Assert.Equal(20 + 24 + 30, bubble.Size.Y);
    }

    /// <summary>
    /// Cells are 100 by 100 whatever the item's own size, with a gap of 10 across only. In the last
    /// case the first three fill the bottom row from the right, so the fifth is the middle one of
    /// the upper row.
    /// </summary>
    [Theory]
    [InlineData(GridLimit.None, 0, Corner.TopLeft, 0, -165, -50)]     // four beside each other: the fifth begins the second row
    [InlineData(GridLimit.Columns, 2, Corner.TopLeft, 0, -55, -100)]  // three rows of two
    [InlineData(GridLimit.Rows, 2, Corner.TopLeft, 1, 110, 50)]       // three columns of two
    [InlineData(GridLimit.Columns, 3, Corner.BottomRight, 0, 0, 50)]
    public void Grids(GridLimit limit, int count, Corner start, int along, float x, float y)
    {
        using var stage = new TestStage();
        var grid = Place("grid", null, 430, 400).Add<Grid>();
        (grid.Spacing, grid.Limit, grid.LimitCount, grid.Start, grid.Along) = (new(10, 0), limit, count, start, along);
        for (var i = 0; i < 5; i++) Place("item", grid.Node, 7, 7);
        stage.Step();
        var fifth = grid.Node.Child(4);
        Assert.Equal(new Vector2(100, 100), fifth.Size);
        Assert.Equal(new Vector2(x, y), fifth.LocalPosition.Flat());
    }
}
