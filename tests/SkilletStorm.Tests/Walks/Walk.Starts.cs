using SkilletStorm.Tests.Data;

namespace SkilletStorm.Tests.Walks;

// Evening after evening on the same save.
sealed partial class Walk
{
    /// <summary>The evenings before: kitchens played so far, and some gems left.</summary>
    /// <param name="knowsAll">The chef has explained everything.</param>
    static void WinFirst(string data, int levels, bool knowsAll)
    {
        using var game = new GameStage(data);
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
        {
            var won = Math.Min(levels, APIItemMapSupport.GetMaxLevelRestaurant(restaurant));
            APIItemMapSupport.UpdateKeyUnlockForRest(restaurant);
            GameUtils.GetDataRest(restaurant).ClaimRewardOpen = 1;
            GameStage.Player.SetRestaurantLevels(restaurant, won);
            for (var level = 1; level <= won; level++) GameStage.Player.SetLevelStage(restaurant, level, 1);
            if (knowsAll) Play.LevelStage.GiveLessons(restaurant, 1);
            levels -= won;
            if (levels == 0) break;
        }
        foreach (var lesson in knowsAll ? TutorialMapManager.ListTutorial : []) GameStage.Data.tutorial.SetInt(lesson.key_tut!, 1);
        GameStage.Data.currency.Gems = 200;
    }

    /// <param name="isQuit">Else nothing gets the time to tidy up: the next start finds what is on the disk in this moment.</param>
    void Restart(bool isQuit, int hours)
    {
        Note($"{(isQuit ? "quits" : "breaks the game off")}, and comes back after {hours} h");
        var before = DataManager.IsInstanced ? Purse() : [];
        var now = stage.Now.AddHours(hours);
        if (!isQuit)
        {
            Settings.Flush();
            var old = Save;
            starts++;
            foreach (var file in Directory.GetFiles(old, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(Save, Path.GetRelativePath(old, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        }
        stage.Dispose();
        Start(now);
        Wait(1);
        if (before.Count > 0) Assert.All(Purse(), amount => Assert.True(amount.Value == before[amount.Key], $"{before[amount.Key]} {amount.Key} became {amount.Value}"));
    }
}
