/*
 * Keeps the player's guild skills, merit and prayer counts and answers questions about them.
 * Updates store their values first and then raise a DataUpdate code, so that listeners read the
 * new state; UpdatePrayInfo stores without raising one. Merit has a second home in the player's
 * own member record, which the Devotion setter keeps in step.
 */
namespace Realm.Game.Modules.Guild;

// Guild skills, the merit that buys them, and prayers.
public sealed partial class GuildMode
{
    /// <summary>What a prayer costs and what it brings.</summary>
    public const int MONEYID_QIFU_CONSUME = 4605, MONEYID_QIFU_GET = 4606;

    public readonly uint[] initGuildSkills = [70001, 71001, 72001, 73001, 74001, 75001];
    /// <summary>One number for each skill and its level, in the order of their groups; nothing before the server has told.</summary>
    public List<uint>? GuildSkills;
    public uint LearnSkillId;
    public int contribution { get; set; }
    uint devotion;
    public uint totalDevotion;
    public List<PPrayInfo>? prayInfo;
    public byte Pos;

    // ---- skills

    static int GroupOf(uint skill) => (int)(BaseDataMgr.instance.GetSysSkillBaseVo(skill)?.skill_group ?? 0);
    /// <summary>
    /// A skill without a row counts as group 0.
    /// </summary>
    public static int SkillListSort(uint skill1, uint skill2) => GroupOf(skill1) - GroupOf(skill2);

    public void UpdateGuildSkill(List<uint> skills)
    {
        GuildSkills = skills;
        // GuildSkills is this same list, so one sort orders both, and the caller's list is
        // reordered too.
        skills.StableSort(SkillListSort);
        DataUpdate(UPDATE_GUILD_SKILL_INFO);
    }

    public void UpdateLearnSkill(uint skillId, uint nextId)
    {
        LearnSkillId = nextId;
        if (GuildSkills != null)
        {
            // ConvertAll builds a new list, so whoever still holds the former one keeps the old
            // skill. It is sorted again because the order rests on the new skill's row.
            GuildSkills = GuildSkills.ConvertAll(skill => skill == skillId ? nextId : skill);
            GuildSkills.StableSort(SkillListSort);
        }
        DataUpdate(UPDATE_GUILD_SKILL_LEARN);
    }

    public uint GetGuildSkillFightPoint()
    {
        // Skills that raise the same key are added up: 100 and 50 give 150. A skill without a row
        // adds nothing.
        Dictionary<int, int> sum = [];
        foreach (uint skill in GuildSkills ?? [])
            if (BaseDataMgr.instance.GetSysSkillBaseVo(skill) is { } row) sum[row.key] = sum.GetValueOrDefault(row.key) + row.data_fixed;
        return GoodsConst.CalcFightPoint(sum, true);
    }

    // ---- merit

    public uint Devotion
    {
        get => devotion;
        set
        {
            devotion = value;
            if (GetMember(MyGuildMemberList, MeVo.instance.Id) is { } me) (me.devotion, me.totalDevotion) = (devotion, totalDevotion);
            DataUpdate(UPDATE_DEVOTION);
        }
    }

    public void UpdateGuildDevotionInfo(GuildDevotionInfoMsg_31_38 message)
    {
        // Must come before Devotion, whose setter copies totalDevotion into the member record;
        // otherwise that record would keep the old total.
        totalDevotion = message.totalDevotion;
        Devotion = message.devotion;
        DataUpdate(UPDATE_GUILD_DEVOTIONINFO);
    }

    public void UpdateContribution(uint value)
    {
        contribution = (int)value;
        DataUpdate(UPDATE_CONTRIBUTION);
    }

    /// <summary>For scripts: the members' merit comes with their list.</summary>
    public void UpdateMemberContribute(ulong guildId, ulong rid, uint contribute) { }

    // ---- prayers

    /// <summary>A prayer is left, and the player has not looked yet since signing in.</summary>
    public bool CanPray => !openActivityView && OpenLevelLimitManager.CheckOpenState(Function.GuildPrayer)
        && prayInfo?.Exists(static prayer => prayer.prayTimes < prayer.maxPrayTimes) == true;

    /// <summary>
    /// Turns CanPray off even while prayers are left; CanPrayByType does not look at this flag.
    /// </summary>
    public void SeePrayers() => openActivityView = true;

    public PPrayInfo? GetPrayInfoByType(int type) => prayInfo?.Find(prayer => prayer.type == type);
    public bool CanPrayByType(int type) => prayInfo?.Exists(prayer => prayer.type == type && prayer.prayTimes < prayer.maxPrayTimes) == true;
    public void UpdatePrayInfo(List<PPrayInfo> prayInfo, byte pos) => (this.prayInfo, Pos) = (prayInfo, pos);

    public void UpdateQifu(int type)
    {
        // Counts the prayer locally; without a record of this type only the notice goes out.
        GetPrayInfoByType(type)?.prayTimes += 1;
        DataUpdate(UPDATE_QIFU);
    }
}
