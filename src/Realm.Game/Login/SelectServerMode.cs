using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Login;

/// <summary>The game servers that can be entered, and those on which the account has roles.</summary>
public class SelectServerMode : BaseMode<SelectServerMode>
{
    public const int SERVERLIST = 1;
    public const int LOGINSERVERLIST = 2;
    /// <summary>The chosen server refused the account.</summary>
    public const int UPDATE_LOGIN_ERROR = 255;

    /// <summary>Servers under one tab.</summary>
    public static int maxAreaSNum = 30;

    /// <summary>One of the account's roles, as the authentication service tells it.</summary>
    public sealed class ServerRoleInfo
    {
        public int serv_id { get; set; }
        public string name { get; set; } = "";
        public int lvl { get; set; }
        public int sex { get; set; }
        public int job { get; set; }
        public int turn_lvl { get; set; }
        public string custom_icon { get; set; } = "";

        public int ServId => serv_id % 100000;
    }

    /// <summary>By id, in the order of the list.</summary>
    public OrderedDictionary<int, ServerInfo> serverList = [];
    public List<ServerRoleInfo>? loginServerRoleList;
    public List<ServerInfo>? loginServerList;

    /// <summary>The account's roles are known.</summary>
    public bool GetLoginServerInfo { get; private set; }

    public void ClearData()
    {
        ForgetRoles();
        serverList.Clear();
    }

    /// <summary>The account's roles are asked for again.</summary>
    public void ForgetRoles()
    {
        GetLoginServerInfo = false;
        loginServerRoleList = null;
        loginServerList = null;
    }

    /// <summary>Adds the servers of one part of the list.</summary>
    /// <param name="areaId">The part's number and its first entry, "3_5"; a third number replaces the part's own, "3_5$7".</param>
    /// <param name="isUpdate">It was the last part.</param>
    public void SetServerListInfo(IReadOnlyCollection<XElement>? list, string? areaId, bool isUpdate)
    {
        if (list is not { Count: > 0 }) return;
        int[] parts = [.. (areaId ?? "").Split('_', '$').Select(part => int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0)];
        int first = parts.ElementAtOrDefault(1), area = parts.Length > 2 ? parts[2] : parts[0];
        int index = 0;
        foreach (var node in list)
        {
            if (index++ < first - 1) continue;
            ServerInfo info;
            try { info = new(node) { areaId = area }; }
            catch (FormatException fault)
            {
                MyDebug.LogWarning(fault.Message);
                continue;
            }
            if (!serverList.TryAdd(info.Id, info)) MyDebug.Log("重复ID->" + info.Id);
        }
        FindLoginServers();
        if (isUpdate) DataUpdate(SERVERLIST);
    }

    void FindLoginServers()
    {
        GetLoginServerInfo = loginServerRoleList != null;
        loginServerList = loginServerRoleList?.Select(role => GetServerInfoByShowId(role.ServId)).OfType<ServerInfo>().ToList();
    }

    public void SetLoginServers(List<ServerRoleInfo>? servers)
    {
        loginServerRoleList = servers;
        FindLoginServers();
        DoUpdateLoginServerList();
    }

    public void DoUpdateLoginServerList() => DataUpdate(LOGINSERVERLIST);
    public void UpdateMsg_1_1_Error() => DataUpdate(UPDATE_LOGIN_ERROR);

    // ---- questions

    public ServerInfo? GetServerInfoByServerId(int serverid) => serverList.GetValueOrDefault(serverid);
    public ServerInfo? GetServerInfoByShowId(int showid) => serverList.Values.FirstOrDefault(info => info.ShowId == showid);
    /// <param name="serverId">The number that the server shows, not the one that it is listed under.</param>
    public ServerRoleInfo? GetServerRoleInfo(int serverId) => loginServerRoleList?.Find(role => role.ServId == serverId);

    /// <summary>One of the recommended or new servers.</summary>
    public ServerInfo? GetRecomServer() => OneOf(ServerInfo.SERVER_STATE_REC, ServerInfo.SERVER_STATE_NEW);

    public ServerInfo? GetNewServer() => OneOf(ServerInfo.SERVER_STATE_NEW);

    /// <summary>A server of the best kind that there is.</summary>
    public ServerInfo? GetDefaultServer() => OneOf(ServerInfo.SERVER_STATE_REC) ?? OneOf(ServerInfo.SERVER_STATE_NEW) ?? OneOf(ServerInfo.SERVER_STATE_NORMAL)
        ?? OneOf(ServerInfo.SERVER_STATE_BUSY) ?? Any([.. serverList.Values]);

    ServerInfo? OneOf(params int[] states) => Any([.. serverList.Values.Where(info => states.Contains(info.State))]);

    static ServerInfo? Any(ServerInfo[] servers) => servers.Length == 0 ? null : servers[Platform.Random.Next(servers.Length)];

    public List<ServerInfo>? GetAreaServerList(int areaId) =>
        serverList.Count == 0 ? null : [.. serverList.Values.Where(info => info.areaId == areaId).OrderBy(info => info.Id)];

    /// <summary>The servers under one tab.</summary>
    public List<ServerInfo>? GetAreaServerList(int areaId, int index) => GetAreaServerList(areaId)?.Skip(index * maxAreaSNum).Take(maxAreaSNum).ToList();

    public List<ServerInfo>? GetRecommendServerList() =>
        serverList.Count == 0 ? null : [.. serverList.Values.Where(info => info.State is ServerInfo.SERVER_STATE_REC or ServerInfo.SERVER_STATE_NEW)];

    public List<ServerInfo>? GetMyRoleServerList() => loginServerList;

    public ServerInfo? GetLastLoginServer() => LoginView.Instance.Info ?? serverList.Values.FirstOrDefault(info => info.ToLast == 1);
}
