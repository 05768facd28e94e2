namespace Gameplay;

// What the kitchen asks of the level and tells it.
public sealed partial class GameplayManager
{
    public bool IsUsingBoost_Teflon { get; set; }
    public bool IsUsingBoost_FlashFry { get; set; }
    public bool IsUsingBoost_HelpingHand_AutoServe { get; set; }
    public HierachyItemPart? LastTrashPart { get; set; }
    public HierachyItemPart? LastBurntPart { get; set; }

    public void OnTrashed(HierachyItemPart? part) => LastTrashPart ??= part;
    public void OnBurnt(HierachyItemPart? part) => LastBurntPart ??= part;
}
