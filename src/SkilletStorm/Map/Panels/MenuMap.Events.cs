namespace SkilletStorm;

// Popups of the server may bring a button of their own for one of the columns.
public sealed partial class MenuMap
{
    const int Left = 1, First = 1;

    readonly HashSet<int> listLoadingButtons = [];
    readonly Dictionary<int, EventPopupMapButton> dictEventMapButtons = [];

    /// <summary>Each is asked for once.</summary>
    public void InitListEventPopupButtons()
    {
        HideBoughtButtons();
        foreach (var data in EventPopupUtils.GetListCanShowButton() ?? [])
            if (!dictEventMapButtons.ContainsKey(data.id) && listLoadingButtons.Add(data.id))
                EventPopupManager.LoadButtonBundle(data, template => Place(data, template));
    }

    void Place(EventPopupData data, Node? template)
    {
        if (template == null || !this.IsAlive() || WorldMapUIController.Instance is not { } map || !map.IsAlive()) return;
        var condition = data.ParseCondition();
        var column = condition?.button_align == Left ? map.scrollGroupBtnLeft : map.scrollGroupBtnRight;
        var made = template.Copy(column?.Content);
        UIUtils.Reset(made);
        if (condition?.button_position == First) column?.Content.Get<ButtonPlaces>()?.PutFirst(made);
        made.Active = true;
        if (made.Get<EventPopupMapButton>() is not { } button) return;
        button.Init(data);
        dictEventMapButtons[data.id] = button;
    }

    public void OnBoughtEvent(int eventId) => Hide(dictEventMapButtons.GetValueOrDefault(eventId));

    /// <summary>Some are only for players who spent more or less than a sum, or bought a certain number of times, or have not taken their gift.</summary>
    void HideBoughtButtons()
    {
        foreach (var button in dictEventMapButtons.Values)
            if (button.IsAlive() && button.data?.ParseCondition() is { FitsBuyer: false }) Hide(button);
    }

    static void Hide(EventPopupMapButton? button)
    {
        if (button.IsAlive()) button.HideAndStopCountDown();
    }
}
