using System.Globalization;
using Gameplay;

namespace SkilletStorm;

/// <summary>The star gift boxes of the restaurant that the map shows, along a bar that fills with its stars.</summary>
public sealed class StarGiftBoxController : Singleton<StarGiftBoxController>
{
    const float BarFills = 0.3f, SparkRuns = 1.5f, BoxFlies = 1, BubbleStays = 2, BubbleAbove = 92;

    [FromTemplate] Node rootScale = null!, objGift = null!, iconStar = null!, spark = null!, objTut = null!, msgRequireStar = null!;
    [FromTemplate] Image imgProcess = null!;
    [FromTemplate] Label txtRound = null!, txtRequireStar = null!;
    [FromTemplate] RewardBoxStarGift bigBox = null!;

    readonly List<RewardBoxStarGift> listGift = [];
    RewardBoxStarGift? asked;
    Tween? hiding;
    int restId;

    protected override void OnFirstFrame()
    {
        WorldMapController.onMapChangeEvent += OnMapChangeEvent;
        OnMapChangeEvent(GameplayManager.CurrentRestaurant);
    }

    protected override void OnDestroyed()
    {
        WorldMapController.onMapChangeEvent -= OnMapChangeEvent;
        base.OnDestroyed();
    }

    void OnMapChangeEvent(int restId)
    {
        this.restId = restId;
        CheckShowStreak();
    }

    /// <summary>Draws everything anew. A star that has not arrived is not shown yet.</summary>
    public void CheckShowStreak()
    {
        HideMsgRequireStar();
        var boxes = StarGiftBoxManager.GetStage(restId);
        int stars = StarGiftBoxManager.GetNumStar(restId), shown = stars - (StarGiftBoxManager.HasCacheAddStar() ? 1 : 0);
        rootScale.Active = !StarGiftBoxManager.IsHide(restId) && stars > 0;
        if (!rootScale.Active) return;
        txtRound.Text = shown.ToString(CultureInfo.InvariantCulture);
        imgProcess.FillAmount = PartOf(shown, boxes);

        listGift.ForEach(box => box.Node.Active = false);
        for (var index = 0; index < boxes.Count - 1; index++)
        {
            if (index == listGift.Count) listGift.Add(objGift.Copy(objGift.Parent).Get<RewardBoxStarGift>()!);
            listGift[index].Node.LowerAnchor = listGift[index].Node.UpperAnchor = new(PartOf(boxes[index].requireStar, boxes), 0.5f);
            listGift[index].Init(boxes[index], StarGiftBoxManager.GetIndexBoxClaimed(restId) >= boxes[index].giftId, this);
        }
        bigBox.Init(boxes[^1], false, this);
    }

    /// <summary>A stage begins where the one before it ended.</summary>
    float PartOf(int stars, List<StarGiftBoxModel> boxes)
    {
        float before = StarGiftBoxManager.GetStarsBefore(restId);
        return Math.Clamp((stars - before) / Math.Max(boxes[^1].requireStar - before, 1), 0, 1);
    }

    // What a box asks for

    public void ShowMsgRequireStar(RewardBoxStarGift box)
    {
        var isAgain = asked == box;
        HideMsgRequireStar();
        if (isAgain) return;
        asked = box;
        if (box.IsTaken) txtRequireStar.SetTextI18n("StarGift/TAKEN");
        else txtRequireStar.SetTextI18n("StarGift/msg_require_star_gift_box", new Dictionary<string, string>
        {
            ["GOAL"] = box.Model!.requireStar.ToShown(), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restId),
        });
        msgRequireStar.Active = true;
        msgRequireStar.WorldPosition = box.Node.WorldPosition;
        msgRequireStar.AnchorOffset -= new Vector2(0, BubbleAbove);
        hiding = Tween.Delay(BubbleStays, HideMsgRequireStar).For(this).InRealTime();
    }

    public void HideMsgRequireStar()
    {
        hiding.Kill();
        asked = null;
        msgRequireStar.Active = false;
    }

    // After a won level

    public bool IsShown => rootScale.ActiveInScene;

    public Destination GetStarPos() => iconStar;

    public void ShowFxStarClaim() =>
        new Sequence().Then(iconStar.ScaleTo(0.2f, 1.2f)).Then(iconStar.ScaleTo(0.15f, 0.9f)).Then(iconStar.ScaleTo(0.15f, 1)).For(this).InRealTime();

    public void SetCurrentStar() => txtRound.Text = StarGiftBoxManager.GetNumStar(restId).ToString(CultureInfo.InvariantCulture);

    /// <summary>The bar shines, and stands in front of the lesson's veil.</summary>
    public void ShowTutFocus()
    {
        objTut.Active = true;
        rootScale.GetOrAdd<Canvas>().Layer = "UIFocus";
    }

    /// <summary>It stays bright until the veil has gone.</summary>
    public void HideTutFocus()
    {
        objTut.Active = false;
        Tween.Delay(Veil.LeavesIn, () => rootScale.Get<Canvas>()?.SortsItself = false).InRealTime().For(this);
    }

    /// <summary>The bar fills up to the stars that were won, with a spark at its tip. The player may have turned to an island without boxes.</summary>
    public void UpdateProcessWithAnim(Action? onFinish)
    {
        if (StarGiftBoxManager.IsHide(restId))
        {
            onFinish?.Invoke();
            return;
        }
        SetCurrentStar();
        float from = imgProcess.FillAmount, to = PartOf(StarGiftBoxManager.GetNumStar(restId), StarGiftBoxManager.GetStage(restId));
        Tween.Value(BarFills, from, to, fill => imgProcess.FillAmount = fill).For(this).InRealTime();
        spark.Active = true;
        Tween.Value(SparkRuns, from, to, part => spark.LowerAnchor = spark.UpperAnchor = new(part, 0.5f)).For(this).InRealTime().Finally(() =>
        {
            spark.Active = false;
            onFinish?.Invoke();
        });
    }

    /// <summary>Opens the next box that the stars are enough for.</summary>
    /// <returns>False when there is none: then whoever waits goes on himself.</returns>
    public bool CanShowRewardGift(Action? onFinish)
    {
        if (UIUtils.AnyGiftBoxActive() || StarGiftBoxManager.GetDueBox(restId) is not { rewards: { } rewards } box) return false;
        var restaurant = restId;
        var widget = bigBox.Model == box ? bigBox : listGift.Find(gift => gift.Model == box);
        // Marked as taken and paid in one step, so that neither can be lost without the other.
        UIUtils.CreateGiftBox(new(rewards.config, "STAR_GIFT_BOX")
        {
            IsPaid = true, From = RewardBox.At(widget?.Node ?? Node), StartScale = 0.4f, CollectSeconds = BoxFlies, Restaurant = restaurant,
            OnShown = () => StarGiftBoxManager.Claim(restaurant, box), OnTaken = () =>
            {
                if (this.IsAlive()) CheckShowStreak();
                onFinish?.Invoke();
            },
        });
        return true;
    }
}
