/*
 * Shows the map the player is on, with a folding list of its people, its monsters and, on a
 * cross-boss map, the bosses and their monsters. Opening the view or finishing a map change runs
 * HandleAfterOpenView, which collects the lists, builds the tabs and opens one through
 * OnFuncBtnClick. Tabs and entries carry their type or id as the name of their object; a tap
 * handler parses it back and, for an entry, looks the id up in npcList or monsterPosList. A tapped
 * person is left to AutoRoad.MoveToNpc, while a tapped monster or a point of the picture goes
 * through Walk.
 */
using System.Globalization;

namespace Realm.Game.Scene.Entry;

/// <summary>
/// The map on which the player stands: a picture of it that can be tapped to walk there, marks for who and what is where, and a
/// list of the people and the monsters. Its picture has a file of its own.
/// </summary>
public sealed partial class SubCurMapView : BaseView<SubCurMapView>
{
    /// <summary>
    /// The number is at once the name of the tab's object and the case in OnFuncBtnClick. Zero must
    /// stay free, since Deselect uses it for no tab chosen.
    /// </summary>
    const byte Npcs = 1, Monsters = 2, CrossBosses = 3, CrossMonsters = 4;

    /// <summary>One part of the list.</summary>
    public readonly record struct TypeData(byte type, string name);

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("panel/title")] UILabel LabelTitle;
    [Child("list/sv_")] UIScrollView sv_;
    [Child("list/sv_/tab_")] UITable tab_;
    [Child("list/empty")] SceneObject empty;
    [Child("temp_func")] SceneObject temp_func;
    [Child("temp_name")] SceneObject temp_name;
    [Child("go_maskRoot")] SceneObject go_maskRoot;
    [Child("go_maskRoot/go_typeMask")] SceneObject go_typeMask;
    [Child("go_maskRoot/go_nameMask")] SceneObject go_nameMask;

    readonly List<TypeData> funcTypeList = [];
    /// <summary>
    /// Marks and entries are filled from these two lists by index, and taps search them by id, so a
    /// new list needs its marks and entries filled anew.
    /// </summary>
    List<MapElementVo> npcList = [];
    List<SysMonsterPosVo> monsterPosList = [];
    byte curSelectFuncType;
    /// <summary>
    /// Whether the tab in curSelectFuncType is unfolded; it means something only while that is not
    /// 0.
    /// </summary>
    bool pop;
    float lastX, lastY;

    // ---- opening and closing

    public override void Init()
    {
        temp_func.Active = temp_name.Active = temp_monster.Active = false;
        // The first child of names is template and first mark in one: ShowMarks hands it to Fill
        // as the template, and Fill also finds it as child 0.
        names.Child(0)!.Active = transfers.Child(0)!.Active = paths.Child(0)!.Active = false;
        interactive.Get<Button>()!.onClick += onAutoRun;
        (lastX, lastY) = (0, 0);
    }

    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        setMapInfo();
        setTransferInfo();
        setDiggerInfo();
        npcList = GetNpcList();
        monsterPosList = GetMonsterPosList();
        funcTypeList.Clear();
        if (npcList.Count > 0) funcTypeList.Add(new(Npcs, Word("SubCurMapView.people")));
        if (monsterPosList.Count > 0) funcTypeList.Add(new(Monsters, Word("SubCurMapView_100")));
        bool cross = MapParser.Instance.IsCrossBoss;
        if (cross) funcTypeList.AddRange(new(CrossBosses, Word("SubCurMapView.Bosses")), new(CrossMonsters, Word("SubCurMapView_200")));
        // A map change gets here without closing the view. If the people's tab were still noted as
        // chosen from the old map, the OnFuncBtnClick below would take its call for a second tap
        // and only fold the tab instead of filling it.
        Deselect();
        empty.Active = funcTypeList.Count == 0;
        ShowMarks();
        ArrangeNames();
        ShowFuncTypeList(true);
        // Opens a tab just as a tap would, the bosses on a cross map and otherwise the first. It
        // has to follow ShowFuncTypeList, which gives the tabs the names they are found by.
        if (funcTypeList.Count > 0) OnFuncBtnClick(cross ? tab_.Owner.Find($"{CrossBosses}")! : tab_.Owner.Child(0)!);
        // The bosses are the third of four tabs, below what the list has room for.
        if (cross) sv_.SetDragAmount(0, 1);
        lastX = lastY = 0;
        (LabelTitle.text, flag.Active) = (MapParser.Instance.GetMapName(MapParser.Instance.MapId), false);
        Update();
        MoveToView();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Lists, tabs and marks all belong to one map, so the whole view is built again once the
        // change is over.
        if (sender is MapMode && code == MapMode.CHANGE_MAP_OVER) HandleAfterOpenView();
    }

    public override void HandleBeforeCloseView()
    {
        Deselect();
        funcTypeList.Clear();
        npcList = [];
        monsterPosList = [];
        base.HandleBeforeCloseView();
    }

    // ---- who is here

    /// <summary>The people in the order of the table; among equals those first who have something to offer.</summary>
    public List<MapElementVo> GetNpcList() =>
        [.. from element in MapParser.Instance.npcs
            let npc = BaseDataMgr.instance.GetNpcVoById((uint)element.id)
            where npc is { map_show: true }
            orderby npc.npc_ui_order, npc.function_show ? 0 : 1
            select element];

    public List<SysMonsterPosVo> GetMonsterPosList()
    {
        var list = new List<SysMonsterPosVo>();
        // Rows with fewer than two coordinates are dropped here, because Place and
        // OnMonsterItemBtnClick read pos[0] and pos[1] without a test.
        foreach (var row in BaseDataMgr.instance.GetTable(nameof(SysMonsterPosVo)).Values)
            if (row is SysMonsterPosVo { pos.Length: >= 2 } place && place.map == MapParser.Instance.MapId) list.Add(place);
        return list;
    }

    /// <summary>People and monsters at once, whichever list is unfolded.</summary>
    void ShowMarks()
    {
        // The people take the first marks and the monsters those after them: with 3 people and 2
        // monsters, mark 3 shows monsterPosList[0].
        Fill(names, names.Child(0)!, npcList.Count + monsterPosList.Count, (mark, i) =>
        {
            if (i < npcList.Count) ShowMark(mark, npcList[i].id, NameOf(npcList[i]), new(npcList[i].x, npcList[i].z, 0), null);
            else if (monsterPosList[i - npcList.Count] is var place) ShowMark(mark, (int)place.id, NameOf(place), Place(place), $"{Record(place)?.icon}");
        });
    }

    static SysMonsterVo? Record(SysMonsterPosVo place) => BaseDataMgr.instance.getSysMonsterVo(place.id);
    static string NameOf(MapElementVo npc) => BaseDataMgr.instance.GetNpcVoById((uint)npc.id)?.name ?? "";
    static string NameOf(SysMonsterPosVo place) => Word("SubCurMapView.monster", Record(place)?.name, place.mon_lvl);

    // ---- the list below the picture

    public void ShowFuncTypeList(bool resetSV)
    {
        if (resetSV) sv_._Reset_(sv_.Owner.LocalPosition);
        Fill(tab_.Owner, temp_func, funcTypeList.Count, (tab, i) =>
        {
            // OnFuncBtnClick gets nothing but the object, so the type travels in its name. A
            // reused tab may have stood for another type before, hence name, label and folding are
            // all set anew.
            tab.Name = funcTypeList[i].type.ToString(CultureInfo.InvariantCulture);
            tab.Find("name")!.Get<UILabel>()!.text = funcTypeList[i].name;
            tab.Get<Button>()!.onClick = OnFuncBtnClick;
            Fold(tab, false);
        });
        tab_.Reposition();
    }

    static void Fold(SceneObject tab, bool open)
    {
        tab.Find("grid_")!.Active = open;
        tab.Find("go_flag")!.LocalAngles = new(0, 0, open ? 180 : 0);
    }

    public void OnFuncBtnClick(SceneObject go)
    {
        if (!byte.TryParse(go.Name, CultureInfo.InvariantCulture, out byte type)) return;
        // A second tap on the chosen tab only folds or unfolds it; entries and highlights stay as
        // they are.
        if (type == curSelectFuncType)
        {
            pop = !pop;
            Fold(go, pop);
            tab_.Reposition();
            return;
        }
        // This unfolds the tapped tab and folds the others, which is why pop is true afterwards.
        SetFuncBtnSelected(go);
        (curSelectFuncType, pop) = (type, true);
        // SetFuncBtnSelected has just called HideNameNodes, so the marks are filled in again for
        // these two types.
        if (type is Npcs or Monsters) ShowMarks();
        switch (type)
        {
            case Npcs: ShowNpcInfo(go); break;
            case Monsters: ShowMonsterInfo(go); break;
            case CrossBosses: ShowCrossBossInfo(go); break;
            case CrossMonsters: ShowCrossMonsterInfo(go); break;
        }
        ArrangeNames();
        // The table comes last, when the grid of the new tab has its entries and the other grids
        // are folded away.
        tab_.Reposition();
    }

    void SetFuncBtnSelected(SceneObject go)
    {
        foreach (var tab in tab_.Owner.Children) Fold(tab, tab == go);
        Highlight(go_typeMask, go);
        // A freshly chosen tab has no chosen entry yet, so this highlight goes back to its root
        // until Mark is called.
        Highlight(go_nameMask, go_maskRoot);
        HideNameNodes();
        HideCrossBossNameNodes();
    }

    void Deselect()
    {
        (curSelectFuncType, pop) = (0, false);
        Highlight(go_typeMask, go_maskRoot);
        Highlight(go_nameMask, go_maskRoot);
    }

    /// <summary>There is one highlight for the tabs and one for their entries. They rest unseen in their root.</summary>
    void Highlight(SceneObject mask, SceneObject chosen)
    {
        // Position and scale count from the parent, so they are set only after the move. Passing
        // go_maskRoot itself means that nothing is chosen, and hides the mask.
        mask.SetParent(chosen);
        (mask.LocalPosition, mask.LocalScale, mask.Active) = (Vector3.Zero, Vector3.One, chosen != go_maskRoot);
    }

    void ShowNpcInfo(SceneObject go)
    {
        Fill(go.Find("grid_")!, temp_name, npcList.Count, (entry, i) => ShowEntry(entry, npcList[i].id, NameOf(npcList[i]), OnNpcNameBtnClick));
        // The grid is arranged here, before OnFuncBtnClick arranges the table around it.
        go.Find("grid_")!.Get<UIGrid>()!.Reposition();
    }

    void ShowMonsterInfo(SceneObject go)
    {
        Fill(go.Find("grid_")!, temp_name, monsterPosList.Count, (entry, i) => ShowEntry(entry, (int)monsterPosList[i].id, NameOf(monsterPosList[i]), OnMonsterItemBtnClick));
        go.Find("grid_")!.Get<UIGrid>()!.Reposition();
    }

    /// <summary>
    /// The coordinates in pos count tiles, and this turns them into the units of the scene.
    /// </summary>
    static Vector3 Place(SysMonsterPosVo place) => new(place.pos[0] * TileConstant.TILE_SIZE, place.pos[1] * TileConstant.TILE_SIZE, 0);

    static void ShowEntry(SceneObject entry, int id, string name, UIWidgetContainer.VoidDelegate tapped)
    {
        entry.Name = id.ToString(CultureInfo.InvariantCulture);
        entry.Find("name")!.Get<UILabel>()!.text = name;
        // Assigned and not added: an entry reused from a tab of another type would otherwise keep
        // its former handler as well.
        entry.Get<Button>()!.onClick = tapped;
    }

    /// <summary>Reuses the children there are, copies the template for more, and hides what is left over.</summary>
    static void Fill(SceneObject parent, SceneObject template, int count, Action<SceneObject, int> show)
    {
        // With 5 children and a count of 3, children 0 to 2 are shown and 3 and 4 hidden; with a
        // count of 7 two copies are made. A count of 0 hides them all.
        for (int i = 0; i < count; i++)
        {
            var child = parent.Child(i) ?? template.Clone(parent);
            child.Active = true;
            show(child, i);
        }
        for (int i = count; i < parent.ChildCount; i++) parent.Child(i)!.Active = false;
    }

    // ---- taps that set the player on its way

    void OnNpcNameBtnClick(SceneObject go)
    {
        // The team check comes first, so a player who follows the team changes neither highlight
        // nor quest by tapping.
        if (Follows() || !int.TryParse(go.Name, CultureInfo.InvariantCulture, out int id) || npcList.Find(npc => npc.id == id) is not { } npc) return;
        Mark(go);
        ForgetQuest();
        // The path is only kept in myPath here; the walk is left to MoveToNpc, which gets just the
        // id. Unlike in Walk, a missing path does not end the method.
        myPath = AppMap.Instance.me is { } me ? AutoRoad.intance.FindPath(me.Position, new(npc.x, npc.z, 0), 0) : null;
        MainBottomView.Instance.ShowAutoRoad(MapParser.Instance.MapId, (ushort)npc.tx, (ushort)npc.ty, true, null);
        AppMap.Instance.me?.SetHalfAi(false);
        AutoRoad.intance.MoveToNpc((uint)id, false, null);
    }

    void OnMonsterItemBtnClick(SceneObject go)
    {
        if (Follows() || !uint.TryParse(go.Name, CultureInfo.InvariantCulture, out uint id) || monsterPosList.Find(place => place.id == id) is not { } place) return;
        Mark(go);
        Walk(Place(place), (int)place.pos[0], (int)place.pos[1]);
    }

    void onAutoRun(SceneObject go)
    {
        if (Follows()) return;
        // A tap on a mark's name aims at the position of that mark, any other tap at the tapped
        // point.
        var target = ToScene(MarkNamedAt(UIEvents.lastWorldPosition)?.Position ?? UIEvents.lastWorldPosition);
        int tx = TileConstant.ToTile(target.X), ty = TileConstant.ToTile(target.Y);
        // A tap on a house or the sky means the ground in front of it.
        AutoRoad.FindClickPointNearWalkTile(ref tx, ref ty, out bool found, MapParser.Instance.MapId);
        if (found) Walk(new(TileConstant.ToPiexls(tx), TileConstant.ToPiexls(ty), 0), tx, ty);
    }

    /// <summary>The player has another aim now. Whoever is chosen here speaks at once, where a quest's talk waits for the map.</summary>
    internal static void ForgetQuest()
    {
        TaskUtil.ForgetWalk();
        ClickEventHandler.RemoveClicker();
        TaskNavigator.Instance.ForgetStep();
        NpcDialogModel.Instance.WaitDialogNpc = 0;
    }

    static bool Follows() => MeVo.instance.CheckTeamFollowState(true);

    void Mark(SceneObject entry) => Highlight(go_nameMask, entry);

    void Walk(Vector3 target, int tx, int ty)
    {
        if (AppMap.Instance.me is not { } me) return;
        // Without a path the method ends before ForgetQuest, so a tap that leads nowhere leaves
        // the quest's walk alone.
        myPath = AutoRoad.intance.FindPath(me.Position, target, 0);
        if (myPath == null) return;
        ForgetQuest();
        // Lead is handed a call that sets out for the same tile, and the callback given to
        // StopAIAndMove ends the leading.
        AutoRoad.intance.Lead(() => AutoRoad.intance.moveTo(new RunPathVo(MapParser.Instance.MapId, tx, ty, "", "", 0, false), null, false));
        // The walk gets a copy of the list, so nothing it does to its own can change myPath.
        me.StopAIAndMove([.. myPath], static _ => AutoRoad.intance.StopLeading());
        AutoRoad.intance.isRoading = true;
        MainBottomView.Instance.ShowAutoRoad(MapParser.Instance.MapId, (ushort)tx, (ushort)ty, true, null);
    }
}
