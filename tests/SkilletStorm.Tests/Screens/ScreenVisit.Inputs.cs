namespace SkilletStorm.Tests;

// Switches, sliders and fields.
sealed partial class ScreenVisit
{
    /// <summary>A name as wide as a player may choose, and an address that passes for one.</summary>
    const string Name = "Wilhelmine Wammwummer", Address = "wilhelmine.wammwummer@example.org";

    readonly HashSet<Component> worked = [];

    /// <summary>Works each of them before the next button is pressed. Without it the buttons meet the form as it opens.</summary>
    public bool FillsIn { get; init; }
    public bool HasMetInputs { get; private set; }

    static IEnumerable<Component> Inputs => !Input.Enabled ? [] :
    [
        .. All<Toggle>().Where(toggle => toggle.Interactable && SpotOn(toggle) != null),
        .. All<Slider>().Where(slider => slider.Interactable && SpotOn(slider) != null),
        .. All<TextInput>().Where(input => input.Interactable && SpotOn(input) != null),
    ];

    void MeetInputs()
    {
        HasMetInputs |= Inputs.Any();
        if (FillsIn) FillIn();
    }

    /// <summary>One after the other, for a switch may bring a field.</summary>
    void FillIn()
    {
        while (Inputs.FirstOrDefault(worked.Add) is { } input)
        {
            Begin(input);
            switch (input)
            {
                case Toggle toggle: Flip(toggle); break;
                case Slider slider: Slide(slider); break;
                case TextInput field: TypeInto(field); break;
            }
            Look(0.5);
        }
    }

    void Flip(Toggle toggle) => stage.Tap(SpotOn(toggle)!.Value);

    /// <summary>To either end.</summary>
    void Slide(Slider slider)
    {
        var spot = SpotOn(slider)!.Value;
        stage.Drag(spot, spot with { X = 0 });
        Look(0.5);
        stage.Drag(spot, spot with { X = Screen.Width });
    }

    void TypeInto(TextInput field)
    {
        stage.Tap(SpotOn(field)!.Value);
        if (!field.IsFocused) faults.Add($"{ScreenFaults.PathOf(field.Node)} cannot be typed in");
        field.SelectAll();
        stage.Host.Type(field.Node.Find("hint")?.Get<Label>()?.Term == "Email/YOUR_ADDRESS" ? Address : Name);
        stage.Step();
        field.Unfocus();
    }
}
