/*
 * Finds out the player's country, city and time zone and stores them in DataLoginUtils.
 * GetPlayerCountry picks the address to ask, IEGetPlayerCountry waits for the answer and
 * TakeCountry reads it. Whenever that way gives nothing usable, AskServerForCountry asks the
 * game's server instead. A stored country code is what stops further questions.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace SkilletStorm;

// Where the player is: asked of a service that knows addresses, else of the game's server.
public sealed partial class FirebaseController
{
    static string API_GET_COUNTRY => GameBuild.Get("CountryService") is { Length: > 0 } host
        ? host.TrimEnd('/') + "/json?fields=status,country,city,countryCode,timezone,offset" : "";

    /// <summary>Once a country is known, nobody is asked again.</summary>
    public void GetPlayerCountry()
    {
        if (DataLoginUtils.PlayerCountryCode != "" || !GameUtils.HasInternet()) return;
        // The address from the server's settings wins over the one built from the game's build
        // values; with neither, the game's server is asked directly.
        var address = apiServerCfg?.api_get_country is { Length: > 0 } own ? own : API_GET_COUNTRY;
        if (address == "") AskServerForCountry();
        else APIHandler.Instance.Run(IEGetPlayerCountry(address));
    }

    static IEnumerator IEGetPlayerCountry(string address)
    {
        using var call = WebCall.Get(address).Header("Accept", "application/json").Send();
        while (!call.IsDone) yield return null;
        if (call.Error != null || call.Text == "" || !TakeCountry(call.Text)) AskServerForCountry();
    }

    static bool TakeCountry(string text)
    {
        JsonObject? place;
        try
        {
            place = JsonSerializer.Deserialize<JsonObject>(text);
        }
        catch (JsonException)
        {
            GameAnalyticManager.TrackEvent("zException FirebaseController IEGetPlayerCountry");
            return false;
        }
        // The text "null" reads as a null object and fails here too, which sends the caller on to
        // the game's server.
        if (place?["status"]?.ToString() != "success") return false;
        // Each field is taken by itself: one that is absent or null leaves the stored value alone.
        if (place["country"] is { } country) DataLoginUtils.PlayerCountry = country.ToString();
        if (place["countryCode"] is { } code) DataLoginUtils.PlayerCountryCode = code.ToString();
        if (place["timezone"] is { } zone) DataLoginUtils.PlayerTimeZone = zone.ToString();
        if (place["city"] is { } city) DataLoginUtils.PlayerCity = city.ToString();
        if (place["offset"] is { } offset) DataLoginUtils.PlayerTimeOffset = offset.ToString();
        return true;
    }

    static void AskServerForCountry() => APIHandler.SendPost(new APIGetCountry(), answer =>
    {
        if (answer is not APIGetCountryResult place || !place.IsSucessRequest()) return;
        // Empty fields must not wipe what is known. Time zone and offset are not taken from this
        // answer, so they stay as they were.
        if (place.country != "") DataLoginUtils.PlayerCountry = place.country;
        if (place.countryCode != "") DataLoginUtils.PlayerCountryCode = place.countryCode;
        if (place.city != "") DataLoginUtils.PlayerCity = place.city;
    });
}
