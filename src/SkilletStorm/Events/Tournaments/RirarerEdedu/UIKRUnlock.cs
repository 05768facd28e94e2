/*
 * Fills a popup with the level that opens tournaments and the badge of the one given. Setup keeps
 * the event, because the info button later needs its type to choose the help.
 */
using KD.Event.Common;

namespace RirarerEdedu;

/// <summary>Tells from which level on the player can take part in a tournament.</summary>
public sealed class UIKRUnlock : UIPopWindows
{
    [FromTemplate] UIHelpInfor uiHelpInfor = null!;
    [FromTemplate] Label txtContent = null!;
    [FromTemplate] Image imgTarget = null!;

    EventData m_EventData = new();

    public void Setup(EventData eventData)
    {
        m_EventData = eventData;
        // The gate comes from the global table and is shared by the tournaments; the title alone
        // depends on the type.
        var (term, values) = UIUtils.UnlockEventText(GameConfigManager.Instance.tableGlobal.rirarer_ededu_unlock, EventManager.GetTitle(eventData.count_by_enum));
        txtContent.SetTextI18n(term, values);
        EventManager.LoadSprite(EventManager.GetBadge(eventData.count_by_enum), sprite => imgTarget.Sprite = sprite);
    }

    [FromTemplate] void OnClickBtnOk() => OnClickBtnClose();

    [FromTemplate] void OnClickBtnInfor() => EventManager.ShowHelp(uiHelpInfor, m_EventData.count_by_enum);
}
