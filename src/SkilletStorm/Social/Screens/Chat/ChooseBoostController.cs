/*
 * Lists the boosters that can be asked for and keeps the tapped one in a static property, where
 * the opener reads it. InitData builds the rows and stores the callback, each row reports its tap
 * to OnSelect, and the send button closes the popup and then invokes the callback.
 */
namespace SkilletStorm;

/// <summary>Chooses the booster to ask the team for. Who opened it finds the choice in <see cref="chooseBoostData"/>.</summary>
public sealed class ChooseBoostController : UIPopWindows
{
    const float TipWidth = 400;

    [FromTemplate] Button btnSend = null!;
    [FromTemplate] Scroll scrollBoost = null!;
    [FromTemplate] ChooseBoostItem chooseBoostItem = null!;

    /// <summary>What members may ask each other for.</summary>
    [FromTemplate] List<BOOST_TYPE> datas = [];

    readonly List<ChooseBoostItem> listBoostItem = [];
    Action? onSend;

    /// <summary>
    /// The static choice outlives the popup, so it is dropped when the stage host stops.
    /// </summary>
    static ChooseBoostController() => StageHost.Stopped += () => chooseBoostData = null;

    /// <summary>Nothing before a tap.</summary>
    public static ChooseBoostData? chooseBoostData { get; private set; }

    public void InitData(Action? onSend)
    {
        this.onSend = onSend;
        foreach (var type in datas)
        {
            // Boosters that are still locked or have no configuration get no row.
            if (!GameUtils.IsBoostUnlocked(type) || GameUtils.GetBoosterItemCfg(type) is not { } booster) continue;
            var item = chooseBoostItem.Node.Copy(chooseBoostItem.Node.Parent).Get<ChooseBoostItem>()!;
            item.Node.Active = true;
            item.Init(new(type, booster.img ?? "", booster.name ?? ""), this);
            listBoostItem.Add(item);
        }
        scrollBoost.Position = new(0, 1);
    }

    public override void OnShow()
    {
        base.OnShow();
        // Forgets the choice of an earlier opening, which would otherwise let the player send
        // without a tap.
        chooseBoostData = null;
    }

    public void OnSelect(ChooseBoostItem chosen)
    {
        AudioManager.Instance.PlaySoundBtn();
        chooseBoostData = chosen.data;
        foreach (var item in listBoostItem) item.Mark(item == chosen);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnSend.Clicked.Add(OnClickBtnSend);
    }

    void OnClickBtnSend()
    {
        AudioManager.Instance.PlaySoundBtn();
        // Without a choice the popup stays open and the callback is not invoked.
        if (chooseBoostData == null)
        {
            TipText.Create(btnSend.Node, TipDirection.Up, "Social/you_must_select_a_boost", textWidth: TipWidth);
            return;
        }
        OnClickBtnClose();
        onSend?.Invoke();
    }
}
