/*
 * Plays one story three times in the running game and judges the last play. Each play passes
 * through loading, the wait for the first action, and the actions themselves; the loops advance
 * the game frame by frame and watch the story singletons for the next phase.
 */
using System.Diagnostics;
using Realm.Engine;
using Realm.Game.Modules.Story.Playing;

namespace Realm.Bench;

/// <summary>A story of the town, in the real game.</summary>
public static class Stories
{
    const string Story = "tale";
    const int Warming = 150, Plays = 3, MostFrames = 1;
    const double FrameBudget = 16;

    [Bench("stories", "frames from the load of a story to its first action, and the slowest frame while it plays")]
    public static bool Measure()
    {
        Town.Enter();
        var (late, slowest) = (0, 0.0);
        for (int play = 0; play < Plays; play++)
        {
            // These frames are not timed, so work done in them stays out of the figures.
            for (int frame = 0; frame < Warming; frame++) Platform.Frame();
            // The first play compiles the code; only the last is held against the budget.
            slowest = 0;
            StoryControl.Instance.PlayStory(Story);
            while (StoryMode.Instance.IsLoadingStory) slowest = Math.Max(slowest, Frame());
            // Counts frames and drops their times. An action that is already there when loading
            // ends gives 0.
            for (late = 0; StoryActionMgr.Instance.CurAction == null; late++) Frame();
            while (StoryActionMgr.Instance.CurAction != null) slowest = Math.Max(slowest, Frame());
        }
        Console.WriteLine($"stories: starts {late} frames after its load (at most {MostFrames}), "
            + $"slowest frame {slowest:0.0} ms (at most {FrameBudget})");
        return late <= MostFrames && slowest <= FrameBudget;
    }

    static double Frame()
    {
        long start = Stopwatch.GetTimestamp();
        Platform.Frame();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
