using System.Collections;
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Realm.Game.Login;

public delegate void RequestServerInfoCallback(bool result);

/// <summary>Fetches the list of game servers for the login screen, at most once in a while.</summary>
public class ServerListInfo : Component
{
    const double LongestWait = 20;

    /// <summary>The servers for tests are listed too.</summary>
    public static bool IsTest;
    /// <summary>The names of the tabs of each part of the list.</summary>
    public static Dictionary<int, List<string>> TabNames = [];

    /// <summary>When the list was last asked for, in real seconds; 0 before the first time.</summary>
    public float setTime;
    public float timeGap = 10;

    /// <summary>A development run has asked no updater, and knows only what it was told.</summary>
    public static string ServerHost => (AppStart.clientUpdate.domain is { Length: > 0 } domain ? domain : ClientUpdate2.FileServer ?? "").TrimEnd('/') + "/";

    public static string ServerListFile =>
        AppStart.IsDebug() || string.IsNullOrEmpty(SDKManager.instance?.SDKType) ? "server_list/server_list_test.xml"
            : $"server_list/{Main.VersionStr}/server_list_{SDKManager.instance.SDKType}.xml";

    public static string ServerListUrl => ServerHost + ServerListFile;

    /// <summary>The publisher's own host, in the edition that has one.</summary>
    public static string? SeverListUrl2 => GameConst.IsZentraTw() && GameConst.PATCH_HTTP_BASE is { Length: > 0 } host ? $"{host}android/{ServerListFile}" : null;

    /// <summary>Asks for each part of the list. What is known stays until something better has come.</summary>
    public static IEnumerator RequestServerInfo(string? baseUrl, RequestServerInfoCallback? callback = null)
    {
        var specs = LoginMode.Instance.areaId is { Length: > 0 } areas ? areas.Split(',') : [""];
        var answers = new List<(string Spec, int Area, XElement List)>();
        bool success = false;
        // They may well come before the list does, and then find their servers in it.
        SelectServerMode.Instance.ForgetRoles();
        foreach (string spec in specs)
        {
            int area = int.TryParse(spec.Split('_')[0], NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0;
            string url = (baseUrl ?? "").Replace("{0}", area.ToString(CultureInfo.InvariantCulture));
            MyDebug.Log("RequestServerInfo:" + url);
            using var request = WebRequest.Get($"{url}?{Platform.Random.Next(1, int.MaxValue)}", timeOut: LongestWait);
            yield return request;
            if (request.Error != null) continue;
            success = true;
            if (Read(ParseServerListInfo(request.Text)) is { } list) answers.Add((spec, area, list));
        }
        if (answers.Count > 0) Show(answers);
        if (callback != null) callback(success);
        else if (!success) showFailMessage();
    }

    static XElement? Read(string text)
    {
        if (!text.StartsWith("<?xml", StringComparison.Ordinal)) return null;
        try { return XDocument.Parse(text).Root; }
        catch (XmlException fault)
        {
            MyDebug.LogWarning("the list of servers: " + fault.Message);
            return null;
        }
    }

    static void Show(List<(string Spec, int Area, XElement List)> answers)
    {
        SelectServerMode.Instance.serverList.Clear();
        TabNames.Clear();
        foreach (var (spec, area, list) in answers)
        {
            foreach (var tab in list.Element("config")?.Elements("tab") ?? [])
                if (tab.Attribute("name") is { } name) AddTabName(area, name.Value);
            List<XElement> servers = [.. list.Element("product")?.Elements("server") ?? []];
            if (IsTest) servers.AddRange(list.Element("dev")?.Elements("server") ?? []);
            SelectServerMode.Instance.SetServerListInfo(servers, spec, false);
        }
        // Also when the last part had no servers: the windows still show the old list.
        SelectServerMode.Instance.DataUpdate(SelectServerMode.SERVERLIST);
    }

    /// <summary>Fetches the list unless that was done a moment ago.</summary>
    public void GetServerInfo(bool force)
    {
        float now = (float)Platform.Clocks.Real;
        bool tooSoon = !force && setTime != 0 && now - setTime <= timeGap;
        setTime = now;
        if (!tooSoon) CoroutineManager.StartCoroutineNoManager(RequestServerInfo(ServerListUrl, ReGetServerInfo));
    }

    public void GetServerStateInfo() => GetServerInfo(false);

    public void ReGetServerInfo(bool result)
    {
        if (result) return;
        if (SeverListUrl2 is { } second) CoroutineManager.StartCoroutineNoManager(RequestServerInfo(second));
        else showFailMessage();
    }

    public static void showFailMessage()
    {
        if (LoginView.Instance.Info != null) return;
        MessageManager.Show(Word("ServerListInfo_100"));
        LoginView.Instance.SetServerTips(Word("ServerListInfo_200"));
    }

    public static void AddTabName(int area, string name)
    {
        if (!TabNames.TryGetValue(area, out var names)) TabNames[area] = names = [];
        names.Add(name);
    }

    public static List<int> GetAreaList() => [.. TabNames.Keys];
    public static int MaxNumInArea(int areaId) => TabNames.GetValueOrDefault(areaId)?.Count ?? 0;

    public static string GetTabName(int area, int index) =>
        TabNames.TryGetValue(area, out var names) ? names.ElementAtOrDefault(index) ?? "" : Word("ServerListInfo_300");

    /// <summary>For scripts that read another form of the list.</summary>
    public static string ParseServerListInfo(string info) => info;
}
