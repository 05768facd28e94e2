namespace SkilletStorm;

// The boosters for the level, and which of them would help.
public sealed partial class LevelGoalController
{
    public BoosterShelf boosters = null!;

    /// <summary>A booster given after a loss: its icon flies to its toggle, then the callback runs. BOOST_TYPE_COUNT for none.</summary>
    [NonSerialized] public BOOST_TYPE onShowCallBack_PlayClaimEffectBoostOffer_Boost = BOOST_TYPE.BOOST_TYPE_COUNT;
    [NonSerialized] public Action? onShowCallBack_PlayClaimEffectBoostOffer_Callback;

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
        if (boosters.BoosterOf(boostType) is { Node.ActiveInScene: true } booster) booster.PlayEffectClaimBoostOffer(claimBoostOfferCb);
        else claimBoostOfferCb?.Invoke(); // a gift is a gift, seen or not
    }

    /// <summary>A lesson about a booster that has just opened.</summary>
    void CheckHasTutorial()
    {
        var lessons = TutorialMapManager.Instance;
        if (lessons._currentTut != null && lessons._currentTut.location != LocationTutorial.None) return;
        if (!lessons.CheckHasTutorialByLevel(LocationTutorial.SelectLevel, levelId, tier)
            && !SelectLesson("happy_hand", BOOST_TYPE.HAPPY_HAND, GameUtils.IsLevelLike, lessons.CheckHasTutorialHappyHand)
            && !SelectLesson("combo", BOOST_TYPE.COMBO, GameUtils.IsLevelCoin, lessons.CheckHasTutorialCombo)) return;
        lessons.ActiveTutorial();
        boosters.HideRecomentBooster();
        switch (lessons._currentTut?.key_tut)
        {
            case "double_coin": boosters.Recommend(BOOST_TYPE.MONEY_MAKER); break;
            case "no_burn2": boosters.Recommend(BOOST_TYPE.TEFLON); break;
            case "flash_fry": boosters.Recommend(BOOST_TYPE.FLASH_FRY); break;
            case "combo": boosters.Recommend(BOOST_TYPE.COMBO); break;
        }
    }

    /// <summary>A player who is past the level where it opened learns it in one that it helps with.</summary>
    bool SelectLesson(string key, BOOST_TYPE type, Predicate<int> isRightGoal, Func<bool> hasLesson)
    {
        if (DataManager.GetDataModel().tutorial.GetInt(key) == 1 || GameUtils.GetBoosterItemCfg(type) is not { } booster) return false;
        var isLate = DataManager.GetInstance().GetRestaurantLevels(booster.unlockRes) > booster.unlockLvl;
        if ((!isLate || isRightGoal(row.isFinish)) && hasLesson()) return true;
        TutorialMapManager.Instance._currentTut = null;
        return false;
    }
}
