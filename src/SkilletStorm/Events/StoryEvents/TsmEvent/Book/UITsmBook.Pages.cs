/*
 * Builds the pages from the records of Get3LastEvents and decides which one lies open. SetupPages
 * makes an intro page and an item page for each meal; their bookPageId counts from 1 and equals
 * the book.CurrentPaper at which both are seen. MoveToActivePageWithGiftBoxFirst then offers the
 * open gifts of earlier events, passing itself on as the callback, until only the active page is
 * left to show. Cooking runs from OnClickBtnCook through the inherited Cook to the intro page's
 * animation and its gift.
 */
using KD.Event.Common;

namespace TsmEvent;

// The pages, and cooking.
public sealed partial class UITsmBook
{
    [FromTemplate] BookView book = null!;

    // The pages are made of copies of these.
    [FromTemplate] UITsmBookIntroPage introPageObj = null!;
    [FromTemplate] UITsmBookItemPage itemPageObj = null!;
    [FromTemplate] Node comingSoonPageObj = null!;

    /// <summary>Page 1 is the first of these.</summary>
    readonly List<(UITsmBookIntroPage Intro, UITsmBookItemPage Items)> bookPages = [];

    public void SetupPages()
    {
        // This runs again after a download or a change of meal, so the old copies must go first or
        // they would stay among the new ones.
        foreach (var page in bookPages.SelectMany(pages => new Component[] { pages.Intro, pages.Items })) page.Node.Destroy();
        bookPages.Clear();
        foreach (var record in EventManager.Get3LastEvents())
        {
            // A record without a meal or a final item gets no page. Page numbers still have no
            // gaps, as they come from the length of bookPages.
            if (EventManager.FindMeal(record.bundle_id) is not { final_item: not null } meal) continue;
            var (intro, items) = (introPageObj.Node.Copy(book.Pages).Get<UITsmBookIntroPage>()!, itemPageObj.Node.Copy(book.Pages).Get<UITsmBookItemPage>()!);
            bookPages.Add((intro, items));
            intro.bookPageId = items.bookPageId = bookPages.Count;
            intro.Node.Active = items.Node.Active = true;
            // The item page goes first: Init of an active intro page counts the ingredients and
            // has the item page switch its buttons, which needs the item page's data. For the same
            // reason both are in bookPages and numbered by now.
            items.Init(record.event_id, meal, record.event_id == eventID);
            intro.Init(record.event_id, meal, record.event_id == eventID);
        }
        // Every leaf has the ingredients of a meal in front, and the next meal on its back.
        book.MayTurnBack = paper => paper > 1;
        // Two meals give three papers: nothing and intro 1, items 1 and intro 2, items 2 and the
        // coming soon page. At paper 2, intro 2 lies on the left and items 2 on the right.
        book.SetPapers([
            new(null, bookPages.FirstOrDefault().Intro?.Node),
            .. bookPages.Select((pages, index) => new Paper(pages.Items.Node, index + 1 < bookPages.Count ? bookPages[index + 1].Intro.Node : comingSoonPageObj)),
        ]);
        book.Turning.Clear();
        book.Turning.Add(HideRewardInfor);
        book.Turned.Clear();
        book.Turned.Add(ShowBookmark);
    }

    /// <summary>
    /// A page out of range, 0 included, gives a pair of nulls and so null.
    /// </summary>
    public UITsmBookIntroPage? GetIntroPage(int page) => bookPages.ElementAtOrDefault(page - 1).Intro;
    public UITsmBookItemPage? GetBookItemPage(int page) => bookPages.ElementAtOrDefault(page - 1).Items;
    public UITsmBookIntroPage? GetCurrentIntroPage() => GetIntroPage(book.CurrentPaper);
    public UITsmBookItemPage? GetCurrentItemPage() => GetBookItemPage(book.CurrentPaper);

    void OnClickBtnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        MoveToActivePageWithGiftBoxFirst();
    }

    /// <summary>Only when it leads anywhere.</summary>
    void ShowBookmark() => btnStart.Node.Active = GetCurrentIntroPage()?.isActive != true;

    /// <summary>The gifts of earlier events come first, one after the other.</summary>
    public void MoveToActivePageWithGiftBoxFirst()
    {
        if (!this.IsAlive()) return;
        foreach (var (intro, items) in bookPages)
        {
            // Ingredient gifts are tried before the gift of the meal, and the second is not asked
            // for when the first was found. The loop stops at the first gift; claiming it starts
            // the search anew.
            if (intro.isActive || !items.AutoPopGiftBoxIfUnClaimItem(MoveToActivePageWithGiftBoxFirst)
                && !intro.AutoPopFinishGiftBoxIfUnClaim(MoveToActivePageWithGiftBoxFirst)) continue;
            book.CurrentPaper = intro.bookPageId;
            intro.EnterState(UITsmBookIntroPage.LayoutType.Finish);
            ShowBookmark();
            return;
        }
        MoveToActivePage();
        GetCurrentItemPage()?.ShowNews();
    }

    public void MoveToActivePage()
    {
        // Without an active page, Find gives a pair of nulls and the last page is opened.
        book.CurrentPaper = bookPages.Find(pages => pages.Intro.isActive).Intro?.bookPageId ?? bookPages.Count;
        ShowBookmark();
    }

    /// <summary>The ingredients fly into the pot, the secret comes out, and there is a gift.</summary>
    public override void OnClickBtnCook()
    {
        if (GetCurrentIntroPage() is { } meal) Cook(GetCurrentItemPage()!, meal.Food, meal.PlayAnimFinish, () => meal.ShowGiftBoxFinished(null));
    }

    public override void UpdateAllItemProgressBar(UITsmBookItemPage items, bool playAnim) => GetIntroPage(items.bookPageId)?.UpdateAllItemProgressBar(playAnim);
}
