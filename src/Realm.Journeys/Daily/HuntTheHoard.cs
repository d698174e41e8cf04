/*
 * Plays the robbers' hoard from its announcement to the hero's return to town, and then checks
 * that the hollow stays shut for the day. The steps follow the phases of the event: the chief, his
 * gifts, the balloons, the closing list of gains. Progress is read from the lists in AppMap and
 * RobberTreasureBattleMode, while catches are counted from messages.
 */
namespace Realm.Journeys.Daily;

/// <summary>The announcement leads into the robbers' hollow: their chief is wounded, his gifts are taken, and balloons are caught before others do.</summary>
public sealed class HuntTheHoard : Journey
{
    const uint Hoard = 103, Hollow = RobberTreasureBattleMode.mapId;

    protected override void Play()
    {
        Begin(level: 30);
        Order($"activity {Hoard} 30");
        var news = Opened<ActivitysShowView>();
        See("Robbers' Hoard", news);
        Picture("robbers have been seen");
        news["anchor/btn_use"].Tap();
        Arrive(Hollow);
        See("Defeat Lightpaw");
        Picture("the hollow");

        uint gold = Me.gold;
        Order("hoard");
        Until(() => Screen.Shows("RobberTreasureGift"), "a gift falls");
        Fight(() => AppMap.Instance.monsterList.Count == 0);
        Picture("the chief is beaten");
        // The pattern keeps the count of this round in left. With three gifts, left is 3 and the
        // wait ends at 2; at 0 the loop stops. Without the wait the same gift could be tapped
        // twice.
        while (RobberTreasureBattleMode.Instance.giftId.Count is > 0 and var left)
        {
            Screen["RobberTreasureGift"].Tap();
            Until(() => RobberTreasureBattleMode.Instance.giftId.Count < left, "the gift is taken");
            Wait(0.7);
        }
        Require(Me.gold > gold, "gifts bring gold");

        Until(() => AppMap.Instance.balloonList.Count > 5, "balloons fly");
        Wait(3);
        Picture("balloons");
        int mine = 0;
        // The handler listens just for the length of the loop and must be taken off again, as the
        // mode is a shared instance.
        RobberTreasureBattleMode.Instance.dataUpdatedWithParam += Count;
        // An empty list ends the loop too, so fewer than three catches are possible and the check
        // below asks for one.
        while (mine < 3 && AppMap.Instance.balloonList is [var balloon, ..])
        {
            WalkTo(balloon.to.X, balloon.to.Y);
            // One that somebody else was quicker to touch hangs there for a while.
            Wait(0.3);
        }
        RobberTreasureBattleMode.Instance.dataUpdatedWithParam -= Count;
        Require(mine > 0, "some are caught");
        Picture("caught");

        Until(() => CommonNewItemsAlertView.Instance.IsOpened, "the hunt is over", seconds: 120);
        Wait(1.5);
        Picture("what the hunt has brought");
        Close<CommonNewItemsAlertView>();
        Arrive(Maps.Town);
        Order($"go {Hollow}");
        Toast("flown away for today");

        void Count(object sender, int code, object? param)
        {
            // Catches by other players are reported as well; the role tells which are the hero's.
            if (param is BubbleBossBubbleCatchMsg_139_2 caught && caught.catchRole == Me.Id) mine++;
        }
    }
}
