/*
 * CheckShowWarning works out what the player stands to lose: the golden box, the coin bonus of the
 * winning streak and an ingredient of the current event. Each goes through Warn, which shows its
 * bubble and sets showWarning, the answer to the caller. A press on a bubble goes through Explain
 * to ShowBubbleInfor, which moves the one shared info bubble there and starts the timer that hides
 * it.
 */
using Gameplay;

namespace SkilletStorm;

/// <summary>Bubbles in the popups that lead to a loss: they show once what else is lost with the level.</summary>
public sealed class GoldenBoxController : QX.Tools.Singleton<GoldenBoxController>
{
    const float InfoSeconds = 2, InfoAbove = 0.5f;

    [FromTemplate] Node objWarning = null!, bubbleInfor = null!;
    [FromTemplate] Button bubbleGolden = null!, bubbleWinningStreak = null!, bubbleIngredient = null!;
    [FromTemplate] Image iconIngredient = null!;
    [FromTemplate] Label txtInfor = null!, txtCoinBonus = null!, txtNumIngredient = null!;

    bool showWarning, isCallShow;
    /// <summary>
    /// Where the info bubble is open; zero stands for closed.
    /// </summary>
    Vector3 lastPositon;
    Tween? t1;

    protected override void OnEnabled()
    {
        objWarning.Active = false;
        Wire(bubbleGolden, OnClickBtnGoldenBox);
        Wire(bubbleWinningStreak, OnClickBtnWinningStreak);
        Wire(bubbleIngredient, OnClickBtnIngredient);
    }

    /// <summary>The panel may be shown again: its handlers count once.</summary>
    static void Wire(Button? button, Action onClick)
    {
        button?.Clicked.Remove(onClick);
        button?.Clicked.Add(onClick);
    }

    /// <summary>True when the player should look first. Only the first call answers so.</summary>
    public bool CheckShowWarning()
    {
        // A level that isn't counted leaves isCallShow unset, so a later call can still make the
        // check.
        if (isCallShow || !DontGiveUpController.DontGiveUpData.IsLevelCounted) return false;
        isCallShow = true;
        Warn(bubbleGolden, GoldenBoxManager.IsFirstTime(GameplayManager.CurrentLevel, GameplayManager.CurrentRestaurant, GameplayManager.CurrentClass));
        var bonus = WinningStreakManager.GetNextCoinBonus();
        Warn(bubbleWinningStreak, bonus >= 1);
        txtCoinBonus.Text = $"+{bonus}%";
        CheckIngredient();
        return showWarning;
    }

    void CheckIngredient()
    {
        // Without a current event no score is drawn, and the null hides the ingredient's bubble.
        var ingredient = EventCL.EventManager.GetCurrentEventData() == null ? null : EventCL.EventManager.RandomScore();
        Warn(bubbleIngredient, ingredient != null);
        if (ingredient == null) return;
        txtNumIngredient.Text = DataUtils.Key(ingredient.add_score);
        AssetBundleLoader.Instance.LoadAtlasBundle(AssetBundleDefine.FILE_BUNDLE_EVENT, AssetBundleDefine.KEY_BUNDLE_UI, atlas =>
        {
            // The atlas comes through a callback, when the panel may be gone; if it lacks the
            // sprite, the present icon stays.
            if (iconIngredient.IsAlive() && atlas?.Get(ingredient.GetFlyIcon() ?? "") is { } sprite) iconIngredient.Sprite = sprite;
        });
    }

    /// <summary>
    /// One stake is enough: this only ever switches the warning on, so a later bubble with nothing
    /// at stake doesn't cancel it.
    /// </summary>
    void Warn(Button? bubble, bool isAtStake)
    {
        bubble?.Node.Active = isAtStake;
        if (!isAtStake || bubble == null) return;
        objWarning.Active = true;
        showWarning = true;
    }

    public void OnClickBtnGoldenBox() => Explain(bubbleGolden, "infor_lose_golden_box");
    public void OnClickBtnWinningStreak() => Explain(bubbleWinningStreak, "infor_lose_winning_streak");
    public void OnClickBtnIngredient() => Explain(bubbleIngredient, "infor_lose_recipes");

    void Explain(Button? bubble, string term) => ShowBubbleInfor(bubble!.Node.WorldPosition + new Vector3(0, InfoAbove, 0), term);

    /// <summary>A second tap on the same bubble closes it.</summary>
    public void ShowBubbleInfor(Vector3 position, string keyMulti)
    {
        if (position.IsNear(lastPositon))
        {
            HideBubbleInfor();
            return;
        }
        // The timer of the bubble before must stop, or it would close this one early: opened at 0
        // s and moved at 1.5 s, it would vanish at 2 s instead of 3.5 s.
        t1.Kill();
        lastPositon = position;
        bubbleInfor.WorldPosition = position;
        bubbleInfor.Active = true;
        txtInfor.SetTextI18n(keyMulti);
        AutoHideMsgReward();
    }

    public void AutoHideMsgReward() => t1 = Tween.Delay(InfoSeconds, HideBubbleInfor).For(this).InRealTime();

    public void HideBubbleInfor()
    {
        t1.Kill();
        bubbleInfor.Active = false;
        // With the position forgotten, the next tap on the same bubble opens it again.
        lastPositon = Vector3.Zero;
    }
}
