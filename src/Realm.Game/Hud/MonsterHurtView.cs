namespace Realm.Game.Hud;

public class MonsterHurtView
{
    /// <summary>Counts an attack of the damage test.</summary>
    public static void DoAttack() { }
}
