namespace Realm.Journeys.Bag;

/// <summary>The tenth shard brings a red dot and a mark, and the ten become a weapon of the hero's class.</summary>
public sealed class CombineFragments : BagJourney
{
    const uint Shard = 4001, Staff = 101200401;
    const string Dot = "bag/function/ckb_debris/hhhd";

    protected override void Play()
    {
        Begin(Job.Mage);
        Give(Shard, 9);
        var bag = OpenBag();
        bag.Named("ckb_debris").Tap();
        Require(!bag.Shows(Dot) && !bag.Goods(Shard).Shows("hecheng"));
        Give(Shard);
        Until(() => bag.Shows(Dot) && bag.Goods(Shard).Shows("hecheng"));
        Picture("ten can be combined");
        Use(bag, Shard);
        Receive("Staff", "the weapon");
        Expect(() => (Owned(Shard), Owned(Staff), bag.Shows(Dot)), (0, 1, false));
    }
}
