namespace Realm.Game.Common.Vo;

public enum CacheType { Att, Def }

/// <summary>Damage that an actor dealt and took, added up for the result windows of a few fights.</summary>
public sealed class CacheDamageVo
{
    public float Att { get; set; }
    public float Def { get; set; }
    public float DamageReal { get; set; }
    public ulong Id { get; set; }
    public bool IsBeUse;
    public float DamageAll => Att;

    public string? Name
    {
        get;
        set
        {
            field = value;
            IsBeUse = true;
        }
    }

    public void AddValue(CacheType type, float value)
    {
        if (type == CacheType.Att) Att += value;
        else if (type == CacheType.Def) Def += value;
    }

    public void Scale(float scale)
    {
        Att *= scale;
        DamageReal *= scale;
    }

    /// <summary>Starts counting anew; the damage taken stays.</summary>
    public void Clear() => Scale(0);
}
