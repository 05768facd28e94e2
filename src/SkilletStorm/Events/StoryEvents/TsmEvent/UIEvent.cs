/*
 * Shows one meal with its story, ingredients and progress, and lets the player cook it. Init fills
 * the screen from the given EventData; the cook button then hands Cook the reveal animation and
 * the gift step. The gift goes through EventManager, which records the claim, and the bar is
 * marked done when the gift has been taken.
 */
using KD.Event.Common;

namespace TsmEvent;

/// <summary>The present meal on one screen, without the book around it.</summary>
public sealed class UIEvent : MealScreen
{
    public const string Template = "Prefabs/UI/Map/UITsmEvent";
    const float CountSeconds = 1, StoryLingers = 0.15f;

    [FromTemplate] Label txtTitle = null!, txtContent = null!;
    [FromTemplate] Image imgFood = null!;
    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] ProgressBar progressBar = null!;
    [FromTemplate] UITsmBookItemPage itemPage = null!;

    public EventData eventData { get; private set; } = null!;

    public void Init(EventData data)
    {
        // Comes first, as SetupUi and the progress count below read this field.
        eventData = data;
        StartUpdateTimeText();
        itemPage.Init(eventID, data, true);
        SetupUi();
        UpdateAllItemProgressBar(itemPage, false);
        itemPage.ShowNews();
    }

    void SetupUi()
    {
        var meal = DataUtils.Key(eventData.bundle_id);
        // A meal without its own title gets a key built from its bundle id; the content does the
        // same.
        txtTitle.SetTextI18n(string.IsNullOrEmpty(eventData.title) ? "TSMEvent/title_" + meal : eventData.title);
        txtContent.SetTextI18n(string.IsNullOrEmpty(eventData.content) ? "TSMEvent/content_" + meal : eventData.content);
        progressBar.SetUpData(eventID, eventData.final_item!);
        ShowFood(EventManager.IsClaimed(eventID, eventData.final_item));
    }

    void ShowFood(bool isCooked) => imgFood.Sprite = ResourceManager.LoadSprite(eventData.bundle_id, isCooked ? eventData.image_food_show : eventData.image_food_hide);

    /// <summary>
    /// Without animation the count takes 0 seconds; with it, one. CheckShowBtnCook goes along as
    /// the callback.
    /// </summary>
    public override void UpdateAllItemProgressBar(UITsmBookItemPage items, bool playAnim) =>
        progressBar.Count(eventID, eventData, playAnim ? CountSeconds : 0, items.CheckShowBtnCook);

    public override void OnClickBtnCook() => Cook(itemPage, imgFood.Node, PlayAnimFinish, ShowGiftBoxFinished);

    void PlayAnimFinish(Action finishCallBack)
    {
        EventManager.Log(this, nameof(PlayAnimFinish));
        // Passes true instead of asking IsClaimed, because the claim is written only in the gift
        // step.
        ShowFood(true);
        DishReveal.Play(imgFood.Node, txtTitle.Node, scrollRect, StoryLingers).Finally(finishCallBack);
    }

    void ShowGiftBoxFinished()
    {
        EventManager.Log(this, nameof(ShowGiftBoxFinished));
        EventManager.ShowGiftBoxFinished(eventID, eventData, progressBar.Gift, () =>
        {
            // The screen may be gone by the time the gift is taken; the claim is already saved, so
            // only the bar is left out.
            if (this.IsAlive()) progressBar.SetDone(true, true);
        });
    }
}
