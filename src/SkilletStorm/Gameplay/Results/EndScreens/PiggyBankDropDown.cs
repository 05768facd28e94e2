/*
 * Plays the piggy bank's gain as a row of flying gems. CheckShow runs on enabling, sets the
 * starting count and schedules PlayGemFlyEffect, which copies the gem and staggers the flights.
 * Each copy follows two curves, one after the other, then raises the label by one. The label
 * itself holds the running count, and the list of flights lets them be stopped when the panel is
 * disabled.
 */
using Hearthkit;

namespace SkilletStorm;

/// <summary>Shows the gems that a win has put into the piggy bank: each flies in, and the counter follows.</summary>
public sealed class PiggyBankDropDown : Component
{
    const float FirstGem = 1.5f, EveryGem = 0.2f, PigWaits = 1.2f, CurveSeconds = 1 / 1.5f, PigSpeed = 4, GemScale = 0.4f;

    [FromTemplate] Label txtGem = null!;
    [FromTemplate] Skeleton spine = null!;
    [FromTemplate] Node gem = null!, gemMidPointTransform = null!, gemEndPointTransform = null!, gemMidPointTransform_2 = null!, gemEndPointTransform_2 = null!;
    [FromTemplate] int GemNumber = 15;

    readonly List<Tween> flights = [];
    SpineController? pigSpine;

    protected override void OnEnabled() => CheckShow();

    protected override void OnDisabled() => StopFlights();

    public void CheckShow()
    {
        // The amount from the pack manager replaces the template's number.
        GemNumber = GemPackManager.GetGemPackAddAmount();
        Node.Active = GemPackManager.CanShowGemPackBtn() && !EventSP.SpecialEventManager.IsPlaySpecialEvent();
        if (!Node.Active) return;
        spine.Node.Active = true;
        var amount = GemPackManager.GetGemPackAmount();
        // The bank already holds the new gems, so the count starts below it: with 40 inside and 15
        // added it shows 25, and the landings bring it to 40. A full bank shows its amount at
        // once, with no flights.
        ShowGems(GemPackManager.IsFull() ? amount : amount - GemNumber);
        if (!GemPackManager.IsFull()) Tween.Delay(FirstGem, PlayGemFlyEffect).For(this).InRealTime();
    }

    public void PlayGemFlyEffect()
    {
        if (!Node.ActiveInScene) return;
        pigSpine ??= new SpineController(spine, SPINE_TAG.NONE);
        spine.Speed = PigSpeed;
        for (var i = 0; i < GemNumber; i++)
        {
            var copy = gem.Copy(gem.Parent);
            // Gem number i starts i * 0.2 seconds later, so the last of 15 leaves 2.8 seconds
            // after the first.
            Tween.Delay(i * EveryGem, () => Fly(copy)).For(copy).InRealTime();
        }
    }

    void Fly(Node copy)
    {
        copy.LocalScale = new(GemScale, GemScale, 1);
        if (!Node.ActiveInScene) return;
        copy.Active = true;
        // Two curves of 2/3 second take about 1.33 seconds, so the pig starts moving just before
        // the gem arrives.
        Tween.Delay(PigWaits, () =>
        {
            pigSpine!.Resume();
            pigSpine.Play("animation", true);
        }).For(this).InRealTime();
        MoveBy(copy, gemMidPointTransform, gemEndPointTransform, () => MoveBy(copy, gemMidPointTransform_2, gemEndPointTransform_2, () =>
        {
            copy.Destroy();
            ShowGems(txtGem.ShownNumber() + 1);
            AudioManager.Instance?.PlayMusicNormal(TypeAudio.Collect_Coin);
        }));
    }

    void MoveBy(Node copy, Node middle, Node end, Action onArrived)
    {
        // Finished flights are dropped here, which keeps the list from growing with every curve.
        flights.RemoveAll(flight => !flight.IsActive);
        flights.Add(copy.Follow(CurveSeconds, Curve.Bezier(copy.WorldPosition, middle.WorldPosition, end.WorldPosition), end).Eased(Ease.Linear).OnDone(() =>
        {
            if (Node.ActiveInScene) onArrived();
        }));
    }

    /// <summary>Jumps to the end of the count.</summary>
    public void StopAllEffects()
    {
        StopFlights();
        ShowGems(GemPackManager.GetGemPackAmount());
    }

    void StopFlights()
    {
        foreach (var flight in flights) flight.Kill();
        flights.Clear();
    }

    void ShowGems(int amount) => txtGem.Text = amount.ToShown();
}
