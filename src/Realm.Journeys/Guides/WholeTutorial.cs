/*
 * Plays the story by looking at the game again and again and doing at most one thing each turn. A
 * guide is obeyed first, then a talk is answered, and only after three seconds of stillness is the
 * quest clicked again. It ends at a fixed quest once no guide is running, and then checks that the
 * chase was played and each listed lesson reached its last step.
 */
using Realm.Journeys.Quests;

namespace Realm.Journeys.Guides;

/// <summary>A newcomer who does as told meets each lesson in its place in the story, and none cuts another short.</summary>
public sealed class WholeTutorial : QuestJourney
{
    const uint AfterTheTonic = 100116;
    const double Idle = 3, LongestQuest = 300;

    static readonly int[] lessons = [1301, 1002, 1306, 1302, 1303, 1304, 1101];

    protected override void Play()
    {
        BeginAt(100101, level: 1, Maps.Town);
        Order("guides on");
        var (quest, began, place, moved) = (0u, 0.0, Hero.Position, 0.0);
        bool chased = false;
        while (Quests.GetMainTaskId() < AfterTheTonic || GuideScriptManager.IsInGuide)
        {
            double now = Platform.Clocks.Game;
            // A new quest restarts the clock, so the limit of 300 seconds holds for each quest and
            // not for the whole story.
            if (quest != Quests.GetMainTaskId()) (quest, began) = (Quests.GetMainTaskId(), now);
            Require(now - began < LongestQuest, $"quest {quest} never ends: {Anywhere.Reading()}");
            if (!TakesClicks || Hero.Position != place || Hero.IsHalfAI || GuideScriptManager.IsInGuide) moved = now;
            chased |= Playing == "chase";
            if (Stands()) place = Hero.Position;

            if (GuideScriptManager.IsInGuide) ObeyGuide();
            else if (NpcDialogView.Instance.IsOpened) Press(Key.Enter);
            else if (now - moved < Idle) Frames(1);
            else
            {
                moved = now;
                if (ViewManager.Topmost() != null) Press(Key.Escape);
                else if (Quests.CurrentMainTaskVo is { CanTake: false } ahead) Level(ahead.Level);
                else ClickQuest();
            }
        }
        Require(chased, "no guide has played the chase");
        var scripts = GuideScriptManager.Instance.scriptDict;
        var unfinished = lessons.Where(id => scripts[id].index < scripts[id].actions.Count);
        Require(!unfinished.Any(), $"these lessons never came to their end: {string.Join(' ', unfinished)}");
    }
}
