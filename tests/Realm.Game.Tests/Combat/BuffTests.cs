/*
 * Checks how buffs begin, run out, heal, harm, stack and meet resistance, by driving the shared
 * BuffMode and BuffEffect instances. A case writes records with Record, puts them on a display
 * with Put, moves the clock with Seconds and then calls CheckBuffs, or hands a buff straight to
 * TriggerEvent. The constructor empties the shared buff and map lists and sets a recording socket,
 * so requests can be read from sent. The socket is global, which is why Dispose puts the earlier
 * one back.
 */
namespace Realm.Game.Tests.Combat;

public sealed class BuffTests : IDisposable
{
    const int Hp = (int)PropertyConst.hp, Mp = (int)PropertyConst.mp;

    readonly Fight fight = new();
    readonly SentRequests sent = new();
    /// <summary>
    /// Field initializers run before the constructor body, so this holds the earlier socket and not
    /// the recorder.
    /// </summary>
    readonly ISocket before = AppNet.gameNet;

    public void Dispose() => AppNet.gameNet = before;

    public BuffTests()
    {
        AppNet.gameNet = sent;
        BuffMode.Instance.Clear();
        BuffMode.Instance.BuffInit = true;
        AppMap.Instance.ClearList();
        AppMap.Instance.me = fight.Me;
    }

    /// <summary>
    /// The key is the id times 100 plus level 1, so 700 is stored under 70001, matching the level
    /// that Put asks for. The defaults give a life of 5000 ms; a case changes them through more,
    /// which runs before the record is stored.
    /// </summary>
    static SysBuffVo Record(uint id, Action<SysBuffVo>? more = null, params int[][] rows)
    {
        var record = new SysBuffVo { id = (int)id, lvl = 1, valueArray = rows, last_type = 1, last_val = 5000 };
        more?.Invoke(record);
        return GameData.Add(id * 100 + 1, record);
    }

    static void Put(uint id, ActionDisplay on) => BuffMode.Instance.AddBuff(id, 1, on, false, null, 0, null);

    /// <summary>
    /// Passes time in steps of at most one second: 4.9 becomes four whole steps and one of about
    /// 0.9. Buffs are not looked at here, so a case calls CheckBuffs afterwards.
    /// </summary>
    static void Seconds(float count)
    {
        for (; count > 0; count -= 1) Platform.Frame(Math.Min(count, 1));
    }

    [Fact]
    public void A_buff_lasts_as_long_as_its_record_says_and_the_server_hears_both_ends()
    {
        Record(700);
        Put(700, fight.Me);
        Assert.StartsWith("2302" + "02", sent.Sent[0]);
        Seconds(4.9f);
        BuffMode.Instance.CheckBuffs();
        Assert.Equal(1, MeVo.instance.BufferCount);
        // 4.9 and 0.2 make 5.1 seconds, just past the 5000 ms of the record.
        Seconds(0.2f);
        BuffMode.Instance.CheckBuffs();
        Assert.Equal(0, MeVo.instance.BufferCount);
        Assert.StartsWith("2304" + "02", sent.Sent[^1]);
    }

    [Fact]
    public void A_gain_comes_at_once_or_every_interval()
    {
        var me = MeVo.instance;
        me.CurHp = 100;
        Record(700, null, [Hp, 1, 500]);                                    // 5 % of 1000, once
        Record(701, record => record.last_interval = 1500, [Hp, 0, 7]);     // the first after half a second
        Put(700, fight.Me);
        Put(701, fight.Me);
        BuffMode.Instance.CheckBuffs();
        // The second check in the same moment must add nothing: the single gain stays single, and
        // the interval has not come round.
        BuffMode.Instance.CheckBuffs();
        Assert.Equal(150ul, me.CurHp);
        Seconds(0.6f);
        BuffMode.Instance.CheckBuffs();
        BuffMode.Instance.CheckBuffs();
        Assert.Equal(157ul, me.CurHp);
        // 2.1 seconds have now passed, so the gain due at 0.5 + 1.5 = 2.0 has come once more, and
        // 157 grows by 7.
        Seconds(1.5f);
        BuffMode.Instance.CheckBuffs();
        Assert.Equal(164ul, me.CurHp);
    }

    [Fact]
    public void Harm_over_time_kills_monsters_but_never_ones_own_pet()
    {
        var monster = new Target(7, 2, 1000);
        Record(700, record => (record.is_debuff, record.type) = (true, 6), [Hp, 0, 1]);
        var buff = BuffMode.Instance.MakePBuff(Record(700, record => (record.is_debuff, record.type) = (true, 6), [Hp, 0, 1]), null);
        // The harm is taken from args and not from the 1 in the row: 1000 - 777 leaves 223, and
        // the second blow is more than what is left.
        buff.pBuff.args = 777;
        BuffEffect.Instance.TriggerEvent(buff, monster.Record, monster);
        Assert.Equal(223ul, monster.Record.CurHp);
        BuffEffect.Instance.TriggerEvent(buff, monster.Record, monster);
        Assert.Equal(["drops", "dies"], monster.Seen);

        // A pet with 50 left would also be killed by 777, but it stays at 1. The message carries
        // its id 44 as 2C and the 50 it had before as 32, both in hexadecimal.
        var pet = new PetVo { Type = DisplayType.PET, MasterVo = MeVo.instance, pPet = new PPet { id = 44 }, Hp = 90, CurHp = 50 };
        BuffEffect.Instance.TriggerEvent(buff, pet, monster);
        Assert.Equal(1ul, pet.CurHp);
        Assert.Equal("230703" + "000000000000002C" + "02" + "0000000000000032", sent.Sent[^1]);
    }

    [Fact]
    public void Mana_of_others_is_not_the_players_but_its_pets_is()
    {
        var monster = new Target(7, 2, 1000);
        MeVo.instance.Mp = 100;
        Record(700, null, [Mp, 0, 30]);
        Put(700, monster);
        // The trigger is called directly, so no clock is needed. The same 30 mana is lost on a
        // monster, reaches the player from the player's own buff, and reaches the player again
        // through the pet's MasterVo, which makes 60.
        BuffEffect.Instance.TriggerEvent(monster.Record.GetBuff(0)!, monster.Record, monster);
        Assert.Equal(0u, MeVo.instance.CurMp);
        Put(700, fight.Me);
        BuffEffect.Instance.TriggerEvent(MeVo.instance.GetBuff(0)!, MeVo.instance, fight.Me);
        Assert.Equal(30u, MeVo.instance.CurMp);
        var pet = new PetVo { Type = DisplayType.PET, MasterVo = MeVo.instance };
        BuffEffect.Instance.TriggerEvent(MeVo.instance.GetBuff(0)!, pet, monster);
        Assert.Equal(60u, MeVo.instance.CurMp);
    }

    /// <summary>
    /// 700 is a plain buff and 701 a debuff. 999999 keeps off both, 999998 just the debuff, 701
    /// that one id, and 5 names neither of them.
    /// </summary>
    [Theory]
    [InlineData("[999999]", 0, 0)]
    [InlineData("[999998]", 1, 0)]
    [InlineData("[701]", 1, 0)]
    [InlineData("[5]", 1, 1)]
    public void Monsters_resist_what_their_record_names(string resists, int buffs, int debuffs)
    {
        var monster = new Target(7, 2, 1000, new SysMonsterVo { buff_resist = resists });
        Record(700);
        Record(701, record => record.is_debuff = true);
        Put(700, monster);
        Assert.Equal(buffs, monster.Record.BufferCount);
        Put(701, monster);
        Assert.Equal(buffs + debuffs, monster.Record.BufferCount);
    }

    [Fact]
    public void A_stack_puts_on_another_buff_and_a_ring_of_stacks_ends()
    {
        // The row names the buff to add, its level and the overlap that brings it: two puts leave
        // 700 alone, the third adds 701 and 700 itself stays.
        Record(700, record => record.type = 5, [701, 1, 3]);
        Record(701);
        for (int i = 0; i < 2; i++) Put(700, fight.Me);
        Assert.Equal(1, MeVo.instance.BufferCount);
        Put(700, fight.Me);
        Assert.Equal(3, MeVo.instance.GetBuffForBuffId(700)!.pBuff.overlap);
        Assert.NotNull(MeVo.instance.GetBuffForBuffId(701));

        // This record names itself and is due from the first overlap on, so adding it without a
        // stop would recurse until the stack overflows. Reaching the assertion is the main proof.
        Record(702, record => record.type = 5, [702, 1, 1]);
        for (int i = 0; i < 3; i++) Put(702, fight.Me);
        Assert.NotNull(MeVo.instance.GetBuffForBuffId(702));
    }

    [Fact]
    public void The_servers_list_counts_in_seconds_also_for_months_and_without_a_record()
    {
        // Three months are 7,776,000 seconds. In milliseconds that is 7,776,000,000, more than a
        // uint can hold, so the end has to be worked out in a wider type.
        const uint month = 30 * 24 * 3600;
        Record(700);
        BuffMode.Instance.SetMeBuff([new PBuff { id = 700, lvl = 1, type = 2, val = month * 3 }, new PBuff { id = 999, lvl = 1, type = 3 }]);
        Assert.Equal(2, MeVo.instance.BufferCount);
        Assert.Equal(Platform.Clocks.Real + month * 3, MeVo.instance.GetBuff(0)!.endTime, 1.0);
        BuffMode.Instance.CheckBuffs();
        Assert.Equal(2, MeVo.instance.BufferCount);
    }

    [Fact]
    public void States_of_buffs_are_bits()
    {
        // States can share bits: 3 is 1 + 2, 7 adds 4, 8 stands alone and 32771 is 32768 + 3. An
        // id without a state gives 0.
        Assert.Equal([3u, 7, 8, 32771, 0], new[] { 1000, 1002, 1005, 1027, 5 }.Select(BuffMode.Instance.GetBuffStateFlag));
    }

    /// <summary>
    /// With a rate of 0.1, a cut of 50000 would heal 5000, but level 2 allows 2000; a cut of 5
    /// would heal 0.5 and is raised to 1. The dead gain nothing, not even that least amount.
    /// </summary>
    [Theory]
    [InlineData(50000, 2000)]       // at most a thousand a level
    [InlineData(5, 1)]
    public void Life_steal_has_a_limit_and_a_least(ulong cut, ulong healed)
    {
        var me = MeVo.instance;
        (me.Hp, me.CurHp) = (100_000, 100);
        (me.BuffSuckBloodEndTime, me.BuffSuckBloodRate, me.BuffSuckBloodBuffLevel) = (Platform.Clocks.Real + 1, 0.1f, 2);
        BuffEffect.Instance.OnAttackOver(me, new BaseRoleVo(), cut);
        Assert.Equal(100 + healed, me.CurHp);
        me.CurHp = 0;
        BuffEffect.Instance.OnAttackOver(me, new BaseRoleVo(), cut);
        Assert.Equal(0ul, me.CurHp);
    }
}
