/*
 * Turns each analytics event into a name and a list of strings, and passes both to one private
 * dispatcher, whose empty body lets the event end there.
 */
using System.Globalization;

namespace Realm.Game.Login;

/// <summary>The game's own analytics. No service is connected: a script that takes over the dispatch gets every event.</summary>
public class TalkingDataAPI : Component
{
    static void _callStatisticAPI(string apiName, params List<string> args) { }

    public static void tkInitTalkDataSDK(string gamekey, string channelID, string platform, string serverUrl, string singeplayer) => _callStatisticAPI("tkInitTalkDataSDK");
    public static void tkLogin(string user, string usertype, string serverno) => _callStatisticAPI("tkLogin", user, usertype, serverno);
    public static void tkUserEvent(string name) => _callStatisticAPI("tkUserEvent", name);
    public static void tkCreateRole(string user, string serverno, string rolemark) => _callStatisticAPI("tkCreateRole", user, serverno, rolemark);

    /// <summary>
    /// The level is the first parameter but the last string; invariant culture keeps its digits the
    /// same in any locale.
    /// </summary>
    public static void tkLevelUp(int level, string user, string serverno, string rolemark) =>
        _callStatisticAPI("tkLevelUp", user, serverno, rolemark, level.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// The strings do not follow the parameters: serverno goes before user, and rolemark before
    /// ordernumber, so a receiver must read them by the order of this call.
    /// </summary>
    public static void tkSubmitOrder(string payname, int amount, string user, string serverno, string ordernumber, int level, string productdesc, string rolemark) =>
        _callStatisticAPI("tkSubmitOrder", payname, amount.ToString(CultureInfo.InvariantCulture), serverno, user, rolemark, ordernumber,
            level.ToString(CultureInfo.InvariantCulture), productdesc);
}
