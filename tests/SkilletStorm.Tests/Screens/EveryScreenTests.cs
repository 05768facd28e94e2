namespace SkilletStorm.Tests;

/// <summary>A row for each preview. <c>./test --screen UIStore</c> runs those whose name has "UIStore" in it.</summary>
public class EveryScreenTests
{
    static readonly string[] previews = ReadPreviews();

    public static TheoryData<string> Previews() => TestShare.Of(previews);

    [Theory, MemberData(nameof(Previews))]
    public void A_screen_looks_right_and_bears_each_of_its_controls(string preview)
    {
        SortedSet<string> faults = [];
        foreach (var language in ScreenVisit.Languages)
            if (PressAll(preview, language, false, faults)) PressAll(preview, language, true, faults);
        Assert.True(faults.Count == 0, $"On {Screen.Width} x {Screen.Height}:\n{string.Join("\n", faults)}");
    }

    /// <summary>A button may end the screen, so it opens as often as it takes. True when there were switches, sliders or fields.</summary>
    static bool PressAll(string preview, string language, bool fillsIn, ISet<string> faults)
    {
        HashSet<string> pressed = [];
        var (hasExit, hasInputs, isDone) = (false, false, false);
        while (!isDone)
        {
            using var visit = new ScreenVisit(preview, language, faults) { FillsIn = fillsIn };
            isDone = !visit.PressButtons(pressed);
            visit.LeaveWhatOpened();
            if (isDone && !hasExit) visit.Leave();
            hasExit |= visit.IsLeft;
            hasInputs |= visit.HasMetInputs;
        }
        return hasInputs;
    }

    public class Templates
    {
        [Fact]
        public void Each_has_a_preview_or_is_part_of_one_that_has()
        {
            // What code puts together, a kitchen or a map, shows its parts only when it runs. An end screen lies in the scene of levels.
            List<string> taken = [];
            AssetShelf.TemplateTaken = taken.Add;
            foreach (var preview in previews.Where(name => ScreenFiles.RootOf(name) == null).Append("UIGameLose"))
                new ScreenVisit(preview, ScreenVisit.Languages[0], new HashSet<string>()).Dispose();
            AssetShelf.TemplateTaken = null;

            var missing = ScreenFiles.NotReachedFrom(previews, taken);
            Assert.True(missing.Count == 0, $"These need a preview of their name in DevTools/Previews:\n{string.Join("\n", missing)}");
        }
    }

    static string[] ReadPreviews()
    {
        using var stage = new TestStage(content: Content.FindFolder(), game: typeof(GameManager).Assembly);
        return [.. ScreenPreview.Names().Order(StringComparer.Ordinal)];
    }
}
