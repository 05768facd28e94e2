using Gameplay;

namespace SkilletStorm;

/// <summary>A level on a restaurant's road. One of them, the key item, stands for the next gate: it has the chest and counts what is missing.</summary>
public sealed partial class LevelItem : Component
{
    const string LevelLock = "Prefabs/UI/Map/UILevelLock", EndlessNotice = "Prefabs/UI/Map/UINoticeEndless";

    [FromTemplate] bool isKeyItem;
    [FromTemplate] Button btnLevel = null!, btnNoteEndless = null!;
    [FromTemplate] Label txtLevel = null!;

    /// <summary>Won, and won only after it had been lost before.</summary>
    [FromTemplate] Node star = null!, starSilver = null!;

    /// <summary>The level gives a key; it lies behind the next gate.</summary>
    [FromTemplate] Node iconKey = null!, groupIconLock = null!;

    /// <summary>The look of the level that the player should turn to.</summary>
    [FromTemplate] Node bgChoose = null!, flareEffectGo = null!;
    [FromTemplate] Sprite sprDone = null!, sprHard = null!, sprLocked = null!, sprIconNoteNormal = null!, sprIconNoteLock = null!;

    public int level { get; set; } = 1;
    public int idRest { get; set; } = 1;

    static UISelectLevel List => UISelectLevel.Instance;
    static DataManager Progress => DataManager.GetInstance();

    int maxLevelPlay => Progress.GetRestaurantLevels(idRest);

    protected override void OnCreated()
    {
        btnLevel.Clicked.Add(AudioManager.Instance.PlaySoundBtn);
        btnLevel.Clicked.Add(isKeyItem ? ClickBtn : OnTapkButtonLevel);
        btnGiftBox.Clicked.Add(AudioManager.Instance.PlaySoundBtn);
        btnGiftBox.Clicked.Add(isKeyItem ? OnClickBtnGift : ShowGateGift);
        btnNoteEndless.Clicked.Add(OnClickNoteEndless);
    }

    /// <param name="indexLevel">From 0, in the restaurant that the map shows.</param>
    public void InitData(int indexLevel)
    {
        (idRest, level) = (GameplayManager.CurrentRestaurant, indexLevel + 1);
        btnLevel.Node.Active = level <= List.NumLevelShowNew;
        btnNoteEndless.Node.Active = level == List.NumLevelShowNew + 1 && List.enableReplayLevel && idRest != 1;
        btnNoteEndless.Node.Get<Image>()!.Sprite = level > maxLevelPlay + 2 ? sprIconNoteLock : sprIconNoteNormal;
        btnGiftBox.Node.Active = UISelectLevel.HasGift(idRest, level);
        if (btnGiftBox.Node.Active) ShowChest(UISelectLevel.ChestOf(idRest, level));
        if (btnLevel.Node.Active) ShowLevel();
        bgChoose.Active = flareEffectGo.Active = btnLevel.Node.Active && IsChosen;
    }

    /// <summary>The level that was clicked, else the one that the player comes back from without a win, else the recommended one.</summary>
    bool IsChosen => List.LevelChoose != 0 ? level == List.LevelChoose
        : List.LevelGameLoseOrBackMap is >= 0 and var left ? level == left
        : level == APILevelSupport.GetLevelRecoment(idRest).NumLevel && level > maxLevelPlay && level <= List.NumLevelShow;

    void ShowLevel()
    {
        bool isWon = level <= maxLevelPlay, isSilver = GameUtils.GetDataRest(idRest).IsContainInGameLoseData(level, 1);
        txtLevel.Text = DataUtils.Key(APILevelSupport.CalculateLevelNewLogic(idRest, level));
        groupIconLock.Active = level > List.NumLevelShow;
        txtLevel.Node.Active = !groupIconLock.Active;
        btnLevel.Node.Get<Image>()!.Sprite = isWon ? sprDone : APIItemMapSupport.GetGamePlayDataRow(idRest, level, 1) is { hardLvl: > 0 } ? sprHard : sprLocked;
        (star.Active, starSilver.Active) = (isWon && !isSilver, isWon && isSilver);
        iconKey.Active = !btnGiftBox.Node.Active && !isWon && APIItemMapSupport.CheckLevelHasKey(idRest, level, 1);
    }

    /// <summary>The star of the level that was just won arrives when the player sees the road. On another island's road nothing was won.</summary>
    public void PlayAnimStar()
    {
        if ((star.Active ? star : starSilver) is not { Active: true } shown) return;
        var island = idRest;
        shown.LocalScale = Vector3.Zero;
        WorldMapUIController.Instance.WhenBack(() =>
        {
            if (idRest != island || !shown.ActiveInScene)
            {
                shown.LocalScale = Vector3.One;
                return;
            }
            AudioManager.Instance.PlayMusicNormal(TypeAudio.Win_Star_Key_FX);
            new Sequence().Then(shown.ScaleTo(0.2f, 1.7f).Eased(Ease.OutQuad)).Then(shown.ScaleTo(0.3f, 1).Eased(Ease.OutBounce)).For(shown).InRealTime();
        });
    }

    /// <summary>Levels that open together pop up one after the other.</summary>
    public void RunAnimUnlockLevel(int indexLevel)
    {
        var size = Node.LocalScale.X;
        Node.LocalScale = Vector3.Zero;
        new Sequence().Wait(indexLevel * 0.1f).Then(Node.ScaleTo(0.15f, 1.2f * size)).Then(Node.ScaleTo(0.15f, 0.9f * size)).Then(Node.ScaleTo(0.1f, size)).For(Node);
    }

    void OnTapkButtonLevel()
    {
        if (level > List.NumLevelShow) return;
        if (level > maxLevelPlay + 1)
        {
            List.SetChestType(chestType);
            PopupManager.Instance.OpenPopupWindows(LevelLock);
            return;
        }
        List.Choose(level);
        APIItemMapSupport.ResetCacheAutoLevel();
        if (level <= maxLevelPlay) TellNoJob();
        else UISelectLevel.OpenGoal(idRest, level, 1);
        List.HideAnimHandBtnNextLv();
    }

    void TellNoJob() => TipText.Create(Node, TipDirection.Up, "no_job_available", marginPosY: 90, timeFly: 2);

    static void OnClickNoteEndless()
    {
        AudioManager.Instance.PlaySoundBtn();
        PopupManager.Instance.OpenPopupWindows(EndlessNotice);
    }
}
