/*
 * Checks movement and targeting by running a fight frame by frame and comparing positions, states
 * and chosen targets with exact values. Tests enter map 1 through the FightTest base, place
 * monsters at an offset from Place, act on the hero or a monster, then let frames pass with Step
 * or Until before asserting. The particle test needs no map, as it builds its own small tree of
 * scene objects.
 */
using Realm.Engine.Effects;

namespace Realm.Game.Tests.Scene.Control;

/// <summary>Being thrown, pushed and aimed.</summary>
public sealed class MoveTests : FightTest
{
    [Fact]
    public void Who_is_thrown_rises_to_the_limit_falls_and_stands_again()
    {
        Enter(1);
        var monster = Spawn(11001, 2);
        float rest = monster.body!.LocalPosition.Y, highest = rest;
        monster.IsFloating = true;
        Assert.Equal(ActionState.FLOAT, monster.ActState);
        // The assignment sits inside the condition so that the peak is updated on each frame,
        // before the check whether the float has ended.
        int frames = Until(() => (highest = MathF.Max(highest, monster.body.LocalPosition.Y)) > 0 && !monster.IsFloating);
        Assert.InRange(frames, 18, 30);
        Assert.Equal((2.5f, rest, ActionState.IDLE), (highest, monster.body.LocalPosition.Y, monster.ActState));
    }

    [Theory]
    [InlineData(0f, 0, 2f)]
    [InlineData(0.5f, 0, 2f)]
    [InlineData(1f, 2, 0f)]
    public void A_push_goes_ahead_or_out_and_back(float time, int kind, float ends)
    {
        Enter(1);
        Me.ChangeDirect(Directions.Left);
        Me.Movement(0, time, 2, kind);
        float farthest = 0;
        // Facing left, the hero moves towards smaller X, so the distance is Place.X minus his own.
        // Each pass measures before it steps.
        for (int i = 0; i < 40; i++, Step()) farthest = MathF.Max(farthest, Place.X - Me.Position.X);
        Assert.Equal(2, farthest, 0.01f);
        Assert.Equal(ends, Place.X - Me.Position.X, 0.01f);
        Assert.True(Me.IsMirror);
    }

    [Fact]
    public void A_monster_that_is_taken_away_in_its_last_flight_does_not_die_again_as_another()
    {
        Enter(1);
        var monster = Spawn(11001, 2);
        monster.SysMonsterVo!.death_type = 1;
        monster.CurHp = 0;
        Step(2);
        MonsterMgr.Instance.RemoveMonster($"{monster.ID}");
        // The removed monster's object is handed out again here, so a death still pending from its
        // former life would strike the new one.
        var next = Spawn(11001, -2, 502);
        Assert.Same(monster, next);
        Step(20);
        Assert.Equal((ActionState.IDLE, Place.X - 2), (next.ActState, next.Position.X));
    }

    [Fact]
    public void Aiming_prefers_who_is_ahead_looks_at_who_is_near_and_finds_the_most_wounded()
    {
        Enter(1);
        MonsterDisplay behind = Spawn(11001, -2), ahead = Spawn(11001, 4, 502);
        Me.ChangeDirect(Directions.Right);
        Assert.Same(ahead, Skills.LookAtEnemy(5, true, null));
        // Nobody stands within 1, so no target is returned, yet the hero turns left to the monster
        // 2 away.
        Assert.Null(Skills.LookAtEnemy(1, true, null));
        Assert.True(Me.IsMirror);

        Assert.Null(Skills.SearchHpMinEnemy(5));
        (behind.MonsterVo!.CurHp, ahead.MonsterVo!.CurHp) = (50_000, 30_000);
        Assert.Same(ahead, Skills.SearchHpMinEnemy(5));

        behind.SetPos(behind.Position.X, Place.Y + 0.6f);
        // The other monster is still nearer, about 2.1 against 4, but its 0.6 offset in Y rules it
        // out.
        Assert.Same(ahead, Skills.FindNearestEnemy(10, null));
        // Only the monsters of one's own guild are spared.
        (MeVo.instance.guildId, ahead.MonsterVo.guildId, behind.MonsterVo.guildId) = (7, 7, 8);
        Assert.Equal([behind], Skills.GetEnemyDisplay(null, false));
    }

    [Fact]
    public void A_guards_particles_follow_the_size_of_their_wearer()
    {
        var wearer = new SceneObject("wearer");
        var guard = new SceneObject("guard", wearer);
        var system = new SceneObject("sparks", guard).Add(new ParticleSystem { startSize = 2, startSpeed = 4 });
        var controler = guard.Add<GuardEffectControler>();
        controler.SetVisible(false);
        wearer.LocalScale = new(1.004f);
        // A scale change of 0.004 is ignored and the size stays exactly 2. The later 1.5 is
        // applied although the particles are hidden.
        Step(2);
        Assert.Equal((2, false), (system.startSize, system.Owner.Active));
        wearer.LocalScale = new(1.5f);
        Step();
        Assert.Equal((3, 6), (system.startSize, system.startSpeed));
    }
}
