using System.Globalization;

namespace SkilletStorm.Server.Routes;

/// <summary>A festival every weekend, and once a question. Their button, film and screen are downloaded like those of any event.</summary>
sealed class EventPopups : IRoutes
{
    const string Bundle = "popups/harbour", Picture = "pictures/festival.jpg";
    const int Survey = 9000, Festival = 9100, Month = 30 * 86400;

    public sealed class Gifts
    {
        public Dictionary<int, DateTime> Taken { get; set; } = [];
    }

    public void Map(Router router)
    {
        router.Post("event-popup/event_popup_get", call =>
        {
            ShareBundle(call.Server);
            return Reply.Ok(new[] { FestivalOf(call), SurveyOf(call) }.OfType<object>().ToList());
        });
        router.Post("event-popup/event_popup_callback", call =>
        {
            if (call.Int("event_id") == Survey) call.Account.State<Gifts>().Taken.TryAdd(Survey, call.Now);
            return Reply.Ok();
        });
        router.Post("event-popup/event_popup_claim", call =>
        {
            var (id, taken) = (call.Int("event_id"), call.Account.State<Gifts>().Taken);
            if (call.Text("reward_code") != "lantern") return Reply.Refuse(404);
            // Also when the festival is over by now: the game asks again if it did not hear the first yes.
            if (taken.ContainsKey(id)) return Reply.Refuse(409, msg: "UIPopup/already_claim_reward");
            if (id != FestivalId(call.Now)) return Reply.Refuse(404);
            taken.Add(id, call.Now);
            return Reply.Ok();
        });
    }

    /// <summary>Out of the game's own build, where there is one.</summary>
    static void ShareBundle(GameServer server)
    {
        if (!server.Files.Has(Bundle) && File.Exists(BundleFile)) server.Files.Add(Bundle, File.ReadAllBytes(BundleFile));
    }

    static string BundleFile => Path.Combine(Stage.Content.FindFolder(), "bundles", "eventpopup");

    /// <summary>A game keeps what it has fetched from an address, so the bundle of another build has another one.</summary>
    static string BundleAt(Call call) => $"{FileAt(call, Bundle)}?v={File.GetLastWriteTimeUtc(BundleFile).Ticks}";

    static bool HasBundle(Call call) => call.Server.Files.Has(Bundle);

    static string FileAt(Call call, string name) => $"{call.Server.Url}/files/{name}";

    /// <summary>From Friday to Sunday; each has a number of its own.</summary>
    static int FestivalId(DateTime now) => now.DayOfWeek is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday
        ? Festival + (int)(Monday(now) - DateTime.UnixEpoch).TotalDays / 7 : 0;

    static DateTime Monday(DateTime now) => now.Date.AddDays(-((int)now.DayOfWeek + 6) % 7);

    static object? FestivalOf(Call call) => FestivalId(call.Now) is not (> 0 and var id) || call.Account.State<Gifts>().Taken.ContainsKey(id) ? null : new
    {
        id, template_type = 4, check_type = 0, show_map_count = 2, img_url = FileAt(call, Picture),
        data = Json.Write(new
        {
            title = "EventPopup/FESTIVAL_TITLE", text = "EventPopup/FESTIVAL",
            btnCfg = new { btn0_color = 1, btn0_text = "EventPopup/FESTIVAL_GIFT", btn0_action = 6, btn1_color = 0, btn1_text = "EventPopup/FESTIVAL_LATER", btn1_action = 8 },
            keyValueCfg = new object[] { new { key = "reward_code", value = "lantern" }, new { key = "reward", value = """[{"type":1,"quantity":10},{"type":3,"quantity":1}]""" } },
        }),
        show_condition = Json.Write(new
        {
            unlockAtResId = 1, unlockAtLvl = 13, show_limit_per_day = 1, set_key_claim = TakenKey(call, id), dont_show_has_keys = new[] { TakenKey(call, id) },
            video_url = HasBundle(call) ? BundleAt(call) : "",
            count_down_to = Monday(call.Now).AddDays(7).ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture),
            button_bundle_url = HasBundle(call) ? BundleAt(call) : "", button_bundle_name = "FestivalButton",
        }),
    };

    /// <summary>The device keeps it, and the next player on it has a gift of his own.</summary>
    static string TakenKey(Call call, int festival) => $"festival_{festival}_{call.Account.Id}";

    static object? SurveyOf(Call call) => !HasBundle(call) || call.Account.State<Gifts>().Taken.ContainsKey(Survey) ? null : new
    {
        id = Survey, template_type = 0, check_type = 0, asset_url = BundleAt(call), bundle_name = "UISurvey", show_map_count = 2,
        show_condition = Json.Write(new { unlockAtResId = 2, unlockAtLvl = 17, show_after_seconds = Month }),
    };
}
