/*
 * Checks how terms become texts in the chosen language. A test gives a TestStage a content folder,
 * sets the language through I18nManager or Texts.Language, and then looks terms up. That language
 * is shared static state, so it has to be set before the lookup that depends on it. The last test
 * collects terms from the string literals in the server's assembly and compares what each one
 * gives in English and German.
 */
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text.RegularExpressions;

namespace SkilletStorm.Tests.Core;

public sealed partial class I18nTests
{
    [Fact]
    public void Texts_follow_the_language_and_unknown_terms_show_themselves()
    {
        var content = Directory.CreateTempSubdirectory("texts-").FullName;
        Directory.CreateDirectory(Path.Combine(content, "texts"));
        File.WriteAllText(Path.Combine(content, "texts", "Menu.csv"), "Term,English,French\nBUY,Buy {[n]} for {[price]},Acheter {[n]}\n");
        using var stage = new TestStage(content: content);
        var label = new Node("label").Add<Label>();
        // Only n is given a value, so the price placeholder stays in the text as it was written.
        Assert.Equal("Buy 5 for {[price]}", I18nExtension.GetTextI18n("BUY", new Dictionary<string, string> { ["n"] = "5" }));
        label.SetTextI18n("BUY", new Dictionary<string, string> { ["n"] = "6" });
        var manager = new Node("texts").Add<I18nManager>();
        manager.ChangeLanguage("french");
        // A language that the table lacks leaves the earlier choice standing, while "french" is
        // matched whatever its case.
        manager.ChangeLanguage("Klingon");
        Assert.Equal(("Acheter 6", "French"), (label.Text, manager.GetCurrentLanguage()));
        label.SetTextI18n("SELL");
        Assert.Equal(("SELL", "SELL"), (label.Text, I18nExtension.GetTextI18n("SELL")));
        Directory.Delete(content, true);
    }

    [Theory]
    [InlineData("English", "1,200", "United States")]
    [InlineData("German", "1.200", "Vereinigte Staaten")]
    public void Numbers_and_countries_are_written_as_the_language_does(string language, string number, string country)
    {
        using var stage = new TestStage(content: Content.FindFolder());
        Texts.Language = language;
        Assert.Equal((number, country), (1200.ToShown(), I18nExtension.GetTextI18n(DataLoginUtils.PlayerCountry)));
    }

    /// <summary>Its letters, popups and answers are terms, which the game would show as they are. They are looked up in the server's own program.</summary>
    [Fact]
    public void Whatever_the_server_says_is_there_in_both_languages()
    {
        using var stage = new TestStage(content: Content.FindFolder());
        using var program = new PEReader(File.OpenRead(typeof(SkilletStorm.Server.GameServer).Assembly.Location));
        var words = program.GetMetadataReader();
        List<string> terms = [];
        // The heap of string literals starts with an empty entry at offset 0, so the walk begins
        // at 1.
        for (var at = MetadataTokens.UserStringHandle(1); !at.IsNil; at = words.GetNextHandle(at))
            if (Term().IsMatch(words.GetUserString(at))) terms.Add(words.GetUserString(at));
        // Proves that the scan found terms at all, since an empty list would pass the next check.
        Assert.Contains("Letters/NIGHT2", terms);
        // A term without an entry gives the same result in both languages, so equal results count
        // as missing. A translation spelled exactly like the English would fail here too.
        Assert.Empty(from term in terms where Said(term, "English") == Said(term, "German") select term);
    }

    static string? Said(string term, string language)
    {
        Texts.Language = language;
        return Texts.Get(term);
    }

    /// <summary>
    /// The whole literal must be a capitalised word, one slash and another word, as in
    /// "Letters/NIGHT2".
    /// </summary>
    [GeneratedRegex(@"^(?!RirarerEdedu/)[A-Z]\w*/\w+$")]
    private static partial Regex Term();
}
