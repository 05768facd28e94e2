/*
 * Reads an opened link and stores its address and the action named by its first query key, until a
 * feature checks for that action and resets it. Gift codes and invite labels are also handed to
 * their managers at once.
 */
namespace SkilletStorm;

/// <summary>Keeps what the last link asked for, until the feature that it belongs to takes it.</summary>
public sealed partial class GameManager
{
    const string NoLink = "[none]";

    public string deeplinkURL { get; set; } = "";
    public DEEP_LINK_ACTION deepLinkAction { get; set; }

    public bool IsDeepLinkForThisAction(DEEP_LINK_ACTION action) => deepLinkAction == action;
    public void ResetDeepLinkData() => (deepLinkAction, deeplinkURL) = (DEEP_LINK_ACTION.NONE, "");

    public void onDeepLinkActivated(string url)
    {
        deeplinkURL = url;
        // An empty link or one without a query leaves an action that is still waiting as it was.
        if (url is "" or NoLink) return;
        var parts = url.Split('?');
        if (parts.Length < 2) return;
        // Only the first key counts: "host?evt_ct=1" gives EVENT_CT, and an unknown key gives
        // NONE.
        deepLinkAction = parts[1].Split('=')[0] switch
        {
            "evt_ct" => DEEP_LINK_ACTION.EVENT_CT,
            "evt_vxk" => DEEP_LINK_ACTION.EVENT_VXK,
            "evt_wt" => DEEP_LINK_ACTION.EVENT_WORLD_TOUR,
            "evt_team_quest" => DEEP_LINK_ACTION.EVENT_TEAM_QUEST,
            "evt_top_secret" => DEEP_LINK_ACTION.EVENT_BOOK,
            "gift_code" => DEEP_LINK_ACTION.GIFT_CODE,
            _ => DEEP_LINK_ACTION.NONE,
        };
        if (deepLinkAction == DEEP_LINK_ACTION.GIFT_CODE) TakeGiftCode(url.Split('='));
        if (parts[1].StartsWith("label=", StringComparison.Ordinal)) InviteManager.SetInvitedByRefCode(Uri.UnescapeDataString(parts[1]["label=".Length..]));
    }

    /// <summary>scheme://host?gift_code=CODE&amp;email=ADDRESS</summary>
    static void TakeGiftCode(string[] pieces)
    {
        // Splitting at "=" leaves "CODE&email" in piece 1 and the address in piece 2. Without an
        // address there are fewer than three pieces, and the code is not taken.
        if (pieces.Length < 3) return;
        EmailGiftCodeManager.SetData(pieces[2], pieces[1].Split('&')[0]);
        MapController.Instance?.CanAutoPopLists();
    }
}
