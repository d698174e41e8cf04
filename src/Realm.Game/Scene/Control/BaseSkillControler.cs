namespace Realm.Game.Scene.Control;

/// <summary>A point to which the next skill moves its caster.</summary>
public struct MoveSkillParam
{
    public bool isValid;
    public Vector3 moveTarget;
}

/// <summary>A skill whose action was refused for the moment.</summary>
public struct TempSkillVo
{
    public uint group;
    public int skill;
    public int actionId;
}

/// <summary>Turns requests into skills: cooldowns, mana, the action, and the hits that its clip and its bullets cause.</summary>
public partial class BaseSkillControler(ActionDisplay display) : BaseControler(display)
{
    // What a request answers.
    public const int OK = 0;
    public const int CD = 1;
    public const int BUSY = 2;
    public const int NOSKILL = 3;
    public const int NOMP = 4;
    public const int FORBIDDEN_SKILL = 5;
    public const int PRE_STATE = 6;

    /// <summary>Whom the current skill is aimed at.</summary>
    public ActionDisplay? enemy;
    /// <summary>Whom the next skill is to be aimed at, whoever is nearer.</summary>
    public ActionDisplay? LockEnemy;
    /// <summary>Where the server says that a reported skill is aimed.</summary>
    public Vector3 syncTargetPoint;
    /// <summary>A group that was asked for while the actor was busy.</summary>
    public uint CacheSkillGroup;
    protected readonly Damage curDamage = new();
    MoveSkillParam param;

    public List<uint>? learnedSkills { get; set; }
    public uint minCDSkillId { get; private set; } // TODO
    public int minCDSkillIndex { get; private set; } = -1;
    public Damage CurDamage => curDamage;
    public bool SkillCanMove => true; // TODO

    public bool MoveTargetIsValid { get => param.isValid; set => param.isValid = value; }
    public Vector3 SkillMoveTarget => param.moveTarget;
    public void SetSkillMoveTarget(Vector3 target) => param = new() { isValid = true, moveTarget = target };

    public int UseSkill(uint groupId, int skillId) => NOSKILL; // TODO
    public int UseSkillById(uint skillId, bool unconventSkill) => NOSKILL; // TODO
    public int UseSkillByIndex(int index) => NOSKILL; // TODO
    public int UseSkillForce(uint skillId, bool playAnimation) => NOSKILL; // TODO
    public void UseSkillNoneAction(uint skillId) { } // TODO
    public void SynUseSkill(uint skillId, Vector3 target) { } // TODO
    public void OnPlayAction(string action) { } // TODO
    public virtual bool IsCdReady(uint groupId) => true; // TODO
    public bool IsSkillCDReady(uint skillId) => false; // TODO
    public void ClearCD() { } // TODO
    public void ClearCdByGroup(uint groupId) { } // TODO
    public void ResetSkill(List<uint>? skills) { } // TODO
    public float GetMinAttackSpace() => 0; // TODO
    public void ShowEffect(int SkillId) { } // TODO
    public bool CanExeCheck() => false; // TODO
    public bool CheckDamage(int attNum) => false; // TODO
    public bool CheckDamage(SceneObject? effectTransform, int index) => false; // TODO
    public bool CheckDamage(Damage damage, int index, bool isBullet, bool noBeAttackSound) => false; // TODO
    public void CheckHitFly() { } // TODO
    public void CheckBreak() { } // TODO
    public bool CanBeBreak() => true; // TODO
    public static bool IsBuffSkill(SysSkillBaseVo skillVo) => false; // TODO
    public virtual List<ActionDisplay> GetEnemyDisplay(SysSkillBaseVo? skillBaseVo, bool excludeNMustKill) => []; // TODO
    public ActionDisplay? FindNearestEnemy(float range, SysSkillBaseVo? skillVo) => null; // TODO
    public ActionDisplay? FindNearestCoveredEnemy(Damage? damage, int includeType, bool dontCheckDir) => null; // TODO
    public ActionDisplay? FindNearestCoverEnemy(int includeType, bool dontCheckDir) => null; // TODO
    /// <summary>Parts of a bullet that meet somebody explode.</summary>
    public void CheckBulletCollision(Damage damage) { } // TODO
    /// <summary>All parts of a bullet explode that are left.</summary>
    public void BombAllBullet(Damage damage) { } // TODO
    /// <summary>The effect that a hit of this skill shows on its target; empty when it has none.</summary>
    public string? GetTargetEffectId(uint skillId, int index, bool isBullet) => null; // TODO
    public bool IsMustSkillEffect() => true;
}
