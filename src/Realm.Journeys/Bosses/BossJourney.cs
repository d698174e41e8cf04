/*
 * Holds what the boss journeys share: opening the boss window's pages, setting out, fighting until
 * a condition holds and leaving. A usual run goes from OpenLeaders or OpenPage to the fight, then
 * through FightOn to GoOn. FightOn must have brought up the success window before GoOn can read
 * it.
 */
using Realm.Game.Combat.Result;

namespace Realm.Journeys.Bosses;

public abstract class BossJourney : Journey
{
    /// <summary>Where Old Barnacle lives.</summary>
    protected const uint Bay = 17001;

    /// <summary>The fight for a leader of the world.</summary>
    protected static UIHand Panel => Screen["BattleView/WildBossBattleView"];

    protected UIHand OpenLeaders(string attempts = "")
    {
        var window = Open<DungeonBossView>("btn_dungeonBoss");
        window.Button("World Bosses").Tap();
        See(attempts, window["wild"]);
        return window["wild"];
    }

    /// <summary>Another page of the bosses' window.</summary>
    protected UIHand OpenPage(string tab, string page)
    {
        var window = Open<DungeonBossView>("btn_dungeonBoss");
        window.Button(tab).Tap();
        Wait(1);
        return window[page];
    }

    /// <summary>
    /// The map does not choose the fight, as the row tapped is the same each time. It says where
    /// the hero must arrive, which differs between a first visit and later ones.
    /// </summary>
    protected void SetOut(uint map, string attempts)
    {
        var window = OpenLeaders(attempts);
        window.Row("Old Barnacle").Tap();
        Wait(1);
        Picture($"the leaders of the world, attempts {attempts}");
        window.Button("To the fight").Tap();
        Arrive(map);
        Until(() => WildBossBattleView.Instance.IsOpened, "the ranking stands there");
    }

    /// <summary>Whoever falls rises again, and fights on.</summary>
    protected void FightOn(Func<bool> holds)
    {
        // Fight also stops when the hero dies. The loop then waits up to 60 seconds for the hero
        // to rise and starts again, unless the condition holds by then.
        while (!holds())
        {
            Fight(() => holds() || Hero.IsDie);
            if (Hero.IsDie) Until(() => !Hero.IsDie, "the hero rises", seconds: 60);
        }
        Wait(1);
    }

    /// <summary>Reads the result, and is outside.</summary>
    protected void GoOn(Func<bool> isInside)
    {
        Opened<SuccessView>()["btn_continue"].Tap();
        // Having left the map is not enough; the scene change must be over before the next step
        // can tap anything.
        Until(() => !isInside() && !MapMode.Instance.IsChangingScene, "outside");
        Wait(1);
    }
}
