using Hearthkit;

namespace Gameplay;

// What boosters do for one customer.
public sealed partial class OrderFoodPanel
{
    const float GlowTime = 1;

    /// <summary>The light runs along the bar.</summary>
    const float GlowWay = 168;

    readonly Node? lollipopGlowRoot;
    Image? barImageGlow;
    Skeleton? glowLight;
    long OnActiveTimeTick;

    /// <summary>Time stands still for the customer, or goes on.</summary>
    public void ActiveBoost_HappyHour(bool active)
    {
        if (!IsActiveBubble || IsCompleted) return;
        var level = GameplayManager.Instance;
        if (active)
        {
            countdown.Tag = COUNTDOWN_TAG.RUSH_HOUR_BOOST;
            SetBarColor(CUSTOMER_STATE.CUSTOMER_STATE_COUNT);
            countdown.Pause();
            if (level.Goal == null) return;
            countdown.SetStartValue(countdownStartValue);
            countdown.ResetCurrent();
            FillFullBarSetups(true);
            return;
        }
        countdown.Tag = COUNTDOWN_TAG.GAMEPLAY;
        SetBarColor(AnimationCurrentTimeBar);
        if (level.IsShowingGameplayPopup) return;
        if (isOvertime) RunBar();
        else countdown.Resume();
    }

    /// <summary>A lollipop fills the bar, which stands still until its glow is over. Groceries are all that the customer waits for.</summary>
    /// <returns>False when there is nobody to help any more.</returns>
    public bool ActiveBoost_LollipopOrGroceries(bool isLollipop, bool useByTutorial)
    {
        if (isLollipop && GameplayManager.Instance.IsUsingBoost_HappyHour) return true;
        if (!IsActiveBubble || IsCompleted) return false;
        if (isLollipop) FreezeFull();
        else
            for (var i = 0; i < names.Length; i++)
            {
                if (names[i] is not { Length: > 0 } dish) continue;
                names[i] = null;
                SetCompleteItem(i, dish, false, useByTutorial, false);
            }
        return true;
    }

    /// <summary>A light runs up the bar.</summary>
    public void PlayAnimGlowUp(Action onFinish)
    {
        barImageGlow ??= lollipopGlowRoot?.Find("BarGlow")?.Get<Image>();
        glowLight ??= lollipopGlowRoot?.Find("LightSpine")?.Get<Skeleton>();
        if (barImageGlow is not { } glow || glowLight is not { } light)
        {
            Tween.Delay(0).For(FatherTransform).Finally(onFinish); // a bar that waits for the end of its glow must go on
            return;
        }
        lollipopGlowRoot!.Active = true;
        light.Play("animation", false);
        Tween.Value(GlowTime, 0, 1, fill =>
        {
            glow.FillAmount = fill;
            Utilities.SetAnchoredPos_Y(light.Node, fill * GlowWay - GlowWay / 2);
        }).Eased(Ease.Linear).For(FatherTransform).Finally(() =>
        {
            lollipopGlowRoot.Active = false;
            onFinish();
        });
    }

    /// <summary>The Helping Hand leaves the player a moment to serve.</summary>
    public bool IsEnoughTimeForServeWhenUseBoostHelpingHand =>
        Clock.Local.Ticks - OnActiveTimeTick >= TimeSpan.TicksPerSecond * (double)(GameConfigManager.IsInstanced
            ? GameConfigManager.Instance.tableGlobal.delayAutoServeBoost_Bubble : 2);
}
