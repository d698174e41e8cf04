using System.Globalization;

namespace Realm.Game.Modules.Growth.Guardians;

/// <summary>
/// The guardians that the player wears, one for each set of equipment. An owned guardian is an item whose <c>star</c> is its level and
/// whose <c>praise</c> its experience.
/// </summary>
public sealed class GuarderMode : BaseMode<GuarderMode>
{
    /// <summary>The worn guardians changed; or one was put on or taken off, which comes before the other.</summary>
    public const int UPDATE_GUARDER = 1, EQUIP_GUARDER = 2;

    List<PGuarder> info = [];

    /// <summary>The guardian that shops and gifts show.</summary>
    public uint GuarderId => 164003;

    static SysGuarder? RowOf(uint guardian) => BaseDataMgr.instance.GetDataById<SysGuarder>(guardian);
    static List<SysGuarderExp> Curve => BaseDataMgr.instance.GetDataListByType<SysGuarderExp>();

    // ---- who is worn

    public List<PGuarder> GetGuarderList() => info;

    /// <param name="set">Counted from 0; the server counts from 1.</param>
    public PGuarder? GetGuarderOnBody(int set) => info.Find(worn => worn.set == set + 1);

    public bool IsMyQuarder(uint uid) => info.Exists(worn => worn.guarder.id == uid);
    public PGoods? Guarder(uint goodsId) => info.Find(worn => worn.guarder.goodsId == goodsId)?.guarder;
    public PGuarder? GetPGurader(uint guarderId) => info.Find(worn => GetGuraderIdByItem(worn.guarder.goodsId) == guarderId);
    public uint GetGuardLvl(uint guarderId) => GetPGurader(guarderId)?.guarder.star ?? 0u;

    /// <param name="goodsInfo">The very guardian that is meant, if it is not the worn one.</param>
    public uint GetGuardExp(uint guarderId, PGoods? goodsInfo) => (goodsInfo ?? GetPGurader(guarderId)?.guarder)?.praise ?? 0;

    // ---- how it grows

    /// <summary>The experience between its level and the next; 0 where its curve has no such level.</summary>
    public uint GetLvlUpExp(uint id)
    {
        uint level = Math.Max(1, GetGuardLvl(id));
        return RowOf(id) is { } row ? Curve.Find(step => step.id == row.type && step.level == level)?.exp ?? 0 : 0;
    }

    /// <summary>All guardians end at the same level.</summary>
    public uint GetGuardMaxLvl(uint id) => Curve is [.., var last] ? last.level : 0;

    /// <param name="lvl">A negative one stands for the level of the worn guardian.</param>
    public List<uint[]> GetGrowAttr(uint id, int lvl)
    {
        uint level = lvl < 0 ? GetGuardLvl(id) : (uint)lvl;
        return
        [
            .. (RowOf(id)?.grow_attribute ?? []).SelectMany(static group => group).Where(static row => row.Length >= 3)
                .Select(row => new[] { row[0], row[1] + level * row[2] }),
        ];
    }

    // ---- guardians and their items

    public List<SysGuarder> GetAllGuarderList() => BaseDataMgr.instance.GetDataListByType<SysGuarder>();

    /// <returns>0 for an item that is no guardian.</returns>
    public uint GetGuraderIdByItem(uint id) => uint.TryParse(BaseDataMgr.instance.getGoodsVo(id)?.other, out uint guardian) ? guardian : 0;

    public SysItemVo? GetItemByGuarder(uint guardId)
    {
        string wanted = guardId.ToString(CultureInfo.InvariantCulture);
        return BaseDataMgr.instance.GetItem<SysItemVo>(item => GoodsConst.IsGuard(item) && item.other == wanted);
    }

    // ---- changes

    public void InitGuarderInfo(List<PGuarder> list)
    {
        info = list;
        WornChanged();
    }

    /// <summary>Some of them have grown.</summary>
    public void UpdateGuarderInfo(List<PGuarder> list)
    {
        foreach (var changed in list)
        {
            int place = info.FindIndex(worn => worn.set == changed.set);
            if (place < 0) info.Add(changed);
            else info[place] = changed;
        }
        DataUpdate(UPDATE_GUARDER);
        UpdateGuarderSkill();
    }

    public void UpdateMsg_170_3(GuarderPutonMsg_170_3 msg)
    {
        TakeOff(msg.onGuarder.set);
        info.Add(msg.onGuarder);
        TellChange();
    }

    public void UpdateMsg_170_4(PGuarder offGuarder)
    {
        TakeOff(offGuarder.set);
        TellChange();
    }

    void TakeOff(byte set)
    {
        if (info.Find(worn => worn.set == set) is { } old) info.Remove(old);
    }

    void TellChange()
    {
        DataUpdate(EQUIP_GUARDER);
        DataUpdate(UPDATE_GUARDER);
        WornChanged();
    }

    void WornChanged()
    {
        UpdateGuarderSkill();
        SynthesisMode.Instance.OnGurderOrSpriteChanged();
    }

    /// <summary>The skills of all worn guardians count as the player's own.</summary>
    public void UpdateGuarderSkill()
    {
        var skills = MeVo.instance.guarderSkillList;
        skills.Clear();
        foreach (var worn in info) skills.AddRange(RowOf(GetGuraderIdByItem(worn.guarder.goodsId))?.skill ?? []);
        AppMap.Instance.me?.InitPassiveSkill();
    }
}
