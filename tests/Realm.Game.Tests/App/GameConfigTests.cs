/*
 * Checks the settings a server sends, the count of logins per day and the sign-in of a channel's
 * player. Much of this lives in static state: the channel is remembered when the test object is
 * made, and Dispose puts it and the debug switch back.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.App;

public sealed class GameConfigTests : IDisposable
{
    readonly string? channel = SDKType.GetValue();

    public GameConfigTests() => Platform.Start();

    public void Dispose()
    {
        SDKType.init(channel);
        AppStart.debug = 0;
    }

    /// <summary>
    /// Keeps order and repeated keys, as the tests depend on which entry comes last.
    /// </summary>
    static void Set(params (uint Key, string Value)[] entries) =>
        GameConfig.setKeyStringDic([.. entries.Select(entry => new PKeyString { key = entry.Key, val = entry.Value })]);

    [Fact]
    public void Switches_follow_each_other_and_one_that_makes_no_sense_is_left_out()
    {
        // For 401 the later entry counts. The empty entry for 400 does not wipe out "ticket", and
        // "many" is no number, so it changes nothing.
        Set((401, "1"), (401, "0"), (100, "many"), (102, "2"), (400, "ticket"), (400, ""), (410, "7"), (414, "1700000000"));
        Assert.Equal((false, false, "ticket", 7, 1700000000u),
            (GameConfig.QQInviteFriend, GameConfig.IS_BANSHU, LoginMode.Instance.commonAuthKey, LoginMode.Instance.ServerUpdateVersion, LoginMode.Instance.serverTime));
        GameConfig.SetDisplayClose([new PDisplayClose { type = (byte)DisplayCloseType.Title, list = [7] }]);
        // The entry closes 7 for titles only; the same number stays open for wings.
        Assert.Equal((true, false), (GameConfig.IsDisplayClose(7, DisplayCloseType.Title), GameConfig.IsDisplayClose(7, DisplayCloseType.Wing)));
        GameConfig.SetCloseFunctions([5]);
        Assert.Equal((false, true), (GameConfig.isFuncOpen(5), GameConfig.isFuncOpen(6)));
        // The list is static, so it is emptied again for the tests that follow.
        GameConfig.SetCloseFunctions([]);
    }

    [Theory]
    [InlineData("", "98.1")]
    [InlineData("98.1", "98.2")]
    [InlineData("97.5", "98.1")]
    [InlineData("98", "98.1")]
    public void Logins_of_a_day_are_counted(string old, string counted)
    {
        ServerTime.Instance.SetTick1970(0);
        // This time falls on the day numbered 98. The text is day and count around a dot: "98.1"
        // goes on to "98.2", while another day, a missing count or an empty text starts at 1.
        ServerTime.Instance.Timestamp = (int)new DateTimeOffset(2024, 3, 5, 10, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds();
        Assert.Equal(counted, LoginMode.Instance.GetLoginNumOnDate(old));
    }

    [Fact]
    public void The_channel_s_player_is_confirmed_and_signs_in_without_a_typed_name()
    {
        AppStart.debug = 1;
        SDKType.init("900000");
        var sent = new SentRequests();
        // The requests are collected here and not sent, so they can be compared byte for byte.
        AppNet.gameNet = sent;
        var mode = new LoginMode();
        mode.UpdateLoginInfo("a&b", "secret", "900000", "0", "");
        // The "&" of the name has to be escaped, or it would end the parameter.
        Assert.EndsWith("/auth?accname=a%26b&platform=900000&token=secret&fcm=0", mode.CommonAuthUrl);
        // Only the prefix of the current channel is cut off.
        Assert.Equal(("12", "x_12"), (mode.GetAccountName("900000_12"), mode.GetAccountName("x_12")));
        mode.getRoleList();
        // In the message the name stands unescaped; escaping belongs to the address alone.
        Assert.Equal(Convert.ToHexString(Module_1.write_1_1("a&b", "", 0, "900000", "secret", 0, [], 0).AsSpan()), Assert.Single(sent.Sent));
    }
}
