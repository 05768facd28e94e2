namespace KD.Event.Common;

/// <summary>One leaf of a book, with a page on each side.</summary>
public sealed record Paper(Node? Front, Node? Back);

/// <summary>
/// A book whose leaves turn, by its buttons or drawn by hand. Where it lies open at paper k, the back of the paper before is on the left and the
/// front of paper k on the right. Pages lie in <see cref="Pages"/>, and are half as wide as it.
/// </summary>
public sealed class BookView : Component
{
    const float TurnSeconds = 0.55f, Shadow = 0.22f, LeastGrip = 0.35f, MostTurns = 2;

    [FromTemplate] Button btnNext = null!, btnBack = null!;

    /// <summary>Lies on the pages below the leaf that turns.</summary>
    [FromTemplate] Image shade = null!;

    /// <summary>Holds the pages. What is drawn in the template lies under them.</summary>
    [FromTemplate] Node pages = null!;

    List<Paper> papers = [];

    /// <summary>Where it lies open; in between a leaf stands up.</summary>
    float place;
    int current;
    Tween? turning;
    float grip;
    int dragged;

    /// <summary>Nobody turns past it. At first that is the end of the book, where the last leaf lies on the left.</summary>
    public int LastPaper { get; set; }

    /// <summary>Whether the player may turn on, or back, from a paper.</summary>
    public Func<int, bool>? MayTurnOn { get; set; }
    public Func<int, bool>? MayTurnBack { get; set; }

    /// <summary>A leaf begins to move.</summary>
    public Signal Turning { get; } = new();

    /// <summary>It lies open at another place.</summary>
    public Signal Turned { get; } = new();

    /// <summary>Setting it opens the book there at once.</summary>
    public int CurrentPaper
    {
        get => current;
        set
        {
            turning.Kill();
            current = Math.Clamp(value, 0, LastPaper);
            Lay(current);
        }
    }

    public Node Pages => pages;

    public void SetPapers(IEnumerable<Paper> papers)
    {
        foreach (var page in this.papers.SelectMany(Both))
            if (page.IsAlive()) page.Active = false;
        this.papers = [.. papers];
        foreach (var page in this.papers.SelectMany(Both)) page.Active = false;
        LastPaper = this.papers.Count;
        CurrentPaper = current;
    }

    static IEnumerable<Node> Both(Paper paper) => new[] { paper.Front, paper.Back }.OfType<Node>();

    protected override void OnCreated()
    {
        btnNext.Clicked.Add(() => Turn(1));
        btnBack.Clicked.Add(() => Turn(-1));
    }

    bool MayTurn(int way) => way > 0 ? current < LastPaper && MayTurnOn?.Invoke(current) != false : current > 0 && MayTurnBack?.Invoke(current) != false;

    /// <summary>Turns there, over all that lies between.</summary>
    public void TurnTo(int paper)
    {
        paper = Math.Clamp(paper, 0, LastPaper);
        if (turning is { IsActive: true } || dragged != 0 || paper == current) return;
        Turning.Raise();
        Finish(paper);
    }

    void Turn(int way)
    {
        if (turning is { IsActive: true } || dragged != 0 || !MayTurn(way)) return;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Page_Turn);
        Turning.Raise();
        Finish(current + way);
    }

    void Finish(int goal) => turning = Tween.Value(TurnSeconds * MathF.Min(MostTurns, Math.Abs(goal - place)), place, goal, Lay)
        .Eased(Ease.InOutQuad).For(this).InRealTime().OnDone(() =>
    {
        var isOther = goal != current;
        current = goal;
        Lay(goal);
        if (isOther) Turned.Raise();
    });

    // By hand: the edge of the leaf follows the pointer.

    float Reach(in Pointer p) => pages.ToLocal(Screen.ToWorld(p.Position)).X;

    protected override void OnDragStart(in Pointer p)
    {
        var from = pages.ToLocal(Screen.ToWorld(p.Pressed)).X;
        dragged = turning is { IsActive: true } ? 0 : from > 0 ? 1 : -1;
        if (dragged == 0 || !MayTurn(dragged))
        {
            dragged = 0;
            return;
        }
        grip = Math.Max(Math.Abs(from), pages.Size.X / 2 * LeastGrip);
        Turning.Raise();
    }

    protected override void OnDrag(in Pointer p)
    {
        if (dragged == 0) return;
        var raised = MathF.Acos(Math.Clamp(Reach(p) * dragged / grip, -1, 1)) / MathF.PI;
        Lay(current + dragged * raised);
    }

    protected override void OnDragEnd(in Pointer p)
    {
        if (dragged == 0) return;
        var way = dragged;
        dragged = 0;
        var isTurned = Math.Abs(place - current) > 0.3f;
        if (isTurned) AudioManager.Instance.PlayMusicNormal(TypeAudio.Page_Turn);
        Finish(isTurned ? current + way : current);
    }

    protected override void OnDisabled()
    {
        if (dragged != 0 || turning is { IsActive: true }) CurrentPaper = current;
        dragged = 0;
    }

    /// <summary>Shows the pages that are seen, the leaf in between at its angle.</summary>
    void Lay(float place)
    {
        this.place = place;
        var at = (int)MathF.Floor(place);
        var raised = place - at;
        var isRaised = raised > 0;
        var lean = MathF.Cos(raised * MathF.PI);
        Node? left = PageAt(at - 1)?.Back, right = PageAt(isRaised ? at + 1 : at)?.Front, leaf = !isRaised ? null : lean > 0 ? PageAt(at)?.Front : PageAt(at)?.Back;
        foreach (var paper in papers)
        {
            Show(paper.Front, paper.Front == right ? 1 : paper.Front == leaf ? lean : 0, false);
            Show(paper.Back, paper.Back == left ? 1 : paper.Back == leaf ? -lean : 0, true);
        }
        shade.Node.Active = isRaised;
        shade.Node.Index = int.MaxValue;
        shade.Alpha = Shadow * MathF.Sin(raised * MathF.PI);
        shade.Node.LocalScale = new(lean > 0 ? 1 : -1, 1, 1);
        leaf?.Index = int.MaxValue;
        ShowButtons(isRaised);
    }

    void ShowButtons(bool isTurning)
    {
        btnNext.Node.Active = !isTurning && MayTurn(1);
        btnBack.Node.Active = !isTurning && MayTurn(-1);
    }

    Paper? PageAt(int index) => papers.ElementAtOrDefault(index);

    /// <summary>Every page turns around the middle of the book.</summary>
    static void Show(Node? page, float width, bool isLeft)
    {
        if (page == null) return;
        page.Active = width > 0;
        if (width <= 0) return;
        page.LowerAnchor = page.UpperAnchor = new(0.5f);
        page.Pivot = new(isLeft ? 1 : 0, 0.5f);
        page.AnchorOffset = Vector2.Zero;
        page.LocalScale = new(width, 1, 1);
    }
}
