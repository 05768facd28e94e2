using System.Text.Json;

namespace RoyalPass;

// Which gifts wait and which were taken. They are known by their ids.
public sealed partial class RoyalPassGiftData
{
    List<int>? lsGiftsUnclaim, lsGiftsClaim;

    public List<int> Get_GiftsUnclaimed() => lsGiftsUnclaim ??= Read(Saved.GIFT_UNCLAIMED);

    public List<int> Get_GiftsClaimed() => lsGiftsClaim ??= Read(Saved.GIFT_CLAIMED);

    static List<int> Read(string text)
    {
        if (text == "") return [];
        try { return Json.Read<List<int>>(text) ?? []; }
        catch (JsonException e)
        {
            StageLog.Warning($"The gifts of the season cannot be read: {e.Message}");
            return [];
        }
    }

    internal void Keep()
    {
        Saved.GIFT_UNCLAIMED = Json.Write(Get_GiftsUnclaimed());
        Saved.GIFT_CLAIMED = Json.Write(Get_GiftsClaimed());
    }

    /// <summary>Drops what was read, so that the save counts again.</summary>
    public void Clear_Gift() => lsGiftsUnclaim = lsGiftsClaim = null;

    /// <summary>The gifts of the first steps wait from now on; those of the pass for who has it.</summary>
    public void Set_GiftUnclaimed(int level, bool isLog)
    {
        foreach (var step in gifts.Take(level))
        {
            Unlock(step.freeGift);
            if (Is_BuyPass()) Unlock(step.passGift);
        }
        Keep();

        void Unlock(GiftSmallData gift)
        {
            if (gift.Get_StateIn(this) != RPGiftState.Locked) return;
            Get_GiftsUnclaimed().Add(gift.id);
            if (isLog) EventRoyalPassController.Log(RoyalPassLogSystem.ROYAL_PASS_ACTION.UNLOCK_REWARD, DataUtils.Key(gift.id), gift.isFree);
        }
    }

    /// <returns>False for a gift that does not wait, or was taken.</returns>
    public bool Set_GiftClaimed(int id, bool isFree)
    {
        var isTaken = !Get_GiftsClaimed().Contains(id) && Get_GiftsUnclaimed().Remove(id);
        if (isTaken)
        {
            Get_GiftsClaimed().Add(id);
            EventRoyalPassController.Log(RoyalPassLogSystem.ROYAL_PASS_ACTION.CLAIM_REWARD, DataUtils.Key(id), isFree);
        }
        Keep();
        return isTaken;
    }

    // After the season's file changed

    public void Recheck_GiftWhenDataChange(bool isIncrease)
    {
        if (!isIncrease) Trim(id => id > Last.passGift.id);
        Set_GiftUnclaimed(Get_RPLevel(), false);
    }

    public void Recheck_GiftWhenDataChangeByLevel()
    {
        if (gifts.ElementAtOrDefault(Get_RPLevel()) is { } next) Trim(id => id >= next.freeGift.id);
        Set_GiftUnclaimed(Get_RPLevel(), true);
    }

    void Trim(Predicate<int> isGone)
    {
        Get_GiftsUnclaimed().RemoveAll(isGone);
        Get_GiftsClaimed().RemoveAll(isGone);
        Keep();
    }
}
