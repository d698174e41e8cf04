/*
 * Takes a knight, a pet, a slime and a robot from server records through value objects to the
 * names and numbers a window shows. The static tables are filled first, because the later steps
 * look up equipment, monster, pet and buff rows in them. The scenes run in one test and build on
 * each other: the pet joins the knight, and the robot is compared with him at the end.
 */
namespace Realm.Game.Tests.Common;

/// <summary>The actors of one fight, from the server's records to what a window shows of them.</summary>
public sealed class ActorStoryTests
{
    const uint Blade = 100_100_101;

    /// <summary>
    /// The tables are static and outlive a test, so rows of an earlier one must go first.
    /// </summary>
    public ActorStoryTests() => GameData.Reset();

    [Fact]
    public void A_knight_with_pet_meets_a_robot_and_a_slime()
    {
        GameData.Add(1, new SysAttributeName { id = 1, name = "Health" });
        GameData.Add(1, new SysFightPoint { id = 1, fight_point = 2 });
        GameData.Add(Blade, new SysEquipVo { id = (int)Blade, name = "Dawnblade", job = 1, pos = 1, type = 1, color = 4, attribute = [[1, 300]] });
        GameData.Add(12, new SysMonsterVo { id = 12, name = "Slime", lvl = 3 });
        GameData.Add(3, new SysPetBase { id = 3, name = "Fawn", skill = [100] });
        // The key 701 joins buff id 7 and level 1, the pair that the slime is given below.
        GameData.Add(701, new SysBuffVo { id = 7, name = "Bark", valueArray = [[1015, 0, 15000]] });

        // The knight puts on a blade.
        var knight = new PlayerVo(new PRoleAttr { id = 30_000_001, name = "Aldric", job = 1, sex = 1, weapon = Blade });
        knight.setAttrByPBase([new PKeyValue64 { key = 1, val = 1000 }, new PKeyValue64 { key = 2002, val = 1000 }], true);
        var blade = GoodsConst.GetEquipPGoodsInfoByGoodsId(Blade);
        RoleMode.Instance.dicEquipt[0] = [blade];
        // The blade adds 300 of attribute 1, and a point of it is worth 2: 300 times 2 is 600.
        Assert.Equal(600u, GoodsConst.CalcEquipFightPoint(blade, null, 1));
        Assert.Equal("[d248fa]Dawnblade[-]", GoodsConst.GetItemName(Blade, true));
        Assert.Equal("Health：1,000", VoUtils.RoleAttrFormat(1, knight.Hp, false));

        // The pet comes along.
        var pet = PetVo.Create(new PPet { id = 5, petId = 3, hp = 80, fightAttr = [new PKeyValue { key = 1, val = 90 }] });
        pet.MasterVo = knight;
        pet.SetSkill();
        knight.SetPetList([pet], true);
        // The full 90 comes from the attribute list and the present 80 from the record's hp, so
        // the two must not be mixed up. The skill comes from the pet's table row.
        Assert.Equal(("Fawn", 90ul, 80ul, 100u), (pet.Name, pet.Hp, pet.CurHp, pet.normalSkillList[0]));
        Assert.True(knight.HasLingBao);

        // The slime grows for three seconds.
        var slime = new MonsterVo { Id = 9, monsterId = 12, Type = DisplayType.MONSTER };
        slime.SetAttrByKVList([new PKeyValue { key = 1, val = 50 }, new PKeyValue { key = 32, val = 4 }]);
        slime.Owner = new FakeDisplay(slime);
        slime.AddBuff(new BuffData(new PBuff { id = 7, lvl = 1, type = 2, val = 3000 }));
        // The 15000 in the buff's row counts in ten-thousandths and gives a scale of 1.5.
        Assert.Equal((1.5f, 4u, "Lv. 3 Slime"), (slime.modeScale, slime.AttMin, MonsterConst.MonsterName(slime.SysMonsterVO!)));
        // The buff lasts 3000 milliseconds: after two seconds none has ended, after four it has.
        // The test removes it by hand, and the scale must then return to 1.
        Platform.Frame(2);
        Assert.Empty(slime.FindtBuffAll(buff => buff.endTime <= Platform.Clocks.Real));
        Platform.Frame(2);
        foreach (var buff in slime.FindtBuffAll(buff => buff.endTime <= Platform.Clocks.Real)) slime.removeBuff(buff.id, buff.level);
        Assert.Equal((0, 1), (slime.BufferCount, slime.modeScale));

        // A robot looks like the knight.
        var robot = VoUtils.ToPlayerVo(new PRobot { userid = 77, name = "Aldric", job = 1, sex = 1, weapon = Blade, fightpoint = 123_456 })!;
        // Job, sex and weapon match the knight's, so the weapon's picture does, too. 123,456 is
        // shortened to 120K, not 123K.
        Assert.Equal((knight.weaponUrl, true, "120K"), (robot.weaponUrl, robot.IsRobot, VoUtils.GetStringValue(robot.FightPoint)));
    }
}
