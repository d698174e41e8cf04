/*
 * Hands strings of the form "number|data" to AnySDKCallBack and notes which callback hears them: 1
 * ends the start, 2 signs in and 3 reports a payment. Hear registers all three callbacks before
 * the answer arrives and gathers what they say in one text, so an empty text means that nobody was
 * called.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.Login;

/// <summary>What the managers make of the strings that a channel sends.</summary>
public sealed class ChannelAnswerTests
{
    static string Hear(BridgedSDKManager manager, string channel, string answer)
    {
        manager.SDKType = channel;
        string heard = "";
        manager.payCallback = data => heard += $"paid {data["retCode"]}";
        manager.SDKLogin(new(), data => heard += $"in as {data["userid"]} by {data["token"]}");
        manager.SDKInit(new("driver", "SDKCallback"), () => heard += $"begun {manager.initResult}");
        manager.AnySDKCallBack(answer);
        return heard;
    }

    /// <summary>
    /// The last cases hold JSON that is null or cut off, an unknown number, no number and no
    /// separator. Each must call nobody and throw nothing.
    /// </summary>
    [Theory]
    [InlineData("900000", "1|1", "begun 0")]                // only two channels say how it went
    [InlineData("_000064", "1|1", "begun 1")]
    [InlineData("_000064", "1|0", "begun 0")]
    [InlineData("900000", "2|{\"userid\":\"a\",\"token\":\"b\"}", "in as a by b")]
    [InlineData("900000", "3|{\"retCode\":\"0\"}", "paid 0")]
    [InlineData("900000", "3|null", "")]
    [InlineData("900000", "3|{\"retCode\":", "")]
    [InlineData("900000", "4|{}", "")]
    [InlineData("900000", "x|{}", "")]
    [InlineData("900000", "3", "")]
    [InlineData("900000", "", "")]
    public void Answers_reach_whoever_waits_for_them(string channel, string answer, string heard)
    {
        AppStart.debug = 0;                                 // nothing goes over the bridge
        try { Assert.Equal(heard, Hear(new AndroidSDKManager(), channel, answer)); }
        finally { AppStart.debug = 1; }
    }

    /// <summary>
    /// The first underscore parts the account from the token, which may hold more of them:
    /// "7_a_b_c" gives 7 and "a_b_c". Without one nobody is signed in.
    /// </summary>
    [Theory]
    [InlineData("2|7_a_b_c", "in as 7 by a_b_c")]
    [InlineData("2|7", "")]
    public void The_social_network_names_account_and_token_in_one(string answer, string heard) =>
        Assert.Equal(heard, Hear(new Overseas(), "_001001", answer));

    /// <summary>
    /// Keeps the callback and leaves out the calls over the bridge.
    /// </summary>
    sealed class Overseas : EngAndroidSDKManager
    {
        public override void CallSdkApi(string apiName, string? className, params object?[] args) { }
        public override void SDKLogin(SDKLoginData loginData, SDK_LoginCallback callback) => _loginCallback = callback;
    }
}
