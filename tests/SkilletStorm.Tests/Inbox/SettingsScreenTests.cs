/*
 * Checks the settings and language popups against the values behind them: the stored volume, the
 * addresses in the global table and the translated texts. Values that a popup shows are set before
 * Open, and Named then fetches its buttons, hidden ones included. The last test needs no popup and
 * reads the text tables directly.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Inbox;

public sealed class SettingsScreenTests : IDisposable
{
    const string Settings = "Prefabs/UI/Map/UISetting", Languages = "Prefabs/UI/Map/language/UILanguage";

    readonly GameStage game = GameStage.WithScreens();

    public void Dispose() => game.Dispose();

    UIPopWindows Open(string popup)
    {
        PopupManager.Instance.OpenPopupWindows(popup);
        game.Stage.Advance(0.5);
        return PopupManager.Instance.GetActiveUIPopup(popup)!;
    }

    /// <summary>
    /// The second argument makes the search return inactive buttons too. The callers need that,
    /// because they ask for Active on buttons that are expected to be hidden.
    /// </summary>
    static Node Named(UIPopWindows popup, string name)
    {
        List<Button> buttons = [];
        popup.Node.AllBelow(buttons, true);
        return buttons.Find(button => button.Node.Name == name)!.Node;
    }

    /// <summary>
    /// The volume stays between 0 and 1: a step up from 0.95 ends at 1, and a step down from 0.05
    /// ends at 0. Pressing btnSoundOn mutes, and btnSoundOff brings the sound back at 0.65.
    /// </summary>
    [Theory]
    [InlineData("btnSoundUp", 0.95f, 1f)]
    [InlineData("btnSoundUp", 1f, 1f)]
    [InlineData("btnSoundDown", 0.05f, 0f)]
    [InlineData("btnSoundOn", 0.4f, 0f)]
    [InlineData("btnSoundOff", 0f, 0.65f)]
    public void Each_press_changes_the_volume_that_is_kept(string button, float before, float after)
    {
        AudioConstant.SetVolumeSound(before);
        var popup = Open(Settings);
        game.Stage.Tap(Named(popup, button));
        Assert.Equal(after, AudioConstant.GetVolumeSound(), 0.0001f);
        Assert.Equal((after > 0, after <= 0), (Named(popup, "btnSoundOn").Active, Named(popup, "btnSoundOff").Active));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("somewhere", true)]
    public void The_policy_and_the_letter_show_where_they_have_an_address(string address, bool isShown)
    {
        var table = GameConfigManager.Instance.tableGlobal;
        table.link_policy = table.link_email = address;
        var popup = Open(Settings);
        Assert.Equal((isShown, isShown), (Named(popup, "btnPolicy").Active, Named(popup, "btnSupport").Active));
    }

    [Fact]
    public void A_tap_changes_the_language_of_all_texts()
    {
        // The labels are collected once, before the language popup opens. The same objects must
        // change their text after each tap, without the settings being opened again.
        List<Label> below = [];
        Open(Settings).Node.AllBelow(below);
        var popup = Open(Languages);
        List<LanguageItemController> items = [];
        popup.Node.AllBelow(items);
        foreach (var (language, title) in new[] { ("German", "Einstellungen"), ("English", "Settings") })
        {
            game.Stage.Tap(items.Find(item => item.data.name == language)!.Node);
            game.Stage.Advance(0.1);
            Assert.Contains(below, label => label.Text == title);
        }
    }

    [Fact]
    public void Every_text_speaks_every_language_that_is_offered()
    {
        // The first column holds the keys and has no title, so the header starts with a comma and
        // then names the languages in the order of the table.
        var header = "," + string.Join(',', GameConfigManager.Instance.tableLanguage.datas.Select(data => data.name));
        foreach (var group in Content.Names("texts"))
        {
            var lines = Content.Get<string>(group)!.TrimEnd().Split('\n');
            Assert.True(lines[0] == header, $"{group}.csv has the columns \"{lines[0]}\"");
            // A line that ends in a comma has nothing in its last column.
            Assert.All(lines, line => Assert.False(line.EndsWith(','), $"{group}.csv: \"{line}\" has no translation"));
        }
    }
}
