/*
 * Plays out how fighters answer what happens to them: being struck, losing an enemy, being held by
 * a count, or being told by the server what another player does. A test enters a map, brings in
 * the fighters it needs, sets off one cause, and then lets steps pass until the state it expects
 * has come or has failed to come. Several tests end with a counter-check, which shows that nothing
 * happened because of the rule and not because the fighters were out of reach.
 */
namespace Realm.Game.Tests.Scene.Control;

public sealed class ReactionTests : FightTest
{
    [Fact]
    public void Hits_stiffen_until_the_actor_has_had_enough()
    {
        Enter(1);
        BaseDataMgr.instance.GetSysSkillBaseVo(50001)!.stiff_pro = 10000;
        var reaction = Me.ControlerMgr!.beAttackController!;
        // From 9000 the first hit stiffens and fills the count to 10000. The next hit finds it
        // full, is refused and lowers it to 6000. After that hits stay refused for a time,
        // although the count is below 10000: still after 14 steps, no longer after 17.
        MeVo.instance.stiffOpp = 9000;
        Assert.True(reaction.CheckHurtStiff(50001, false));
        Assert.Equal(10000u, MeVo.instance.stiffOpp);
        Assert.False(reaction.CheckHurtStiff(50001, false));
        Assert.Equal(6000u, MeVo.instance.stiffOpp);
        Step(14);
        Assert.False(reaction.CheckHurtStiff(50001, false));
        Step(3);
        Assert.True(reaction.CheckHurtStiff(50001, false));
        Assert.False(reaction.CheckHurtStiff(1, false));
    }

    [Fact]
    public void Who_is_struck_while_leaving_stays_where_the_next_map_begins()
    {
        Enter(1);
        // Two movements are begun, a pull to one unit ahead and a push. If either outlived Reset,
        // the hero would not be found at Place.X + 4 after 30 steps.
        Me.ControlerMgr!.beAttackController!.MoveTo(0.2f, Me.Position with { X = Place.X + 1 });
        Me.ControlerMgr.Movement(0, 0.2f, 1, 0);
        Me.SetPos(Place.X + 4, Place.Y);
        Me.Reset(null);
        Step(30);
        Assert.Equal(Place.X + 4, Me.Position.X, 0.01f);
    }

    [Fact]
    public void A_monster_that_loses_its_enemy_goes_home()
    {
        Enter(1);
        var monster = Spawn(11001, 3);
        float home = monster.Position.X;
        monster.UseAi();
        var ai = (MonsterAIController)monster.ControlerMgr!.aiController!;
        Until(() => ai.CurrentStatus == MonsterStatus.STATUS_ZHUIJI, 10);
        // Farther from the monster's home than it follows anybody.
        Me.SetPos(home - 8, Me.Position.Y);
        Until(() => ai.CurrentStatus == MonsterStatus.STATUS_FANHUI, 10);
        Until(() => ai.CurrentStatus == MonsterStatus.STATUS_CRUISE, 15);
        Assert.Equal(home, monster.Position.X, 0.3f);
        // One row up is out of sight, however near.
        Me.SetPos(monster.Position.X + 0.5f, monster.Position.Y + 0.7f);
        Step(90);
        Assert.Equal(MonsterStatus.STATUS_CRUISE, ai.CurrentStatus);
    }

    [Fact]
    public void Nobody_strikes_while_a_count_holds_the_hero()
    {
        Enter(1);
        var monster = Spawn(11001, 0.5f);
        monster.UseAi();
        PkStartCountdownControl.SetGameControl(false);
        ulong hp = MeVo.instance.CurHp;
        Step(150);
        // Control is given back before the first assertion, so a failure there can't leave the
        // static hold on for other tests. The wait at the end proves that the monster was able to
        // strike all along.
        PkStartCountdownControl.SetGameControl(true);
        Assert.Equal(hp, MeVo.instance.CurHp);
        Until(() => MeVo.instance.CurHp < hp, 10);
    }

    [Fact]
    public void A_boss_calls_for_help_once_it_is_hurt()
    {
        Enter(1);
        var boss = Spawn(11009, 1.5f);
        boss.UseAi();
        boss.MonsterVo!.CurHp = boss.MonsterVo.Hp / 2;
        var before = MonsterMgr.Instance.LiveMonsterNumber;
        Until(() => MonsterMgr.Instance.LiveMonsterNumber == before + 2, 10);
        // Healing to full and falling to half again crosses the threshold a second time. The count
        // must stay at two more than before, so help comes once for each boss.
        boss.MonsterVo.CurHp = boss.MonsterVo.Hp;
        boss.MonsterVo.CurHp = boss.MonsterVo.Hp / 2;
        Step(60);
        Assert.Equal(before + 2, MonsterMgr.Instance.LiveMonsterNumber);
    }

    [Fact]
    public void What_others_do_is_played_where_the_server_says()
    {
        Enter(1);
        var other = DisplayCreater.CreatePlayer(new PlayerVo { Id = 20_000_002, job = 2, Hp = 100, CurHp = 100, Speed = 3650, X = Place.X, Y = Place.Y }, isScene: true)!;
        Until(() => other.ActState == ActionState.IDLE);
        // Positions travel in hundredths: Place.X * 100 - 150 puts the other player 1.5 to the
        // left. The target offset -100 is sent as the unsigned 65436 and must be read back as
        // signed, which gives -1.
        SkillControl.Instance.GetSkillSynInfo13_11(Told(Reply_13.write_13_11(id: 20_000_002, type: 2, skillId: 20301, x: (ushort)(Place.X * 100 - 150),
            y: (ushort)(Place.Y * 100), angle: Directions.Left, targetX: unchecked((ushort)-100))));
        Assert.Equal(Place.X - 1.5f, other.Position.X, 0.02f);
        Assert.True(other.IsMirror);
        Assert.Equal(-1, other.ControlerMgr!.skillControler!.syncTargetPoint.X, 0.001f);
        Until(() => other.ActState == ActionState.SKILL2, 1);
    }

    /// <summary>
    /// Puts the bytes of a reply into a buffer of exactly its length, so that a handler can be
    /// called directly, without a connection.
    /// </summary>
    static NetData Told(ByteStream reply)
    {
        var data = new NetData(reply.Length);
        reply.AsSpan().CopyTo(data.GetBuffer());
        return data;
    }
}
