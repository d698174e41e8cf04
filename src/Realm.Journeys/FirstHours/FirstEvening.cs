namespace Realm.Journeys.FirstHours;

/// <summary>A new character's first evening: the story from its opening to the night in which the lamp is lit, with every lesson of the tutorial.</summary>
public class FirstEvening : Evening
{
    const int NotYet = 999;
    /// <summary>The last quests of the first chapter and of the third.</summary>
    const uint ChapterEnd = 100114, LampIsLit = 100130;
    /// <summary>Comes after that.</summary>
    const uint FirstNight = 216001;

    static readonly int[] lessons = [1301, 1002, 1306, 1302, 1303, 1309, 1308, 1304, 1101, 1307, 1201];

    protected override bool FromTheBeginning => true;
    protected override (int First, int Last) Levels => (1, 20);

    protected override void PlayOn()
    {
        SignIn("Tilda");
        Until(() => MapParser.Instance.MapId == Maps.Town, "the opening leads into the town", LongWay);
        Arrive(Maps.Town);
        HasControl();
        Picture("a stranger in the town");
        var closed = FirstUses.Where(use => LevelOf(use) >= NotYet);
        Require(!closed.Any(), $"these functions never open: {string.Join(' ', closed.Select(use => use.Opens))}");
        FollowStory(ChapterEnd);
        LookIntoTheBag();
        if (Venue.IsShort) return;
        FollowStory(LampIsLit);
        if (!Quests.IsDoneTask(FirstNight)) Follow(TaskType.ZhiXian7);
        // The second chapter, too, is earned on the way.
        ClaimWholeChapter(2);
        LookIntoTheBag();

        var scripts = GuideScriptManager.Instance.scriptDict;
        var unfinished = lessons.Where(id => scripts[id].index < scripts[id].actions.Count);
        Require(!unfinished.Any(), $"these lessons never came to their end: {string.Join(' ', unfinished)}");
        Require(Ahead.Count == 0, $"these functions never opened: {string.Join(' ', Ahead.Select(use => use.Opens))}");
    }
}
