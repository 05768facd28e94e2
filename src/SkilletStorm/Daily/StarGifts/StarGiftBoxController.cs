using System.Globalization;
using Gameplay;

namespace SkilletStorm;

/// <summary>The star gift boxes of the restaurant that the map shows, along a bar that fills with its stars.</summary>
public sealed class StarGiftBoxController : Singleton<StarGiftBoxController>
{
    const float StarWaits = 0.5f, StarFlies = 0.8f, BarFills = 0.6f, BubbleStays = 2.5f, BubbleAbove = 92;

    [FromTemplate] Node rootScale = null!, objGift = null!, iconStar = null!, flyingStar = null!, msgRequireStar = null!;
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
        rootScale.Active = boxes.Count > 0 && stars > 0;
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
        else txtRequireStar.SetTextI18n("StarGift/NEEDS", new Dictionary<string, string>
        {
            ["GOAL"] = box.Model!.requireStar.ToString(CultureInfo.InvariantCulture), ["REST_NAME"] = APIItemMapSupport.GetNameRestI18(restId),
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

    /// <summary>The star of the last level flies in, and the bar fills up.</summary>
    /// <param name="from">Where the level is on the map.</param>
    public void ShowStarArriving(Vector3 from, Action? onFinish)
    {
        if (!StarGiftBoxManager.HasCacheAddStar() || !rootScale.ActiveInScene || flyingStar.Active)
        {
            if (!flyingStar.Active) StarGiftBoxManager.ResetCacheAddStar();
            onFinish?.Invoke();
            return;
        }
        var place = iconStar.WorldPosition;
        flyingStar.Active = true;
        flyingStar.WorldPosition = from;
        flyingStar.LocalScale = Vector3.Zero;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Fly_Item);
        new Sequence()
            .Then(flyingStar.ScaleTo(StarWaits, 1.3f).Eased(Ease.OutBack))
            .Then(flyingStar.Follow(StarFlies, Curve.Bezier([from, from + new Vector3(0, (place.Y - from.Y) * 0.8f, 0), place])).Eased(Ease.InOutQuad))
            .With(flyingStar.ScaleTo(StarFlies, 1)).With(flyingStar.TurnBy(StarFlies, 360))
            .For(this).InRealTime().OnDone(() =>
            {
                flyingStar.Active = false;
                StarGiftBoxManager.ResetCacheAddStar();
                UpdateProcessWithAnim(onFinish);
            });
    }

    void UpdateProcessWithAnim(Action? onFinish)
    {
        var stars = StarGiftBoxManager.GetNumStar(restId);
        txtRound.Text = stars.ToString(CultureInfo.InvariantCulture);
        EffectUtils.ScaleSimple(iconStar, null);
        Tween.Value(BarFills, imgProcess.FillAmount, PartOf(stars, StarGiftBoxManager.GetStage(restId)), fill => imgProcess.FillAmount = fill)
            .For(this).InRealTime().OnDone(() => onFinish?.Invoke());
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
            IsPaid = true, From = RewardBox.At(widget?.Node ?? Node), StartScale = 0.4f, CollectSeconds = 1,
            OnShown = () => StarGiftBoxManager.Claim(restaurant, box), OnTaken = () =>
            {
                if (this.IsAlive()) CheckShowStreak();
                onFinish?.Invoke();
            },
        });
        return true;
    }
}
