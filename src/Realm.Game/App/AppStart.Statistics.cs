using System.Collections;
using System.Globalization;

namespace Realm.Game.App;

// How far players get: steps of the start, marks and clicks, each one request whose answer nobody reads.
public partial class AppStart
{
    static readonly HashSet<int> logCache = [];
    static Preferences? counted;

    /// <summary>The time of the mark before, and all marks of the start with their seconds.</summary>
    static long upTime;
    static string logTypeStr1 = "", logTypeStr2 = "";

    /// <summary>A new platform is a new run.</summary>
    static void CountAnew()
    {
        if (counted == Platform.Preferences) return;
        counted = Platform.Preferences;
        logCache.Clear();
        (upTime, logTypeStr1, logTypeStr2) = (0, "", "");
    }

    /// <summary>Reports a step, once in a run.</summary>
    public static void StepLog(string? url, int step)
    {
        CountAnew();
        if (IsDebug() || !SDKType.IsInited() || !logCache.Add(step)) return;
        Send($"{url ?? GameConst.LOAD_STEP_URL}?cmd=set&step={step}{Common("2.3.4")}");
    }

    /// <summary>Reports a click on something that is for sale.</summary>
    public static void StepPayLog(string? url, string info, string serverId, string accname, string roleName, string roleId, string roleLvl, string roleVip) =>
        Report("pay_log_url:", url, $"?cmd=pay_dot{Common("7.0")}{Query("server_id", serverId)}{Query("mno", Operators)}{Query("nm", getnetwork())}{Query("accname", accname)}" +
            $"{Query("role_name", roleName)}{Query("role_id", roleId)}{Query("role_lvl", roleLvl)}{Query("role_vip", roleVip)}{Query("info", info)}");

    public static void StepLog2(string? url, string StartTime, string type, string UseTime, string info, string serverId) =>
        Report("log_url:", url, $"{(type == "1" ? "?cmd=load_dot&type=1" : "?cmd=create_dot")}{Common("7.0")}{Query("server_id", serverId)}{Query("mno", Operators)}" +
            $"{Query("nm", getnetwork())}&start_time={StartTime}&use_time={UseTime}{Query("info", info)}");

    /// <summary>Notes how long the start takes, type 1, or what the player does in the login windows, any other type.</summary>
    /// <param name="send">Reports all marks of the start until now. What the player does is always reported.</param>
    public static void Setlog(string pos, int type, string serverId, string url, bool send)
    {
        CountAnew();
        if (type != 1)
        {
            logTypeStr2 = $"{getLocalTimestamp2()}-->{pos}";
            StepLog2(url, "", "", "", logTypeStr2, serverId);
            return;
        }
        long now = getLocalTimestamp(), total = now - startTime;
        logTypeStr1 += string.Create(CultureInfo.InvariantCulture, $"{pos}:{now - (upTime == 0 ? startTime : upTime)}|");
        // The second mark counts from the beginning, too: those who read the numbers are used to it.
        upTime = upTime == 0 ? startTime : now;
        if (!send) return;
        string Text(long number) => number.ToString(CultureInfo.InvariantCulture);
        StepLog2(url, Text(startTime), "1", Text(total), $"启动读图|{Text(total)}|{logTypeStr1}", "");
    }

    public static string getnetwork() => Platform.Machine.HasNetwork ? "Wi-Fi" : "获取网络失败";

    public static long getLocalTimestamp() => Platform.Clocks.Device().ToUnixTimeSeconds();
    public static string getLocalTimestamp2() => Platform.Clocks.Device().ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

    static void Report(string label, string? url, string query)
    {
        if (IsDebug() || !SDKType.IsInited()) return;
        string address = string.IsNullOrEmpty(url) ? GameConst.LOAD_STEP_URL : url;
        // Never the query: it holds the id of this computer, which is all that a fast login asks for.
        MyDebug.Log(label + address);
        Send(address + query);
    }

    static string Common(string osVersion) =>
        $"{Query("imei", Platform.Machine.Id)}{Query("platform", SDKType.GetValue() ?? "")}{Query("os", Platform.Machine.System)}&os_version={osVersion}" +
        $"{Query("device", Platform.Machine.Model)}{Query("screen", $"{Platform.Window.Width}*{Platform.Window.Height}")}";

    static string Query(string key, string value) => $"&{key}={Uri.EscapeDataString(value)}";

    static void Send(string address) => Platform.Tasks.Start(realStepLog(address));

    static IEnumerator realStepLog(string url)
    {
        using var request = WebRequest.Get(url, timeOut: 20);
        yield return request;
        if (request.Error != null) MyDebug.LogWarning("step日志错误：" + request.Error);
    }
}
