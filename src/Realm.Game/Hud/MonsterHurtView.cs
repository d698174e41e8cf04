namespace Realm.Game.Hud;

/// <summary>Measures the damage that the local player deals, while its panel is open.</summary>
public class MonsterHurtView : SimpleView
{
    public static ulong totalHurt, lastDamage, totalAtt;
    public static int attTime, attackTime;
    public static string formular = "";
    /// <summary>Nobody measures.</summary>
    public static bool stop = true;

    public static void UpdateDamage(ulong damage)
    {
        if (stop) return;
        totalHurt += damage;
        lastDamage = damage;
    }

    public static void UpdateAtt(uint att)
    {
        totalAtt += att;
        attTime++;
    }

    public static void DoAttack()
    {
        if (!stop) attackTime++;
    }

    public static void UpdateFormular(string formula)
    {
        if (!stop) formular = formula;
    }
}
