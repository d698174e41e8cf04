/*
 * Shows the groups of realms as islands on a map and as rows in a list, both filled from
 * WorldServerModel by index when the view opens. Islands and rows are named after the group's pos,
 * and that shared name is how a click on one side finds its partner on the other. A click on a row
 * marks the row and its island; a click on an island also marks and scrolls to its row. One mask
 * for each side moves to whatever is chosen and goes back to go_maskRoot on closing.
 */
using System.Globalization;

namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>The realms that play together: a map of their islands, and beside it a list. Who is chosen in one is chosen in the other.</summary>
public sealed class WorldServerView : BaseView<WorldServerView>
{
    /// <summary>
    /// Goes in front of an island's names as a colour code inside the text; rows set label.color
    /// instead, so that a choice can recolour them.
    /// </summary>
    const string Ink = "[28241a]";
    static readonly Color32 chosen = new(255, 224, 207), others = new(164, 136, 132);

    public override int panelID => Function.WorldServer;
    public override bool IsLazyUI => true;

    [Child("temp_L")]                     SceneObject temp_L;
    [Child("go_servers/list/sv_L")]       UIScrollView sv_L;
    [Child("go_servers/list/sv_L/grid_L")] UIGrid grid_L;
    [Child("go_servers/list/none")]       EmptyNote none;
    [Child("go_maskRoot")]                SceneObject go_maskRoot;
    [Child("go_maskRoot/go_btn_mask")]    SceneObject go_btn_mask;
    [Child("go_maskRoot/go_map_mask")]    SceneObject go_map_mask;
    [Child("go_info/go_worldLv/lab_worldLv")] UILabel lab_worldLv;
    [Child("go_map/temp_map")]            SceneObject temp_map;
    [Child("go_map/go_mapRoot")]          SceneObject go_mapRoot;

    static WorldServerModel Model => WorldServerModel.Instance;

    public override void Init() => (temp_L.Active, temp_map.Active) = (false, false);

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowWorldLevel();
        none.Show(Model.GetServerCount() == 0);
        // The islands are started before the rows because choosing a row looks up its island by
        // name; if none is found, only the row is marked.
        go_mapRoot.BuildGFLoader(temp_map, Model.GetServerCount(), 0, 1, ShowIsland).Boot();
        grid_L.Owner.BuildGFLoader(temp_L, Model.GetServerCount(), 0, 1, ShowRow, ChooseFirst).Boot();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Other codes are ignored, and this one renews the level alone: rows and islands are not
        // rebuilt here.
        if (code == WorldServerModel.UPDATE_174_1) ShowWorldLevel();
    }

    public override void HandleBeforeCloseView()
    {
        // The masks hang under a chosen row and island by now, so closing has to bring them home
        // as well as recycle the items.
        go_mapRoot.RecycleGFLoader();
        grid_L.Owner.RecycleGFLoader();
        UtilsHelper.AddChild(go_maskRoot, go_map_mask, false);
        UtilsHelper.AddChild(go_maskRoot, go_btn_mask, false);
        base.HandleBeforeCloseView();
    }

    void ShowWorldLevel() => lab_worldLv.text = Word("WorldServerView_100", Model.GetCurWorldServerLv());

    /// <summary>
    /// Serves as the key between map and list, and OnMapItemBtnClick parses it back to a number, so
    /// both sides keep to the invariant culture.
    /// </summary>
    static string NameOf(PCrossServer group) => group.pos.ToString(CultureInfo.InvariantCulture);

    void ShowIsland(SceneObject icon, int index, int minIndex, bool reposition)
    {
        if (Model.GetWorldServerData(index) is not { } group)
        {
            icon.Active = false;
            return;
        }
        var spot = BaseDataMgr.instance.GetDataById<SysCrossPos>(group.pos);
        // Needs at least two numbers and ignores the rest: 10, 20, 5 gives (10, 20, 0). A missing
        // entry or a shorter list puts the island at zero.
        icon.LocalPosition = spot?.pos is [var x, var y, ..] ? new(x, y, 0) : Vector3.Zero;
        icon.Find("picture")!.Get<UITextureLoader>()!.Load($"UI/Activity/texture/{spot?.pic_id}");
        var name = icon.Find("sp_name/lab_name")!.Get<UILabel>()!;
        (name.text, name.effect) = (Ink + Model.NamesOf(group), LabelEffect.None);
        icon.Find("sp_time")!.Active = false;
        icon.Get<Button>()!.onClick = OnMapItemBtnClick;
        icon.Name = NameOf(group);
    }

    void ShowRow(SceneObject row, int index, int minIndex, bool reposition)
    {
        if (Model.GetWorldServerData(index) is { } group)
        {
            row.Name = NameOf(group);
            var label = row.Find("lab_")!.Get<UILabel>()!;
            (label.text, label.color) = (Model.NamesOf(group), others);
            row.Get<Button>()!.onClick = OnListMapItemBtnClick;
        }
        else row.Active = false;
        // Runs for hidden rows too, so the grid is laid out even when the row that asks for it has
        // no group.
        if (reposition) grid_L.Reposition();
    }

    /// <summary>The first group is the player's own.</summary>
    void ChooseFirst()
    {
        // Looks for pos 0 by name, not for the first row; if that row is absent or hidden, nothing
        // is chosen.
        if (grid_L.Owner.Find("0") is not { Active: true } own) return;
        OnListMapItemBtnClick(own);
        AutoMove(own);
    }

    void OnListMapItemBtnClick(SceneObject row)
    {
        UtilsHelper.AddChild(row, go_btn_mask, true);
        // Recolours all rows, so the earlier choice need not be remembered.
        foreach (var other in grid_L.Owner.Children) other.Find("lab_")?.Get<UILabel>()?.color = other == row ? chosen : others;
        if (go_mapRoot.Find(row.Name) is { } icon) OnMapItemSelect(icon);
    }

    void OnMapItemSelect(SceneObject icon) => UtilsHelper.AddChild(icon, go_map_mask, true, Vector3.One, new(0, -10, 0), Vector3.Zero);

    void OnMapItemBtnClick(SceneObject icon)
    {
        OnMapItemSelect(icon);
        if (!ushort.TryParse(icon.Name, CultureInfo.InvariantCulture, out ushort pos)) return;
        if (Model.GetWorldServerDataByPos(pos) == null)
        {
            MessageManager.ShowError(Word("WorldServerView_600"));
            return;
        }
        if (grid_L.Owner.Find(icon.Name) is { } row)
        {
            OnListMapItemBtnClick(row);
            AutoMove(row);
        }
        MessageManager.Show(Word("WorldServerView_200"));
    }

    void AutoMove(SceneObject row) => row.MoveToViewArea(sv_L, grid_L.cellHeight);
}
