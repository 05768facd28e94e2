/*
 * Lists the restaurants that coins can be asked for and holds the chosen row in a static property
 * for the opener to read. Each showing clears the choice and builds rows from one template; the
 * rows report clicks to OnSelect, and the ask button closes the popup before it invokes the
 * callback.
 */
namespace SkilletStorm;

/// <summary>Chooses the restaurant for which to ask the team for coins. Who opened it finds the choice in <see cref="currentRestItem"/>.</summary>
public sealed class ChooseRestController : UIPopWindows
{
    const float TipWidth = 400;

    [FromTemplate] Button btnAsk = null!;
    [FromTemplate] Scroll scrollRect = null!;
    [FromTemplate] ChooseRestItem restItemPrefab = null!;

    readonly List<ChooseRestItem> listRestItems = [];
    Action? OnSendCallBack;

    static ChooseRestController() => StageHost.Stopped += () => currentRestItem = null;

    /// <summary>
    /// Holds the row itself, not its data; null means that nothing is chosen.
    /// </summary>
    public static ChooseRestItem? currentRestItem { get; private set; }

    public void InitSendCallBack(Action? callBack) => OnSendCallBack = callBack;

    public override void OnShow()
    {
        base.OnShow();
        Init();
    }

    /// <summary>A second click on the same one takes the choice back.</summary>
    public void OnSelect(ChooseRestItem item)
    {
        AudioManager.Instance.PlaySoundBtn();
        currentRestItem = item == currentRestItem ? null : item;
        // With the choice taken back, currentRestItem is null and no row matches, so all marks go
        // out.
        foreach (var other in listRestItems) other.Mark(other == currentRestItem);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnAsk.Clicked.Add(OnClickBtnAsk);
    }

    /// <summary>The newest restaurant comes first.</summary>
    void Init()
    {
        currentRestItem = null;
        // Enumerable.Reverse walks a reversed copy; the list's own Reverse would turn the shared
        // list round for its other readers. The first restaurant is listed even if the unlock
        // check refuses it.
        foreach (var restaurant in Enumerable.Reverse(APIItemMapSupport.ListItemMap))
            if (GameUtils.IsRestaurantUnLocked(restaurant.id_map) || APIItemMapSupport.IsFirstRest(restaurant.id_map)) CreateRestItem().Init(restaurant, this);
        scrollRect.Position = new(0, 1);
    }

    ChooseRestItem CreateRestItem()
    {
        var item = restItemPrefab.Node.Copy(restItemPrefab.Node.Parent).Get<ChooseRestItem>()!;
        item.Node.Active = true;
        listRestItems.Add(item);
        return item;
    }

    void OnClickBtnAsk()
    {
        AudioManager.Instance.PlaySoundBtn();
        if (currentRestItem == null)
        {
            TipText.Create(btnAsk.Node, TipDirection.Up, "Social/select_a_rest_to_ask", textWidth: TipWidth);
            return;
        }
        OnClickBtnClose();
        OnSendCallBack?.Invoke();
    }
}
