/*
 * Lets the player pick a game server and hands the choice to LoginView. Opening fills the tabs,
 * chooses one and asks for the account's roles; SelectServerMode later reports new data to
 * UpdateServerData, which redraws by the current _funcType. Tabs and server entries carry their
 * keys in their object names, which the click handlers read back. Both grids reuse their entries,
 * and a single mark moves from tab to tab.
 */
using System.Globalization;

namespace Realm.Game.Login;

/// <summary>The choice of the game server: tabs on the left, the servers under the chosen one on the right.</summary>
public class SelectServerView : BaseView<SelectServerView>
{
    public enum FuncType { None, MyRole, Recommend, Normal }

    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override string url => "UI/ServerList/ServerListView.assetbundle";
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("title")]                                    UIAnchor? titleAnchor;
    [Child("title/lab_title")]                          UILabel title;
    [Child("go_funcBtns/btn_myRole")]                   Button btnMyRole;
    [Child("go_funcBtns/btn_myRole/lab_myRoleKey")]     UILabel myRoleKey;
    [Child("go_funcBtns/btn_recommendServer")]          Button btnRecommend;
    [Child("go_funcBtns/btn_recommendServer/lab_recommendSKey")] UILabel recommendKey;
    [Child("go_funcBtns/list_func/sv_func/grid_func")]  UIGrid funcGrid;
    [Child("go_funcBtns/list_func/temp_funcItem")]      SceneObject funcTemplate;
    [Child("list_SL/sv_SL")]                            UIScrollView serverScroll;
    [Child("list_SL/sv_SL/grid_SL")]                    UIGrid serverGrid;
    [Child("list_SL/temp_SL")]                          SceneObject serverTemplate;
    [Child("list_SL/lab_empty")]                        UILabel? empty;
    [Child("go_markRoot")]                              SceneObject markRoot;
    [Child("go_markRoot/go_funcMark")]                  SceneObject funcMark;
    [Child("go_lastSInfo/lab_lastLoginSName")]          UILabel lastName;
    [Child("go_lastSInfo/sp_lastLoginSState")]          UISprite lastState;
    [Child("go_lastSInfo/lab_lastLoginKey")]            UILabel lastKey;
    [Child("go_stateInfo/lab_state_full")]              UILabel stateFull;
    [Child("go_stateInfo/lab_state_busy")]              UILabel stateBusy;
    [Child("go_stateInfo/lab_state_normal")]            UILabel stateNormal;
    [Child("go_stateInfo/lab_state_close")]             UILabel stateClose;

    /// <summary>
    /// Says what the list on the right shows, and so how UpdateServerData redraws it. None stands
    /// for no choice yet.
    /// </summary>
    FuncType _funcType;
    SceneObject? marked;

    /// <summary>
    /// The choice lives in LoginView, so it outlasts this view, and GetLastLoginServer prefers it
    /// to the server marked in the list.
    /// </summary>
    static ServerInfo? Info { get => LoginView.Instance.Info; set => LoginView.Instance.Info = value; }

    public override void Init()
    {
        // The two templates serve only to be cloned in Entry, and the mark stays hidden until Mark
        // places it.
        funcTemplate.Active = serverTemplate.Active = funcMark.Active = false;
        btnMyRole.onClick = OnMyRoleBtnClick;
        btnRecommend.onClick = OnRecommendServerBtnClick;
    }

    [TextKeys("SelectServerView_", 500, 1200, 100)]
    public override void DisposeLangText()
    {
        // The order is that of the text keys: title takes 500, myRoleKey 600, and so on to
        // stateClose with 1200. A label put in between would shift the words of those after it.
        UILabel[] fixedTexts = [title, myRoleKey, recommendKey, lastKey, stateFull, stateBusy, stateNormal, stateClose];
        for (int i = 0; i < fixedTexts.Length; i++) fixedTexts[i].text = LanguageManager.GetWord($"SelectServerView_{500 + i * 100}");
    }

    public override void RegisterUpdateHandler() => Listen(SelectServerMode.Instance, UpdateServerData);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        ShowDefaultInfo();
        // ShowDefaultInfo has just chosen a tab, perhaps before the roles were known. Going back
        // to None makes the notice that follows the request choose again, so that the player's own
        // servers can come first.
        _funcType = FuncType.None;
        SelectServerControl.Instance.RequestLoginedServerList();
    }

    public void ShowDefaultInfo()
    {
        // The tabs have to be there before SetDefaultSelectFunc, which may click the first of
        // them.
        ShowServerAreaList();
        ShowLastLoginServerInfo();
        SetDefaultSelectFunc();
    }

    public void UpdateServerData(object sender, int code)
    {
        if (code == SelectServerMode.SERVERLIST)
        {
            ShowDefaultInfo();
            return;
        }
        switch (_funcType)
        {
            // Drawn straight from the data. Going through OnMyRoleBtnClick would, with known
            // roles, send the same notice again and never end.
            case FuncType.MyRole: ShowServerItemList(FuncType.MyRole, SelectServerMode.Instance.GetMyRoleServerList()); break;
            case FuncType.Recommend: ShowServerItemList(FuncType.Recommend, SelectServerMode.Instance.GetRecommendServerList()); break;
            default: SetDefaultSelectFunc(); break;
        }
    }

    // ---- tabs

    /// <summary>A tab for each group of servers, the newest first.</summary>
    public void ShowServerAreaList()
    {
        int count = 0;
        foreach (int area in ServerListInfo.GetAreaList())
        {
            if (SelectServerMode.Instance.GetAreaServerList(area) is not { Count: > 0 } servers) continue;
            // With 30 servers to a tab, 65 servers give (65 - 1) / 30 = 2 and so groups 2, 1 and
            // 0, where group 2 holds the five highest ids. Taking one off first keeps 60 servers
            // from getting an empty third tab.
            for (int group = (servers.Count - 1) / SelectServerMode.maxAreaSNum; group >= 0; group--)
            {
                if (group >= ServerListInfo.MaxNumInArea(area))
                {
                    MyDebug.LogError("渠道内服务器组数量不足");
                    // The count has not moved on yet, so a skipped group leaves no gap among the
                    // tabs.
                    continue;
                }
                var tab = Entry(funcGrid, count++, funcTemplate, OnServerFuncBtnClick);
                // The name is read back by OnServerFuncBtnClick: "3_2" is group 2 of area 3. It is
                // set each time, because the entry may have served another group before.
                tab.Name = string.Create(CultureInfo.InvariantCulture, $"{area}_{group}");
                tab.Find("lab_key")?.Get<UILabel>()?.SetLiteral(ServerListInfo.GetTabName(area, group));
            }
        }
        HideFrom(funcGrid, count);
    }

    public void SetDefaultSelectFunc()
    {
        var servers = SelectServerMode.Instance;
        // Own servers come first, then the recommended ones, then the first tab. Without a visible
        // tab the recommended list opens even when it is empty.
        if (servers.GetMyRoleServerList() is { Count: > 0 }) OnMyRoleBtnClick(btnMyRole.Owner);
        else if (servers.GetRecommendServerList() is { Count: > 0 } || funcGrid.Owner.Child(0) is not { Active: true } first) OnRecommendServerBtnClick(btnRecommend.Owner);
        else OnServerFuncBtnClick(first);
    }

    public void OnMyRoleBtnClick(SceneObject go)
    {
        Mark(go);
        // Has to be set before the request: with known roles the notice arrives during that call,
        // and UpdateServerData draws this list only if it finds MyRole here.
        _funcType = FuncType.MyRole;
        SelectServerControl.Instance.RequestLoginedServerList();
    }

    public void OnRecommendServerBtnClick(SceneObject go)
    {
        Mark(go);
        _funcType = FuncType.Recommend;
        ShowServerItemList(FuncType.Recommend, SelectServerMode.Instance.GetRecommendServerList());
    }

    public void OnServerFuncBtnClick(SceneObject go)
    {
        Mark(go);
        _funcType = FuncType.Normal;
        string[] parts = go.Name.Split('_');
        serverScroll._Reset_(Vector3.Zero);
        ShowServerItemList(FuncType.Normal, SelectServerMode.Instance.GetAreaServerList(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture)));
    }

    void Mark(SceneObject tab)
    {
        // A tab 60 high puts the mark at -30; one without a widget has it at 0.
        float half = (tab.Get<UIWidget>()?.height ?? 0) / 2f;
        UtilsHelper.AddChild(tab, funcMark, false, Vector3.One, new(0, -half, 0), Vector3.Zero);
        funcMark.Active = true;
        // A long list that was scrolled down would leave a short one out of sight.
        if (tab != marked) serverScroll._Reset_(Vector3.Zero);
        marked = tab;
    }

    // ---- servers

    public void ShowLastLoginServerInfo()
    {
        // Without a chosen or last server, both the name and the sprite are emptied.
        var last = SelectServerMode.Instance.GetLastLoginServer();
        lastName.SetLiteral(last?.Name ?? "");
        lastState.spriteName = last?.GetRunStateSpName() ?? "";
    }

    public void ShowServerItemList(FuncType type, List<ServerInfo>? list)
    {
        int count = 0;
        try
        {
            foreach (var server in list ?? []) Show(Entry(serverGrid, count++, serverTemplate, OnServerItemBtnClick), server, type);
        }
        catch (Exception fault)
        {
            // A failing entry ends the filling, but the entries before it stay, and the steps
            // below still hide what is left over from an earlier list.
            Log.Exception(fault, "list of servers");
        }
        empty?.Owner.Active = count == 0;
        empty?.text = LanguageManager.GetWord(type == FuncType.MyRole ? "SelectServerView.NoRoles" : "SelectServerView.NoServers");
        HideFrom(serverGrid, count);
    }

    static void Show(SceneObject item, ServerInfo server, FuncType type)
    {
        // OnServerItemBtnClick finds the server again by this id.
        item.Name = server.Id.ToString(CultureInfo.InvariantCulture);
        item.Find("sp_flag")?.Get<UISprite>()?.spriteName = server.GetServerOtherStateSpName();
        bool own = type == FuncType.MyRole;
        // The entry may have stood in the other kind of list before, so both of its parts are set,
        // one on and one off.
        item.Find("role")?.Active = own;
        item.Find("normal")?.Active = !own;
        if (item.Find(own ? "role" : "normal") is not { } part) return;
        string name = UILabel.Literal(server.Name);
        // Name and description are made literal one by one, because the joined text is set
        // directly and not through SetLiteral.
        if (server.State == ServerInfo.SERVER_STATE_CLOSE && server.StateDesc != "") name += $" ({UILabel.Literal(server.StateDesc)})";
        part.Find("lab_serverName")?.Get<UILabel>()?.text = name;
        part.Find("sp_state")?.Get<UISprite>()?.spriteName = server.GetRunStateSpName();

        // Roles are matched by the shown number and not by Id: a serv_id of 300012 gives ServId
        // 12, which fits the server with ShowId 12.
        var role = SelectServerMode.Instance.GetServerRoleInfo(server.ShowId);
        if (part.Find("go_role") is not { } roleInfo) return;
        roleInfo.Active = role != null;
        if (role == null) return;
        roleInfo.Find("lab_roleName")?.Get<UILabel>()?.SetLiteral(role.name);
        roleInfo.Find("lab_lv")?.Get<UILabel>()?.text = $"Lv. {role.lvl}";
        roleInfo.Find("sp_head")?.Get<UISprite>()?.SetHeadIcon(role.custom_icon, (byte)role.job, (byte)role.sex, (byte)role.turn_lvl, true);
    }

    public void OnServerItemBtnClick(SceneObject go)
    {
        // An id that is no longer in the list is ignored, and the view stays open.
        if (!int.TryParse(go.Name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int id) || SelectServerMode.Instance.GetServerInfoByServerId(id) is not { } server) return;
        Info = server;
        if (LoginView.Instance.IsOpened) LoginView.Instance.SetCurrentServerInfo();
        CloseView();
    }

    // ---- entries that are used again

    static SceneObject Entry(UIGrid grid, int index, SceneObject template, UIWidgetContainer.VoidDelegate onClick)
    {
        // Indexes have to run on from 0, since a new entry goes in as a further child of the grid.
        // The click handler is attached only when an entry is made, so each grid has to keep to
        // one template and one handler.
        if (grid.Owner.Child(index) is { } known)
        {
            known.Active = true;
            return known;
        }
        var added = template.Clone();
        UtilsHelper.AddChild(grid.Owner, added, true);
        added.GetOrAdd<Button>().onClick = onClick;
        return added;
    }

    static void HideFrom(UIGrid grid, int first)
    {
        // Entries are hidden and not removed: with five in the grid and three in use, those at 3
        // and 4 go dark and wait for a longer list.
        for (int i = first; i < grid.Owner.ChildCount; i++) grid.Owner.Child(i)!.Active = false;
        grid.Reposition();
    }

    // ---- closing

    public override void OpenTweenFinished()
    {
        base.OpenTweenFinished();
        titleAnchor?.Enabled = true;
    }

    public override void HandleBeforeCloseView()
    {
        _funcType = FuncType.None;
        base.HandleBeforeCloseView();
        // Takes the mark back from the tab under which Mark put it, so that it does not stay among
        // the grid's entries.
        UtilsHelper.AddChild(markRoot, funcMark, false);
    }
}
