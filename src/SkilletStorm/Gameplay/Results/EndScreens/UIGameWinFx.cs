/*
 * Shows on the map what the win screen has already paid; no money is added here, only the purse's
 * text changes. When the map scene has loaded, the purse is set back by the new coins, Show and
 * Open lighten the veil, and PlayAnimation sends the coins off. Each landing reaches OnCoinLanded,
 * and the last one starts CoWaitEnd, which puts the top bar back and calls Finish. After a replay
 * no coins fly and PlayAnimation goes to Finish directly. It needs UIGameWin on the same node.
 */
using System.Collections;
using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The second half of a win, on the map: the coins fly into the purse of the top bar, then the win screen closes and the map may show
/// what it has to show.
/// </summary>
public sealed partial class UIGameWinFx : Component
{
    const float MapSettles = 0.5f, FadeSeconds = 0.5f, CountSeconds = 0.7f, Bend = 0.2f, BesideMapVeil = 0.5f;

    /// <summary>Where the crowns of the last replay stood.</summary>
    public static Vector3 knifePosition;

    [FromTemplate] float targetAlphaWhenOpen = 0.6f, speedFadeBlurWhenOpen = 0.8f;
    [FromTemplate] Label txtCoin = null!;
    [FromTemplate] Node coinRoot = null!, knifeRoot = null!;
    [FromTemplate] Node starRoot = null!, blurBack = null!, loading = null!;
    [FromTemplate] Node keyRoot = null!;
    [FromTemplate] UICoinFlyAnim coinFly = null!;
    [FromTemplate] Image blurBackground = null!;

    UIGameWin uiGameWin = null!;
    int coin, cachedOrderTopBar;

    static UIGameWinFx() => StageHost.Stopped += () => knifePosition = Vector3.Zero;

    /// <summary>
    /// Asked anew at each use, since the bar can vanish during the flight; a destroyed one counts
    /// as null, so that "?." skips it.
    /// </summary>
    static TopbarMap? TopBar => TopbarMap.Instance.IsAlive() ? TopbarMap.Instance : null;

    /// <summary>
    /// Already holds the win's coins, and those of a watched ad.
    /// </summary>
    static int Purse => GameUtils.GetDataRest(GameplayManager.CurrentRestaurant).Coins;

    protected override void OnCreated() => uiGameWin = Node.Get<UIGameWin>()!;

    protected override void OnFirstFrame() => Scenes.Loaded += OnSceneLoaded;

    protected override void OnDestroyed() => Scenes.Loaded -= OnSceneLoaded;

    void OnSceneLoaded(string scene)
    {
        StageLog.Info("OnSceneLoaded " + scene);
        if (scene != SceneName.SCENE_MAP) return;
        // Only the first map counts; other scenes before it leave the subscription in place.
        Scenes.Loaded -= OnSceneLoaded;
        if (!this.IsAlive())
        {
            StageLog.Error("OnSceneLoaded this == null");
            return;
        }
        Tween.Delay(0, ShowPurseBefore).For(this).InRealTime();
        Tween.Delay(MapSettles, Show).For(this).InRealTime();
    }

    /// <summary>The purse as it was before the win: what is new has yet to fly in.</summary>
    void ShowPurseBefore()
    {
        // With 120 coins, an ad at 3x and 1360 in the purse, coin is 360 and the bar shows 1000. A
        // replay paid nothing, so its purse is left alone.
        coin = GameplayManager.Coin * (UIGameWin.isWatchAds ? UIGameWin.multiCoinsAd : 1);
        if (!uiGameWin.IsReplayLevel) TopBar?.UpdateCoinText(Purse - coin);
    }

    void Show()
    {
        if (WorldMapUIController.Instance.IsAlive())
        {
            WorldMapUIController.Instance.TurnOnBlurInCanvasMap();
            blurBackground.Alpha = Math.Min(blurBackground.Alpha, BesideMapVeil); // two veils, one darkness
        }
        blurBack.Active = false;
        keyRoot.Active = false;
        AudioManager.Instance?.PlaySoundOpenPopup();
        coinRoot.Active = !uiGameWin.IsReplayLevel;
        knifeRoot.Active = uiGameWin.IsReplayLevel;
        Run(Open());
    }

    IEnumerator Open()
    {
        yield return null;
        // Must come before the flag is cleared, or coin would lose the ad's share.
        ShowPurseBefore();
        UIGameWin.isWatchAds = false;
        txtCoin.Text = "+" + coin.ToShown();
        loading.Active = false;
        // Max keeps the last step from going below the target. A veil already at or under it, as
        // when Show has cut it to 0.5 and the target is 0.6, skips the loop.
        while (blurBackground.Alpha > targetAlphaWhenOpen)
        {
            blurBackground.Alpha = Math.Max(blurBackground.Alpha - speedFadeBlurWhenOpen * Clock.Delta, targetAlphaWhenOpen);
            yield return null;
        }
        PlayAnimation();
    }

    void PlayAnimation()
    {
        if (uiGameWin.IsReplayLevel)
        {
            knifePosition = knifeRoot.WorldPosition;
            Finish();
            return;
        }
        if (TopBar is { } bar)
        {
            // Remembered before the bar is raised above the win screen; CoWaitEnd gives it back.
            cachedOrderTopBar = bar.GetOrderInLayer();
            bar.OnSetLayerTopbar((uiGameWin.uiCanvas?.Order ?? 0) + 1);
        }
        starRoot.Active = false;
        // Counts the level's own coins, so an ad makes the sum larger but not the swarm.
        Run(FlyCoins(Math.Min(GameplayManager.Coin, CoinFlight.Most)));
    }

    IEnumerator FlyCoins(int number)
    {
        var source = coinRoot.WorldPosition;
        coinRoot.GetOrAdd<Group>().FadeTo(FadeSeconds, 0);
        // Without a flight no coin lands to start the ending, so it's started here.
        if (number == 0 || TopBar == null) yield return CoWaitEnd();
        else
        {
            // The target is a function because the bar may go while coins are in the air; they
            // then head back to where they started.
            yield return new CoinFlight(this, coinFly).Fly(number, source, () => TopBar?.iconCoin.Node ?? (Destination)source, Wave, OnCoinLanded);
        }
    }

    /// <summary>Up, across and up again.</summary>
    static Curve Wave(Vector3 from, Vector3 to)
    {
        var middle = (from + to) / 2;
        var bend = Bend * Vector2.Distance(from.Flat(), to.Flat());
        // Two cubic curves that meet in the middle. The handles on both sides of it lie on one
        // level line, so there is no kink. A distance of 10 gives a bend of 2.
        return Curve.Bezier(from, from + new Vector3(0, bend, 0), middle + new Vector3(bend, 0, 0), middle, middle - new Vector3(bend, 0, 0),
            to - new Vector3(0, bend, 0), to);
    }

    void OnCoinLanded(int order, bool isLast)
    {
        if (order == 0) AudioManager.Instance?.PlayMusicNormal(TypeAudio.Collect_Coin);
        if (TopBar is { } bar)
        {
            bar.BounceCoinBar();
            bar.EmitGotCoinEffect();
            // Each coin but the last adds 1, and the last counts up the rest: of 10 coins for 360,
            // nine add 9 and the tenth brings the remaining 351.
            if (!isLast) bar.AddCoin(1);
            else
                Tween.Count(CountSeconds, bar.GetCoin(), Purse, bar.UpdateCoinText).For(bar).InRealTime()
                    .Finally(() => DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.COINS, 0));
        }
        // Stands outside the check for the bar, so that the screen closes even when the bar is
        // gone.
        if (isLast) Run(CoWaitEnd());
    }

    IEnumerator CoWaitEnd()
    {
        StageLog.Info("CoWaitEnd");
        yield return Wait.Seconds(0.5f);
        TopBar?.OnSetLayerTopbar(cachedOrderTopBar);
        yield return null;
        if (UISelectLevel.Instance.IsAlive()) Layout.Rebuild(UISelectLevel.Instance.Node);
        Finish();
    }

    void Finish()
    {
        uiGameWin.Close();
        if (APIItemMapSupport.needPlayAddKeyAnim && UISelectLevel.Instance.IsAlive()) WorldMapUIController.Instance?.WhenBack(UISelectLevel.Instance.FlyKey);
        // Cleared even if there was no level list to show it, so that an old key doesn't fly after
        // a later win.
        APIItemMapSupport.needPlayAddKeyAnim = false;
        if (MapController.Instance.IsAlive()) MapController.Instance.CanAutoPopLists();
    }
}
