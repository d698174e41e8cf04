namespace Realm.Game.Common.Consts;

/// <summary>Jobs, and the attribute lists that growth windows show.</summary>
public static class PlayerConst
{
    public enum PlayerJobConst { JOB_NONE, JOB_JIANZUN, JOB_YAOHU, JOB_MOYING, JOB_MAX }

    /// <summary>From here on an entry of a skill list is the skill's id × 10 + its slot.</summary>
    const uint FirstSkillWithSlot = 100_000;

    public static string getJobNameById(int job) => GetJobName(job);

    public static string GetJobName(int job) => job switch
    {
        1 => Word("PlayerConst_100"),
        2 => Word("PlayerConst_200"),
        3 => Word("PlayerConst_300"),
        _ => "",
    };

    /// <summary>The job's name at a stage of the job change.</summary>
    public static string GetJobName(int job, int turnLvl) =>
        BaseDataMgr.instance.GetDataById<SysJob>((uint)((job & 0xFF) * 100 + turnLvl))?.name ?? GetJobName(job & 0xFF);

    public static byte getSexByJob(int job) => (byte)(job == (int)PlayerJobConst.JOB_YAOHU ? GameConst.SEX_WUMAN : GameConst.SEX_MAN);

    /// <summary>An attribute's name; merged, both ends of a range bear the name of the range.</summary>
    public static string getPropertyNameById(int propertyId, bool isMergeAtkName) => (PropertyConst)propertyId switch
    {
        PropertyConst.att_p_min or PropertyConst.att_p_max when isMergeAtkName => Word("PlayerConst_6700"),
        PropertyConst.att_m_min or PropertyConst.att_m_max when isMergeAtkName => Word("PlayerConst_6800"),
        PropertyConst.att_min or PropertyConst.att_max when isMergeAtkName => Word("PlayerConst_400"),
        PropertyConst.def or PropertyConst.def_max when isMergeAtkName => Word("PlayerConst_500"),
        _ => VoUtils.GetRoleAttr(propertyId),
    };

    public static bool IsSpecialPro(uint pro) => false;

    /// <summary>The range "min-max" that a pair and its partner in the list make; the partner leaves the list, so that it shows once.</summary>
    public static string GetSpecialPropertyByList(PKeyValue pk, List<PKeyValue> list)
    {
        var (partner, isLower) = (PropertyConst)pk.key switch
        {
            PropertyConst.att_min => (PropertyConst.att_max, true),
            PropertyConst.att_max => (PropertyConst.att_min, false),
            PropertyConst.def => (PropertyConst.def_max, true),
            PropertyConst.def_max => (PropertyConst.def, false),
            _ => (default, false),
        };
        if (partner == default) return "";
        var found = list.Find(pair => pair.key == (uint)partner);
        if (found != null) list.Remove(found);
        uint other = found?.val ?? 0;
        return isLower ? $"{pk.val}-{other}" : $"{other}-{pk.val}";
    }

    /// <summary>Attribute names with the texts of their values.</summary>
    public static Dictionary<string, string> GetAttrByPKeyValue(List<PKeyValue>? list, bool state)
    {
        Dictionary<string, string> shown = [];
        if (list == null) return shown;
        for (int i = 0; i < list.Count; i++)
        {
            var pair = list[i];
            if (pair.key == 0) continue;
            bool merge = state && IsSpecialPro(pair.key);
            shown[getPropertyNameById((int)pair.key, merge)] = merge ? GetSpecialPropertyByList(pair, list) : VoUtils.GetAttr(pair.val, pair.key);
        }
        return shown;
    }

    /// <summary>The same with a bonus behind the value.</summary>
    public static Dictionary<string, string> GetAttrByPKeyValue(List<PKvt> list, bool state)
    {
        Dictionary<string, string> shown = [];
        foreach (var item in list)
        {
            if (item.key == 0) continue;
            string text = VoUtils.GetAttr(item.val, item.key);
            if (item.type != 0) text += "   [129f31]+" + VoUtils.GetAttr(item.type, item.key);
            shown[getPropertyNameById((int)item.key, false)] = text;
        }
        return shown;
    }

    public static List<PKeyValue> GetPKeyValueBySysVo(uint[][]? rows) =>
        [.. (rows ?? []).Where(row => row is [not 0, _, ..]).Select(row => new PKeyValue { key = row[0], val = row[1] })];

    public static List<PKeyValue>? GetPKeyValueBySysVo(Dictionary<uint, uint>? map) => GetPKeyValueByDic(map);

    public static List<PKeyValue>? GetPKeyValueByDic(Dictionary<uint, uint>? map) =>
        map is not { Count: > 0 } ? null : [.. map.Select(pair => new PKeyValue { key = pair.Key, val = pair.Value })];

    public static Dictionary<string, string> GetDicByAttr(uint[][]? rows, bool state) => GetAttrByPKeyValue(GetPKeyValueBySysVo(rows), state);

    public static Dictionary<string, string> GetDicByAttr(Dictionary<uint, uint>? map, bool state) => GetAttrByPKeyValue(GetPKeyValueBySysVo(map), state);

    /// <summary>Adds rows of [attribute, value] to the map and answers it.</summary>
    public static Dictionary<uint, uint> AddAttr(Dictionary<uint, uint> map, uint[][] rows)
    {
        foreach (var row in rows)
            if (row.Length >= 2) map[row[0]] = map.GetValueOrDefault(row[0]) + row[1];
        return map;
    }

    public static StringPlus ConvertToColorStr(string val, string colorPrefix) => VoUtils.ConvertToColorStr(val, colorPrefix);

    public static uint GetFightPointByKeyValue(List<PKeyValue>? list) => list == null ? 0 : GoodsConst.CalcFightPoint(list);

    /// <summary>Players in the peaceful mode can be hit only on one-to-one maps.</summary>
    public static bool CheckCanDamage(IDisplay role) => CanDamage(role.GetVo() as PlayerVo);

    public static bool CheckPetCanDamage(IDisplay pet) => CanDamage((pet.GetVo() as PetVo)?.MasterDisplay?.GetVo() as PlayerVo);

    static bool CanDamage(PlayerVo? player) => player is not { FightMode: FightMode.PVE } || MapParser.Instance is { IsPvpSoloMap: true } or { IsKingWarMap: true };

    public static uint GetHairSkin(uint hairModel, uint hairColor) => hairModel * 100 + hairColor;

    /// <summary>The skill behind an entry of a skill list, with or without its slot.</summary>
    public static uint GetSkillId(uint skillId) => skillId < FirstSkillWithSlot ? skillId : skillId / 10;
}
