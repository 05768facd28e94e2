/*
 * Formats reward quantities, turns hex strings into colours and changes the alpha of pictures and
 * labels and the shadows of texts. The shadow overloads lead into one another: a hex string
 * becomes a Color, a label becomes the list of its shadows, and the list overload does the
 * colouring.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>Small helps that every screen uses.</summary>
public static partial class UIUtils
{
    public const string PREFIX_TEXT_ITEM = "", PREFIX_HEART_ITEM = "", PREFIX_BOOST_ITEM = "×", PREFIX_ALLBOOST_ITEM = "×";

    /// <summary>
    /// A number that matches no named case also gets the booster prefix.
    /// </summary>
    public static string GetPrefixTextItem(int type) => (REWARD_TYPE)type switch
    {
        REWARD_TYPE.COIN or REWARD_TYPE.GEM => PREFIX_TEXT_ITEM,
        REWARD_TYPE.HEART => PREFIX_HEART_ITEM,
        _ => PREFIX_BOOST_ITEM,
    };

    /// <summary>The quantity of a reward as it stands under its icon.</summary>
    public static string GetFormatRewardText(GameRewardItem gw) => GetPrefixTextItem(gw.type)
        + (gw.type == (int)REWARD_TYPE.HEART ? GameUtils.GetTimeString(gw.quantity) : gw.quantity.ToShown());

    /// <summary>Six digits without a sign before them: "0664D3".</summary>
    public static Color HexToColor(string hex) => new(Part(hex, 0), Part(hex, 2), Part(hex, 4), 1);

    /// <summary>
    /// Reads two hex digits as a share of 255: in "0664D3" position 2 gives "64", which is 100, so
    /// about 0.39. A string too short for the pair, or one with other characters, throws.
    /// </summary>
    static float Part(string hex, int at) => byte.Parse(hex.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / 255f;

    public static void SetAlphaImg(Image img, float alpha = 0) => img.Alpha = alpha;

    public static void SetAlphaText(Label text, float alpha = 0) => text.Alpha = alpha;

    /// <summary>
    /// The colour is parsed before the list is checked, so a malformed string throws even when the
    /// list is null.
    /// </summary>
    public static void SetTextShadows(List<Shadow>? shadow, string hexColor) => SetTextShadows(shadow, HexToColor(hexColor));

    public static void SetTextShadows(Label? text, string hexColor) => SetTextShadows(text, HexToColor(hexColor));

    /// <summary>Outlines are shadows too.</summary>
    public static void SetTextShadows(Label? text, Color color)
    {
        // A label that is null or no longer alive is passed over.
        if (!text.IsAlive()) return;
        List<Shadow> shadows = [];
        text.Node.AllBelow(shadows, true);
        SetTextShadows(shadows, color);
    }

    public static void SetTextShadows(List<Shadow>? shadows, Color color) => shadows?.ForEach(shadow => shadow.Color = color);

    public static void EnableOrDisableAllShadows(List<Shadow>? shadows, bool enableShadow) => shadows?.ForEach(shadow => shadow.Enabled = enableShadow);
}
