/*
 * Feeds skill and battle messages to a running battle and checks what they change on the player.
 * Server.Sends delivers a reply, after which the fields of Me are compared at once, while numbers
 * that rise on screen are awaited with Until.
 */
namespace Realm.Game.Tests.Modules.Skills;

public sealed class SkillMessageTests : BattleTest
{
    const uint Bottle = 100130;

    [Fact]
    public void A_reported_hurt_is_shown_and_takes_no_HP()
    {
        ulong hp = Me.CurHp;
        // The message only reports hurts: the player's own number is shown, that of id 5 is not,
        // and HP stays as it was.
        Server.Sends(Reply_13.write_13_13([new PHurt { id = 5, type = 2, hurt = 77 }, new PHurt { id = Me.Id, type = 2, hurt = 54321 }]));
        Until(() => Texts.Contains("-54321"), "the number rises", 30);
        Assert.DoesNotContain("-77", Texts);
        Assert.Equal(hp, Me.CurHp);
    }

    [Fact]
    public void Mana_is_drained_down_to_nothing_and_a_bottle_brings_some_back()
    {
        Server.Sends(Reply_13.write_13_19(Me.Id, 2, 60000));
        Assert.Equal(0u, Me.CurMp);
        // A code other than 0 is a refusal, so neither the mana nor the number of bottles may
        // change.
        Server.Sends(Reply_13.write_13_26(code: 1, restNum: 9));
        Assert.Equal((0u, 0u), (Me.CurMp, Me.MpBottle));
        var items = BaseDataMgr.instance.GetTable(nameof(SysItemVo));
        items.Remove(Bottle, out object? usual);
        // The 1500 counts in ten-thousandths and gives back 15% of full mana. The row is swapped
        // in a shared table, so the usual one is put back right after the reply.
        items[Bottle] = new SysItemVo { value = "[2,1500]" };
        Server.Sends(Reply_13.write_13_26(code: 0, restNum: 4));
        items.Remove(Bottle);
        if (usual != null) items[Bottle] = usual;
        Assert.Equal((Me.Mp * 15 / 100, 4u), (Me.CurMp, Me.MpBottle));
    }

    [Fact]
    public void A_refined_skill_takes_the_place_of_the_old_one()
    {
        List<object?> told = [];
        SkillMode.Instance.dataUpdatedWithParam += (_, _, param) => told.Add(param);
        Me.refineSkills = [1, 2];
        // The refused reply would have replaced 2 by 9 and must leave no trace. The accepted one
        // removes 1 and adds 3 at the end, and listeners are told once.
        Server.Sends(Reply_13.write_13_22(code: 1, 2, 9));
        Server.Sends(Reply_13.write_13_22(code: 0, 1, 3));
        Assert.Equal([2u, 3u], Me.refineSkills);
        Assert.Equal([(1u, 3u)], told);
    }

    [Fact]
    public void Raising_all_skills_names_those_whose_slot_is_open()
    {
        Me.Level = 10;
        SkillControl.Instance.SkillAllUp([1, 2, 3, 4, 5, 6]);
        Frames(2);
        // At level 10 the first three of the six skills are asked for. Spaces and commas are taken
        // out first, so "[1, 2, 3]" is compared as "[123]".
        Assert.Contains(Server.Heard(), line => line.StartsWith("request 13/35") && line.Replace(" ", "").Replace(",", "").Contains("[123]"));
    }

    [Fact]
    public void The_result_of_the_server_sets_HP_also_when_nobody_waits_for_it()
    {
        Server.Sends(Reply_13.write_13_39(code: 1, oid: 7, [new PFightResult { type = 1, hp = 1 }]));
        Assert.Equal(Me.Hp, Me.CurHp);
        // HP is set to the 300 that the server names, not reduced by 4321; that number is only
        // shown.
        Server.Sends(Reply_13.write_13_39(code: 0, oid: 7, [new PFightResult { type = 1, hp = 300, reduceHp = 4321, isShow = 1 }]));
        Assert.Equal(300ul, Me.CurHp);
        Until(() => Texts.Contains("-4321"), "the number rises", 30);
    }
}
