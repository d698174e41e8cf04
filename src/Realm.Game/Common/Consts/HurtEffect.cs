namespace Realm.Game.Common.Consts;

/// <summary>Further effects that a hit reports.</summary>
public static class HurtEffect
{
    public const uint SHIELD = 13;

    /// <summary>What the hit took from the element shield.</summary>
    public static void AddEffect(List<PKeyValue> list, DamageParms? param)
    {
        if (param != null) AddEffectVal(list, SHIELD, param.shield);
    }

    /// <summary>Adds to the effect's amount; nothing for 0.</summary>
    public static void AddEffectVal(List<PKeyValue> list, uint effectType, uint val)
    {
        if (val == 0) return;
        foreach (var effect in list)
        {
            if (effect.key != effectType) continue;
            effect.val += val;
            return;
        }
        list.Add(new PKeyValue { key = effectType, val = val });
    }
}
