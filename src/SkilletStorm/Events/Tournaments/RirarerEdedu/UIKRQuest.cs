/*
 * Presents a tournament the player has not joined and lets him take part. Open loads the popup and
 * calls Setup, which keeps the event and fills in the texts, badge and countdown. The start button
 * checks the connection, then the profile, and ends in Join.
 */
using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>Invites the player to a tournament.</summary>
public sealed class UIKRQuest : UIPopWindows
{
    const string Template = "Prefabs/UI/RirarerEdedu/UIKRQuest";

    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Label txtTitle = null!, txtContent = null!, txtTime = null!;
    [FromTemplate] Image imgEventType = null!, imgTextHeader = null!;
    [FromTemplate] Button btnStart = null!, btnInfor = null!;

    EventData eventData = new();

    public static void Open(EventData eventData) => PopupManager.Instance.OpenPopupWindows(Template, popup => (popup as UIKRQuest)?.Setup(eventData));

    public override void InitBtnEvents()
    {
        btnStart.Clicked.Add(OnClickBtnStart);
        // The event is read at the moment of the click, so handlers attached before Setup still
        // show the help of the right tournament.
        btnInfor.Clicked.Add(() => EventManager.ShowHelp(uiHelpInfor, eventData.count_by_enum));
    }

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnStart.Clicked.Clear();
        btnInfor.Clicked.Clear();
    }

    void Setup(EventData eventData)
    {
        this.eventData = eventData;
        txtTitle.SetTextI18n(EventManager.GetTitle(eventData.count_by_enum));
        txtContent.SetTextI18n(EventManager.GetGoal(eventData.count_by_enum));
        EventManager.LoadSprite(EventManager.GetBadge(eventData.count_by_enum), sprite => imgEventType.Sprite = sprite);
        EventManager.ShowHeader(imgTextHeader, eventData.count_by_enum);
        // The popup stays open when the time is up, but it can no longer be used to join.
        txtTime.CountDown(eventData.GetTimeRemain, () => btnStart.Node.Active = false);
    }

    void OnClickBtnStart()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (!GameUtils.HasInternet()) UIUtils.NoInternetNotice();
        else if (ProfileManager.NeedShowChangeProfile()) APILevelSupport.ShowPopupProfile(Join);
        else Join();
    }

    /// <summary>And off to the next level, the first that counts.</summary>
    void Join() => EventManager.Join(eventData, isJoined =>
    {
        // The answer can arrive after the popup was closed. That skips the hiding alone; the next
        // level may still open below, provided the join succeeded and the level screen is there.
        if (this.IsAlive()) OnHide();
        if (isJoined && GameUtils.IsAwayFromKitchens && UISelectLevel.Instance.IsAlive()) UISelectLevel.Instance.OnClickBtnNextLevel(null);
    });
}
