/*
 * Follows skills from the request to the hit: the chain of common strokes, mana and cooldown, a
 * request kept for later, and the automatic fight on both sides. Tests press or request through
 * the hero, let steps pass, and read the result from the monster's or the hero's health, the
 * action state and the returned code. A request only starts an action; cost and damage are looked
 * for after waiting, except where a skill is applied without its action.
 */
namespace Realm.Game.Tests.Scene.Control;

public sealed class SkillTests : FightTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Pressing_on_makes_a_chain_of_four_strokes_that_all_hit(byte job)
    {
        Enter(job);
        var monster = Spawn(11005, 1.2f);
        List<int> states = [];
        ulong hp = monster.CurHp;
        int hits = 0;
        for (int i = 0; i < 150; i++)
        {
            Me.AddCommonAttack();
            Step();
            // A state is noted only when it differs from the last one, so a stroke that lasts many
            // steps appears once. The check for an empty list must come first, as states[^1] would
            // throw on it.
            if (Me.ActState is >= ActionState.ATTACK1 and <= ActionState.ATTACK4 && (states.Count == 0 || states[^1] != Me.ActState)) states.Add(Me.ActState);
            if (monster.CurHp < hp) hits++;
            hp = monster.CurHp;
        }
        // 150 steps may be enough for the chain to begin again, so only the first four states are
        // compared.
        Assert.Equal([ActionState.ATTACK1, ActionState.ATTACK2, ActionState.ATTACK3, ActionState.ATTACK4], states.Take(4));
        Assert.True(hits >= 4, $"{hits} hits");
    }

    [Fact]
    public void A_raised_skill_hits_harder()
    {
        Enter(1);
        // Gives the health one use of a skill takes from a fresh monster. The skill's number also
        // serves as the monster's id, which keeps the two apart. Nothing is stepped, because the
        // skill works at once without its action.
        ulong Hurt(uint skill)
        {
            var monster = Spawn(11005, 1.2f, skill);
            Me.UseSkillNoneAction(skill);
            return monster.MaxHp - monster.CurHp;
        }
        Assert.InRange((double)Hurt(10306) / Hurt(10301), 1.6, 1.9);
    }

    [Fact]
    public void A_skill_takes_mana_cools_down_and_holds_back_its_like()
    {
        Enter(1);
        var monster = Spawn(11005, 1.2f);
        uint group = SkillMode.Instance.GetGroupBySlot(1);
        Assert.Equal(BaseSkillControler.NOSKILL, Me.RequestUseSkill(999, 0));
        Assert.Equal(BaseSkillControler.OK, Me.RequestUseSkill(group, 0));
        int left = 0;
        Assert.Equal(1, Skills.GetCDRateByGroup(group, ref left));
        Assert.Equal(BaseSkillControler.CD, Me.RequestUseSkill(group, 0));
        // Mana is read only after the hit. The skill costs 20, which leaves 480 here; further down
        // 19 is refused with NOMP, while exactly 20 is enough and leaves 0.
        Until(() => monster.CurHp < monster.MaxHp);
        Assert.Equal(480u, MeVo.instance.CurMp);
        Until(() => Me.ActState == ActionState.IDLE);
        // The action is over but the cooldown is not, so CD comes back here for the cooldown
        // alone.
        Assert.Equal(BaseSkillControler.CD, Me.RequestUseSkill(group, 0));
        Until(() => Skills.IsCdReady(group), 10);
        MeVo.instance.CurMp = 19;
        Assert.Equal(BaseSkillControler.NOMP, Me.RequestUseSkill(group, 0));
        MeVo.instance.CurMp = 20;
        Assert.Equal(BaseSkillControler.OK, Me.RequestUseSkill(group, 0));
        Until(() => MeVo.instance.CurMp == 0);
    }

    [Fact]
    public void A_skill_that_comes_too_early_follows_as_soon_as_it_can()
    {
        Enter(1);
        Spawn(11005, 1.2f);
        Me.AddCommonAttack();
        Until(() => Me.ActState == ActionState.ATTACK1);
        // Twelve steps in, the stroke is still running. The request is therefore answered with
        // BUSY but remembered, and the hero starts it by himself once he is free, which also
        // empties the memory.
        Step(12);
        uint group = SkillMode.Instance.GetGroupBySlot(1);
        Assert.Equal(BaseSkillControler.BUSY, Me.RequestUseSkill(group, 0));
        Assert.True(Me.HasChooseSkill());
        Until(() => Me.ActState == ActionState.SKILL2, 2);
        Assert.False(Me.HasChooseSkill());
    }

    [Fact]
    public void Half_automatic_fighting_walks_up_and_kills()
    {
        Enter(1);
        var monster = Spawn(11001, 5);
        monster.MonsterVo!.CurHp = 1000;
        Me.SetHalfAi(true);
        Until(() => monster.CurHp == 0, 30);
    }

    /// <summary>
    /// The numbers are the job, how far ahead the monster appears, and the least and greatest
    /// distance allowed at the end. The last case starts the ranger at 0.2, nearer than he may
    /// stay, so he has to have backed off to 0.6 by the time he hits.
    /// </summary>
    [Theory]
    [InlineData(1, 8, 0, 2.2f)]
    [InlineData(2, 8, 2.4f, 5)]
    [InlineData(3, 8, 2.4f, 5)]
    [InlineData(3, 0.2f, 0.6f, 5)]
    public void On_their_own_mage_and_ranger_go_into_the_row_of_an_enemy_but_not_up_to_it(byte job, float ahead, float nearest, float farthest)
    {
        Enter(job);
        var monster = Spawn(11001, ahead, above: 1.2f);
        Me.SetHalfAi(true);
        // The least distance is checked at the moment of the first hit, since the fight would go
        // on moving both.
        Until(() => monster.CurHp < monster.MaxHp, 10);
        float Distance() => MathF.Abs(monster.Position.X - Me.Position.X);
        Assert.True(Distance() >= nearest);
        // A rush strikes before it arrives.
        Until(() => Distance() <= farthest, 5);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_level_that_starts_the_automatic_fight_does_not_end_one_that_runs(bool runs)
    {
        Enter(1, level: 8);
        Me.SetHalfAi(runs);
        // Reaching level 8 must switch the automatic fight on, not toggle it: a fight that already
        // runs has to stay on.
        Realm.Game.Modules.Roles.RoleMode.Instance.PlayerUpgrade(7, 8);
        Assert.True(Me.IsHalfAI);
    }

    [Fact]
    public void A_monster_notices_chases_and_bites()
    {
        Enter(1);
        var monster = Spawn(11001, 3);
        monster.UseAi();
        ulong hp = MeVo.instance.CurHp;
        Until(() => MeVo.instance.CurHp < hp, 20);
        // The monster began 3 away, so being within 1.6 when the hero is hurt shows that it walked
        // up to him.
        Assert.True(MathF.Abs(monster.Position.X - Me.Position.X) < 1.6f);
    }
}
