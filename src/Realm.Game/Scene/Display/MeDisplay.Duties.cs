namespace Realm.Game.Scene.Display;

// The local player's automatic fight, checks, death and look.
public partial class MeDisplay
{
    /// <summary>Real time of the last hit dealt or taken.</summary>
    public float AttackTime { get; set; }
    /// <summary>Stands on a safe tile.</summary>
    public bool IsSafe { get; set; }
    /// <summary>The boss that the player hit last.</summary>
    public ActionDisplay? Target { get; set; }

    public void SetAIStateByMapId(uint mapId, bool needCheckDungeon) { } // TODO
    public void ResetFindEnemyTime() { } // TODO
    public void Initkill() { } // TODO
    public void ClearSkillCd(uint groupId) { } // TODO
    public float GetCDRateByGroup(uint group, out int leftCd) { leftCd = 0; return 0; } // TODO
    public void CancelCommonAttack() { } // TODO
    public void SetTaskMonster(TaskMonsterVo? vo) { } // TODO
    public void UpdateAttackTime() { } // TODO
    public bool CanOperate(bool showTip) => true; // TODO
    public void MountRide() { } // TODO
    public void ShowTransEffect(int state) { } // TODO
    public void ShowRoleXunZhangEffect() { } // TODO
    public List<string> GetUrls() => []; // TODO
    public void ReLoad() { }
}
