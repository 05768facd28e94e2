namespace EventSP;

/// <summary>The special event on the map.</summary>
public sealed class SpecialEventController : Component
{
    const string Letter = "Prefabs/UI/Map/UILetter";

    [FromTemplate] Button btnEvent = null!;
    [FromTemplate] Label txtTime = null!;

    protected override void OnCreated() => btnEvent.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        OnClickBtnEvent(null);
    });

    /// <summary>Shows it while the event runs.</summary>
    public void UpdateButton()
    {
        SpecialEventManager.Renew();
        Node.Active = SpecialEventManager.IsShowEvent();
        if (!Node.Active) return;
        if (SpecialEventManager.IsCompleteEvent()) ShowCompleteUi();
        else txtTime.CountDownOnMap(SpecialEventManager.GetTimeRemainingEvent);
    }

    public void ShowCompleteUi()
    {
        txtTime.StopCountDown();
        txtTime.SetTextI18n("Event/ft_complete");
    }

    /// <summary>Opens the event, or its letter once all cards are there.</summary>
    /// <param name="onHide">Runs also where the event is locked or complete: the map's chain of popups waits for it.</param>
    public void OnClickBtnEvent(Action? onHide)
    {
        if (SpecialEventManager.eventData is not { } data)
        {
            onHide?.Invoke();
            return;
        }
        var gate = data.unlockLevel ?? new();
        if (GameUtils.IsFeatureUnlocked(data.unlockLevel)) MapController.OpenOrGoOn(SpecialEventManager.IsCompleteEvent() ? Letter : UISpecialEvent.Template, onHide);
        else
            PopupManager.Instance.OpenPopupWindows("Prefabs/UI/Map/UIMsgBox", args: new MessageBoxData
            {
                title = "Event/ft_unlock_popup_title", message = "Event/ft_unlock_popup_content" + DataUtils.Key(data.Story), yesText = "Event/ft_unlock_popup_btn",
                msgI18n_params = new()
                {
                    ["LEVEL"] = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(gate.RestID, gate.NumLevel - 1)), ["TIER"] = DataUtils.Key(gate.Class),
                    ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(gate.RestID),
                },
            }, onHideCallBack: onHide);
    }

    /// <summary>Into view, for who looks for it.</summary>
    public void ScrollTo() => WorldMapUIController.Instance?.ScrollToButton(btnEvent);
}
