/*
 * Holds what the player has learned, what lies on the slots, the free points and the stars, and
 * tells listeners when any of it changes. RoleSkillViewControl hands server messages to the Update
 * methods, which store the new state before they raise their event. Learned ids pass through Merge
 * when a whole list arrives, while UpdateLearnSkill exchanges a single skill in place. The table
 * of groups and the numbers of places are read on first use and then kept.
 */
namespace Realm.Game.Modules.Skills;

/// <summary>The skill book: what is learned, what lies on the slots, and what may be learned next.</summary>
public sealed partial class RoleSkillModel : BaseMode<RoleSkillModel>
{
    // Events with a parameter
    public const int UpdateMySkillInfo = 1, UpdateBreakThoughInfo = 2, UpdateLearnSkillInfo = 3, UpdateSkillPointInfo = 5;
    public const int UpdateMyUsingSkillInfo = 6, UpdateEquipStarInfo = 38;
    // Plain events
    public const int UpdateTransDataInfo = 36, UpdateTransSkillInfo = 37;

    const uint PlacesSetting = 1087, PointsWorthATip = 5;
    const int Cultivated = 7, AllSets = 99;

    readonly List<uint> m_mySkill = [];
    List<uint> m_usingSkills = [];
    uint skillPoint;
    OrderedDictionary<uint, SysSkillBaseVo> m_skillVo = [];
    int m_meLvl;
    uint[][]? _skillCount;

    /// <summary>As the server last told it; the rules count the worn stars themselves.</summary>
    public ushort m_star { get; private set; }
    public List<PExchangeSkillInfo> exchangeKillInfos = [];
    public readonly PExchangeSkillInfo exchangeKillInfo = new();

    /// <summary>For each group of the player's job, the row that stands for it.</summary>
    public OrderedDictionary<uint, SysSkillBaseVo> SkillDic { get => InitSkillDic(); set => m_skillVo = value; }
    /// <summary>For each stage of the job, its number of places in the two directions.</summary>
    public uint[][] SkillCount => _skillCount ??= BaseDataMgr.instance.GetDataById<SysMiscClient>(PlacesSetting)?.num ?? [];
    public int Star => EquipStarMode.Instance.GetAllEquipStar(AllSets);
    /// <summary>
    /// The getter gives the live list, so clearing it clears the model, as RoleSkillViewControl
    /// does after a reset. The setter copies the value first, because Merge empties m_mySkill and
    /// would otherwise lose a list that is the model's own.
    /// </summary>
    public List<uint> MySkills { get => m_mySkill; set => Merge([.. value]); }
    /// <summary>A skill's id, and behind it the digit of its slot; one that was just learned has no digit.</summary>
    public List<uint> UsingSkills { get => m_usingSkills; set => UpdateMyUsingSkill(value); }
    public uint SkillPoint { get => skillPoint; set => skillPoint = value; }

    /// <summary>
    /// An id of zero or below means no skill, so links such as pre, next and evolve can be passed
    /// without a check.
    /// </summary>
    public static SysSkillBaseVo? Row(long id) => id > 0 ? BaseDataMgr.instance.GetSysSkillBaseVo((uint)id) : null;

    public OrderedDictionary<uint, SysSkillBaseVo> InitSkillDic()
    {
        // A filled dictionary is returned as it stands, and the job is read only while filling.
        // TryAdd keeps the first row that the table yields for each group.
        if (m_skillVo.Count > 0) return m_skillVo;
        foreach (var skill in BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>())
            if (skill.is_show == 1 && (skill.job == 0 || skill.job == MeVo.instance.job)) m_skillVo.TryAdd(skill.skill_group, skill);
        return m_skillVo;
    }

    // ---- changes

    /// <summary>A level replaces a lower one that came before it.</summary>
    void Merge(List<uint> ids)
    {
        m_mySkill.Clear();
        foreach (uint id in ids)
        {
            if (Row(id) is not { } skill)
            {
                // An unknown id is reported and left out, and the rest of the list still counts.
                ContentGap.Tell($"There is no skill {id}");
                continue;
            }
            // Rows are compared by lvl, not skill_lvl. If a group's rows come with lvl 10 and then
            // 20, only the second stays; in the other order both stay, and Learned finds the
            // higher one first.
            if (Learned(skill.skill_group) is { } before && before.lvl < skill.lvl) m_mySkill.Remove((uint)before.id);
            m_mySkill.Add(id);
        }
    }

    public void UpdateSkillInfo(SkillInfoMsg_13_1 msg)
    {
        (skillPoint, m_usingSkills, m_star) = (msg.skillPoint, msg.onUse, msg.star);
        MySkills = msg.skillList;
    }

    public void UpdateMySkill(SkillInfoMsg_13_1 msg)
    {
        UpdateSkillInfo(msg);
        DataUpdateWithParam(UpdateMySkillInfo, msg);
        // UpdateSkillInfo has already stored the slots; this call raises their event.
        UpdateMyUsingSkill(m_usingSkills);
    }

    /// <summary>
    /// The list is stored before the event goes out, and it is kept rather than copied, so a later
    /// Replace also changes the list that was passed in.
    /// </summary>
    public void UpdateMyUsingSkill(List<uint> usingSkill) => DataUpdateWithParam(UpdateMyUsingSkillInfo, m_usingSkills = usingSkill);

    public void UpdateLearnSkill(SkillStudyMsg_13_3 msg)
    {
        uint id = msg.skillId;
        // An unknown skill changes nothing and raises no event.
        if (Row(id) is not { } skill) return;
        // Entries of the slots carry a slot digit behind the id, so the id is taken out before the
        // groups are compared.
        bool Kin(uint entry) => Row(PlayerConst.GetSkillId(entry))?.skill_group == skill.skill_group;
        var me = MeVo.instance;
        if (skill.type == Cultivated)
        {
            bool held = false;
            // The |= operator does not short-circuit, so each list is visited even after one has
            // held a lower level.
            foreach (var entry in me.cultivateSkill) held |= Replace(entry.list, entry.list.FindIndex(Kin), id);
            if (!held && me.cultivateSkill.Find(entry => entry.key == skill.subtype) is { } own) own.list.Add(id);
            else if (!held) me.cultivateSkill.Add(new() { key = (uint)skill.subtype, list = [id] });
        }
        else
        {
            Replace(m_mySkill, m_mySkill.FindLastIndex(Kin), id);
            if (!Replace(me.refineSkills, me.refineSkills.FindIndex(Kin), id)) me.refineSkills.Add(id);
        }
        if (skill.type == Cultivated || skill.spcID != 0) AppMap.Instance.me?.InitPassiveSkill();
        // The new entry goes to the end and has no slot digit. The info that Fun_13_3 asks for
        // brings the slots again.
        Replace(m_usingSkills, m_usingSkills.FindIndex(Kin), id);
        // Covers a skill with no earlier level to replace, and a cultivated one, which skips
        // m_mySkill above.
        if (!m_mySkill.Contains(id)) m_mySkill.Add(id);
        SkillMode.Instance.ChangeCheckState();
        DataUpdateWithParam(UpdateLearnSkillInfo, skill);
        UpdateMyUsingSkill(m_usingSkills);
    }

    static bool Replace(List<uint> list, int index, uint id)
    {
        // A search that found nothing gives -1, and the caller then decides whether to add the id.
        if (index < 0) return false;
        list.RemoveAt(index);
        list.Add(id);
        return true;
    }

    public void UpdateSkillPoint(SkillPointMsg_13_5 msg)
    {
        skillPoint = msg.point;
        SkillMode.Instance.ChangeCheckState();
        DataUpdateWithParam(UpdateSkillPointInfo, msg);
    }

    public void UpdateEquipStar(ushort star)
    {
        m_star = star;
        SkillMode.Instance.ChangeCheckState();
        DataUpdateWithParam(UpdateEquipStarInfo, star);
    }

    public void UpdateTransData(List<PExchangeSkillInfo> exchangeKillInfos)
    {
        // Sorts into a new list, so the list of the message keeps its order.
        this.exchangeKillInfos = [.. exchangeKillInfos.OrderBy(offer => offer.type)];
        SkillMode.Instance.ChangeCheckState();
        DataUpdate(UpdateTransSkillInfo);
    }

    public void UpdateTransSkill(PExchangeSkillInfo exchangeKillInfo) => DataUpdate(0);
    public void UpdateBreakThough(SkillBreakThroughMsg_13_4 msg) => DataUpdateWithParam(UpdateBreakThoughInfo, msg);

    public bool HasPointsWorthATip => skillPoint >= PointsWorthATip;

    /// <summary>Reminds of free points, once at each level.</summary>
    public void CheckCanShowLearnTips()
    {
        // m_meLvl is the level at which the tip last opened. It is not touched while points are
        // short, so the tip can still come later at the same level.
        if (!HasPointsWorthATip || m_meLvl == MeVo.instance.Level) return;
        LearnSkillTipView.Instance.OpenView();
        m_meLvl = MeVo.instance.Level;
    }
}
