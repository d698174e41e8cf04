using Realm.Journeys.Forging;
using Realm.Journeys.Quests;

namespace Realm.Journeys.FirstHours;

/// <summary>
/// A new character's first evening: the story from its opening to its last quest, with every lesson of the tutorial, and without any order.
/// Each function is tried as soon as it opens, with what has been earned by then. If it fails, something has become too hard, too dear or
/// too crowded for a beginner: tune that.
/// </summary>
public sealed class FirstEvening : Newcomer
{
    const int TargetsAChapter = 6, LongestDelay = 1, AlmostFull = 45, Closed = 999;
    /// <summary>The last quest of the first chapter.</summary>
    const uint ChapterEnd = 100114;
    /// <summary>Comes after the story.</summary>
    const uint FirstNight = 216001;

    static readonly int[] lessons = [1301, 1002, 1306, 1302, 1303, 1309, 1308, 1304, 1101, 1307, 1201];

    readonly List<IFirstUse> ahead = [.. typeof(IFirstUse).Assembly.GetTypes()
        .Where(type => type.IsAssignableTo(typeof(IFirstUse)) && !type.IsInterface).Select(type => (IFirstUse)Activator.CreateInstance(type)!)];

    protected override bool FromTheBeginning => true;

    protected override void Play()
    {
        SignIn("Tilda");
        Until(() => MapParser.Instance.MapId == Maps.Town, "the opening leads into the town", LongWay);
        Arrive(Maps.Town);
        HasControl();
        Picture("a stranger in the town");
        double began = Platform.Clocks.Game;
        while (Quests.CurrentMainTaskVo is { } quest && !(Venue.IsShort && quest.TaskId > ChapterEnd))
        {
            Follow(TaskType.Main);
            TryWhatIsNew();
        }
        Picture($"{(Platform.Clocks.Game - began) / 60:0} minutes, level {Grown:0.0}");
        if (Venue.IsShort) return;
        if (!Quests.IsDoneTask(FirstNight)) Follow(TaskType.ZhiXian7);

        // The second chapter, too, is earned on the way.
        Rest();
        Screen.Named("btn_vip").Tap();
        for (int claims = 0; claims <= TargetsAChapter; claims++) ClaimChapter();
        Expect(() => (int)Me.vip, 2);

        var scripts = GuideScriptManager.Instance.scriptDict;
        var unfinished = lessons.Where(id => scripts[id].index < scripts[id].actions.Count);
        Require(!unfinished.Any(), $"these lessons never came to their end: {string.Join(' ', unfinished)}");
        // Those of later levels have a journey of their own each, which begins there.
        var missed = ahead.Where(use => LevelOf(use) >= Closed);
        Require(!missed.Any(), $"these functions never open: {string.Join(' ', missed.Select(use => use.Opens))}");
    }

    /// <summary>One at a time, and before the next levels have gone by.</summary>
    void TryWhatIsNew()
    {
        while (ahead.Where(use => LevelOf(use) <= Me.Level).MinBy(LevelOf) is { } news)
        {
            int level = LevelOf(news);
            Require(Me.Level - level <= LongestDelay, $"the hero has reached level {Me.Level} before it could try function {news.Opens} of level {level}");
            Require(ahead.Count(use => LevelOf(use) == level) == 1, $"function {news.Opens} does not open alone at level {level}");
            ahead.Remove(news);
            Rest();
            // Rewards need room.
            if (GoodsMode.Instance.AllDic.Count > AlmostFull && TryRecycling.Spare > 0) Include(new TryRecycling { KeepsBetter = false });
            double began = Platform.Clocks.Game;
            Include((Journey)news);
            Rest();
            Picture($"{news.GetType().Name} of level {level}: {Platform.Clocks.Game - began:0} s, level {Grown:0.0}");
        }
    }

    static int LevelOf(IFirstUse use) => OpenLevelLimitManager.GetOpenLevel(use.Opens);
}
