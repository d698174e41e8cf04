namespace Realm.Game.Combat.Hits;

/// <summary>What the formula worked out for one hit. Rates are in parts per ten thousand.</summary>
public sealed class DamageParms
{
    public long damageVal;
    /// <summary>One of the DAMAGE_TYPE codes of <see cref="GameConst"/>.</summary>
    public uint damageType;
    /// <summary>It has a rage hurt.</summary>
    public bool ahurt;
    /// <summary>Part of the star skill: shown apart, not in <see cref="damageVal"/>.</summary>
    public long starHurt;
    public uint stateType;
    /// <summary>Taken from the defender's force.</summary>
    public uint cutForce;
    /// <summary>Rage hurt.</summary>
    public long kbHurt;
    /// <summary>Death hurt.</summary>
    public long zmHurt;
    public long mindHurt;
    /// <summary>A critical hit before its multiplier.</summary>
    public ulong hurtNontCrit;
    public long elementDamageVal;
    /// <summary>Taken from the defender's element shield.</summary>
    public uint shield;
    public long damageFire;
    public long damageThunder;
    public long damageWing;
    public bool showDamageFire;
    public bool showDamageThunder;
    public bool showDamageFrost;
    /// <summary>The attack that was rolled.</summary>
    public uint att;
    public uint def;
    public uint addHurt;
    public uint critHurt;
    public uint skillHurt;

    /// <summary>As new, for the next hit.</summary>
    public void Clear()
    {
        damageVal = starHurt = kbHurt = zmHurt = mindHurt = elementDamageVal = damageFire = damageThunder = damageWing = 0;
        damageType = stateType = cutForce = shield = att = def = addHurt = critHurt = skillHurt = 0;
        hurtNontCrit = 0;
        ahurt = showDamageFire = showDamageThunder = showDamageFrost = false;
    }
}
