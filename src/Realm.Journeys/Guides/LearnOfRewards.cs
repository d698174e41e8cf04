namespace Realm.Journeys.Guides;

/// <summary>Flicker leads to the chapters, where every target can be claimed at once; at the next level the rewards are explained when they have their button.</summary>
public sealed class LearnOfRewards : Journey
{
    protected override void Play()
    {
        Begin(level: 5);
        Order("chapter");
        WatchesFlights = true;
        Order("guides on");
        Order("level 6");
        GuideSays("written in chapters");
        ObeyGuide();
        GuideSays("reached already");
        ObeyGuide();
        GuideSays("Claim them all");
        var window = Opened<ChapterView>();
        int claimed = ChapterMode.Instance.overNum;
        window.Tap("go/task/scrollview/grid/0/btn");
        Until(() => ChapterMode.Instance.overNum > claimed, "the next one is claimed with one click");
        Close<ChapterView>();
        Until(() => !FunOpenMgr.Instance.IsUnderWay, "what opened before has landed");

        Order("level 7");
        Until(() => Screen.Shows("funOpen/flyIcon") && Screen.Text("funOpen/container/name") == "Rewards", "the rewards open");
        GuideSays("for you up here");
    }
}
