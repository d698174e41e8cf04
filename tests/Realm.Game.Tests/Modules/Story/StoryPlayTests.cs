/*
 * Plays short stories written as strings and checks that the world is the player's again
 * afterwards, however the story ended. Play turns the strings into the XML of a story file, starts
 * a level-up story through StoryControl and puts that XML in place of the file being loaded;
 * StoryActionMgr then runs the actions frame by frame. The field closed counts how often a story
 * has called back. AssertFree is the common check at the end, covering the callback count, story
 * flags, clock, windows, hero and camera.
 */
using System.Text;
using System.Xml.Linq;
using Realm.Engine.Packages;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Modules.Story;

/// <summary>Scripts that no sample story has, and the ways out of a story.</summary>
public sealed class StoryPlayTests : WorldTest
{
    /// <summary>
    /// Long is a sleep that no test sits through: it holds a story at a known place until the test
    /// ends it.
    /// </summary>
    const string Bars = "blackside a1=0.1 a2=0.1", Window = "funAction a1=ShowStoryHideMain", Long = "sleep a1=99";

    int closed;

    public StoryPlayTests()
    {
        // The player must be in the world before a story starts, and a second is left for things
        // to settle.
        Arrive();
        Seconds(1);
    }

    static StoryActionMgr Runner => StoryActionMgr.Instance;
    static MeDisplay Hero => AppMap.Instance.me!;

    /// <summary>Plays actions, each written "keyword name=value …", as if they were the file of a story.</summary>
    void Play(params string[] actions)
    {
        // "sleep a1=5" becomes a d element with act "sleep" and a1 "5". Spaces part the words, so
        // a value cannot contain one.
        var script = new XElement("root",
            actions.Select(action => action.Split(' ')).Select(words => new XElement("d", new XElement("act", words[0]),
            words[1..].Select(word => word.Split('=')).Select(pair => new XElement(pair[0], pair[1])))));
        var mode = StoryMode.Instance;
        // An entry without conditions is added so that there is a level-up story to play; its own
        // file is not used.
        mode.ScriptEntryList.Add(new ScriptLevelUpEntry { ScriptName = "vault_hurt" });
        Assert.True(StoryControl.Instance.PlayLevelUpStory(() =>
        {
            closed++;
            // As the callers in a dungeon do.
            MapMode.InStory = false;
        }));
        // The newest coroutine is the load that has just begun. It is stopped so that the real
        // file cannot arrive after the text given here, and nothing may start another coroutine
        // between the two calls.
        CoroutineManager.StopCoroutine(CoroutineManager.Tasks[^1]);
        mode.ScriptLoaded(new FileData("story", Encoding.UTF8.GetBytes(script.ToString())));
    }

    [Fact]
    public void A_story_waits_for_the_skill_that_it_teaches_and_goes_on_when_that_comes()
    {
        Play(Bars, "learnSkill a1=10301,20301,30301 a2=2");
        Seconds(4);
        // After four seconds the story must still stand at this action; it is the new level, not
        // time, that brings the skill and lets the story end.
        Assert.IsType<LearnSkillAction>(Runner.CurAction);
        Server.World.Console.Run("level 4");
        Seconds(1);
        Assert.Equal((1, false), (closed, MapMode.InStory));
    }

    void AssertFree(int callbacks = 1)
    {
        Seconds(1);
        Assert.Equal((callbacks, false, false, 1f), (closed, MapMode.InStory, StoryMode.IsStopAI, Platform.Clocks.Scale));
        Assert.False(StoryView.Instance.IsOpened || BlackSlideStoryView.Instance.IsOpened || StoryPetView.Instance.IsOpened);
        // After signing out there is no main view or hero to look at, so the check ends here. In
        // the other cases the main view must be back at its place and the camera on the hero.
        if (callbacks == 0) return;
        Assert.True(MainView.Instance is { CanOperate: true, gameObject: { ActiveInTree: true, LocalPosition.X: 0 } } && Hero.IsVisible);
        Assert.Same(Hero.transform, MapControl.Instance.MyCamera!.MeTransform);
    }

    /// <summary>
    /// Actions that cannot be carried out, for want of an actor, a key or a readable number, must
    /// take no time at all. Elsewhere the parts add up: the full effect takes 0.5 + 1 + 0.5 = 2
    /// seconds.
    /// </summary>
    [Theory]
    [InlineData("talk a1=nobody a3=Hello a4=5", 0)]
    [InlineData("talk_head a1=-2 a2=Hello a3=5", 0)]
    [InlineData("normalMove a1=nobody a7=5", 0)]
    [InlineData("normalMove a1=-1 a7=5 a10=unknown", 0)]
    [InlineData("lineMove id=-1 speed=0 targetX=90 targetY=9", 0)]
    [InlineData("movie key=0", 0)]
    [InlineData("movie key=77", 0)]
    [InlineData("effect a1=77 a2=1,1", 0)]
    [InlineData("sleep a1=soon", 0)]
    [InlineData("Sleep a1=5", 0)]
    [InlineData("sleep a1=5 block=True", 0)]
    [InlineData("freeze a1=-1 a2=1", 1)]
    [InlineData("freeze a1=-1 a2=9 a3=Now a4=90,9", 1.7)]
    [InlineData("model_zoom duration=1", 1)]
    [InlineData("aside text=Hello", 2)]
    [InlineData("subtitle text=Hello duration=1", 1)]
    [InlineData("emotion a1=-1 a3=Hello a4=1 key=001", 1)]
    [InlineData("full_effect key=white fadeIn=0.5 duration=1 fadeOut=0.5", 2)]
    [InlineData("slow a1=0.5 a2=1", 2)]
    [InlineData("showpic a1=dark a2=1 a3=Night", 2.9)]
    [InlineData("move a1=-1 a3=90,35", 20)]
    public void No_action_holds_a_story_beyond_its_time(string action, double seconds)
    {
        // Measured on the real clock, because some actions change the speed of the game clock: the
        // slow row has a2=1 at a1=0.5 and takes 2 real seconds.
        double start = Platform.Clocks.Real;
        Play(action);
        Until(() => closed > 0, "the story ends", 700);
        Assert.InRange(Platform.Clocks.Real - start, seconds - 0.05, seconds + 0.3);
        AssertFree();
    }

    [Theory]
    [InlineData("skip", 1)]
    [InlineData("map", 1)]
    [InlineData("link", 1)]
    [InlineData("logout", 0)]
    public void Every_way_out_gives_the_game_back(string way, int callbacks)
    {
        // The script's move changes the hero's speed, so the old value is kept for comparison.
        float speed = Hero.MoveSpeed;
        // The actions that would close the note and start the AI again stand behind the long
        // sleep, so the way out itself has to undo what came before it.
        Play(Bars, Window, "UI a1=note a2=Some.Where.StoryPetView a3=true", "create a1=npc a2=guest a3=1001 a5=95,9", "cam_move a1=guest",
            "move a1=-1 a3=10,9 a7=1 block=true", "stopAI", Long, "UI a1=note a3=false", "startAI");
        Until(() => Runner.CurAction is SleepAction, "the story stands");
        Seconds(1);
        Assert.True(StoryPetView.Instance.IsOpened && !MainView.Instance.CanOperate);
        switch (way)
        {
            case "skip": Opened<BlackSlideStoryView>().Tap("skip"); break;
            case "map": MapMode.Instance.write_4_1(10002, true, 0, 0, 0, null); break;
            case "link": MapMode.Instance.ApplySceneInfo(); break;
            default: AppNet.main.ClearData(true); break;
        }
        // Leaving may take some frames, so the test waits for the story flag before it checks the
        // rest.
        Until(() => !MapMode.InStory, "the story is over");
        AssertFree(callbacks);
        // Signing out has no callback and leaves no hero whose speed could be compared.
        if (callbacks > 0) Assert.Equal(speed, Hero.MoveSpeed);
    }

    [Fact]
    public void A_skip_plays_what_follows_the_bars()
    {
        Play(Bars, "create a1=monster a2=guest a3=11001 a5=95,9", Long, "synStory a1=7", "cgend", "remove a1=guest", "synStory a1=8");
        Until(() => Runner.CurAction is SleepAction, "the story stands");
        Assert.Single(AppMap.Instance.monsterList);
        Runner.SkipCG();
        // A skip goes straight to cgend and does not end the story there: the remove action behind
        // it still has to play, or the monster would stay on the map.
        Assert.IsType<CGEndAction>(Runner.CurAction);
        AssertFree();
        Assert.Empty(AppMap.Instance.monsterList);
    }

    [Fact]
    public void A_skip_puts_away_what_stands_on_the_screen()
    {
        // The action that hides the picture lies before cgend, in the stretch that is passed over,
        // so the skip must clear the label itself.
        Play(Bars, "showui a1=promise a2=Promised a4=10,9", Long, "hideui a1=promise", "cgend");
        Until(() => Runner.CurAction is SleepAction, "the story stands");
        Assert.True(IsPromised());
        Runner.SkipCG();
        AssertFree();
        Assert.False(IsPromised());

        // The whole scene is searched by the label's text, so it does not matter which window
        // holds it.
        static bool IsPromised() => Platform.Scene.Root.AllBelow<UILabel>().Exists(static label => label.text == "Promised");
    }

    [Fact]
    public void A_play_during_a_load_is_refused_and_one_that_replaces_a_story_calls_both_back()
    {
        Play(Long);
        int other = 0;
        // This request replaces the running story and starts a load; the two after it arrive
        // during that load and are refused. Had the refused callback run, other would be 11 and
        // not 1.
        Assert.True(StoryControl.Instance.PlayLevelUpStory(() => other++));
        Assert.False(StoryControl.Instance.PlayLevelUpStory(() => other += 10));
        Assert.False(StoryControl.Instance.PlayStory("chase"));
        AssertFree();
        Assert.Equal(1, other);
    }

    [Fact]
    public void A_story_that_is_asked_for_in_a_story_waits_once_for_its_level()
    {
        const string later = "funAction a1=playStory a2=vault_hurt a3=2";
        // The same story is asked for twice, with a3=2 as its level. It must not play yet, and
        // later it must play once.
        Play(later, later);
        AssertFree();
        Assert.Null(Runner.CurAction);
        Me.Level = 2;
        Until(() => Runner.CurAction is TalkAction, "the story plays");
        Until(() => Runner.CurAction == null, "it ends");
        // A second copy left in the queue would begin in this second.
        Seconds(1);
        Assert.Null(Runner.CurAction);
    }

    /// <summary>
    /// The first throw has 3 and 4, a speed of 5; a8=1000 adds 1, and the 6 points up at 90 degrees
    /// and back at 180. Without an angle the result is 3 + 3/4 = 3.75 and 4 + 4/3 = 5.33.
    /// </summary>
    [Theory]
    [InlineData("a9=90", 0, 6)]
    [InlineData("a9=180", -6, 0)]
    [InlineData("a5=0", 3.75, 5.33)]
    public void A_throw_goes_on_from_an_earlier_one(string turn, double vx, double vy)
    {
        Play("normalMove a2=first a3=3000 a4=4000 a7=0.1", $"normalMove a2=second a7=0.1 a8=1000 a10=first {turn}");
        Until(() => closed > 0, "the story ends");
        // The action can still be found by its a2 name after the story has ended.
        var second = StoryMode.Instance.GetNormalMoveAction("second")!;
        Assert.Equal((vx, vy), (Math.Round(second.vx, 2), Math.Round(second.vy, 2)));
    }

    [Fact]
    public void The_name_of_the_player_is_no_markup()
    {
        Me.Name = "[b]Ann";
        // The [b] in the name must be shown as typed, while the leading /001 of the script's text
        // does not appear.
        Play("talk_head a1=-1 a2=/001Hello,[playername]! a3=5");
        Assert.Equal("Hello,[b]Ann!", Hero.SpeakLabel!.plainText);
    }

    [Fact]
    public void A_forced_stop_ends_the_opening_once()
    {
        // The opening mutes the scene, so the volume is noted beforehand to see that it comes
        // back.
        float volume = SoundMgr.Instance.SceneVolumn;
        StoryView.Instance.ShowIntroduce(() => closed++);
        Opened<StoryView>();
        Assert.Equal(0, SoundMgr.Instance.SceneVolumn);
        StoryMode.Instance.DataUpdate(StoryMode.FORCE_STOP_STORY);
        // The long wait gives the opening's normal end time to come as well; closed would then be
        // 2.
        Seconds(25);
        AssertFree();
        Assert.Equal((false, volume), (StoryMode.Instance.IsShowingIntroduce, SoundMgr.Instance.SceneVolumn));
    }

    [Fact]
    public void Keys_rest_in_a_story_unless_a_guide_teaches_steering()
    {
        Play(Long);
        Assert.True(StoryMode.HoldsPlayer);
        // The guide to steering needs the keys, so its id alone lifts the hold although the story
        // is still running.
        GuideModel.Instance.CurGuideId = GuideModel.GUIDE_AHEAD_JUMP1;
        Assert.False(StoryMode.HoldsPlayer);
    }

    [Fact]
    public void The_quest_that_waits_for_a_picture_is_forgotten_with_it()
    {
        Play("showpic a1=dark a2=0.1");
        // Set while the picture is on show; the end of the story must put it back to 0, or the
        // quest would stay pending.
        FadeView.Instance.TaskId = 100101;
        Until(() => closed > 0, "the story ends", 700);
        Assert.Equal(0u, FadeView.Instance.TaskId);
    }

    [Fact]
    public void The_sample_stories_hold_every_action()
    {
        // The sample files are read from the install folder, so this test needs the packages to be
        // there.
        var files = new PackageFiles(PackageFiles.FindInstall());
        var used = StoryMode.Instance.ScriptEntryList.Select(entry => files.Open($"Xml/Story/{entry.ScriptName}").Load<FileData>().Bytes)
            .SelectMany(bytes => XDocument.Load(new MemoryStream(bytes)).Descendants("act"))
                .Select(act => StoryFactory.GetAction(act.Value)!.GetType());
        // Abstract bases are left out. A new action class fails here until a sample story uses it.
        Assert.Empty(typeof(BaseAction).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(BaseAction)) && !type.IsAbstract)
            .Except(used));
    }
}
