namespace SkilletStorm;

/// <summary>The boosters that can be taken into a level, with the one that would help most.</summary>
public sealed class BoosterShelf : Component, IBoostChooser
{
    public UsingPrePlayBoost? boostNoBurn, boostDoubCoin, boostTime, boostCombo, boostHappyHand;
    [FromTemplate] Button btnNoteBoost = null!;

    /// <summary>From where the player asks what boosters do.</summary>
    [FromTemplate] string location = "LEVEL_GOAL";

    public List<UsingPrePlayBoost> lstBoostControll { get; } = [];
    public IReadOnlyList<Sprite> lstSprRecomend => [];
    public int numberRecomendShow { get; set; }

    UsingPrePlayBoost?[] Boosters => [boostNoBurn, boostDoubCoin, boostTime, boostCombo, boostHappyHand];

    protected override void OnCreated() => btnNoteBoost.Clicked.Add(() =>
    {
        AudioManager.Instance.PlaySoundBtn();
        UIUtils.OpenInfoBoost(location);
    });

    /// <param name="sign">What gets smaller while there are no boosters yet.</param>
    public void Show(int goalKind, Node sign)
    {
        foreach (var booster in Boosters) booster?.owner = this;
        UsingPrePlayBoost.FitSign(Boosters, Node, sign);
        if (Node.Active) Recommend(goalKind);
    }

    void Recommend(int goalKind)
    {
        lstBoostControll.ForEach(booster => booster.DisableHightLight());
        lstBoostControll.Clear();
        var best = GameConfigManager.Instance.tableRecommendBoost?.config?.Find(goal => goal.type == goalKind)?.recommend
            .Select(type => type switch
            {
                BOOST_TYPE.MONEY_MAKER => boostDoubCoin, BOOST_TYPE.TEFLON => boostNoBurn, BOOST_TYPE.FLASH_FRY => boostTime, _ => null,
            }).FirstOrDefault(booster => booster is { HasUnlimit: false } && GameUtils.IsBoostUnlocked(booster.BoostType));
        best?.Recommend(this, 0);
        numberRecomendShow = best == null ? 0 : 1;
    }

    public bool IsChosen(BOOST_TYPE type) => Array.Exists(Boosters, booster => booster is { isUseBoost: true } && booster.BoostType == type);

    /// <summary>Into the level that begins.</summary>
    public void TakeAlong()
    {
        UsingPrePlayBoost.TakeAlong(Boosters);
        if (Array.Exists(Boosters, booster => booster is { isUseBoost: true } or { isUseBoostUnlimit: true })) APILevelSupport.ResetCountUseBoost();
        else APILevelSupport.CountNotUseBoost();
    }
}
