namespace Realm.Game.Modules.Daily.Hub;

// The list of activities. An entry is named by its id or key and kept; a long list is filled over several frames.
public sealed partial class ExperienceView
{
    const int EntriesOfFrame = 4, EntriesOfRow = 2, EntriesInView = 8, GuidedSpring = 100, UsualSpring = 8;
    /// <summary>Where in the view a row that was scrolled to comes to stand.</summary>
    const float RowsAbove = 3.5f;

    [Child("activitys/list/right")]                        UIScrollView scroll;
    [Child("activitys/list/right/Grid")]                   UIGrid grid;
    [Child("activitys/temp_act")]                          SceneObject temp_act;
    [Child("activitys/none")]                              EmptyNote none;
    [Child("activitys/go_markRoot")]                       SceneObject go_markRoot;
    [Child("activitys/go_markRoot/go_actMark")]            SceneObject go_actMark;
    [Child("activitys/go_markRoot/go_itemMark")]           SceneObject go_itemMark;
    [Child("activitys/go_markRoot/go_itemMark/lab_title")] UILabel lab_target;

    /// <summary>The place of the entry that was asked for, from 1; -1 without one.</summary>
    int selectIndex = -1;
    SceneObject? seleObj;
    /// <summary>False while the list is only brought up to date: it keeps its place and what is chosen.</summary>
    bool Sc_ResetPosition = true;
    int buildTimer;

    int Target => int.TryParse(openSubPageParam?.ToString(), out int id) ? id : 0;

    void RefreshDailyPage()
    {
        if (!activitys.Active || openSubPageId != SubViewType.DailyTask) return;
        Sc_ResetPosition = false;
        ShowDailyPage();
        Sc_ResetPosition = true;
    }

    void ShowDailyPage()
    {
        openSubPageId = SubViewType.DailyTask;
        var list = Mode.GetActList();
        SysDailyActivityVo[] sorted = [.. list.StableOrder(Mode.SortCompare).OrderBy(vo => vo.id != Target)];
        list.Clear();
        list.AddRange(sorted);
        ShowList([.. sorted.Select(vo => (uint)vo.id)], (item, index) =>
        {
            item.InitData(sorted[index]);
            if (sorted[index].id != Target) return;
            lab_target.text = Word("ExperienceView_1300") + sorted[index].name;
            Mark(go_itemMark, item.Info);
        });
        Mode.isShowed = true;
    }

    void ShowTimedPage()
    {
        openSubPageId = SubViewType.LimitTask;
        SysCrontabActivity[] sorted = [.. Mode.GetActLimitList().StableOrder(LimitActSort)];
        ShowList([.. sorted.Select(vo => vo.key)], (item, index) => item.InitData(sorted[index]));
    }

    /// <summary>What runs comes first, then what is to come, each by its time of day.</summary>
    public int LimitActSort(SysCrontabActivity x, SysCrontabActivity y) => Rank(x).CompareTo(Rank(y));

    static (int State, int Level, uint Hour, uint Minute, uint Length) Rank(SysCrontabActivity vo)
    {
        int state = ExperienceMode.HasLevelFor(vo) ? ExperienceMode.GetActivityState(vo.key) : ExperienceMode.Over;
        return (state, state == ExperienceMode.Over
            ? OpenLevelLimitManager.GetOpenLevel((int)vo.id) : 0, vo.start_hour, vo.start_min, vo.last_time);
    }

    void ShowList(uint[] ids, Action<ExperienceItem, int> fill)
    {
        StopBuilding();
        activitys.Active = true;
        TeilTreasure_OpenedView.Instance.CloseView();
        ResetSubViewInfo(removeMark: true);
        string[] names = Array.ConvertAll(ids, id => id.ToString());
        foreach (var entry in grid.Owner.Children) entry.Active &= !Sc_ResetPosition && names.Contains(entry.Name);
        selectIndex = Array.IndexOf(ids, (uint)Target) is >= 0 and var place ? place + 1 : -1;
        int chosen = !Sc_ResetPosition && Array.IndexOf(names, seleObj?.Name) is >= 0 and var kept ? kept : Math.Max(0, selectIndex - 1);
        bool anew = Sc_ResetPosition;
        none.Show(ids.Length == 0);
        if (ids.Length == 0) ActivityTipsView.Instance.CloseView();
        Build(0);
        if (anew) scroll.ResetPosition();

        void Build(int from)
        {
            int end = Math.Min(from + EntriesOfFrame, names.Length);
            for (int index = from; index < end; index++)
            {
                var item = Entry(names[index], index);
                fill(item, index);
                if (index == chosen) OnClickEntry(item.Info);
            }
            grid.Reposition();
            if (end < names.Length) buildTimer = Opening.After(0, () => Build(end));
            else if (anew && selectIndex > EntriesInView) ScrollToTarget();
        }
    }

    public override void ForgetRows()
    {
        seleObj = null;
        grid.Owner.DestroyChildren();
    }

    void StopBuilding() => Platform.Timers.Cancel(buildTimer);

    ExperienceItem Entry(string name, int index)
    {
        var node = grid.Owner.Find(name) ?? temp_act.Clone(grid.Owner);
        (node.Name, node.Active, node.SiblingIndex) = (name, true, index);
        var item = node.GetOrAdd<ExperienceItem>();
        if (item.IsInitial) return item;
        item.Init();
        item.Info.Get<Button>()!.onClick = OnClickEntry;
        return item;
    }

    void ScrollToTarget()
    {
        int row = (selectIndex + 1) / EntriesOfRow;
        SVMoveTo(scroll, scroll.Owner.LocalPosition + Vector3.UnitY * (row - RowsAbove) * grid.cellHeight);
    }

    /// <summary>A guide points at once, so under one the list gets there at once.</summary>
    public void SVMoveTo(UIScrollView sv, Vector3 pos) =>
        sv.SpringTo(pos, GuideScriptManager.IsInGuide ? GuidedSpring : UsualSpring, onEnd: () => sv.RestrictWithinBounds(instant: false));

    /// <summary>From 1, among those that are shown; their number for one that is not.</summary>
    public int GetActivityObjIndex(UIGrid grid, SceneObject go)
    {
        List<SceneObject> shown = [.. grid.Owner.Children.Where(child => child.Active)];
        return shown.IndexOf(go) is >= 0 and var index ? index + 1 : shown.Count;
    }

    // ---- the two markers

    static void Mark(SceneObject marker, SceneObject parent, bool shown = true)
    {
        marker.SetParent(parent, keepWorldPlace: false);
        (marker.LocalPosition, marker.Active) = (Vector3.Zero, shown);
    }

    public void ResetSubViewInfo(bool removeMark)
    {
        if (!removeMark) return;
        Mark(go_itemMark, go_markRoot, shown: false);
        Mark(go_actMark, go_markRoot, shown: false);
    }

    // ---- clicks

    void OnClickEntry(SceneObject info)
    {
        seleObj = info.Parent;
        Mark(go_actMark, info);
        seleObj?.Get<ExperienceItem>()?.Describe(ActivityTipsView.Instance);
    }

    /// <summary>The player has set out: the entry that was asked for is one like the others again.</summary>
    public void OnItemJobBtnClickCB()
    {
        if (!IsOpened || !isInited) return;
        Mark(go_itemMark, go_markRoot, shown: false);
        openSubPageParam = 0;
    }

    public void ItemOnClick(ExperienceItem item) => Mode.OpenExperieItem((int)item.TaskID);
}
