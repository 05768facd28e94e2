namespace SkilletStorm.Tests.LevelEntry;

public sealed class FreeHeartTests
{
    [Theory]
    [InlineData(12, false)]
    [InlineData(25, true)]
    public void They_lead_to_a_team_once_there_are_teams(int won, bool isOffered)
    {
        using var stage = new ServerStage();
        DataManager.GetInstance().SetRestaurantLevels(1, won);
        PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIFreeHeart");
        stage.Advance(1);
        Assert.Equal(isOffered, Scenes.Find("btnAskHeart") != null);
    }
}
