/*
 * Builds one row for each language of the table and applies the chosen one to the whole game. A
 * tapped row calls Select here, which moves the mark, changes the language and then refreshes the
 * settings popup and the top bar. The static helpers find the flag for a row.
 */
namespace SkilletStorm;

/// <summary>The languages that the game speaks. A tap changes all texts at once.</summary>
public sealed partial class LanguageController : UIPopWindows
{
    [FromTemplate] Node languages = null!, languageItem = null!;

    readonly List<LanguageItemController> languageItemControllers = [];

    public override void OnShow()
    {
        base.OnShow();
        foreach (var data in GameConfigManager.Instance.tableLanguage.datas)
        {
            var row = languageItem.Copy(languages);
            UIUtils.Reset(row);
            row.Active = true;
            var item = row.Get<LanguageItemController>()!;
            item.Init(data, this);
            languageItemControllers.Add(item);
        }
        // Selecting the current row also applies its language again. When no row has that name,
        // nothing is marked and the language stays.
        if (languageItemControllers.Find(item => item.data.name == Texts.Language) is { } current) Select(current);
    }

    public void Select(LanguageItemController item)
    {
        item.Select();
        // Rows are compared by id, so the other marks are removed and the new one stays.
        foreach (var other in languageItemControllers)
            if (other.data.id != item.data.id) other.UnSelect();
        // Has to come before the two refreshes below, which work with the new language. A missing
        // name is passed on as an empty text.
        I18nManager.Instance.ChangeLanguage(item.data.name ?? "");
        if (UISetting.Instance.IsAlive()) UISetting.Instance.SetOutLineText(Texts.Language);
        TopbarMap.Instance?.UpdateCoinGemTopbar(); // thousands have another mark
    }

    /// <summary>The flag that the table names, else that of the language.</summary>
    public static Sprite? GetCountrySprite(LanguageData data) =>
        Content.Get<Atlas>("country")?.Get(string.IsNullOrEmpty(data.icon) ? GetSpriteName(data.display) ?? "" : data.icon);

    /// <summary>
    /// The results are sprite names in the "country" atlas and must match it letter by letter:
    /// "french_lang" gives "franch". An unknown key gives null, which GetCountrySprite turns into
    /// an empty name.
    /// </summary>
    public static string? GetSpriteName(string? display) => display switch
    {
        "en_lang" => "united_kingdom",
        "french_lang" => "franch",
        "german_lang" => "germany",
        "italian_lang" => "italia",
        "japanese_lang" => "japanese",
        "korean_lang" => "korea",
        "portuguese_lang" => "portugal",
        "russian_lang" => "russia",
        "spanish_lang" => "spain",
        "chinese_lang" => "china",
        _ => null,
    };
}
