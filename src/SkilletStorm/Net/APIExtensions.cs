using System.Collections;
using System.IO.Compression;
using System.Text;

namespace SkilletStorm;

/// <summary>What all calls to the server have in common.</summary>
public static class APIExtensions
{
    /// <summary>Asks without a form, and only once. It ends with its host, and has failed then.</summary>
    public static void SendGetAPI(this Component host, string path, bool needsToken, Action<APIResultBase>? onSuccess, Action<int, string>? onFailed)
    {
        host.Run(Send());

        IEnumerator Send()
        {
            using var call = WebCall.Get(UrlOf(path)).Header("Content-Type", "application/json").ForServer(needsToken).Send();
            try { yield return call; }
            finally
            {
                if (call.IsAnswered()) onSuccess?.Invoke(APIResultBase._Parse(call.Unpack(), path));
                else onFailed?.Invoke(call.Status, call.Error ?? "");
            }
        }
    }

    internal static string UrlOf(string path) => path == "" ? APIConstants.API_URL_CONFIG : $"{APIConstants.API_URL_CONFIG}/{path}";

    internal static WebCall ForServer(this WebCall call, bool needsToken)
    {
        call.Header("accept-encoding", "gzip").Limit(APIConstants.DEFAULT_TIME_OUT);
        return needsToken ? call.Header("Authorization", "Bearer " + DataLoginUtils.Token) : call;
    }

    internal static bool IsAnswered(this WebCall call) => call is { IsDone: true, Error: null, Status: 200 };

    /// <summary>Empty for a packed answer that is damaged or grows beyond all measure, which so reaches its caller as a broken one.</summary>
    internal static string Unpack(this WebCall call)
    {
        if (call.Bytes is not [0x1F, 0x8B, ..]) return call.Text;
        using var packed = new GZipStream(new MemoryStream(call.Bytes), CompressionMode.Decompress);
        using var whole = new MemoryStream();
        var part = new byte[1 << 14];
        try
        {
            while (packed.Read(part) is > 0 and var count)
            {
                if (whole.Length + count > WebCall.LongestText) throw new InvalidDataException("It is too long");
                whole.Write(part, 0, count);
            }
        }
        catch (InvalidDataException exception)
        {
            StageLog.Warning($"A packed answer cannot be read: {exception.Message}");
            return "";
        }
        return Encoding.UTF8.GetString(whole.GetBuffer(), 0, (int)whole.Length).TrimStart('\uFEFF');
    }
}
