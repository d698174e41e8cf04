/*
 * Watches three stories in turn: "tale" and "ambush" begin from a talk on a quest, "chase" is
 * started directly. Between them the quest is set by order, and control must have returned to the
 * hero before the next one. After the chase, whatever the story changed for its own use must be
 * undone.
 */
using Realm.Journeys.Quests;

namespace Realm.Journeys.Story;

/// <summary>The stories along the quests, each watched to its end.</summary>
public sealed class Tales : QuestJourney
{
    protected override void Play()
    {
        BeginAt(100102, level: 8, Maps.Town);
        ClickQuest();
        Talk("Alderman Oswin");
        StoryBegins("tale");
        Watch("Here comes Old Wick");
        Watch("Forty-one");
        Watch("only a lamp");
        Watch("first sunrise");
        Watch("Even her fox");
        Watch("ask her myself");
        Watch("Not in those clothes");
        Watch("only wanted a bed");
        Anywhere.Named("fullButton").Tap();
        // The limit of one second tells the click's effect from a line that merely runs out.
        Until(() => Playing == null, "a click moves the teller on", seconds: 1);
        Talk("Smith Bram", "questing goes on after the story");
        // The story must not hold up the quests: the next one has to be reached.
        Reaches(100103);
        Order("quest end");
        HasControl();

        Travel(Maps.Sunmeadow);
        Order("quest 100105");
        ClickQuest();
        Talk("Scout Linnea");
        StoryBegins("ambush");
        Watch("Hush");
        Watch("Blub?!");
        Watch("Nobody follows");
        Watch("Ambush!");
        Watch("My best rib");
        Watch("What has that girl");
        StoryEnds("ambush");
        Reaches(100106);
        Order("quest end");
        HasControl();

        // Pip has come out of her hiding place.
        Order("quest 100112");
        StoryControl.Instance.PlayStory("chase");
        StoryBegins("chase");
        Watch("one spark");
        Watch("Shiny");
        Until(() => Me.MountId != 0, "the hero rides");
        // Taken only once the hero is mounted, so the distance belongs to the ride: from 20, say,
        // he must pass 24 within three seconds.
        float from = Hero.Position.X;
        Until(() => Hero.Position.X > from + 4, "the pony runs", seconds: 3);
        Picture("the ride");
        Watch("Got you");
        Watch("not for eating");
        Watch("That was brilliant");
        StoryEnds("chase");
        HasControl();
        // One monster that is hidden or cannot be found keeps this waiting; an empty list passes
        // at once.
        Until(() => AppMap.Instance.monsterList.TrueForAll(monster => monster is { NoBeFind: false, IsVisible: true }),
            "the actors have left");
        // Mount and pets must both be gone, as the hero had neither of his own.
        Require(Me.MountId == 0 && Hero.PetList.Count == 0, "the hero keeps what the story has lent");
    }
}
