namespace Realm.Game.Combat.Hits;

/// <summary>How a hit moves the actor that it struck. Made once per hit, read by the actor's reaction, death and knock-back.</summary>
public sealed class ActionVo
{
    public const string RUN = "run";
    public const string DEATH = "death";
    public const string INJURED = "injured";
    public const string ATTACK = "attack";
    public const int HURT_NORMAL = 1001;
    public const int HURT_FLY = 1003;

    /// <summary>The local player struck.</summary>
    public bool isMe;
    public uint SkillId;
    public string? ActionType;
    public Vector3 RunDestination;
    /// <summary>Where the blow pushes it.</summary>
    public Vector3 HurtDestination;
    /// <summary>Where the blow comes from.</summary>
    public Vector3 SkillUsePoint;
    /// <summary>The direction of the push, of length 1.</summary>
    public Vector3 AttNormalized;
    public Vector3 TargetPoint;
    public SceneObject? Target;
    public int HurtEffectIndex;
    public bool IsBullet;
    public int HurtType = HURT_NORMAL;
    public int FloatingValue;
    public bool isFollow;
    public bool isDead;

    public void Clear()
    {
        ActionType = "";
        RunDestination = default;
        Target = null;
    }

    /// <summary>As new, for the next hit.</summary>
    internal void Reset()
    {
        isMe = IsBullet = isFollow = isDead = false;
        SkillId = 0;
        ActionType = null;
        RunDestination = HurtDestination = SkillUsePoint = AttNormalized = TargetPoint = default;
        Target = null;
        HurtEffectIndex = FloatingValue = 0;
        HurtType = HURT_NORMAL;
    }
}
