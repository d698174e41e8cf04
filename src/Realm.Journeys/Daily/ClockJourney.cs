using Realm.Engine.Time;
using Realm.Game.Modules.Daily;
using Realm.Game.Modules.Daily.Hub;
using Realm.Game.Modules.Guild;
using Realm.Journeys.Wars;
using Realm.Practice.Features;
using Realm.Tables;

namespace Realm.Journeys.Daily;

/// <summary>
/// Lives by the clock, from one beginning or end of a timed activity to the next, joins each one once, and looks at the screen as a
/// player would. What is wrong is collected and told at the end. The clock jumps over the time between, unless each minute is to pass.
/// </summary>
public abstract class ClockJourney : BattleJourney
{
    const uint SecondsOfDay = 86400, SundaysNumber = 7;
    protected const uint GuildLand = 42000;
    const string Silent = "10", News = "right/btn_limitAct";
    protected static readonly TimeSpan before = TimeSpan.FromSeconds(3);
    static readonly TimeSpan after = TimeSpan.FromSeconds(8), minute = TimeSpan.FromMinutes(1);

    /// <summary>The way on from the windows to which some activities lead, by their function.</summary>
    static readonly Dictionary<uint, string> doors = new() { [402] = "Enter the tower", [498] = "To the gate", [512] = "To the fight" };

    /// <summary>The buttons of the great events, by their names in the calendar.</summary>
    static readonly Dictionary<string, string> buttons = new()
    {
        ["gifts"] = "btn_newServerGift", ["races"] = "btn_compete", ["celebration"] = "btn_huodong", ["pass"] = "btn_TaierPass",
        ["tavern"] = "btn_teilTavern", ["festival"] = "btn_newYear", ["carnival"] = "btn_carnival",
    };

    readonly List<string> faults = [];
    readonly HashSet<object> standing = [];
    readonly HashSet<uint> joined = [];

    /// <summary>The news that were shown since it was last cleared.</summary>
    protected HashSet<uint> Announced { get; } = [];

    protected static DateTime Now => TimeUtil.GetServerDateTime();

    /// <summary>What has hours of its own and shows to the hero.</summary>
    protected static List<SysCrontabActivity> Timetable => BaseDataMgr.instance.GetDataListByType<SysCrontabActivity>()
        .FindAll(row => row is { last_time: > 0 and < SecondsOfDay, open_des: not Silent } && ExperienceMode.HasLevelFor(row));

    protected override void GoesWrong(string fault) => Note(fault);

    protected void Note(string fault)
    {
        Log.Info($"{Now:ddd HH:mm:ss}: {fault}");
        faults.Add($"{Now:ddd HH:mm:ss}: {fault}");
    }

    protected void Tell() => Require(faults.Count == 0, $"{faults.Count} faults:\n{string.Join('\n', faults)}");

    /// <summary>A grown member of a guild, in a world that goes about its business.</summary>
    protected void BeginAt(int level)
    {
        Begin(level: level);
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("The Open Hearth").Tap();
        finder["btn_apply"].Tap();
        Opened<GuildView>();
        Close<GuildView>();
        LetLive();
        Travel(Maps.Sunmeadow);
    }

    protected void LetLive() => Venue.Home.Ask(world => world.TellsStory = true);

    // ---- one thing at a time

    protected override void Watch()
    {
        var shown = ViewManager.OpenViews.Where(view => ViewManager.IsOrdinary(view) && view is not (WarningView or MoneyView)).ToList<object>();
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true } question) shown.Add(question);
        standing.IntersectWith(shown);
        foreach (object one in shown)
        {
            if (standing.Contains(one)) continue;
            if (standing.Count > 0 && HandsRest && !MapMode.Instance.IsChangingScene) Note($"{one} opens by itself over {string.Join(", ", standing)}: {Anywhere.Reading()}");
            standing.Add(one);
        }
        if (ActivitysShowView.Instance is { IsOpened: true } news) Announced.Add(news.ActivitysId);
        // A card takes the other's place in the frame after its own first one.
        var cards = ViewManager.OpenViews.Where(view => view is ICornerCard && view.gameObject?.Find("anchor") is { ActiveInTree: true }).ToArray();
        cardFrames = cards.Length > 1 ? cardFrames + 1 : 0;
        if (cardFrames == 3) Note($"one corner shows {string.Join<IView>(" and ", cards)}");
    }

    int cardFrames;

    // ---- the day

    protected void LiveUntil(DateTime end)
    {
        while (Now < end)
        {
            var next = Timetable.SelectMany(row => Runs(row, Now)).SelectMany(run => (DateTime[])[run.Start, run.End])
                .Append(Now.Date.AddDays(1)).Where(time => time > Now + after).Append(end).Min();
            Await(next);
            if (next == end) return;
            Announced.Clear();
            Wait((before + after).TotalSeconds);
            Look(next);
        }
    }

    static IEnumerable<(DateTime Start, DateTime End)> Runs(SysCrontabActivity row, DateTime day)
    {
        if (!row.time.Contains(day.DayOfWeek == DayOfWeek.Sunday ? SundaysNumber : (uint)day.DayOfWeek)) yield break;
        var start = day.Date.AddHours(row.start_hour).AddMinutes(row.start_min);
        yield return (start, start.AddSeconds(row.last_time));
    }

    /// <summary>Waits until shortly before this.</summary>
    protected void Await(DateTime time)
    {
        Stir();
        if (!Venue.EachMinutePasses) Jump(time - before);
        while (time - before - Now is var left && left > TimeSpan.Zero)
        {
            Pass(left < minute ? left : minute);
            Stir();
        }
    }

    protected void Jump(DateTime time) => Order($"clock {time:HH:mm:ss}");

    /// <summary>Who does nothing for long is asked whether the hero should go hunting.</summary>
    void Stir()
    {
        HoldKeys(Now.Minute % 2 == 0 ? Key.Left : Key.Right);
        Frames(5);
        HoldKeys();
    }

    void Look(DateTime moment)
    {
        bool any = Timetable.Exists(row => Runs(row, Now).Any(run => run.Start <= Now && Now < run.End));
        if (!any && Screen.Shows($"{News}/hhhd")) Note("the button of the timed activities has a red dot, and none runs");
        if (any && !Screen.Shows(News)) Note("no button tells of the activity that runs");
        if (moment == moment.Date)
        {
            LookAtButtons();
            Travel(Maps.Sunmeadow);
        }
        foreach (var row in Timetable)
        {
            var (start, end) = Runs(row, Now).FirstOrDefault();
            bool runs = start <= Now && Now < end;
            int state = ExperienceMode.GetActivityState(row.key), due = runs ? ExperienceMode.Running : Now < start ? ExperienceMode.Announced : ExperienceMode.Over;
            if (state != due) Note($"{row.name} has state {state} and not {due}");
            if (start == moment && !Announced.Contains(row.key)) Note($"{row.name} was not announced");
            if (start == moment && joined.Add(row.key)) Join(row, end);
        }
    }

    /// <summary>Each great event has its button as long as it is open to the hero, alone or in a group.</summary>
    protected void LookAtButtons()
    {
        if (MapParser.Instance.MapId != Maps.Town) Travel(Maps.Town);
        // The gift of the day comes by itself.
        Wait(5);
        CloseAll();
        Picture($"{Now:MMM d}");
        foreach (var (name, button) in buttons)
        {
            bool runs = Venue.Home.Ask(world => world.Feature<EventDays>()[name].IsOpenTo(world.Heroes.Find(Me.Id)!));
            if (runs != Offers(button)) Note($"{name} {(runs ? "runs" : "does not run")}, and its button says otherwise");
        }
    }

    bool Offers(string button)
    {
        if (Screen.ShowsNamed(button)) return true;
        if (GroupOf(button) is not { } group) return false;
        new UIHand(group).Tap();
        Wait(0.5);
        bool shows = Screen.ShowsNamed(button);
        new UIHand(group).Tap();
        Wait(0.5);
        return shows;
    }

    void Join(SysCrontabActivity row, DateTime end) => TakePart(row.name, () =>
    {
        Join(row);
        Picture($"{row.name}, {Now:ddd HH-mm}");
        Await(end);
        Wait(10);
    });

    /// <summary>Does something to its end. Then the hero is free again, and nothing is left of it.</summary>
    protected void TakePart(string name, Action act)
    {
        var buttons = Buttons();
        try
        {
            act();
            Until(IsFree, () => $"the hero is free; there is {ViewManager.Topmost()} on map {MapParser.Instance.MapId}", seconds: 60);
        }
        catch (JourneyException stop)
        {
            Note($"{name}: {stop.Message}");
            CloseAll();
        }
        if (MapParser.Instance.MapId != Maps.Sunmeadow) Travel(Maps.Sunmeadow);
        string[] left = [.. Buttons().Except(buttons)];
        if (left.Length > 0) Note($"{name} has left {string.Join(", ", left)}");
    }

    /// <summary>What the main screen offers to be tapped, but for the functions, which may be folded away.</summary>
    static HashSet<string> Buttons() =>
    [
        .. Screen.Window.AllBelow<UICollider>().Where(one => one.IsActiveAndEnabled && one.Owner.GetAbove<UIScrollView>() == null)
            .Select(one => $"{one.Owner}").Where(name => !name.Contains("/topright/")),
    ];

    /// <summary>Follows the hub to an activity that runs.</summary>
    protected void Join(SysCrontabActivity row)
    {
        Entry(OpenTimedPage(), row.key).Button("Join").Tap();
        if (doors.TryGetValue(row.id, out string? door))
        {
            See(door);
            Wait(1);
            Anywhere.Button(door).Tap();
            Wait(1);
            if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("").Ok();
        }
        // Behind a door may be one of several maps.
        Until(() => Stands() && (door != null ? MapParser.Instance.MapId != Maps.Sunmeadow : row.map.Contains(MapParser.Instance.MapId)),
            $"{row.name} leads to its map");
        Wait(3);
    }

    /// <summary>Closes what has opened, one after the other.</summary>
    protected void CloseAll() => Until(() =>
    {
        if (ViewManager.Topmost() is null) return true;
        Press(Key.Escape);
        Frames(20);
        return false;
    }, () => $"all windows can be closed; there is {ViewManager.Topmost()}", seconds: 60);

    bool IsFree()
    {
        CloseAll();
        return ViewManager.Topmost() is null && Stands() && (MapParser.Instance.IsCommonMap() || MapParser.Instance.MapId == GuildLand);
    }
}
