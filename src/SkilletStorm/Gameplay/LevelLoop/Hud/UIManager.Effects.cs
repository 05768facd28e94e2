/*
 * Plays the HUD's short effects by taking a thing from a pool, showing it and giving it back.
 * InitEffects has to run first, as it builds the pools from configs. Effects of a fixed length go
 * through ShowFor and end in real time, even in a paused level, while a booster's flight runs on
 * GameplayTweenManager and waits with the level. CleanUpEffects takes back what the end of a level
 * cut short.
 */
using Hearthkit;

namespace Gameplay;

// Small effects. All come from pools that the HUD's template fills.
public sealed partial class UIManager
{
    Pool<Node>? bubbleCoinUpEffectPool, unlockEffectParticles, bubbleCheckIconEffectPool, lollipopEffectPool, growGlowParticlePool;
    Pool<Skeleton>? flashFryEffectPool, bubbleCoinEffectPool;
    Pool<ItemComboEffect>? bubbleComboEffectPool;
    Pool<Particles>? topbarParticlePool;

    void InitEffects()
    {
        var ui = configs!;
        bubbleCoinUpEffectPool = new(ChildrenOf(ui.bubbleCoinUpEffectFather));
        bubbleCheckIconEffectPool = new(ChildrenOf(ui.bubbleEffectFather));
        lollipopEffectPool = new(true, ChildrenOf(ui.boostEffectFather));
        flashFryEffectPool = new(true, ui.flashFryEffectFather.Child(0).Get<Skeleton>()!);
        bubbleCoinEffectPool = new(true, [.. ChildrenOf(ui.bubbleCoinEffectFather).Select(coin => coin.Get<Skeleton>()!)]);
        bubbleComboEffectPool = new(true, ui.itemComboEffect);
        ui.comboBubbleEffectCanvas.Layer = "UIGameplay";
        List<Particles> sparks = [];
        ui.processBarIcon.Node.AllBelow(sparks, true);
        topbarParticlePool = new([.. sparks]);
        // These two are found by place and name, not through a field of their own: the first child
        // of the first child here, and the one called "grow glow". Reordering the template breaks
        // the first.
        var others = ui.uiCanvas!.Node.Child(0);
        unlockEffectParticles = new(true, others.Child(0).Child(0));
        growGlowParticlePool = new(true, others.Find("grow glow")!);
    }

    static Node[] ChildrenOf(Node parent)
    {
        List<Node> children = [];
        foreach (var child in parent.Children) children.Add(child);
        return [.. children];
    }

    /// <summary>The coins of a restaurant lie before its customers.</summary>
    void PlaceCoinDownEffects()
    {
        if (configs is not { } ui) return;
        // Without an entry for this restaurant the default is used; of the entry only worldY is
        // read here.
        var place = ui.bubbleCoinDownEffectConfigs.Find(own => own.rest == GameplayManager.CurrentRestaurant) ?? ui.bubbleCoinDownEffectConfigsDefault;
        var coins = ui.bubbleCoinEffectFather;
        // Done before the return below, so the height is right even where there is no front item
        // and the coins keep their parent.
        foreach (var coin in coins.Children) coin.WorldPosition = coin.WorldPosition with { Y = place.worldY };
        if (GameplayHierachyManager.Instance.BackgroundItemFrontofCustomersTransfrom is not { } front) return;
        coins.SetParent(front.Parent);
        // One place after the front item among its siblings, which puts the coins next to it in
        // order.
        coins.Index = front.Index + 1;
        coins.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Looks at the first coin in use and takes none from the pool. With none in use the caller
    /// gets a newly made node, so the result is never null.
    /// </summary>
    public Node GetActiveBubbleCoinEffect() => bubbleCoinEffectPool is { busy: [{ } coin, ..] } ? coin.Node : new("Coin Effect Obj");

    /// <summary>Shows a thing from a pool for a while.</summary>
    static void ShowFor(Pool<Node>? pool, Vector3 at, float seconds)
    {
        if (pool?.Pick() is not { } thing) return;
        thing.WorldPosition = at with { Z = 0 };
        thing.Active = true;
        // Real time, so the thing is hidden and returned even if the level is paused meanwhile.
        Tween.Delay(seconds, () =>
        {
            thing.Active = false;
            pool.Return(thing);
        }).InRealTime().For(thing);
    }

    public void ShowUnlockEffect(Vector3 worldPos) => ShowFor(unlockEffectParticles, worldPos, 2);
    public void ShowBubbleCheckEffect(Vector3 worldPos) => ShowFor(bubbleCheckIconEffectPool, worldPos, 3);

    public void PlayBoostPressEffect(Node go)
    {
        Utilities.PressEffect(go, true, 80, 0.05f);
        ShowGrowGlowEffect(go.WorldPosition, configs!.boostPressedGrowGlowColor.Value());
    }

    public void ShowGrowGlowEffect(Vector3 position, Color color)
    {
        if (growGlowParticlePool?.Pick() is not { } pair) return;
        // ShowFor picks for itself, so the pair is borrowed here only to be coloured and is put
        // back before that call.
        growGlowParticlePool.Return(pair);
        List<Particles> lights = [];
        pair.AllBelow(lights, true);
        foreach (var light in lights) light.StartColor = color;
        // Switched off so that ShowFor turns it on anew, even if it was still active.
        pair.Active = false;
        ShowFor(growGlowParticlePool, position, 1);
    }

    public void ShowFlashFryEffect(Vector3 worldPos)
    {
        if (flashFryEffectPool?.Pick() is not { } burst) return;
        burst.Node.WorldPosition = worldPos;
        burst.Node.Active = true;
        // The end of the animation hides and returns the burst, so no duration has to be kept in
        // step with it.
        burst.Play("animation", false).Completed += _ =>
        {
            burst.Node.Active = false;
            flashFryEffectPool.Return(burst);
        };
    }

    /// <summary>A booster flies from its button to a customer.</summary>
    public void ShowLolliopGroceriesEffect(bool isLollipop, Vector3 bubbleWorldPos, OrderFoodPanel? panel, Action? onComplete)
    {
        // Without a HUD or a free icon the flight is skipped, but the caller's step still runs, at
        // once.
        if (configs is not { } ui || lollipopEffectPool!.Pick() is not { } icon)
        {
            onComplete?.Invoke();
            return;
        }
        icon.WorldPosition = BoostButtonWorldPosition(isLollipop ? BOOST_TYPE.LOLLIPOP : BOOST_TYPE.GROCERIES);
        icon.Get<Image>()!.Sprite = isLollipop ? ui.lollipopSprite : ui.groceriesSprite;
        icon.Active = true;
        // Runs in level time. If the tweens are cleared in mid-flight, neither the return of the
        // icon nor onComplete happens.
        GameplayTweenManager.MoveWorldPosition(icon, bubbleWorldPos, ui.boostEffect_LollipopEffectFlyTime, () =>
        {
            icon.Active = false;
            lollipopEffectPool.Return(icon);
            // The glow starts before the bar is filled: when it ends, the bar runs again.
            if (isLollipop) panel?.PlayAnimGlowUp(() =>
            {
                // Looked at when the glow ends, not when it starts: Happy Hour may have begun or
                // the bubble closed by then, and the bar must stay still.
                if (!GameplayManager.Instance.IsUsingBoost_HappyHour && panel.IsActiveBubble) panel.RunBar();
            });
            onComplete?.Invoke();
        });
    }

    /// <summary>A level is over.</summary>
    public void CleanUpEffects()
    {
        if (configs is not { } ui) return;
        EndTextCounting();
        foreach (var coin in ui.bubbleCoinUpEffectFather.Children) coin.Active = false;
        // A flight that was cleared never returned its icon, so all are taken back here and then
        // hidden.
        lollipopEffectPool!.ReturnAll();
        foreach (var icon in ui.boostEffectFather.Children) icon.Active = false;
    }
}
