namespace Realm.Journeys.Quests;

/// <summary>The story from the opening to its last quest, with every lesson of the tutorial in its place, and without any order.</summary>
public sealed class WholeStory : Newcomer
{
    const int TargetsAChapter = 6;

    static readonly int[] lessons = [1301, 1002, 1306, 1302, 1303, 1304, 1101, 1201];

    protected override bool FromTheBeginning => true;

    protected override void Play()
    {
        SignIn("Tilda");
        Until(() => MapParser.Instance.MapId == Maps.Town, "the opening leads into the town", LongWay);
        Arrive(Maps.Town);
        HasControl();
        Picture("a stranger in the town");
        while (Quests.CurrentMainTaskVo != null) Follow(TaskType.Main);
        Follow(TaskType.ZhiXian7);

        // The second chapter, too, is earned on the way.
        Rest();
        Screen.Named("btn_vip").Tap();
        for (int claims = 0; claims <= TargetsAChapter; claims++) ClaimChapter();
        Expect(() => (int)Me.vip, 2);

        var scripts = GuideScriptManager.Instance.scriptDict;
        var unfinished = lessons.Where(id => scripts[id].index < scripts[id].actions.Count);
        Require(!unfinished.Any(), $"these lessons never came to their end: {string.Join(' ', unfinished)}");
    }
}
