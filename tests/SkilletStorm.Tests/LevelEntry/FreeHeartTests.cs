using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.LevelEntry;

public sealed class FreeHeartTests
{
    [Theory]
    [InlineData(12, false, false)]
    [InlineData(12, true, false)]
    [InlineData(25, true, true)]
    public void They_lead_to_a_team_once_there_are_teams(int won, bool isSignedIn, bool isOffered)
    {
        using var stage = new ServerStage();
        DataManager.GetInstance().SetRestaurantLevels(1, won);
        if (isSignedIn) (Services.SignIn, DataLoginUtils.SyncLoginType) = (new HomeSignIn("Ada"), (int)LOGIN_TYPE.FACEBOOK);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIFreeHeart");
        stage.Advance(1);
        Assert.Equal(isOffered, Scenes.Find("btnAskHeart") != null);
        Assert.False(Scenes.Find("txtContent") != null && Scenes.Find("btnWatchAds") == null, "a video is promised and not offered");
    }

    /// <summary>There is no team to join first.</summary>
    [Fact]
    public void Without_a_server_a_video_brings_one_at_any_level()
    {
        using var game = GameStage.WithScreens();
        GameStage.Player.SetRestaurantLevels(1, 25);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIFreeHeart");
        game.Stage.Advance(1);
        Assert.NotNull(Scenes.Find("btnWatchAds"));
    }
}
