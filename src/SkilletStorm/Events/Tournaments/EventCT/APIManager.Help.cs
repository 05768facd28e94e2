/*
 * Fills the help screen of a tournament, and that of the board of the best, with steps whose texts
 * and pictures belong together by position.
 */
using KD.Event.Common;

namespace EventCT;

// What a tournament is about.
public static partial class APIManager
{
    public static void ShowHelp(UIHelpInfor help, EventCountType countedBy, int restaurant)
    {
        // A restaurant without a picture of its own gets the default icon. The second step depends
        // on what is counted: for Coin its key ends in "Coin".
        help.Show(["Event/ev_ct_rest_doing", "Event/ev_ct_help_" + countedBy, "Event/event_kr_help_text3"],
            [Content.Get<Sprite>($"iconEvent/res{DataUtils.Key(restaurant)}") ?? Content.Get<Sprite>("iconEvent/icon-default"), GetIcon(countedBy),
                Content.Get<Sprite>("rirarerEdedu/box3")],
            new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });
    }

    public static void ShowChampionHelp(UIHelpInfor help) => help.Show(step => $"Event/ev_ct_champions_{step}",
        [Content.Get<Sprite>("iconEvent/cup_gold"), Content.Get<Sprite>("iconEvent/crown"), Content.Get<Sprite>("rirarerEdedu/hopqua3")]);
}
