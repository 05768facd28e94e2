/*
 * Previews the special event with its postcards and the recipe book with its ingredients.
 * ShowPostcards and ShowRecipes write progress through the event managers and then open the
 * screen, so the screens read it as if it had been played. Both need current event data, which
 * they use without testing for null. The two end screens of the special event go through EndLevel
 * instead.
 */
using EventSP;

namespace SkilletStorm;

// The special event and the recipe book, at some of their moments.
public static partial class ScreenPreview
{
    static void AddStoryEvents()
    {
        mapPopups["UISpecialEvent"] = (25, () => ShowPostcards(0, 0));
        // Five levels are won and four cards turned, so the fifth card is still waiting.
        mapPopups["UISpecialEvent+card"] = (25, () => ShowPostcards(5, 4));
        mapPopups["UISpecialEvent+last"] = (25, () => ShowPostcards(8, 7));
        mapPopups["UISpecialEvent+begun"] = (25, () => ShowPostcards(5, 5));
        mapPopups["UISpecialEvent+other"] = (25, () =>
        {
            var data = SpecialEventManager.eventData!;
            // Moves the start back by one day more than the event's length: with repeat_days at 7
            // it began 8 days ago. Renew must follow, and ShowPostcards comes last, so that it
            // works on what Renew left.
            data.time_from = DateTimeUtils.ToStringFormatExact(TimeUtils.GetStableServerTime().AddDays(-data.repeat_days - 1));
            SpecialEventManager.Renew();
            ShowPostcards(8, 8);
        });
        mapPopups["UIIntroSpecialEvent"] = (25, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIIntroSpecialEvent"));
        mapPopups["UILetter"] = (25, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UILetter"));
        mapPopups["UILevelGoalSpecialEvent"] = (25, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UILevelGoalSpecialEvent", popup =>
            ((UILevelGoal)popup!).SetData(Gameplay.GameplayDataManager.Instance.GetSpecialLevel(1, 4)!.gameplay, 4)));
        mapPopups["UIRecipes"] = (25, () => ShowRecipes(false));
        mapPopups["UIRecipes+begun"] = (25, () => ShowRecipes(true, 3, 1, 2));
        mapPopups["UIRecipes+ready"] = (25, () => ShowRecipes(true, 9, 9, 9, 9));
        mapPopups["UIRecipes+cooked"] = (25, () => ShowRecipes(true, 9, 9, 9, 9, 9));
        mapPopups["UICollectEventCL"] = (25, () =>
        {
            var recipe = EventCL.EventManager.GetCurrentEventData()!;
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UICollectEventCL", popup => ((EventCL.UICollectEventCL)popup!).InitData(recipe.ingredient_datas[0], recipe));
        });
        mapPopups["UICollectIngredient"] = (25, () => PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UICollectIngredient",
            popup => ((EventCL.UICollectIngredient)popup!).InitData(EventCL.EventManager.GetCurrentEventData()!.ingredient_datas[0])));
        // The method is passed as EndLevel's middle step, so it runs with the level loaded and
        // before the end is handled.
        Openers["UIGameWinSpecial"] = () => EndLevel(true, SpecialEventManager.CachePlaySpecialEvent);
        Openers["UIGameLoseSpecial"] = () => EndLevel(false, SpecialEventManager.CachePlaySpecialEvent);
    }

    /// <param name="turned">The cards that the player has seen.</param>
    static void ShowPostcards(int won, int turned)
    {
        SpecialEventManager.eventData!.unlockLevel = new(1, 0, 1); // so that a level played from here leads back to the cards
        // Levels won and cards turned are kept apart. Where "won" is larger than "turned", the
        // difference is the number of cards not yet looked at.
        SpecialEventManager.SetLevel(won);
        // Levels count from 1. With "turned" at 0 nothing is marked; at 4, cards 1 to 4 are both
        // unlocked and claimed.
        for (var level = 1; level <= turned; level++)
        {
            SpecialEventManager.SetKeyUnlockCard(level);
            SpecialEventManager.SetKeyClaimGift(level);
        }
        PopupManager.Instance.OpenPopupWindows(UISpecialEvent.Template);
    }

    /// <param name="scores">Of the ingredients. A fifth means that the dish is cooked.</param>
    static void ShowRecipes(bool isKnown, params int[] scores)
    {
        var recipe = EventCL.EventManager.GetCurrentEventData()!;
        for (var i = 0; i < scores.Length; i++)
        {
            // Scores go to the ingredients in order, and an index past their end means the dish.
            // With 4 ingredients, a fifth score goes to final_ingredient, while 3 scores leave the
            // last ingredient untouched.
            var item = i < recipe.ingredient_datas.Count ? recipe.ingredient_datas[i] : recipe.final_ingredient;
            // AddScore gets an amount for the saved data, so it must come before the claim below.
            DataManager.GetDataModel().eventCollect.AddScore(recipe.event_id, item.id, scores[i]);
            // Only an item whose score here reaches its goal is claimed: with a goal of 5, a 9 is
            // claimed and a 3 is not.
            if (scores[i] >= item.goal_number) EventCL.EventManager.ClaimReward(item.id);
        }
        // Without this mark the recipe book counts as not yet shown for this event.
        if (isKnown) EventCL.EventManager.SetKeyShowPopupOneTime(recipe.event_id);
        WorldMapUIController.OpenRecipes(null, false);
    }
}
