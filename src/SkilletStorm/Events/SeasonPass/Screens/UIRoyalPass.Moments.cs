using System.Collections;

namespace RoyalPass;

// What happens in the screen: bubbles, gifts that are taken, the first visit, and the pass.
public sealed partial class UIRoyalPass
{
    const float Rises = 125, RiseSeconds = 1.5f, PopInSeconds = 0.0375f, StaysSeconds = 0.75f, RowDelay = 0.12f;

    [FromTemplate] MsgRewardInforRoyalPass msgReward = null!;
    [FromTemplate] Group rewardPopGroup = null!;
    [FromTemplate] Node RPGiftPop = null!;

    public void Show_Infor(Node place, GameRewards rewards) => msgReward.Show(place, rewards);

    public void Show_Infor_Text(Node place, string term) => msgReward.Show(place, EventRoyalPassController.Get_ThemeSingle(term));

    /// <summary>What was taken rises out of its gift.</summary>
    public void Init_GiftPop(RoyalPassGiftItem gift)
    {
        var pop = rewardPopGroup.Node.Copy(rewardPopGroup.Node.Parent);
        pop.Active = true;
        pop.WorldPosition = gift.Node.WorldPosition;
        foreach (var reward in gift.lsRewardItem)
        {
            var one = RPGiftPop.Copy(pop);
            one.Get<RoyalPassGift>()!.Init(reward);
            var icon = one.Find("icon")!;
            icon.LocalScale = new(0, 0, 1);
            icon.ScaleTo(RiseSeconds / 4, 1).Eased(Ease.OutBack);
        }
        var group = pop.Get<Group>()!;
        group.Alpha = 0;
        new Sequence().Then(group.FadeTo(PopInSeconds, 1).Eased(Ease.InQuad)).Wait(StaysSeconds)
            .Then(group.FadeTo(RiseSeconds - PopInSeconds - StaysSeconds, 0)).For(pop);
        pop.MoveAnchored(RiseSeconds, y: pop.AnchorOffset.Y + Rises).Eased(Ease.InOutQuad).Finally(pop.Destroy);
    }

    // The first visit

    /// <summary>Runs once along all gifts, then the chef explains them.</summary>
    void Check_Tutorial()
    {
        var controller = EventRoyalPassController.instance;
        if (!EventRoyalPassController.isTutorial && controller?.Is_HasTutorial() != true) return;
        EventRoyalPassController.isTutorial = false;
        data.Set_GiftUnclaimed(1, true);
        lsItems[0].Reset_GiftForTut();
        Run(ShowLesson());
    }

    /// <summary>After the stars won so far, which move the same list.</summary>
    IEnumerator ShowLesson()
    {
        yield return replay;
        blocker.Active = true;
        Set_ScrollToItem(lsItems.Count, 0);
        UpdateLeftAndRightContent(1, 0); // the sides jump with the list
        yield return Wait.RealSeconds(1);
        yield return Glide(0, Get_TimeScroll(lsItems.Count) / 2, Ease.InOutQuad);
        if (!TutorialMapManager.Instance.CheckHasTutRoyalPass2())
        {
            Set_Blocker();
            yield break;
        }
        lsItems[0].Add_GetWorldPos_ForTut();
        btn_Progress.GetOrAdd<GetWorldPos>().ConfigureName = "royal_pass_progress";
        EventRoyalPassController.Do_Tutorial_InUIRoyalPass();
    }

    public void Tut_ClickGiftFree()
    {
        lsItems[0].Do_ClaimGiftFree_ForTut();
        data.Set_DoneFirstTime();
        Set_Blocker();
    }

    public void Tut_ClickGiftPass()
    {
        UIRoyalPassIAP.SetShow();
        Set_Blocker();
    }

    // The pass was taken

    public static void SetPurchaseRoyalPassPack() => isBuyRoyalPassPack = true;

    /// <summary>Its gifts open one after the other, along the whole list and back.</summary>
    public void Do_UnlockPremium() => Run(ShowPass());

    IEnumerator ShowPass()
    {
        blocker.Active = true;
        LayOutSides();
        int level = data.Get_RPLevel(), all = lsItems.Count;
        yield return Glide(0, Get_TimeScroll(Math.Min(level, all)) / 3);
        for (var i = 0; i < all; i++) lsItems[i].Do_UnlockPremium(RowDelay * i);
        bonusBank.Do_UnlockPremium(RowDelay * all);
        yield return Glide(float.MaxValue, Get_TimeScroll(all) / 3);
        yield return Wait.RealSeconds(1);
        yield return Glide(0, Get_TimeBack(level));
        Set_Blocker();
    }
}
