using Realm.Core;
using System.Text;

namespace Realm;

/// <summary>
/// The console may be a file on a full disk, or a terminal that is gone. What finds no room there is left out: to say something must never
/// end whoever says it.
/// </summary>
sealed class SteadyOutput(Stream console) : WriteOnlyStream
{
    public static void Install()
    {
        // The console's own encoding would begin with a mark.
        var encoding = Console.OutputEncoding is UTF8Encoding ? new UTF8Encoding(encoderShouldEmitUTF8Identifier: false) : Console.OutputEncoding;
        Console.SetOut(Writer(Console.OpenStandardOutput()));
        Console.SetError(Writer(Console.OpenStandardError()));

        StreamWriter Writer(Stream console) => new(new SteadyOutput(console), encoding) { AutoFlush = true };
    }

    public override void Write(ReadOnlySpan<byte> buffer)
    {
        try { console.Write(buffer); }
        catch (IOException) { }     // there is nobody left to tell
    }

    public override void Write(byte[] buffer, int offset, int count) => Write(buffer.AsSpan(offset, count));
}
