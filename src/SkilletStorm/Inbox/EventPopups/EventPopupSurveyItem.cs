/*
 * Shows one answer and keeps whether it is chosen. A tap flips that state and then tells the
 * survey controller, which may call UnSelect on the other items.
 */
namespace SkilletStorm;

/// <summary>One answer of a survey.</summary>
public sealed class EventPopupSurveyItem : Component
{
    [FromTemplate] Node selectRoot = null!;
    [FromTemplate] Image imgIcon = null!;
    [FromTemplate] Label txtAnswer = null!;
    [FromTemplate] Sprite? look;
    [FromTemplate] string answer = "";
    EventPopupSurveyController controller = null!;

    public bool IsSelected { get; private set; }

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        // Flipped before the controller is told, because Select reads IsSelected.
        Show(!IsSelected);
        controller.Select(this);
    });

    public void Init(EventPopupSurveyController controller)
    {
        this.controller = controller;
        imgIcon.Sprite = look;
        txtAnswer.SetTextI18n(answer);
        Show(false);
    }

    /// <summary>
    /// Does not report back, so the controller can call it from within Select without starting
    /// another round.
    /// </summary>
    public void UnSelect() => Show(false);

    void Show(bool isSelected) => selectRoot.Active = IsSelected = isSelected;
}
