using System.Globalization;

namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The tasks of the season, one of each group, and its weeks.</summary>
[TextKeys("TaierPassTaskView_", 100, 1300, 100)]
public sealed class TaierPassTaskView : BaseView<TaierPassTaskView>
{
    const uint Week = 7 * ServerTime.OneDaySecond;
    const int LongSeason = 3;

    /// <summary>The texts of the weeks' tabs: a row for each week that the season may be in.</summary>
    static readonly int[][] shortSeason = [[100, 200], [400, 300]], longSeason = [[500, 600, 700], [900, 800, 1000], [1200, 1300, 1100]];

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("task/grid")] UIGrid grid;
    [Child("function")]  UIGrid function;

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        UpdateTaskInfo();
        updateTogState();
    }

    public override void HandleAfterOpenView()
    {
        UpdateTaskInfo();
        updateTogState();
    }

    /// <summary>Of each group the first that can be claimed, or else the first in progress. What can be claimed comes first.</summary>
    void UpdateTaskInfo()
    {
        var open = Mode.SysGiftPassportList.Values.Where(task => task.vo != null && task.state != SysGiftPassportData.Claimed);
        grid.Fill<TaierPassTaskItem, SysGiftPassportData>([.. open.OrderByDescending(task => task.state).ThenBy(task => task.id).DistinctBy(task => task.vo!.type)]);
    }

    /// <summary>The weeks of the season: the present one with its days. After the end they stay as they are. A season ends in the last second of a day.</summary>
    void updateTogState()
    {
        var keys = Mode.totalWeek >= LongSeason ? longSeason : shortSeason;
        long left = Mode.expire - (long)ServerTime.Instance.Timestamp;
        if (left <= 0) return;
        int now = Math.Max(0, keys.Length - 1 - (int)((left - 1) / Week));
        function.Fill<WeekTab, WeekTab.Week>([.. keys[now].Select((key, week) =>
        {
            uint ends = Mode.expire.Less((uint)Math.Max(0, keys.Length - 1 - week) * Week);
            return new WeekTab.Week(Word($"TaierPassTaskView_{key}", Day(ends.Less(Week) + ServerTime.OneDaySecond), Day(ends)), week.CompareTo(now));
        })]);
    }

    static string Day(uint time) => TimeUtil.GetTime(time).ToString("d MMM", CultureInfo.InvariantCulture);

    sealed class WeekTab : UIEntry<WeekTab.Week>
    {
        /// <param name="When">Below 0: it is over; above: it is still to come.</param>
        public readonly record struct Week(string Text, int When);

        [Child("name")] UILabel name;
        [Child("suo")]  SceneObject suo;
        [Child("on")]   SceneObject on;

        protected override void Show()
        {
            (name.text, name.alpha) = (data.Text, data.When < 0 ? 0.5f : 1);
            (suo.Active, on.Active) = (data.When > 0, data.When == 0);
        }
    }
}

/// <summary>A task with its reward, and the button that claims it or leads to it.</summary>
sealed class TaierPassTaskItem : UIEntry<SysGiftPassportData>
{
    [Child("icon")]          ItemContainer ic;
    [Child("name")]          UILabel name;
    [Child("slider")]        UISlider uislider;
    [Child("btn_doingTask")] Button btn;

    protected override void Init() => btn.onClick = _ => data.Follow(TaierPassView.Instance.CloseView);

    protected override void Show()
    {
        if (data.vo?.goods is [var goods, var count, ..]) ic.Show(goods, count);
        else ic.Show(0, 0);
        name.text = data.vo?.desc ?? "";
        uislider.ShowProgress(data.rate, data.Goal);
        btn.text = Word(data.state == SysGiftPassportData.Claimable ? "TaierPassTaskView_1500" : "TaierPassTaskView_1400");
    }
}
