/*
 * Plays a real fight from entering the world to death and revival. Meet brings the player from the
 * town to the field and next to a living monster; the cases then use the first skill and let
 * frames pass until something holds. Player and monsters are read from the shared AppMap, which
 * fills while a scene loads, so each step waits for its condition before the next begins.
 */
namespace Realm.Game.Tests.Combat;

/// <summary>The first fight: a new knight among the monsters of the first field.</summary>
public sealed class FightTests : WorldTest
{
    const uint Field = 10002;

    static MeDisplay Player => AppMap.Instance.me!;

    /// <summary>Stands in front of a monster that still lives.</summary>
    MonsterDisplay Meet()
    {
        EnterWorld();
        Until(() => AppMap.Instance.me != null && !MapMode.Instance.IsChangingScene, "the player stands in the town");
        Seconds(1);
        MapMode.Instance.changeScene(Field, needCheckDie: false);
        // The map id is part of the condition because the town, too, is a finished scene.
        Until(() => MapParser.Instance.MapId == Field && !MapMode.Instance.IsChangingScene && AppMap.Instance.monsterList.Count > 0, "monsters stand on the field");
        Seconds(1);
        var monster = AppMap.Instance.monsterList.First(monster => monster.CurHp > 0);
        Player.SetPos(monster.Position.X - 1, monster.Position.Y);
        return monster;
    }

    [Fact]
    public void Blows_kill_a_monster()
    {
        var monster = Meet();
        for (int blow = 0; blow < 40 && monster.CurHp > 0; blow++)
        {
            // Turns before each blow, as player and monster may have changed places since the last
            // one.
            Player.LookAtDisplay(monster);
            Player.RequsetUseSkillByIndex(0);
            Seconds(0.8);
        }
        Assert.Equal(0ul, monster.CurHp);
    }

    /// <summary>Provokes one monster after the other until something holds.</summary>
    static void FightUntil(Func<bool> holds, string what)
    {
        // Up to 60 turns of 90 frames. The condition is asked again in each frame, so it may be
        // short-lived or, as below, do something itself. With no living monster the turn just
        // passes.
        for (int turn = 0; turn < 60 && !holds(); turn++)
        {
            if (AppMap.Instance.monsterList.Find(monster => monster.CurHp > 0) is { } monster)
            {
                Player.SetPos(monster.Position.X - 1, monster.Position.Y);
                Player.LookAtDisplay(monster);
                Player.RequsetUseSkillByIndex(0);
            }
            for (int frame = 0; frame < 90 && !holds(); frame++) Frames();
        }
        Assert.True(holds(), what);
    }

    [Fact]
    public void Monsters_strike_back_and_the_dead_may_return()
    {
        Meet();
        FightUntil(() => Me.CurHp < Me.Hp, "a monster hurts the player");
        // Whoever recovers meanwhile is wounded again.
        FightUntil(() => (Me.CurHp = Math.Min(1, Me.CurHp)) == 0, "the next blow kills");
        Until(() => ReviveView.Instance.IsOpened, "the ways back are offered");
        Until(() => Me.CurHp > 0, "the safe way is taken by itself");
        Until(() => !ReviveView.Instance.IsOpened, "the window closes");
    }
}
