/*
 * Checks monsters and pets: reading records, adapting attributes, hatred, skills of pets and their
 * return to life. The constructor resets the game data and adds two monster records that the
 * monsterId setter reads. Several setters act at once on other objects, such as the owner's skill
 * list or the display, so the tests set up records, map and owner before the property that uses
 * them.
 */
namespace Realm.Game.Tests.Common;

public sealed class MonsterAndPetTests
{

    public MonsterAndPetTests()
    {
        GameData.Reset();
        GameData.Add(900000, new SysMonsterVo { id = 900000 });
        GameData.Add(12, new SysMonsterVo { id = 12, quality = 3, lvl = 9, buff_resist = "[5,6]" });
    }

    [Fact]
    public void A_monster_reads_its_record_and_the_adaptation_of_its_level()
    {
        var monster = new MonsterVo { monsterId = 12, AttMin = 100, DefP = 7 };
        Assert.Equal((9, 2), (monster.lvl, monster.buff_resist.Length));
        // Ratios are in ten-thousandths. AttMin follows att_m_min, 100 × 1.2 = 120, and not the 50
        // that att_p_min would give; DefP is 3.5 rounded down.
        monster.setAttrByMonsterAdapt(new SysMonsterAdaptRuleVo { att_p_min = 5000, att_m_min = 12000, def_p = 5000 });
        Assert.Equal((120u, 3u), (monster.AttMin, monster.DefP));
        // A ratio of 10000 must return the value unchanged. The product on the way is above 123
        // billion, more than 32 bits hold.
        var strong = new MonsterVo { DefM = 12_345_677 };
        strong.setAttrByMonsterAdapt(new SysMonsterAdaptRuleVo { def_m = 10000 });
        Assert.Equal(12_345_677u, strong.DefM);
        // Works on the adapted value: half of 120 is 60.
        monster.SetAdaptRatioList([new PKeyValue { key = 32, val = 5000 }]);
        Assert.Equal(60u, monster.AttMin);
        // A story character takes record 900000 in place of the one its monsterId names, and
        // isStoryNpc then reads false.
        var character = new MonsterVo { monsterId = 12, isStoryNpc = true };
        Assert.Equal((900000, false), (character.SysMonsterVO!.id, character.isStoryNpc));
        monster.SetCallMonster(MonsterCallType.selfBomb, 1, 2, 0, true);
        Assert.Equal(5000, monster.callType.bombTime);
    }

    [Fact]
    public void On_an_expedition_only_the_server_hurts_a_boss()
    {
        // The health is set before the map is entered, since the CurHp setter ignores a change
        // there and only ServerSetMonsterHp gets through.
        var boss = new MonsterVo { monsterId = 12, CurHp = 50 };
        GameData.OnMap(2, 44);                          // the heroes' expedition
        boss.CurHp = 10;
        Assert.Equal(50ul, boss.CurHp);
        boss.ServerSetMonsterHp(10);
        Assert.Equal(10ul, boss.CurHp);
    }

    [Fact]
    public void A_monster_turns_to_whom_it_hates_a_fifth_more()
    {
        var monster = new MonsterVo { Level = 10 };
        FakeDisplay Attacker(ulong id) => new(new PlayerVo { Id = id, Type = 100 });
        var (first, second) = (Attacker(1), Attacker(2));
        // Each attacker starts with 5000 on top of the first damage, hence 5300 and 6360.
        monster.AddHatred(first, 300, false);
        monster.AddHatred(first, 900, false);           // the top gains nothing
        monster.AddHatred(second, 1360, false);
        Assert.Equal([(1ul, 5300ul), (2ul, 6360ul)], monster.HatredValues.Select(hatred => (hatred.id, hatred.value)));
        // 6360 is exactly 1.2 times 5300 and does not yet turn the monster; one more point does.
        monster.AddHatred(second, 1, false);
        Assert.Equal(2ul, monster.HatredValues[0].id);

        var pet = new PetVo { Type = 402 };
        // A pet's damage goes to its master, so without a master nothing is added.
        monster.AddHatred(new FakeDisplay(pet), 1, true);
        Assert.Equal(2, monster.HatredValues.Count);
        pet.MasterDisplay = first;
        // The single point could not lift the master past 6361; the true puts the master first.
        monster.AddHatred(new FakeDisplay(pet), 1, true);
        Assert.Equal(1ul, monster.HatredValues[0].id);
    }

    [Fact]
    public void A_pet_casts_keeps_and_grants_its_skills()
    {
        GameData.Add(3, new SysPetBase { id = 3, skill = [100, 101] });
        GameData.Add(4, new SysPetBase { id = 4 });
        // Keys are the pet id times 100 plus the level: 302 is pet 3 at awakening 2, and 305 is
        // the same pet at devour level 5.
        GameData.Add(302, new SysPetAwaken { skill = [7001] });
        GameData.Add(401, new SysPetAwaken { skill = [7002] });
        GameData.Add(305, new SysPetDevour { skill = [1, 200] });
        GameData.Add(7001, new SysSkillBaseVo { id = 7001, spcID = 49, skill_group = 7 });
        GameData.Add(7002, new SysSkillBaseVo { id = 7002, spcID = 52 });
        GameData.Add(200, new SysSkillBaseVo { id = 200, active = true });
        var me = MeVo.instance;
        me.petSkillList = [new PKeyValue { key = 7, val = 6000 }];
        var pet = new PetVo { MasterVo = me };
        var map = GameData.OnMap(2, 1);
        PetMode.Instance.EmbattlePets.AddRange([pet, new PetVo { pPet = new PPet { petId = 4, awakeLevel = 1 } }]);
        // Assigning pPet works out the skills at once, so everything above must be in place.
        // Devour skill 200 takes position 1 from 101, the pet's own 7001 replaces the owner's 6000
        // in group 7, and 7002 comes from the other pet in the team.
        pet.pPet = new PPet { id = 9, petId = 3, awakeLevel = 2, devourLevel = 5 };
        Assert.Equal([100u, 200u], pet.normalSkillList);
        Assert.Equal([7002u], pet.privateSkillList.Select(skill => skill.id));
        Assert.Equal(7001u, me.petSkillList.Single().val);

        map.with_trump = true;                          // the others fight for themselves
        pet.SetSkill();
        Assert.Empty(pet.privateSkillList);
        // There is no record 303, and a missing awakening reads as null.
        pet.pPet.awakeLevel = 3;
        Assert.Null(pet.sysPetAwaken);
    }

    [Fact]
    public void A_dead_pet_stands_up_again_and_its_owner_hears_of_it_once()
    {
        int told = 0;
        MeVo.instance.DataUpdated += (_, code) => told += code == MeVo.DataMyPetHpUpdate ? 1 : 0;
        var pet = new PetVo { MasterVo = MeVo.instance };
        // The display must be attached before the health rises from 0, as it is what gets asked to
        // stand up. The same health a second time reaches neither the display nor the owner.
        var display = new FakeDisplay(pet) { ActState = 11 };
        pet.Owner = display;
        pet.CurHp = 5;
        pet.CurHp = 5;
        Assert.Equal(1, told);
        Assert.Equal(["idel", "shadow True", "hp"], display.Asked);
    }

    /// <summary>
    /// Sizes and offsets are given in hundredths and the time in thousandths: 150 becomes 1.5 and
    /// 1500 becomes 1.5 as well. A row with nothing but its first number gets full size, no offset
    /// and no time.
    /// </summary>
    [Theory]
    [InlineData(new[] { 5 }, 1f, 1f, 0f, 0f)]
    [InlineData(new[] { 5, 150, 50, -20, 0, 2, 300, 1500 }, 1.5f, 0.5f, -0.2f, 1.5f)]
    public void A_warning_mark_takes_defaults_for_what_its_row_lacks(int[] row, float width, float height, float x, float time)
    {
        var effect = WarnEffectVo.GetEffectVo(row)!;
        Assert.Equal((width, height, x, time), (effect.scaleX, effect.scaleY, effect.xOffset, effect.time));
    }
}
