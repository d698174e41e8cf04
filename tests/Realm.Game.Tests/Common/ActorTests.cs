/*
 * Checks the values an actor holds: attributes, state flags, buffs, skills and the model addresses
 * made from what it wears. Tests build a bare BaseRoleVo, PlayerVo or MonsterVo, set properties on
 * it and read them back, since much of the logic sits in the getters and setters. Records that a
 * setter looks up must go in through GameData.Add before that setter runs. GameData is shared
 * state, so the constructor resets it, and xUnit calls that constructor anew for each test case.
 */
namespace Realm.Game.Tests.Common;

public sealed class ActorTests
{
    public ActorTests() => GameData.Reset();

    static List<PKeyValue64> Attributes(params (PropertyConst Id, ulong Value)[] pairs) =>
        [.. pairs.Select(pair => new PKeyValue64 { key = (uint)pair.Id, val = pair.Value })];

    /// <summary>
    /// Wraps a server record the way the Buffer setter and AddBuff expect it; only id and level are
    /// filled, so the other fields keep their defaults.
    /// </summary>
    static BuffData Buff(uint id, byte level = 1) => new(new PBuff { id = id, lvl = level });

    [Fact]
    public void An_attribute_never_set_reads_zero_and_reads_cut_to_what_they_hold()
    {
        var actor = new BaseRoleVo();
        Assert.True(actor.isDie);
        Assert.Equal((0u, 0u), (actor.Att, actor.Crit));
        // The value needs 33 bits. AttMin gives back the low 32 of them, 7, while
        // GetAttrValueById(32) returns the whole number from the same attribute.
        actor.SetAttrById(PropertyConst.att_min, (1ul << 32) + 7);
        Assert.Equal((7u, (1ul << 32) + 7), (actor.AttMin, actor.GetAttrValueById(32)));
        Assert.Equal(7u, actor.AttMax);                 // never below the minimum
        Assert.Equal(0u, actor.GetAttrValueById(3));
        actor.SetAttrById(32, 9);
        Assert.Equal(9u, actor.GetAttrValueById(3));
        Assert.False(actor.forceUpdated);
        // Assigning CurForce raises forceUpdated even when the value is 0, so the flag tells that
        // a value arrived and not that it changed.
        actor.CurForce = 0;
        Assert.True(actor.forceUpdated);
        actor.AttMax = 20;
        // Att stays at the minimum of 9: neither the maximum of 20 nor the 10000 in att_min_pro
        // enters into it.
        actor.SetAttrById(PropertyConst.att_min_pro, 10000);
        Assert.Equal(9u, actor.Att);
    }

    [Fact]
    public void Bonuses_of_a_map_count_only_there()
    {
        // The map is asked when a bonus is read, not when it is stored: BraveBuff takes 500 here,
        // reads 0, and shows its 500 once the map changes.
        GameData.OnMap(2, 36);                  // the blood ruins
        var actor = new BaseRoleVo { BloodBuff = 300, BraveBuff = 500 };
        Assert.Equal((300u, 0u), (actor.BloodBuff, actor.BraveBuff));
        GameData.OnMap(3, 10);                  // the challenge of the brave
        Assert.Equal((0u, 500u), (actor.BloodBuff, actor.BraveBuff));
    }

    [Fact]
    public void A_refresh_of_attributes_leaves_what_the_actor_has_now()
    {
        var actor = new BaseRoleVo { Hp = 100, CurHp = 60, Crit = 5 };
        var list = Attributes((PropertyConst.hp, 900), (PropertyConst.mp, 50), (PropertyConst.hp_cur, 900), (PropertyConst.att_min, 8));
        // With false, the list's 900 for hp and hp_cur is passed over, while mp and att_min are
        // taken.
        actor.setAttrByPBase(list, false);
        Assert.Equal((100ul, 60ul, 50u, 8u), (actor.Hp, actor.CurHp, actor.Mp, actor.AttMin));
        var source = new BaseRoleVo { Hp = 7, AttMin = 3, FightPoint = 11 };
        // Copying from another actor overwrites even with zeros: Crit falls from 5 to 0 because
        // the source has none. Only Hp and CurHp are held back by the false.
        actor.setAttr(source, false);
        Assert.Equal((100ul, 60ul, 0u, 3u, 11ul), (actor.Hp, actor.CurHp, actor.Crit, actor.AttMin, actor.FightPoint));
        actor.setAttrByPBase(list, true);
        Assert.Equal((900ul, 900ul), (actor.Hp, actor.CurHp));
    }

    /// <summary>
    /// Percentages count in ten-thousandths, so -2000 takes a fifth off 1000 and leaves 800. A cut
    /// of more than the whole, such as -20000, ends at 0 and must not wrap round in the unsigned
    /// result.
    /// </summary>
    [Theory]
    [InlineData(1000, 0, -2000, 800)]
    [InlineData(1000, 5, 0, 1005)]
    [InlineData(6_000_000_000, 0, 2500, 7_500_000_000)]         // a boss has more HP than 32 bits hold
    [InlineData(6_000_000_000, 0, -20000, 0)]
    public void A_percentage_keeps_large_amounts_whole(ulong value, uint add, int percent, ulong result) =>
        Assert.Equal(result, BaseRoleVo.AddAndMul(value, add, percent));

    [Fact]
    public void A_split_copy_takes_a_share_of_everything_but_the_health()
    {
        var owner = new BaseRoleVo { Hp = 6_000_000_000, CurHp = 9, CurMp = 7, AttMin = 7 };
        var copy = new BaseRoleVo();
        // Shares are rounded down, 7 / 2 giving 3. The true leaves both health values at 0; the
        // call with false below copies the health as well.
        copy.setAttrWithDiv(owner, 2, true);
        Assert.Equal((0ul, 0ul, 3u, 3u), (copy.Hp, copy.CurHp, copy.CurMp, copy.AttMin));
        copy.setAttrWithDiv(owner, 1, false);
        Assert.Equal(6_000_000_000ul, copy.Hp);
        // As a float, 0.1 is about 0.1000000015, so 7 divided by it is just under 70. Plain
        // truncation would give 69.
        copy.setAttrWithDiv(owner, 0.1f, false);            // a little more than 0.1, which must not cost a point
        Assert.Equal(70u, copy.AttMin);
    }

    [Fact]
    public void States_are_bits_and_a_story_may_move_a_bound_player()
    {
        var actor = new BaseRoleVo();
        Assert.True(actor.IsCruise);
        actor.StateFlag = 0x4000;
        Assert.False(actor.IsCruise || actor.IsNoMove || actor.IsFrozen || actor.IsStarSkill);
        // Two bits are set, 0x10000 and 0x20000, one for each side; IsHook holds as well when both
        // are there.
        actor.StateFlag = 0x30000;
        Assert.True(actor.IsHookLeft && actor.IsHookRight && actor.IsHook);

        // Once SetUnbeatFlag has run, assigning false to IsUnbeatable does not end the state. A
        // new StateFlag does.
        actor.SetUnbeatFlag();
        actor.IsUnbeatable = false;
        Assert.True(actor.IsUnbeatable);
        actor.StateFlag = 1;
        Assert.False(actor.IsUnbeatable);

        // With input disabled another actor may not move, although its own flag is 1. The local
        // player carries the same flag and is let through.
        MapMode.DisableInput = true;
        MeVo.instance.StateFlag = 1;
        Assert.True(actor.IsNoMove);
        Assert.False(MeVo.instance.IsNoMove);
    }

    [Fact]
    public void A_buff_comes_is_renewed_and_ends()
    {
        using var pretence = new Pretence();
        // Replaces the skill trigger by a recorder, so that the test sees which buffs asked for
        // it; index 1 of a call is the buff id and index 4 tells start from end.
        var triggers = pretence.Replace<BuffMode>(nameof(BuffMode.CheckBuffTriggerSkill));
        GameData.Add(501, new SysBuffVo { id = 5, valueArray = [[1000, 1], [1015, 0, 5000]] });
        var actor = new BaseRoleVo();
        var display = new FakeDisplay(actor);
        actor.Owner = display;

        actor.AddBuff(Buff(5));
        actor.AddBuff(Buff(6));
        // Adding buff 5 again moves it behind 6, keeps its overlap at 1 and fires no second
        // trigger. The scale of 0.5 comes from the 5000 in its record, again in ten-thousandths.
        actor.AddBuff(Buff(5));
        Assert.Equal([6u, 5u], actor.Buffer.Select(buff => buff.id));
        Assert.Equal((1, 0.5f), (actor.GetBuff(1)!.pBuff.overlap, actor.modeScale));
        Assert.Equal(["5 True", "6 True"], triggers.Select(call => $"{call[1]} {call[4]}"));

        Assert.True(actor.removeBuff(5, 1));
        Assert.False(actor.removeBuff(5, 1));
        Assert.Equal(1, actor.modeScale);
        Assert.Equal([5u, false], [triggers[^1][1], triggers[^1][4]]);
        Assert.Null(actor.GetBuff(1));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_servers_list_replaces_all_buffs_whether_or_not_the_actor_is_shown(bool shown)
    {
        var actor = new BaseRoleVo();
        if (shown) actor.Owner = new FakeDisplay(actor);
        actor.Buffer = [Buff(1), Buff(2)];
        actor.GetBuffForBuffId(2)!.isTrigger = true;
        // Buff 2 is in both lists and keeps its isTrigger mark, buff 1 goes, and buff 3 starts
        // unmarked. Null is taken as an empty list.
        actor.Buffer = [Buff(2), Buff(3)];
        Assert.Equal([(2u, true), (3u, false)], actor.Buffer.Select(buff => (buff.id, buff.isTrigger)));
        actor.Buffer = null!;
        Assert.Equal(0, actor.BufferCount);
    }

    [Fact]
    public void Skills_are_split_from_equipment_skills_in_both_forms_of_ids()
    {
        GameData.Add(10002, new SysSkillBaseVo { id = 10002 });
        GameData.Add(10001, new SysSkillBaseVo { id = 10001 });
        GameData.Add(500, new SysSkillBaseVo { id = 500, type = 6 });
        var actor = new BaseRoleVo();
        // 100021 has no record of its own and is found as 10002 by dropping the last digit, yet it
        // stays in the list in its long form. 500 goes to the equipment skills for its type 6, 777
        // has no record and is dropped, and the rest comes out in ascending order.
        actor.SetSkillList([100021, 10001, 500, 777]);
        Assert.Equal([10001u, 100021u], actor.skills);
        Assert.Equal([500u], actor.equipSkillList);
        Assert.Equal(10001, actor.skillNormalVO!.id);
    }

    [Fact]
    public void The_starting_skills_are_the_jobs_attacks_and_then_the_slots()
    {
        // 20003 is the one record marked as a normal attack, and it ends the result although its
        // id opens the actor's list. The first two ids of the result belong to job 2 and need no
        // record here. A job without attacks, such as 9, gives an empty list.
        foreach (uint id in new uint[] { 20003, 20101, 20002 }) GameData.Add(id, new SysSkillBaseVo { id = (int)id, is_normal_attack = id == 20003 });
        var actor = new BaseRoleVo { job = 2, skills = [200032, 20101, 200021] };
        Assert.Equal([20001u, 20201u, 20101u, 20002u, 20003u], SkillConst.AddNomalSkillList(actor));
        actor.job = 9;
        Assert.Empty(SkillConst.AddNomalSkillList(actor));
    }

    // Looks

    [Fact]
    public void What_an_actor_wears_decides_the_addresses_of_its_models()
    {
        GameData.Add(7, new SysWardrobe { model = 70 });
        GameData.Add(8, new SysMount { model = 80, print = 3, speed = [900], type = 2, bone_path = "saddle" });
        GameData.Add(9, new SysWingVo { model = 90 });
        GameData.Add(100_000_001, new SysEquipVo { resource_id = 7 });
        GameData.Add(21, new SysRoleBaseInfoVo { weapon = 210 });
        var player = new PlayerVo { job = 2 };
        player.fashionId = 7;
        // Taking the fashion off leaves ClothUrl at the model last set.
        player.fashionId = 0;
        Assert.Equal(("Model/Role/70/Model/70.assetbundle", null), (player.ClothUrl, player.Mapping));
        player.MountId = 8;
        Assert.Equal(("Model/Monster/80/FBX/Materials/3.assetbundle", 900), (player.mountMapping, player.MountSpeed));
        // Without a mount the address and speed are cleared, but mountType keeps its 2.
        player.MountId = 0;
        Assert.Equal((null, 0, 2), (player.mountUrl, player.MountSpeed, player.mountType));
        player.WingId = 9;
        Assert.Equal("Model/wing/90/Model/90.assetbundle", player.wingModelUrl);
        player.WeaponId = 100_000_001;
        Assert.Equal("Model/Weapon/7.assetbundle", player.weaponUrl);
        // With no weapon in hand the address falls back to the weapon of the role's base record,
        // 21 here.
        player.WeaponId = 0;
        Assert.Equal("Model/Weapon/210.assetbundle", player.weaponUrl);
        // With the rod flag set, the weapon id itself names the model, and the equipment record
        // with its resource 7 is not used. The flag is set first because the address is read after
        // the next WeaponId.
        player.IsFishingRod = true;
        player.WeaponId = 100_000_001;
        Assert.Equal("Model/Weapon/100000001.assetbundle", player.weaponUrl);

        // A monster also uses the weapon id directly and shows no wings, though record 9 exists.
        var monster = new MonsterVo { WingId = 9, WeaponId = 100_000_001, Type = 400, Id = 12 };
        Assert.Equal(("Model/Weapon/100000001.assetbundle", null, "400_12"), (monster.weaponUrl, monster.wingModelUrl, monster.Key));
    }
}
