/*
 * Introduces the event with three of its cards and the name of its restaurant, and leads on to the
 * event screen. SpecialEventManager opens it as long as the saved record's atp is 0, and hands it
 * the next step of the map's popups as its callback. Without event data the cards are those of set
 * 1 and the name that of restaurant 1.
 */
namespace EventSP;

/// <summary>Tells of the event, once.</summary>
public sealed class UIIntroSpecialEvent : UIPopWindows
{
    [FromTemplate] Button btnPlay = null!;
    [FromTemplate] Label txtLevels = null!;
    [FromTemplate] Image card1 = null!, card2 = null!, card4 = null!;

    public override void UpdateUI()
    {
        (card1.Sprite, card2.Sprite, card4.Sprite) = (SpecialEventManager.GetCard(1), SpecialEventManager.GetCard(2), SpecialEventManager.GetCard(4));
        txtLevels.SetTextI18n("Event/ft_intro_levels", new Dictionary<string, string>
        {
            ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(SpecialEventManager.eventData?.restaurantId ?? 1),
        });
    }

    public override void InitBtnEvents() => btnPlay.Clicked.Add(OnClickBtnPlay);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnPlay.Clicked.Clear();
    }

    /// <summary>The event opens on top; the map goes on when this one closes.</summary>
    static void OnClickBtnPlay()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(UISpecialEvent.Template);
    }
}
