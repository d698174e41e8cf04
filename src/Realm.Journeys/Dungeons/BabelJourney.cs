/*
 * Gives the journeys into Babel their shared way to the lobby and through the doors. OpenLobby
 * goes by the hub's timed page, and TryDoors must be called on a floor with its battle view open.
 * An answer is recognised by a change of msg128_3 in BabelTowerMode.
 */
using Realm.Journeys.Daily;

namespace Realm.Journeys.Dungeons;

public abstract class BabelJourney : HubJourney
{
    protected const uint FirstFloor = 12002, FirstSeal = 100601, Evening = 106;
    protected const string Received = "container/panel/task/hav";

    static readonly float[] Doors = [2.65f, 9.48f, 16.15f];

    protected UIHand OpenLobby()
    {
        Entry(OpenTimedPage(), Evening).Tap("btn");
        return Opened<BabelTowerView>();
    }

    /// <summary>One after the other, until the right one has answered.</summary>
    protected void TryDoors(bool pictured)
    {
        Opened<BabelTowerBattleView>().Button("To the doors").Tap();
        Until(() => Hero.Position.Y > 27.5f, "the hero stands before the doors", 20);
        foreach (float door in Doors)
        {
            // The last door's answer is still held there, so a new one shows only as a difference
            // from it.
            var before = BabelTowerMode.Instance.msg128_3;
            WalkTo(door, 28.5f);
            HoldKeys(Key.Up);
            Until(() => BabelTowerMode.Instance.msg128_3 != before, "the door answers");
            HoldKeys();
            Wait(0.4);
            if (pictured) Picture("a door answers");
            if (BabelTowerMode.Instance.msg128_3!.result == 1) break;
            // A wrong door is followed by a walk back to the line before it, from where the next
            // is reached.
            WalkTo(door, 28.5f);
        }
    }
}
