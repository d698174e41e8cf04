/*
 * Names the numbers of skills, skill groups, buff targets and effects for the class that also
 * picks an actor's starting skills. The numbers form separate lists, so one value can occur in
 * several and has a meaning only within its own. AddNomalSkillList and GetSkillByGroup write their
 * ids and groups as literals, such as 10001 and 104, so a change made here does not reach them.
 * SkillType_Equipt has the value that SkillType.EQUIPT_SKILL reaches by counting, 6, and nothing
 * but care keeps the two equal.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Skills, skill groups, buff targets and effects that the code names.</summary>
public static partial class SkillConst
{
    // skill kinds
    public const uint SkillType_Equipt = 6;

    // big-skill groups
    public const uint SWORD_BIG_SKILL_GROUP1 = 141;
    /// <summary>
    /// The three blocks share a pattern: the last digit counts from 1 to 3 and the first sets the
    /// owners apart, as in 141, 241 and 341.
    /// </summary>
    public const uint SWORD_BIG_SKILL_GROUP2 = 142;
    public const uint SWORD_BIG_SKILL_GROUP3 = 143;
    public const uint YAOHU_BIG_SKILL_GROUP1 = 241;
    public const uint YAOHU_BIG_SKILL_GROUP2 = 242;
    public const uint YAOHU_BIG_SKILL_GROUP3 = 243;
    public const uint CIKE_BIG_SKILL_GROUP1 = 341;
    public const uint CIKE_BIG_SKILL_GROUP2 = 342;
    public const uint CIKE_BIG_SKILL_GROUP3 = 343;

    // other skill groups
    public const uint YAOHU_ATTACK_GROUP1 = 201;
    public const uint YAOHU_ATTACK_GROUP2 = 202;
    /// <summary>
    /// GetSkillByGroup answers this group, 203, with skill 20003; for 201 and 202 it returns null.
    /// </summary>
    public const uint YAOHU_ATTACK_GROUP3 = 203;
    public const uint YAOHU_HBC_GROUP1 = 221;
    public const uint YAOHU_HBC_GROUP2 = 222;
    public const uint YAOHU_HBC_GROUP3 = 223;
    public const uint YAOHU_SHS_GROUP1 = 231;
    public const uint YAOHU_SHS_GROUP2 = 232;
    public const uint YAOHU_SHS_GROUP3 = 233;
    /// <summary>
    /// The same number as YAOHU_SHS_GROUP1, but an int. A constant int that is not negative
    /// converts to uint by itself, so both can be compared with a uint group.
    /// </summary>
    public const int ShuiJingDunGroup = 231;
    public const int Sword_Skill_Group_Roll = 100;
    public const int Magic_Skill_Group_Roll = 600;

    // counts
    public const uint SKILL_NUM = 5;
    public const uint NORMAL_SKILL_NUM = 3;
    public const uint JOB_JIAN_SKILL_FIRST = 10000;

    // skill id ranges
    public const uint Sword_Skill3_ID_Min = 13000;
    /// <summary>
    /// The bounds lie 5 apart, so a range holds six ids when both ends count, here 13000 to 13005.
    /// The next skill's range starts 1000 higher.
    /// </summary>
    public const uint Sword_Skill3_ID_Max = 13005;
    public const uint Sword_Skill4_ID_Min = 14000;
    public const uint Sword_Skill4_ID_Max = 14005;
    public const uint Assassin_Skill2_ID_Min = 72000;
    public const uint Assassin_Skill2_ID_Max = 72005;
    public const uint Assassin_Skill3_ID_Min = 73000;
    public const uint Assassin_Skill3_ID_Max = 73005;
    public const uint Assassin_Skill4_ID_Min = 74000;
    public const uint Assassin_Skill4_ID_Max = 74005;

    // normal attack ids
    public const uint Sword_Attack1_ID = 10001;
    public const uint Sword_Attack2_ID = 10002;
    public const uint Sword_Attack3_ID = 10003;
    /// <summary>
    /// GetSkillByGroup returns the skill with this id for group 104.
    /// </summary>
    public const uint Sword_Attack4_ID = 10004;
    /// <summary>
    /// Of the attacks named here, only 10001 is among the fixed ones that AddNomalSkillList adds;
    /// for its other two jobs those begin at 20001 and 30001, not at 60001 and 70001.
    /// </summary>
    public const uint Magic_Attack1_ID = 60001;
    public const uint Magic_Attack2_ID = 60002;
    public const uint Magic_Attack3_ID = 60003;
    public const uint Assassin_Attack1_ID = 70001;
    public const uint Assassin_Attack2_ID = 70002;
    public const uint Assassin_Attack3_ID = 70003;
    public const uint Assassin_Attack4_ID = 70004;

    // buff targets
    public const int BUFF_TARGET_SELF = 1;
    public const int BUFF_TARGET_ENEMY = 2;
    public const int BUFF_TARGET_MASTER = 3;
    public const int BUFF_TARGET_SELF_MASTER = 4;
    public const int BUFF_CAMP = 5;
    /// <summary>
    /// The digit in the name is not the value: BUFF_MONSTER_2 is 6 and BUFF_MONSTER_3 is 7. The
    /// value 8 has no name here.
    /// </summary>
    public const int BUFF_MONSTER_2 = 6;
    public const int BUFF_MONSTER_3 = 7;
    public const int BUFF_NO_BOSS = 9;
    public const int BUFF_ALL_PET = 10;

    // special-effect codes
    public const int TRUMP_SPECEFF_CHANGE_BODY = 1;
    public const int TRUMP_SPECEFF_EARTH_POWER = 2;
    public const int TRUMP_SPECEFF_ADD_MASTERHP = 3;
    public const int TRUMP_SPECEFF_ADD_MASTERMP = 4;
    public const int TRUMP_SPECEFF_CLEAR_DEBUFF = 5;
    public const int TRUMP_SPECEFF_ADD_SELF_MASTER_HP = 6;
    public const int TRUMP_SPECEFF_ADD_BUFF = 7;
    /// <summary>
    /// The codes jump from 7 to 11; those between have no name here.
    /// </summary>
    public const int TRUMP_SPECEFF_ADDATTR = 11;
    public const int TRUMP_SPECEFF_ADDBUFF = 12;
    public const int TRUMP_SPECEFF_BLOODSUCKING = 13;
    public const int TRUMP_SPECEFF_REDUCE_MAGIC = 14;
    public const int TRUMP_SPECEFF_SCOPE_REHURT = 15;
    public const int TRUMP_SPECEFF_HURT_ADD_SHIELD_HP = 16;
    public const int TRUMP_SPECEFF_SCOPE_REDUCE_ATTACK = 17;
    public const int TRUMP_SPECEFF_INTERNAL_ADD_HP = 18;
    public const int TRUMP_SPECEFF_HURT_ADD_SHIELD_MISS = 19;
    public const int TRUMP_SPECEFF_FORCE_CRIT = 20;
    public const int TRUMP_SPECEFF_PROB_CRIT = 21;
    public const int TRUMP_SPECEFF_ADD_TRUMP_SKILL_RATE = 22;
    public const int TRUMP_SPECEFF_REFLECT_DAMAGE = 23;
    public const int TRUMP_SPECEFF_ADD_DAMAGE = 24;
    public const int TRUMP_SPECEFF_PROB_ADD_DAMAGE = 25;
    public const int TRUMP_SPECEFF_DEBUFF_RESISTANT = 26;
    public const int TRUMP_SPECEFF_ADD_ATTACK_BYHURT = 27;
    public const int TRUMP_SPECEFF_INTERNAL_HURT = 28;
    public const int TRUMP_SPECEFF_ADD_DESTROY_SHIELD = 29;
    public const int TRUMP_SPECEFF_INTERNAL_ADD_MASTER_HP = 30;
    public const int TRUMP_SPECEFF_INTERNAL_ADD_MASTER_PET_HP = 31;
    public const int TRUMP_SPECEFF_ADD_MASTER_MP_RECOVER = 32;
    /// <summary>
    /// The prefix changes but the count goes on from 32, so a new code for one prefix has to be
    /// checked against the others.
    /// </summary>
    public const int SKILL_SPECEFF_ADD_SHIELD = 33;
    public const int SKILL_SPECEFF_CALL_CRYSTAL_SHIELD = 34;
    public const int Equip_SPECEFF_NEGLECT_DEF = 35;
    public const int Equip_SPECEFF_ADD_DAMAGEPER = 36;
    public const int Equip_SPECEFF_ADD_BUFF_TOENEMY = 36;

    // passive skill sub-types
    public const int SubTypePassive_Att = 3;
    public const int SubTypePassive_Hurt = 4;
    public const int SubTypePassive_OutFight = 5;
    public const int SubTypePassive_PVP = 7;

    // passive skill kinds
    public const int PassiveSkill_Suck = 13;
    public const int PassiveSkill_reDef = 35;
    public const int PassiveSkill_hurtRatio = 36;
    public const int PassiveSkill_AddBuff = 37;
    public const int PassiveSkill_Reflect = 38;
    public const int PassiveSkill_HPChangeAddBuff = 45;
    public const int PassiveSkill_MPChange = 48;
    public const int PassiveSkill_Def = 49;
    public const int PassiveSkill_Attack = 50;
    public const int PassiveSkill_Skill = 51;
    public const int PassiveSkill_PetDef = 52;
    public const int PassiveSkill_PetAttack = 53;
    public const int PassiveSkill_PetHPChangeAddBuff = 54;
    public const int PassiveSkill_PetSkill = 55;
    public const int PassiveSkill_Debuff = 57;
    public const int PassiveSkill_PetDebuff = 58;
    public const int PassiveSkill_UseMp = 59;
    /// <summary>
    /// This and the next two constants take 49, 50 and 51, which are also PassiveSkill_Def,
    /// PassiveSkill_Attack and PassiveSkill_Skill. A switch cannot hold both names of such a pair.
    /// </summary>
    public const int SkillWithSuckHp = 49;
    public const int SkillWithAllSuckHp = 50;
    public const int PassiveSkill_AttackByHp = 51;

    // passive effect kinds
    public const int PassiveSkillAddBuff = 1;
    /// <summary>
    /// Names without the underscore form a list of their own, from 1 to 12: PassiveSkillAddBuff is
    /// 1 but PassiveSkill_AddBuff is 37, and PassiveSkillSuckHp is 2 but PassiveSkill_Suck is 13.
    /// </summary>
    public const int PassiveSkillSuckHp = 2;
    public const int PassiveSkillUseSkill = 3;
    public const int PassiveSkillAddHurt = 4;
    public const int PassiveSkillAddHurtByAtt = 5;
    public const int PassiveSkillClrearCD = 6;
    public const int PassiveSkillAddCritHurt = 7;
    public const int PassiveSkillAddHurtByHp = 8;
    public const int PassiveSkillUseSkillById = 9;
    public const int PassiveSkillAddHpByForge = 10;
    public const int PassiveSkillRemoveEnemyBuff = 11;
    public const int PassiveSkillRemoveMeBuff = 12;

    // refine skill kinds
    public const int RefineSkillType1 = 1;
    public const int RefineSkillType2 = 2;
}
