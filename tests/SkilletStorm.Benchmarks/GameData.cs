/*
 * Times two kinds of work on the game's data: bringing up the managers over saved progress, and
 * changing single values of a large category. Both measurements open a stage over a temporary
 * folder, add the managers to it, take several times, and delete the folder once the stage is
 * closed. AddManagers makes nodes, so it is called only while a stage is open.
 */
using System.Diagnostics;

namespace SkilletStorm.Benchmarks;

/// <summary>Tables, the player's progress and restaurants: how long the game reads and writes.</summary>
static class GameData
{
    const int Restaurants = 5, Levels = 30, Entries = 1000, Changes = 200;

    /// <summary>Milliseconds for all tables and the progress in five restaurants, as at every start.</summary>
    public static double MeasureLoading()
    {
        var data = Directory.CreateTempSubdirectory("skillet-bench-").FullName;
        // This stage only writes the progress. It is closed before the timing begins, so that the
        // later stages find everything in the folder.
        using (Open(data))
        {
            AddManagers();
            for (var restaurant = 1; restaurant <= Restaurants; restaurant++)
                for (var level = 1; level <= Levels; level++)
                {
                    DataManager.GetInstance().SetLevelStage(restaurant, level, 1);
                    DataManager.GetInstance().SetRestaurantLevels(restaurant, level);
                }
        }
        var times = new List<double>();
        for (var i = 0; i < 9; i++)
        {
            using var stage = Open(data);
            // The clock starts when the stage is already open, so that only the managers and the
            // reading of the progress count.
            var start = Stopwatch.GetTimestamp();
            AddManagers();
            for (var restaurant = 1; restaurant <= Restaurants; restaurant++)
                if (DataManager.GetInstance().GetRestaurantLevels(restaurant) != Levels) throw new InvalidOperationException("Progress is lost");
            // The best of nine runs is returned, as disturbances can only make a run longer.
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Directory.Delete(data, true);
        return times.Min();
    }

    /// <summary>One change of a large category, against turning as many values into text.</summary>
    public static double MeasureWriting()
    {
        var data = Directory.CreateTempSubdirectory("skillet-bench-").FullName;
        var (own, bare) = (new List<double>(), new List<double>());
        using (var stage = Open(data))
        {
            AddManagers();
            var category = DataManager.GetDataModel().common;
            for (var i = 0; i < Entries; i++) category.SetInt("entry" + i, i);
            stage.Step(OpenScreen.Frame);
            for (var round = 0; round < 10; round++)
            {
                var start = Stopwatch.GetTimestamp();
                for (var i = 0; i < Changes; i++) category.SetInt("entry" + i, i + round);
                own.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                // This frame lies between the two timed parts, so whatever the changes leave to it
                // counts in neither.
                stage.Step(OpenScreen.Frame);
                start = Stopwatch.GetTimestamp();
                // Both parts do 200 rounds, so the result is the cost of one change in units of
                // one conversion of the whole category: 0.01 means a hundredth of it.
                for (var i = 0; i < Changes; i++) category.IntValuesToJson();
                bare.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
        Directory.Delete(data, true);
        return own.Min() / bare.Min();
    }

    static StageHost Open(string data) => new(new StageSetup
    {
        Painter = new NoPainter(), Sound = new NoSound(), DataFolder = data, BuildFolder = Content.FindFolder(), Game = [typeof(DataManager).Assembly],
    });

    /// <summary>
    /// The order matters: GameConfigManager is added before its Instance is used, and the file
    /// metas are loaded before Init.
    /// </summary>
    static void AddManagers()
    {
        new Node("Data").Add<DataManager>();
        new Node("Tables").Add<GameConfigManager>();
        Cores.ServiceContainer.Instance.FileService.LoadInBuildFileMetas();
        GameConfigManager.Instance.Init();
    }
}
