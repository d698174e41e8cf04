/*
 * Drives rare situations to their end and checks that nothing is left hanging: reused monster
 * numbers, buffs on attributes with a percentage, circular action rules, an unreachable catch and
 * a remembered tap. Each test enters map 1, forces the situation directly through controllers,
 * data rows or state flags, and then waits or checks the outcome.
 */
namespace Realm.Game.Tests.Scene.Control;

/// <summary>What happens seldom in a fight, and must not go wrong when it does.</summary>
public sealed class RareRoadTests : FightTest
{
    [Fact]
    public void A_called_monster_never_gets_the_number_of_one_that_lives()
    {
        Enter(1);
        var caller = (MonsterSkillController)Spawn(11009, 2).ControlerMgr!.skillControler!;
        MonsterMgr.Instance.start();
        // Asks for a monster and runs the manager by hand until the list has grown. The newcomer
        // is the last in the list.
        MonsterDisplay Call()
        {
            int before = AppMap.Instance.monsterList.Count;
            caller.CreateSummonMonster(11001, 1, 0, 0, 0, 0);
            Until(() =>
            {
                MonsterMgr.Instance.execute();
                return AppMap.Instance.monsterList.Count > before;
            });
            return AppMap.Instance.monsterList[^1];
        }
        ulong first = Call().ID;
        // The first monster stays alive while 64 others come and go, so numbers that are handed
        // out again would run into its own.
        for (int i = 0; i < 64; i++)
        {
            ulong id = Call().ID;
            Assert.NotEqual(first, id);
            MonsterMgr.Instance.RemoveMonster($"{id}");
        }
    }

    [Theory]
    [InlineData(PropertyConst.def, PropertyConst.def_per)]
    [InlineData(PropertyConst.att_max, PropertyConst.att_per)]
    public void A_buff_changes_an_attribute_below_its_percentage_and_gives_it_back(PropertyConst attribute, PropertyConst percentage)
    {
        const uint Chilled = 6002;
        Enter(1);
        var monster = Spawn(11001, 2);
        var vo = monster.MonsterVo!;
        vo.baseAttr = [new() { key = (uint)attribute, val = 1500 }, new() { key = (uint)percentage, val = 5000 }];
        // The stored 1500 already includes the 50%, so the value below it is 1000. The buff takes
        // 100 from that, and 900 raised by half gives 1350. Taking 100 from the total would give
        // 1400.
        BaseDataMgr.instance.GetSysBuffVo(Chilled, 1)!.valueArray = [[(int)attribute, 0, 100]];
        BuffMode.Instance.AddBuff(Chilled, 1, monster, false, Me, 0, null);
        Assert.Equal(1350ul, vo.GetAttrValueById(attribute));
        BuffMode.Instance.RemoveBuff(Chilled, monster, false, 1);
        Assert.Equal(1500ul, vo.GetAttrValueById(attribute));
    }

    [Fact]
    public void Rules_of_actions_that_lead_in_a_circle_are_named_and_end()
    {
        Enter(1);
        var actions = Me.actionEvent!.aRole!.Astates;
        // Both rules go to the front of their lists to be met first. skill1 leads to skill2 and
        // back, and SetState must still return, with exactly one error.
        actions["skill1"].AEventChanges.Insert(0, new() { value = ActionState.SKILL1, actionId = "skill2" });
        actions["skill2"].AEventChanges.Insert(0, new() { value = ActionState.SKILL1, actionId = "skill1" });
        Me.SetState(ActionState.SKILL1);
        Assert.Contains("circle", Assert.Single(Errors));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_catch_of_blood_comes_to_its_end_also_when_the_monster_cannot_be_reached(bool held)
    {
        Enter(1);
        var monster = Spawn(11001, 5.8f);
        if (held) MeVo.instance.StateFlag = BuffMode.Instance.GetBuffStateFlag((int)PropertyConst.bondage);
        Me.CatchBlood(monster);
        bool caught = false;
        Until(() =>
        {
            // Catching may begin and end during the wait, so each frame's state is gathered up. A
            // held hero never gets that far, yet the wait must end and the monster must be gone in
            // both cases.
            caught |= Me.IsCatchingBlood;
            return !Me.isReadyCatchBlood;
        }, 25);
        Assert.Equal(!held, caught);
        Assert.Empty(AppMap.Instance.monsterList);
    }

    [Theory]
    [InlineData(3, 3, true)]
    [InlineData(4, 0, false)]
    [InlineData(0, 4, false)]
    public void Somebody_who_was_tapped_is_remembered_until_the_player_stands_near(int columns, int rows, bool near)
    {
        Enter(1);
        var monster = Spawn(11001, 0);
        // Nearness is judged by each axis alone: 3 columns and 3 rows count as near, although
        // their diagonal of about 4.2 is longer than the 4 that is too far.
        monster.SetTilePos(Me.curTx + columns, Me.curTy + rows);
        ClickEventHandler.SaveClicker(monster);
        Step(10);
        Assert.Equal(near, ClickEventHandler.GetClicker() == null);
        // The remembered monster is static state and would otherwise reach the next test.
        ClickEventHandler.RemoveClicker();
    }
}
