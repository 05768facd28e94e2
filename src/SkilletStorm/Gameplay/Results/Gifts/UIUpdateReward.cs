/*
 * The first OnShow gives the gift: GiveReward picks the note, widens the popup, fills the tiles,
 * records the version, prepares a hidden box and credits the rewards. AcceptClick then plays that
 * box, which closes the popup once the gift is taken, or hides the popup directly when there was
 * nothing to give. Turn moves through a row too long to fit, and DownloadIcon swaps in a picture
 * from the configured link.
 */
namespace SkilletStorm;

/// <summary>The gift for who has installed a new version, once for each.</summary>
public sealed class UIUpdateReward : UIPopWindows
{
    const string Notes = "UpdateVersionNote/UpdateRewardNoteVersion_", GivenFor = "URVer", GivenForOnDevice = "update_reward_version";
    const int Shown = 7;
    const float TileWidth = 206;

    [FromTemplate] RewardItem itemReward = null!;
    [FromTemplate] Node recttransformReward = null!, objIconButtonAccept = null!;
    [FromTemplate] Node objPopup = null!, objReward = null!, objButtonPrevios = null!, objButtonNext = null!;
    [FromTemplate] Scroll scroll = null!;
    [FromTemplate] List<Node> lstEffects = [];
    [FromTemplate] Label txtDescription = null!;
    [FromTemplate] Button btnAccept = null!;
    [FromTemplate] Image iconUpdate = null!;
    [FromTemplate] float speedRouteFly = 1;

    PreparedBox? box;
    bool initedItem;

    /// <summary>
    /// A static flag outlives the stage, so it is reset when the stage stops.
    /// </summary>
    static UIUpdateReward() => StageHost.Stopped += () => IsShowed = false;

    /// <summary>It was shown since the start.</summary>
    public static bool IsShowed { get; private set; }

    public override void InitBtnEvents() => btnAccept.Clicked.Add(AcceptClick);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnAccept.Clicked.Remove(AcceptClick);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The full scale has to be read before the node shrinks to zero, as it is the target of
        // the growth. The effects wait until that growth is done.
        var full = objPopup.LocalScale;
        objPopup.LocalScale = Vector3.Zero;
        objPopup.ScaleTo(0.5f, full).Eased(Ease.OutBack).OnDone(() => lstEffects.ForEach(effect => effect.Active = true));
    }

    public override void OnShow()
    {
        base.OnShow();
        if (!initedItem) GiveReward();
        initedItem = true;
        GameAnalyticManager.TrackEvent("UPDATE_REWARD_SHOW");
        IsShowed = true;
    }

    void GiveReward()
    {
        var rewards = GameConfigManager.Instance.tableGlobal.listUpdateRewardVersion;
        var note = Notes + App.Version;
        // A version without a note of its own gets the default one.
        txtDescription.SetTextI18n(I18nExtension.CheckTermExist(note) ? note : Notes + "Default");
        MakeRoom(rewards.Count);
        PreparedBox.Fill(recttransformReward, itemReward, rewards);

        // The version is recorded in the player's data and on the device before the check for an
        // empty list, so a version without rewards counts as given too.
        DataManager.GetDataModel().common.SetString(GivenFor, App.Version);
        Settings.Set(GivenForOnDevice, App.Version);
        if (rewards.Count == 0) return;
        var analytics = new Dictionary<string, object?> { ["change_type"] = "UPDATE_REWARD", ["location"] = "MAP" };
        box = new(this, rewards, objIconButtonAccept, speedRouteFly, analytics);
        GameUtils.SaveListGameRewardItem(rewards, null, false, analytics, CURRENCY_CHANGE_TYPE.EARNED);
    }

    /// <summary>The popup grows with its gifts; what is too many even then scrolls.</summary>
    void MakeRoom(int count)
    {
        // With a view 1000 wide, 9 rewards need 1854, but the popup stops at seven tiles, 1442. So
        // popup and frame grow by 442, the row by 854, and the remaining 412 is reached by
        // scrolling. Three rewards need 618 and change no size.
        var (view, row) = (recttransformReward.Size.X, count * TileWidth);
        var more = new Vector2(Math.Max(0, Math.Min(row, Shown * TileWidth) - view), 0);
        objPopup.ExtraSize += more;
        objReward.ExtraSize += more;
        recttransformReward.ExtraSize += new Vector2(Math.Max(0, row - view), 0);
        objButtonPrevios.Active = objButtonNext.Active = scroll.Horizontal = count > Shown;
    }

    [FromTemplate] void Turn(int direction)
    {
        // The position runs from 0 to 1 over the tiles that don't fit, so a page of seven is 7 /
        // hidden. With 21 tiles 14 are hidden and a turn moves by 0.5; with 10 tiles 7 / 3 is cut
        // to the end of the row.
        var hidden = recttransformReward.Children.Count - Shown;
        var now = scroll.Position;
        Tween.Value(0.25f, now.X, Math.Clamp(now.X + direction * (float)Shown / hidden, 0, 1), x => scroll.Position = now with { X = x }).For(this);
    }

    public void AcceptClick()
    {
        AudioManager.Instance?.PlaySoundBtn();
        if (box != null) box.Play();
        else OnHide();
    }

    [FromTemplate] public void DownloadIcon()
    {
        if (GameConfigManager.Instance.tableGlobal.linkUpdateRewardVersionIcon is { Length: > 0 } link)
            new DownloadUtils(this).LoadRestaurantResouces(link, SetIcon);
    }

    void SetIcon(Sprite? icon)
    {
        // The popup may be gone by the time the picture arrives, and a failed load leaves the
        // present icon.
        if (!iconUpdate.IsAlive() || icon == null) return;
        iconUpdate.Sprite = icon;
        iconUpdate.UseSpriteSize();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        box?.Forget();
    }
}
