/*
 * Of picks the country out of a locale by taking the first part that is a known code, and falls
 * back to the United States if there is none. Names lists the names that Of can return.
 */
namespace SkilletStorm.Server;

/// <summary>Countries by their two letters. The runtime carries no culture data, so their names stand here, as the game translates them.</summary>
static class Countries
{
    /// <summary>
    /// Must stay a key of the table, because Of looks its name up without a check.
    /// </summary>
    const string Unknown = "US";

    /// <summary>
    /// Keys are compared with their case, so the language in "it_CH" is not taken for Italy, and
    /// "pt_br" finds no country.
    /// </summary>
    static readonly Dictionary<string, string> names = new()
    {
        ["AR"] = "Argentina", ["AU"] = "Australia", ["AT"] = "Austria", ["BE"] = "Belgium", ["BR"] = "Brazil", ["BG"] = "Bulgaria", ["CA"] = "Canada",
        ["CL"] = "Chile", ["CN"] = "China", ["CO"] = "Colombia", ["HR"] = "Croatia", ["CY"] = "Cyprus", ["CZ"] = "Czechia", ["DK"] = "Denmark",
        ["EG"] = "Egypt", ["EE"] = "Estonia", ["FI"] = "Finland", ["FR"] = "France", ["DE"] = "Germany", ["GR"] = "Greece", ["HU"] = "Hungary",
        ["IS"] = "Iceland", ["IN"] = "India", ["ID"] = "Indonesia", ["IE"] = "Ireland", ["IL"] = "Israel", ["IT"] = "Italy", ["JP"] = "Japan",
        ["LV"] = "Latvia", ["LT"] = "Lithuania", ["LU"] = "Luxembourg", ["MT"] = "Malta", ["MX"] = "Mexico", ["MA"] = "Morocco",
        ["NL"] = "Netherlands", ["NZ"] = "New Zealand", ["NO"] = "Norway", ["PE"] = "Peru", ["PH"] = "Philippines", ["PL"] = "Poland",
        ["PT"] = "Portugal", ["RO"] = "Romania", ["RU"] = "Russia", ["SA"] = "Saudi Arabia", ["RS"] = "Serbia", ["SG"] = "Singapore",
        ["SK"] = "Slovakia", ["SI"] = "Slovenia", ["ZA"] = "South Africa", ["KR"] = "South Korea", ["ES"] = "Spain", ["SE"] = "Sweden",
        ["CH"] = "Switzerland", ["TH"] = "Thailand", ["TR"] = "Turkey", ["UA"] = "Ukraine", ["GB"] = "United Kingdom", ["US"] = "United States",
        ["VN"] = "Vietnam",
    };

    public static IEnumerable<string> Names => names.Values;

    /// <summary>The country of a locale such as "pt_BR.UTF-8" or "pt-BR".</summary>
    public static (string Code, string Name) Of(string locale)
    {
        // Encoding and modifier are cut off first, then the rest is split: "sr-Latn-RS" gives sr,
        // Latn and RS, hence Serbia. "C.UTF-8" and an empty text have no known part and end at the
        // fallback.
        var parts = locale.Split('.', '@')[0].Split('-', '_');
        var code = Array.Find(parts, part => names.ContainsKey(part)) ?? Unknown;
        return (code, names[code]);
    }
}
