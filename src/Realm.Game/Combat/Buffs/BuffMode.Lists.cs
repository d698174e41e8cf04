/*
 * Takes over buff lists and state bits from the server, and runs the check over the actors on the
 * map. SetMeBuff replaces the local player's list and sets BuffInit, without which Update does
 * nothing; the BuffListChange methods build other actors' lists from records. Update leads through
 * CheckBuffs to CheckBuffsOne, which removes what has expired and lets the rest work through
 * BuffData or BuffEffect. Two clocks are in play: game time paces the check, real time decides
 * when a buff ends. InitConfig fills the table that GetBuffStateFlag reads.
 */
namespace Realm.Game.Combat.Buffs;

// Lists and states as the server tells them, and the check that lets buffs work and run out.
public sealed partial class BuffMode
{
    /// <summary>
    /// Types whose val is a duration, the only ones CheckExpire ends. MakePBuff writes last_type +
    /// 1, so records with last_type 1 and 4 end up here.
    /// </summary>
    const byte ForSeconds = 2, ForSecondsToo = 5;

    /// <summary>
    /// Game time of the last check. Starting below any time lets the first one through even at 0.
    /// </summary>
    double nextTime = double.NegativeInfinity;

    /// <summary>Replaces the local player's buffs.</summary>
    public void SetMeBuff(List<PBuff> mebuff)
    {
        var me = MeVo.instance;
        List<BuffData> list = [];
        foreach (var record in mebuff)
        {
            // Kept apart because val is overwritten next, and endTime counts in seconds.
            uint seconds = record.val;
            bool ends = record.type is ForSeconds or ForSecondsToo;
            // The UL makes the product 64 bits wide before it is capped: 5000000 seconds would be
            // 5000000000, above the 4294967295 that val can hold.
            if (ends) record.val = (uint)Math.Min(uint.MaxValue, seconds * 1000UL);
            var buff = new BuffData(record);
            // Weeks in thousandths of a second are more than the record holds.
            if (ends) buff.endTime = Platform.Clocks.Real + seconds;
            // What works again and again keeps its rhythm.
            if (me.GetBuffForBuffId(record.id) is { } known) buff.lastTriggerTime = known.lastTriggerTime;
            list.Add(buff);
        }
        // The old list has to stay in place until here, since the loop looks up each
        // lastTriggerTime in it.
        me.Buffer = list;
        BuffInit = true;
        foreach (var buff in list)
        {
            if (buff.buffVo is { is_debuff: true }) AppMap.Instance.me?.BeDebuff();
            CheckSpecialBuff(me, buff.buffVo, buff);
        }
        // Comes last, so that listeners find the new list and the special rules already set.
        DataUpdate(UPDATE_ME_BUFF);
    }

    /// <summary>Replaces an actor's buffs by pairs of id and level.</summary>
    public void BuffListChange(ActionDisplay actionDisplay, List<uint> buffList)
    {
        if (actionDisplay.BaseRoleVo is not { } roleVo) return;
        List<BuffData> list = [];
        // The bound drops an id without a level: five numbers make two buffs.
        for (int i = 0; i + 1 < buffList.Count; i += 2)
        {
            if (BaseDataMgr.instance.GetSysBuffVo(buffList[i], buffList[i + 1]) is not { } record) continue;
            // The pairs carry no remaining time, so each buff starts with the full duration of its
            // record.
            var buff = MakePBuff(record, null);
            CheckSpecialBuff(roleVo, record, buff);
            actionDisplay.SetBuffEffect(buff.id, true, true, buff.level);
            list.Add(buff);
        }
        // The list must be in place before the attributes are calculated from the actor.
        roleVo.Buffer = list;
        BuffAttr.Instance.CalcAttr(roleVo);
    }

    /// <summary>The same for an actor that nothing shows yet.</summary>
    public void BuffListChange(BaseRoleVo rolevo, List<uint> buffList)
    {
        List<BuffData> list = [];
        for (int i = 0; i + 1 < buffList.Count; i += 2)
        {
            if (BaseDataMgr.instance.GetSysBuffVo(buffList[i], buffList[i + 1]) is not { } record)
            {
                ContentGap.Tell($"There is no buff {buffList[i]} of level {buffList[i + 1]}");
                continue;
            }
            var buff = MakePBuff(record, null);
            CheckSpecialBuff(rolevo, record, buff);
            list.Add(buff);
        }
        // Unlike the version with a display, this one shows no effects and doesn't recalculate
        // attributes.
        rolevo.Buffer = list;
    }

    // ---- states

    public void InitConfig()
    {
        // Bits 0 and 1 are shared by several states, so they alone don't tell which one holds.
        // Dizzy is 1 + 2 = 3, sleep 1 + 2 + 4 = 7, frozen 1 + 2 + 32768 = 32771.
        Set(PropertyConst.dizzy, 0, 1);
        Set(PropertyConst.silence, 1);
        Set(PropertyConst.sleep_bf, 0, 1, 2);
        Set(PropertyConst.petrifact, 0, 1, 4);
        Set(PropertyConst.hidden, 3);
        Set(PropertyConst.god, 4);
        Set(PropertyConst.bondage, 0);
        Set(PropertyConst.charm, 5);
        Set(PropertyConst.immunity, 6);
        Set(PropertyConst.normalAttack, 9);
        Set(PropertyConst.noUsePotion, 10);
        Set(PropertyConst.noUseHp, 11);
        Set(PropertyConst.noUseMp, 12);
        Set(PropertyConst.petCanAttack, 13);
        Set(PropertyConst.monsterCruise, 14);
        Set(PropertyConst.frozen, 0, 1, 15);

        void Set(PropertyConst attribute, params ReadOnlySpan<int> bits)
        {
            uint flags = 0;
            foreach (int bit in bits) flags |= 1u << bit;
            BuffStateFlags[(int)attribute] = flags;
        }
    }

    /// <summary>
    /// An attribute that sets no state gives 0.
    /// </summary>
    public uint GetBuffStateFlag(int buffAttrId) => BuffStateFlags.GetValueOrDefault(buffAttrId);

    public void UpdateStateFlag(byte type, ulong objId, uint flag)
    {
        string id = objId.ToString();
        ActionDisplay? display = type switch
        {
            GameConst.OBJ_TYPE_PET => AppMap.Instance.GetPet(id),
            GameConst.OBJ_TYPE_ROLE => AppMap.Instance.GetPlayer(id),
            GameConst.OBJ_TYPE_MONSTER => MonsterMgr.Instance.GetMonster(id),
            _ => null,
        };
        // A role without a display gets the bits straight on its value object. A pet or monster
        // without one is passed over.
        if (display != null) display.UpdateStateFlag(flag, false);
        else if (type == GameConst.OBJ_TYPE_ROLE && (objId == MeVo.instance.Id ? MeVo.instance : PlayerMgr.instance.getPlayer(objId)) is { } player) player.StateFlag = flag;
    }

    // ---- the check

    /// <summary>Every second frame of the game. While game time stands still, nothing works or runs out.</summary>
    public void Update()
    {
        if (!BuffInit || Platform.Clocks.Game <= nextTime) return;
        nextTime = Platform.Clocks.Game;
        CheckBuffs();
    }

    public void CheckBuffs()
    {
        if (MapMode.Instance.IsChangingScene) return;
        var map = AppMap.Instance;
        CheckBuffsOne(map.me, GameConst.OBJ_TYPE_ROLE);
        // Runs backwards and tests the index again, because a buff that works can shorten the list
        // under the loop.
        for (int i = map.monsterList.Count - 1; i >= 0; i--)
            if (i < map.monsterList.Count) CheckBuffsOne(map.monsterList[i], GameConst.OBJ_TYPE_MONSTER);
        // Other players are checked on solo PvP maps only, apart from the local player's robots.
        // He himself is left out of that loop, having been checked above.
        bool all = MapParser.Instance.IsPvpSoloMap;
        for (int i = map.playerList.Count - 1; i >= 0; i--)
            if (i < map.playerList.Count && map.playerList[i] is var player && player.ID != MeVo.instance.Id && (all || player.IsMyRobot)) CheckBuffsOne(player, GameConst.OBJ_TYPE_ROLE);
        for (int i = map.petList.Count - 1; i >= 0; i--)
            if (i < map.petList.Count) CheckBuffsOne(map.petList[i], GameConst.OBJ_TYPE_PET);
    }

    public void CheckBuffsOne(ActionDisplay? actionDisplay, byte objType)
    {
        if (actionDisplay?.BaseRoleVo is not { } roleVo) return;
        bool isMe = IsMe(roleVo), expired = false;
        for (int i = roleVo.BufferCount - 1; i >= 0; i--)
        {
            // What works may end others, or its bearer.
            if (roleVo.GetBuff(i) is not { } buff) continue;
            if (CheckExpire(buff))
            {
                // Removing while counting down moves only entries that were already visited.
                roleVo.removeBuff(buff.id, buff.level);
                expired = true;
                // Other actors' expired buffs, and the local player's global ones, go without a
                // message to the server.
                if (!isMe || VoUtils.IsGlobalBuff(buff.pBuff)) continue;
                BuffControl.Instance.RemoveBuff(objType, actionDisplay.ID, buff.id);
                DataUpdate(REMOVE_ME_BUFF);
            }
            else if (buff.isTrigger || buff.buffVo is { last_interval: not 0 }) buff.TriggerEvent(roleVo, actionDisplay);
            else
            {
                // Without an interval the effect runs here once; the flag sends later passes to
                // the branch above.
                buff.isTrigger = true;
                BuffEffect.Instance.TriggerEvent(buff, roleVo, actionDisplay);
            }
        }
        // Once after the loop, however many buffs ran out.
        if (expired && !isMe) BuffAttr.Instance.CalcAttr(roleVo);
    }

    /// <summary>
    /// The end time itself already counts as expired.
    /// </summary>
    public bool CheckExpire(BuffData buff) => buff.type is ForSeconds or ForSecondsToo && Platform.Clocks.Real >= buff.endTime;
}
