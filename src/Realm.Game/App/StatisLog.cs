/*
 * Takes calls about scene changes and attacks, and does nothing.
 */
namespace Realm.Game.App;

public static class StatisLog
{
    public static void ChangeSceneOk() { }
    public static void MeStartAttack() { }
    public static void MeStartSkill(int slot) { }
}
