/*
 * Lists as data the ways a player gains something through the server, for a Trip to walk. A row
 * gives a name, a kind, request paths and delegates. The trip calls Prepare before it kills the
 * game for the first time, Come when the player goes to the place of the gift, and Do while he
 * plays, until it returns true. Since a kill follows Prepare, whatever Come needs must be on the
 * server, on the disk or in trip.Id.
 */
using SkilletStorm.Server;
using SkilletStorm.Server.Routes;
using SkilletStorm.Tests.Data;
using static SkilletStorm.Tests.Net.BadLine.Road.Kind;
using static SkilletStorm.Tests.Net.BadLine.Trip;

namespace SkilletStorm.Tests.Net.BadLine;

/// <summary>All roads of value. A new one is a row in one of the lists.</summary>
static partial class Roads
{
    public static IEnumerable<Road> All => [Save, Tour, .. Inbox, .. Teams, .. Tournaments, .. Races];

    /// <summary>
    /// Reads the count from the save that the server holds, not from the running game, so it lags
    /// until the save is pushed. It throws if that save has no gem entry.
    /// </summary>
    public static int GemsAtServer(Account player) => Json.Read<Dictionary<string, int>>(player.State<SavedGame>().Texts["cr_i"])![DataKey.CurrencyKey.PlayerGem];

    /// <summary>
    /// The comparison only turns the addition into a true result, which makes the trip stop calling
    /// Do: 100 gems become 107 once, also across restarts.
    /// </summary>
    public static readonly Road Save = new("the save", Gift, "user_sync_data")
    {
        Do = _ => (GameStage.Data.currency.Gems += 7) > 0,
        Count = trip => GemsAtServer(trip.Me),
    };

    static void Open<T>(string template, Action<T> then) where T : UIPopWindows => PopupManager.Instance.OpenPopupWindows(template, popup => then((T)popup!));

    static void Type(Component screen, string field, string text)
    {
        List<TextInput> fields = [];
        screen.Node.AllBelow(fields);
        fields.Find(found => found.Node.Name == field)?.Text = text;
    }

    static readonly Road[] Inbox =
    [
        new("a letter's gift", Gift, "email_user_get", "claim_gift")
        {
            // The letters come after the popup opens, so the click waits for the first item.
            Come = _ => Open<EmailController>("Prefabs/UI/Map/UIEmailBox", inbox => When(() => inbox.IsAlive() && inbox.Node.GetBelow<EmailItem>() != null, () =>
            {
                List<EmailItem> letters = [];
                inbox.Node.AllBelow(letters);
                letters.Find(letter => letter.Mail.id == 1)?.Node.Get<Button>()!.Click();
            })),
            Presses = ["btnClaim"],
        },
        new("the gift for an address", Gift, "gift_code")
        {
            Prepare = trip =>
            {
                EmailGiftCodeManager.SendEmail("ada@harbour.example", true, (_, _) => { });
                EmailGiftCodeManager.SetEmailInputtedV2();
                // The condition is never true, so this simply lets 30 seconds pass.
                trip.Wait(() => false, 30);
            },
            Come = _ => EmailGiftCodeManager.CanAutoPopupReward(null)(),
            Presses = ["btnClaim"],
        },
        new("a server popup's gift", Gift, "event_popup_get", "event_popup_claim")
        {
            Come = _ => EventPopupManager.Instance.StartDownloadEventPopupData(_ =>
            {
                if (EventPopupManager.eventPopupDatas?.Find(popup => popup.data?.Contains("lantern", StringComparison.Ordinal) == true) is { } festival)
                    Open<EventPopupController>("Prefabs/UI/Map/event_popup/ui_eventpopup_1_btn", popup => popup.Init(festival, POPUP_SHOW_TYPE.CLICK_OPEN));
            }),
            Presses = ["btnController0"],
        },
        new("invited friends", Gift, "get_my_invited", "invite_claim")
        {
            Prepare = trip => trip.Server.Do(() => trip.Server.Accounts.Add(trip.Stage.Now, "other", "Bruno").State<Invited>().By = trip.Me.Id),
            Come = _ =>
            {
                InviteManager.FetchInviteClaimData();
                When(InviteManager.CanShowInviteClaim, () => Open<InviteClaimController>("Prefabs/UI/Map/invite/UIInviteClaim", popup => popup.Init(InviteManager.listInvitedIds)));
            },
            Presses = ["btnCollect"],
        },
        new("a friend's code", Gift, "ref_claim")
        {
            Prepare = trip => trip.Server.Do(() => trip.Id = trip.Server.Accounts.Add(trip.Stage.Now, "other", "Bruno").Id),
            Come = trip => Open<ReferalController>("Prefabs/UI/Map/UIReferal", popup => Type(popup, "inputField", $"{trip.Id:x}")),
            Presses = ["btnClaim"],
        },
    ];
}
