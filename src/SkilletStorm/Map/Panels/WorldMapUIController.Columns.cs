/*
 * Keeps the two scrolling columns of buttons and their arrows in step with what the columns hold.
 * SetUpColumns wires both sides once and starts a check that repeats every second. That check, a
 * move of a column and the setup itself all end in ShowSteps, which compares the height of the
 * content with that of the column and sets scrolling, clipping and arrows. The arrows and the
 * methods that bring a button into view start from the column's state at that moment.
 */
namespace SkilletStorm;

// The columns of buttons on both sides. One scrolls only when it has more buttons than places.
public sealed partial class WorldMapUIController
{
    /// <summary>
    /// Positions run from 0 at the bottom to 1 at the top. A click on an arrow goes half of the
    /// way, and closer than Edge to an end the arrow towards it hides.
    /// </summary>
    const float StepSeconds = 0.3f, Step = 0.5f, Edge = 0.05f;

    public Scroll scrollGroupBtnLeft = null!, scrollGroupBtnRight = null!;
    [FromTemplate] Button btnUpButtonLeft = null!, btnDownButtonLeft = null!, btnUpButtonRight = null!, btnDownButtonRight = null!;

    void SetUpColumns()
    {
        SetUp(scrollGroupBtnLeft, btnUpButtonLeft, btnDownButtonLeft, OnClickBtnUpGroupLeft, OnClickBtnDownGroupLeft, UpdateBtnScrollViewLeft);
        SetUp(scrollGroupBtnRight, btnUpButtonRight, btnDownButtonRight, OnClickBtnUpGroupRight, OnClickBtnDownGroupRight, UpdateBtnScrollViewRight);
        UpdateCoinPackBtn();
    }

    static void SetUp(Scroll? column, Button? up, Button? down, Action goUp, Action goDown, Action update)
    {
        if (column == null) return;
        up?.Clicked.Add(goUp);
        down?.Clicked.Add(goDown);
        column.Moved.Add(_ => update());
        update();
    }

    /// <summary>Buttons come and go by themselves.</summary>
    public void UpdateCoinPackBtn() => this.EverySecond(FitColumns);

    void FitColumns()
    {
        UpdateBtnScrollViewLeft();
        UpdateBtnScrollViewRight();
    }

    public void OnClickBtnUpGroupLeft() => Move(scrollGroupBtnLeft, Step);
    public void OnClickBtnDownGroupLeft() => Move(scrollGroupBtnLeft, -Step);
    public void OnClickBtnUpGroupRight() => Move(scrollGroupBtnRight, Step);
    public void OnClickBtnDownGroupRight() => Move(scrollGroupBtnRight, -Step);

    static void Move(Scroll? column, float by)
    {
        if (column == null) return;
        var start = column.Position;
        // The target is clamped, so a step up from 0.7 ends at 1 and not at 1.2. Only Y changes; X
        // keeps its value from the start of the move.
        Tween.Value(StepSeconds, start.Y, Math.Clamp(start.Y + by, 0, 1), y => column.Position = start with { Y = y }).For(column);
    }

    public void OnChangeValueScrollLeft() => UpdateBtnScrollViewLeft();
    public void OnChangeValueScrollRight() => UpdateBtnScrollViewRight();
    public void UpdateBtnScrollViewLeft() => ShowSteps(scrollGroupBtnLeft, btnUpButtonLeft, btnDownButtonLeft);
    public void UpdateBtnScrollViewRight() => ShowSteps(scrollGroupBtnRight, btnUpButtonRight, btnDownButtonRight);

    /// <summary>A column whose buttons all have room needs no arrows, cuts nothing off, and lets a drag through to the islands.</summary>
    static void ShowSteps(Scroll? column, Button? up, Button? down)
    {
        if (column == null) return;
        var isLong = IsLong(column);
        column.Node.Get<Graphic>()!.Hits = column.Vertical = isLong;
        if (column.Clips != isLong) column.Clips = isLong;
        // A long column at 0.5 shows both arrows, at 0.97 only the one down, at 0.02 only the one
        // up.
        up?.Node.Active = isLong && column.Position.Y <= 1 - Edge;
        down?.Node.Active = isLong && column.Position.Y > Edge;
    }

    /// <summary>
    /// One unit of slack, so that content of 600.5 in a column of 600 does not count as long.
    /// </summary>
    static bool IsLong(Scroll column) => column.Content.Size.Y > column.Node.Size.Y + 1;

    // Bringing a button into view.

    public void SetViewBtnInGrid(Button button)
    {
        if (button.Node.GetAbove<Scroll>() is { } column && IsLong(column)) column.FocusOnItemVertical(button.Node);
    }

    /// <summary>By the name of its node.</summary>
    public void SetViewBtnInGridByString(string strButton)
    {
        // The left column is searched first, so a name found there hides the same name on the
        // right.
        var found = scrollGroupBtnLeft.Content.Find(strButton) ?? scrollGroupBtnRight.Content.Find(strButton);
        if (found?.Get<Button>() is { } button) SetViewBtnInGrid(button);
    }

    public void ScrollToButton(Button? button)
    {
        if (button.IsAlive()) SetViewBtnInGrid(button);
    }
}
