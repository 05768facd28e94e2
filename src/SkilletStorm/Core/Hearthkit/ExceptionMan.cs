/*
 * Builds exceptions whose message begins with "[LIVE]" and a blank line, followed by the given
 * items as text. The variants for files, bundles and failed parsing add a path, an asset name or
 * the parser's error, and all end in GetException.
 */
using Hearthkit;

namespace GlobalHearthkits;

/// <summary>Makes the exceptions for wrong data. The caller throws them.</summary>
public static class ExceptionMan
{
    public static Exception GetException(params object?[]? items) => new($"[LIVE]\n\n{ConvertParamsLogToString(items)}");
    public static Exception GetException_File(string filepath, params object?[]? items) =>
        GetException($"{ConvertParamsLogToString(items)}\nPath: {filepath}");
    public static Exception GetException_Bundle(string filepath, string assetname, params object?[]? items) =>
        GetException(ConvertParamsLogToString(items), $"\nPath: {filepath}", $"\nNeeded asset: {assetname}");
    public static Exception GetException_DeseriError(string fileContent, string filepath, string errorFromDeseri) =>
        GetException($"Deseri fail: {errorFromDeseri}", "", filepath);

    /// <summary>
    /// Null or empty text is replaced, so a message without items still says that there was nothing
    /// to log.
    /// </summary>
    static string ConvertParamsLogToString(object?[]? items) =>
        Utilities.CreateLogContent_List(items) is { Length: > 0 } text ? text : "(Empty log)";
}
