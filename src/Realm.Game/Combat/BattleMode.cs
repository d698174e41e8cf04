namespace Realm.Game.Combat;

public class BattleMode : BaseMode<BattleMode>
{
    public void UpdateMapBoss(List<MonsterDisplay>? list) { } // TODO
}
