using Realm.Journeys.Quests;

namespace Realm.Journeys.Guides;

/// <summary>A guide leads the player to wear a quest's reward. Nothing gets round its beginning; the story waits, and then goes on.</summary>
public sealed class WearTheReward : QuestJourney
{
    protected override void Play()
    {
        BeginAt(100102, level: 1, Maps.Town);
        // What the first quest would have paid.
        Order("exp 30");
        Order("guides on");
        ClickQuest();
        Talk("Alderman Oswin");
        Until(() => Playing != null || NpcDialogView.Instance.IsOpened, "the quest goes on");
        if (Playing is { } tale) SkipStory(tale);
        Talk("Smith Bram");
        var power = Me.fightPoint;

        GuideSays("open your bag");
        var stood = Hero.Position;
        HoldKeys(Key.Right, Key.Space);
        UIHand.TapAt(new(700, 300));
        Never(() => Hero.Position != stood, seconds: 4);
        HoldKeys();
        ObeyGuide();
        GuideSays("under Gear");
        // Whoever reads for long still finds the armour in the bag.
        Wait(8);
        ObeyGuide();
        GuideSays("closer look");
        Require(GoodsView.Instance.bagToggles.Count(tab => tab.value) == 1, "two tabs are on");
        ObeyGuide();
        GuideSays("Put it on");
        ObeyGuide();
        GuideSays("Close the bag");
        Require(Me.fightPoint > power && Hero.Position == stood, "the armour is not worn, or the hero has left");
        Press(Key.Escape);
        Closed<GoodsView>();
        GuideSays("counted under Achievements");
        GuideSays("on with the story");
        ObeyGuide();
        Until(() => MapParser.Instance.MapId == Maps.Sunmeadow, "the next quest leads on", LongWay);

        SignInAnew();
        Require(Me.fightPoint > power, "the armour is off again");
    }
}
