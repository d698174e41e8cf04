namespace Realm.Journeys;

// Watching stories, and skipping them.
public abstract partial class Journey
{
    const float LongestStory = 90;

    /// <summary>The story whose actions are being played.</summary>
    protected static string? Playing => StoryActionMgr.Instance.CurAction == null ? null : StoryMode.Instance.curScriptEntry?.ScriptName;

    protected void StoryBegins(string name) => Until(() => Playing == name, $"the story {name} begins", seconds: LongestStory);

    /// <summary>Watches a story up to a line, in a bubble or in the story's window, and takes its picture.</summary>
    protected void Watch(string words)
    {
        Until(() => Anywhere.Says(words), $"the story comes to \"{words}\"", seconds: LongestStory);
        Frames(Consequence);
        Picture(words);
    }

    /// <summary>Watches it to its end.</summary>
    protected void StoryEnds(string name) => Until(() => Playing != name, $"the story {name} ends", seconds: LongestStory);

    /// <summary>Clicks the button on the black bars as soon as it shows.</summary>
    protected void SkipStory(string name)
    {
        StoryBegins(name);
        var bars = Opened<BlackSlideStoryView>();
        Until(() => bars.Shows("skip"), "the story can be skipped");
        bars.Tap("skip");
        StoryEnds(name);
    }

    /// <summary>Nothing of a story is left: main screen, camera, time and keys are the player's.</summary>
    protected void HasControl()
    {
        Until(() => !MapMode.InStory && !StoryView.Instance.IsOpened && !BlackSlideStoryView.Instance.IsOpened
            && !FadeView.Instance.IsOpened && SeesButtons() && MainView.Instance.gameObject!.LocalPosition.X == 0,
            "the main screen is back");
        var camera = MapControl.Instance.MyCamera!;
        Until(() => camera.MeTransform == Hero.transform && camera.OrthographicSize == MyCamera.STANDARD_SIZE, "the camera is back");
        Require(MainView.Instance.CanOperate && !StoryMode.IsStopAI && Platform.Clocks.Scale == 1,
            "something of the story still holds the player");
    }
}
