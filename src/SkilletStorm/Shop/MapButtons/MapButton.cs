namespace SkilletStorm;

/// <summary>A button of the map with a time and a discount.</summary>
public class MapButton : Component
{
    [NonSerialized] public Button? button;
    public Label? txtSale;
    public Label txtTime = null!;
    public Action? onClick;

    protected override void OnCreated() => (button ??= Node.Get<Button>())?.Clicked.Add(() => onClick?.Invoke());
}
