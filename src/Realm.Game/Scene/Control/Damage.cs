namespace Realm.Game.Scene.Control;

/// <summary>One use of a skill on its way through the hit tests. Its owner keeps the record and fills it anew for each use.</summary>
public class Damage
{
    /// <summary>Where the hit comes from: the caster, or the bullet.</summary>
    public SceneObject? transform;
    public SysSkillBaseVo? skillVo;
    public SysSkillActionVo? actionVo;
    /// <summary>Where the caster stood when the use began.</summary>
    public Vector3 ownerPoint;
    public ActionDisplay? LockEnemy;
    /// <summary>Width of a bullet that grows on its way; 0 means the width in its row.</summary>
    public float bulletWidth;
    /// <summary>Hit checks made for this use.</summary>
    public int checkedTime;
    /// <summary>Ids that this use has hit already; without a list each check strikes anew.</summary>
    public List<ulong>? enemyList;
    /// <summary>Ids that this use has thrown into the air.</summary>
    public List<ulong>? floatList;
    public float DamageCoefficient = 1;
    /// <summary>Numbers of the bullet's parts that exploded in the current check.</summary>
    public List<int> damageEffects = [];
}
