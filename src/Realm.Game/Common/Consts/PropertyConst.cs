/*
 * Numbers the attributes, buff states and client-side values of an actor in one id space, and the
 * two ways an attack can strike. A member without a number takes the one before it plus one, so a
 * member put into the middle of a run shifts those behind it, up to the next explicit number.
 * Numbers given inside a run only restate the count, as def_ignore = 42 does after cd_reduce_4 at
 * 41. Ids from 1000 are states, and those from 2000 are the client's.
 */
namespace Realm.Game.Common.Consts;

/// <summary>
/// Attribute ids of an actor. Probabilities and percentages count in parts per ten thousand.
/// The third element, ice, goes by the names that begin with wing.
/// </summary>
public enum PropertyConst
{
    hp = 1, mp, att_p_min, att_p_max, att_m_min, att_m_max, luck, def_p, def_m, def_re, hit, dodge, crit, flex,
    hurt_re_p = 15, hurt_re_m, hurt_re, hurt_p, hurt_m, hurt, hurt_final, speed, att_speed,

    /// <summary>
    /// Here def counts on from att_max to 34 and def_min is set to 34 too, so both are one value: a
    /// switch cannot have a case for each, and att goes on at 35.
    /// </summary>
    att_min = 32, att_max, def, def_min = 34, att, revenge, combo, cd_reduce_1, cd_reduce_2, cd_reduce_3, cd_reduce_4,
    def_ignore = 42, mp_feedback, mp_burning, skill_hurt_rate, crit_hurt, def_vertigo, hurt_element,

    /// <summary>
    /// The suffix keeps an attribute apart from the state of the same name: silence_attr is 57 and
    /// silence 1001, charm_attr is 59 and charm 1010.
    /// </summary>
    def_element = 52, hurt_add, hurt_add_p, hurt_add_m, vertigo, silence_attr, def_silence, charm_attr, def_charm,
    freeze = 61, def_freeze, ratio_element,

    slow = 101, weak, armor_break, restrain, blind, chain, distube, pierce, paralyze, sleep, immobilize, disarm,
    suppress = 113, curse, no_heal, spell_break, spellBreak, seal, cut, burn, poison,

    /// <summary>
    /// These ids lie 100 above the effects they answer: slow is 101 and def_slow 201, poison is 121
    /// and def_poison 221. At 216 the names differ, def_wound facing spell_break at 116, while
    /// def_spell_break at 217 faces spellBreak at 117.
    /// </summary>
    def_slow = 201, def_weak, def_armor_break, def_restrain, def_blind, def_chain, def_distube, def_pierce,
    def_paralyze = 209, def_sleep, def_immobilize, def_disarm, def_suppress, def_curse, def_no_heal, def_wound,
    def_spell_break = 217, def_seal, def_cut, def_burn, def_poison,

    def_max = 223, force, force_exempt, force_restore, crit_utter, boss_hit, suck_blood, reflect, medicines_add,
    job1_skill1_add = 232, job1_skill2_add, job1_skill3_add, att_min_pro, att_max_pro, ahurt, hurt_reduce,
    job1_ahurt_reduce = 239, job2_ahurt_reduce, job3_ahurt_reduce, job1_ahurt, job2_ahurt, job3_ahurt, recover,
    basaker = 246, shield, charge_shiv, hp_per, att_min_per, att_max_per, def_min_per, def_max_per, mp_per,
    suck_blood_per = 255, recover_hp, recover_mp, uphp_downatt, uphp_downdef, upatt_downhp, upatt_downdef,
    updef_downatt = 262, updef_downhp, sharing, resurge, self_boom, magic_steal, heal_host, charge_soft, easily_hurt,
    ahurt_g = 271, rhurt_g, rhurt, boss_ahurt_reduce, elite_ahurt_reduce, mon_ahurt_reduce, pvp_ahurt_reduce,
    pve_ahurt_reduce = 278, boss_ahurt, elite_ahurt, mon_ahurt, pvp_ahurt, pve_ahurt, suit_hp, suit_att, def_per,
    equip_weapon_per = 287, equip_armour_per, equip_casque_per, equip_necklace_per, equip_belt_per, equip_bracer_per,
    equip_shoes_per = 293, equip_ring_per, equip_pearl_per, equip_holy_per, equip_hp_per, equip_attack_per,
    equip_def_per = 299, blood_weapon_per, blood_armour_per, blood_casque_per, blood_necklace_per, blood_belt_per,
    blood_bracer_per = 305, blood_shoes_per, blood_ring_per, blood_hp_per, blood_attack_per, blood_def_per, att_per,
    rage_probability = 312, rage_resistance, rage_ahurt, rage_ahurt_resistance, wing_property_per, death_probability,
    death_resistance = 318, death_ahurt, death_ahurt_resistance, revenge_per, combo_per, crit_hurt_per,
    death_ahurt_per = 324, rage_ahurt_per, pet_base_hp_per, pet_base_att_per, pet_base_def_per, pet_base_all_per,
    pet_total_hp_per = 330, pet_total_att_per, pet_total_def_per, pet_total_all_per, resist_rate,

    /// <summary>
    /// The elements follow one another with att, broke and def in the same order: wing from 337,
    /// fire from 340, thunder from 343.
    /// </summary>
    element_strength = 336, wing_att, wing_broke, wing_def, fire_att, fire_broke, fire_def, thunder_att,
    thunder_broke = 344, thunder_def, skill_hurt_rate_reduce,

    be_hurt_max = 350,

    mind_probability = 352, mind_resistance, mind_ahurt, mind_ahurt_per, mind_ahurt_resistance, blood_buff,
    brave_buff = 358,

    element_damge = 360, element_att_per, element_strength_per, element_broke_per, element_def_per, wing_ahurt_g,
    fire_ahurt_g = 366, thunder_ahurt_g, wing_att_add, fire_att_add, thunder_att_add, resume_element_strength,
    element_broke = 372, element_def, clear_element_strenth, ignore_element_def, ignore_element_broke,

    // states that buffs set
    dizzy = 1000, silence, sleep_bf, petrifact, hurt_reflect, hidden, god, bondage, pasv_shield, auto_shield, charm,
    suckblood = 1011, hurt_absorb, damage_share, immunity, modeScale, normalAttack, noUsePotion, noUseHp, noUseMp,
    petCanAttack = 1020,

    hurtMon = 1025, monsterCruise, frozen,

    // kept by the client
    att_type = 2000, fightPoint, hp_cur, mp_cur, cur_force, cur_element_strength,
}

/// <summary>What an attack strikes with.</summary>
public enum AttType
{
    /// <summary>
    /// Counting starts at 1, so a default AttType, 0, is neither kind.
    /// </summary>
    phy = 1,
    mag = 2,
}
