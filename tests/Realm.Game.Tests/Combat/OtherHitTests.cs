/*
 * Puts DamageCheck to work for attackers other than the local player: monsters, other players, and
 * pets, which also take over part of a hit. A test builds the attacker, runs the check inside
 * fight.Plainly and then reads hit points and the Seen list of the target. MapParser.Instance and
 * MeVo.instance are shared, so NeedSyn, MapId and the hero's hit points must be set before the
 * check runs, and later assertions build on what earlier bites left.
 */
namespace Realm.Game.Tests.Combat;

/// <summary>Hits that are not the local player's: of monsters, other players and pets.</summary>
public sealed class OtherHitTests
{
    readonly Fight fight = new();
    static DamageCheck Check => DamageCheck.Instance;
    static bool Synchronised => MapParser.Instance.NeedSyn;

    /// <summary>
    /// Equal bounds for the attack leave no spread, so a plain bite costs 200 and takes the hero
    /// from 1000 to 800. An hp of 0 makes a dead attacker.
    /// </summary>
    Target Attacker(ulong hp = 100)
    {
        var monster = new Target(50, 0.5f, hp);
        monster.Record.AttMin = monster.Record.AttMax = 200;
        monster.Record.Hit = 10000;
        return monster;
    }

    /// <summary>
    /// Gives back the verdict of the check itself, not whether hit points were lost. The list of
    /// enemies is new for each bite, so nothing carries over from the one before.
    /// </summary>
    bool Bite(Target monster, bool bullet = false)
    {
        fight.Damage.enemyList = [];
        return fight.Plainly(() => Check.CheckMonsterInjured2D(monster, fight.Damage, monster.Record, [fight.Me], bullet, Synchronised));
    }

    [Fact]
    public void A_monster_hurts_the_player_and_kills_only_where_this_client_decides()
    {
        var monster = Attacker();
        Assert.True(Bite(monster));
        Assert.Equal(800ul, MeVo.instance.CurHp);
        // A bite of 200 is more than 150. With NeedSyn set the hero is left with 1, and without it
        // the same bite takes the last point.
        MeVo.instance.CurHp = 150;
        MapParser.Instance.NeedSyn = true;
        Bite(monster);
        Assert.Equal(1ul, MeVo.instance.CurHp);
        MapParser.Instance.NeedSyn = false;
        Bite(monster);
        Assert.Equal(0ul, MeVo.instance.CurHp);
        Assert.Equal("dies", fight.Me.Seen[^1]);
    }

    [Theory]
    [InlineData(1000, 200, 800)]
    [InlineData(299, 200, 299)]         // below three tenths
    [InlineData(400, 400, 400)]         // it would kill
    public void Nobody_is_bitten_to_death_on_the_first_map(ulong hp, uint attack, ulong left)
    {
        // Bite answers true even where the hit costs nothing. Of 1000 hit points three tenths are
        // 300, so 299 is just beneath; 400 is well above, and there only the deadly attack of 400
        // spares the hero.
        var monster = Attacker();
        monster.Record.AttMin = monster.Record.AttMax = attack;
        MapParser.Instance.MapId = 99999;
        MeVo.instance.CurHp = hp;
        Assert.True(Bite(monster));
        // Set back before the hit points are compared, so a wrong value does not leave the shared
        // parser on this map.
        MapParser.Instance.MapId = 0;
        Assert.Equal(left, MeVo.instance.CurHp);
    }

    [Fact]
    public void Each_pet_takes_its_share_of_what_the_one_before_it_left()
    {
        // Shares count in ten-thousandths. 2000 takes 200 of 1000, the pet with 0 is passed over,
        // and the next 2000 takes 160 of 800, which leaves 640. The share of 1 comes to 0.064, cut
        // to nothing, so the pet with 5000 is not reached.
        foreach (ulong sharing in (ulong[])[2000, 0, 2000, 1, 5000])
        {
            PetVo vo = new();
            vo.SetAttrById(PropertyConst.sharing, sharing);
            PetDisplay pet = new();
            pet.SetVo(vo);
            fight.Me.PetList.Add(pet);
        }
        ulong hurt = 1000;
        Check.CheckPetDef(fight.Me, Attacker(), false, ref hurt);
        // A share of nothing ends the sharing.
        Assert.Equal(640ul, hurt);
    }

    [Fact]
    public void The_dead_do_not_bite_but_their_bullets_still_fly_and_nothing_hurts_the_untouchable()
    {
        var dead = Attacker(0);
        Assert.False(Bite(dead));
        Assert.True(Bite(dead, bullet: true));
        MeVo.instance.IsUnbeatable = true;
        Assert.False(Bite(Attacker()));
        // The bullet of the dead monster cost 200, the bite while IsUnbeatable was set cost
        // nothing.
        Assert.Equal(800ul, MeVo.instance.CurHp);
    }

    [Theory]
    [InlineData(false, 0, 900)]         // this client works out everybody's hits
    [InlineData(true, 0, 1000)]         // somebody else's client does
    [InlineData(true, 1, 900)]          // the player's own helper
    public void Hits_of_other_players_count_where_they_belong(bool synchronised, int mine, ulong left)
    {
        MapParser.Instance.NeedSyn = synchronised;
        // MasterId is 0 for a stranger and the hero's own id for a helper, which is what tells the
        // last two cases apart.
        var vo = new PlayerVo { Id = 77, Type = DisplayType.ROLE, AttMin = 100, AttMax = 100, Hit = 10000, Hp = 9, CurHp = 9, MasterId = (ulong)mine * MeVo.instance.Id };
        var other = new RoleDisplay();
        other.SetVo(vo);
        other.Create(null, true);
        other.gameObject!.Position = new(1, 1, 0);
        Target near = new(7, 2, 1000), second = new(8, 2, 1000);
        // One target at most, so the second keeps its 1000 although it stands in the same place.
        fight.Skill.target_num = 1;
        Assert.True(fight.Plainly(() => Check.CheckPlayerInjured2D(other, fight.Damage, vo, [near, second], 0, Synchronised)));
        Assert.Equal((left, 1000ul), (near.Record.CurHp, second.Record.CurHp));       // the first comes first
        // The target reels even in the case where its hit points stay at 1000: the reaction does
        // not depend on who works out the loss.
        Assert.Equal(["reels"], near.Seen);
    }

    [Fact]
    public void A_pet_fights_with_its_masters_power_and_keeps_its_own()
    {
        // The pet's own 3 and the master's 99 differ on purpose: were the master's value left
        // behind after the check, the last comparison would find 99.
        var vo = new PetVo { Type = DisplayType.PET, MasterVo = MeVo.instance, pPet = new PPet { id = 44 }, FightPoint = 3, AttMin = 100, AttMax = 100 };
        MeVo.instance.FightPoint = 99;
        var pet = new PetDisplay();
        pet.SetVo(vo);
        pet.Create(null, true);
        pet.gameObject!.Position = new(1, 1, 0);
        var monster = new Target(7, 2, 100);
        Assert.True(fight.Plainly(() => Check.CheckPetInjured2D(pet, fight.Damage, [monster], 0, false)));
        Assert.Equal((0ul, 3ul), (monster.Record.CurHp, vo.FightPoint));
        Assert.Equal(["drops", "dies"], monster.Seen);
    }
}
