namespace Realm.Game.Scene.Control;

/// <summary>What the local player does without being told.</summary>
public class MeAIController(ActionDisplay display) : RoleAIController(display)
{
    public void ResetFindEnemyTime() { } // TODO
    public void SetHalfAi2(bool value, bool updateValue) { } // TODO
    public void DoRollRecord() { } // TODO
    public void ResetHangTime() { } // TODO
    public void ResetAutoTaskTime(float time) { } // TODO
    public void AutoTask() { } // TODO
    public static void ResetSleepTime() { } // TODO
}
