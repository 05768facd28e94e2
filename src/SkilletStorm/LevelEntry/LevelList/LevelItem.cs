using System.Globalization;

namespace SkilletStorm;

/// <summary>A level on a restaurant's road.</summary>
public sealed class LevelItem : Component
{
    [FromTemplate] Label? txtLevel;

    /// <summary>Won, and won only after it had been lost before.</summary>
    [FromTemplate] Node? star, starSilver;

    /// <summary>The level gives a key.</summary>
    [FromTemplate] Node? iconKey;
    [FromTemplate] Node? iconGift;
    [FromTemplate] Sprite? sprDone, sprHard, sprLocked;

    public int level { get; private set; } = 1;
    public int idRest { get; private set; } = 1;

    protected override void OnCreated() => Node.Get<Button>()!.Clicked.Add(OnTapkButtonLevel);

    bool IsWon => level <= DataManager.GetInstance().GetRestaurantLevels(idRest);

    public void InitData(int idRest, int level)
    {
        (this.idRest, this.level) = (idRest, level);
        txtLevel?.Text = APILevelSupport.CalculateLevelNewLogic(idRest, level).ToString(CultureInfo.InvariantCulture);
        var isSilver = GameUtils.GetDataRest(idRest).IsContainInGameLoseData(level, 1);
        if (Node.Get<Image>() is { } picture)
            picture.Sprite = IsWon ? sprDone : APIItemMapSupport.GetGamePlayDataRow(idRest, level, 1) is { hardLvl: > 0 } ? sprHard : sprLocked;
        star?.Active = IsWon && !isSilver;
        starSilver?.Active = IsWon && isSilver;
        var hasGift = UISelectLevel.HasGift(idRest, level);
        iconGift?.Active = hasGift;
        iconKey?.Active = !hasGift && !IsWon && APIItemMapSupport.CheckLevelHasKey(idRest, level, 1);
    }

    /// <summary>The star of the level that was just won arrives a moment after the player.</summary>
    public void PlayAnimStar(float delay)
    {
        if ((star is { Active: true } ? star : starSilver) is not { Active: true } shown) return;
        shown.LocalScale = Vector3.Zero;
        new Sequence().Wait(delay).Call(() => AudioManager.Instance.PlayMusicNormal(TypeAudio.Win_Star_Key_FX))
            .Then(shown.ScaleTo(0.2f, 1.7f).Eased(Ease.OutQuad)).Then(shown.ScaleTo(0.3f, 1).Eased(Ease.OutBounce)).For(shown).InRealTime();
    }

    /// <summary>A level that was won can be played again, for fun and for its coins; those after the next one have to wait.</summary>
    void OnTapkButtonLevel()
    {
        AudioManager.Instance.PlaySoundBtn();
        var isFar = level > DataManager.GetInstance().GetRestaurantLevels(idRest) + 1;
        if (isFar && UISelectLevel.HasGift(idRest, level)) UIRequireKeyLevel.Open(APIItemMapSupport.GetRewardByLevel(idRest, level), level);
        else if (isFar) TipText.Create(Node, TipDirection.Up, "Map/LEVEL_LOCKED", marginPosY: 90, timeFly: 2, destroyOtherBeforeCreateNew: true);
        else HeartController.IsHasHeartOrInfinityHeart(() => WorldMapUIController.Instance?.OnClickBtnLevel(idRest, level, 1, null), () => UIBuyHeart.Open());
    }
}
