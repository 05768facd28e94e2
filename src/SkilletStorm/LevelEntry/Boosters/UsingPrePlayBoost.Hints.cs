/*
 * Explains where a locked booster opens, marks recommended ones with ribbon, badge and hand, and
 * plays the flight of a gift. BoosterShelf calls Recommend with a rank and later
 * ForgetRecommendation. In between, each toggle of the booster ends in UpdateRecommendations,
 * which keeps the shelf's count of unchosen recommendations and moves the badges.
 */
using Gameplay;

namespace SkilletStorm;

// Where a locked booster opens, which ones are recommended, and one that flies in as a gift.
public sealed partial class UsingPrePlayBoost
{
    const float HintSeconds = 1.5f;

    /// <summary>There is one hint on the screen, whichever booster it belongs to.</summary>
    static MsgIndicatorController? hint;

    void OnClickBtnLock()
    {
        AudioManager.Instance.PlaySoundBtn();
        var isOwn = hint.IsAlive() && hint.Node.Parent == Node;
        // Read before the bubble is disposed: a second tap on the same lock only closes its hint,
        // while a tap on another lock replaces it.
        var wasShown = isOwn && hint!.Node.Active;
        if (hint.IsAlive()) hint.Dispose();
        hint = null;
        if (wasShown || GameConfigManager.Instance.tableBooster.GetBoosterItemCfg(_boostType) is not { } booster) return;
        var term = string.IsNullOrEmpty(booster.key_multi_unlock_infor) ? "Booster/UnlockAt" : booster.key_multi_unlock_infor;
        MsgIndicatorController.CreateWithMulti(term, new()
        {
            ["LEVEL"] = DataUtils.Key(booster.GetLevelUnlockForInfor()), ["RES_NAME"] = APIItemMapSupport.GetNameRestI18(booster.unlockRes),
            ["TIER"] = $"{booster.unlockTier}",
        }, null, null, bubble =>
        {
            hint = bubble;
            bubble.SetRectTransform(0, 60);
            bubble.OnShow(HintSeconds);
        }, Node);
    }

    /// <summary>Marks it as one that helps here.</summary>
    public void Recommend(BoosterShelf shelf, int rank)
    {
        (recommender, indexRecomend) = (shelf, rank);
        HightLight();
        ShowRecommendBG(rank, false);
        // Only the best recommendation may have the hand, and not while it is chosen already or a
        // tutorial is showing.
        handAnimation.Active = rank == 0 && !isUseBoost && !TutorialMapManager.IsShowing
            && BoostRecommendLogic.NeedShowHandAnim(GameplayManager.CurrentRestaurant);
    }

    public void ForgetRecommendation()
    {
        // Without a shelf, later toggles leave UpdateRecommendations at once and cannot change the
        // count or bring the marks back.
        recommender = null;
        DisableHightLight();
    }

    public void HightLight()
    {
        hightLight.Active = true;
        ribbonObject.Active = true;
        var words = GameConfigManager.Instance.tableGlobal.recommend_boost_text;
        txtRibbon.SetTextI18n("Booster/" + (words is { Length: > 0 } ? words[Chance.Int(0, words.Length)] : "recommend_boost_text1"));
    }

    public void DisableHightLight()
    {
        hightLight.Active = false;
        ribbonObject.Active = false;
        handAnimation.Active = false;
        imgRecomend.Node.Active = false;
    }

    void ShowRecommendBG(int rank, bool fades)
    {
        // A rank beyond the shelf's badges shows none, so a third recommendation with two badges
        // has just its ribbon.
        if (recommender?.lstSprRecomend.ElementAtOrDefault(rank) is not { } badge) return;
        imgRecomend.Sprite = badge;
        imgRecomend.Node.Active = true;
        if (!fades) return;
        imgRecomend.Alpha = 0;
        imgRecomend.FadeTo(0.5f, 1).InRealTime();
    }

    /// <summary>The best one that is left gets the first badge.</summary>
    void UpdateRecommendations()
    {
        // Runs after isUseBoost was flipped. With A at rank 0 and B at rank 1, choosing A lowers
        // the count from 2 to 1 and B fades in with badge 0. Putting A back raises it to 2, and
        // both show their own ranks again.
        if (recommender is not { } shelf) return;
        if (isUseBoost)
        {
            DisableHightLight();
            shelf.numberRecomendShow--;
            if (shelf.lstBoostControll.Find(other => other != this && !other.isUseBoost) is { } next) next.ShowRecommendBG(0, next.indexRecomend != 0);
            return;
        }
        HightLight();
        shelf.numberRecomendShow++;
        // With a count of 1 this booster is the only one left unchosen, so it takes badge 0
        // whatever its rank.
        foreach (var other in shelf.lstBoostControll)
            if (!other.isUseBoost) other.ShowRecommendBG(shelf.numberRecomendShow < 2 ? 0 : other.indexRecomend, other == this);
    }

    /// <summary>A booster that was given flies to its place.</summary>
    public void PlayEffectClaimBoostOffer(Action? onDone)
    {
        var icon = iconBoost;
        // A copy flies, so the real icon stays in place as the target for position and scale.
        var flying = icon.Copy(icon.Parent);
        flying.WorldPosition = Vector3.Zero;
        flying.LocalScale = new(4);
        flying.ScaleTo(0.5f, icon.LocalScale).InRealTime();
        GameplayManager.Instance.Run(Hearthkit.Utilities.ArcWorldMove_CRT(flying, new(0, 3, 0), icon.WorldPosition, 1, () =>
        {
            onDone?.Invoke();
            flying.Destroy();
        }));
    }
}
