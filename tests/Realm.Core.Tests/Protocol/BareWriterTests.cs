/*
 * Pins that Module_30 writers add bare argument bytes to the caller's stream, so successive calls
 * run together and write_30_1, without arguments, adds nothing.
 */
using Realm.Protocol;

namespace Realm.Core.Tests.Protocol;

public sealed class BareWriterTests
{
    [Fact]
    public void Module_30_appends_its_arguments_and_no_header()
    {
        var stream = new ByteStream();
        Module_30.write_30_1(stream);
        Module_30.write_30_12(stream, 1, 2, 3);
        Module_30.write_30_13(stream, 4, 5, 6);
        Assert.Equal("010000000200000003" + "000000040506", Convert.ToHexString(stream.AsSpan()));
    }
}
