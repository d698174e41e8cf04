/*
 * Builds the records that describe hits and draws the numbers over the victims. GetSkillPDamage
 * fills the basic record, AddPlaces and SetPHutrList add key and value pairs to it, and the latter
 * also puts it into damageList. While a check runs, records and pairs come from pools and must not
 * be kept beyond its end. AddHubView is separate from this, but it can change the parms that later
 * steps of the same hit read.
 */
namespace Realm.Game.Combat.Hits;

// What the server hears of a hit, and what the players see.
public sealed partial class DamageCheck
{
    // Keys of a record's effects.
    const uint AttackEffect = 2, RageEffect = 3, CritEffect = 4, DeathEffect = 5, MindEffect = 6, MissEffect = 7, StarSkillEffect = 10,
        DefenceEffect = 14, AddedEffect = 15, CritHurtEffect = 16, SkillHurtEffect = 17, AttackerPlace = 18, TargetPlace = 19;

    /// <summary>
    /// A reused record has to be blank: GetSkillPDamage sets petId only for pets, leaves exData
    /// alone and appends to the effect list.
    /// </summary>
    static void Clean(PHurt record)
    {
        record.id = record.petId = record.hurt = record.actorId = 0;
        record.type = record.actorType = record.missTimes = 0;
        record.skillId = record.force = 0;
        record.effect.Clear();
        record.exData = null;
    }

    /// <summary>Records made during a check are lent until it ends.</summary>
    public PHurt GetSkillPDamage(BaseRoleVo enemyVo, ActionDisplay attDisplay, ulong cutHp, byte type, uint skillId, DamageParms? param)
    {
        var attVo = attDisplay.BaseRoleVo;
        // Outside a check nothing would take a lent record back, so a new one is made.
        var record = running > 0 ? hurtPool.Take() : new PHurt();
        record.force = param?.cutForce ?? 0;
        // A type of 0 means that the kind is derived from the victim.
        record.type = type != 0 ? type : GetSynType(enemyVo.Type, enemyVo as PlayerVo);
        record.hurt = cutHp;
        record.actorType = GetSynType(attDisplay.Type, attVo as PlayerVo);
        record.actorId = attVo?.Id ?? 0;
        record.skillId = skillId;
        // Any hurt of 0 counts as a miss here, whatever brought it to 0.
        record.missTimes = cutHp == 0 ? (byte)1 : (byte)0;
        HurtEffect.AddEffect(record.effect, param);
        SetVictim(record, enemyVo);
        return record;
    }

    /// <summary>Pets are named by their master and by the server's own number.</summary>
    static void SetVictim(PHurt record, BaseRoleVo vo)
    {
        record.id = vo.Id;
        if (vo is not PetVo { MasterVo: { } master }) return;
        record.id = master.Id;
        record.petId = vo.Id;
    }

    void AddEffect(PHurt record, uint key, uint value)
    {
        // Pairs follow the same rule of lending as the records that hold them.
        var pair = running > 0 ? pairPool.Take() : new PKeyValue();
        (pair.key, pair.val) = (key, value);
        record.effect.Add(pair);
    }

    void AddPlaces(PHurt record, ActionDisplay attacker, ActionDisplay target)
    {
        AddEffect(record, AttackerPlace, Place(attacker));
        AddEffect(record, TargetPlace, Place(target));

        // Packs the tile into one number: tile 123, 45 becomes 1230045. It can be read back only
        // while the second coordinate stays below 10000.
        static uint Place(ActionDisplay display) =>
            (uint)(TileConstant.ToTile(display.Position.X) * 10000 + TileConstant.ToTile(display.Position.Y));
    }

    /// <summary>Adds how the hurt came about, and hands the record in.</summary>
    public void SetPHutrList(bool isCrit, PHurt pdamage, DamageParms parms)
    {
        if (isCrit) AddEffect(pdamage, CritEffect, 1);
        if (parms.kbHurt != 0) AddEffect(pdamage, RageEffect, 1);
        if (parms.zmHurt != 0) AddEffect(pdamage, DeathEffect, 1);
        if (parms.mindHurt != 0) AddEffect(pdamage, MindEffect, 1);
        // These five figures are written even when they are 0, while the flags appear only when
        // they apply.
        AddEffect(pdamage, AttackEffect, parms.att);
        AddEffect(pdamage, DefenceEffect, parms.def);
        AddEffect(pdamage, AddedEffect, parms.addHurt);
        AddEffect(pdamage, CritHurtEffect, parms.critHurt);
        AddEffect(pdamage, SkillHurtEffect, parms.skillHurt);
        if (parms.damageType == GameConst.DAMAGE_TYPE_MISS) AddEffect(pdamage, MissEffect, 1);
        damageList.Add(pdamage);
    }

    /// <summary>The numbers that rise over whoever was hit.</summary>
    public void AddHubView(ActionDisplay enemyDisplay, BaseRoleVo enemyVo, ulong cutHp, bool isDodge, bool isCrit, bool isParry, HeadInfoItemType type, bool isMe, DamageParms? parms)
    {
        if (parms != null && CheckSpecialBuff(enemyVo))
        {
            // The parts are cut to 1 in parms itself, so callbacks that get the same parms
            // afterwards see 1 too. Parts that are 0 stay 0 and hidden.
            if (parms.kbHurt != 0) parms.kbHurt = 1;
            if (parms.zmHurt != 0) parms.zmHurt = 1;
            if (parms.mindHurt != 0) parms.mindHurt = 1;
        }
        // CurHp is read here, so callers that want the HP after the hit must take the loss off
        // first.
        enemyDisplay.AddHudView(isDodge, isCrit, isParry, (long)cutHp, (long)enemyVo.CurHp, ColorConst.Blood, type, isMe, isMe && !MapParser.Instance.NeedSyn);
        // Pets' shares come without parms and show just the main number.
        if (parms == null) return;

        ShowElement(parms.damageFire, PropertyConst.fire_att);
        ShowElement(parms.damageThunder, PropertyConst.thunder_att);
        ShowElement(parms.damageWing, PropertyConst.wing_att);
        if (!isMe) return;
        ShowExtra(parms.kbHurt, 38, "kb_", "kb", 1.2f, 0);
        ShowExtra(parms.zmHurt, 38, "zm_", "zm", 1.5f, -4);
        ShowExtra(parms.mindHurt, 30, "hxyj_", "hxyj", 1.5f, -8);

        void ShowElement(long hurt, PropertyConst element)
        {
            // An elemental part of 1 or less is not shown.
            if (hurt > 1) HeadInfoItemManager.Instance.ShowElemHeadInfoByTarget(enemyDisplay, element, hurt.ToString(), 0.3f, 1.2f, isMe);
        }

        void ShowExtra(long hurt, int size, string prefix, string name, float height, int spacing)
        {
            // Here a 1 does appear: a kbHurt of 350 reads "kb350", and "kb1" on a monster
            // protected by the special buff.
            if (hurt != 0) HeadInfoItemManager.Instance.ShowHeadInfoByTarget2(enemyDisplay, type, 100, size, prefix, $"{name}{hurt}", 0.4f, height, spacing);
        }
    }
}
