/*
 * Lets the player pick a team dungeon and a difficulty, then team up, match or enter. The choice
 * lives in selectedMap and selectedDiff; RowOf turns it into a table row, from which UpdateMap
 * draws the list and UpdateDetailedInfo the rest. Opening asks the server for the attempts left
 * and draws at once; the reply arrives as UPDATE_TIMESLEFT and redraws the details. Clicks on a
 * dungeon or a difficulty both end in Choose, and the three ways in take their map from copyId.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>The team dungeons: what each asks and gives at its difficulties, and the three ways in.</summary>
public sealed class DungeonTeamView : BaseView<DungeonTeamView>
{
    public override string url => "UI/team/DungeonTeamView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.TeamDungeons;

    [Child("maps/grid")]   UIGrid maps;
    [Child("picture")]     UITextureLoader picture;
    [Child("name")]        UILabel name;
    [Child("desc")]        UILabel desc;
    [Child("diff")]        SceneObject diff;
    [Child("recScore")]    UILabel recScore;
    [Child("myScore")]     UILabel myScore;
    [Child("teamLimit")]   UILabel labTeamLimit;
    [Child("timesLeft")]   UILabel timesLeft;
    [Child("rewards")]     SceneObject rewards;
    [Child("btn_records")] Button btn_records;
    [Child("btn_help")]    Button btn_help;
    [Child("btn_teamUp")]  Button btn_teamUp;
    [Child("btn_enter")]   Button btn_enter;
    [Child("btn_match")]   Button btn_match;

    UIToggle[] tog_diff = [];
    /// <summary>
    /// The dungeon counts from 0, the difficulty from 1. RowOf takes that many rows and returns the
    /// last: of three rows, 2 gives the second and 5 gives the third. A difficulty of 0 would leave
    /// no row, and Last would throw.
    /// </summary>
    int selectedMap, selectedDiff = 1;
    SysDungeonTeam? selectVo;

    public int SelectedMap => selectedMap;
    /// <summary>From 1.</summary>
    public int SelectedDiff => selectedDiff;
    public uint copyId => RowOf(selectedMap)?.map ?? 0;
    /// <summary>
    /// Zero when the map is not found, in which case OnEnter refuses nobody for the size of the
    /// team.
    /// </summary>
    public int teamLimit => BaseDataMgr.instance.GetMapVo(copyId)?.team_num_min ?? 0;

    static Dictionary<int, List<SysDungeonTeam>> Dungeons => DungeonTeamMode.Instance.DungeonTeamDic;

    /// <summary>A dungeon at the chosen difficulty, or at its hardest when it has not got that one.</summary>
    SysDungeonTeam? RowOf(int mapIndex) => Dungeons.GetValueOrDefault(mapIndex)?.Take(selectedDiff).Last();

    public void OpenView(int UIGuideID) => OpenView();

    public override void Init()
    {
        (btn_teamUp.onClick, btn_enter.onClick, btn_match.onClick) = (OnTeamUp, OnEnter, OnMatch);
        btn_help.onClick = _ => RulesView.instance.ShowWindow(panelID);
        btn_records.onClick = _ => TeamCopyView.Instance.OpenView();
        // Kept in the order of the children, so the toggle at index i stands for difficulty i + 1.
        tog_diff = [.. diff.Children.Select(child => child.Get<UIToggle>()!)];
        foreach (var toggle in tog_diff) toggle.onChange = OnDiffcultyStateChange;
    }

    public override void RegisterUpdateHandler() => Listen(DungeonTeamMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // The reply comes later, so the window is drawn meanwhile with the attempts known so far,
        // if any.
        DungeonTeamControl.Instance.RequestForTimesLeft();
        ShowLatest();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == DungeonTeamMode.UPDATE_TIMESLEFT) UpdateDetailedInfo();
    }

    public override void OnReturn() => btn_match.PressByKey();

    // ---- drawing

    void ShowLatest()
    {
        selectedMap = DungeonTeamMode.Instance.GetLatestUnlockedMap();
        UpdateMap(selectedMap);
        // The list is filled first, so that the row to scroll to exists. The index is 0 when no
        // dungeon is open to the player's level.
        maps.Owner.Get<UIList>()?.ScrollTo(selectedMap);
        UpdateDetailedInfo();
    }

    /// <summary>Draws the list, with this dungeon as the chosen one.</summary>
    public void UpdateMap(int mapIndex) => maps.Fill<Tile, (SysDungeonTeam, bool)>(
        [.. Dungeons.Keys.Select(index => (RowOf(index)!, index == mapIndex))]);

    public void UpdateDetailedInfo()
    {
        // Also stores the row for OnEnter, which compares the player's level with it. Without a
        // row the old drawing stays.
        if ((selectVo = RowOf(selectedMap)) is not { } row) return;
        var (mode, power) = (DungeonTeamMode.Instance, MeVo.instance.FightPoint);
        picture.Load(mode.GetTextureUrl(row.texture));
        (name.text, desc.text) = (row.name, row.desc);
        (recScore.text, myScore.text) = ($"{row.power:N0}", $"{power:N0}");
        // The recommended power is advice: falling short colours the number, while the buttons are
        // marked by level alone.
        recScore.color = (long)power < row.power ? ColorConst.RED1_COLOR : Layouts.Color("good");
        btn_enter.onlyRefuses = btn_match.onlyRefuses = MeVo.instance.Level < row.lvl;
        labTeamLimit.text = Word("CopyDetailView.teamLimit", teamLimit);
        // TimesLeftList is empty until the first reply, so the index is checked before use and the
        // label is left alone until then. The number appears only for a difficulty already
        // cleared.
        if (selectedMap < mode.TimesLeftList.Count)
            timesLeft.text = mode.passList.Contains(row.unikey) ? Word("DungeonTeamView_900") + mode.TimesLeftList[selectedMap]
                : Word("DungeonTeamView_1000");
        var prizes = DropGoods.Of(row.show_reward);
        foreach (var (i, cell) in rewards.Children.Index())
        {
            // With three prizes and five cells, the last two cells are hidden; prizes beyond the
            // number of cells are not drawn.
            cell.Active = i < prizes.Count;
            if (cell.Active) ViewManager.FindIn<ItemContainer>(cell, "icon")!.Show(prizes[i].Goods, prizes[i].Count);
        }
        foreach (var (i, toggle) in tog_diff.Index())
        {
            // Difficulties that the dungeon lacks are hidden.
            toggle.Owner.Active = Dungeons[selectedMap].Exists(one => one.diff == i + 1);
            // Marks the difficulty of the row found, which may be lower than the chosen one.
            // Without notify: false the change would call OnDiffcultyStateChange and so start
            // another choice and redraw.
            toggle.Set(row.diff == i + 1, notify: false);
        }
    }

    sealed class Tile : UIEntry<(SysDungeonTeam Row, bool IsChosen)>
    {
        [Child("")]           Button button;
        [Child("background")] UITextureLoader loader;
        [Child("background")] UIWidget background;
        [Child("chosen")]     SceneObject chosen;
        [Child("name")]       UILabel name;
        [Child("level")]      UILabel level;
        [Child("suo")]        SceneObject suo;

        /// <summary>
        /// The row's index serves as the dungeon's key, since the keys count from 0 and UpdateMap
        /// fills the rows in their order.
        /// </summary>
        protected override void Init() => button.onClick = _ => Instance.OnMapStateChange(index);

        protected override void Show()
        {
            loader.Load(DungeonTeamMode.Instance.GetTextureUrl(data.Row.texture));
            (name.text, level.text, chosen.Active) = (data.Row.name, Word("DungeonTeamView.Level", data.Row.lvl), data.IsChosen);
            // Below the required level the tile is marked and greyed but can still be chosen, so
            // its details stay open to view.
            suo.Active = background.grey = MeVo.instance.Level < data.Row.lvl;
        }
    }

    // ---- clicks

    public void OnMapStateChange(int mapIndex) => Choose(mapIndex, 1);

    public void OnDiffcultyStateChange(bool state)
    {
        // The toggle that goes off reports a change too, so only the one switched on counts. Its
        // object must be named by a number from 0 that matches its place among the children: "0"
        // chooses difficulty 1.
        if (state && UIToggle.current is { } toggle) Choose(selectedMap, int.Parse(toggle.Owner.Name) + 1);
    }

    void Choose(int mapIndex, int difficulty)
    {
        (selectedMap, selectedDiff) = (mapIndex, difficulty);
        // The whole list is redrawn, not just the mark, because each tile's row depends on the
        // difficulty. Both fields must be set before this.
        UpdateMap(selectedMap);
        UpdateDetailedInfo();
    }

    public void OnTeamUp(SceneObject go) => TeamSelectView.Instance.OpenView(true, copyId);

    public void OnMatch(SceneObject go)
    {
        // A full team has no place for others, so it gets a message instead of a match.
        if (TeamMode.Instance.IsTeamFull()) MessageManager.Show(Word("DungeonTeamView_700"));
        else TeamCopyMode.Instance.StartMatch(copyId);
    }

    /// <summary>
    /// The checks run from level to having a team to its size; with a limit of 3, two members are
    /// refused. After that the leader starts a ready check, a player whom a match gave the right
    /// sends a yes directly, and others get a message.
    /// </summary>
    public void OnEnter(SceneObject go)
    {
        var team = TeamMode.Instance;
        if (MeVo.instance.Level < selectVo?.lvl) MessageManager.Show(Word("DungeonTeamView_800"));
        else if (team.IsTeamNull()) MessageManager.Show(Word("DungeonTeamView_400"));
        else if (team.Members.Count < teamLimit) MessageManager.Show(Word("DungeonTeamView_500"));
        else if (team.IsLeader()) TeamConfirmControl.Instance.BeginCheck(copyId);
        else if (DungeonTeamMode.Instance.isCaptain) TeamConfirmControl.Instance.SendConfirmMsg(copyId, TeamControl.Yes);
        else MessageManager.Show(Word("DungeonTeamView_300"));
    }
}
