namespace SkilletStorm;

/// <summary>The place of a restaurant on the map: it lives while the map can be seen, and lies in the mist until the player may go there.</summary>
public sealed class WorldMapPrefabItem : Component
{
    const string Opening = "balls2";
    const float ClearingSeconds = 1.6f;

    public Node? unlockFxRoot, spineFx;

    /// <summary>What lies over a place that is still closed, and the sign in front of it.</summary>
    [FromTemplate] List<Group> haze = [];
    [FromTemplate] Group mist = null!;
    [FromTemplate] Node sign = null!;
    [FromTemplate] Label txtSign = null!;

    /// <summary>All that moves on and around the island.</summary>
    [FromTemplate] Node life = null!;

    Skeleton[] skeletonGraphicsActive = [], skeletonGraphic = [];
    MoveMorePoin[] moveMorePointComps = [];
    int restaurant;

    protected override void OnCreated()
    {
        skeletonGraphicsActive = All<Skeleton>();
        moveMorePointComps = All<MoveMorePoin>();
    }

    T[] All<T>() where T : class
    {
        List<T> found = [];
        Node.AllBelow(found);
        return [.. found];
    }

    protected override void OnFirstFrame()
    {
        WorldMapUIController.OnShowCanvas += OnShowCanvas;
        WorldMapUIController.OnHideCanvas += OnHideCanvas;
    }

    protected override void OnDestroyed()
    {
        WorldMapUIController.OnShowCanvas -= OnShowCanvas;
        WorldMapUIController.OnHideCanvas -= OnHideCanvas;
    }

    /// <summary>A popup covers the map: nothing moves behind it.</summary>
    void OnHideCanvas()
    {
        DoFreezeSpine(true);
        DoForAllTweens(false);
    }

    void OnShowCanvas()
    {
        DoFreezeSpine(false);
        DoForAllTweens(true);
        WriteSign(); // meanwhile the language may have changed, or the island been fetched
    }

    void DoFreezeSpine(bool isFrozen)
    {
        foreach (var skeleton in skeletonGraphicsActive)
            if (skeleton.IsAlive()) skeleton.Frozen = isFrozen;
    }

    void DoForAllTweens(bool play)
    {
        foreach (var mover in moveMorePointComps)
            if (mover.IsAlive()) mover.PlayOrPauseTweens(play);
    }

    // Open or closed.

    /// <summary>A place that has just been opened stays in the mist until the player sees it clear up.</summary>
    public void ShowState(int restaurant)
    {
        this.restaurant = restaurant;
        var isClear = APIItemMapSupport.RestCanPlayNow(restaurant)
            && (APIItemMapSupport.IsFirstRest(restaurant) || GameUtils.GetDataRest(restaurant).ClaimRewardOpen != 0);
        haze.ForEach(cover => Cover(cover, !isClear));
        Cover(mist, !isClear);
        life.Active = isClear;
        WriteSign();
    }

    void WriteSign()
    {
        sign.Active = !APIItemMapSupport.RestCanPlayNow(restaurant);
        if (!sign.Active) return;
        if (APIItemMapSupport.IsStillToCome(restaurant)) txtSign.SetTextI18n("Map/COMING_SOON");
        else txtSign.SetTextI18n("Map/OPENS_AFTER",
            new Dictionary<string, string> { ["NAME"] = APIItemMapSupport.GetNameRestI18(APIItemMapSupport.GetIdPreviousRest(restaurant)) });
    }

    static void Cover(Group? cover, bool on)
    {
        if (cover.IsAlive()) (cover.Node.Active, cover.Alpha) = (on, 1);
    }

    void ClearUp()
    {
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Congrat2);
        haze.ForEach(Fade);
        Fade(mist);
        life.Active = true;
    }

    static void Fade(Group? cover)
    {
        if (cover.IsAlive()) cover.FadeTo(ClearingSeconds, 0).OnDone(() => cover.Node.Active = false);
    }

    // The opening.

    public void HideAnim() => unlockFxRoot?.Active = false;

    /// <summary>False when there is nothing to play.</summary>
    public bool InitAndLoadSpineFx(Action? onAnimFinish)
    {
        ClearUp();
        if (!unlockFxRoot.IsAlive() || !spineFx.IsAlive()) return false;
        unlockFxRoot.Active = spineFx.Active = true;
        PlayFlyAnimEditor();
        if (skeletonGraphic is not [{ Current: { } opening }, ..]) return false;
        Tween.Delay(opening.Length).For(this).Finally(() =>
        {
            onAnimFinish?.Invoke();
            HideAnim();
        });
        return true;
    }

    public void PlayFlyAnimEditor()
    {
        List<Skeleton> found = [];
        spineFx?.AllBelow(found);
        skeletonGraphic = [.. found];
        foreach (var skeleton in skeletonGraphic)
        {
            (skeleton.StartAnimation, skeleton.StartLoops) = (Opening, false);
            skeleton.Restart();
        }
    }
}
