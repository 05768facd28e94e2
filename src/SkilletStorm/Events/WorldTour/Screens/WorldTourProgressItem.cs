/*
 * Draws one gift on the tour's star track, together with the plane that carries the player's star
 * count and the star that flies in after a win. Init binds an item to its gift and the one before
 * it, so it has to run before a click or OnPlayAnimCircle, which read that data. Star totals are
 * read live from the tour's progress, where a win is already booked; the animations therefore
 * start from the total minus one. The fill and the flight are bound to their component and run in
 * real time.
 */
namespace SkilletStorm;

/// <summary>A gift of the tour, with a porthole that fills with the stars on the way to it.</summary>
public sealed class WorldTourProgressItem : Component
{
    const float FillSeconds = 1, RippleWay = 53, RippleBottom = -25.6f;

    public WorldTourPlane airPlane = null!;
    [FromTemplate] Image imgCircleAmount = null!, iconReward = null!;
    [FromTemplate] Node doneObject = null!, bubbleObject = null!, way = null!, animFillFx = null!, animFx = null!;
    [FromTemplate] Button btnStar = null!, btnGift = null!;
    [FromTemplate] Label txtStar = null!, txtStarDis = null!;

    /// <summary>The pictures of the gifts, by their type.</summary>
    [FromTemplate] List<Node> lstIconGift = [];

    UIWorldTour? controller;
    WorldTourRewardData? data, prevData;

    static int Stars => DataManager.GetDataModel().dataWorldTourProgress.TotalStars;

    public Vector2 PositionGift => btnGift.Node.WorldPosition.Flat();

    int Before => prevData?.star ?? 0;

    /// <summary>
    /// Measures from the previous gift's stars, not from zero. With 10 before, 14 here and 12 owned
    /// it gives 2 / 4 = 0.5; with 9 owned it is clamped to 0. The divisor is at least 1, so two
    /// gifts with equal stars do not divide by zero.
    /// </summary>
    float Part(int stars) => Math.Clamp((stars - Before) / (float)Math.Max(data!.star - Before, 1), 0, 1);

    protected override void OnCreated()
    {
        btnStar.Clicked.Add(() => { if (!doneObject.Active) ShowGift(btnStar.Node); });
        btnGift.Clicked.Add(() => ShowGift(btnGift.Node));
    }

    void ShowGift(Node place)
    {
        // Gifts with a null or empty reward list open no bubble.
        if (data!.reward is { Count: > 0 }) controller!.ShowRewardBubble(place, data);
    }

    public void Init(WorldTourRewardData data, int idx, WorldTourRewardData? prevData, UIWorldTour controller)
    {
        (this.data, this.prevData, this.controller) = (data, prevData, controller);
        way.Active = idx > 0;
        // A fill still running is bound to this component and would go on writing the old gift's
        // amount over the one set below.
        Tween.KillAll(this);
        animFillFx.Active = false;
        txtStar.Text = txtStarDis.Text = DataUtils.Key(data.star);
        GiftInit();
        // Claiming is a high-water mark: with claimed index 3, items 0 to 3 are all done.
        if (WorldTourManager.IsClaimIndex(idx)) SetDone();
        else SetNormal();
        ResetPlane();
        SetActivePlane(idx == UIWorldTourProgress.airPlaneProgressIdx);
    }

    void GiftInit()
    {
        // A gift that opens a restaurant hides all these pictures and shows the restaurant's icon
        // instead.
        for (var i = 0; i < lstIconGift.Count; i++) lstIconGift[i].Active = data!.reward_rest_id == 0 && i == data.gift_type;
        iconReward.Sprite = data!.reward_rest_id == 0 ? null : WorldTourManager.IconOf(data.reward_rest_id);
        iconReward.Node.Active = iconReward.Sprite != null;
    }

    public void SetDone()
    {
        (doneObject.Active, bubbleObject.Active, txtStar.Node.Active, txtStarDis.Node.Active) = (true, false, false, false);
        imgCircleAmount.FillAmount = 1;
    }

    void SetNormal()
    {
        // Exactly at the previous gift's stars this item already counts as current, with an empty
        // porthole.
        var isAhead = Stars < Before;
        (doneObject.Active, bubbleObject.Active, txtStar.Node.Active, txtStarDis.Node.Active) = (false, true, !isAhead, isAhead);
        imgCircleAmount.FillAmount = Part(Stars);
    }

    /// <summary>The last star flows in, with a ripple on top.</summary>
    public void OnPlayAnimCircle()
    {
        // A taken gift stays full; the animation would pull its fill back.
        if (doneObject.Active) return;
        (animFillFx.Active, txtStar.Node.Active, txtStarDis.Node.Active) = (true, true, false);
        Fill(Part(Stars - 1));
        // With 10 stars before, 14 here and 12 owned, this runs from 0.25 to 0.5.
        Tween.Value(FillSeconds, Part(Stars - 1), Part(Stars), Fill).For(this).InRealTime().OnDone(() => animFillFx.Active = false);

        // The ripple rides on the filled edge: offset -25.6 when empty, 0.9 at half, 27.4 when
        // full.
        void Fill(float part) => (imgCircleAmount.FillAmount, animFx.AnchorOffset) = (part, new(0, RippleBottom + part * RippleWay));
    }

    public void ResetPlane() => airPlane.Node.LocalPosition = airPlane.Node.LocalPosition with { X = 0 };

    public void SetActivePlane(bool active)
    {
        airPlane.Node.Active = active;
        airPlane.UpdateStar();
    }
}

/// <summary>The plane with the player's stars.</summary>
public sealed class WorldTourPlane : Component
{
    public Node imgBubble = null!;
    [FromTemplate] Label txtStar = null!;

    static int Stars => DataManager.GetDataModel().dataWorldTourProgress.TotalStars;

    public void UpdateStar() => txtStar.Text = DataUtils.Key(Stars);

    /// <summary>As before the last win.</summary>
    public void MinusStar() => txtStar.Text = DataUtils.Key(Math.Max(Stars - 1, 0));

    public void ScaleBubblePlane() => new Sequence()
        .Then(imgBubble.ScaleTo(0.15f, 1.1f)).Then(imgBubble.ScaleTo(0.1f, 0.95f)).Then(imgBubble.ScaleTo(0.1f, 1)).For(imgBubble).InRealTime();

    /// <summary>
    /// The lower bound keeps the count from starting at -1 when there are no stars.
    /// </summary>
    public void PlayStarAnim() => UIUtils.OnPlayCountAnimation(Math.Max(Stars - 1, 0), Stars, 1, txtStar);
}

/// <summary>The star that was won.</summary>
public sealed class UIWorldTourFx : Component
{
    const float Waits = 0.5f, Seconds = 1;

    /// <returns>Until it is there.</returns>
    public Wait Fly(Destination endPos)
    {
        Node.MoveWorld(Seconds, endPos).After(Waits).For(this).InRealTime().Finally(() => Node.Active = false);
        // Covers the delay and the flight, 1.5 seconds together, so a caller resumes as the star
        // arrives.
        return Wait.RealSeconds(Waits + Seconds);
    }
}
