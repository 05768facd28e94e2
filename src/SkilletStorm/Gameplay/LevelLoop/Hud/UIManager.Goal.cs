/*
 * Keeps the goal display of the top bar in step with the score. InitGoal must come first, as it
 * reads the icon's scale and the bar's full width from the new HUD; SetupGoal then resets icon,
 * number and bar for a level. SetProcessBarText takes each new score, hands it to the number and
 * drives SetFill, directly or through a tween whose end can start the sweep over a full bar.
 * Flying coins come from a pool, go to the icon and pulse it through ShowTopbarCoinEffect, but
 * they do not change the score.
 */
using Hearthkit;

namespace Gameplay;

// The goal: a bar that fills, its number, and the coins or likes that fly to it.
public sealed partial class UIManager
{
    const float CoinDelay = 0.25f, TimeCoinFlyUpFromBubbleToHUD = 0.5f, ParticleTime = 1;

    readonly List<Shadow> processBarTextOutlines = [];
    ZoomText? zoomTextProcessBar;
    float maxWidthTopbarFill;
    Vector3 topbarCoinOriginScale;
    Color currentCoinTopbarGrowGlowColor = Color.White;
    /// <summary>
    /// SetupGoal clears this and UpdateEndlessNextGoal does not, so filling the bar for a second
    /// endless goal plays no second sweep.
    /// </summary>
    bool playedProcessBarGoalVFX;

    /// <summary>
    /// Without a row for a normal level this is 0, so whoever divides by it has to check for more
    /// than 0 first.
    /// </summary>
    static int Target => GameplayManager.IsEndless ? GameplayDataManager.Instance.CurrentGameplayDataRowEndless!.Goal
        : GameplayDataManager.Instance.CurrentGameplayDataRow?.winScore ?? 0;

    public string ProcessBarText => zoomTextProcessBar?.CurrentText ?? "";
    public Sprite? ProcessBarSprite => configs?.processBarIcon.Sprite;
    public void EndTextCounting() => zoomTextProcessBar?.OnLevelComplete();

    void InitGoal()
    {
        var ui = configs!;
        topbarCoinOriginScale = ui.processBarIcon.Node.LocalScale;
        ui.processBarIcon.Sort("UIGameplay", ui.uiCanvas!.Order);
        zoomTextProcessBar = new(ui.processBarText, 1.2f);
        ui.processBarText.Node.AllBelow(processBarTextOutlines);
        // Read before SetFill changes the width; later it could be that of a partly filled bar.
        maxWidthTopbarFill = ui.processBarFillRect.ExtraSize.X;
    }

    void SetupGoal()
    {
        var ui = configs!;
        SyncIcons(ui);
        zoomTextProcessBar!.Setup(0, 1, 0, "", "/" + Target.ToShown());
        SetProcessBarText(0);
        playedProcessBarGoalVFX = false;
        var colors = ui.coinTopbarGrowGlowColorRests;
        // Restaurants count from 1 and the colours from 0: restaurant 3 takes colors[2], and one
        // beyond the list takes the first.
        var own = GameplayManager.CurrentRestaurant - 1;
        currentCoinTopbarGrowGlowColor = (GameplayManager.Instance.IsMode(MODE_GAMEPLAY.RUSH_HOUR) ? ui.coinTopbarGrowGlowColorRushHour
            : colors[own >= 0 && own < colors.Count ? own : 0]).Value();
    }

    /// <summary>What counts is what flies.</summary>
    void SyncIcons(UIConfigs ui)
    {
        var kind = GameplayManager.Instance.Goal;
        var coin = SkilletStorm.LoadRestaurantManager.IsInstanced ? SkilletStorm.LoadRestaurantManager.Instance.MapCommonAtlas?.GetSprite("coin") : null;
        var goal = kind?.HudSprite ?? coin;
        if (goal != null) ui.processBarIcon.Sprite = goal;
        // In rush hour the bar shows the goal's own sprite while coins fly; in other modes both
        // are the same. A missing sprite leaves the images as they are.
        if ((kind?.Mode == MODE_GAMEPLAY.RUSH_HOUR ? coin : goal) is { } flying)
            foreach (var node in ui.bubbleCoinUpEffectFather.Children)
                if (node.Get<Image>() is { } image) image.Sprite = flying;
    }

    public void SetProcessBarText(int value)
    {
        if (configs is not { } ui || zoomTextProcessBar == null) return;
        zoomTextProcessBar.Zoom(value);
        // Multiplying the float first avoids a whole-number division: with a full width of 400, 30
        // of 120 gives 100. A score of 150 gives 500, which SetFill cuts to 400.
        var width = Target > 0 ? maxWidthTopbarFill * value / Target : 0;
        var fill = ui.processBarFillRect;
        // Before the start, and for a zero width, the bar is set at once without tween or glow;
        // this also covers a level with no target.
        if (!GameplayManager.LevelStarted || width == 0)
        {
            SetFill(width);
            return;
        }
        var isFull = value >= Target;
        // A bar that is already full needs no tween and so starts no sweep either; the glow below
        // still plays.
        if (fill.ExtraSize.X < maxWidthTopbarFill)
        {
            // The new tween starts from the width on screen, so a score that comes within the 0.2
            // seconds goes on from there without a jump.
            Tween.KillAll(fill);
            Tween.Value(0.2f, fill.ExtraSize.X, width, SetFill).For(fill).OnDone(() =>
            {
                if (isFull) PlayProcessBarGoalVFX();
            });
        }
        var glow = ui.processBarGlowImage;
        // A glow still running from the last score would fight over the alpha and switch the node
        // off too early.
        Tween.KillAll(glow);
        glow.Node.Active = true;
        glow.Alpha = 0;
        new Sequence().Then(glow.FadeTo(0.2f, 1).Eased(Ease.Linear)).Then(glow.FadeTo(1, 0).Eased(Ease.Linear)).For(glow)
            .OnDone(() => glow.Node.Active = false);
    }

    void SetFill(float width)
    {
        var ui = configs!;
        ui.processBarFillRect.ExtraSize = ui.processBarFillRect.ExtraSize with { X = Math.Clamp(width, 0, maxWidthTopbarFill) };
        // Compared after the width is set, since the answer depends on where the fill now ends.
        var isUnderText = ui.processBarMostRightPointTran.WorldPosition.X >= ui.processBarMostLeftTextPointTran.WorldPosition.X;
        foreach (var outline in processBarTextOutlines)
            outline.Color = isUnderText ? ui.processBarTextOutlineColor_Reached : ui.processBarTextOutlineColor_NotReached;
    }

    /// <summary>An endless run has a new goal.</summary>
    public void UpdateEndlessNextGoal()
    {
        if (zoomTextProcessBar is not { } text) return;
        // The count carries over and only the goal behind the slash changes: at 50 with a new goal
        // of 200 the text ends in "/200" and the bar stands at a quarter.
        text.Setup(text.To, 1, 0, "", "/" + Target.ToShown());
        Tween.KillAll(configs!.processBarFillRect); // it is on its way to a part of the old one
        SetFill(Target > 0 ? maxWidthTopbarFill * text.To / Target : 0);
    }

    /// <summary>A light sweeps over the full bar, once in a level.</summary>
    void PlayProcessBarGoalVFX()
    {
        if (playedProcessBarGoalVFX) return;
        playedProcessBarGoalVFX = true;
        var sweep = configs!.processBarFillGoalVFX;
        sweep.Node.ExtraSize = sweep.Node.ExtraSize with { X = 0 };
        sweep.Alpha = 1;
        sweep.Node.Active = true;
        // Not forced, so a pulse that an arriving coin has started goes on undisturbed.
        ShowTopbarCoinEffect(false);
        new Sequence().Then(Tween.Value(0.7f, 0, maxWidthTopbarFill, width => sweep.Node.ExtraSize = sweep.Node.ExtraSize with { X = width })
            .Eased(Ease.Linear))
            .Then(sweep.FadeTo(0.7f, 0)).For(sweep).OnDone(() => sweep.Node.Active = false);
    }

    /// <summary>The goal's icon takes something in.</summary>
    void ShowTopbarCoinEffect(bool force)
    {
        var ui = configs!;
        var icon = ui.processBarIcon.Node;
        if (!force && Tween.IsMoving(icon)) return;
        Tween.KillAll(icon);
        // A killed pulse can leave the icon enlarged; without this the next one would start from
        // that size and come back to it.
        icon.LocalScale = topbarCoinOriginScale;
        icon.ScaleTo(ui.bubbleTextCoinUpEffect_FinalCoinScaleTime, topbarCoinOriginScale * ui.bubbleTextCoinUpEffect_FinalCoinScaleMulti).Loop(2, back: true);
        // With no particles to pick, the icon pulses without sparks.
        if (topbarParticlePool?.Pick() is not { } sparks) return;
        sparks.StartColor = currentCoinTopbarGrowGlowColor;
        sparks.Node.Active = true;
        sparks.Play();
        Tween.Delay(ParticleTime, () => topbarParticlePool.Return(sparks)).For(sparks);
    }

    /// <summary>Something for the goal flies up from an order.</summary>
    /// <param name="delayTimeFoodFlyFromTableToBubble">The dish that earns it is still on its way.</param>
    /// <param name="playSound">It sounds when it starts, otherwise when it arrives.</param>
    public void ShowBubbleCoinUpEffect(bool delayTimeFoodFlyFromTableToBubble, Vector3 bubbleWorldPosition, bool playSound)
    {
        if (configs == null) return;
        if (delayTimeFoodFlyFromTableToBubble) Tween.Delay(CoinDelay, Fly).For(this);
        else Fly();

        void Fly()
        {
            if (playSound) APIManager.Instance.PlaySound(SkilletStorm.TypeAudio.Coin_Topbar, true);
            // With no coin to pick there is no flight, and so no pulse or arrival sound; a
            // starting sound has already played by then.
            if (bubbleCoinUpEffectPool?.Pick() is not { } coin) return;
            coin.WorldPosition = bubbleWorldPosition;
            coin.Active = true;
            coin.MoveWorld(TimeCoinFlyUpFromBubbleToHUD, configs.processBarIcon.Node).Eased(Ease.InQuad).OnDone(() =>
            {
                ShowTopbarCoinEffect(true);
                if (!playSound) APIManager.Instance.PlaySound(SkilletStorm.TypeAudio.Coin_Topbar);
                coin.Active = false;
                bubbleCoinUpEffectPool.Return(coin);
            });
        }
    }

    public void ShowBubbleCoinUpAndDownEffect(Vector3 bubbleWorldPosition, bool playCoinUp)
    {
        if (playCoinUp) ShowBubbleCoinUpEffect(true, bubbleWorldPosition, false);
    }
}
