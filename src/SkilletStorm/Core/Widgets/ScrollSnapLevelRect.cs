/*
 * Works on one shared value, the AnchorOffset of the scroll's content: SetPage writes it at once,
 * while LerpToPage stores a target that OnFrame approaches. The first frame lays out the children
 * and fills _pagePositions, from which pages are chosen and the nearest one is found. A drag ends
 * a glide, and letting go starts one.
 */
namespace SkilletStorm;

/// <summary>
/// Makes pages of a scroll's content, one for each child, and glides to whole pages. A quick swipe turns one page.
/// Stands on the node of the scroll.
/// </summary>
public sealed class ScrollSnapLevelRect : Component
{
    public int startingPage;
    public float fastSwipeThresholdTime = 0.3f;
    public int fastSwipeThresholdDistance = 100;
    /// <summary>
    /// The share of the remaining way covered per unit of time: at 10 and a frame of 0.02, a fifth
    /// of it.
    /// </summary>
    public float decelerationRate = 10;
    public Button? prevButton, nextButton;
    public Sprite? unselectedPage, selectedPage;
    /// <summary>Its children are the marks of the pages.</summary>
    public Node? pageSelectionIcons;
    public Action? callbackAfterLerp;
    /// <summary>
    /// The page chosen last. During a glide it is already the target, while the marks follow the
    /// nearest page.
    /// </summary>
    public int _currentPage { get; private set; }

    readonly List<Vector2> _pagePositions = [];
    Scroll scroll = null!;
    Node _container = null!;
    bool _horizontal, _lerp, _dragging, _showPageSelection;
    Vector2 _lerpTo, _startPosition;
    double _timeStamp;
    int pageSize, _previousPageSelectionIndex = -1;

    protected override void OnFirstFrame()
    {
        scroll = Node.Get<Scroll>()!;
        _container = scroll.Content;
        _horizontal = scroll.Horizontal || !scroll.Vertical;
        if (scroll.Horizontal == scroll.Vertical)
            StageLog.Warning("Confusing setting of horizontal/vertical direction. Default set to horizontal.", Node);
        // The order matters: SetPage reads the positions, and SetPageSelection does nothing until
        // InitPageSelection has allowed the marks.
        SetPagePositions();
        SetPage(startingPage);
        InitPageSelection();
        SetPageSelection(_currentPage);
        nextButton?.Clicked.Add(NextScreen);
        prevButton?.Clicked.Add(PreviousScreen);
    }

    void SetPagePositions()
    {
        pageSize = (int)(_horizontal ? Node.Size.X : Node.Size.Y);
        var whole = pageSize * _container.ChildCount;
        _container.ExtraSize = Along(whole);
        _container.AnchorOffset = Along(whole / 2);
        _pagePositions.Clear();
        for (var i = 0; i < _container.ChildCount; i++)
        {
            // The page's centre, counted from the middle of the content: three pages of 800 give
            // -800, 0 and 800. The content moves the opposite way to show them, so 800, 0 and -800
            // are stored. Vertical pages run downwards, hence the turned sign.
            var at = i * pageSize - whole / 2 + pageSize / 2;
            var place = Along(_horizontal ? at : -at);
            _container.Child(i).AnchorOffset = place;
            _pagePositions.Add(-place);
        }
    }

    Vector2 Along(float length) => _horizontal ? new(length, 0) : new(0, length);

    public void SetPage(int aPageIndex) => _container.AnchorOffset = Choose(aPageIndex);

    public void LerpToPage(int aPageIndex)
    {
        _lerpTo = Choose(aPageIndex);
        _lerp = true;
    }

    Vector2 Choose(int page)
    {
        // An index beyond either end becomes the first or last page. Without pages it is 0, and
        // the content stays where it is.
        _currentPage = Math.Clamp(page, 0, Math.Max(0, _pagePositions.Count - 1));
        return _pagePositions.Count > 0 ? _pagePositions[_currentPage] : _container.AnchorOffset;
    }

    public void NextScreen() => LerpToPage(_currentPage + 1);
    public void PreviousScreen() => LerpToPage(_currentPage - 1);

    public int GetNearestPage()
    {
        var (nearest, distance) = (_currentPage, float.MaxValue);
        for (var i = 0; i < _pagePositions.Count; i++)
        {
            var own = Vector2.DistanceSquared(_container.AnchorOffset, _pagePositions[i]);
            if (own < distance) (nearest, distance) = (i, own);
        }
        return nearest;
    }

    protected override void OnFrame()
    {
        if (!_lerp) return;
        scroll.Velocity = Vector2.Zero;    // the swing of the drag would lead away from the page
        // Clamped to 1, so that a long frame lands on the target and not beyond it.
        _container.AnchorOffset = Vector2.Lerp(_container.AnchorOffset, _lerpTo, Math.Clamp(decelerationRate * Clock.Delta, 0, 1));
        // Closer than half a unit (0.5 squared is 0.25) counts as arrived. The flag falls before
        // the callback, which can thus start another glide.
        if (Vector2.DistanceSquared(_container.AnchorOffset, _lerpTo) < 0.25f)
        {
            _container.AnchorOffset = _lerpTo;
            _lerp = false;
            callbackAfterLerp?.Invoke();
        }
        SetPageSelection(GetNearestPage());
    }

    /// <summary>
    /// Stops a running glide, and lets the first OnDrag note time and place afresh.
    /// </summary>
    protected override void OnDragStart(in Pointer p) => _lerp = _dragging = false;

    protected override void OnDrag(in Pointer p)
    {
        if (_dragging)
        {
            SetPageSelection(GetNearestPage());
            return;
        }
        (_dragging, _timeStamp, _startPosition) = (true, Clock.Real, _container.AnchorOffset);
    }

    protected override void OnDragEnd(in Pointer p)
    {
        var way = _container.AnchorOffset - _startPosition;
        // Positive means towards the next page: horizontal content moves left for it, vertical
        // content up.
        var difference = _horizontal ? -way.X : way.Y;
        // A swipe as long as a page or longer is not quick, so the nearest page decides.
        var quick = Clock.Real - _timeStamp < fastSwipeThresholdTime
            && Math.Abs(difference) > fastSwipeThresholdDistance && Math.Abs(difference) < pageSize;
        if (!quick) LerpToPage(GetNearestPage());
        else if (difference > 0) NextScreen();
        else PreviousScreen();
        _dragging = false;
    }

    void InitPageSelection()
    {
        if (unselectedPage == null || selectedPage == null) return;
        _showPageSelection = pageSelectionIcons?.ChildCount == _container.ChildCount;
        if (!_showPageSelection) StageLog.Warning("Different count of pages and selection icons - will not show page selection", Node);
    }

    void SetPageSelection(int aPageIndex)
    {
        if (!_showPageSelection || aPageIndex == _previousPageSelectionIndex) return;
        if (_previousPageSelectionIndex >= 0) Mark(_previousPageSelectionIndex, unselectedPage!);
        Mark(aPageIndex, selectedPage!);
        _previousPageSelectionIndex = aPageIndex;
    }

    void Mark(int page, Sprite look)
    {
        if (pageSelectionIcons!.Child(page).Get<Image>() is not { } icon) return;
        icon.Sprite = look;
        icon.UseSpriteSize();
    }
}
