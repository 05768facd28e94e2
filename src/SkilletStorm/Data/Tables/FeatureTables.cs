/*
 * Holds the tables behind bonuses, achievements, quests, teams, news and events, with records they
 * are made of. With one type argument the JSON file has the shape of the table itself; with two,
 * the second is the file's shape and Take moves its content into the table. Take may get null,
 * which then ends up in the table, so readers of nullable members have to check. Beyond storing,
 * Take filters the achievements, picks out two news pages and passes the special event on to its
 * manager.
 */
using System.Text.Json;

namespace SkilletStorm;

public sealed class TableDailyBonus : Table<TableDailyBonus, DailyBonusData[]>, ITable
{
    public static string TABLE_NAME => "table_daily_bonus.json";

    /// <summary>
    /// Null until Take has run, and after a file that holds only null.
    /// </summary>
    public DailyBonusData[]? datas;

    protected override void Take(DailyBonusData[]? file) => datas = file;
}

public sealed class TableHappiness : Table<TableHappiness>, ITable
{
    public static string TABLE_NAME => "table_happiness.json";

    public HappinessData[] taskDatas = [];
    public List<StreakHappinessData> streakData = [];
    public int[] listForceRandom = [];
}

/// <summary>The achievements: all of them, and those that are not hidden.</summary>
public sealed class TableAchievement : Table<TableAchievement, List<AchievementModel>>, ITable
{
    public static string TABLE_NAME => "table_achievement.json";

    public List<AchievementModel>? datas;
    public List<AchievementModel>? datasFull;

    protected override void Take(List<AchievementModel>? file)
    {
        datasFull = file;
        // Anything but 1 counts as shown. With hide values 0, 1, 0 datasFull has three entries and
        // datas the first and third, in the same order. The two lists share their records, so a
        // change to a record shows in both.
        datas = file?.FindAll(achievement => achievement.hide != 1);
    }
}

public sealed class TableStarGift : Table<TableStarGift>, ITable
{
    public static string TABLE_NAME => "table_star_gift.json";

    public List<StarGiftBoxModel> rest1 = []; // the boxes of the first restaurant
    public List<StarGiftBoxModel> restAll = []; // those of all others
}

public sealed class TableDailyQuest : Table<TableDailyQuest>, ITable
{
    public static string TABLE_NAME => "table_daily_quest.json";

    public int progressInterval = 604800;
    public int progressIntervalOld = 604800;
    public int watchAdTimes = 2;
    public int watchAdResetInterval = 120;
    public int costNewQuest = 5;
    public List<DailyQuestData> config = [];
    public List<DailyQuestDifficulty> diff_config = [];
    public List<int> upgrade_task_ids = [3, 16];

    // Nothing reads these.
    public int dailyQuestInterval = 360;
    public int defaultTaskId = 12;
}

/// <summary>A daily quest. Each slot hands out a chain of three, the third of which is the last of the day.</summary>
public sealed class DailyQuestData
{
    public int id;
    public int score;
    public DailyQuestAction action;
    public int action_params;
    public int exclude_key;
    public int exclude_rest_id;
    public int level_left;
    public int level_start;
    public int hide;
    public int mode;
    public int type;
    public string? name;
    public int one_time;
    public List<GameRewardItem> reward = [];
    public int group_id;
    public int level = 1;
    public List<int> exclude_ids = [];

    public string? icon;

    /// <summary>
    /// Tells the place in the chain, not whether the player has finished the quest: levels 1 and 2
    /// give false, 3 gives true. A level that the file leaves out is 1, the start of the chain.
    /// </summary>
    public bool IsCompleteTask() => level == 3;
}

/// <summary>A segment of the quests' points bar.</summary>
public sealed class DailyQuestDifficulty
{
    public int segment;
    public int easy;
    public int normal;
    public int hard;
    public int point;
    public int type;
    public List<GameRewardItem> reward = [];
}

/// <summary>The daily tasks and the box for seven complete days.</summary>
public sealed class TableDailyTask : Table<TableDailyTask, DailyTaskFile>, ITable
{
    public static string TABLE_NAME => "table_daily_task.json";

    public List<DailyModel>? listModel;
    public GameRewards? RewardBox;

    protected override void Take(DailyTaskFile? file)
    {
        // Both parts come from one file, and both are null when it is.
        listModel = file?.daily_data;
        RewardBox = file?.reward_box;
    }
}

public sealed class DailyTaskFile
{
    public List<DailyModel>? daily_data;
    public GameRewards? reward_box;
}

/// <summary>Teams and the help that their members give each other.</summary>
public sealed class TableSocial : Table<TableSocial>, ITable
{
    public static string TABLE_NAME => "table_social.json";

    public int totalMemberInTeam = 50;
    public int helpCoinRewards = 5;
    public int helpBoostCoinRewards = 200;
    public int restaurantUnlockRewards = 200;
    public int costGemCreateTeam = 10;
    public int timeBlockChatMsg = 5;
    /// <summary>
    /// By these values the total is helpCoinAmount times helpCoinTimes, 200 × 3 = 600. Nothing here
    /// computes it, so whoever changes one of the three should look at the others.
    /// </summary>
    public int helpCoinAmountTotal = 600;
    public int helpCoinAmount = 200;
    public int helpCoinTimes = 3;
    public int helpHeartTimes = 5;
    public int speedUpRequestTimeHeart = 3600;
    public int speedUpRequestTimeCoin = 3600;
    public int speedUpCostHeartTimeSecs = 900;
    public int speedUpCostHeartRate = 50;
    public int speedUpCostCoinTimeSecs = 900;
    public int speedUpCostCoinRate = 5;
    public int auto_popup_interval_day = 7;
    public int auto_popup_after_unlock_day = 1;
    public int auto_popup_invite_win_count = 1;
    public List<GameRewardItem> rewardHelpCoin = [];
    public List<GameRewardItem> rewardJoinTeam = [];
    public List<string> badWords = []; // of all languages

    // Nothing reads these.
    public int minLevelJoinTeam = 20;
    public int levelWinAutoInvitePopup = 1;
    public int speedUpRequestGemCost = 19;
}

public sealed class TableSocialAvatar : Table<TableSocialAvatar, List<SocialAvatarData>>, ITable
{
    public static string TABLE_NAME => "table_social_avatar.json";

    /// <summary>
    /// Empty before a file is taken, but null after one that holds only null, so the initial value
    /// does not spare the check.
    /// </summary>
    public List<SocialAvatarData>? config = [];

    protected override void Take(List<SocialAvatarData>? file) => config = file;
}

public sealed class TableSocialSticker : Table<TableSocialSticker, List<SocialStickerCate>>, ITable
{
    public static string TABLE_NAME => "table_social_sticker.json";

    public List<SocialStickerCate>? config = [];

    protected override void Take(List<SocialStickerCate>? file) => config = file;
}

/// <summary>
/// The files hold these as plain numbers, in the type of a page and of a sticker, so existing
/// values must keep their meaning.
/// </summary>
public enum STICKER_TYPE
{
    IMAGE = 0,
    SPINE = 1,
}

/// <summary>A page of stickers for the team chat.</summary>
public sealed class SocialStickerCate
{
    public int id;
    public string? name;
    public string? icon;
    public string? anim_name;
    public int type; // a STICKER_TYPE
    public int paid_pack;
    public string? product_id;
    public float price;
    public float scale = 1;
    public float pos_x;
    public float pos_y;
    public List<SocialSticker> items = [];
}

public sealed class SocialSticker
{
    public int id;
    public int type; // a STICKER_TYPE
    public string? resource;
    public float scale = 1;
    public float pos_x;
    public float pos_y;
    public string? anim_name;
}

public sealed class TableUserAvatar : Table<TableUserAvatar, List<UserAvatarData>>, ITable
{
    public static string TABLE_NAME => "table_user_avatar.json";

    public List<UserAvatarData>? config = [];

    /// <summary>
    /// Null when there is no such id or no list. Of several avatars with one id the first wins, as
    /// the search goes from the start.
    /// </summary>
    public UserAvatarData? GetUserAvatarData(int avatardId) => config?.Find(avatar => avatar.id == avatardId);

    protected override void Take(List<UserAvatarData>? file) => config = file;
}

public sealed class TableTrophy : Table<TableTrophy, List<ModelTrophy>>, ITable
{
    public static string TABLE_NAME => "table_trophy.json";

    public List<ModelTrophy>? datas;

    protected override void Take(List<ModelTrophy>? file) => datas = file;
}

/// <summary>News pages by name. Two of them have screens of their own.</summary>
public sealed class TableWhatNew : Table<TableWhatNew, Dictionary<string, JsonElement>>, ITable
{
    public static string TABLE_NAME => "table_what_new.json";

    /// <summary>
    /// The pages stay unread JSON, so one of another shape does not stop the file from being read;
    /// only the two named in Take are turned into records.
    /// </summary>
    public Dictionary<string, JsonElement>? datas = [];
    public ModelWhatNew? modelWhatNew;
    public ModelWhatNew? modelComingSoon;

    protected override void Take(Dictionary<string, JsonElement>? file)
    {
        // Has to come first, because Page looks in datas, not in file.
        datas = file;
        modelWhatNew = Page("what_new");
        modelComingSoon = Page("coming_soon");
    }

    /// <summary>
    /// A missing page gives null and is no error. A page whose JSON does not fit ModelWhatNew
    /// throws, and the exception leaves Take.
    /// </summary>
    ModelWhatNew? Page(string name) => datas != null && datas.TryGetValue(name, out var page) ? Json.Read<ModelWhatNew>(page.GetRawText()) : null;
}

public sealed class TableLanguage : Table<TableLanguage>, ITable
{
    public static string TABLE_NAME => "table_language.json";

    public LanguageData[] datas = [];
}

public sealed class TableRecommendBoost : Table<TableRecommendBoost, List<RecommendData>>, ITable
{
    public static string TABLE_NAME => "table_recommend_boost.json";

    public List<RecommendData>? config = [];

    protected override void Take(List<RecommendData>? file) => config = file;
}

/// <summary>The boosters that help with a kind of level goal, best first.</summary>
public sealed class RecommendData
{
    public int type;
    public List<BOOST_TYPE> recommend = [];
}

/// <summary>Coins for the third, fourth and fifth dish served in a row, as running totals.</summary>
public sealed class TableCombo : Table<TableCombo>, ITable
{
    public static string TABLE_NAME => "table_combo.json";

    /// <summary>
    /// Each entry includes those before it: totals of 2, 5 and 9 would mean 2 coins at first, then
    /// 3 more, then 4 more. It is empty until a file fills it, so an index needs a check.
    /// </summary>
    public int[] reward_combo = [];
}

public sealed class TableSpecialEvent : Table<TableSpecialEvent, EventSP.EventData>, ITable
{
    public static string TABLE_NAME => "table_special_event.json";

    public EventSP.EventData? data = new();

    protected override void Take(EventSP.EventData? file)
    {
        data = file;
        // The static manager gets the same object as data, null included, each time a file is
        // taken. When the build's tables replace the downloaded ones, it is therefore told again.
        EventSP.SpecialEventManager.SetEventData(file);
    }
}

public sealed class TableEventCollection : Table<TableEventCollection, List<EventCL.EventData>>, ITable
{
    public static string TABLE_NAME => "table_event_collection.json";

    /// <summary>
    /// EventCL.EventData is a type of its own, apart from those of EventSP and TsmEvent with the
    /// same name.
    /// </summary>
    public List<EventCL.EventData>? datas;

    protected override void Take(List<EventCL.EventData>? file) => datas = file;
}

public sealed class TableTsmEvent : Table<TableTsmEvent>, ITable
{
    public static string TABLE_NAME => "table_tsm_event.json";

    /// <summary>
    /// Null when the file leaves it out, unlike event_data, which then stays empty.
    /// </summary>
    public LevelConfigure? unlock_at;
    public List<TsmEvent.EventData> event_data = [];
}

/// <summary>Analytics events that the attribution service also gets.</summary>
public sealed class TableAdjustEvent : Table<TableAdjustEvent, List<AdjustController.AdjustEventCustom>>, ITable
{
    public static string TABLE_NAME => "table_adjust_event.json";

    /// <summary>
    /// Take sets it from the file's list, so the JSON reader does not have to fill this property
    /// itself.
    /// </summary>
    public List<AdjustController.AdjustEventCustom>? adjustEvents { get; set; }

    protected override void Take(List<AdjustController.AdjustEventCustom>? file) => adjustEvents = file;
}
