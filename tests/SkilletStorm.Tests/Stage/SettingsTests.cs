/*
 * Checks that settings outlast restarts, damaged or locked files, failing writes and a killed
 * process. Settings is static, so the constructor opens it over a fresh folder and Dispose closes
 * it before that folder is deleted. Tests that start a stage on the same folder close it first,
 * because the stage opens the settings itself. Errors written to the log are gathered in a list,
 * which lets tests demand none or exactly one.
 */
namespace SkilletStorm.Tests.Stage;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("skillet-settings-").FullName;
    readonly List<string> errors = [];

    public SettingsTests()
    {
        // Listening starts before the opening, so that errors from the opening are heard too. The
        // event is static, and Dispose must take the handler off again or it would hear the tests
        // that follow.
        StageLog.Written += Hear;
        Settings.Open(folder);
    }

    void Hear(LogLine line) { if (line.Level == LogLevel.Error) errors.Add(line.Text); }

    public void Dispose()
    {
        Settings.Close();
        StageLog.Written -= Hear;
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// What is read after this comes from the file and not from memory.
    /// </summary>
    void StartAgain()
    {
        Settings.Close();
        Settings.Open(folder);
    }

    [Fact]
    public void Values_keep_their_kind_over_a_restart()
    {
        Settings.Set("whole", -7);
        Settings.Set("number", 2f);
        Settings.Set("odd", float.NaN);
        Settings.Set("text", "");
        Settings.Set("name", "Zoë 🍳");
        Settings.Set("gone", 1);
        Settings.EndFrame();
        // Set in a frame that has already ended and deleted after it, so the deletion itself must
        // reach the file on closing.
        Settings.Delete("gone");
        StartAgain();
        // Asking for another kind gives the default and converts nothing: 2f read as a whole
        // number gives 5, and -7 read as text gives "none".
        Assert.Equal((-7, 5, "none"), (Settings.GetInt("whole"), Settings.GetInt("number", 5), Settings.GetText("whole", "none")));
        Assert.Equal((2f, 9f, float.NaN), (Settings.GetFloat("number"), Settings.GetFloat("whole", 9), Settings.GetFloat("odd")));
        // An empty text is a value like any other and does not fall back to the default.
        Assert.Equal(("", "Zoë 🍳"), (Settings.GetText("text", "none"), Settings.GetText("name")));
        Assert.False(Settings.Has("gone"));
        Assert.Empty(errors);
    }

    [Fact]
    public void Who_begins_anew_has_neither_progress_nor_a_sign_in()
    {
        Settings.Close();
        // The first stage leaves a level and a token behind in the folder; the second one, on the
        // same folder, must see neither.
        using (new TestStage(data: folder))
        {
            Settings.Set("level", 18);
            Secrets.Set("access", "token");
        }
        using var stage = new StageHost(new()
        {
            Painter = new DrawnFrame(), Sound = new HeardSounds(), DataFolder = folder, BuildFolder = folder, BeginsAnew = true,
        });
        Assert.Equal((0, null), (Settings.GetInt("level"), Secrets.Get("access")));
    }

    [Fact]
    public void A_damaged_file_is_set_aside()
    {
        Settings.Set("coins", 500);
        Settings.Close();
        var file = Path.Combine(folder, "settings.db");
        var damaged = new byte[5000];
        // 5000 bytes that are no database. Opening must move them aside, report one error and
        // start empty, which is why coins then gives its default of 1.
        Array.Fill(damaged, (byte)'x');
        File.WriteAllBytes(file, damaged);
        Settings.Open(folder);
        Assert.Contains("settings.db.damaged", Assert.Single(errors));
        Assert.Equal(1, Settings.GetInt("coins", 1));
        Settings.Set("coins", 2);
        StartAgain();
        Assert.Equal(2, Settings.GetInt("coins"));
        // The damaged file is kept byte for byte, even after new values have been written.
        Assert.Equal(damaged, File.ReadAllBytes(file + ".damaged"));
    }

    /// <summary>As another program does, until it is closed.</summary>
    Database LockTheFile()
    {
        var other = new Database(Path.Combine(folder, "settings.db"), "");
        // The transaction is never ended, so the lock holds until Close.
        other.Run("PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE");
        return other;
    }

    [Fact]
    public void A_file_that_cannot_be_opened_now_ends_the_start_and_stays_as_it_is()
    {
        Settings.Set("level", 18);
        Settings.Close();
        var other = LockTheFile();
        // Being locked is not being damaged: the start fails instead of setting the file aside,
        // and so the 18 is still there once the lock is gone.
        Assert.Throws<InvalidDataException>(() => new TestStage(data: folder));
        other.Close();
        using (new TestStage(data: folder)) Assert.Equal(18, Settings.GetInt("level"));
    }

    [Fact]
    public void What_could_not_be_written_is_told_of_and_written_at_the_end()
    {
        Settings.Close();
        using (var stage = new TestStage(data: folder, content: Content.FindFolder()) { ExpectsErrors = true })
        {
            // A folder in the place of the file makes writing fail. It can be created because
            // nothing has been written yet and so no file exists; otherwise this line would throw.
            var inTheWay = Directory.CreateDirectory(Path.Combine(folder, "settings.db"));
            Settings.Set("level", 19);
            Settings.Flush();
            stage.Step();
            Assert.Contains(stage.Drawn.Texts, text => text.Text == "Your progress cannot be saved");
            // Removed while the stage is still open, so that the last write, made as the stage
            // closes, can succeed.
            inTheWay.Delete();
        }
        Assert.False(Settings.IsUnsaved);
        Settings.Open(folder);
        Assert.Equal(19, Settings.GetInt("level"));
    }

    [Fact]
    public void Writes_that_fail_now_and_then_are_told_of_once()
    {
        Settings.Close();
        using var stage = new TestStage(data: folder) { ExpectsErrors = true };
        // Written first so that the table exists for the trigger below.
        Settings.Set("level", 0);
        Settings.Flush();
        using var other = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(folder, "settings.db")};Pooling=False");
        other.Open();
        using var refuse = other.CreateCommand();
        // Refuses odd values only. Levels 1 and 3 fail while 2 and 4 are written, so a success
        // lies between the two failures, and still only one error may be told.
        refuse.CommandText = "CREATE TRIGGER odd BEFORE INSERT ON settings WHEN NEW.value % 2 BEGIN SELECT RAISE(FAIL, 'the disk is full'); END";
        refuse.ExecuteNonQuery();
        for (var level = 1; level <= 4; level++)
        {
            Settings.Set("level", level);
            Settings.Flush();
            stage.Step();
        }
        Assert.Single(stage.Errors);
    }

    /// <summary>
    /// Shared by the writer and by the test that checks what it left.
    /// </summary>
    const int Kept = 52;

    /// <summary>A wipe and its write-back in every frame, until the process is killed. Run by the test below.</summary>
    [Fact(Explicit = true)]
    public void Writes_until_it_is_killed()
    {
        Settings.Close();
        Settings.Open(Environment.GetEnvironmentVariable("SETTINGS_FOLDER")!);
        // Goes on from the round found in the file, so numbers grow from one kill to the next.
        var round = Settings.GetInt("key0");
        var first = round + 1;
        for (var until = Clock.Utc.AddSeconds(20); Clock.Utc < until; Settings.EndFrame())
        {
            round++;
            Settings.DeleteAll();
            Settings.Set("round" + round, round);
            for (var i = 0; i < Kept; i++) Settings.Set("key" + i, round);
            // Only the first round is flushed and announced. "writing" thus tells the other
            // process that one new round is in the file; later rounds rely on EndFrame, which runs
            // after continue as well.
            if (round > first) continue;
            Settings.Flush();
            Console.WriteLine("writing");
        }
        Assert.Fail("nobody killed it");
    }

    [Fact]
    public void A_killed_game_leaves_all_old_or_all_new_values()
    {
        Settings.Close();
        var last = 0;
        for (var kill = 0; kill < 8; kill++)
        {
            // The last argument grows from 20 to 139 over the eight runs, so that they do not all
            // end alike.
            KilledProcess.Run<SettingsTests>(nameof(Writes_until_it_is_killed), ("SETTINGS_FOLDER", folder), "writing", 20 + kill * 17);

            Settings.Open(folder);
            var round = Settings.GetInt("key0");
            // Must have grown, since the writer flushes a full round before it says "writing".
            Assert.True(round > last, $"round {round} after {last}");
            for (var i = 0; i < Kept; i++) Assert.Equal(round, Settings.GetInt("key" + i));
            // Each round wipes everything and adds a key with its own number. Finding this round's
            // key without the one before shows that wipe and new values arrived together.
            Assert.True(Settings.Has("round" + round) && !Settings.Has("round" + (round - 1)));
            Settings.Close();
            last = round;
        }
        Settings.Open(folder);
        Assert.Empty(errors);
    }
}
