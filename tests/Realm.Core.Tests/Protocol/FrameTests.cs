/*
 * Covers the frame around a message body: two bytes of length, four of signature, two of sequence,
 * then the body. Frames builds and checks it, FrameReader finds frames in a stream of bytes, and
 * ConnectionKeys holds the static tables that a setting can replace.
 */
using Realm.Protocol;
using static Realm.Core.proto_util;

namespace Realm.Core.Tests.Protocol;

public sealed class FrameTests
{
    [Fact]
    public void A_request_is_framed_with_length_signature_and_sequence()
    {
        // Length 0008 counts what follows it: 4 bytes of signature, 2 of sequence (0064 is 100,
        // the one after 99) and the body 0100.
        Assert.Equal("00080000000000640100", Convert.ToHexString(Frames.Request(Module_1.write_1_0(), Frames.NextSequence(99), 0)));
        var signed = Frames.Request(Module_1.write_1_9(8), 101, 77);
        Assert.Equal("0009", Convert.ToHexString(signed, 0, 2));
        Assert.Equal("0065010908", Convert.ToHexString(signed, 6, 5));
        // The checksum runs from index 6, over sequence and body, and is stored in bytes 2 to 5.
        Assert.Equal(CalcChecksum(signed, 6, 77), ByteUtil.Byte2Int2(signed[2..6]));
        Assert.True(Frames.IsSigned(signed.AsSpan(2), 77));
        signed[^1]++;
        Assert.False(Frames.IsSigned(signed.AsSpan(2), 77));
        Assert.False(Frames.IsSigned(signed.AsSpan(2), 0));
        Assert.Equal(65535, Frames.NextSequence(65534));
        // After 65535, the largest two bytes hold, the count falls back to 99, so the next request
        // has 100 again.
        Assert.Equal(99, Frames.NextSequence(65535));
    }

    [Fact]
    public void Frames_are_found_again_however_the_bytes_arrive()
    {
        var random = new Random(3);
        // Every seventh shape is taken, so the schema must hold at least 1394 of them.
        var frames = Enumerable.Range(0, 200).Select(i => Frames.Reply(RandomMessages.Body(Messages.Schema.All[i * 7], random))).ToList();
        var bytes = frames.SelectMany(frame => frame).ToArray();
        var reader = new FrameReader();
        List<byte[]> found = [];
        for (int at = 0; at < bytes.Length;)
        {
            int count = Math.Min(random.Next(1, 700), bytes.Length - at);
            reader.Add(bytes.AsSpan(at, count));
            at += count;
            // One piece may complete several frames or none, so the reader is emptied until it
            // gives null. The frames come back without their length.
            while (reader.Next() is { } frame)
                found.Add(frame);
        }
        Assert.Equal(frames.Select(frame => frame[2..]), found);
    }

    [Fact]
    public void A_message_too_long_for_a_frame_is_refused()
    {
        var body = Wire.Begin(1, 0);
        // Two header bytes, these 65528 and six of signature and sequence make 65536, one more
        // than the length can say.
        body.Put(65528);
        Assert.Throws<WireException>(() => Frames.Request(body, 100, 0));
    }

    [Fact]
    public void Another_servers_keys_come_from_a_setting()
    {
        // The tables are static and shared by the whole process, so they are kept here and put
        // back even when an assertion fails.
        var (keys, byteShifts, keyShifts) = (ConnectionKeys.Table, ConnectionKeys.ByteShifts, ConnectionKeys.KeyShifts);
        try
        {
            ConnectionKeys.Load("# theirs\nkeys 0xFFFFFFFF 5\r\nkey-shifts 1 2 3\n");
            Assert.Equal([uint.MaxValue, 5], ConnectionKeys.Table);
            Assert.Equal([1, 2, 3], ConnectionKeys.KeyShifts);
            // A setting that leaves a line out keeps the old value.
            Assert.Equal(byteShifts, ConnectionKeys.ByteShifts);
            Assert.DoesNotContain("12x", Assert.Throws<FormatException>(() => ConnectionKeys.Load("keys 12x")).Message);
            Assert.Throws<FormatException>(() => ConnectionKeys.Load("key-shifts 1"));
            // The refused settings have left the table of two keys as it was.
            Assert.Equal(2, ConnectionKeys.Table.Length);
        }
        finally
        {
            (ConnectionKeys.Table, ConnectionKeys.ByteShifts, ConnectionKeys.KeyShifts) = (keys, byteShifts, keyShifts);
        }
    }
}
