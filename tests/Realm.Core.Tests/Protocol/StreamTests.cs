/*
 * Pins down the byte format of the stream helpers: big-endian numbers, and texts and lists behind
 * a count of two bytes. Some tests write values and compare the bytes; others read bytes laid out
 * by hand and check the value, the failure and where Position stands afterwards. A round trip has
 * to set Position back to 0 between writing and reading. The last tests cover the checksum in
 * front of a body and the conversion of frame numbers.
 */
using Realm.Core;
using static Realm.Core.proto_util;

namespace Realm.Core.Tests.Protocol;

public sealed class StreamTests
{
    /// <summary>
    /// The count in front of a text is in bytes of UTF-8, not in characters: "é" gives 2. A lone
    /// surrogate cannot be encoded and goes out as U+FFFD, the three bytes EF BF BD. (1 &lt;&lt;
    /// 53) + 1 is the first whole number that a double cannot hold, so a detour through one would
    /// show.
    /// </summary>
    public static TheoryData<string, Action<ByteStream>> Written => new()
    {
        { "12 34", s => writeUShort(s, 0x1234) },
        { "00 00 00 01", s => writeUInt(s, 1) },
        { "FF FE", s => writeShort(s, -2) },
        { "01 00", s => { writeBool(s, true); writeBool(s, false); } },
        { "00 03 61 62 63", s => writeString(s, "abc") },
        { "00 02 C3 A9", s => writeString(s, "é") },
        { "00 03 EF BF BD", s => writeString(s, "\ud800") },
        { "00 00", s => writeString(s, "") },
        { "61 62 63", s => writeStringWithOutLength(s, "abc") },
        { "00 00 00 00", s => { writeBinary(s, null); writeBinary(s, []); } },
        { "00 00", s => writeLoopUInt(s, null) },
        { "00 02 00 01 FF FF", s => writeLoopUShort(s, [1, 65535]) },
        { "00 20 00 00 00 00 00 01", s => writeULong(s, (1ul << 53) + 1) },
        { "FF FF FF FF FF FF FF FF", s => writeULong(s, ulong.MaxValue) },
    };

    [Theory, MemberData(nameof(Written))]
    public void A_value_has_its_bytes(string bytes, Action<ByteStream> write)
    {
        var stream = new ByteStream(0);
        write(stream);
        Assert.Equal(bytes, Convert.ToHexString(stream.AsSpan()).Chunk(2).Select(pair => new string(pair)).Aggregate((a, b) => a + " " + b));
    }

    [Fact]
    public void Lists_come_back_behind_what_the_list_already_holds()
    {
        var stream = new ByteStream();
        List<uint> numbers = [1, uint.MaxValue, 0x01020304];
        List<string> texts = ["", "ü", "x"];
        writeLoopUInt(stream, numbers);
        writeLoopString(stream, texts);
        writeLoopULong(stream, [7, 1ul << 63]);
        writeLoopBool(stream, [true, false]);
        writeLoopByte(stream, [-1, 2]);
        stream.Position = 0;
        // The 9 must still stand in front after reading: the readers append and do not clear the
        // list they are given.
        List<uint> numbersBack = [9];
        List<string> textsBack = [];
        List<ulong> longs = [];
        List<bool> flags = [];
        List<sbyte> small = [];
        readLoopUInt(stream, numbersBack);
        readLoopString(stream, textsBack);
        readLoopULong(stream, longs);
        readLoopBool(stream, flags);
        readLoopByte(stream, small);
        Assert.Equal([9, .. numbers], numbersBack);
        Assert.Equal(texts, textsBack);
        Assert.Equal([7, 1ul << 63], longs);
        Assert.Equal([true, false], flags);
        Assert.Equal([-1, 2], small);
        Assert.Equal(0, stream.Remaining);
    }

    [Fact]
    public void Counts_of_nothing_leave_nothing()
    {
        // Four reads of two bytes each: the count FF FF is -1 and is taken as none, like the zeros
        // after it, so Position ends at 8.
        var stream = new ByteStream([0xFF, 0xFF, 0, 0, 0, 0, 0, 0]);
        List<uint> list = [];
        readLoopUInt(stream, list);
        readLoopUInt(stream, list);
        Assert.Empty(list);
        Assert.Null(readBinary(stream));
        Assert.Equal("", readString(stream));
        Assert.Equal(8, stream.Position);
    }

    [Theory]
    [InlineData("00 00 01", 0)]                         // a number that does not fit stays unread
    [InlineData("00 05 61 62", 2)]                      // of a text only the count is consumed
    [InlineData("FF FF", 2)]
    [InlineData("7F FF 00 00 00 01 00 00", 6)]          // of a list the whole elements
    public void What_is_missing_fails_where_the_last_whole_value_ends(string bytes, int position)
    {
        var stream = new ByteStream(Convert.FromHexString(bytes.Replace(" ", "")));
        List<uint> list = [];
        Assert.Throws<WireException>(() =>
        {
            // The length of the input picks the reader: 3 bytes a number, 8 a list, the others a
            // text.
            if (stream.Length == 3) readUInt(stream);
            else if (stream.Length == 8) readLoopUInt(stream, list);
            else readString(stream);
        });
        Assert.Equal(position, stream.Position);
        // 7F FF announces 32767 elements although one is there; the list must not reserve room on
        // the word of the count.
        Assert.True(list.Capacity < 10);
    }

    [Fact]
    public void Skipping_past_the_end_fails_only_at_the_next_read()
    {
        var stream = new ByteStream([1, 2]);
        readStream(stream, uint.MaxValue);
        Assert.Throws<WireException>(() => readUByte(stream));
    }

    [Fact]
    public void Too_much_for_the_count_is_refused()
    {
        // 32768 is one more than the largest count that a signed short can carry.
        Assert.Throws<WireException>(() => writeString(new ByteStream(), new string('x', 32768)));
        Assert.Throws<WireException>(() => writeLoopBool(new ByteStream(), [.. new bool[32768]]));
    }

    [Fact]
    public void A_checksum_is_compared_only_at_the_start_of_a_stream()
    {
        byte[] body = [0, 0, 0, 0, 5, 6, 7];
        Assert.False(IsChecksumValid(new ByteStream(body)));
        // The sum runs over the bytes from index 4 on and is stored in the four bytes before them.
        ByteUtil.Number2Bytes(CalcChecksum(body, 4, ConnectionKeys.PrefixKey), 4).CopyTo(body, 0);
        Assert.True(IsChecksumValid(new ByteStream(body)));
        // Away from position 0 the answer is true without a comparison, yet the four bytes of the
        // sum are passed over: 2 + 4 = 6.
        var received = new ByteStream([1, 2, 0, 0, 0, 0, 9]) { Position = 2 };
        Assert.True(IsChecksumValid(received));
        Assert.Equal(6, received.Position);
    }

    [Fact]
    public void Frame_numbers_are_big_endian()
    {
        Assert.Equal(258, ByteUtil.Byte2Int([1, 2]));
        Assert.Equal(0x010203u, ByteUtil.Byte2Int2([1, 2, 3]));
        Assert.Equal([1, 2, 3, 4], ByteUtil.Number2Bytes(0x01020304, 4));
        // Of a number too long for the size the low bytes remain; a short one gets zeros in front.
        Assert.Equal([3, 4], ByteUtil.Number2Bytes(0x01020304, 2));
        Assert.Equal([0, 0, 0, 0, 1], ByteUtil.Number2Bytes(1, 5));
    }
}
