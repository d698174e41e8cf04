/*
 * Decides whether an actor takes a buff, builds it, reports it and applies what it changes.
 * AddBuff asks Resists, makes the buff with MakePBuff, sends it, lets Stack merge it with one
 * already held, hands it to the actor and ends with CheckSpecialBuff. Stack can call AddBuff again
 * for buffs that a stack sets off, with nested as the shared depth counter. RemoveAllBuff and
 * AwakeAfterBeAttack go through RemoveBuff, which does the reporting. Attributes are recalculated
 * through BuffAttr for other actors, but not for the local player.
 */
namespace Realm.Game.Combat.Buffs;

/// <summary>Puts buffs on actors, lets them work and run out.</summary>
public sealed partial class BuffMode : BaseMode<BuffMode>
{
    public const int UPDATE_SYS_BUFF = 1;
    /// <summary>The local player's list was replaced.</summary>
    public const int UPDATE_ME_BUFF = 1000;
    /// <summary>One of the local player's buffs ran out.</summary>
    public const int REMOVE_ME_BUFF = 2000;

    /// <summary>
    /// What RemoveAllBuff takes: everything, only what is no debuff, or only debuffs. Buffs of type
    /// KeptBuff survive all three.
    /// </summary>
    public const int BUFF_ALL = 1;
    public const int BUFF_ALL_BUFF = 2;
    public const int BUFF_ALL_DEBUFF = 3;

    public const uint BUFFID_UNBEAT = 100011;
    public const uint BUFFID_CHARM = 100033;
    public const uint BUFFID_DAMAGE_SHARE = 100064;
    public const uint BUFFID_BLOOD = 410001;
    public const uint BUFFID_FIGHTER = 410002;

    const uint SleepBuff = 100007, WorldBossFreeBuff = 100004, WorldBoss = 910000;
    /// <summary>
    /// Entries of a monster's buff_resist that stand for whole groups instead of one buff id.
    /// </summary>
    const int ResistsAll = 999999, ResistsDebuffs = 999998;
    const int StackingBuff = 5, KeptBuff = 31;
    /// <summary>
    /// First number of a record's buff_trigger: cast the skill when the buff comes, or when it
    /// goes.
    /// </summary>
    const int OnArrival = 1, OnRemoval = 2;
    // A stack may put on another buff that stacks, and so on round.
    const int MostNested = 8;

    /// <summary>
    /// How many Stack calls are open inside one another. It lives on the instance because the way
    /// round leads through AddBuff.
    /// </summary>
    int nested;

    /// <summary>The local player's list has arrived.</summary>
    public bool BuffInit;
    /// <summary>State bits by the attribute that sets them.</summary>
    public readonly Dictionary<int, uint> BuffStateFlags = [];

    public override void InitMode() => InitConfig();

    // ---- putting on

    public void AddBuff(uint buffId, uint level, ActionDisplay actionDisplay, bool needSyn, BaseDisplay? attDisplay, uint skillId, BuffParm? parm)
    {
        if (BaseDataMgr.instance.GetSysBuffVo(buffId, level) is { } record) AddBuff(record, actionDisplay, needSyn, attDisplay, skillId, parm);
        else ContentGap.Tell($"There is no buff {buffId} of level {level}");
    }

    public void AddBuff(SysBuffVo buffVo, ActionDisplay actionDisplay, bool needSyn, BaseDisplay? attDisplay, uint skillId, BuffParm? parm)
    {
        // Followers and displays without a role value object take no buffs. A resisted buff leaves
        // no trace either: no message, no stacking.
        if (actionDisplay is FollowDisplay || actionDisplay.BaseRoleVo is not { } roleVo || Resists(buffVo, actionDisplay, roleVo)) return;
        var buff = MakePBuff(buffVo, parm);
        bool isMe = IsMe(roleVo);
        // && binds tighter than ||: the local player and pets are reported whatever needSyn says,
        // monsters and other roles only when it is set. Without a source, type and ID go out as 0.
        if (isMe || roleVo is PetVo || needSyn && actionDisplay.Type is DisplayType.MONSTER or DisplayType.ROLE)
            BuffControl.Instance.AddBuff(ObjectType(actionDisplay), actionDisplay.ID, buff.id, (int)buff.level, skillId, ObjectType(attDisplay), attDisplay?.ID ?? 0, 0);
        // Must run before the actor gets the new buff, since it adds the overlap of the one held
        // until now.
        Stack(buffVo, buff, roleVo, actionDisplay, needSyn, attDisplay, skillId, parm);
        roleVo.AddBuff(buff);
        if (!isMe) BuffAttr.Instance.CalcAttr(roleVo);

        if (buff.id == BUFFID_UNBEAT) roleVo.SetUnbeatFlag();
        else if (buff.id == BUFFID_CHARM && attDisplay != null) (roleVo.CharmTargetID, roleVo.CharmTargetType) = (attDisplay.ID, attDisplay.Type);
        else if (buff.id == BUFFID_DAMAGE_SHARE && attDisplay != null)
        {
            // The attacker becomes the partner in the damage. The third number is in
            // ten-thousandths, so 3000 makes a rate of 0.3 that holds until the buff ends.
            roleVo.BuffDamageShareRole = attDisplay.BaseRoleVo;
            foreach (int[] row in buffVo.valueArray)
                if (row is [(int)PropertyConst.damage_share, _, var share, ..])
                    (roleVo.BuffDamageShareEndTime, roleVo.BuffDamageShareRate) = (buff.endTime, share / 10000f);
        }
        CheckSpecialBuff(roleVo, buffVo, buff);
    }

    static bool IsMe(BaseRoleVo vo) => vo == MeVo.instance;

    /// <summary>
    /// A robot shown as a role must be caught before the general case, which would give it the type
    /// of a role.
    /// </summary>
    static byte ObjectType(BaseDisplay? display) => display switch
    {
        null => 0,
        RoleDisplay { IsRobot: true, Type: DisplayType.ROLE } => GameConst.OBJ_TYPE_ROBOT,
        _ => (byte)GameConst.GetObjType(display.Type),
    };

    static bool Resists(SysBuffVo buff, ActionDisplay display, BaseRoleVo vo)
    {
        if (vo is MonsterVo monster && display is MonsterDisplay)
        {
            // This pair is refused whatever the monster's own list says.
            if (buff.id == WorldBossFreeBuff && monster.monsterId == WorldBoss) return true;
            // Reading the record reads the list.
            _ = monster.SysMonsterVO;
            // A list of 999998 and 100007 refuses all debuffs and also buff 100007, even if that
            // weren't a debuff.
            foreach (int resisted in monster.buff_resist)
                if (resisted == ResistsAll || resisted == buff.id || resisted == ResistsDebuffs && buff.is_debuff) return true;
        }
        // Immunity stops debuffs only; helpful buffs still reach the actor. This refusal is shown
        // as a miss, those of monsters above are silent.
        if (!vo.IsImmunity || !buff.is_debuff) return false;
        HeadInfoItemManager.Instance.ShowHeadInfoByTarget(display, HeadInfoItemType.Miss, Word("BuffMode_100"), 1, 4, 1, 1, 32, false, false, 0, false, -8);
        return true;
    }

    void Stack(SysBuffVo buffVo, BuffData buff, BaseRoleVo roleVo, ActionDisplay actionDisplay, bool needSyn, BaseDisplay? attDisplay, uint skillId, BuffParm? parm)
    {
        if (roleVo.GetBuffForBuffId(buff.id) is not { } held) return;
        // Held 3 and new 1 make 4. Without the cap, 255 + 1 would become 0 in the byte.
        int count = Math.Min(byte.MaxValue, held.pBuff.overlap + buff.pBuff.overlap);
        buff.pBuff.overlap = (byte)count;
        // Other types only count their overlap; the thresholds below are for stacking buffs.
        if (buffVo.type != StackingBuff) return;
        // Eight levels may be open; the ninth is refused, which ends a circle of buffs that set
        // each other off.
        if (nested >= MostNested)
        {
            ContentGap.Tell($"Buff {buff.id} leads back to itself by stacking");
            return;
        }
        nested++;
        try
        {
            // A row is id, level, threshold: [7, 1, 5] puts on buff 7 of level 1 at a count of 5,
            // and again with each further stack.
            foreach (int[] row in buffVo.valueArray)
                if (row is [var id, var level, var threshold, ..] && count >= threshold) AddBuff((uint)id, (uint)level, actionDisplay, needSyn, attDisplay, skillId, parm);
        }
        finally
        {
            // In a finally because a count left too high by an exception would block later
            // stacking.
            nested--;
        }
    }

    /// <summary>A buff that begins now, as its record says.</summary>
    public BuffData MakePBuff(SysBuffVo buffVo, BuffParm? parm)
    {
        // A long, so that the pet's addition can't overflow before the clamp to uint.
        long last = buffVo.last_val;
        // With last_val 10000, last_val_pet 500 and 3 stars the duration is 10000 + 3 * 500 =
        // 11500.
        if (parm != null && buffVo.last_val_pet >= 1) last += (long)buffVo.last_val_pet * parm.petEvolution;
        // The interval is cut to whole units: 1500 / 1000 gives 1. A last_type from 1 to 4 becomes
        // 2 to 5, anything else 0. The level must fit in a byte.
        return new(new PBuff
        {
            id = (uint)buffVo.id, lvl = (byte)buffVo.lvl, lastEffectTime = (uint)Math.Max(0, buffVo.last_interval / 1000), isDebuff = buffVo.is_debuff ? (byte)1 : (byte)0,
            type = buffVo.last_type is >= 1 and <= 4 ? (byte)(buffVo.last_type + 1) : (byte)0, val = (uint)Math.Clamp(last, 0, uint.MaxValue), overlap = 1,
        });
    }

    /// <summary>Rules of the fight that a buff changes; the hit checks read them from the record.</summary>
    public void CheckSpecialBuff(BaseRoleVo roleVo, SysBuffVo? buffVo, BuffData buff)
    {
        foreach (int[] row in buffVo?.valueArray ?? [])
        {
            // The second number is read below without asking; a missing third counts as 0.
            if (row.Length < 2) continue;
            int value = row.Length > 2 ? row[2] : 0;
            switch ((PropertyConst)row[0])
            {
                case PropertyConst.hurt_reflect:
                    // The fields have room for one reflection, so the row handled last wins. A
                    // second number of 1 marks the value as a percentage.
                    roleVo.BuffReflectEndTime = buff.endTime;
                    roleVo.BuffReflectHurtPercent = row[1] == 1;
                    roleVo.BuffReflectHurtValue = value;
                    break;
                case PropertyConst.hurt_absorb:
                    roleVo.BuffAbsorbEndTime = buff.endTime;
                    // As a share it is rounded up: value 1500 with Hp 20001 gives 3000.15, so
                    // 3001. Otherwise the value itself is absorbed.
                    roleVo.BuffAbsorbValue = row[1] == 1 ? (int)Math.Min(int.MaxValue, MathF.Ceiling((float)((ulong)value * roleVo.Hp) / 10000)) : value;
                    // A later absorbing buff renews value and end time, but the first id stays
                    // until it is set back to 0.
                    if (roleVo.buffAbsortId == 0) roleVo.buffAbsortId = buff.id;
                    break;
                case PropertyConst.suckblood:
                    roleVo.BuffSuckBloodEndTime = buff.endTime;
                    // OnAttackOver caps each heal at this level times 1000.
                    roleVo.BuffSuckBloodBuffLevel = (int)buff.level;
                    roleVo.BuffSuckBloodRate = value / 10000f;
                    break;
                case PropertyConst.hurtMon:
                    roleVo.buffHurtMonEndTime = buff.endTime;
                    roleVo.buffHurtMon = value / 10000f;
                    roleVo.buffHurtMonId = buff.id;
                    break;
            }
        }
    }

    /// <summary>Buffs that let their bearer cast a skill as they come or go.</summary>
    public void CheckBuffTriggerSkill(uint buffId, uint lv, ActionDisplay? actionDisplay, bool isAdd)
    {
        // With buff_trigger [2, 5001] skill 5001 is cast on removal and not on arrival. Records
        // without both numbers do nothing.
        if (actionDisplay == null || BaseDataMgr.instance.GetSysBuffVo(buffId, lv) is not { buff_trigger: [var when, var skill, ..] }) return;
        if (when == (isAdd ? OnArrival : OnRemoval) && actionDisplay.IsCheckObject()) actionDisplay.UseSkillNoneAction(skill);
    }

    // ---- taking off

    public void RemoveBuff(uint buffID, ActionDisplay actionDisplay, bool needSyn, uint lvl)
    {
        // If the actor didn't have the buff, nothing is sent or recalculated.
        if (actionDisplay.BaseRoleVo is not { } roleVo || !roleVo.removeBuff(buffID, lvl)) return;
        bool isMe = IsMe(roleVo);
        if (isMe || needSyn)
        {
            // Whatever is neither monster, pet nor robot goes out as a role.
            byte type = actionDisplay.Type switch
            {
                DisplayType.MONSTER => GameConst.OBJ_TYPE_MONSTER, DisplayType.PET => GameConst.OBJ_TYPE_PET, DisplayType.ROBOT => GameConst.OBJ_TYPE_ROBOT,
                _ => GameConst.OBJ_TYPE_ROLE,
            };
            BuffControl.Instance.RemoveBuff(type, actionDisplay.ID, buffID);
        }
        if (!isMe) BuffAttr.Instance.CalcAttr(roleVo);
    }

    public void RemoveAllBuff(ActionDisplay actionDisplay, int removeType, int rate)
    {
        if (actionDisplay.BaseRoleVo is not { } roleVo) return;
        for (int i = roleVo.BufferCount - 1; i >= 0; i--)
        {
            // Counting down stays valid while RemoveBuff shortens the list, and the pattern skips
            // an index that has become empty.
            if (roleVo.GetBuff(i) is not { buffType: not KeptBuff } buff) continue;
            bool debuff = buff.buffVo?.is_debuff == true;
            // The chance is rolled anew for each buff that matches, so one call can take some and
            // leave others.
            if ((removeType == BUFF_ALL || removeType == BUFF_ALL_BUFF && !debuff || removeType == BUFF_ALL_DEBUFF && debuff) && CheckRate(rate))
                RemoveBuff(buff.id, actionDisplay, IsMe(roleVo), 1);
        }
    }

    /// <summary>
    /// A roll equal to the rate still succeeds.
    /// </summary>
    public bool CheckRate(int rate) => rate >= MathUtils.Random();

    /// <summary>A blow wakes who sleeps.</summary>
    public void AwakeAfterBeAttack(ActionDisplay actionDisplay, bool needSyn)
    {
        if (actionDisplay.BaseRoleVo is { isSleep: true }) RemoveBuff(SleepBuff, actionDisplay, needSyn, 1);
    }
}
