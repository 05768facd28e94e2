/*
 * Shows a meal as a secret or as a cooked dish, and counts its ingredients while its event is
 * active. Init relies on bookPageId being set and on the page being in the book's list, because it
 * finds the facing item page through them. EnterState sets the whole layout, while Reveal changes
 * only texts and pictures, so the cooking animation can call it and move the food itself.
 */
namespace TsmEvent;

/// <summary>The left page of a meal: a secret until it is cooked.</summary>
public sealed partial class UITsmBookIntroPage : Component
{
    public enum LayoutType { Normal, Finish }

    const float CountSeconds = 0.7f;

    [FromTemplate] Label txtPageNumber = null!, txtTitle = null!, txtContent = null!;
    [FromTemplate] Image imgFood = null!, imgQuestion = null!;
    [FromTemplate] Skeleton cookAnimation = null!;
    [FromTemplate] Node rectFoodObj = null!, contentObj = null!, mainItemObj = null!, hint = null!;
    [FromTemplate] ProgressBar progressBar = null!;
    [FromTemplate] UITsmDownloadPage downloadPage = null!;

    public int bookPageId { get; set; } = -1;
    public EventData eventData { get; private set; } = null!;
    public int eventID { get; private set; } = -1;
    public bool isActive { get; private set; }

    UITsmBookItemPage? ItemPage => UITsmBook.Instance?.GetBookItemPage(bookPageId);
    ItemData Meal => eventData.final_item!;
    /// <summary>
    /// The claim of the final item decides this, so a meal that was cooked but whose gift was not
    /// taken is set up as a secret again.
    /// </summary>
    bool IsCooked => EventManager.IsClaimed(eventID, Meal);

    public void Init(int eventID, EventData eventData, bool isActive)
    {
        (this.eventID, this.eventData, this.isActive) = (eventID, eventData, isActive);
        txtPageNumber.Text = DataUtils.Key(bookPageId);
        var hasPictures = ResourceManager.IsDownloaded(eventData.bundle_id);
        (mainItemObj.Active, downloadPage.Node.Active) = (hasPictures, !hasPictures);
        // Success rebuilds all pages, which destroys this one and puts a new copy with the
        // pictures in its place.
        if (!hasPictures) downloadPage.Init(ResourceManager.GetFileID(eventData.bundle_id), null, (isSuccess, _) =>
        {
            if (isSuccess) UITsmBook.Instance?.SetupPages();
        });
        SetupUi();
        // Must follow SetupUi, which switches the bar on for each meal not yet cooked; for earlier
        // events it is hidden again here.
        if (isActive) UpdateAllItemProgressBar(false);
        else HideProgressBar();
    }

    void SetupUi()
    {
        progressBar.SetUpData(eventID, Meal);
        EnterState(IsCooked ? LayoutType.Finish : LayoutType.Normal);
    }

    /// <summary>A cooked meal has its name, and its story below.</summary>
    public void EnterState(LayoutType type)
    {
        var isFinished = type == LayoutType.Finish;
        // The finished heights, 0 and 160, are those at which the cooking animations end, so a
        // page opened later looks like one just cooked.
        SetY(rectFoodObj, isFinished ? 0 : -93);
        SetY(imgFood.Node, isFinished ? 160 : 125);
        progressBar.Node.Active = !isFinished;
        Reveal(isFinished);
    }

    static void SetY(Node node, float y) => node.AnchorOffset = node.AnchorOffset with { Y = y };

    void Reveal(bool isKnown)
    {
        var meal = DataUtils.Key(eventData.bundle_id);
        // Secret meals share one title. The story is set in both cases, but contentObj keeps it
        // hidden until the meal is known.
        txtTitle.SetTextI18n("TSMEvent/title_" + (isKnown ? meal : "lock"));
        txtContent.SetTextI18n("TSMEvent/content_" + meal);
        contentObj.Active = isKnown;
        imgQuestion.Node.Active = hint.Active = !isKnown;
        imgFood.Sprite = ResourceManager.LoadSprite(eventData.bundle_id, isKnown ? eventData.image_food_show : eventData.image_food_hide);
    }

    void HideProgressBar() => progressBar.Node.Active = false;

    /// <summary>How many ingredients are there, and whether the player can cook.</summary>
    public void UpdateAllItemProgressBar(bool playAnim) => progressBar.Count(eventID, eventData, playAnim ? CountSeconds : 0, isComplete =>
    {
        // Pages of earlier events are left out, so their buttons stay hidden as the item page's
        // Init set them.
        if (isActive) ItemPage?.CheckShowBtnCook(isComplete);
    });
}
