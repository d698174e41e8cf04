namespace Realm.Game.Scene.Control;

/// <summary>The skills of a monster.</summary>
public class MonsterSkillController(ActionDisplay display) : BaseSkillControler(display)
{
    public Vector3 FindNearestEnemyPosInLine(int tile) => Vector3.Zero; // TODO
}
