namespace Realm.Game.Combat.Buffs;

/// <summary>What buffs do to the attributes of every actor but the local player, whose attributes the server sends.</summary>
public sealed class BuffAttr : Singleton<BuffAttr>
{
    const int FirstState = 1000;
    const int AttributeBuff = 1;
    const int AttMin = (int)PropertyConst.att_min, AttMax = (int)PropertyConst.att_max, AttPer = (int)PropertyConst.att_per;
    const int Def = (int)PropertyConst.def, DefPer = (int)PropertyConst.def_per;

    // In the order in which the attributes were met; used again at each call.
    readonly List<int> changed = [];
    readonly Dictionary<int, int> addAttrs = [];
    bool attBare, defBare;

    /// <summary>Works the attributes and the state out anew from the base attributes and the buffs.</summary>
    public void CalcAttr(BaseRoleVo? roleVo)
    {
        if (roleVo is null or { Type: DisplayType.PET }) return;
        if (roleVo is MonsterVo { Type: DisplayType.MONSTER } monster)
        {
            if (!MapMode.Instance.GetMonsterBaseAttr(monster)) return;
        }
        else if (roleVo is not PlayerVo player || !GetPlayerBaseAttr(player)) return;

        uint state = roleVo.StateFlag & BuffMode.Instance.GetBuffStateFlag((int)PropertyConst.monsterCruise);
        changed.Clear();
        addAttrs.Clear();
        attBare = defBare = false;
        for (int i = 0; i < roleVo.BufferCount; i++)
        {
            var buff = roleVo.GetBuff(i)!;
            foreach (int[] row in buff.buffVo?.valueArray ?? [])
            {
                if (row.Length == 0) continue;
                if (row[0] >= FirstState) state |= BuffMode.Instance.GetBuffStateFlag(row[0]);
                else if (buff.buffType == AttributeBuff && row is [var id, var mode, var value, ..])
                {
                    int delta = mode == 1 ? (int)((int)roleVo.GetAttrValueById(id) / 10000f * value) : value;
                    if (!addAttrs.ContainsKey(id)) changed.Add(id);
                    ChangeAttrDic(addAttrs, id, buff.pBuff.isDebuff == 1 ? -delta : delta);
                }
            }
        }
        foreach (int id in changed) Change(roleVo, id, addAttrs[id]);
        if (addAttrs.ContainsKey(AttPer) || addAttrs.ContainsKey(AttMax) || addAttrs.ContainsKey(AttMin))
        {
            Multiply(roleVo, AttMin, AttPer);
            Multiply(roleVo, AttMax, AttPer);
        }
        if (addAttrs.ContainsKey(Def) || addAttrs.ContainsKey(DefPer)) Multiply(roleVo, Def, DefPer);
        (roleVo.Owner as ActionDisplay)?.UpdateStateFlag(state, false);
    }

    /// <summary>Only the opponent of a duel has base attributes here.</summary>
    public bool GetPlayerBaseAttr(PlayerVo playerVo)
    {
        if (!MapParser.Instance.IsPvpSoloMap || ArenaMode.Instance.baseVsPlayerAttr is not { } source) return false;
        playerVo.setAttr(source, false);
        return true;
    }

    public void ChangeAttrDic(Dictionary<int, int> addAttrs, int attrId, int value) => addAttrs[attrId] = addAttrs.GetValueOrDefault(attrId) + value;

    // Percentages lie on top of what a change counts from: they are taken off once before, and put on again with their new values.
    void Change(BaseRoleVo vo, int id, int delta)
    {
        if (id is AttMin or AttMax or AttPer && !attBare)
        {
            Divide(vo, AttMin, AttPer);
            Divide(vo, AttMax, AttPer);
            attBare = true;
        }
        if (id is Def or DefPer && !defBare)
        {
            Divide(vo, Def, DefPer);
            defBare = true;
        }
        vo.SetAttrById(id, (ulong)Math.Max(0, (long)vo.GetAttrValueById(id) + delta));
    }

    static float Factor(BaseRoleVo vo, int rate) => vo.GetAttrValueById(rate) / 10000f + 1;
    static void Divide(BaseRoleVo vo, int id, int rate) => vo.SetAttrById(id, (ulong)(vo.GetAttrValueById(id) / Factor(vo, rate)));
    static void Multiply(BaseRoleVo vo, int id, int rate) => vo.SetAttrById(id, (ulong)(vo.GetAttrValueById(id) * Factor(vo, rate)));
}
