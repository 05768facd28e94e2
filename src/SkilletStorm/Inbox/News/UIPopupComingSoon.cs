/*
 * Leads through the pages in popups, one at a time. InitBtnEvents wires the next buttons and the
 * optional offers, and UpdateUI writes the name of the restaurant to come. Each next button calls
 * Go, which skips the news if there is nothing to announce and closes the popup after the last
 * page.
 */
namespace SkilletStorm;

/// <summary>Every level there is has been won: thanks the player and tells which restaurant comes next.</summary>
public sealed class UIPopupComingSoon : UIPopWindows
{
    const string EmailChange = "Prefabs/UI/Map/UIEmailChange", EmailGift = "Prefabs/UI/Map/UIEmailGift";
    const int FirstOfNews = 1, Thanks = 3; // pages

    [FromTemplate] List<Node> popups = [];
    [FromTemplate] List<Button> btnNexts = [];
    [FromTemplate] Button btnEmail = null!, btnFace = null!, btnInstagram = null!;
    [FromTemplate] Label txtRestName = null!;

    static TableGlobal Table => GameConfigManager.Instance.tableGlobal;

    public override void InitBtnEvents()
    {
        for (var index = 0; index < btnNexts.Count; index++)
        {
            // The handlers need a copy for each round: a for loop has a single index variable, and
            // they would all see its last value. The first button leads to page 1.
            var next = index + 1;
            btnNexts[index].Clicked.Clear();
            btnNexts[index].Clicked.Add(() => Go(next));
        }
        var email = EmailGiftCodeManager.IsEmailInputed() || EmailGiftCodeManager.IsEmailInputtedV2() ? EmailChange : EmailGift;
        Offer(btnEmail, Table.enable_email_gift_code == 1 && PopupManager.HasTemplate(email), () => PopupManager.Instance.OpenPopupWindows(email));
        Offer(btnFace, !string.IsNullOrEmpty(Table.link_face), () => App.OpenLink(Table.link_face!));
        Offer(btnInstagram, !string.IsNullOrEmpty(Table.link_instagram), () => App.OpenLink(Table.link_instagram!));
    }

    /// <summary>
    /// Clearing first keeps a single handler if the buttons are set up again. A button whose target
    /// is missing is hidden.
    /// </summary>
    static void Offer(Button button, bool isThere, Action onClick)
    {
        button.Node.Active = isThere;
        button.Clicked.Clear();
        button.Clicked.Add(onClick);
    }

    public override void UpdateUI()
    {
        if (Announced() is { } next) txtRestName.Text = $"“{APIItemMapSupport.GetNameRestI18(next)}”";
    }

    /// <summary>The first place on the map that has no kitchen yet; on a finished map, the one that the table plans next, if any.</summary>
    static int? Announced()
    {
        foreach (var restaurant in APIItemMapSupport.ListIdMap)
            if (APIItemMapSupport.IsStillToCome(restaurant)) return restaurant;
        var known = APIItemMapSupport.ListIdMap.Count;
        // The table's list goes on where the map's ends: with 12 places on the map and 14 in the
        // table, this is entry 12, the thirteenth. With 12 or fewer in the table it is null.
        return known < Table.lstRest.Count ? Table.lstRest[known] : null;
    }

    public override void PlaySoundOpenPopup() => AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Congrat);

    void Go(int page)
    {
        // Leaps from page 1 to page 3, so page 2 is left out as well.
        if (page == FirstOfNews && Announced() == null) page = Thanks;
        if (page >= popups.Count)
        {
            OnClickBtnClose();
            return;
        }
        AudioManager.Instance.PlaySoundBtn();
        ShowPopup(page);
    }

    /// <summary>
    /// Pages count from 0; a number outside the list hides them all.
    /// </summary>
    public void ShowPopup(int id)
    {
        for (var index = 0; index < popups.Count; index++) popups[index].Active = index == id;
    }
}
