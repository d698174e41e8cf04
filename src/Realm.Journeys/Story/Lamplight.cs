/*
 * Plays the last quest to its scene at night and checks the lamp and the light in three states:
 * right after the scene, after a new sign-in, and by day. Burns looks for the flame each time it
 * is asked, while the map's phase tells night, 2, from day, 1. The talk with Warden Elsa comes
 * before the wait for morning.
 */
using Realm.Journeys.Quests;

namespace Realm.Journeys.Story;

/// <summary>The last quest ends at nightfall: the lamp is lit, burns on over the town, and the tracker names what comes next.</summary>
public sealed class Lamplight : QuestJourney
{
    const uint Last = 100130, Flame = 6201;

    /// <summary>
    /// A trap without its TrapVo compares as unequal and is passed over.
    /// </summary>
    static bool Burns => AppMap.Instance.trapList.Exists(trap => trap.TrapVo?.TrapId == Flame);

    protected override void Play()
    {
        BeginAt(Last, level: 20, Maps.Town);
        // Checked before the quest, so that the later checks prove that the scene lit the lamp.
        Require(!Burns, "the lamp burns too early");
        ClickQuest();
        Talk("Alderman Oswin");
        StoryBegins("lamplight");
        Watch("has come out, and looks up");
        Watch("nobody laughs");
        Watch("lights the Sunlamp");
        Watch("I can see everybody");
        Watch("what you look like");
        Watch("outside the window");
        StoryEnds("lamplight");
        HasControl();
        Require(Burns && MapParser.Instance.Phase == 2, "it is night, and the lamp burns");

        SignInAnew();
        Until(() => Burns, "it still burns");
        // The new sign-in must restore night and flame without playing the scene again.
        Require(Playing == null && MapParser.Instance.Phase == 2, "it is still night, and the scene does not play again");
        ClickQuest(TaskType.ZhiXian7);
        Talk("Warden Elsa", "the first night");
        Until(() => MapParser.Instance.Phase == 1 && Stands(), "it grows light", LongWay);
        HasControl();
        Until(() => Burns, "it burns by day, too");
        Actor("Pip the Lamplighter");
        See("third chapter", Tracker);
        Picture("in the morning");
    }
}
