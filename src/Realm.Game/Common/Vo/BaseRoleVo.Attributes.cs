/*
 * Keeps an actor's numeric attributes in one table from id to 64-bit value, with named properties,
 * bulk loaders and scaling on top. Apart from the zeroing inside setAttr, writes here end in
 * SetAttrById(PropertyConst), which also raises the redraw flags. The int overload first spreads
 * the ends of the attack range, so the static type of the id decides what a call changes.
 * Properties read through Low, which keeps 32 bits, except CurHp and Hp. The loaders differ in
 * whether they spare the current values and whether they spread. Load the maxima before calling
 * resetHpMp, which copies them into the current values.
 */
namespace Realm.Game.Common.Vo;

// The attribute table: by id, by name, and in bulk.
public partial class BaseRoleVo
{
    /// <summary>
    /// Keys are the int values of PropertyConst, and a missing key counts as 0. AllAtts hands out
    /// this same object, so a write made through it raises no redraw flag.
    /// </summary>
    readonly Dictionary<int, ulong> _allAtts = [];

    /// <summary>The table itself, not a copy.</summary>
    public Dictionary<int, ulong> AllAtts => _allAtts;

    /// <summary>An attribute that was never set reads 0.</summary>
    public ulong GetAttrValueById(PropertyConst id) => _allAtts.GetValueOrDefault((int)id);

    /// <summary>
    /// Looking up a missing id does not add it, so reads never change which keys setAttr and
    /// setAttrWithDiv later walk over.
    /// </summary>
    public ulong GetAttrValueById(int id) => _allAtts.GetValueOrDefault(id);

    /// <summary>
    /// Writes exactly one entry. Named properties and most loaders come here, so setting att_min
    /// this way leaves att_p_min and att_m_min as they are.
    /// </summary>
    public void SetAttrById(PropertyConst id, ulong value)
    {
        _allAtts[(int)id] = value;
        // The flag goes up on every write, even when the value is the same as before, and for the
        // maximum as well as the current value, since either changes how full the bar looks.
        if (id is PropertyConst.force or PropertyConst.cur_force) forceUpdated = true;
        else if (id is PropertyConst.element_strength or PropertyConst.cur_element_strength) elementStrenUpdate = true;
    }

    /// <summary>As by name, but the ends of the attack range go to the physical and the magical attack too.</summary>
    public void SetAttrById(int id, ulong value)
    {
        // Example: att_min = 50 writes 50 to att_p_min, att_m_min and att_min. Whatever the first
        // two held is overwritten, so a separate physical or magical value has to be written
        // afterwards.
        if (id == (int)PropertyConst.att_min)
        {
            SetAttrById(PropertyConst.att_p_min, value);
            SetAttrById(PropertyConst.att_m_min, value);
        }
        else if (id == (int)PropertyConst.att_max)
        {
            SetAttrById(PropertyConst.att_p_max, value);
            SetAttrById(PropertyConst.att_m_max, value);
        }
        // The cast picks the enum overload. Without it this method would call itself without end.
        SetAttrById((PropertyConst)id, value);
    }

    /// <summary>
    /// The cast drops everything above 32 bits in C#'s default unchecked context: 4294967301 reads
    /// as 5. Values that can grow that large must be read with GetAttrValueById.
    /// </summary>
    uint Low(PropertyConst id) => (uint)GetAttrValueById(id);

    /// <summary>
    /// Read in full 64 bits. isDie tests it for 0, so a record whose hp_cur was never set counts as
    /// dead. Bulk writes go straight to the table and do not pass through an override of this
    /// setter.
    /// </summary>
    public virtual ulong CurHp { get => GetAttrValueById(PropertyConst.hp_cur); set => SetAttrById(PropertyConst.hp_cur, value); }
    public virtual ulong Hp { get => GetAttrValueById(PropertyConst.hp); set => SetAttrById(PropertyConst.hp, value); }
    public virtual uint CurMp { get => Low(PropertyConst.mp_cur); set => SetAttrById(PropertyConst.mp_cur, value); }
    public uint Mp { get => Low(PropertyConst.mp); set => SetAttrById(PropertyConst.mp, value); }
    /// <summary>
    /// The setter uses the enum overload and changes att_min alone; SetAttrById with an int id is
    /// the one that carries the value to physical and magical attack. The same holds for AttMax.
    /// </summary>
    public uint AttMin { get => Low(PropertyConst.att_min); set => SetAttrById(PropertyConst.att_min, value); }
    /// <summary>
    /// The lower end of defence is stored under def; look for that id when tracing where the value
    /// comes from.
    /// </summary>
    public uint DefMin { get => Low(PropertyConst.def); set => SetAttrById(PropertyConst.def, value); }
    public uint DefMax { get => Low(PropertyConst.def_max); set => SetAttrById(PropertyConst.def_max, value); }
    public uint DefP { get => Low(PropertyConst.def_p); set => SetAttrById(PropertyConst.def_p, value); }
    public uint DefM { get => Low(PropertyConst.def_m); set => SetAttrById(PropertyConst.def_m, value); }
    public uint DefRe { get => Low(PropertyConst.def_re); set => SetAttrById(PropertyConst.def_re, value); }
    public uint Luck { get => Low(PropertyConst.luck); set => SetAttrById(PropertyConst.luck, value); }
    public uint Hit { get => Low(PropertyConst.hit); set => SetAttrById(PropertyConst.hit, value); }
    public uint Dodge { get => Low(PropertyConst.dodge); set => SetAttrById(PropertyConst.dodge, value); }
    public uint Crit { get => Low(PropertyConst.crit); set => SetAttrById(PropertyConst.crit, value); }
    public uint Flex { get => Low(PropertyConst.flex); set => SetAttrById(PropertyConst.flex, value); }
    public uint Resist { get => Low(PropertyConst.resist_rate); set => SetAttrById(PropertyConst.resist_rate, value); }
    public uint HurtReP { get => Low(PropertyConst.hurt_re_p); set => SetAttrById(PropertyConst.hurt_re_p, value); }
    public uint HurtReM { get => Low(PropertyConst.hurt_re_m); set => SetAttrById(PropertyConst.hurt_re_m, value); }
    public uint HurtRe { get => Low(PropertyConst.hurt_re); set => SetAttrById(PropertyConst.hurt_re, value); }
    public uint HurtP { get => Low(PropertyConst.hurt_p); set => SetAttrById(PropertyConst.hurt_p, value); }
    public uint HurtM { get => Low(PropertyConst.hurt_m); set => SetAttrById(PropertyConst.hurt_m, value); }
    public uint Hurt { get => Low(PropertyConst.hurt); set => SetAttrById(PropertyConst.hurt, value); }
    public uint HurtFinal { get => Low(PropertyConst.hurt_final); set => SetAttrById(PropertyConst.hurt_final, value); }
    public uint HurtAddPer { get => Low(PropertyConst.hurt_add); set => SetAttrById(PropertyConst.hurt_add, value); }
    public uint HurtAddPerP { get => Low(PropertyConst.hurt_add_p); set => SetAttrById(PropertyConst.hurt_add_p, value); }
    public uint HurtAddPerM { get => Low(PropertyConst.hurt_add_m); set => SetAttrById(PropertyConst.hurt_add_m, value); }
    public uint Speed { get => Low(PropertyConst.speed); set => SetAttrById(PropertyConst.speed, value); }
    public uint AttSpeed { get => Low(PropertyConst.att_speed); set => SetAttrById(PropertyConst.att_speed, value); }
    public uint CritHurt { get => Low(PropertyConst.crit_hurt); set => SetAttrById(PropertyConst.crit_hurt, value); }
    public uint CritUtter { get => Low(PropertyConst.crit_utter); set => SetAttrById(PropertyConst.crit_utter, value); }
    public uint Ahurt { get => Low(PropertyConst.ahurt); set => SetAttrById(PropertyConst.ahurt, value); }
    public uint HurtReduce { get => Low(PropertyConst.hurt_reduce); set => SetAttrById(PropertyConst.hurt_reduce, value); }
    public uint DefIgnore { get => Low(PropertyConst.def_ignore); set => SetAttrById(PropertyConst.def_ignore, value); }
    public uint MpRecover { get => Low(PropertyConst.mp_feedback); set => SetAttrById(PropertyConst.mp_feedback, value); }
    public uint MpBurn { get => Low(PropertyConst.mp_burning); set => SetAttrById(PropertyConst.mp_burning, value); }
    public uint Revenge { get => Low(PropertyConst.revenge); set => SetAttrById(PropertyConst.revenge, value); }
    public uint Combo { get => Low(PropertyConst.combo); set => SetAttrById(PropertyConst.combo, value); }
    public uint SkillHurtRate { get => Low(PropertyConst.skill_hurt_rate); set => SetAttrById(PropertyConst.skill_hurt_rate, value); }
    public uint SkillHurtRateReduce { get => Low(PropertyConst.skill_hurt_rate_reduce); set => SetAttrById(PropertyConst.skill_hurt_rate_reduce, value); }
    public uint Skill1CdRe { get => Low(PropertyConst.cd_reduce_1); set => SetAttrById(PropertyConst.cd_reduce_1, value); }
    public uint Skill2CdRe { get => Low(PropertyConst.cd_reduce_2); set => SetAttrById(PropertyConst.cd_reduce_2, value); }
    public uint Skill3CdRe { get => Low(PropertyConst.cd_reduce_3); set => SetAttrById(PropertyConst.cd_reduce_3, value); }
    public uint Skill4CdRe { get => Low(PropertyConst.cd_reduce_4); set => SetAttrById(PropertyConst.cd_reduce_4, value); }
    /// <summary>
    /// A number in the table, separate from the IsVertigo switch: writing one does not change the
    /// other. Charm and IsCharm, and Freeze and IsFrozen, are just as separate.
    /// </summary>
    public uint Vertigo { get => Low(PropertyConst.vertigo); set => SetAttrById(PropertyConst.vertigo, value); }
    public uint DefVertigo { get => Low(PropertyConst.def_vertigo); set => SetAttrById(PropertyConst.def_vertigo, value); }
    public uint Silence { get => Low(PropertyConst.silence_attr); set => SetAttrById(PropertyConst.silence_attr, value); }
    public uint DefSilence { get => Low(PropertyConst.def_silence); set => SetAttrById(PropertyConst.def_silence, value); }
    public uint Charm { get => Low(PropertyConst.charm); set => SetAttrById(PropertyConst.charm, value); }
    public uint DefCharm { get => Low(PropertyConst.def_charm); set => SetAttrById(PropertyConst.def_charm, value); }
    public uint Freeze { get => Low(PropertyConst.freeze); set => SetAttrById(PropertyConst.freeze, value); }
    public uint DefFreeze { get => Low(PropertyConst.def_freeze); set => SetAttrById(PropertyConst.def_freeze, value); }
    public uint Force { get => Low(PropertyConst.force); set => SetAttrById(PropertyConst.force, value); }
    public uint CurForce { get => Low(PropertyConst.cur_force); set => SetAttrById(PropertyConst.cur_force, value); }
    public uint ForceExempt { get => Low(PropertyConst.force_exempt); set => SetAttrById(PropertyConst.force_exempt, value); }
    public uint ForceRestore { get => Low(PropertyConst.force_restore); set => SetAttrById(PropertyConst.force_restore, value); }
    public uint ElementStren { get => Low(PropertyConst.element_strength); set => SetAttrById(PropertyConst.element_strength, value); }
    /// <summary>
    /// The elements keep their own ids: ice frost is stored under wing_att, and its defence under
    /// wing_def.
    /// </summary>
    public uint HurtFireWall { get => Low(PropertyConst.fire_att); set => SetAttrById(PropertyConst.fire_att, value); }
    public uint HurtThunder { get => Low(PropertyConst.thunder_att); set => SetAttrById(PropertyConst.thunder_att, value); }
    public uint HurtIceFrost { get => Low(PropertyConst.wing_att); set => SetAttrById(PropertyConst.wing_att, value); }
    public uint DefFireWall { get => Low(PropertyConst.fire_def); set => SetAttrById(PropertyConst.fire_def, value); }
    public uint DefThunder { get => Low(PropertyConst.thunder_def); set => SetAttrById(PropertyConst.thunder_def, value); }
    public uint DefIceFrost { get => Low(PropertyConst.wing_def); set => SetAttrById(PropertyConst.wing_def, value); }

    public uint CurElementStren
    {
        get => Low(PropertyConst.cur_element_strength);
        set
        {
            SetAttrById(PropertyConst.cur_element_strength, value);
            // Logged only for writes through this property; bulk loads that carry
            // cur_element_strength bypass it.
            if (this is MonsterVo) MyDebug.Log($"set={Id}/{value}");
        }
    }

    public uint AttMax
    {
        // Never reads below AttMin, so a missing att_max is harmless to the range: AttMin 120 and
        // att_max 0 give 120. The table still holds 0, and GetAttrValueById returns that raw
        // value.
        get => Math.Max(Low(PropertyConst.att_max), AttMin);
        set => SetAttrById(PropertyConst.att_max, value);
    }

    /// <summary>Counts only in the blood ruins.</summary>
    public uint BloodBuff
    {
        // The map is checked at each read and the stored value is kept, so a buff set elsewhere
        // starts to count on entering the ruins without being written again.
        get => MapParser.Instance.IsBloodRuin ? Low(PropertyConst.blood_buff) : 0;
        set => SetAttrById(PropertyConst.blood_buff, value);
    }

    /// <summary>Counts only on maps of type 3, subtype 10.</summary>
    public uint BraveBuff
    {
        get => MapParser.Instance.Is3_10 ? Low(PropertyConst.brave_buff) : 0;
        set => SetAttrById(PropertyConst.brave_buff, value);
    }

    /// <summary>One attack, rolled anew at every read.</summary>
    public uint Att
    {
        get
        {
            int roll = MathUtils.Random();
            // One roll for both bounds, so the second counts from the first.
            if (roll <= (int)Low(PropertyConst.att_min_pro)) return AttMin;
            // With att_min_pro 1000 and att_max_pro 3000, a roll of 800 gives the minimum, 2500
            // the maximum and 5000 goes on to the range. If att_max_pro is not above att_min_pro,
            // this branch is never taken.
            if (roll <= (int)Low(PropertyConst.att_max_pro)) return AttMax;
            // The floor in AttMax guarantees that the bounds arrive here in ascending order.
            return MathUtils.Random(AttMin, AttMax);
        }
    }

    /// <summary>
    /// Unlike Att this is not rolled: the lower end is the answer and DefMax takes no part.
    /// </summary>
    public uint Def => DefMin;

    /// <summary>Cooldown reductions by skill slot; slot 0 has none.</summary>
    public uint[] SkillCdRes => [0, Skill1CdRe, Skill2CdRe, Skill3CdRe, Skill4CdRe];

    /// <summary>
    /// Stored in parts per ten thousand: an Ahurt of 2500 gives 0.25. The answer is the same for
    /// every attack type.
    /// </summary>
    public float GetHurtAddPerByType(int attType) => Ahurt / 10000f;
    public float GetHurtReByType(int attType) => HurtReduce / 10000f;
    /// <summary>
    /// Any type other than phy is treated as magical, including values outside the enum.
    /// </summary>
    public uint GetHurtByType(int attType) => attType == (int)AttType.phy ? HurtP : HurtM;

    // Results are the server's, made in single precision; from here on that loses whole points, and a boss has more HP.
    const ulong WholeInSingle = 1 << 24;

    // What a bulk write leaves alone unless it brings the current values too.
    static bool Writes(int id, bool setCurHpMp) => setCurHpMp || !VoUtils.IsNotReset(id);

    /// <summary>
    /// Ids that VoUtils.IsNotReset names are skipped unless setCurHpMp is true. The list must not
    /// be null, and if an id occurs twice the later entry wins.
    /// </summary>
    public void setAttrByPBase(List<PKeyValue64> list, bool setCurHpMp)
    {
        foreach (var pair in list)
            if (Writes((int)pair.key, setCurHpMp)) SetAttrById((PropertyConst)pair.key, pair.val);
    }

    /// <summary>Rows of [id, value]; the kept values stay whatever the flag says.</summary>
    public void setAttrByPBase(ulong[][] rows, bool setCurHpMp)
    {
        // Rows with fewer than two numbers are skipped, and columns after the second are ignored.
        foreach (var row in rows)
            if (row.Length >= 2 && Writes((int)row[0], false)) SetAttrById((PropertyConst)row[0], row[1]);
    }

    public void setAttrByDict(IReadOnlyDictionary<int, int> map)
    {
        // No id is spared here, so current values are overwritten too. The uint cast stops a
        // negative int from being sign-extended to 64 bits: -1 is stored as 4294967295.
        foreach (var (id, value) in map) SetAttrById((PropertyConst)id, (uint)value);
    }

    public void SetAttrByKVList(List<PKeyValue>? list)
    {
        if (list == null) return;
        // The int overload spreads att_min and att_max, so order matters: an att_p_min entry after
        // att_min keeps its own value, one before it is lost.
        foreach (var pair in list) SetAttrById((int)pair.key, pair.val);
    }

    /// <summary>Makes these attributes a copy of another actor's; fighting power comes along.</summary>
    public void setAttr(BaseRoleVo source, bool setCurHpMp)
    {
        // Zeroing first makes attributes that the source lacks read 0 instead of keeping old
        // values. It changes only existing keys, which current .NET allows during enumeration;
        // adding one would throw. The source must be another object, or its values would be gone
        // before they are copied.
        foreach (int id in _allAtts.Keys)
            if (Writes(id, setCurHpMp)) _allAtts[id] = 0;
        foreach (var (id, value) in source._allAtts)
            if (Writes(id, setCurHpMp)) SetAttrById((PropertyConst)id, value);
        // Fighting power is a property outside the table, so the loops do not carry it.
        FightPoint = source.FightPoint;
    }

    /// <summary>
    /// Scales the record in place. This works because the enum overload rewrites only keys already
    /// present; spreading att_min could add keys during the walk or divide the physical and magical
    /// values wrongly.
    /// </summary>
    public void setAttrWithDiv(float ratio, bool notHp) => setAttrWithDiv(this, ratio, notHp);

    /// <summary>Takes every attribute of the source divided by the ratio, cut to a whole number.</summary>
    public void setAttrWithDiv(BaseRoleVo source, float ratio, bool notHp)
    {
        // Nothing is cleared, so attributes missing from the source stay. The ratio must be above
        // 0. Example: 10 with ratio 3 becomes 3. From 16777216 up the division is done in double,
        // since single would turn 16777217 into 16777216 even at ratio 1.
        foreach (var (id, value) in source._allAtts)
            if (!notHp || (PropertyConst)id is not (PropertyConst.hp or PropertyConst.hp_cur))
                SetAttrById((PropertyConst)id, value < WholeInSingle ? (ulong)(value / ratio) : (ulong)(value / (double)ratio));
    }

    public void resetHpMp()
    {
        // Goes through the virtual setters, so overrides see the refill. With hp not yet loaded
        // this writes 0, and isDie becomes true.
        CurHp = Hp;
        CurMp = Mp;
    }

    /// <summary>Raises an attribute by a fixed amount and then by parts per ten thousand.</summary>
    public void AddAttrById(PropertyConst id, int data_per, uint data_fixed) =>
        SetAttrById((int)id, AddAndMul(GetAttrValueById(id), data_fixed, data_per));

    /// <summary>
    /// Adds first, then scales the sum, so the fixed part grows too: 1000 + 200 at 2500 gives 1200
    /// * 1.25 = 1500.
    /// </summary>
    public static ulong AddAndMul(ulong val, uint add, int percent)
    {
        ulong sum = val + add;
        if (percent == 0) return sum;
        // Large sums use whole-number arithmetic, in Int128 because the product can exceed 64
        // bits: 20000000 at 500 is 20000000 * 10500 / 10000 = 21000000. In that branch a cut of
        // more than 10000 parts ends at 0.
        return sum < WholeInSingle
            ? (ulong)(sum * (1 + percent / 10000f))
            : (ulong)Int128.Max(0, (Int128)sum * (10000 + percent) / 10000);
    }
}
