namespace SkilletStorm;

/// <summary>
/// A row of cells that comes to rest with one of them in its middle, where it is largest. It is five cells wide, and two empty ones at each
/// end let the first and the last get there.
/// </summary>
public abstract class LevelStrip : Component
{
    public const int Spacers = 2;
    const float Reach = 300, Glide = 12, RestingSpeed = 400;

    [FromTemplate] Button btnPrevious = null!, btnNext = null!;
    [FromTemplate] ListView list = null!;

    Scroll scroll = null!;
    int? target;

    public int TOTAL_ITEM_LEVEL { get; private set; }

    /// <summary>The index of the cell in the middle.</summary>
    public int Nearest => Math.Clamp((int)MathF.Round(Seen / Cell) + Spacers, Spacers, Math.Max(Spacers, TOTAL_ITEM_LEVEL - Spacers - 1));

    /// <summary>Without the empty ones.</summary>
    protected abstract int Count { get; }

    protected virtual float SmallestScale => 0.6f;

    protected static int Restaurant => Gameplay.GameplayManager.CurrentRestaurant;

    float Cell => Node.Size.X / (2 * Spacers + 1);

    float Seen { get => -scroll.Content.AnchorOffset.X; set => scroll.Content.AnchorOffset = scroll.Content.AnchorOffset with { X = -value }; }

    protected override void OnCreated()
    {
        scroll = list.Node.Get<Scroll>()!;
        btnPrevious.Clicked.Add(OnClickButtonPrevious);
        btnNext.Clicked.Add(OnClickButtonNext);
        Fill();
    }

    protected void Fill() => list.Setup(TOTAL_ITEM_LEVEL = Count + 2 * Spacers, OnGetItemByIndex);

    Node OnGetItemByIndex(int index)
    {
        var cell = list.NewRow("ItemLevel");
        cell.Get<LevelCell>()!.Init(index - Spacers + 1, index >= Spacers && index < TOTAL_ITEM_LEVEL - Spacers);
        return cell;
    }

    /// <summary>That number stands in the middle at once.</summary>
    public void ScrollToIndex(int levelScroll)
    {
        target = null;
        list.GoTo(Math.Max(levelScroll - 1, 0));
    }

    public void OnClickButtonPrevious() => Step(-1);

    public void OnClickButtonNext() => Step(1);

    void Step(int by)
    {
        AudioManager.Instance.PlaySoundBtn();
        if (CanStep(by)) target = (target ?? Nearest) + by;
    }

    bool CanStep(int by) => (target ?? Nearest) + by is var next && next >= Spacers && next < TOTAL_ITEM_LEVEL - Spacers;

    protected override void OnFrame()
    {
        if (target == null && (Input.Held || Math.Abs(scroll.Velocity.X) > RestingSpeed)) return;
        var place = ((target ?? Nearest) - Spacers) * Cell;
        scroll.Velocity = Vector2.Zero;
        if (Math.Abs(place - Seen) > 0.5f) Seen += (place - Seen) * Math.Min(Glide * Clock.RealDelta, 1);
        else (Seen, target) = (place, null);
    }

    protected override void OnLateFrame()
    {
        (btnPrevious.Node.Active, btnNext.Node.Active) = (CanStep(-1), CanStep(1));
        for (var index = Nearest - Spacers - 1; index <= Nearest + Spacers + 1; index++)
            if (list.Shown(index)?.Get<LevelCell>() is { } cell) Place(cell, (index - Spacers) * Cell - Seen);
    }

    /// <param name="distance">From the middle.</param>
    protected virtual void Place(LevelCell cell, float distance) => cell.SetScale(Math.Max(1 - Math.Abs(distance) / Reach, SmallestScale));
}

/// <summary>All levels of the restaurant.</summary>
public sealed class ScrollPopupSelectLevel : LevelStrip
{
    protected override int Count => APIItemMapSupport.GetMaxLevelRestaurant(Restaurant);
}

/// <summary>The stages of one level.</summary>
public sealed class ScrollPopupReplayLevel : LevelStrip
{
    protected override int Count => APIItemMapSupport.GetMaxStageRestaurant(Restaurant);
}

/// <summary>All levels of the restaurant on an arc, beginning with the one that was won last.</summary>
public sealed class ScrollPopupChooseLevel : LevelStrip
{
    const float cir_size = 800;

    protected override int Count => APIItemMapSupport.GetMaxLevelRestaurant(Restaurant);

    protected override float SmallestScale => 0.92f;

    protected override void OnFirstFrame() => OnChangeRestaurant();

    public void OnChangeRestaurant()
    {
        Fill();
        ScrollToIndex(DataManager.GetInstance().GetRestaurantLevels(Restaurant));
    }

    protected override void Place(LevelCell cell, float distance)
    {
        base.Place(cell, distance);
        cell.objRoot.AnchorOffset = new(0, (MathF.Cos(MathF.Asin(Math.Clamp(distance / cir_size, -1, 1))) - 1) * cir_size);
    }
}
