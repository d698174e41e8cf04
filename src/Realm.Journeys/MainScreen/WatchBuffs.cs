namespace Realm.Journeys.MainScreen;

/// <summary>A war cry is counted beside the bonus of the world's level, runs down in the list, and is gone when it ends.</summary>
public sealed class WatchBuffs : Journey
{
    const string WarCry = "skillbtns/container/jineng/btn_jineng4";

    static UIHand Buffs => Screen["topleft/globalBuff"];

    protected override void Play()
    {
        Begin(Job.Knight, level: 36, map: Maps.Sunmeadow);
        Away(TimeSpan.FromDays(10));
        Expect(() => Buffs.Text("buffIcon/value"), "1");
        WalkTo(4.6f, 1);
        Screen.Tap(WarCry);
        Expect(() => Buffs.Text("buffIcon/value"), "2");

        Buffs.Tap("buffIcon");
        See("00:00:08", Buffs);
        Buffs.Tap("list/grid/1");
        See("Attack +20%", Buffs);
        Buffs.Tap("list/grid/2");
        See("level 40, 4 above yours", Buffs);
        Require(Buffs.Says("8%") && !Buffs.Says("Attack +20%"));
        Picture("the war cry and the world's bonus");

        Expect(() => Buffs.Text("buffIcon/value"), "1");
        Require(!Buffs.Says("War Cry") && Buffs.Text("list/page") == "1/1");
        Press(Key.Escape);
        Until(() => !Buffs.Shows("list"));
    }
}
