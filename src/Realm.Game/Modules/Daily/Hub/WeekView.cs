namespace Realm.Game.Modules.Daily.Hub;

/// <summary>The week's timed activities: a row for each time of day, a column for each day. It stands in the hub's layout.</summary>
public sealed class WeekView : BaseView<WeekView>
{
    public override bool IsLazyUI => true;
    public override bool CanCloseByMask => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("items")]           UIScrollView svItems;
    [Child("items/Grid")]      UIGrid gridItems;
    [Child("items/Grid/item")] SceneObject goTemplate;
    [Child("legend")]          UIGrid legend;

    readonly List<WeekItem> listWeekItems = [];

    List<SysWeekActivityVo> listVos => field ??= [.. BaseDataMgr.instance.GetDataListByType<SysWeekActivityVo>().OrderBy(static slot => slot.id)];

    public override void Init()
    {
        listWeekItems.Clear();
        listWeekItems.Add(new(goTemplate));
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void HandleAfterOpenView() => updateInfos();

    void updateInfos()
    {
        while (listWeekItems.Count < listVos.Count) listWeekItems.Add(new(goTemplate.Clone(gridItems.Owner)));
        var today = TimeUtil.GetServerDateTime().DayOfWeek;
        foreach (var (index, row) in listWeekItems.Index())
        {
            row.SetActive(index < listVos.Count);
            if (index < listVos.Count) row.SetInfo(listVos[index], today);
        }
        legend.Fill<Meaning, SysCrontabActivity>([.. listVos.SelectMany(WeekItem.Days).Select(WeekItem.Find).OfType<SysCrontabActivity>().Distinct()]);
        gridItems.Reposition();
        svItems.ResetPosition();
        setPos();
    }

    /// <summary>Scrolls until the row of the present time is in view.</summary>
    void setPos()
    {
        double now = TimeUtil.GetServerDateTime().TimeOfDay.TotalSeconds;
        float hidden = gridItems.cellHeight * (listVos.FindLastIndex(slot => slot.id <= now) + 1) - svItems.panel.GetViewSize().Y;
        if (hidden > 0) svItems.MoveRelative(new(0, hidden));
    }

    sealed class Meaning : UIEntry<SysCrontabActivity>
    {
        [Child("icon")] UISprite icon;
        [Child("name")] UILabel name;

        protected override void Show()
        {
            icon.SetCommon(data.icon);
            name.text = data.name;
        }
    }
}

/// <summary>A row of the calendar: its time, then Monday to Sunday.</summary>
public sealed class WeekItem(SceneObject go)
{
    const int DaysOfWeek = 7;
    /// <summary>Rows within the first minute belong to no time of day; midnight itself does.</summary>
    const int AllDayRows = 60;

    /// <summary>What the slot holds from Monday to Sunday.</summary>
    public static string[] Days(SysWeekActivityVo vo) => [vo.monday, vo.tuesday, vo.wednesday, vo.thursday, vo.friday, vo.saturday, vo.sunday];

    public static SysCrontabActivity? Find(string name) => BaseDataMgr.instance.GetItem<SysCrontabActivity>(row => row.name == name);

    public void SetActive(bool value) => go.Active = value;

    public void SetInfo(SysWeekActivityVo vo, DayOfWeek day)
    {
        string[] texts = [vo.id is > 0 and < AllDayRows ? Word("WeekView.AllDay") : TimeUtil.GetTimeDdHhmm((int)vo.id), .. Days(vo)];
        foreach (var (column, text) in texts.Index())
        {
            var cell = go.Child(column)!;
            bool dayMatch = column > 0 && column % DaysOfWeek == (int)day;
            cell.Get<UISprite>()!.spriteName = dayMatch ? "zl_di_4" : "zl_di_3";
            // An activity is its sign; what has none is written.
            string? sign = column > 0 ? Find(text)?.icon : null;
            cell.Find("Label")!.Get<UILabel>()!.text = sign == null ? (dayMatch ? "[005914]" : "[402d27]") + text : "";
            cell.Find("icon")!.Get<UISprite>()!.SetCommon(sign ?? "");
        }
    }
}
