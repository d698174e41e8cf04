/*
 * Checks that a case file reaches the handlers of the game as if the server had spoken, and that a
 * mistake in it is reported with the file's name. Each test writes its text into a temporary file
 * of its own and plays it.
 */
namespace Realm.Game.Tests.Net;

public sealed class CaseFileTests : IDisposable
{
    readonly string file = Path.GetTempFileName();
    readonly List<ushort> codes = [];

    public void Dispose()
    {
        File.Delete(file);
        // AppNet.main is shared, so a handler left behind would go on hearing in later tests.
        AppNet.main.removeCMD(CMD.CMD_7_4);
    }

    void Fun_7_4(INetData data) => codes.Add(data.Read<RelationAnswerAcceptMsg_7_4>().code);

    [Fact]
    public void A_case_tells_the_features_what_the_server_said()
    {
        AppNet.main.addCMD(CMD.CMD_7_4, Fun_7_4);
        // The indented line belongs to the reply above it, so this makes two answers, with codes 3
        // and 0.
        File.WriteAllText(file, "# two answers\nreply 7/4 code:3\nreply 7/4 code:0\n  roleId:5\n");
        CaseFile.Play(file);
        Assert.Equal([3, 0], codes);
    }

    [Theory]
    [InlineData("request 1/0", "is a request")]
    [InlineData("\nreply 7/4 cod:3", "(2)")]
    public void A_slip_in_a_case_names_the_file(string text, string expected)
    {
        File.WriteAllText(file, text);
        var mistake = Assert.ThrowsAny<Exception>(() => CaseFile.Play(file));
        Assert.Contains(file, mistake.Message);
        Assert.Contains(expected, mistake.Message);
    }
}
