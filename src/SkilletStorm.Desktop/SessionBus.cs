/*
 * Speaks the D-Bus protocol over the Unix socket of the desktop session. Open tries the addresses
 * from the environment, and the constructor signs in and says Hello, which the bus demands before
 * any other call. Then Send writes a call and returns its number without waiting, and Hear yields
 * the whole messages that have come; an answer carries the number of its call in Answers. Writer
 * pads values as the protocol requires, and Read undoes this for the header.
 */
using System.Buffers.Binary;
using System.Net.Sockets;
using System.Text;

namespace SkilletStorm.Desktop;

/// <summary>The message bus of a Linux desktop, as far as notifications need it. Nothing here waits, except for the greeting.</summary>
sealed class SessionBus : IDisposable
{
    /// <summary>An answer to a call has its number, a signal has a name.</summary>
    public sealed record Message(uint Answers, string Name, bool IsError, byte[] Body)
    {
        /// <summary>
        /// Only for a body that begins with a uint; one of fewer than four bytes throws.
        /// </summary>
        public uint Number => BinaryPrimitives.ReadUInt32LittleEndian(Body);
        /// <summary>The text that follows the number.</summary>
        public string Text => ReadText(Body, sizeof(uint));
    }

    const string Bus = "org.freedesktop.DBus";
    const byte Call = 1, Error = 3;
    /// <summary>
    /// Start is the part of the header with a fixed size, 12 bytes and the length of the field
    /// list. Largest, 128 MiB, also keeps the sums in Hear within an int.
    /// </summary>
    const int Start = 16, GreetingMs = 1000, Largest = 1 << 27;

    readonly Socket socket;
    /// <summary>
    /// Bytes received but not yet yielded; they may end in the middle of a message.
    /// </summary>
    readonly List<byte> heard = [];
    /// <summary>
    /// Raised before use, so the first call, Hello, has number 1. The protocol forbids 0.
    /// </summary>
    uint last;

    SessionBus(Socket socket)
    {
        this.socket = socket;
        (socket.SendTimeout, socket.ReceiveTimeout) = (GreetingMs, GreetingMs);
        // Who we are is known from the socket itself.
        socket.Send("\0AUTH EXTERNAL\r\nDATA\r\n"u8);
        var greeting = "";
        var part = new byte[256];
        // The answer may come in pieces and in several lines: "DATA\r\n" alone goes on waiting,
        // "DATA\r\nOK 12ab\r\n" ends the loop. A length of 0 means that the bus has hung up, and
        // would otherwise repeat forever.
        while (!greeting.Contains("OK ", StringComparison.Ordinal) || !greeting.EndsWith("\r\n", StringComparison.Ordinal))
        {
            var length = socket.Receive(part);
            greeting += Encoding.ASCII.GetString(part, 0, length);
            if (length == 0 || greeting.Contains("REJECTED", StringComparison.Ordinal)) throw new IOException("The desktop's message bus refuses the game.");
        }
        socket.Send("BEGIN\r\n"u8);
        Send(Bus, "/org/freedesktop/DBus", Bus, "Hello");
    }

    /// <summary>Null where there is no such bus.</summary>
    public static SessionBus? Open()
    {
        foreach (var address in (Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") ?? "").Split(';'))
        {
            if (!address.StartsWith("unix:", StringComparison.Ordinal)) continue;
            // "unix:path=/run/bus,guid=ab" gives path and guid. Values are unescaped after the
            // splitting, so an escaped comma stays part of its value.
            var parts = address[5..].Split(',').Select(part => part.Split('=', 2)).Where(part => part.Length == 2)
                .ToDictionary(part => part[0], part => Uri.UnescapeDataString(part[1]));
            // Linux marks a socket without a file by a zero character before its name.
            var path = parts.TryGetValue("abstract", out var name) ? '\0' + name : parts.GetValueOrDefault("path");
            if (path == null) continue;
            var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
            try
            {
                socket.Connect(new UnixDomainSocketEndPoint(path));
                return new SessionBus(socket);
            }
            catch (Exception e) when (e is SocketException or IOException)
            {
                StageLog.Info($"The desktop's message bus does not answer: {e.Message}");
                // No SessionBus has taken over the socket here, so it is closed before the next
                // address is tried.
                socket.Dispose();
            }
        }
        return null;
    }

    public void Listen(string from) => Send(Bus, "/org/freedesktop/DBus", Bus, "AddMatch", $"type='signal',interface='{from}'");

    /// <summary>Stands where a call has room for named values and none are given.</summary>
    public static readonly object Nothing = new();

    /// <summary>Calls something, with numbers, texts and lists of texts.</summary>
    /// <returns>The number that the answer will have.</returns>
    public uint Send(string to, string path, string from, string name, params object[] values)
    {
        // The body is written first, because the header must state its length.
        var body = new Writer();
        foreach (var value in values) body.Write(value);
        var message = new Writer();
        // Little-endian, a call, no flags, version 1 of the protocol. The body's length, the
        // call's number and the list of fields must follow in this order.
        message.Bytes.AddRange([(byte)'l', Call, 0, 1]);
        message.Write((uint)body.Bytes.Count);
        message.Write(++last);
        message.List(8, () =>
        {
            Field(1, "o", path);
            Field(2, "s", from);
            Field(3, "s", name);
            Field(6, "s", to);
            // The signature names the types in order: a uint and a string give "us". KindOf throws
            // for an unknown type before anything is sent.
            if (values.Length > 0) Field(8, "g", string.Concat(values.Select(Writer.KindOf)));
        });
        // The body was padded as if it began at 0, which holds only when it begins at a multiple
        // of 8.
        message.Align(8);
        message.Bytes.AddRange(body.Bytes);
        socket.Send(message.Bytes.ToArray());
        return last;

        void Field(byte code, string kind, string value)
        {
            message.Align(8);
            message.Bytes.Add(code);
            message.Short(kind);
            if (kind == "g") message.Short(value);
            else message.Write(value);
        }
    }

    /// <summary>What has come since the last call.</summary>
    public IEnumerable<Message> Hear()
    {
        // Takes only what is there already, so Receive does not wait. As an iterator, the method
        // does nothing until it is enumerated.
        while (socket.Available > 0)
        {
            var part = new byte[socket.Available];
            heard.AddRange(part.AsSpan(0, socket.Receive(part)));
        }
        while (heard.Count >= Start)
        {
            var head = heard.GetRange(0, Start).ToArray();
            uint body = BinaryPrimitives.ReadUInt32LittleEndian(head.AsSpan(4)), fields = BinaryPrimitives.ReadUInt32LittleEndian(head.AsSpan(12));
            if (head[0] != 'l' || body > Largest || fields > Largest) throw new IOException("The desktop's message bus speaks strangely.");
            // Rounds up to a multiple of 8, where the body begins: with 109 bytes of fields, 125
            // becomes 128.
            var begin = (Start + (int)fields + 7) & ~7;
            // The rest is still on its way; the bytes stay in heard for the next call.
            if (heard.Count < begin + (int)body) break;
            var message = heard.GetRange(0, begin + (int)body).ToArray();
            // Removed before the yield, so a caller that stops early does not get this message
            // again.
            heard.RemoveRange(0, message.Length);
            yield return Read(message, Start + (int)fields, begin);
        }
    }

    static Message Read(byte[] message, int end, int body)
    {
        var (answers, name) = (0u, "");
        for (var at = Start; at < end;)
        {
            at = (at + 7) & ~7;
            // A field is its code, the length of its signature, one letter and a zero: four bytes,
            // after which a uint needs no padding.
            var (code, kind) = (message[at], (char)message[at + 2]);
            at += 4;
            if (kind == 'g')
            {
                // A signature has one byte of length and a closing zero: "us" takes 4 bytes.
                at += message[at] + 2;
                continue;
            }
            // Either the value itself or the length of a text, depending on kind.
            var number = BinaryPrimitives.ReadUInt32LittleEndian(message.AsSpan(at));
            if (code == 5) answers = number;
            // Field 3 is the name of a call or signal, 4 the name of an error; 5 above is the
            // number of the call that is answered.
            if (code is 3 or 4) name = ReadText(message, at);
            at += kind == 'u' ? sizeof(uint) : sizeof(uint) + (int)number + 1;
        }
        return new(answers, name, message[1] == Error, message[body..]);
    }

    static string ReadText(byte[] bytes, int at) =>
        Encoding.UTF8.GetString(bytes, at + sizeof(uint), (int)BinaryPrimitives.ReadUInt32LittleEndian(bytes.AsSpan(at)));

    public void Dispose() => socket.Dispose();

    sealed class Writer
    {
        public readonly List<byte> Bytes = [];

        public static string KindOf(object value) => value switch
        {
            uint => "u", int => "i", string => "s", string[] => "as", _ when value == Nothing => "a{sv}",
            _ => throw new ArgumentException($"{value.GetType()} cannot be sent"),
        };

        public void Align(int to)
        {
            while (Bytes.Count % to != 0) Bytes.Add(0);
        }

        public void Write(object value)
        {
            switch (value)
            {
                // The cast keeps the bits, so -1 is sent as 0xFFFFFFFF.
                case int number: Write((uint)number); break;
                case uint number:
                    Align(sizeof(uint));
                    Bytes.AddRange(BitConverter.GetBytes(number));
                    break;
                case string text:
                    var letters = Encoding.UTF8.GetBytes(text);
                    // Counts bytes of UTF-8, not characters, and leaves out the closing zero.
                    Write((uint)letters.Length);
                    Bytes.AddRange([.. letters, 0]);
                    break;
                case string[] texts: List(sizeof(uint), () => Array.ForEach(texts, Write)); break;
                // An empty list still needs its length of 0 and the padding to 8.
                default: List(8, static () => { }); break;
            }
        }

        public void Short(string text) => Bytes.AddRange([(byte)text.Length, .. Encoding.ASCII.GetBytes(text), 0]);

        /// <summary>A list begins with its length, which does not count the gap before the first part.</summary>
        public void List(int align, Action write)
        {
            // Holds the place until the length is known. Write may pad first, so the place is
            // found by counting back from the end. A list with only the text "ab" gets 4 + 2 + 1 =
            // 7.
            Write(0u);
            var length = Bytes.Count - sizeof(uint);
            Align(align);
            var from = Bytes.Count;
            write();
            // The span is taken after write(), because a list that grows may move its bytes
            // elsewhere.
            BinaryPrimitives.WriteUInt32LittleEndian(System.Runtime.InteropServices.CollectionsMarshal.AsSpan(Bytes)[length..], (uint)(Bytes.Count - from));
        }
    }
}
