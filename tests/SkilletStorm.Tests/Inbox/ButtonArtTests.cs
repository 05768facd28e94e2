/*
 * Loads an art bundle from the stage's server into ListUILoader.ListSpriteMap and checks that a
 * button shows the picture of its name from there, or keeps its own if the file or the name is
 * missing.
 */
namespace SkilletStorm.Tests.Inbox;

public sealed class ButtonArtTests : IDisposable
{
    readonly ServerStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("art", "lantern", true)]
    [InlineData("art", "unknown", false)]
    [InlineData("missing", "lantern", false)]
    public void A_button_takes_the_picture_that_came_or_keeps_its_own(string file, string picture, bool isReplaced)
    {
        stage.Server.Files.Add("art", File.ReadAllBytes(Path.Combine(Content.FindFolder(), "bundles", "eventpopup")));
        new Node("Loader").Add<ListUILoader>().OnLoadAssetBundleAsync($"{stage.Server.Url}/files/{file}",
            bundle => ListUILoader.ListSpriteMap["lantern"] = bundle.GetAll<Atlas>()[0].Get("lantern")!);
        stage.Advance(1);

        // Kept inactive until image, button and name are set, because the loader looks for its
        // picture when it becomes active.
        var button = new Node("Button") { Active = false };
        var (image, own) = (button.Add<Image>(), Content.Get<Atlas>("ui")!.Get("cup"));
        var loader = button.Add<UILoader>();
        (image.Sprite, loader.imgButton, loader.imageName) = (own, image, picture);
        button.Active = true;
        Assert.Same(isReplaced ? ListUILoader.ListSpriteMap["lantern"] : own, image.Sprite);
    }
}
