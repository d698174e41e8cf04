namespace Realm.Game.Modules.Forging;

/// <summary>The rules of polishing.</summary>
public sealed class AttachMagicMode : BaseMode<AttachMagicMode>
{
    public const int UPDATE_SUCCESS = 1;            // a piece was polished or enchanted

    /// <summary>From which part of its best a value has the next colour.</summary>
    static readonly float[] ColorSteps = [0.15f, 0.25f, 0.45f, 0.72f, 1];

    /// <summary>The least and the most that a term gives in a set.</summary>
    public uint[] GetAtrr(SysPolishTerm cfg, int transfer) => transfer switch
    {
        1 => cfg.value5, 2 => cfg.value6, 3 => cfg.value7, 4 => cfg.value8, 5 => cfg.value9, 6 => cfg.value10, _ => [],
    } is { Length: > 0 } range ? range : cfg.value4;

    /// <summary>The most that this term's attribute can reach in a polish slot of such a piece; 0 for an unknown term.</summary>
    public uint GetMax(uint id, SysEquipVo vo, int pos)
    {
        if (BaseDataMgr.instance.GetDataById<SysPolishTerm>(id) is not { } term) return 0;
        var best = BaseDataMgr.instance
            .GetItems<SysPolishTeam>(team => team.part == pos && team.color == vo.color && team.pro != 0 && team.transfer == vo.transfer)
            .MaxBy(team => team.team);
        var used =
            best == null ? term : BaseDataMgr.instance.GetItem<SysPolishTerm>(other => other.attr == term.attr && other.team == best.team);
        if (used == null) Log.Error($"The polish term {id} has no highest value in the group {best!.team}");
        return GetAtrr(used ?? term, vo.transfer).ElementAtOrDefault(1);
    }

    /// <summary>The colour of a value, with a place for its text.</summary>
    public string GetAttrColor(uint id, uint key, uint value, SysEquipVo vo, int pos)
    {
        float part = GetMax(id, vo, pos) is not 0 and var most ? (float)value / most : 0;
        return GoodsConst.GetNormalColor(1 + ColorSteps.Count(step => part >= step));
    }

    public uint GetFight(List<PPolish> list) => GoodsConst.CalcFightPoint(
        list.GroupBy(polish => (int)polish.attrKey).ToDictionary(alike => alike.Key, alike => (int)alike.Sum(one => one.attrVal)), true);

    public void UpdateInfo() => DataUpdate(UPDATE_SUCCESS);
}
