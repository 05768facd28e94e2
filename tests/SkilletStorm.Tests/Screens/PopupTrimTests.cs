/*
 * Opens a preview, may lay a second popup over it, and counts the trims still visible, so a
 * covered layer must have hidden its own.
 */
namespace SkilletStorm.Tests;

public class PopupTrimTests
{
    [Theory]
    [InlineData("UIEvent", false, 2)]
    [InlineData("UIEvent", true, 1)]
    [InlineData("UIEvent+help", false, 1)]
    public void Only_what_lies_on_top_shows_its_ribbon_and_close_button(string preview, bool isCoveredByPopup, int shown)
    {
        using var stage = new ServerStage("none");
        ScreenPreview.Show(preview);
        for (var frame = 0; frame < 20; frame++) stage.Step(0.1);
        if (isCoveredByPopup) PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIRestDownloading");
        for (var frame = 0; frame < 20; frame++) stage.Step(0.1);

        List<PopupTrim> trims = [];
        Scenes.All(trims);
        // A trim without a Group gives null and counts as shown; an active one is hidden only by
        // an Alpha of 0.
        Assert.Equal(shown, trims.Count(trim => trim.Node.ActiveInScene && trim.Node.Get<Group>()?.Alpha is null or > 0));
    }
}
