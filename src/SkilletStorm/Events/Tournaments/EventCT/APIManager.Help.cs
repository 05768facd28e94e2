using KD.Event.Common;

namespace EventCT;

// What a tournament is about.
public static partial class APIManager
{
    public static void ShowHelp(UIHelpInfor help, EventCountType countedBy, int restaurant)
    {
        help.SetUpText1("Event/ev_ct_rest_doing", values: new Dictionary<string, string> { ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restaurant) });
        help.SetUpText2("Event/ev_ct_help_" + countedBy);
        help.SetUpText3("Event/event_kr_help_text3");
        help.SetUpSprite(Content.Get<Sprite>($"iconEvent/res{DataUtils.Key(restaurant)}") ?? Content.Get<Sprite>("iconEvent/icon-default"), GetIcon(countedBy));
        help.SetupSprite3(Content.Get<Sprite>("rirarerEdedu/box3"));
        help.Show();
    }

    public static void ShowChampionHelp(UIHelpInfor help)
    {
        help.SetUpText1("Event/ev_ct_champions_1");
        help.SetUpText2("Event/ev_ct_champions_2");
        help.SetUpText3("Event/ev_ct_champions_3");
        help.SetUpSprite(Content.Get<Sprite>("iconEvent/cup_gold"), Content.Get<Sprite>("iconEvent/crown"));
        help.SetupSprite3(Content.Get<Sprite>("rirarerEdedu/hopqua3"));
        help.Show();
    }
}
