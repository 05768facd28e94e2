namespace SkilletStorm;

/// <summary>The gift for an address. Once granted it waits in the save, until the map has shown it.</summary>
public sealed class GiftCodeClaim : Claim
{
    protected internal override string Id => "gift_code";
    protected internal override bool IsOnce => false;

    protected internal override APIBase Request() => new APIGiftCodeClaimSuccess();

    protected internal override void Settle(APIResultBase reply) => EmailGiftCodeManager.SetWaiting();
}
