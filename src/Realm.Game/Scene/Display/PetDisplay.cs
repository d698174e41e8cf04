namespace Realm.Game.Scene.Display;

/// <summary>A pet that fights at its master's side.</summary>
public partial class PetDisplay : ActionDisplay
{
    public RoleDisplay? MasterDisplay;

    /// <summary>Real time of the last hit taken or skill used.</summary>
    public float AttackTime { get; set; }
    // Enemies to remember; one whose object is gone reads as none.
    public ActionDisplay? AttackMasterDisplay { get; set; } // TODO
    public ActionDisplay? AttackPetDisplay { get; set; } // TODO
    public ActionDisplay? MasterAttackDisplay { get; set; } // TODO
    public bool IsMyPet => false; // TODO
    public bool IsMyRobotPet => false; // TODO

    public PetVo GetPetVo() => null!; // TODO
    public void ClearPetTarget() { } // TODO
    public void CheckTargetInEnemyList(List<ActionDisplay> list) { } // TODO
    public bool DoUseSkillToTarget(ActionDisplay target) => false; // TODO
    public float GetMyMinDistance() => 0; // TODO
    public bool ReturnToMaster() => true; // TODO
    public void UpdateAttackTime() { } // TODO
    public void UpdatePassiveSkill() { } // TODO
    public void UpdateNormalSkill() { } // TODO
    public void StopJump() { } // TODO
    public bool CheckInvalid() => false; // TODO
    public bool CheckCrit() => false;
    public void UpdateNickname() { } // TODO
    public void SetMasterDeed(bool show) { } // TODO
    public void SetGoHealthStyle(int style) { } // TODO
    public void ResetHealth(bool isEnemy) { } // TODO
    public void ShowMLBDAdd() { } // TODO
    public void ShowRobotMLBDAdd() { } // TODO
}
