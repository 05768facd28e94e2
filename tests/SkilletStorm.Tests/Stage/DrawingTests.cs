namespace SkilletStorm.Tests.Stage;

public class DrawingTests
{
    static T Widget<T>(string name, Node? parent = null, float x = 0, float y = 0, float width = 100, float height = 100) where T : Component, new()
    {
        var node = new Node(name, parent) { AnchorOffset = new(x, y), ExtraSize = new(width, height) };
        return node.Add<T>();
    }

    [Fact]
    public void Canvases_order_what_is_drawn_and_hit()
    {
        using var stage = new TestStage();
        Label Text(string name, Node? parent = null)
        {
            var label = Widget<Label>(name, parent);
            label.Text = name;
            return label;
        }
        Text("upper").Node.Add<Canvas>().Layer = "UITop";
        var popup = Text("popup 4");
        popup.Sort("UIManager", 4);
        Text("popup 6").Sort("UIManager", 6);
        // An effect inside a popup leaves its place in the tree.
        Text("effect 5", popup.Node).Sort("UIManager", 5);
        var floor = Text("floor");
        Text("child", floor.Node).Node.Add<Canvas>();
        Text("floor 2");
        stage.Step();
        Assert.Equal(["floor", "child", "floor 2", "popup 4", "effect 5", "popup 6", "upper"], stage.Drawn.Texts.Select(t => t.Text));

        floor.Node.Index = int.MaxValue;
        popup.Node.Get<Canvas>()!.Order = 7;
        stage.Step();
        Assert.Equal(["floor 2", "floor", "child", "effect 5", "popup 6", "popup 4", "upper"], stage.Drawn.Texts.Select(t => t.Text));
    }

    [Fact]
    public void A_group_fades_its_branch_and_a_pressed_button_sinks_without_moving()
    {
        using var stage = new TestStage();
        var button = Widget<Button>("button", height: 40);
        button.Node.Add<Image>();
        var icon = Widget<Image>("icon", button.Node, width: 20, height: 20);
        icon.Alpha = 0.5f;
        button.Node.Add<Group>().Alpha = 0.5f;
        stage.Step();
        Assert.Equal([0.5f, 0.25f], stage.Drawn.Quads.Select(q => q.Color.A));
        Assert.Equal(new Vector2(960, 540), stage.Drawn.Quads[1].Place.Center);

        var clicks = 0;
        button.Clicked.Add(() => clicks++);
        stage.Host.MovePointer(new(960, 559));
        stage.Host.PressPointer(true);
        stage.Advance(0.2);
        Assert.Equal(new Vector2(960, 534), stage.Drawn.Quads[1].Place.Center);
        Assert.Equal(19.4f, stage.Drawn.Quads[1].Place.UpperRight.X - stage.Drawn.Quads[1].Place.LowerLeft.X, 0.001f);
        Assert.Equal(Vector3.Zero, icon.Node.WorldPosition);
        stage.Host.PressPointer(false);
        stage.Advance(0.2);
        Assert.Equal(1, clicks);
        Assert.Equal(new Vector2(960, 540), stage.Drawn.Quads[1].Place.Center);
    }
}
