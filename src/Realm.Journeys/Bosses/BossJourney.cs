namespace Realm.Journeys.Bosses;

public abstract class BossJourney : Journey
{
    protected UIHand OpenLeaders(string attempts = "")
    {
        var window = Open<DungeonBossView>("btn_dungeonBoss");
        window.Button("World Bosses").Tap();
        See(attempts, window["wild"]);
        return window["wild"];
    }

    /// <summary>Whoever falls rises again, and fights on.</summary>
    protected void FightOn(Func<bool> holds)
    {
        while (!holds())
        {
            Fight(() => holds() || Hero.IsDie);
            if (Hero.IsDie) Until(() => !Hero.IsDie, "the hero rises", seconds: 60);
        }
        Wait(1);
    }
}
