namespace Realm.Game.Modules.Skills;

/// <summary>The fighting side of the local player's skills, and who may attack whom.</summary>
public partial class SkillMode : BaseMode<SkillMode>
{
    // Plain events
    public const int SkillList = 1;
    public const int PetSkillPointUpdate = 2;
    // Events with a parameter
    public const int SkillPos = 3;
    public const int FirstSkill = 4;
    public const int PetSkillUpGrade = 5;
    public const int RefineSkillUpGrade = 6;        // (old id, new id)
    public const int UpdateRefinePoint = 7;         // points
    public const int UpdateSkillLevel = 8;
    public const int UpdateSeqKill = 9;             // SeqKillData
    public const int UpdateRoleSkill = 10;
    public const int UPDATE_BEHURT = 272;           // id of the attacker
    public const int UPDATE_TEAM_BEHURT = 273;      // id of a player

    /// <summary>Buttons of the skill bar; a skill's position is its button.</summary>
    const int Slots = 5, DefaultSlots = 8;

    uint petSkillPoint;
    List<SysSkillBaseVo?>? zdSkills;
    List<PRecoverDrug>? recoverInfos;
    /// <summary>The red point has to be worked out anew.</summary>
    protected bool needCheckRedPoint = true;

    public bool dataInit { get; private set; }
    public SeqKillData? SeqKill { get; private set; }
    /// <summary>Players whom the local player may always strike back.</summary>
    public List<ulong> BackKillFlags { get; } = [];

    static string SelectItemKey => MeVo.instance.Id + "SelectItem";

    public string SelectItemList
    {
        get => Platform.Preferences.GetString(SelectItemKey);
        set => Platform.Preferences.Set(SelectItemKey, value);
    }

    // The skills that are in use

    public void setSkillIds(List<uint> skillsId, uint leftPoint)
    {
        petSkillPoint = leftPoint;
        MeVo.instance.skills = skillsId;
        UpdateSkillList();
        dataInit = true;
        DataUpdate(SkillList);
    }

    public void setSkillPoint(uint piont)
    {
        petSkillPoint = piont;
        DataUpdate(PetSkillPointUpdate);
    }

    public uint GetPetSkillPoint() => petSkillPoint;
    public void UpdateSkillList() => zdSkills = GetPlayerCurrentSkills();
    public List<SysSkillBaseVo?> CurrentSkills() => zdSkills ??= GetPlayerCurrentSkills();

    /// <summary>By position; a position without a skill is a gap.</summary>
    public List<SysSkillBaseVo?> GetPlayerCurrentSkills()
    {
        var list = new List<SysSkillBaseVo?>(new SysSkillBaseVo?[Slots]);
        foreach (uint entry in MeVo.instance.skills)
            if (BaseDataMgr.instance.GetSysSkillBaseVo(PlayerConst.GetSkillId(entry)) is { position: >= 0 and < Slots } skill) list[skill.position] = skill;
        return list;
    }

    /// <summary>The skills with which a job begins, by position from 1.</summary>
    public List<SysSkillBaseVo?> GetDefaultSkills(int carser)
    {
        var list = new List<SysSkillBaseVo?>(new SysSkillBaseVo?[DefaultSlots]);
        foreach (var skill in BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>())
        {
            if (skill.position is < 1 or > DefaultSlots || list[skill.position - 1] != null || skill.job != carser || skill.skill_lvl != 0) continue;
            if (skill.pre == 0 || !skill.active && BaseDataMgr.instance.GetSysSkillBaseVo((uint)skill.pre) is { active: true }) list[skill.position - 1] = skill;
        }
        return list;
    }

    public string GetSkillName(byte job, byte pos) => BaseDataMgr.instance.GetBaseSkillByJob(job).Find(skill => skill?.position == pos)?.name ?? "";

    /// <summary>The group that lies on a button: 0 is the attack, then the skills. The last digit of a learned skill says where it lies.</summary>
    public uint GetGroupBySlot(int slot)
    {
        foreach (uint entry in MeVo.instance.skills)
            if (entry % 10 == slot + 1 && PlayerConst.GetSkillId(entry) != entry && BaseDataMgr.instance.GetSysSkillBaseVo(PlayerConst.GetSkillId(entry)) is { } skill) return skill.skill_group;
        return 0;
    }

    public SysSkillBaseVo? GetSkillByGroup(uint skillGroup) => CurrentSkills().Find(skill => skill?.skill_group == skillGroup);

    public bool IsSkillLearned(uint skillId)
    {
        if (skillId == 0) return true;
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) == null) MyDebug.LogError("前置技能值为空" + skillId);
        return CurrentSkills().Exists(skill => skill?.id == skillId);
    }

    public uint GetNomalSkillFightPoint() => (uint)CurrentSkills().Sum(skill => skill?.extra_fight_point ?? 0);
    public uint GetRefineSkillFightPoint() => 0;

    /// <summary>Some values grow with the player's level.</summary>
    public uint parseFightPoint(uint[] a) => a is not [var byLevel, var value, ..] ? 0 : byLevel != 0 ? value * (uint)MeVo.instance.Level : value;

    /// <summary>Skills can be learned or raised again: the red point is worked out anew.</summary>
    public void ChangeCheckState() => needCheckRedPoint = true;

    // What the server reports of fights

    /// <summary>Somebody's blow reached the local player.</summary>
    public void UpdateMsg_13_13(PHurt hurt, ActionDisplay enemy)
    {
        if (AppMap.Instance.me is not { } me) return;
        me.BeAttackOver(enemy, me, hurt.hurt, new Damage(), CreateDamage(hurt));
        if (enemy is RoleDisplay attacker)
        {
            if (MapParser.Instance.IsWildBossMap && me.AttackRoleDis == null)
            {
                RoleMode.Instance.SetPKMode((uint)FightMode.PVP);
                WildBossBattleView.attackId = enemy.ID;
                WildBossBattleView.attackType = 1;
            }
            me.AttackMeRole = attacker;
        }
        DataUpdateWithParam(UPDATE_BEHURT, enemy.ID);
    }

    static DamageParms CreateDamage(PHurt hurt)
    {
        const uint critical = 4, missed = 7;
        uint type = hurt.effect.Exists(entry => entry.key == critical) ? GameConst.DAMAGE_TYPE_CRIT
            : hurt.effect.Exists(entry => entry.key == missed) ? GameConst.DAMAGE_TYPE_MISS : GameConst.DAMAGE_TYPE_NORMAL;
        return new() { damageType = type, cutForce = hurt.force };
    }

    public void UpdateTeamBeHurt(SkillAttackedMsg_13_42 msg)
    {
        if (AppMap.Instance.GetPlayer(msg.attack.ToString())?.PlayerVo is not { } attacker) return;
        foreach (var player in AppMap.Instance.playerList)
            if (attacker.TeamId != 0 && player.PlayerVo?.TeamId == attacker.TeamId) DataUpdateWithParam(UPDATE_TEAM_BEHURT, player.ID);
        DataUpdateWithParam(UPDATE_TEAM_BEHURT, msg.attack);
    }

    public void OnBackKillFlag(byte type, ulong id)
    {
        const byte mayStrikeBack = 1;
        if (id == MeVo.instance.Id) return;
        if (type != mayStrikeBack) BackKillFlags.Remove(id);
        else if (!BackKillFlags.Contains(id)) BackKillFlags.Add(id);
    }

    public void OnSeqKill(SkillSeqKillMsg_13_30 msg)
    {
        SeqKill = new SeqKillData(msg);
        DataUpdateWithParam(UpdateSeqKill, SeqKill);
    }

    // Potions. One kind shares a cooldown, in game time.

    const uint ThirdPotion = 100136;
    readonly double[] f_UseCD = new double[3];

    static int GetUseEatCDIndex(uint goodsID) =>
        goodsID == ThirdPotion ? 2 : GoodsConst.Auto_AddHp_Goods.Contains(goodsID) ? 0 : GoodsConst.Auto_AddMp_Goods.Contains(goodsID) ? 1 : -1;

    static int GetUseEatCDByGoodsId(uint goodsID) => StringUtils.GetStringToInt(BaseDataMgr.instance.getGoodsVo(goodsID)?.value ?? "") is [.., var seconds] ? seconds : 0;

    public void SetUseEatCDByGoodsID(uint goodsID)
    {
        if (GetUseEatCDIndex(goodsID) is >= 0 and var slot) f_UseCD[slot] = Platform.Clocks.Game + GetUseEatCDByGoodsId(goodsID);
    }

    public bool IsUseEatCDByGoodsID(uint goodsID) => GetUseEatCDByGoodsID(goodsID) > 0;

    /// <summary>Seconds left.</summary>
    public float GetUseEatCDByGoodsID(uint goodsID) =>
        GetUseEatCDIndex(goodsID) is >= 0 and var slot ? (float)Math.Max(0, f_UseCD[slot] - Platform.Clocks.Game) : 0;

    public float GetUseEatCDRateByGoodsID(uint goodsID) =>
        GetUseEatCDByGoodsID(goodsID) is > 0 and var left && GetUseEatCDByGoodsId(goodsID) is > 0 and var whole ? left / whole : 0;

    // Drugs that go on restoring

    /// <summary>Asks for the list anew.</summary>
    public void GetRecoverInfo()
    {
        recoverInfos = null;
        Send(Module_13.write_13_33());
    }

    public PRecoverDrug? GetRecoverInfo(byte type) => recoverInfos?.Find(drug => drug.type == type);
    public void UpdateRecoverInfo(List<PRecoverDrug> info) => recoverInfos = info;
    public void UseRecoverItem(uint id, bool isAuto) => Send(Module_13.write_13_31(id, isAuto));

    public void DeleteRecoverItem(byte type)
    {
        Send(Module_13.write_13_32(type));
        UpdateDeleteRecoverItem([type]);
    }

    public void UpdateDeleteRecoverItem(List<byte> list)
    {
        foreach (byte type in list)
            if (recoverInfos?.FindLastIndex(drug => drug.type == type) is >= 0 and var at) recoverInfos.RemoveAt(at);
    }
}
