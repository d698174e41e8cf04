using Realm.Journeys.Quests;

namespace Realm.Journeys.Guides;

/// <summary>A newcomer is taught to walk, jump and fight by the keys. The screen darkens once for each lesson.</summary>
public sealed class LearnControls : QuestJourney
{
    protected override void Play()
    {
        BeginAt(100101, level: 1, Maps.Town);
        Order("guides on");
        ClickQuest();
        Talk("Warden Elsa");
        ClickOn();
        GuideSays("Walk with W A S D");
        var stood = Hero.Position;
        Steer(Key.Left);
        Require(Hero.Position.X < stood.X, "the keys of the lesson do not walk");
        GuideSays("Press Space");
        Steer(Key.Right);
        Require(GuideView.Instance.IsOpened, "walking on ends the lesson");
        Press(Key.Space);
        Until(() => Hero.IsJumping, "the hero jumps", seconds: 1);
        GuideSays("click the quest");
        ObeyGuide();
        Talk("Alderman Oswin");

        Level(3);
        Travel(Maps.Sunmeadow);
        Order("quest 100104");
        ClickQuest();
        Talk("Scout Linnea");
        ClickOn();
        GuideSays("Press J");
        Press(Key.J);
        Never(() => Hero.IsHalfAI);
        Fight(() => Quests.CurrentMainTaskVo!.CanCommit, "the first prey is beaten by hand");

        Level(8);
        GuideSays("fight by itself");
        Until(() => Hero.IsHalfAI, "hunts switch it on", LongWay);
    }

    /// <summary>Whoever clicks through a talk in a hurry still clicks when it is over.</summary>
    void ClickOn()
    {
        for (int clicks = 0; clicks < 20; clicks++)
        {
            UIHand.TapAt(new(700, 300));
            Wait(0.15);
        }
    }

    void Steer(Key key)
    {
        HoldKeys(key);
        Wait(0.4);
        HoldKeys();
    }
}
