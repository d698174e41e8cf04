namespace Realm.Game.Common.Vo;

// Small records of things that stand on a map.

/// <summary>The cart of an escort quest.</summary>
public sealed class ConvoyTaskVo : BaseRoleVo
{
    public uint TaskID;
}

/// <summary>A guard who serves a player.</summary>
public sealed class GuardVo : BaseRoleVo
{
    public int guardID;
    public IRoleDisplay? MasterDisplay;
}

/// <summary>A trap, a gathering point or a thing of the map.</summary>
public sealed class TrapVo : BaseRoleVo
{
    public uint TrapId;
    /// <summary>Who placed it; the name plate says so.</summary>
    public string tag = "";
    /// <summary>Seconds until it shows.</summary>
    public float delay;

    public bool CanCollect { get; set; }
    public SysTrapVo? SysTrapVo => field ??= BaseDataMgr.instance.GetDataById<SysTrapVo>(TrapId);
}

public enum DropItemType { Common, Skill }

/// <summary>An item on the ground.</summary>
public sealed class DropVo : DisplayVo
{
    /// <summary>How near one must come to pick it up.</summary>
    public float radius = 0.2f;
    public DropItemType dropItemType;

    public DropVo() => Init();

    public void Init() => Type = DisplayType.Drop;
}

/// <summary>A guardian who walks along.</summary>
public sealed class GuarderVo : DisplayVo
{
    public bool IsMeGuarder;

    public GuarderVo() => Type = DisplayType.GUARDER;

    public uint GuarderId { get; private set; }
    /// <summary>Scale of the model in windows.</summary>
    public float UIRadio { get; private set; } = 100;
    /// <summary>Scale of the model in the scene.</summary>
    public float SceneRadio { get; private set; } = 1;

    public void SetGuarderId(uint id)
    {
        GuarderId = id;
        if (BaseDataMgr.instance.GetDataById<SysGuarder>(id) is not { } record) return;
        ModelID = record.resource.ToString();
        if (record.size.Length >= 1) UIRadio = record.size[0];
        if (record.size.Length >= 2) SceneRadio = record.size[1] * 0.01f;
    }
}

/// <summary>A platform that moves to and fro.</summary>
public sealed class ElevatorVo : DisplayVo
{
    public Vector3 startPos;
    public Vector3 endPos;
    public float speed;
}

public enum WarnType
{
    Type1 = 1,
    Type2 = 2,
    Type3 = 1,
}

/// <summary>The mark that shows a skill's area before it lands.</summary>
public sealed class WarnEffectVo
{
    public int effectId;
    public float scaleX = 1;
    public float scaleY = 1;
    /// <summary>From the caster's feet, mirrored with the caster.</summary>
    public float xOffset;
    public float yOffset;
    public WarnType type = WarnType.Type1;
    /// <summary>Seconds before it shows.</summary>
    public float delay;
    /// <summary>Seconds that it lasts.</summary>
    public float time;

    /// <summary>Reads a skill action's row; what is missing at its end keeps the default.</summary>
    public static WarnEffectVo? GetEffectVo(int[]? args)
    {
        if (args is not [var id, ..]) return null;
        var effect = new WarnEffectVo { effectId = id };
        if (args.Length > 1) effect.scaleX = args[1] / 100f;
        if (args.Length > 2) effect.scaleY = args[2] / 100f;
        if (args.Length > 3) effect.xOffset = args[3] / 100f;
        if (args.Length > 4) effect.yOffset = args[4] / 100f;
        if (args.Length > 5) effect.type = (WarnType)args[5];
        if (args.Length > 6) effect.delay = args[6] / 1000f;
        if (args.Length > 7) effect.time = args[7] / 1000f;
        return effect;
    }
}

/// <summary>An effect that a script describes.</summary>
public sealed class EffectVo
{
    public string? id;
    public string? name;
    public string? url;
    public float waitTime;
    public bool isChangeDir;
    public Vector3 eulerAngles;
    public Vector3 position;
    public Vector3 posOffset;
    public int direction;
    public float speed;
    public SceneObject? target;
}
