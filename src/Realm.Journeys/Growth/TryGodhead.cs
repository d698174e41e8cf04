/*
 * Sublimes one skill and takes the falling number of shards as proof that it worked.
 */
using Realm.Journeys.Bloodlines;

namespace Realm.Journeys.Growth;

/// <summary>The first shards, which the story has paid, sublime the first skill.</summary>
public sealed class TryGodhead : BloodJourney, IFirstUse
{
    const uint Shard = 100619;

    public int Opens => Function.GodHead;

    protected override void Play()
    {
        // Nothing is given here, so shards must be in the bag before this starts, or their number
        // could not fall.
        var role = OpenRole();
        role.Tap("left/ckb_godHead");
        Until(() => GodHeadSublimeView.Instance.IsOpened, "the godhead opens");
        Wait(1);
        long owned = Owned(Shard);
        role.Tap("GodHead/Sublime/info/btn_go");
        Until(() => Owned(Shard) < owned, "a skill is sublimed");
        Wait(2);
        Close<RoleView>();
    }
}
