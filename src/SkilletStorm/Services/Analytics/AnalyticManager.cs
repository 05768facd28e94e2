namespace SkilletStorm;

/// <summary>What support is told about a player.</summary>
public static class AnalyticManager
{
    const float MostOfPurchasers = 32;

    /// <summary>"Free", or a class with the whole sum spent: "Pur5".</summary>
    public static string GetUserType() => DataManager.GetDataModel().currency.TotalMoneySpent switch
    {
        <= 0 => "Free",
        <= MostOfPurchasers and var spent => $"Pur{Math.Round(spent)}",
        var spent => $"Uni{Math.Round(spent)}",
    };
}
