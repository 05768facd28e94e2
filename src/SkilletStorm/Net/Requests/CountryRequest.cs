/*
 * Pairs a country lookup, built without the device, with a reply that replaces the base's parsing,
 * since status and place stand at the top level.
 */
using System.Text.Json.Nodes;

namespace SkilletStorm;

/// <summary>Asks where the server sees the player.</summary>
public sealed class APIGetCountry() : APIBase(withDevice: false)
{
    public override string protocol => APIPath.ZAZIZOD_ODID_COUNTRY;
}

/// <summary>Comes as a plain record.</summary>
[ResultOf(APIPath.ZAZIZOD_ODID_COUNTRY)]
public sealed class APIGetCountryResult : APIResultBase
{
    public string responseStatus = "", country = "", countryCode = "", city = "";

    public override bool IsSucessRequest() => responseStatus == "success";

    protected override void Parse(string reply)
    {
        // JsonNode.Parse throws on an empty text; leaving early keeps the four fields empty, so
        // IsSucessRequest answers false.
        if (reply == "") return;
        var place = JsonNode.Parse(reply)!;
        (responseStatus, country, countryCode, city) = (TextOf(place["status"]), TextOf(place["country"]), TextOf(place["countryCode"]), TextOf(place["city"]));
    }
}
