/*
 * Replaces the sharing service with a recording Sheet and checks which text goes to which app, and
 * how often. The tests set the installed apps or the referral code, call NativeShareUtils and read
 * Sheet.Shared.
 */
using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Inbox;

public sealed class SharingTests : IDisposable
{
    readonly GameStage game = GameStage.WithScreens();
    readonly Sheet sheet = new();

    /// <summary>
    /// Field initializers run before this body, so the stage already stands when its sharing
    /// service is replaced.
    /// </summary>
    public SharingTests() => Services.Sharing = sheet;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("", null)]
    [InlineData("com.facebook.mlite", "com.facebook.mlite")]
    [InlineData("com.facebook.mlite com.facebook.orca", "com.facebook.orca")]
    public void A_share_goes_to_the_first_app_that_is_there(string installed, string? app)
    {
        sheet.Installed = installed.Split(' ');
        NativeShareUtils.ShareOnMessager("Come");
        // With both apps installed the second one in the list wins, so the order of preference
        // comes from the game and not from Installed. With neither, the app is null.
        Assert.Equal([("Come", app)], sheet.Shared);
    }

    [Fact]
    public void Two_quick_presses_share_the_code_once()
    {
        DataLoginUtils.ReferralCode = "3e9";
        // No stage time passes between the two presses, which is what makes them quick.
        NativeShareUtils.ShareBtnPress();
        NativeShareUtils.ShareBtnPress();
        game.Stage.Advance(0.2);
        Assert.EndsWith("3e9", Assert.Single(sheet.Shared).Text, StringComparison.Ordinal);
    }

    sealed class Sheet : ISharing
    {
        public string[] Installed { get; set; } = [];
        public List<(string Text, string? App)> Shared { get; } = [];

        public bool IsInstalled(string app) => Installed.Contains(app);

        public void Share(string title, string text, string? file, Action<bool> answer, string? app = null) => Shared.Add((text, app));
    }
}
