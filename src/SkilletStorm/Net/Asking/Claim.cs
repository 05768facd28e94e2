using System.Text.Json.Serialization;

namespace SkilletStorm;

/// <summary>
/// A request by which something of value changes hands. It is made only when all that it pays or costs is known, and holds that in public fields:
/// <see cref="Claims"/> keeps it in the save until the server has said yes or no. A new kind gets a line here; the names are stored.
/// </summary>
[JsonDerivedType(typeof(MailClaim), "mail")]
[JsonDerivedType(typeof(GiftCodeClaim), "gift_code")]
[JsonDerivedType(typeof(EventPopupClaim), "popup")]
[JsonDerivedType(typeof(InviteClaim), "invite")]
[JsonDerivedType(typeof(ReferalClaim), "referal")]
[JsonDerivedType(typeof(CreateTeamClaim), "team")]
[JsonDerivedType(typeof(SpeedUpClaim), "speed_up")]
[JsonDerivedType(typeof(NewRestaurantClaim), "team_gift")]
[JsonDerivedType(typeof(HelpClaim), "team_help")]
[JsonDerivedType(typeof(FriendHeartClaim), "friend_heart")]
[JsonDerivedType(typeof(Social.Guild.QuestClaim), "team_quest")]
[JsonDerivedType(typeof(TreasureClaim), "team_treasure")]
[JsonDerivedType(typeof(RirarerEdedu.PrizeClaim), "kr")]
[JsonDerivedType(typeof(EventCT.CountClaim), "ct")]
[JsonDerivedType(typeof(EventChampion.ChampionClaim), "champion")]
[JsonDerivedType(typeof(AnHourEvent.HourClaim), "hour")]
[JsonDerivedType(typeof(EventRace1vs1.DuelClaim), "duel")]
public abstract class Claim
{
    /// <summary>The status with which the server refuses what it has done before.</summary>
    public const int DoneAlready = 409;

    /// <summary>The account that made it.</summary>
    public int userId = DataLoginUtils.SyncUserId;

    /// <summary>Two claims of the same thing have the same.</summary>
    protected internal abstract string Id { get; }

    internal string Name => $"{DataUtils.Key(userId)}:{Id}";

    /// <summary>False for what the server may grant again.</summary>
    protected internal virtual bool IsOnce => true;

    /// <summary>False when the player would no longer want it sent for him.</summary>
    protected internal virtual bool IsStillWanted => true;

    /// <summary>The player gives something for it. A save that knows nothing of it has lost nothing, and is not charged.</summary>
    protected internal virtual bool HasPrice => false;

    protected internal abstract APIBase Request();

    /// <summary>Takes the request to who decides about it.</summary>
    protected internal virtual void Carry(APIBase request, Action<Answer<APIResultBase>> onAnswer) => APIHandler.Ask(request, onAnswer);

    /// <param name="isRepeat">An earlier try may have arrived, although its answer did not.</param>
    protected internal virtual bool IsGranted(APIResultBase reply, bool isRepeat) => reply.IsSucessRequest() || isRepeat && reply.status == DoneAlready;

    /// <summary>Pays and ticks off, all in this call. No screen needs to be open, and the game may have been started anew since the claim was made.</summary>
    protected internal abstract void Settle(APIResultBase reply);

    /// <param name="onEnd">After it was settled, or when it was not. One that did not reach the server goes again by itself.</param>
    public void Send(Action<Answer>? onEnd = null) => Claims.Send(this, onEnd);
}
