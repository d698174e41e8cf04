namespace Realm.Game.Hud;

/// <summary>A window that wants to open by itself, and what is to happen once it has.</summary>
public sealed record PopPanel(IView view, int pId, object? param, Action? callback)
{
    /// <summary>It has had its turn. One that was cut short has another, which counts for nothing.</summary>
    public bool IsCounted { get; set; }
}

/// <summary>
/// Windows that open by themselves on a new map: it collects them for a moment after the arrival, drops those that have been seen
/// often enough, and opens the others one after the other, in the order of their table.
/// </summary>
[MadeAtFirstUse]
public sealed class AutoPopPanelControl : BaseControl<AutoPopPanelControl>
{
    const int TicksOfCollecting = 2;
    /// <summary>So many seconds does a window wait until the one before it has been closed.</summary>
    const int LongestWait = 60;

    readonly List<PopPanel> list = [];
    int timerHandler, timer;
    bool begin;

    public void Init() => timerHandler = Platform.Timers.Repeat(0, 1, int.MaxValue, Update_AutoPopPanelControl, Main.Session);

    public void Begin()
    {
        if (!Platform.Timers.IsPending(timerHandler)) Init();
        (begin, timer) = (true, 0);
        list.Clear();
    }

    /// <returns>False when nothing is being collected: the caller opens its window itself, or keeps it for later.</returns>
    public bool Add(IView view, int pId, object? param, Action? callback)
    {
        if (begin && !list.Exists(waiting => waiting.pId == pId)) list.Add(new(view, pId, param, callback));
        return begin;
    }

    void Update_AutoPopPanelControl()
    {
        if (!begin || ++timer < TicksOfCollecting) return;
        Show();
        begin = false;
    }

    public void Show()
    {
        if (list.Count == 0) return;
        // One that the table does not know comes last.
        var due = AutoPopPanelMode.Instance.FilterPopPanel(list).OrderBy(pop => AutoPopPanelMode.RuleOf(pop.pId)?.order ?? int.MaxValue);
        int seconds = 0;
        foreach (var pop in due) Platform.Timers.After(++seconds, () => Unasked.InTurn(Kind.Window, () => Pop(pop), LongestWait), Main.Session);
        list.Clear();
    }

    static void Pop(PopPanel pop)
    {
        var view = pop.view.Latest;
        if (!view.IsOpened)
        {
            view.OpenView(pop.param);
            pop.callback?.Invoke();
        }
        // A window that refused keeps its chance.
        if (!view.IsOpened || pop.IsCounted) return;
        pop.IsCounted = true;
        AutoPopPanelMode.Instance.AddPopTime(pop.pId);
    }

    public override void Clear()
    {
        list.Clear();
        Platform.Timers.Cancel(timerHandler);
        (timerHandler, timer, begin) = (0, 0, false);
        base.Clear();
    }
}
