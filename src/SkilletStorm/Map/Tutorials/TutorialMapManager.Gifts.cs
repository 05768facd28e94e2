/*
 * Hands out the rewards that belong to lessons: gift boxes, the thanks for a rating and the gems
 * for a booster pack. The boxes carry the continuation of the lesson, which runs when they are
 * taken. Gems are credited at once, and their flight to the top bar is only for show.
 */
using Gameplay;

namespace SkilletStorm;

// What the chef gives in a lesson.
public sealed partial class TutorialMapManager
{
    const int BoxOrder = 20;
    const float GemFlySeconds = 0.6f, GemVeil = 0.4f, GemStaysSeconds = 3;

    static void GiveBox(GameRewards? reward, string reason, Action? onClaim)
    {
        // Without a configured reward the continuation still has to run, or the lesson would stop
        // here.
        if (reward == null) onClaim?.Invoke();
        else UIUtils.CreateGiftBox(new(reward.config, reason) { TopLayerOrder = BoxOrder, OnTaken = onClaim });
    }

    /// <summary>Whatever the answer was. The chef makes room for the box, so nobody is paid twice.</summary>
    static void ThankForAnswer()
    {
        UIFocusHelper.Instance.HideForcus();
        TutorialManager.Hide(null, false);
        // Marked before the box opens, so the lesson counts as done even if the box is never
        // taken.
        Done.SetInt(Rating, 1);
        GiveBox(GameConfigManager.Instance.tableGlobal.reward_tut_rate, "RATE", Instance.ActiveTutorial);
    }

    /// <summary>The gems that a pack of the booster costs.</summary>
    public static void RewardForBuyBoost(BOOST_TYPE boostType)
    {
        // A booster without a configuration gives 0 gems.
        var gems = GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(boostType, true)?.PackPrice ?? 0;
        UITopbarManager.Instance?.ShowTopBarGem();
        DataManager.GetDataModel().currency.AddGem(gems,
            new() { ["change_type"] = "REWARD_BUY_BOOST", ["detail"] = boostType.ToString(), ["boost_type"] = boostType.ToString() }, false);
        // Without a gem icon to fly to, or without a flight, the landing is carried out at once so
        // that the top bar is still refreshed.
        if (UITopbarManager.Instance?.TopBarMap?.iconGem is not { } end || EffectUtils.CreatOneItemCollect(TutorialManager.GetBubblePosition(), end.Node,
            new() { type = (int)REWARD_TYPE.GEM, quantity = gems }, GemFlySeconds, null, OnLanded, false, false, false, false) is not { } flight)
        {
            OnLanded();
            return;
        }
        flight.SetAlphaBlur(GemVeil);
        Tween.Delay(GemStaysSeconds, () => flight.Node.Destroy()).InRealTime().For(flight);

        static void OnLanded()
        {
            UITopbarManager.Instance?.TopBarMap?.ZoomGemTopbar();
            // The gems were added before the flight, so the event carries a change of 0 and just
            // makes listeners refresh.
            DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
            UITopbarManager.Instance?.UpdateTopBarState();
        }
    }
}
