namespace Stage;

/// <summary>Languages by their two letters. The runtime carries no culture data, so the names stand here.</summary>
static class SystemLanguages
{
    static readonly Dictionary<string, string> names = new()
    {
        ["ar"] = "Arabic", ["bg"] = "Bulgarian", ["cs"] = "Czech", ["da"] = "Danish", ["de"] = "German", ["el"] = "Greek", ["en"] = "English",
        ["es"] = "Spanish", ["et"] = "Estonian", ["fi"] = "Finnish", ["fr"] = "French", ["he"] = "Hebrew", ["hi"] = "Hindi", ["hu"] = "Hungarian",
        ["id"] = "Indonesian", ["is"] = "Icelandic", ["it"] = "Italian", ["ja"] = "Japanese", ["ko"] = "Korean", ["lt"] = "Lithuanian",
        ["lv"] = "Latvian", ["nb"] = "Norwegian", ["nl"] = "Dutch", ["nn"] = "Norwegian", ["no"] = "Norwegian", ["pl"] = "Polish",
        ["pt"] = "Portuguese", ["ro"] = "Romanian", ["ru"] = "Russian", ["sk"] = "Slovak", ["sl"] = "Slovenian", ["sv"] = "Swedish",
        ["th"] = "Thai", ["tr"] = "Turkish", ["uk"] = "Ukrainian", ["vi"] = "Vietnamese", ["zh"] = "Chinese",
    };

    /// <summary>The language of a locale such as "pt_BR.UTF-8"; English where it is unknown.</summary>
    public static string Name(string? locale) => locale is { Length: >= 2 } ? names.GetValueOrDefault(locale[..2].ToLowerInvariant(), "English") : "English";

    public static string Code(string name) => names.FirstOrDefault(language => language.Value == name).Key ?? "en";
}
