namespace Realm.Journeys.Story;

/// <summary>The story dungeon: scenes at its start and around its boss.</summary>
public sealed class LamplessVault : Journey
{
    const uint Vault = 20010;

    protected override void Play()
    {
        Begin(level: 17, map: Maps.Emberwood);
        Order($"go {Vault}");
        SkipStory("vault_gate");
        HasControl();
        Order("kill");
        Asked("too strong").Ok();
        Arrive(Maps.Emberwood);
        Require(!Hero.IsDie, "the hero comes out dead");

        Order($"go {Vault}");
        StoryBegins("vault_gate");
        Watch("under the roots");
        Watch("Look at all these lamps");
        Watch("drill book");
        SkipStory("vault_gate");
        HasControl();
        Picture("a skip gives control back");

        FightUntil("vault_door");
        Watch("MY guardroom");
        StoryBegins("vault_captain");
        Watch("of the Emberwood Watch");
        Watch("send a candle");
        StoryEnds("vault_captain");
        HasControl();
        Order("hp 500");
        Watch("A potion");
        Order("hp 9999");

        FightUntil("vault_rally");
        Watch("since I had skin");
        FightUntil("vault_end");
        Watch("I yield");
        Watch("hide the stone");
        Watch("very obedient");
        StoryEnds("vault_end");
        Arrive(Maps.Emberwood);
        HasControl();
    }

    void FightUntil(string story)
    {
        Until(() => !MapMode.InStory, "the last scene is over");
        Fight(() => MapMode.InStory);
        StoryBegins(story);
    }
}
