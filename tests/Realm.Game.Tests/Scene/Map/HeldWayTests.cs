/*
 * Leads the way for thirty frames, holding it up on every third one, and expects the callback
 * given to Lead to have been called at least once.
 */
namespace Realm.Game.Tests.Scene.Map;

public sealed class HeldWayTests : FightTest
{
    [Fact]
    public void Blows_that_follow_close_on_each_other_only_hold_the_hero_up()
    {
        const int blowEvery = 3, frames = 30;
        Enter(1);
        int setOut = 0;
        AutoRoad.intance.Lead(() => setOut++);
        for (int i = 0; i < frames; i++)
        {
            if (i % blowEvery == 0) AutoRoad.intance.Hold();
            Step();
            AutoRoad.intance.GoOn(Me);
        }
        AutoRoad.intance.StopLeading();
        Assert.NotEqual(0, setOut);
    }
}
