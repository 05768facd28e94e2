namespace SkilletStorm;

/// <summary>Gives the label on its node the look of a title.</summary>
public sealed class TextTitleStyleEditor : Component
{
    [FromTemplate] public void TextHeader()
    {
        Node.Get<Label>()!.Color = Color.FromHex("953213");
        for (var i = 0; i < 2; i++)    // twice, so that it is seen on any ground
        {
            var shadow = Node.Add<Shadow>();
            shadow.Color = Color.FromHex("EFAA42");
            shadow.Offset = new(1, -1.5f);
        }
    }
}
