using Realm.Game.Scene.Control;
using Realm.Journeys.Quests;

namespace Realm.Journeys.Story;

/// <summary>A quest leads into the story dungeon, with scenes at its start and around its boss, and hands itself in.</summary>
public sealed class LamplessVault : QuestJourney
{
    const uint Vault = 20010, Quest = 100121, Captain = 11039;

    protected override void Play()
    {
        BeginAt(Quest, level: 17, Maps.Emberwood);
        ClickQuest();
        Talk("Woodcutter Garrick");
        SkipStory("vault_gate");
        HasControl();
        Order("kill");
        Opened<CopyFailView>().Button("Revive in town").Tap();
        Arrive(Maps.Town);
        Require(!Hero.IsDie, "the hero comes out dead");

        // Nobody walks back into a lost fight by herself.
        ClickQuest();
        StoryBegins("vault_gate");
        Require(MapParser.Instance.MapId == Vault);
        Watch("under the roots");
        Watch("Look at all these lamps");
        Watch("drill book");
        Order("guides on");
        SkipStory("vault_gate");
        HasControl();
        See("Knock twice", Anywhere);
        GuideSays("Bones are tough");
        Until(() => !GuideScriptManager.IsInGuide, "the guide lets go", seconds: 12);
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

        // As a script would ask for the scene of this stage's fight. The captain's wounds bring it by its name.
        Until(() => Playing == null, "the hero has spoken");
        MapControl.Instance.PlayFightStageStory(Captain);
        SkipStory("vault_rally");
        HasControl();
        Require(MonsterMgr.CanSetAi, "the monsters sleep on");

        FightUntil("vault_rally");
        Watch("since I had skin");
        StoryEnds("vault_rally");
        HasControl();
        // It may also begin in the middle of his run.
        Until(() => Nearest(Captain) is { ActState: ActionState.RUN }, "he runs");
        StoryMode.Instance.AddMonsterHPTrigger(Captain, Vault, 100, "vault_rally");
        Watch("since I had skin");
        Require(TileConstant.ToTile(Nearest(Captain)!.Position.X) == 111, "he stays where the scene wants him");
        FightUntil("vault_end");
        Watch("I yield");
        Watch("hide the stone");
        Watch("very obedient");
        StoryEnds("vault_end");
        Until(() => MapParser.Instance.MapId != Vault && Stands(), "the hero comes out");
        Require(Quests.IsDoneTask(Quest), "the quest is not handed in");
        // It was revived in town, and has gone in from somewhere on its way.
        ClickQuest();
        Until(() => MapParser.Instance.MapId == Maps.Emberwood && Stands(), "the quest leads back to the wood", 90);
        Talk("Woodcutter Garrick", "the story goes on");
        SignInAnew();
        Require(Quests.IsDoneTask(Quest));
    }

    void FightUntil(string story)
    {
        Until(() => !MapMode.InStory, "the last scene is over");
        Fight(() => MapMode.InStory);
        StoryBegins(story);
    }
}
