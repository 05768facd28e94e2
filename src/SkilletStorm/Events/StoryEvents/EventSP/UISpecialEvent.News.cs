/*
 * Presents what the highest level won has brought, the card first and the gift after it. OnShow
 * starts CheckShowUnlockCard, the turned card calls OnCardTurned, and that goes on to
 * CheckShowGiftBox. Each step is saved as shown before its animation begins, so a screen that is
 * opened again goes on from there and does not repeat it.
 */
namespace EventSP;

// What the last level has brought: its card, and a gift.
public sealed partial class UISpecialEvent
{
    const float FullSeconds = 2.5f;

    [FromTemplate] Node completedRoot = null!, fxNewCard = null!, fxUnlockFull = null!;
    [FromTemplate] CardTurnOver fxUnlockCard = null!;

    void CheckShowUnlockCard()
    {
        // Level 0 means that nothing is won yet. A level beyond the list has no card to turn, and
        // ends the whole sequence, gift included.
        if (currentLevel < 1 || currentLevel > cards.Count) return;
        if (SpecialEventManager.IsShowUnlockCard(currentLevel))
        {
            CheckShowGiftBox();
            return;
        }
        // Saved before the turn, because ShowCards shows a picture only for a level with this
        // mark.
        SpecialEventManager.SetKeyUnlockCard(currentLevel);
        var (picture, back) = (cards[currentLevel - 1], cardBg[currentLevel - 1]);
        fxUnlockCard.Init(OnCardTurned, back.Sprite, picture.Sprite, picture.Node);
    }

    void OnCardTurned()
    {
        ShowCards();
        fxNewCard.WorldPosition = cards[currentLevel - 1].Node.WorldPosition;
        fxNewCard.Active = true;
        // The last card gets its own celebration, and the gift box waits FullSeconds for it. Other
        // cards go straight to the box.
        if (currentLevel != eventData.num_level)
        {
            CheckShowGiftBox();
            return;
        }
        fxUnlockFull.Active = completedRoot.Active = true;
        AudioManager.Instance.PlayMusicNormal(TypeAudio.Sound_Congrat);
        Tween.Delay(FullSeconds, () =>
        {
            fxUnlockFull.Active = false;
            CheckShowGiftBox();
        }).For(this).InRealTime();
    }

    /// <summary>Marked as taken first, so that nothing pays twice.</summary>
    void CheckShowGiftBox()
    {
        // Looks only at the gift of currentLevel, so a level without one ends here.
        if (eventData.reward_state.Find(state => state.num_level == currentLevel) is not { } state || SpecialEventManager.IsClaimGiftLevel(currentLevel)) return;
        APIItemMapSupport.isShowingGiftBox = true;
        SpecialEventManager.SetKeyClaimGift(currentLevel);
        var from = gift[currentLevel - 1].Node;
        // Has to be read after SetKeyClaimGift: the event counts as complete once the gift of
        // level num_level is claimed, so this is true just for that last gift.
        var isComplete = SpecialEventManager.IsCompleteEvent();
        var box = EventGift.Give(from, state.reward.config ?? [], BoxTypeEvent.Box_3, "CLAIM_SPECIAL_EVENT", new() { ["level"] = state.num_level }, () =>
        {
            APIItemMapSupport.isShowingGiftBox = false;
            if (!isComplete) return;
            WorldMapUIController.Instance?.specialEventButton.ShowCompleteUi();
            if (this.IsAlive()) ShowButtons();
        });
        // The gift is marked by now, so this takes its icon off the card.
        ShowGifts();
        if (!isComplete) return;
        completedRoot.Active = true;
        box?.SetTexTitle("Event/title_card_full");
    }

    /// <summary>The box may have gone together with the screen, before anybody took it.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        APIItemMapSupport.isShowingGiftBox = false;
    }
}
