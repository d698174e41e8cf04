namespace Realm.Game.Combat.Visual;

public delegate void EffectCallback();

/// <summary>Gets the effect's object, or nothing when there is no such effect.</summary>
public delegate void EffectCreateCallback(SceneObject? effect);

/// <summary>How a skill's effect moves and when it hits.</summary>
public enum BulletType
{
    None, Normal, Push, Penetration, Penetration_OneDamage, Auto, Auto_Warning, Use_Warning, Trace, SinPath, FollowOwner, AutoWidth,
    Link, Rotation, Random_Warning, Return, Ray, Ejection, SpreadTwoSide, SpreadAhead, MultiBullet, MultiCollisionBullet, MultiFollowBullet,
}

public enum SpreadType { None, Left, Right, LeftAndRight }

/// <summary>How copies of a bullet spread to the sides.</summary>
public struct SpreadEffect
{
    public SpreadType type;
    /// <summary>Steps in all, and which one this copy is.</summary>
    public int maxNum, num;
    /// <summary>Distance between two steps.</summary>
    public float x;
    /// <summary>Seconds from one step to the next.</summary>
    public float frequency;
    public float checkDelay;

    public void Clear() => type = SpreadType.None;
}

/// <summary>One request for an effect. Times in seconds, angles in degrees, lengths in units of the scene.</summary>
public sealed class Effect
{
    public Priority priority;
    public bool EnterFrameUpdateCache;
    public uint Id;
    public Vector3 BasePosition;
    /// <summary>Along the effect's own axes.</summary>
    public Vector3 Offset;
    public Vector3 Scale = Vector3.One;
    public Vector3 EulerAngles;
    public float Speed;
    public string URL = "";
    /// <summary>What it follows.</summary>
    public SceneObject? Target;
    /// <summary>What a bullet turns towards.</summary>
    public SceneObject? TraceTarget;
    public bool AutoDestroy;
    public bool UIEffect;
    /// <summary>Faces the scene's camera and keeps its own rotation.</summary>
    public bool NeedRotationForMain;
    /// <summary>Is mirrored with its target.</summary>
    public bool needCheckIsMirror;
    /// <summary>The pool's key of the copy that plays it.</summary>
    public string DictKey = "";
    public EffectCreateCallback? CreatedCallback;
    /// <summary>Called when it has ended by itself.</summary>
    public EffectCallback? PlayedCallback;
    public bool IsBullet;
    public BulletType BulletType;
    public float CheckInterval;
    public float Check_delay;
    public BaseSkillControler? SkillController;
    public float DelayTime;
    public int EffectIndex;
    public bool NeedCache;
    /// <summary>0 = as long as the effect says itself.</summary>
    public float LastTime;
    public float MaxTravelDistance;
    public Damage? damage;
    public float RotateAngle;
    public bool NeedRotationZero;
    public bool HasShowBeAttackedSound;
    public bool isFullScreen;
    /// <summary>Pace until <see cref="playSpeedTime"/>; 0 = normal.</summary>
    public float playSpeed;
    public float playSpeedTime;
    public SpreadEffect spreadEffect;
    /// <summary>Shift of a bullet's start, mirrored with its owner.</summary>
    public float BulletX, BulletY;
    public bool IsBuffSkillEffect;
    public bool IsBullet270Angle;
    /// <summary>Ends with its target.</summary>
    public bool IsFollowEffect;

    public bool IsSpreadEffect => spreadEffect.type != SpreadType.None;
    public void ClearSpreadEffect() => spreadEffect.Clear();

    /// <summary>A skill of another player, which the player may have switched off.</summary>
    public bool IsOtherPlayerSkillEffect => SkillController?.GetDisplay() is RoleDisplay and not MeDisplay;

    /// <summary>A copy that is not yet waiting, mirrored or bound to the end of its target.</summary>
    public Effect Clone()
    {
        var copy = (Effect)MemberwiseClone();
        copy.priority = default;
        copy.Scale = Vector3.One;
        copy.needCheckIsMirror = false;
        copy.IsFollowEffect = false;
        return copy;
    }
}
