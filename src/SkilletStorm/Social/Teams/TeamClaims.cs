namespace SkilletStorm;

/// <summary>A team is founded. Its gems are taken when the server has made it.</summary>
public sealed class CreateTeamClaim : Claim
{
    public TeamProfile? profile;
    public int price;

    protected internal override string Id => "team_" + Uri.EscapeDataString(profile!.Name);
    protected internal override bool IsOnce => false;
    protected internal override bool HasPrice => true;

    protected internal override APIBase Request() => new APICreateTeam(profile!);

    protected internal override void Settle(APIResultBase reply)
    {
        DataManager.GetDataModel().currency.CostGem(price, new() { ["change_type"] = "CREATE_TEAM_SOCIAL", ["change_location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) }, true);
        GameAnalyticManager.TrackEvent("TeamCreate");
        SocialManager.Instance.LoadTeamDatas(OnLoaded, true);
    }

    /// <summary>When the game knows of the new team.</summary>
    [System.Text.Json.Serialization.JsonIgnore] public Action? OnLoaded { get; init; }
}

/// <summary>The wait for the next request of a kind ends, at the price that the player saw.</summary>
public sealed class SpeedUpClaim : Claim
{
    public MESSAGE_TYPE kind;
    public int price;

    /// <summary>When the wait ends by itself, by the server's time.</summary>
    public DateTime until;

    protected internal override string Id => $"speed_up{(int)kind}_{until.Ticks}";
    protected internal override bool HasPrice => true;
    protected internal override bool IsStillWanted => TimeUtils.GetStableServerTime() < until;

    protected internal override APIBase Request() => new APITeamRequestSpeedUp((int)kind, true);

    protected internal override void Settle(APIResultBase reply)
    {
        var reason = kind == MESSAGE_TYPE.COIN ? "BUY_SPEEDUP_COIN" : "BUY_SPEEDUP_HEART";
        DataManager.GetDataModel().currency.CostGem(price, new() { ["change_type"] = reason }, true);
        GameAnalyticManager.TrackEvent(reason);
        if (GameSocketManager.IsInstanced) GameSocketManager.Instance.SocialSocketService.EmitGetUserRequestTime();
    }
}

/// <summary>The coins that everybody gets when a member opens a restaurant.</summary>
public sealed class NewRestaurantClaim : Claim
{
    public int teamId, requestId;

    protected internal override string Id => $"team_gift{DataUtils.Key(teamId)}_{DataUtils.Key(requestId)}";

    protected internal override APIBase Request() => new APITeamClaimSystemGift(teamId, requestId);

    protected internal override void Settle(APIResultBase reply) => DataManager.GetInstance().GetNewestResData().AddCoin(
        GameConfigManager.Instance.tableSocial.restaurantUnlockRewards,
        new() { ["change_type"] = "CLAIM_NEW_RESTAURANT_SOCIAL", ["change_location"] = nameof(CURRENCY_CHANGE_LOCATION.MAP) }, true);
}
