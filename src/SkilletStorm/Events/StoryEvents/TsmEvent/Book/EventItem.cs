/*
 * Shows one ingredient of the book with its score, its gift and a mark once it is done. Init has
 * to come first, as it sets the page and the data by which the saved record is found. ShowNews
 * then counts from the score last seen up to the present one, and CheckForGiftBoxIfNeeded hands
 * out the gift of a complete ingredient. In the saved record a prev_score below 0 means that there
 * is nothing new to count.
 */
using System.Globalization;

namespace TsmEvent;

/// <summary>An ingredient in the book: how much of it there is, and its gift.</summary>
public sealed class EventItem : Component
{
    const float Counts = 0.7f;

    [FromTemplate] Button btnGift = null!;
    [FromTemplate] Label txtScore = null!, txtName = null!;
    [FromTemplate] Image imgIcon = null!, imgDone = null!, imgGiftBox = null!;
    [FromTemplate] Node progressRoot = null!;
    [FromTemplate] UIProgressBar progressBar = null!;
    [FromTemplate] ChangeColorTextByProgressBar changColortextControll = null!;

    UITsmBookItemPage itemPage = null!;

    public ItemData itemData { get; private set; } = null!;
    public Vector3 imgIconPos => imgIcon.Node.WorldPosition;

    static DataTsmEvent Stored => DataManager.GetDataModel().dataTsmEvent;
    ModelDataChild Saved => Stored.GetModel(itemPage.eventID, itemData.item_id);

    protected override void OnCreated() => btnGift.Clicked.Add(() => itemPage.Host.ShowRewardInfor(btnGift.Node, new(itemData.rewards)));

    public void Init(UITsmBookItemPage itemPage, ItemData data, bool isActive)
    {
        (this.itemPage, itemData) = (itemPage, data);
        var meal = itemPage.eventData.bundle_id;
        txtName.SetTextI18n(string.IsNullOrEmpty(data.item_name) ? string.Create(CultureInfo.InvariantCulture, $"TSMEvent/item_name{meal}_{data.item_id}") : data.item_name);
        imgIcon.Sprite = ResourceManager.LoadSprite(meal, data.image);
        RirarerEdedu.EventManager.LoadSprite(GiftBoxEventReward.GetBoxName((BoxTypeEvent)data.gift_box_type), gift => imgGiftBox.Sprite = gift);
        var saved = Saved;
        // Starts from the old score while news is waiting, so that ShowNews can count up from it:
        // with prev_score 3 and score 8 it shows 3, with prev_score -1 it shows 8.
        ShowScore(saved.prev_score < 0 ? saved.score : saved.prev_score);
        // Goes by the new score even while the old one is shown, since the count ends there: 9
        // gives 0.41, 10 gives 0.3.
        changColortextControll.processValue = saved.score > 9 ? 0.3f : 0.41f; // two digits begin further left
        SetUpUiDone(!isActive || saved.claim == 1, false);
    }

    void ShowScore(float score)
    {
        // Fractions occur while counting. At 3.7 of 10 the text says 3, while the bar is already
        // filled to 0.37.
        txtScore.Text = $"{((int)score).ToShown()}/{itemData.score.ToShown()}";
        progressBar.FillAmount = score / itemData.score;
    }

    public void SetUpUiDone(bool isDone, bool playAnimDone, Action? callback = null)
    {
        progressRoot.Active = btnGift.Node.Active = !isDone;
        ProgressBar.Reveal(imgDone, isDone, playAnimDone, callback);
    }

    /// <summary>Counts up what levels have brought since the book was open last.</summary>
    /// <returns>Whether there was anything.</returns>
    public bool ShowNews(Action onDone)
    {
        var saved = Saved;
        // onDone is not called in this case, so the caller has to go on by itself.
        if (saved.prev_score < 0) return false;
        UIUtils.CountNumberAnim(saved.prev_score, saved.score, Counts, ShowScore, () =>
        {
            // The news is marked as seen only at the end of the count, so one that is broken off
            // is still there next time. Saving comes before the check for a living item, because
            // the mark must be kept even if the item has gone.
            saved.prev_score = -1;
            Stored.SetModel(itemPage.eventID, saved);
            if (!this.IsAlive()) return;
            // For an ingredient that is now complete, onDone is passed on to the reveal of the
            // done mark. Otherwise it runs at once.
            if (saved.score >= itemData.score) SetUpUiDone(true, true, onDone);
            else onDone();
        }).For(this).InRealTime();
        return true;
    }

    /// <summary>Takes the gift of an ingredient that is complete.</summary>
    public bool CheckForGiftBoxIfNeeded(Action? claimCallBack)
    {
        // Already claimed or not yet complete: nothing opens, and claimCallBack does not run.
        if (EventManager.IsClaimed(itemPage.eventID, itemData) || !EventManager.IsComplete(itemPage.eventID, itemData)) return false;
        EventManager.ShowGiftBoxItem(itemData, itemPage.eventID, nameof(EVENT_NAME.EVEMT_TSM_REWARD_ITEM), () =>
        {
            // Only the refresh of the page needs the item alive. claimCallBack runs either way, so
            // whoever waits for it can go on.
            if (this.IsAlive()) itemPage.UpdateAllItemProgressBar(true);
            claimCallBack?.Invoke();
        }, btnGift.Node);
        SetUpUiDone(true, false);
        GameAnalyticManager.TrackEvent("Tsm_Claim_Item", new()
        {
            ["event_id"] = itemPage.eventID, ["event_bundle"] = itemPage.eventData.bundle_id, ["item_id"] = itemData.item_id,
        });
        return true;
    }
}
