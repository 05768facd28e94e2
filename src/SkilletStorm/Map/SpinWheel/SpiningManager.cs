using Gameplay;

namespace SkilletStorm;

/// <summary>
/// The wheel of fortune of a finished restaurant. It turns a number of times, each time for more of the restaurant's coins. What it stops at
/// is the player's from the first moment, so that nothing is lost with a closed game.
/// </summary>
public sealed class SpiningManager : UIPopWindows
{
    const int Rolls = 1000, FullTurn = 360;
    const float RestSeconds = 0.4f;
    const string Spins = "count_spin";

    [FromTemplate] Node wheel = null!;
    [FromTemplate] List<SpinRewardItem> listRewardUI = [];
    [FromTemplate] Button btnSpin = null!, btnCollect = null!;
    [FromTemplate] Node price = null!, free = null!;
    [FromTemplate] Label txtPrice = null!, txtSpinsLeft = null!;
    [FromTemplate] SpinRewardItem rewardSingle = null!;
    [FromTemplate] SpiningRewardFx fxReward = null!;

    /// <summary>From the push until the prize is taken.</summary>
    bool isSpining;
    int indexSpin;

    static int Restaurant => GameplayManager.CurrentRestaurant;
    static List<SpinWheelModel> Rows => GameConfigManager.Instance.tableSpinWheel.configs;
    static bool IsOn => GameConfigManager.Instance.tableGlobal.enableSpinWheel != 0;
    static Dictionary<string, object?> Analytics(int spin) => new()
    {
        ["change_type"] = nameof(EVENT_NAME.SPIN_WHEEL), ["level"] = spin + 1, ["location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP),
    };

    // When there is one.

    /// <summary>The restaurant that the map shows is finished.</summary>
    public static bool IsUnlockSpin() => IsOn && APIItemMapSupport.CheckEnoughKeyToUnlockRest(Restaurant);

    /// <summary>The table's last row only ends it.</summary>
    public static bool IsMaxTimeSpin(int rest_id) => !IsOn || GameUtils.GetDataRest(rest_id).GetInt(Spins) >= Rows.Count - 1;

    /// <summary>Each slot wins the rolls up to its weight; the last one also those that no slot has.</summary>
    public static int SlotOf(SpinWheelModel row, int roll)
    {
        var slot = row.listRewardAll.FindIndex(items => roll <= items[0].weight);
        return slot == -1 ? row.listRewardAll.Count - 1 : slot;
    }

    // The popup.

    public override void OnShow()
    {
        base.OnShow();
        UITopbarManager.Instance?.ShowTopBarCustom(true, true, true, false, true, false, true, Restaurant, true);
        AudioManager.Instance.PauseMusicSingle(TypeAudio.Music_Map);
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Music_Minigame);
        fxReward.Node.Active = false;
        SetDataReward();
    }

    public override void InitBtnEvents() => btnSpin.Clicked.Add(OnClickBtnSpin);

    public override void RemoveBtnListeners()
    {
        base.RemoveBtnListeners();
        btnSpin.Clicked.Clear();
        btnCollect.Clicked.Clear();
    }

    void SetDataReward()
    {
        if (IsMaxTimeSpin(Restaurant))
        {
            WorldMapUIController.Instance?.CheckShowBtnSpin();
            OnClickBtnClose();
            return;
        }
        indexSpin = GameUtils.GetDataRest(Restaurant).GetInt(Spins);
        var row = Rows[indexSpin];
        for (var slot = 0; slot < listRewardUI.Count; slot++)
            if (slot < row.listRewardAll.Count) listRewardUI[slot].SetData(row.listRewardAll[slot]);
        btnSpin.Node.Active = true;
        free.Active = row.price == 0;
        price.Active = row.price != 0;
        txtPrice.Text = row.price.ToShown();
        txtSpinsLeft.SetTextI18n("Map/SPINS_LEFT", new Dictionary<string, string> { ["NUM"] = DataUtils.Key(Rows.Count - 1 - indexSpin) });
    }

    public void OnClickBtnSpin()
    {
        if (isSpining) return;
        var row = Rows[indexSpin];
        if (DataManager.GetInstance().GetRestaurantCoins(Restaurant) < row.price)
        {
            TipText.Create(btnSpin.Node, TipDirection.Up, "not_enough_coin_spin");
            return;
        }
        var (slot, before) = (SlotOf(row, Chance.Int(1, Rolls + 1)), wheel.LocalAngle);
        var prize = row.listRewardAll[slot];
        LetHeartsWait(true);
        DataManager.GetInstance().MinusRestaurantCoins(Restaurant, row.price, Analytics(indexSpin), true);
        GameUtils.SaveListGameRewardItem(prize, null, false, Analytics(indexSpin), CURRENCY_CHANGE_TYPE.EARNED);
        GameUtils.GetDataRest(Restaurant).SetInt(Spins, indexSpin + 1);

        isSpining = true;
        btnSpin.Node.Active = false;
        // Slot by slot the prizes stand clockwise, so the wheel stops as far counter-clockwise.
        var perSlot = FullTurn / Math.Max(listRewardUI.Count, 1);
        var target = -Chance.Int(3, 5) * FullTurn - perSlot * (row.listRewardAll.Count - slot);
        var seconds = Chance.Int(3, 5);
        AudioManager.Instance.PlayMusicNormal(seconds == 3 ? TypeAudio.SpinWheel3 : TypeAudio.SpinWheel);
        // It rests for a moment, so that the player sees what the pointer points at.
        new Sequence().Then(Tween.Value(seconds, before, target, angle => wheel.LocalAngle = angle).Eased(Ease.OutQuad)).Wait(RestSeconds)
            .For(this).OnDone(() => ShowReward(prize)).Finally(() => LetHeartsWait(false));
    }

    /// <summary>Coins and gems come when the prize is taken, but the clock of the hearts looks every second.</summary>
    static void LetHeartsWait(bool wait)
    {
        if (TopbarMap.Instance.IsAlive()) TopbarMap.Instance.HeartsWait = wait;
    }

    void ShowReward(List<GameRewardItem> prize)
    {
        if (prize.Count > 1)
        {
            UIUtils.CreateGiftBox(new(prize, nameof(EVENT_NAME.SPIN_WHEEL))
            {
                IsPaid = true, From = RewardBox.At(wheel), Restaurant = Restaurant, OnTaken = OnClickBtnCollect,
            });
            return;
        }
        rewardSingle.SetData(prize);
        fxReward.Node.Active = true;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Tik_Tok);
        btnCollect.Clicked.Clear();
        btnCollect.Clicked.Add(() =>
        {
            btnCollect.Clicked.Clear();
            AudioManager.Instance.PlaySoundBtn();
            fxReward.PlayClaimFx(OnClickBtnCollect);
        });
    }

    void OnClickBtnCollect()
    {
        if (!this.IsAlive()) return;
        isSpining = false;
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.COINS, 0);
        DataManagerEvent.RaiseCurrencyEvents(DATA_CURRENCY.GEMS, 0);
        Veil.Hide(fxReward.Node);
        SetDataReward();
    }

    /// <summary>Nobody leaves a turning wheel.</summary>
    public override void OnClickBtnClose()
    {
        if (isSpining) return;
        UITopbarManager.Instance?.UpdateTopBarState();
        AudioManager.Instance.StopMusicSingle(TypeAudio.Music_Minigame);
        AudioManager.Instance.UnPauseSingleAudio(TypeAudio.Music_Map);
        base.OnClickBtnClose();
    }

    public override void OnClickBtnOutSide() => OnClickBtnClose();
}
