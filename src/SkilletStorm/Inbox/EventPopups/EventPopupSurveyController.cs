/*
 * Runs a survey whose answers lie in a horizontal scroll. Each item reports a tap to Select, which
 * enforces single choice and, where an answer is required, switches the popup's button through the
 * controller. Init must come before any tap, because the items and UpdateBtn rely on the
 * controller it sets.
 */
namespace SkilletStorm;

/// <summary>Answers to choose from, on a server popup.</summary>
public sealed class EventPopupSurveyController : Component
{
    const float Step = 0.1f, StepSeconds = 0.25f, Edge = 0.02f;

    [FromTemplate] bool multipleChoice, mustBeSelected;
    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] Button btnNext = null!, btnPrev = null!;

    /// <summary>In the order of the screen.</summary>
    public List<EventPopupSurveyItem> items = [];

    EventPopupController controller = null!;

    protected override void OnCreated()
    {
        scrollRect.Moved.Add(_ => UpdateNextBackButton());
        btnNext.Clicked.Add(() => Slide(btnNext, Step));
        btnPrev.Clicked.Add(() => Slide(btnPrev, -Step));
    }

    public void Init(EventPopupController controller)
    {
        // Set first, since UpdateBtn uses it. Initialising the items clears their choice, so a
        // required answer starts out missing.
        this.controller = controller;
        items.ForEach(item => item.Init(this));
        UpdateBtn();
        MoveTo(0);
    }

    /// <summary>The player has tapped an answer.</summary>
    public void Select(EventPopupSurveyItem chosen)
    {
        // Tapping the chosen answer again only takes it back, so a single choice may also end with
        // none.
        if (!multipleChoice && chosen.IsSelected)
            foreach (var item in items)
                if (item != chosen) item.UnSelect();
        UpdateBtn();
    }

    void UpdateBtn()
    {
        if (mustBeSelected) controller.ActiveOrDeActiveBtn(items.Exists(item => item.IsSelected));
    }

    // The arrows

    void Slide(Button arrow, float by)
    {
        AudioManager.Instance.PlaySoundBtn();
        arrow.Interactable = false;
        var from = scrollRect.Position.X;
        // Clamped to the ends: from 0.95 a step of 0.1 stops at 1. The pressed arrow stays locked
        // until the slide is over, so its slides cannot overlap.
        Tween.Value(StepSeconds, from, Math.Clamp(from + by, 0, 1), MoveTo).Eased(Ease.Linear).InRealTime().For(this).Finally(() => arrow.Interactable = true);
    }

    void MoveTo(float position)
    {
        scrollRect.Position = new(position, 1);
        UpdateNextBackButton();
    }

    /// <summary>An arrow shows where there is more to see.</summary>
    void UpdateNextBackButton()
    {
        // Edge allows for small inaccuracy: at 0.01 the back arrow is hidden, at 0.02 it shows.
        // Content that fits hides both.
        var (isLong, position) = (scrollRect.Content.Area.Size.X > scrollRect.Node.Area.Size.X, scrollRect.Position.X);
        btnPrev.Node.Active = isLong && position >= Edge;
        btnNext.Node.Active = isLong && position <= 1 - Edge;
    }
}
