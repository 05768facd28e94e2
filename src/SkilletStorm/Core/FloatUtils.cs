/*
 * Writes floats with up to seven significant digits, 1234.5678 as "1234.568", and reads them, with
 * a decimal point whatever the machine's culture.
 */
using System.Globalization;

namespace SkilletStorm;

/// <summary>Numbers as they are stored and sent.</summary>
public static class FloatUtils
{
    public static string GetExactFormat(float number) => number.ToString("G7", CultureInfo.InvariantCulture);
    public static bool TryParseExact(string? s, out float number) =>
        float.TryParse(s, NumberStyles.Any, CultureInfo.InvariantCulture, out number);
}
