namespace SkilletStorm;

/// <summary>Answers to choose from, on a server popup.</summary>
public sealed class EventPopupSurveyController : Component
{
    [FromTemplate] bool multipleChoice, mustBeSelected;

    /// <summary>In the order of the screen.</summary>
    public List<EventPopupSurveyItem> items = [];

    EventPopupController controller = null!;

    public void Init(EventPopupController controller)
    {
        this.controller = controller;
        items.ForEach(item => item.Init(this));
        UpdateBtn();
    }

    /// <summary>The player has tapped an answer.</summary>
    public void Select(EventPopupSurveyItem chosen)
    {
        if (!multipleChoice && chosen.IsSelected)
            foreach (var item in items)
                if (item != chosen) item.UnSelect();
        UpdateBtn();
    }

    void UpdateBtn()
    {
        if (mustBeSelected) controller.ActiveOrDeActiveBtn(items.Exists(item => item.IsSelected));
    }
}
