/*
 * Shows a strip of activities and hosts the page of the chosen one. ShowActList builds the slots
 * from the model; OnActItemShow writes the activity's id into the slot's name, and that name is
 * how clicks, the default choice and the marks find their activity again. When the strip is built,
 * OnActItemCreateOver may choose a default by acting as a click on its slot. OnActItemBtnClick is
 * the one place that opens a page, and actId remembers the choice until the view closes.
 */
using System.Globalization;

namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>What the realms play together as long as a day lasts: a strip of activities, and below it the page of the chosen one.</summary>
public sealed class ServerBossView : BaseView<ServerBossView>
{
    /// <summary>Below this the strip has as many slots as fit on it, the free ones with a promise.</summary>
    const int FewActivities = 3, FewSlots = 2;

    public override int panelID => Function.WorldServerPage2;
    public override bool IsLazyUI => true;

    [Child("temp_act")]               SceneObject temp_act;
    [Child("go_acts/btn_lefe")]       Button btn_lefe;
    [Child("go_acts/btn_right")]      Button btn_right;
    [Child("go_acts/list/sv_L")]      UIScrollView sv_L;
    [Child("go_acts/list/sv_L/grid_L")] UIGrid grid_L;
    [Child("go_maskRoot")]            SceneObject go_maskRoot;
    [Child("go_maskRoot/go_btn_mask")] SceneObject go_btn_mask;
    [Child("go_child")]               PageHost go_child;

    /// <summary>
    /// Made in Init from the bound controls; OnActItemCreateOver relies on it.
    /// </summary>
    StripArrows arrows = null!;
    /// <summary>The chosen activity; 0 for none.</summary>
    uint actId;
    /// <summary>The strip has not been shown since the page opened.</summary>
    bool isFirst = true;

    static WorldServerModel Model => WorldServerModel.Instance;

    public override void OpenView(object? param)
    {
        // Null or text that is no number gives 0, which leaves the choice to ShowDefaultAct. It is
        // set before the base opens the view.
        actId = uint.TryParse(param?.ToString(), out uint targetId) ? targetId : 0;
        base.OpenView(param);
    }

    public override void Init()
    {
        temp_act.Active = false;
        go_child.Add<ServerBoss_591View>();
        arrows = new(sv_L, grid_L, btn_lefe, btn_right);
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        isFirst = true;
        ShowActList();
    }

    public override void HandleBeforeCloseView()
    {
        grid_L.Owner.RecycleGFLoader();
        (isFirst, actId) = (true, 0);
        // The mask hangs under the chosen slot, so it is brought home when the strip is given up.
        UtilsHelper.AddChild(go_maskRoot, go_btn_mask, false);
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == WorldServerModel.UPDATE_BOSS_HHHD) UpdateHHHD();
        // It may open before the first list has come.
        else if (code == WorldServerModel.UPDATE_174_1) ShowActList();
    }

    void ShowActList()
    {
        sv_L._Reset_(Vector3.Zero);
        int count = Model.GetWorldActCount();
        // Counts of 0, 1 and 2 all give 2 slots, 3 gives 3. Slots beyond the count find no
        // activity and show the promise instead.
        grid_L.Owner.BuildGFLoader(temp_act, count < FewActivities ? FewSlots : count, 0, 1, OnActItemShow, OnActItemCreateOver).Boot();
    }

    void OnActItemShow(SceneObject slot, int index, int first, bool reposition)
    {
        var activity = Model.GetWorldActivity(index);
        var row = activity == null ? null : BaseDataMgr.instance.GetDataById<SysCrossActivity>(activity.actId);
        slot.Find("lab_")!.Get<UILabel>()!.text = row?.name ?? Word(activity == null ? "ServerBossView_200" : "ServerBossView_100");
        // A free slot and an activity missing from the table are both named "0", which a click
        // answers with a message.
        slot.Name = (row?.act_id ?? 0).ToString(CultureInfo.InvariantCulture);
        slot.Find("hhhd")!.Active = row != null && Model.GetActHHHD((uint)row.act_id);
        slot.Get<Button>()!.onClick = OnActItemBtnClick;
        if (reposition) grid_L.Reposition();
    }

    /// <summary>
    /// Runs once the slots are built; ShowDefaultAct looks them up by name and could not find them
    /// earlier.
    /// </summary>
    void OnActItemCreateOver()
    {
        if (isFirst) ShowDefaultAct();
        isFirst = false;
        arrows.Show();
    }

    void ShowDefaultAct()
    {
        uint firstId = Model.GetWorldActivity(0)?.actId ?? 0;
        if (actId == 0) actId = firstId;
        var slot = grid_L.Owner.Find($"{actId}");
        // A wished activity that is not in the strip gives way to the first: with 700 wished and
        // 591 first, "700" is not found, actId becomes 591 and that slot is taken.
        if (slot == null) slot = grid_L.Owner.Find($"{actId = firstId}") ?? grid_L.Owner.Child(0);
        // Before the first list has come there is nothing to choose.
        if (slot != null && firstId != 0) OnActItemBtnClick(slot);
    }

    public void OnActItemBtnClick(SceneObject slot)
    {
        if (!uint.TryParse(slot.Name, CultureInfo.InvariantCulture, out uint id)) return;
        // Checked before actId and the mask change, so a refused click leaves the former choice
        // standing.
        if (id == 0 || BaseDataMgr.instance.GetDataById<SysCrossActivity>(id) == null)
        {
            MessageManager.Show(Word(id == 0 ? "ServerBossView_300" : "ServerBossView_400"));
            return;
        }
        actId = id;
        UtilsHelper.AddChild(slot, go_btn_mask, true);
        // The page must be added in Init; a further activity needs its Add there and a branch
        // here.
        if (id == WorldServerModel.act_1) go_child.Open<ServerBoss_591View>(page => page.OpenView(actId));
    }

    /// <summary>
    /// Switches the marks on the slots that stand there, without rebuilding the strip, so its
    /// scroll position and the mask stay as they are.
    /// </summary>
    void UpdateHHHD()
    {
        foreach (var slot in grid_L.Owner.Children)
            if (slot.Active && uint.TryParse(slot.Name, CultureInfo.InvariantCulture, out uint id)) slot.Find("hhhd")!.Active = Model.GetActHHHD(id);
    }
}
