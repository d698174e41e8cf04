/*
 * Makes a valid random body for each message shape in turn, damages it with Break and reads it
 * twice. The first read counts successes, refusals and the memory used; the second, through
 * Messages.Read, checks that the error names its message. A WireException is the only failure
 * allowed, and any other exception ends the run. The seed fixes the whole sequence, so a failure
 * can be repeated.
 */
using System.Buffers.Binary;
using Realm.Protocol;

namespace Realm.Core.Tests.Protocol;

/// <summary>Feeds the readers what no server should send: cut off, changed, with huge counts, or plain noise.</summary>
static class BrokenMessages
{
    /// <summary>
    /// MostIn names the shape and length of the input that allocated the most, so that a broken
    /// limit can be traced.
    /// </summary>
    public sealed record Result(int Read, int Refused, long MostAllocated, string MostIn);

    public static Result Try(int inputs, int seed)
    {
        var random = new Random(seed);
        var shapes = Messages.Schema.All.Select(shape => (shape, type: typeof(BaseProto).Assembly.GetType($"Realm.Protocol.{shape.Name}")!)).ToArray();
        int read = 0, refused = 0;
        long most = 0;
        string mostIn = "";
        for (int i = 0; i < inputs; i++)
        {
            var (shape, type) = shapes[i % shapes.Length];
            var bytes = Break(RandomMessages.Body(shape, random), random);
            var message = (IWire)Activator.CreateInstance(type)!;
            // Counted for this thread alone, so tests running beside this one do not disturb the
            // figure. The message object is made before it and is not counted.
            long before = GC.GetAllocatedBytesForCurrentThread();
            try
            {
                // Reading begins after the module and command bytes.
                message.read(new ByteStream(bytes) { Position = 2 });
                read++;
            }
            catch (WireException)
            {
                refused++;
            }
            long allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            if (allocated > most)
                (most, mostIn) = (allocated, $"{shape.Name}, {bytes.Length} bytes");

            // What fails must say where; the log must print it all the same.
            try
            {
                // Needs a fresh message and a fresh stream, since the first read has changed both.
                Messages.Read((IWire)Activator.CreateInstance(type)!, new ByteStream(bytes) { Position = 2 });
            }
            catch (WireException mistake)
            {
                Assert.StartsWith(shape.Name + ".", mistake.Message);
            }
            if (shape.Kind != ShapeKind.Record)
                Assert.NotEmpty(MessageText.Print(shape.Kind, bytes));
        }
        return new Result(read, refused, most, mostIn);
    }

    /// <summary>
    /// The first two bytes stay as they were in each case, so the damage falls on the fields and
    /// not on the message number.
    /// </summary>
    static byte[] Break(ByteStream body, Random random)
    {
        var bytes = body.ToArray();
        switch (random.Next(4))
        {
            // The upper bound is exclusive, so the cut may also leave the body whole or keep only
            // its first two bytes.
            case 0:
                return bytes[..random.Next(2, bytes.Length + 1)];
            case 1:
                for (int i = random.Next(1, 5); i > 0 && bytes.Length > 2; i--)
                    bytes[random.Next(2, bytes.Length)] = (byte)random.Next(256);
                return bytes;
            // Writes 32767 over two bytes somewhere after the header; where they are a count, it
            // promises far more items than follow.
            case 2:
                if (bytes.Length > 4)
                    BinaryPrimitives.WriteInt16BigEndian(bytes.AsSpan(random.Next(2, bytes.Length - 1)), short.MaxValue);
                return bytes;
            default:
                var noise = new byte[2 + random.Next(2000)];
                random.NextBytes(noise);
                for (int i = 2; i < noise.Length; i++)      // small numbers make counts that fit
                    if (random.Next(3) > 0)
                        noise[i] = 0;
                // Comes last, because NextBytes has filled these two places with noise as well.
                bytes.AsSpan(0, 2).CopyTo(noise);
                return noise;
        }
    }
}
