namespace Realm.Journeys.Story;

/// <summary>The stories along the quests, each watched to its end.</summary>
public sealed class Tales : Journey
{
    protected override void Play()
    {
        Begin(level: 8);
        Tell("tale");
        Watch("Here comes Old Wick");
        Watch("Forty-one");
        Watch("only a lamp");
        Watch("first sunrise");
        Watch("Even her fox");
        Watch("ask her myself");
        Watch("Not in those clothes");
        Watch("only wanted a bed");
        Anywhere.Named("fullButton").Tap();
        Until(() => Playing == null, "a click moves the teller on", seconds: 1);
        HasControl();

        Travel(Maps.Sunmeadow);
        Tell("ambush");
        Watch("Hush");
        Watch("Blub?!");
        Watch("Nobody follows");
        Watch("Ambush!");
        Watch("My best rib");
        Watch("What has that girl");
        HasControl();
        StoryEnds("ambush_after");

        Tell("chase");
        Watch("one spark");
        Watch("Shiny");
        Until(() => Me.MountId != 0, "the hero rides");
        float from = Hero.Position.X;
        Until(() => Hero.Position.X > from + 4, "the pony runs", seconds: 3);
        Picture("the ride");
        Watch("Got you");
        Watch("not for eating");
        Watch("That was brilliant");
        StoryEnds("chase");
        HasControl();
        Until(() => AppMap.Instance.monsterList.TrueForAll(monster => monster is { NoBeFind: false, IsVisible: true }),
            "the actors have left");
        Require(Me.MountId == 0 && Hero.PetList.Count == 0, "the hero keeps what the story has lent");
    }

    void Tell(string name)
    {
        StoryControl.Instance.PlayStory(name);
        StoryBegins(name);
    }
}
