/*
 * Turns the rows of a buff's record into changes of HP and MP. TriggerEvent sends each usable row
 * to the buff or the debuff branch, which works out an amount from the row's attribute, kind and
 * value. The Add and Reduce methods then cut that amount to what the bearer can gain or lose, and
 * apply and show it. HP changes of the local player and his pet are reported through BuffControl,
 * while losses of other actors go through DamageCheck. OnAttackOver stands apart: it heals an
 * attacker from the life steal fields that BuffMode.CheckSpecialBuff has set.
 */
namespace Realm.Game.Combat.Buffs;

/// <summary>What buffs do to HP and MP.</summary>
public sealed class BuffEffect : Singleton<BuffEffect>
{
    /// <summary>
    /// Values of buffType. The first is kept out of HP and MP changes, as nothing below acts on it;
    /// the second takes its amount from pBuff.args instead of the row.
    /// </summary>
    const int AttributeBuff = 1, DamageOverTime = 6;
    /// <summary>
    /// Second number of a row: a share of the attribute that the row names, or of the bearer's Att.
    /// With another kind the third number is the amount itself.
    /// </summary>
    const int PartOfAttribute = 1, PartOfAttack = 2;
    const int Hp = (int)PropertyConst.hp, Mp = (int)PropertyConst.mp;
    const uint BuffThatBossesHalve = 100004;
    const int BossQuality = 3;
    const byte Player = GameConst.OBJ_TYPE_ROLE, Pet = GameConst.OBJ_TYPE_PET;

    public void TriggerEvent(BuffData buff, BaseRoleVo roleVo, ActionDisplay actionDisplay)
    {
        if (AppMap.Instance.me == null || buff.buffVo is not { } record) return;
        foreach (int[] row in record.valueArray)
        {
            // The branches read the third number without asking, so shorter rows must stop here.
            if (row.Length <= 2) continue;
            if (record.is_debuff) TriggerDebuffEvent(roleVo, actionDisplay, row, buff);
            else TriggerBuffEvent(roleVo, actionDisplay, row, buff);
        }
    }

    /// <summary>
    /// Shares are in ten-thousandths: value 500 of 20000 gives 500 * 2 = 1000. A negative value
    /// becomes 0 before the cast, because a negative float has no defined ulong.
    /// </summary>
    static ulong PartOf(int value, ulong whole) => (ulong)Math.Max(0, value * (whole / 10000f));

    public void TriggerBuffEvent(BaseRoleVo roleVo, ActionDisplay actionDisplay, int[] valueArray, BuffData buff)
    {
        if (buff.buffType == AttributeBuff || valueArray[0] is not (Hp or Mp)) return;
        ulong amount = valueArray[1] == PartOfAttribute ? PartOf(valueArray[2], roleVo.GetAttrValueById(valueArray[0])) : (ulong)Math.Max(0, valueArray[2]);
        if (valueArray[0] == Hp) AddHp(actionDisplay, roleVo, buff.id, amount);
        else if (SharesMyMana(roleVo)) AddMp(actionDisplay, buff.id, (uint)Math.Min(uint.MaxValue, amount));
    }

    public void TriggerDebuffEvent(BaseRoleVo roleVo, ActionDisplay actionDisplay, int[] valueArray, BuffData buff)
    {
        ulong amount;
        // What the row says doesn't matter here: args is taken as a loss of HP, once for each row
        // that gets this far.
        if (buff.buffType == DamageOverTime) amount = buff.pBuff.args;
        else
        {
            if (buff.buffType == AttributeBuff || valueArray[0] is not (Hp or Mp)) return;
            amount = (ulong)Math.Max(0, valueArray[2]);
            if (valueArray[1] == PartOfAttribute)
            {
                amount = PartOf(valueArray[2], roleVo.GetAttrValueById(valueArray[0]));
                // A vs_special other than 0 caps shares of an attribute, but not flat amounts or
                // shares of Att. Value 1000 of 5000000 is 500000; with vs_special 3000 it becomes
                // 3000.
                if (buff.buffVo is { vs_special: not 0 and var most }) amount = Math.Min(amount, most);
            }
            else if (valueArray[1] == PartOfAttack) amount = PartOf(valueArray[2], roleVo.Att);
            if (valueArray[0] == Mp)
            {
                if (SharesMyMana(roleVo)) ReduceMp(buff.id, (uint)Math.Min(uint.MaxValue, amount));
                return;
            }
        }
        if (roleVo.Id == MeVo.instance.Id) ReduceHpMe(roleVo, buff.id, amount);
        else if (IsMyPet(roleVo)) ReduceHpPet(roleVo, buff.id, amount);
        else ReduceHpOther(roleVo, actionDisplay, buff.id, amount);
    }

    static bool IsMyPet(BaseRoleVo vo) => vo is PetVo { Type: DisplayType.PET, MasterVo: { } master } && master == MeVo.instance;

    /// <summary>Only the local player's mana is known here. Pets live on their master's.</summary>
    static bool SharesMyMana(BaseRoleVo vo) => vo == MeVo.instance || IsMyPet(vo);

    static void ShowGain(ActionDisplay display, HeadInfoItemType kind, ulong gain) =>
        HeadInfoItemManager.Instance.ShowHeadInfoByTarget(display, kind, gain.ToString(), 1, 4, 1, 1, 32, false, false, 0, false, -8);

    static void ShowLoss(ActionDisplay? display, ulong cut, ulong left, Color32 color) =>
        display?.AddHudView(false, false, false, (long)cut, (long)left, color, HeadInfoItemType.HP, false, false);

    // ---- gains

    public void AddHp(ActionDisplay actionDisplay, BaseRoleVo roleVo, uint buff_id, ulong value)
    {
        // Healing can't bring back the dead.
        if (roleVo.CurHp == 0 || roleVo.isNouseHp) return;
        // The inner Min keeps the unsigned subtraction from wrapping round when CurHp is above Hp.
        // With Hp 1000 and CurHp 900 a value of 250 gives 100; with CurHp 1200 it gives 0.
        ulong gain = Math.Min(value, roleVo.Hp - Math.Min(roleVo.Hp, roleVo.CurHp));
        if (gain == 0) return;
        roleVo.CurHp += gain;
        ShowGain(actionDisplay, HeadInfoItemType.HP, gain);
        if (!MapParser.Instance.NeedSyn) return;
        if (roleVo == MeVo.instance) BuffControl.Instance.BuffUpdateHpMp(Player, 0, BuffControl.UPDATE_ADD_HP, gain);
        else if (IsMyPet(roleVo)) BuffControl.Instance.BuffUpdateHpMp(Pet, roleVo.Id, BuffControl.UPDATE_ADD_HP, gain);
    }

    public void AddMp(ActionDisplay actionDisplay, uint buff_id, uint value)
    {
        // The mana is the local player's even when the pet bears the buff; only the number appears
        // at the display passed in. No message is sent.
        var me = MeVo.instance;
        uint gain = Math.Min(value, me.Mp - Math.Min(me.Mp, me.CurMp));
        if (gain == 0 || me.isNouseMp) return;
        me.CurMp += gain;
        ShowGain(actionDisplay, HeadInfoItemType.MP, gain);
    }

    // ---- losses

    public void ReduceMp(uint buff_id, uint value)
    {
        var me = MeVo.instance;
        uint cut = Math.Min(value, me.CurMp);
        if (cut != 0) me.CurMp -= cut;
    }

    public void ReduceHpMe(BaseRoleVo roleVo, uint buff_id, ulong value)
    {
        ulong cut = Math.Min(value, roleVo.CurHp);
        // Also keeps DoDeath from running again for a player whose CurHp is already 0.
        if (cut == 0) return;
        roleVo.CurHp -= cut;
        var me = AppMap.Instance.me;
        if (roleVo.CurHp == 0) me?.DoDeath();
        ShowLoss(me, cut, roleVo.CurHp, ColorConst.YELLOW_COLOR);
        if (MapParser.Instance.NeedSyn) BuffControl.Instance.BuffUpdateHpMp(Player, 0, BuffControl.UPDATE_REDUCE_HP, cut);
    }

    /// <summary>Buffs never kill the local player's pet.</summary>
    public void ReduceHpPet(BaseRoleVo roleVo, uint buff_id, ulong value)
    {
        ulong cut = Math.Min(value, roleVo.CurHp);
        if (cut == 0) return;
        // CurHp 50 and value 80 leave 1. A pet already at 0 has returned above, or the floor of 1
        // would revive it.
        roleVo.CurHp = Math.Max(1, roleVo.CurHp - cut);
        ShowLoss(roleVo.Owner as ActionDisplay, cut, roleVo.CurHp, ColorConst.YELLOW_COLOR);
        BuffControl.Instance.BuffUpdateHpMp(Pet, roleVo.Id, BuffControl.UPDATE_REDUCE_HP, cut);
    }

    public void ReduceHpOther(BaseRoleVo roleVo, ActionDisplay actionDisplay, uint buff_id, ulong value)
    {
        var map = MapParser.Instance;
        // Integer halving: 1001 becomes 500. It comes before the cut is measured, so it can also
        // turn a deadly loss into one that is survived.
        if (buff_id == BuffThatBossesHalve && actionDisplay.Type == DisplayType.MONSTER && roleVo is MonsterVo { SysMonsterVO.quality: BossQuality }) value /= 2;
        ulong before = roleVo.CurHp, cut = Math.Min(value, before);
        if (cut == 0 || map.NeedSyn && before == 1) return;
        // A loss that leaves HP goes to DamageCheck unless the map forbids cutting this actor, and
        // the number is shown either way. A deadly one on a NeedSyn map changes and shows nothing.
        if (cut < before)
        {
            if (!map.IsNotCutHpMonsterMap(roleVo))
                DamageCheck.Instance.OtherReduceHp(roleVo, actionDisplay, null, cut, before, null, map.NeedSyn, !map.IsNeesServerReduseHpMap, false);
        }
        // Deaths are the server's.
        else if (map.NeedSyn) return;
        else DamageCheck.Instance.OtherDead(roleVo, actionDisplay, before, null, true);
        // CurHp has to be read after DamageCheck has run; before still holds the old value.
        ShowLoss(actionDisplay, cut, roleVo.CurHp, ColorConst.Blood);
    }

    // ---- after an attack

    /// <summary>Life steal, after the attacker took so much HP.</summary>
    public void OnAttackOver(BaseRoleVo atk, BaseRoleVo beAtk, ulong cutHp)
    {
        // Who died of the hit's reflection stays dead.
        if (atk.isNouseHp || atk.BuffSuckBloodEndTime < Platform.Clocks.Real || atk.CurHp == 0 || atk.CurHp >= atk.Hp) return;
        // With rate 0.25 and level 2, a cut of 4000 heals 1000, while 20000 would give 5000 and is
        // held to 2 * 1000 = 2000. The outer Max makes even a tiny hit heal 1.
        ulong heal = Math.Max(1, (ulong)Math.Min(cutHp * atk.BuffSuckBloodRate, atk.BuffSuckBloodBuffLevel * 1000f));
        atk.CurHp = Math.Min(atk.CurHp + heal, atk.Hp);
    }
}
