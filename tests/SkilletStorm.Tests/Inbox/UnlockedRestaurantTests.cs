/*
 * Opens the popup for a new restaurant with a picture address on a local test server, and checks
 * whether the downloaded picture replaces the map's own icon.
 */
namespace SkilletStorm.Tests.Inbox;

public sealed class UnlockedRestaurantTests
{
    [Theory]
    [InlineData("opening.png", true)]
    [InlineData("missing.png", false)]
    public void The_picture_from_the_server_takes_the_place_of_the_one_from_the_map(string file, bool isReplaced)
    {
        using var stage = new ServerStage();
        stage.Server.Files.Add("opening.png", new Texture(3, 2) { Pixels = new Color32[6] }.ToPng());
        // Only opening.png exists on the server. For missing.png the popup must keep showing
        // rest_icon_2 from the atlas.
        APIItemMapSupport.FindItemMapConfigure(2)!.link_down_icon_unlock = $"{stage.Server.Url}/files/{file}";
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIUnlockNewRest", popup => ((UIUnlockNewRest)popup!).Init(2, null, null));
        stage.Advance(2);
        var shown = GetWorldPos.FindNode("imgRest")!.Get<Image>()!.Sprite;
        Assert.NotNull(shown);
        Assert.Equal(isReplaced, shown != Content.Get<Atlas>("map")!.Get("rest_icon_2"));
    }
}
