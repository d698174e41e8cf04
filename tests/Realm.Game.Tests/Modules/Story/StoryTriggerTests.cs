/*
 * Loads small trigger tables written as XML into StoryMode and checks which story, if any, an
 * event then finds. Row writes one trigger element, Table wraps the rows and hands them over as
 * UTF-8 bytes, and the tests then ask StoryMode directly or raise the event through StoryControl.
 * Both are shared instances, so a table or a running story can outlast the statement that began
 * it, and the tests wait for a story to end or load where the next step depends on it.
 */
using System.Text;
using Realm.Engine.Packages;

namespace Realm.Game.Tests.Modules.Story;

/// <summary>Which row of the trigger table answers an event.</summary>
public sealed class StoryTriggerTests : WorldTest
{
    static StoryControl Stories => StoryControl.Instance;

    static void Table(params string[] triggers) =>
        StoryMode.Instance.ScriptTemplateLoaded(new FileData("t",
            Encoding.UTF8.GetBytes($"<triggerTable>{string.Concat(triggers)}</triggerTable>")));

    /// <summary>
    /// Each condition is the raw attribute text of one condition element, so "sceneId='7'
    /// comparator='&gt;=' value='10'" can carry several attributes at once.
    /// </summary>
    static string Row(string type, string name, params string[] conditions) =>
        $"<trigger type='{type}' scriptName='{name}'>{string.Concat(conditions.Select(one => $"<condition {one}/>"))}</trigger>";

    [Theory]
    [InlineData(9, "7", "early")]
    [InlineData(10, "7", "late")]
    [InlineData(10, "5", null)]
    [InlineData(10, "12", null)]
    public void The_last_row_that_fits_plays(int level, string scene, string? story)
    {
        // Scene 7 at level 10 fits both "early" and "late", and the later row wins; at level 9
        // only "early" is left. Scene 5 finds nothing, since the second sceneId of "early" is the
        // one that has to match. "Enter_scene" stands after "late" and would win if case did not
        // count, and '0012' does not match 12 because ids are compared as text.
        Table(Row("enter_scene", "early", "sceneId='5'", "sceneId='7'"),
            Row("enter_scene", "late", "sceneId='7' comparator='>=' value='10'"),
            Row("exit_scene", "other kind", "sceneId='7'"), Row("Enter_scene", "no kind", "sceneId='7'"),
                Row("enter_scene", "text", "sceneId='0012'"));
        Me.Level = (ushort)level;
        Assert.Equal(story, StoryMode.Instance.StoryExits(new ScriptEnterSceneEntry { SceneId = scene })?.ScriptName);
    }

    [Theory]
    [InlineData("<trigger type='born' scriptName='bad'/>")]
    [InlineData("<trigger type='level_up' scriptName='bad' repeat='yes'/>")]
    [InlineData("<trigger type='hero_arrive_area' scriptName='bad'><condition sceneId='1' value='[1|2]'/></trigger>")]
    public void A_bad_row_ends_the_reading(string bad)
    {
        Table(Row("level_up", "before"), bad, Row("level_up", "after"));
        // The empty table shows that loading no rows leaves the earlier "before" in the list.
        Table();
        Assert.Equal(["before"], StoryMode.Instance.ScriptEntryList.Select(entry => entry.ScriptName));
    }

    [Fact]
    public void The_events_that_nothing_raises_yet_find_their_stories()
    {
        const string story = "vault_hurt";
        Arrive();
        // Order type 2 is what the marriage_start2 row answers; the marriage_start1 row loaded
        // first in the loop has to stay silent.
        MarryMode.Instance.MarryWeddingStateMsg = new() { orderType = 2 };
        (string Row, Func<bool> Event)[] events =
        [
            (Row("exit_scene", story, "sceneId='3'"), () => Stories.PlayExitSceneStory(3, null)),
            (Row("level_up", story), () => Stories.PlayLevelUpStory(null)),
            (Row("first_pet", story), Stories.PlayFirstPetStory),
            (Row("marriage_start2", story, "sceneId='0'"), () => Stories.MarryStart(null)),
            (Row("fight_stage", story, "sceneId='1' stageId='2' monsterId='3'"), () => Stories.PlayFightStageStory(1, 2, 3, null)),
        ];
        foreach (var (row, raise) in events)
        {
            Table(Row("marriage_start1", story, "sceneId='0'"));
            Assert.False(raise(), row);
            Table(row);
            Assert.True(raise(), row);
            // A story that still loads or plays would disturb the next event, so each round waits
            // for its end; the row serves as the message that names the failing case.
            Until(() => !MapMode.InStory && !StoryMode.Instance.IsLoadingStory, row);
        }
    }

    [Fact]
    public void An_area_has_its_story_once_for_each_character()
    {
        Arrive();
        // Row has no parameter for repeat, so it is put in by replacing text. The value gives two
        // corners: 20.01 lies just outside, 20 and 10 lie on the edge and count as inside, and the
        // 99 is not held against the area. Even with repeat='true' the story is refused the second
        // time, until ClearPlayerPrefs forgets it.
        Table(Row("hero_arrive_area", "vault_hurt", "sceneId='1' value='[10, 10|20, 20]'").Replace("<trigger ", "<trigger repeat='true' "));
        Assert.False(Stories.PlayHeroArriveStory(1, 20.01f, 15, 0, null));
        Assert.True(Stories.PlayHeroArriveStory(1, 20, 10, 99, null));
        Until(() => !StoryMode.Instance.IsLoadingStory, "the story is there");
        Assert.False(Stories.PlayHeroArriveStory(1, 20, 10, 99, null));
        Stories.ClearPlayerPrefs();
        Assert.True(Stories.PlayHeroArriveStory(1, 20, 10, 99, null));
    }
}
