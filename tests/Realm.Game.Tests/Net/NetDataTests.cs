/*
 * Checks the bytes of outgoing frames and the reading of received ones. Encode depends on the
 * static AppNet.uniq and NetSocket.crypto, so the constructor and Dispose both set them back
 * around each test.
 */
namespace Realm.Game.Tests.Net;

public sealed class NetDataTests : IDisposable
{
    // A game that ran before has counted on.
    public NetDataTests() => Dispose();

    /// <summary>
    /// The counter is raised before use: after 99 the first frame carries 100, or 0x64.
    /// </summary>
    public void Dispose() => (AppNet.uniq, NetSocket.crypto) = (99, 0);

    [Fact]
    public void The_first_heartbeat_is_frame_100_without_a_signature() =>
        Assert.Equal("00080000000000640100", Convert.ToHexString(NetData.Encode(Module_1.write_1_0())));

    [Fact]
    public void Choosing_a_key_goes_out_unsigned_and_signs_what_follows()
    {
        // This must be encoded before the key is set, or it would be signed too. Choice 8 belongs
        // to index 7.
        var choice = NetData.Encode(Module_1.write_1_9(8));
        NetSocket.crypto = NetSocket.CryptoKeys[7];
        var next = NetData.Encode(Module_1.write_1_0());
        Assert.Equal("0009000000000064010908", Convert.ToHexString(choice));
        Assert.True(Frames.IsSigned(next.AsSpan(2), ConnectionKeys.Table[7]));
    }

    [Fact]
    public void Sequence_numbers_start_over_at_99()
    {
        // The number sits in bytes 6 and 7: 65534 is followed by 65535 (FFFF), then by 99 (0063).
        AppNet.uniq = 65534;
        Assert.Equal("FFFF", Convert.ToHexString(NetData.Encode(Module_1.write_1_0()), 6, 2));
        Assert.Equal("0063", Convert.ToHexString(NetData.Encode(Module_1.write_1_0()), 6, 2));
    }

    /// <summary>
    /// Reading twice gives the same roleId, so one handler's reading takes nothing from the next.
    /// </summary>
    [Fact]
    public void Each_handler_reads_from_the_first_field()
    {
        var body = Reply_7.write_7_24(code: 3, roleId: 9);
        var data = new NetData(body.Length);
        body.AsSpan().CopyTo(data.GetBuffer());
        Assert.Equal(CMD.CMD_7_24, data.GetCMD());
        Assert.Equal(9ul, data.Read<RelationGainVigourMsg_7_24>().roleId);
        Assert.Equal(9ul, data.Read<RelationGainVigourMsg_7_24>().roleId);
    }
}
