/*
 * Lists the mounts of one kind and shows the model, power, attributes, skill and state of the
 * chosen one. Opening picks a mount and goes to ShowKind, which filters cacheList and starts
 * BuildList; the loader fills entries through ShowEntry and ends in OnListBuilt, which calls
 * Choose to draw the details. The updates that DataUpdated lets through join the same path at
 * BuildList. curSelectMountId carries the choice along it, so it must be set before the list is
 * built.
 */
namespace Realm.Game.Modules.Mounts.Pages;

/// <summary>The stable: every mount there is, by kind, and for the chosen one what it gives and how it is awakened.</summary>
public sealed class MountMewsView : BaseView<MountMewsView>
{
    const int EntriesOfFrame = 5;

    public override bool IsLazyUI => true;

    [Child("go_list/btn_cLv_1")]                       UIToggle btn_cLv_1;
    [Child("go_list/btn_cLv_1/hhhd")]                  RedDot powerDot;
    [Child("go_list/btn_cLv_2")]                       UIToggle btn_cLv_2;
    [Child("go_list/btn_cLv_2/hhhd")]                  RedDot itemDot;
    [Child("go_list/sv_")]                             UIScrollView scroll;
    [Child("go_list/sv_/grid_")]                       UIGrid grid;
    [Child("go_list/temp_item")]                       SceneObject temp_item;
    [Child("go_mount/go_Model")]                       TurningModel display;
    [Child("go_mount/name")]                           SceneObject plate;
    [Child("go_mount/go_fight")]                       PowerLabel lab_fightV;
    [Child("go_mount/grid_attr")]                      UIGrid grid_attr;
    [Child("go_mount/btn_all")]                        Button btn_all;
    [Child("go_mount/go_skill")]                       SceneObject go_skill;
    [Child("go_mount/tips")]                           SceneObject go_tips;
    [Child("go_mount/go_ok")]                          UILabel go_ok;
    [Child("go_mount/go_condition")]                   SceneObject go_condition;
    [Child("go_mount/go_condition/lab_condition_1")]   UILabel lab_condition_1;
    [Child("go_mount/go_condition/grid_condition")]    SceneObject grid_condition;
    [Child("go_mount/go_condition/grid_condition/0")]  Cost cost;
    [Child("go_child")]                                PageHost go_child;
    [Child("btn_use")]                                 Button btn_use;
    [Child("btn_use/go_hhhd_use")]                     RedDot go_hhhd_use;

    /// <summary>
    /// 0 while nothing is chosen. OpenView may set it before the page opens, and closing clears it,
    /// so an old choice does not decide the next opening.
    /// </summary>
    uint curSelectMountId;
    /// <summary>The mount whose model stands there: the list is built anew at every change of the bag, and the model must not flicker.</summary>
    uint standing;
    /// <summary>
    /// Set by ShowKind and used up in OnListBuilt, so a rebuild after an update does not scroll to
    /// the chosen entry again.
    /// </summary>
    bool scrollsToChosen;
    List<SysMount> cacheList = [];

    static MountMode Mode => MountMode.Instance;
    SysMount? Chosen => MountMode.MountOf(curSelectMountId);

    /// <param name="montId">The item whose mount is to be shown.</param>
    public void OpenView(uint montId)
    {
        // The item's other text holds the mount id. If the item is missing or the text is no
        // number, TryParse writes 0, the value for no choice.
        _ = uint.TryParse(BaseDataMgr.instance.getGoodsVo(montId)?.other, out curSelectMountId);
        OpenView();
    }

    public override void Init()
    {
        go_child.Add<MountMewsAttrTipsView>();
        OnPress(btn_cLv_1, MountMode.ByPower);
        OnPress(btn_cLv_2, MountMode.ByItem);
        (btn_use.onClick, btn_all.onClick) = (OnClickUse, _ => MountMewsAttrTipsView.Instance.OpenView(OnSumShown));
        go_skill.Find("icon")!.GetOrAdd<Button>().onClick = _ => go_tips.Active = true;
        go_tips.Find("close")!.Get<Button>()!.onClick = _ => HideTips();
        go_tips.ClosesOnEscape(HideTips, onReturn: HideTips);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowDots();
        // The mount asked for goes first, then one that can be awakened, then the one in use, then
        // the first of all.
        var mount = Chosen ?? Mode.AllMounts.Find(IsDue) ?? MountMode.MountOf(Mode.CurUsedMount()) ?? Mode.AllMounts.FirstOrDefault();
        if (mount == null) return;
        int kind = MountMode.KindOf(mount);
        (kind == MountMode.ByPower ? btn_cLv_1 : btn_cLv_2).value = true;
        // Passes the mount along, or ShowKind would make its own choice and lose the one asked
        // for.
        ShowKind(kind, mount);
    }

    public override void DataUpdated(object sender, int code)
    {
        // Rebuilding the list is enough, as OnListBuilt chooses the same mount again and so
        // refreshes its details.
        if (code is not (MountMode.UPDATE_MOUNT_AWAKE or MountMode.UPDATE_CODE_5)) return;
        ShowDots();
        BuildList();
    }

    static bool IsDue(SysMount mount) => Mode.IsCanAwake(mount.id);

    void ShowDots()
    {
        powerDot.Show(Mode.IsCanTypeAwake(MountMode.ByPower));
        itemDot.Show(Mode.IsCanTypeAwake(MountMode.ByItem));
    }

    // ---- the list

    /// <summary>A press on the kind that is shown already leads back to its first mount, so the change of the tab alone does not do.</summary>
    void OnPress(UIToggle tab, int kind)
    {
        var touch = tab.Owner.GetOrAdd<UIWidgetContainer>();
        (touch.NotNotifyClickStatic, touch.onClick) = (true, _ => ShowKind(kind));
    }

    void ShowKind(int kind, SysMount? chosen = null)
    {
        cacheList = Mode.AllMounts.FindAll(mount => mount.qlty == kind);
        // A press on a tab names no mount, so a due one is taken, then the first; an empty kind
        // leaves 0.
        curSelectMountId = (chosen ?? cacheList.Find(IsDue) ?? cacheList.FirstOrDefault())?.id ?? 0;
        scrollsToChosen = true;
        scroll.ResetPosition();
        BuildList();
    }

    void BuildList() => grid.Owner.BuildGFLoader(temp_item, cacheList.Count, 0, EntriesOfFrame, ShowEntry, OnListBuilt).Boot();

    void ShowEntry(SceneObject go, int index, int firstIndex, bool reposition)
    {
        // The entry is named after the mount's id, because Choose finds the entry to mark by that
        // name.
        var mount = cacheList[index];
        bool owned = Mode.IsHasMount(mount.id);
        var icon = go.Find("sp_icon")!.Get<UISprite>()!;
        icon.SetItemIcon(mount.icon);
        (go.Name, icon.grey, go.Find("hhhd")!.Active) = (mount.id.ToString(), !owned, IsDue(mount));
        go.Find("lab_name")!.Get<UILabel>()!.text = Plates.Split(mount.name).Name;
        go.Find("lab_state")!.Get<UILabel>()!.text =
            Word(!owned ? "MountMewsView_500" : Mode.IsUsedMount(mount.id) ? "MountMewsView_300" : "MountMewsView_400");
        // The handler keeps the mount and not the index, so it stays right when cacheList is
        // replaced.
        go.Get<Button>()!.onClick = _ => Choose(mount.id);
        if (reposition) grid.Reposition();
    }

    void OnListBuilt()
    {
        grid.Reposition();
        // A choice that is not in the list gives -1, which is raised to 0, the first entry.
        int place = Math.Max(0, cacheList.FindIndex(mount => mount.id == curSelectMountId));
        if (cacheList.Count > 0) Choose(cacheList[place].id);
        // How far the entry's lower edge lies below the view from the top of the list. At place 6,
        // cell height 100 and view height 450 it is 7 * 100 - 450 = 250, and the list moves by
        // that; at place 2 it is -150, and nothing moves.
        float hidden = (place + 1) * grid.cellHeight - scroll.panel.GetViewSize().Y;
        if (scrollsToChosen && hidden > 0) scroll.SpringTo(Vector3.UnitY * hidden);
        scrollsToChosen = false;
    }

    // ---- the chosen one

    void Choose(uint id)
    {
        curSelectMountId = id;
        foreach (var entry in grid.Owner.Children) entry.Find("on")!.Active = entry.Name == id.ToString();
        if (Chosen is not { } mount) return;
        // Skipped for the model that already stands and while the sum page is open. OnSumShown
        // brings the chosen model back when that page closes, so standing may be set in either
        // case.
        if (standing != id && !MountMewsAttrTipsView.Instance.IsOpened) display.ShowMount(mount);
        standing = id;
        Plates.Write(plate, mount.name, Plates.MountFrame(mount.qlty));
        var attributes = Mode.GetMountGrowAttrs(id);
        // Counted from the same attributes that fill the rows, so it is this mount's share and not
        // the player's total.
        lab_fightV.Set(GoodsConst.CalcFightPoint(attributes));
        AttrRow.Fill(grid_attr, attributes);
        ShowState();
        ShowSkill(BaseDataMgr.instance.GetSysSkillBaseVo(mount.skill));
    }

    void ShowState()
    {
        if (Chosen is not { } mount) return;
        bool owned = Mode.IsHasMount(mount.id), used = Mode.IsUsedMount(mount.id), byPower = mount.qlty == MountMode.ByPower;
        btn_use.text = Word(!owned ? "MountMewsView_800" : used ? "MountMewsView_600" : "MountMewsView_700");
        // What a mount costs in goods is bought behind the same button.
        btn_use.onlyRefuses = used || !owned && byPower && !IsDue(mount);
        go_hhhd_use.Show(IsDue(mount));
        (go_ok.Owner.Active, go_condition.Active, grid_condition.Active) = (owned, !owned, !byPower);
        go_ok.text = Word(used ? "MountMewsView.Carries" : "MountMewsView.Waits");
        ulong power = MeVo.instance.fightPoint;
        // activate has two meanings: for ByPower the fight power needed, otherwise a goods id, as
        // cost and OnClickUse read it. At 900 of 1000 the colour is red, at exactly 1000 green; a
        // need of 0 has its own text.
        lab_condition_1.text = !byPower ? "" : mount.activate == 0 ? Word("MountMewsView.Free") : Word("MountMewsView_900", power < mount.activate ? "[ff3e3e]" : "[3eff3e]",
            VoUtils.GetStringValue(power).Grouped(), VoUtils.GetStringValue(mount.activate).Grouped());
        if (!byPower && !owned) cost.Show(mount.activate, 1);
    }

    void ShowSkill(SysSkillBaseVo? skill)
    {
        go_skill.Active = skill != null;
        if (skill == null) return;
        // go_skill and go_tips have children of the same names, so one loop fills both.
        foreach (var part in (SceneObject[])[go_skill, go_tips])
        {
            part.Find("icon")!.Get<UISprite>()!.SetSkillIcon(skill.icon);
            part.Find("name")!.Get<UILabel>()!.text = skill.name;
        }
        go_tips.Find("tips")!.Get<UILabel>()!.text = skill.desc;
    }

    void HideTips() => go_tips.Active = false;
    /// <summary>
    /// The model gives way while the sum page is open. It comes back on closing, unless this page
    /// is itself no longer open.
    /// </summary>
    void OnSumShown(bool shown) => display.ShowMount(shown || !IsOpened ? null : Chosen);

    void OnClickUse(SceneObject go)
    {
        if (Chosen is not { } mount) return;
        // The tests go from used to owned to due; with the first two swapped, an owned mount
        // already in use would be requested again. What reaches the end is a ByPower mount that is
        // not yet due.
        if (Mode.IsUsedMount(mount.id)) MessageManager.Show(Word("MountMewsView_200"));
        else if (Mode.IsHasMount(mount.id)) MountControl.Instance.request5(mount.id);
        else if (IsDue(mount)) MountControl.Instance.Request_68_12(mount.id);
        else if (mount.qlty != MountMode.ByPower) Nurture.WhereToGet(mount.activate);
        else MessageManager.Show(Word("MountMewsView_100"));
    }

    public override void OnReturn() => btn_use.PressByKey();

    /// <summary>
    /// The ids are cleared before the sum page is closed, because its callback runs OnSumShown,
    /// which reads Chosen. With standing at 0 the next opening loads the model again.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (curSelectMountId, standing) = (0, 0);
        HideTips();
        MountMewsAttrTipsView.Instance.CloseView();
        grid.Owner.RecycleGFLoader();
        base.HandleBeforeCloseView();
    }
}
