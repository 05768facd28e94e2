namespace SkilletStorm;

/// <summary>Finds what the player reads by its term. A term without a translation shows itself.</summary>
public sealed class I18nManager : SingletonPersistent<I18nManager>
{
    public string GetTextI18n(string term, IReadOnlyDictionary<string, string>? paramValues = null) =>
        I18nExtension.GetTextI18n(term, paramValues);

    public void SetLabelTerm(Label? label, string newTerm, IReadOnlyDictionary<string, string>? paramValues = null,
        bool disableBestFit = false) =>
        label.SetTextI18n(newTerm, paramValues, disableBestFit);

    public bool CheckTermExist(string term) => I18nExtension.CheckTermExist(term);
    public string GetCurrentLanguage() => Texts.Language;

    /// <summary>Labels that show a term follow. An unknown language changes nothing.</summary>
    public void ChangeLanguage(string language)
    {
        var known = Texts.Languages.FirstOrDefault(l => l.Equals(language, StringComparison.OrdinalIgnoreCase));
        if (known != null && known != Texts.Language) Texts.Language = known;
    }
}
