namespace SkilletStorm;

// The boosters for the level, and which of them would help.
public sealed partial class LevelGoalController : IBoostChooser
{
    public UsingPrePlayBoost? boostNoBurn, boostDoubCoin, boostTime, boostCombo, boostHappyHand;
    [FromTemplate] Sprite[] sprRecomend = [];

    public List<UsingPrePlayBoost> lstBoostControll { get; } = [];
    public IReadOnlyList<Sprite> lstSprRecomend => sprRecomend;
    public int numberRecomendShow { get; set; }

    /// <summary>A booster given after a loss: its icon flies to its toggle, then the callback credits it. BOOST_TYPE_COUNT for none.</summary>
    [NonSerialized] public BOOST_TYPE onShowCallBack_PlayClaimEffectBoostOffer_Boost = BOOST_TYPE.BOOST_TYPE_COUNT;
    [NonSerialized] public Action? onShowCallBack_PlayClaimEffectBoostOffer_Callback;

    [FromTemplate] Node? boosters;

    UsingPrePlayBoost?[] Boosters => [boostNoBurn, boostDoubCoin, boostTime, boostCombo, boostHappyHand];

    UsingPrePlayBoost? BoosterOf(BOOST_TYPE type) => Array.Find(Boosters, booster => booster?.BoostType == type);

    public override void OnShow()
    {
        base.OnShow();
        onShowCallBack += () =>
        {
            var given = onShowCallBack_PlayClaimEffectBoostOffer_Boost;
            onShowCallBack_PlayClaimEffectBoostOffer_Boost = BOOST_TYPE.BOOST_TYPE_COUNT;
            PlayClaimEffectBoostOffer(given, onShowCallBack_PlayClaimEffectBoostOffer_Callback);
        };
    }

    public void PlayClaimEffectBoostOffer(BOOST_TYPE boostType, Action? claimBoostOfferCb)
    {
        if (boostType == BOOST_TYPE.BOOST_TYPE_COUNT) return;
        if (BoosterOf(boostType) is { Node.ActiveInScene: true } booster) booster.PlayEffectClaimBoostOffer(claimBoostOfferCb);
        else claimBoostOfferCb?.Invoke(); // a gift is a gift, seen or not
    }

    void ShowRecomentBooster()
    {
        ForgetRecommendations();
        foreach (var type in GameConfigManager.Instance.tableRecommendBoost?.config?.Find(goal => goal.type == row.isFinish)?.recommend ?? [])
            if (type is BOOST_TYPE.MONEY_MAKER or BOOST_TYPE.TEFLON or BOOST_TYPE.FLASH_FRY) Recommend(type);
    }

    void Recommend(BOOST_TYPE type)
    {
        if (BoosterOf(type) is not { } booster || !GameUtils.IsBoostUnlocked(type) || booster.HasUnlimit) return;
        booster.Recommend(this, lstBoostControll.Count);
        numberRecomendShow++;
    }

    void ForgetRecommendations()
    {
        lstBoostControll.ForEach(booster => booster.DisableHightLight());
        lstBoostControll.Clear();
        numberRecomendShow = 0;
    }

    /// <summary>A lesson about a booster that has just opened.</summary>
    void CheckHasTutorial()
    {
        var lessons = TutorialMapManager.Instance;
        if (lessons._currentTut != null && lessons._currentTut.location != LocationTutorial.None) return;
        if (!lessons.CheckHasTutorialByLevel(LocationTutorial.SelectLevel, levelId, tier)
            && !IsLessonDue("happy_hand", BOOST_TYPE.HAPPY_HAND, GameUtils.IsLevelLike, lessons.CheckHasTutorialHappyHand)
            && !IsLessonDue("combo", BOOST_TYPE.COMBO, GameUtils.IsLevelCoin, lessons.CheckHasTutorialCombo)) return;
        lessons.ActiveTutorial();
        ForgetRecommendations();
        switch (lessons._currentTut?.key_tut)
        {
            case "double_coin": Recommend(BOOST_TYPE.MONEY_MAKER); break;
            case "no_burn2": Recommend(BOOST_TYPE.TEFLON); break;
            case "flash_fry": Recommend(BOOST_TYPE.FLASH_FRY); break;
            case "combo": Recommend(BOOST_TYPE.COMBO); break;
        }
    }

    /// <summary>A player who is past the level where it opened learns it in one that it helps with.</summary>
    bool IsLessonDue(string key, BOOST_TYPE type, Predicate<int> isRightGoal, Func<bool> hasLesson)
    {
        if (DataManager.GetDataModel().tutorial.GetInt(key) == 1 || GameUtils.GetBoosterItemCfg(type) is not { } booster) return false;
        var isLate = DataManager.GetInstance().GetRestaurantLevels(booster.unlockRes) > booster.unlockLvl;
        if ((!isLate || isRightGoal(row.isFinish)) && hasLesson()) return true;
        TutorialMapManager.Instance._currentTut = null;
        return false;
    }

    static void OnClickBtnNoteBoost()
    {
        AudioManager.Instance.PlaySoundBtn();
        UIUtils.OpenInfoBoost("LEVEL_GOAL");
    }

    /// <summary>Hands the chosen ones to the level.</summary>
    void CheckUsingBoost()
    {
        UsingPrePlayBoost.TakeAlong(Boosters);
        if (Array.Exists(Boosters, IsUsing)) APILevelSupport.ResetCountUseBoost();
        else APILevelSupport.CountNotUseBoost();
    }

    static bool IsUsing(UsingPrePlayBoost? booster) => booster is { isUseBoost: true } or { isUseBoostUnlimit: true };
}
