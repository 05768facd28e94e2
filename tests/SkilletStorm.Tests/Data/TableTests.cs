/*
 * Checks the configuration tables that come with the game and how they are loaded. Some tests look
 * for errors in the content: texts that are missing, or numbers in one table that do not fit
 * another. The others put damaged or hostile files into the stage's data folder and check that the
 * file service and the tables fall back to the build. Tables are reached through
 * GameConfigManager.Instance, which the constructor of GameStage fills, so a stage must exist
 * before any of them is read.
 */
using System.Text.RegularExpressions;
using Gameplay;

namespace SkilletStorm.Tests.Data;

public sealed class TableTests
{
    [Fact]
    public void Every_text_of_the_tables_is_written()
    {
        using var game = new GameStage();
        var config = GameConfigManager.Instance;
        // Takes every quoted text of the form Group/name from the decrypted tables. This finds
        // only terms that are written out in full.
        var terms = Content.Names("tables")
            .SelectMany(table => Regex.Matches(EncryptUtils.DecryptStringDefault(Content.Get<string>(table)!), "\"([A-Z][A-Za-z]+/\\w+)\""))
            .Select(match => match.Groups[1].Value);
        // The game builds these terms from an id, such as "IAP/coin_pack_name_" with 2, so no
        // search of the tables can find them. A new table whose terms are built this way needs a
        // line here. Terms under RuntimeData/ are left out.
        string[] missing =
        [
            .. terms.Where(term => !term.StartsWith("RuntimeData/")),
            .. config.tableGlobal.recommend_boost_text,
            .. config.tableMap.listItemMap!.Select(restaurant => "REST_NAME_" + restaurant.id_map),
            .. config.tableAchievement.datas!.SelectMany(row => (string[])["Achievement/title_" + row.idAchi, "Achievement/content_" + row.TermKey]),
            .. config.tableDailyTask.listModel!.Select(row => "DailyTask/title_" + row.idDaily),
            .. config.tableDailyQuest.config.Select(row => "DailyQuest/dailyquest_" + row.id),
            .. config.tableHappiness.taskDatas!.Select(row => "Happiness/content_" + row.id),
            .. config.tableCoinPack.coinPackCfg.Select(row => "IAP/coin_pack_name_" + row.resId),
            .. config.tableFailurePack.configs!.Select(row => "IAP/st_fail_new_" + (int)row.packageType),
            .. GoalKind.All.SelectMany(goal => new[] { "txt_goal_", "about_", "txt_infor_" }.Select(text => $"GamePlay/{text}{goal.Name}")),
        ];
        // Comparing with an empty list makes a failure name all the missing terms at once.
        Assert.Equal([], missing.Where(term => !Texts.Has(term)));
    }

    [Fact]
    public void All_tables_load_from_the_build()
    {
        using var game = new GameStage();
        game.Stage.Step();
        Assert.False(GameConfigManager.MarkDirty);
        Assert.Equal([1, 2, 3, 4, 5], APIItemMapSupport.ListIdMap);
        Assert.Equal(1, GameStage.Player.GetDataRes(1).UnlockState);
        // The time to restore a heart is in seconds: 20 minutes are 1200.
        Assert.Equal(20 * 60, GameConfigManager.Instance.tableStore.heartCfg!.durationRestore);
        Assert.Equal("UISetting", AssetBundleSupport.ListUIModel.Find(model => model.bundle_name == "Prefabs/UI/Map/UISetting")!.key_bundle);
        Assert.Empty(game.Complaints);
    }

    /// <summary>What no single table can show, and what would stop a player.</summary>
    [Fact]
    public void The_tables_fit_together()
    {
        using var game = new GameStage();
        var config = GameConfigManager.Instance;
        Assert.All(config.tableMap.listItemMap!, restaurant =>
        {
            // The last gate must stand at the restaurant's last level and ask for as many keys as
            // the restaurant requires. The index from the end also demands that there is at least
            // one gate and that they are in order.
            Assert.Equal(restaurant.num_level, restaurant.unlock_data[^1].level);
            Assert.Equal(restaurant.require_key, restaurant.unlock_data[^1].num_key);
            Assert.Contains(AssetBundleSupport.ListBgMapModel, model => model.id_res == restaurant.id_map);
            Assert.EndsWith("Restaurant_" + restaurant.id_map, AssetBundleGamePlay.GetPathSaveRestaurant(restaurant.id_map));
        });
        // The last value of the enum is left out; every other booster needs an entry with a price
        // for three above zero.
        foreach (var booster in Enum.GetValues<BOOST_TYPE>().SkipLast(1))
            Assert.True(config.tableBooster.GetBoosterItemCfg(booster) is { costX3: > 0 }, booster.ToString());
        Assert.All(config.tableSpinWheel.configs, spin =>
        {
            // The weights are running totals and must rise strictly up to 1000. With 300, 300,
            // 1000 the second slot could never be won, and Distinct shortens the list so that the
            // comparison fails.
            int[] chances = [.. spin.listRewardAll.Select(slot => slot[0].weight)];
            Assert.Equal(chances.Order().Distinct(), chances);
            Assert.Equal(1000, chances[^1]);
        });
        // Who has all his hearts would win nothing.
        Assert.Equal([], Content.Names("tables").Where(table => EncryptUtils.DecryptStringDefault(Content.Get<string>(table)!).Contains("HEART_ONE")));
        // Both ids must lead to an existing bank, as the store's table only points to them.
        Assert.All((int[])[config.tableStoreCommon.piggyBankPackId, config.tableStoreCommon.piggyBankPackOldId],
            id => Assert.Contains(config.tablePiggyBank.configs!, bank => bank.id == id));
        // Goals and rewards are matched by their place in the list, so each goal needs a reward.
        Assert.All(config.tableAchievement.datas!, row => Assert.Equal(row.goal.Count, row.rewards.Count));
        // An award for levels of a kind cannot ask for more of them than there are.
        int[] kinds = [.. config.tableMap.listItemMap!.SelectMany(restaurant => Enumerable.Range(1, restaurant.num_level)
            .Select(level => GameplayDataManager.Instance.GetGameplayData(restaurant.id_map, level, 1)!.isFinish))];
        // Each kind is the isFinish of one level at stage 1, over all restaurants. Only the
        // award's last goal is compared: if 12 levels are of the kind, a goal of 13 fails. The
        // lower limit of 1 also refuses a goal of zero.
        foreach (var (award, counts) in ((int, Predicate<int>)[])[(8, GameUtils.IsLevelNoBurnt), (9, GameUtils.IsLevelCustomer)])
            Assert.InRange(config.tableAchievement.datas!.Find(row => row.idAchi == award)!.goal[^1], 1, kinds.Count(kind => counts(kind)));
        // Zip pairs each ratio with its multiplier by place. A multiplier below 2 would leave the
        // player who watches the ad with no more than before.
        Assert.All(config.tableGlobal.lstMultiRatioAdGameWin.Zip(config.tableGlobal.lstMultiAdGameWin), pair => Assert.True(pair.Second >= 2));
        Assert.True(config.tableGlobal is { gemsToContinueWhenNMT.Length: > 0, gemsToContinueWhenNMC.Length: > 0,
            gemsToContinueWhenNSC.Length: > 0, lstMultiRatioAdGameWin.Count: >= 5 });
        // All nine pairs of slot and step need at least one quest, or a day could come with
        // nothing to put into a slot.
        foreach (var slot in (int[])[0, 1, 2])
            foreach (var step in (int[])[1, 2, 3]) Assert.Contains(config.tableDailyQuest.config, quest => quest.type == slot && quest.level == step);
        Assert.Contains(config.tableTutorialMap.datas!, tutorial => tutorial.key_tut == "cus_mode_gp");
    }

    [Fact]
    public void A_damaged_download_brings_all_tables_from_the_build()
    {
        using var first = new GameStage();
        var download = Path.Combine(first.Stage.DataFolder, "tables");
        Directory.CreateDirectory(download);
        // One valid table serves twice: whole as the combo table, and cut after 40 characters as a
        // social table that cannot be read.
        var newer = EncryptUtils.EncryptStringDefault("""{ "reward_combo": [1, 2, 3] }""");
        File.WriteAllText(Path.Combine(download, "table_combo.json"), newer);
        File.WriteAllText(Path.Combine(download, "table_social.json"), newer[..40]);
        object Entry(string name) => new { id = name, file_name = name, version = 2, save_path = "tables" };
        // The manifest has to be in place before UseRemoteFileMetasFromDevice reads it. It lists
        // both files with version 2.
        File.WriteAllText(Path.Combine(first.Stage.DataFolder, "remote_metas.txt"),
            Json.Write(new { loadings = new[] { Entry("table_combo.json"), Entry("table_social.json") } }));

        var files = (RemoteFileSystem.FileServiceImpl)Cores.ServiceContainer.Instance.FileService;
        // One above the version of the build makes the manifest on the device the newer one, so
        // that it is used.
        files.SaveVersionRootRemoteFileMeta(RemoteFileSystem.FileServiceImpl.INBUILD_REMOTE_METAS_VERSION + 1);
        Assert.True(files.UseRemoteFileMetasFromDevice());
        // Only when version 2 is noted as present on the device does the table come from the
        // download, here with 1, 2, 3.
        files.SaveVersionInDevice("table_combo.json", 2);
        Assert.Equal([1, 2, 3], TableCombo.LoadCfg()!.reward_combo);

        // The cut file now counts as present, but loading it falls back to the build and gives 50.
        files.SaveVersionInDevice("table_social.json", 2);
        Assert.Equal(50, TableSocial.LoadCfg()!.totalMemberInTeam);
        // One damaged file makes Init take all tables from the build. The combo table therefore
        // returns to 5, 15, 30 although its own download can be read, since tables of different
        // versions might not fit together.
        GameConfigManager.Instance.Init();
        Assert.Equal([5, 15, 30], GameConfigManager.Instance.tableCombo.reward_combo);
        // The fallback is reported in the log with the name of the file, but does not count as an
        // error of the stage.
        Assert.Contains(first.Complaints, line => line.Contains("table_social.json"));
        Assert.Empty(first.Stage.Errors);

        // A downloaded file that is gone counts as damaged too.
        File.Delete(Path.Combine(download, "table_combo.json"));
        Assert.Equal([5, 15, 30], TableCombo.LoadCfg()!.reward_combo);
    }

    /// <summary>
    /// The first text is no JSON at all. The second can be parsed but names the same id twice,
    /// which counts as damage too.
    /// </summary>
    [Theory]
    [InlineData("not a manifest")]
    [InlineData("""{ "loadings": [{ "id": "a" }, { "id": "a" }] }""")]
    public void A_damaged_manifest_is_fetched_again(string text)
    {
        using var game = new GameStage();
        var files = (RemoteFileSystem.FileServiceImpl)Cores.ServiceContainer.Instance.FileService;
        File.WriteAllText(Path.Combine(game.Stage.DataFolder, "remote_metas.txt"), text);
        files.SaveVersionRootRemoteFileMeta(RemoteFileSystem.FileServiceImpl.INBUILD_REMOTE_METAS_VERSION + 1);
        Assert.True(files.UseRemoteFileMetasFromDevice());
        // The call still answers true, so the result alone does not show the damage. The sign is
        // the stored version, which falls from one above the build to 0 and so no longer passes
        // for up to date.
        Assert.Equal(0, files.GetVersionRootRemoteFileMeta());
    }

    [Fact]
    public void A_manifest_cannot_place_a_file_outside_the_data_folder()
    {
        using var game = new GameStage();
        // With the other checks switched off, the refusal below can come only from the path, so
        // the rule about the folder holds even then.
        RemoteFileSystem.RemoteFileMetaValidator.IgnoreValidate = true;
        var file = new RemoteFileSystem.RemoteFileMeta { Id = "a", FileName = "a.json", SavePath = "../../etc" };
        Assert.False(RemoteFileSystem.RemoteFileMetaValidator.Validate(file));
        file.SavePath = "/etc"; // inside the data folder: separators at the start count for nothing
        Assert.True(RemoteFileSystem.RemoteFileMetaValidator.Validate(file));
    }

    [Fact]
    public void A_list_that_the_global_table_sets_to_null_is_empty()
    {
        // A null written in the JSON would normally overwrite the list that the object was created
        // with. The table must turn it into an empty list, so that code can go through it without
        // asking for null.
        var table = Json.Read<TableGlobal>("""{"listDrink":null,"combo_time_config":null}""")!;
        Assert.Empty(table.listDrink);
        Assert.Empty(table.combo_time_config);
    }
}
