namespace TsmEvent;

/// <summary>The right page of a meal: what it is made of.</summary>
public sealed class UITsmBookItemPage : Component
{
    const float Wide = 0.5f, ThirdAside = 15;

    [FromTemplate] Button btnInfor = null!, btnFind = null!, btnCook = null!;

    /// <summary>One ingredient; the page is made of its copies.</summary>
    [FromTemplate] EventItem item = null!;
    [FromTemplate] Node itemParent = null!;
    [FromTemplate] float itemWidth = 225, itemHeight = 272;
    [FromTemplate] Vector2 spacing = new(28, 25);

    public readonly List<EventItem> listEventItem = [];

    public int bookPageId { get; set; } = -1;
    public EventData eventData { get; private set; } = null!;
    public int eventID { get; private set; } = -1;
    public bool isActive { get; private set; }

    /// <summary>The book, or the screen of one event.</summary>
    public MealScreen Host => Node.GetAbove<MealScreen>()!;

    public bool CanCook => isActive && !EventManager.IsClaimed(eventID, eventData.final_item) && Array.TrueForAll(eventData.items, data => EventManager.IsClaimed(eventID, data));

    public void Init(int eventID, EventData eventData, bool isActive)
    {
        (this.eventID, this.eventData, this.isActive) = (eventID, eventData, isActive);
        btnFind.Clicked.Add(Host.PlayNextLevel);
        btnCook.Clicked.Add(OnClickBtnCook);
        btnInfor.Clicked.Add(Host.OnClickBtnInfor);
        if (!isActive) HideAllButtons();
        foreach (var data in eventData.items)
        {
            var copy = item.Node.Copy(itemParent).Get<EventItem>()!;
            copy.Node.Active = true;
            copy.Init(this, data, isActive);
            listEventItem.Add(copy);
        }
        RelayOut(listEventItem);
    }

    /// <summary>Two in a row; a third one alone stands in the middle.</summary>
    void RelayOut(List<EventItem> items)
    {
        itemParent.ExtraSize = new(2 * itemWidth + spacing.X, 2 * itemHeight + spacing.Y);
        for (var i = 0; i < items.Count; i++)
        {
            var (column, row) = (i % 2, i / 2);
            var x = items.Count == 3 && i == 2 ? itemWidth * Wide + ThirdAside : column * (itemWidth + spacing.X);
            items[i].Node.AnchorOffset = new(x, -row * (itemHeight + spacing.Y));
        }
    }

    public EventItem? TryGetItemByItemIndex(int index) => listEventItem.ElementAtOrDefault(index);

    public void HideAllButtons() => btnCook.Node.Active = btnFind.Node.Active = false;

    /// <summary>Levels bring ingredients; with all of them the player can cook.</summary>
    public void CheckShowBtnCook(bool collectAllItems)
    {
        var isCooked = EventManager.IsClaimed(eventID, eventData.final_item);
        btnFind.Node.Active = !collectAllItems;
        btnCook.Node.Active = collectAllItems && !isCooked;
        if (btnCook.Node.Active) Schedule(ShowHowToCook, 0);
    }

    void ShowHowToCook() => TutorialMapManager.Instance.CheckShowTutTsmEvent();

    /// <summary>What levels have brought since the last time, and then the gifts, one after the other.</summary>
    public void ShowNews()
    {
        var moving = 0;
        foreach (var shown in listEventItem)
            if (shown.ShowNews(() =>
            {
                if (--moving > 0 || !this.IsAlive()) return;
                Host.HideTouchBlock();
                ClaimNext();
            })) moving++;
        if (moving > 0) Host.ShowTouchBlock();
        else ClaimNext();
    }

    void ClaimNext() => AutoPopGiftBoxIfUnClaimItem(ClaimNext);

    /// <returns>Whether there was a gift to take.</returns>
    public bool AutoPopGiftBoxIfUnClaimItem(Action? claimCallBack) => this.IsAlive() && listEventItem.Exists(shown => shown.CheckForGiftBoxIfNeeded(claimCallBack));

    public void UpdateAllItemProgressBar(bool playAnim) => Host.UpdateAllItemProgressBar(this, playAnim);

    void OnClickBtnCook()
    {
        AudioManager.Instance.PlaySoundBtn();
        Host.OnClickBtnCook();
    }
}
