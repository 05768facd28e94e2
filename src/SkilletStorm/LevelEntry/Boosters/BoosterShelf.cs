namespace SkilletStorm;

/// <summary>The boosters that can be taken into a level, and which of them would help. Every screen that offers them has one.</summary>
public sealed class BoosterShelf : Component
{
    public UsingPrePlayBoost boostNoBurn = null!, boostDoubCoin = null!, boostTime = null!, boostCombo = null!, boostHappyHand = null!;
    [FromTemplate] Label txtChooseBoost = null!;
    [FromTemplate] Button btnNoteBoost = null!;
    [FromTemplate] List<Image> buttonUse = [], btnLock = [];

    /// <summary>The badges of recommended boosters, by rank.</summary>
    public Sprite[] lstSprRecomend = [];

    /// <summary>By the hardness of the level.</summary>
    [FromTemplate] Sprite[] sprNote = [], sprBgBoost = [], sprBgLockBoost = [];

    /// <summary>From where the player asks what boosters do.</summary>
    [FromTemplate] string location = "LEVEL_GOAL";

    /// <summary>The recommended ones, the best first.</summary>
    public List<UsingPrePlayBoost> lstBoostControll { get; } = [];

    /// <summary>How many recommended ones are not chosen.</summary>
    public int numberRecomendShow { get; set; }

    public UsingPrePlayBoost[] Boosters => [boostNoBurn, boostDoubCoin, boostTime, boostCombo, boostHappyHand];

    protected override void OnCreated() => btnNoteBoost.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        UIUtils.OpenInfoBoost(location);
    });

    /// <summary>A pause may have to make room while the player reads what boosters do.</summary>
    protected override void OnDisabled() => UIUtils.CloseInfoBoost();

    public UsingPrePlayBoost? BoosterOf(BOOST_TYPE type) => Array.Find(Boosters, booster => booster.BoostType == type);

    public bool IsChosen(BOOST_TYPE type) => BoosterOf(type) is { isUseBoost: true } or { isUseBoostUnlimit: true };

    /// <summary>Newcomers who have no booster yet see a smaller sign instead of a row of locks.</summary>
    public void Fit(Node sign)
    {
        var any = Array.Exists(Boosters, booster => GameUtils.IsBoostUnlocked(booster.BoostType));
        if (Node.Active == any) return;
        Node.Active = any;
        sign.ExtraSize += new Vector2(0, any ? Node.Size.Y : -Node.Size.Y);
    }

    /// <summary>Before a level with this kind of goal.</summary>
    /// <param name="most">How many it recommends.</param>
    public void Show(int goalKind, Node sign, int most = int.MaxValue)
    {
        Fit(sign);
        HideRecomentBooster();
        foreach (var type in Helping(goalKind))
            if (lstBoostControll.Count < most) Recommend(type);
    }

    public void ShowHardness(int hardLvl)
    {
        var look = Hardness.LookOf(hardLvl);
        txtChooseBoost.Color = Hardness.Ink(hardLvl);
        btnNoteBoost.Node.Get<Image>()!.Sprite = sprNote[look];
        buttonUse.ForEach(plate => plate.Sprite = sprBgBoost[look]);
        btnLock.ForEach(plate => plate.Sprite = sprBgLockBoost[look]);
    }

    /// <summary>The best first. The table names more, but only these are ever recommended.</summary>
    public static IEnumerable<BOOST_TYPE> Helping(int goalKind) =>
        GameConfigManager.Instance.tableRecommendBoost?.config?.Find(goal => goal.type == goalKind)?.recommend
            ?.Where(type => type is BOOST_TYPE.MONEY_MAKER or BOOST_TYPE.TEFLON or BOOST_TYPE.FLASH_FRY) ?? [];

    /// <summary>Not one that is still locked, nor one that comes along by itself.</summary>
    public void Recommend(BOOST_TYPE type)
    {
        if (BoosterOf(type) is not { HasUnlimit: false } booster || !GameUtils.IsBoostUnlocked(type) || lstBoostControll.Contains(booster)) return;
        booster.Recommend(this, lstBoostControll.Count);
        lstBoostControll.Add(booster);
        numberRecomendShow++;
    }

    public void HideRecomentBooster()
    {
        lstBoostControll.ForEach(booster => booster.ForgetRecommendation());
        lstBoostControll.Clear();
        numberRecomendShow = 0;
    }

    /// <summary>Into the level that begins, which counts as one with boosters or without.</summary>
    public void TakeAlong()
    {
        HandOver();
        if (Array.Exists(Boosters, booster => IsChosen(booster.BoostType))) APILevelSupport.ResetCountUseBoost();
        else APILevelSupport.CountNotUseBoost();
    }

    /// <summary>Into the kitchen, without counting.</summary>
    public void HandOver()
    {
        var level = Gameplay.GameplayManager.Instance;
        foreach (var booster in Boosters)
        {
            if (booster.isUseBoost) level.SetBoostFromMap(booster.BoostType);
            if (booster.isUseBoostUnlimit) level.SetBoostUnlimited(booster.BoostType);
        }
    }
}
