namespace Realm.Journeys.Quests;

/// <summary>A winged shoe takes the hero to a quest's place, where the quest goes on. Without one it costs diamonds.</summary>
public sealed class FlyToQuest : QuestJourney
{
    const uint Shoe = 100240;

    protected override void Play()
    {
        BeginAt(100103, level: 6, Maps.Town);
        Give(Shoe);
        Require(TaskUtil.ShowFlyShoe(Quests.CurrentMainTaskVo!), "no flight is offered");
        ClickQuest();
        // The tracker has no button for it: scripts make the offer.
        TaskUtil.FlayTo(Quests.CurrentMainTaskVo!.Step, justShow: true, Quests.CurrentMainTaskVo);
        Frames(5);
        Picture("a flight is offered");
        Screen.Tap("bottom/container/autoRoad/fly");
        Until(() => NpcDialogView.Instance.IsOpened, "the hero lands beside the scout", seconds: 8);
        Talk("Scout Linnea");
        Require(Owned(Shoe) == 0, "the shoe is not used up");

        Order("quest 100101");
        Until(() => TakesClicks, "clicks are taken");
        ulong diamonds = Me.diamond + Me.bindingDiamond;
        TaskNavigator.Instance.OnFlyToTask(Quests.CurrentMainTaskVo!);
        Asked("diamond").Ok();
        Until(() => NpcDialogView.Instance.IsOpened, "the hero lands beside the warden", seconds: 8);
        Talk("Warden Elsa");
        Require(Me.diamond + Me.bindingDiamond < diamonds, "the flight has cost nothing");
    }
}
