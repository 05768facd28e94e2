/*
 * Keeps one box's model and taken state for StarGiftBoxController, which fills it through Init and
 * receives its taps.
 */
namespace SkilletStorm;

/// <summary>One star gift box on the map. A tap tells what it needs.</summary>
public sealed class RewardBoxStarGift : Component
{
    [FromTemplate] Node objChecked = null!;

    StarGiftBoxController controller = null!;

    public StarGiftBoxModel? Model { get; private set; }
    public bool IsTaken { get; private set; }

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnClickBtnGift);

    /// <summary>
    /// Runs again at each redraw, because the controller reuses its boxes.
    /// </summary>
    public void Init(StarGiftBoxModel model, bool isTaken, StarGiftBoxController controller)
    {
        (Model, IsTaken, this.controller) = (model, isTaken, controller);
        // The controller hides the listed boxes before refilling them.
        Node.Active = true;
        objChecked.Active = isTaken;
    }

    void OnClickBtnGift()
    {
        AudioManager.Instance.PlaySoundBtn();
        controller.ShowMsgRequireStar(this);
    }
}
