/*
 * Lays out one activity with its rewards, its groups of realms and buttons to the rankings and the
 * activity itself. Opening draws the rewards at once from local tables but only requests the
 * realms; their rows are built when the model reports UPDATE_174_1. Once the rows are done, the
 * first is chosen unless the player has chosen already. A single mask object marks the choice by
 * moving from row to row, and it has to return to its root before the rows are recycled.
 * Subclasses say whose rewards to show and where the two buttons lead.
 */
using System.Globalization;

namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>An activity of several realms: when it runs, who takes part, what it may bring, and the way to it.</summary>
public abstract class ServerActivityPage<T> : BaseView<T> where T : class, new()
{
    const float CellScale = 0.9f;

    public override bool IsLazyUI => true;

    [Child("btn_rank")]                          Button btn_rank;
    [Child("btn_go")]                            Button btn_go;
    [Child("lab_OpenTime")]                      UILabel lab_OpenTime;
    [Child("lab_desc")]                          UILabel lab_desc;
    [Child("go_server/list/sv_server")]          UIScrollView sv_server;
    [Child("go_server/list/sv_server/grid_server")] UIGrid grid_server;
    [Child("go_server/temp_server")]             SceneObject temp_server;
    [Child("go_drop_list/sv_drop")]              UIScrollView sv_drop;
    [Child("go_drop_list/sv_drop/grid_drop")]    UIGrid grid_drop;
    [Child("go_drop_list/temp_drop")]            SceneObject temp_drop;
    [Child("go_maskRoot")]                       SceneObject go_maskRoot;
    [Child("go_maskRoot/go_server_mask")]        SceneObject go_server_mask;

    List<PCrossServer> serverList = [];
    /// <summary>The chosen group of realms, by its place on the map; nothing before one is chosen.</summary>
    ushort? serverPos;

    static WorldServerModel Model => WorldServerModel.Instance;

    /// <summary>The activity whose rewards are shown.</summary>
    protected abstract uint RewardsOf { get; }
    protected abstract void ShowRankings();
    protected abstract void Go();

    // ---- opening

    public override void Init()
    {
        (temp_server.Active, temp_drop.Active) = (false, false);
        (btn_rank.onClick, btn_go.onClick) = (OnRankBtnClick, OnGoBtnClick);
    }

    public override void DisposeLangText()
    {
        // As on the ranking pages, the keys contain the name of the concrete class, while the
        // opening hours are looked up by panelID; without a row they stay empty.
        lab_desc.text = Word($"{typeof(T).Name}_100");
        lab_OpenTime.text = Word($"{typeof(T).Name}_200", BaseDataMgr.instance.GetDataById<SysCrossActivity>((uint)panelID)?.des ?? "");
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowAward();
        ChallengeTheLordsControl.Instance.GetRankInfo(1);
        // Only this request leads to a redraw here; the answer to the ranking request is not
        // handled by this page.
        WorldServerControl.Instance.Request_174_1();
    }

    public override void HandleBeforeCloseView()
    {
        // The mask may hang under a row, so it goes back to its root first; otherwise it would
        // leave with the recycled row.
        UtilsHelper.AddChild(go_maskRoot, go_server_mask, false);
        grid_server.Owner.RecycleGFLoader();
        // Forgetting the choice lets the next opening mark the first group again.
        serverPos = null;
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == WorldServerModel.UPDATE_174_1) ShowServerList();
    }

    // ---- what it may bring

    public void ShowAward()
    {
        sv_drop._Reset_(Vector3.Zero);
        // A missing row gives an empty string, and a null result becomes an empty array, so the
        // page then shows no rewards rather than failing.
        var goods = StringUtils.GetStringToInt(BaseDataMgr.instance.GetItem<SysCrontabActivity>(row => row.id == RewardsOf)?.rewards ?? "") ?? [];
        // One cell is requested for each id, and Zip pairs them in order.
        foreach (var (cell, id) in VoUtils.GetGameObjList(grid_drop, temp_drop, goods.Length).Zip(goods))
        {
            cell.GetOrAdd<ItemContainer>().Show((uint)id);
            cell.LocalScale = new(CellScale);
        }
    }

    // ---- who takes part

    public void ShowServerList()
    {
        sv_server._Reset_(Vector3.Zero);
        // Replaced before the loader starts, because OnServerItemShow reads this list by index.
        serverList = Model.GetWorldServerList() ?? [];
        grid_server.Owner.BuildGFLoader(temp_server, serverList.Count, 0, 1, OnServerItemShow, OnServerItemShowOver).Boot();
    }

    void OnServerItemShow(SceneObject row, int index, int firstIndex, bool reposition)
    {
        // An index beyond the list hides the row instead of throwing.
        var group = serverList.ElementAtOrDefault(index);
        row.Active = group != null;
        if (group != null)
        {
            // The row's name carries the group's place on the map, and OnServerItemBtnClick reads
            // it back from there. Both sides use the invariant culture, so a place of 12 is
            // written and parsed alike everywhere.
            row.Name = group.pos.ToString(CultureInfo.InvariantCulture);
            var button = row.Get<Button>()!;
            (button.text, button.onClick) = ($"[fff5df]{Model.NamesOf(group)}", OnServerItemBtnClick);
        }
        if (reposition) grid_server.Reposition();
    }

    void OnServerItemShowOver()
    {
        // Runs after all rows are shown. A later answer from the server finds serverPos set and so
        // leaves the player's choice alone; an empty list chooses nothing.
        if (serverList.Count > 0 && serverPos == null && grid_server.Owner.Child(0) is { } first) OnServerItemBtnClick(first);
    }

    public void OnServerItemBtnClick(SceneObject row)
    {
        // A row whose name is not a number from 0 to 65535 has not been filled with a group and is
        // ignored.
        if (!ushort.TryParse(row.Name, CultureInfo.InvariantCulture, out ushort pos)) return;
        serverPos = pos;
        UtilsHelper.AddChild(row, go_server_mask, true);
    }

    // ---- buttons

    public void OnRankBtnClick(SceneObject button) => ShowRankings();

    public void OnGoBtnClick(SceneObject button)
    {
        Go();
        // The surrounding window is closed as well, after the way to the activity has been opened.
        WorldServerBossView.Instance.CloseView();
    }
}

/// <summary>The lords' challenge on the days on which all realms strike the same lord.</summary>
public sealed class ServerActivity_ChallengeTheLeaderView : ServerActivityPage<ServerActivity_ChallengeTheLeaderView>
{
    public override int panelID => Function.WorldServerPage3;
    /// <summary>
    /// The rewards belong to the challenge's own activity, not to the panel's id, which serves for
    /// the opening hours.
    /// </summary>
    protected override uint RewardsOf => Function.ChallengeLords;

    [Child("go_child")] PageHost go_child;

    public override void Init()
    {
        // The base hides the templates and wires the buttons; the award page must then be added so
        // that ShowRankings can open it.
        base.Init();
        go_child.Add<ServerActivity_CTL_RankAwardView>();
    }

    protected override void ShowRankings() => go_child.Open<ServerActivity_CTL_RankAwardView>();
    protected override void Go() => ChallengeTheLordsView.Instance.OpenView(ChallengeTheLordsView.SubType.PersonRank);
}

/// <summary>The guilds' secret area on the days on which it belongs to all realms.</summary>
public sealed class ServerActivity_GuildSecretAreaView : ServerActivityPage<ServerActivity_GuildSecretAreaView>
{
    public override int panelID => Function.WorldServerPage4;
    protected override uint RewardsOf => Function.WorldServerPage4;

    protected override void ShowRankings() => GuildSecretArea_RankAwardView.Instance.OpenView();
    protected override void Go() => UIGuideConst.openByUIGuideID2(Function.GuildSecretAreaPage, null);
}
