namespace Realm.Journeys.Dungeons;

public abstract class DungeonJourney : Journey
{
    protected const uint Paddock = 26999, OatField = 26101, Recruits = 32202, Oats = 100403, SparringPass = 100068;

    protected static long Held(uint goods) => GoodsMode.Instance.getGoodsCountInBag(goods, -1);

    protected UIHand OpenPastures()
    {
        UIGuideConst.openByUIGuideID(441);
        return Opened<MaterialCopyView>();
    }

    protected void EnterTraining()
    {
        Order($"go {Recruits}");
        PassGate(Recruits);
    }

    /// <summary>The map loads behind its banner.</summary>
    protected void PassGate(uint map)
    {
        var gate = Opened<CopyEnterView>();
        See(MapParser.Instance.GetMapName(map), gate);
        Picture("the gate of the dungeon");
        Closed<CopyEnterView>();
        Arrive(map);
    }
}
