/*
 * Holds identity, position and outfit, and turns outfit ids into asset addresses as they are
 * assigned. Fashion and mount come from configuration records; weapon and wing addresses come
 * mostly from DisplayCreater. The weapon and wing setters read Type, and the weapon setter also
 * job and a player's sex, at that moment, so set those first: changing them later does not rebuild
 * an address.
 */
namespace Realm.Game.Common.Vo;

/// <summary>
/// The record behind everything that stands on a map or is shown as a model: who it is, where, and what it wears.
/// Setting what it wears derives the addresses of the models; the display compares and reloads.
/// </summary>
public class DisplayVo
{
    /// <summary>
    /// BaseRoleVo declares its own int Level, which is separate storage; code holding a DisplayVo
    /// reference reads this field instead.
    /// </summary>
    public uint Level;
    public List<PPath>? path;
    public uint dropType;
    public uint goodsId;
    public string? Name;
    public string? ClothUrl;
    /// <summary>"0" means an empty body.</summary>
    public string? ModelID;
    public string? Mapping;
    public bool NeedActionReplace;
    public byte job = 1;
    public bool NpcUseRoleMode;
    public byte MountStar;
    public ushort Refine;
    public int Type;
    public int ChangedTriggerType;
    public int ChangedTargetType;
    public uint ChangeId;
    public uint ChangeAttackRadio = 1;
    // What it wears itself while a transformation or a passing look replaces it.
    public uint OrgFashionId;
    public uint OrgWeaponId;
    public uint OrgWingId;
    public uint OrgMountId;
    public byte OrgMountGrade;
    public Action? UpdateWeaponFlow;

    float mountSpeed;
    /// <summary>
    /// Protected so that a subclass overriding WeaponId can reach the stored id.
    /// </summary>
    protected uint _weaponId;

    /// <summary>The display that shows this record; none until one takes it.</summary>
    public IDisplay? Owner { get; set; }

    public virtual ulong Id { get; set; }
    /// <summary>
    /// Joins type and id, so equal ids of different types stay apart: type 2, id 15 gives "2_15".
    /// It is built at each read and follows later changes to either.
    /// </summary>
    public virtual string Key => $"{Type}_{Id}";

    public float X { get; set; }
    public float Y { get; set; }

    public string? weaponUrl { get; set; }
    public string? weaponEffectUrl { get; set; }
    public string? wingModelUrl { get; set; }
    public string? wingMapping { get; set; }
    public string? mountUrl { get; set; }
    public string? mountMapping { get; set; }
    public string? mountBonePath { get; set; }
    public string? mountBonePath1 { get; set; }
    public byte mountType { get; set; }
    public uint mountEffect { get; set; }
    public uint MountRatio { get; set; }
    public double BuffMoveSpeedEndTime { get; set; }
    public float BuffMoveSpeedRate { get; set; }
    public string? FashionStrenEffectId { get; set; }
    public string? WeaponStrenEffectId { get; set; }
    public byte FashionStar { get; set; }
    public byte WeaponStar { get; set; }
    public byte WingStar { get; set; }

    public CacheDamageVo CacheDamageVo
    {
        // Created at the first read, so callers need no null check; after null is assigned, the
        // next read makes a fresh one.
        get => field ??= new CacheDamageVo();
        set;
    }

    public bool WeaponFlowVisible
    {
        get;
        set
        {
            // The callback runs only on a real change. The value starts as true, so setting true
            // first calls nothing.
            if (field == value) return;
            field = value;
            UpdateWeaponFlow?.Invoke();
        }
    } = true;

    public uint fashionId
    {
        get;
        set
        {
            field = value;
            NeedActionReplace = false;
            // The id is already stored and NeedActionReplace lowered, but with 0 or an unknown id
            // ClothUrl and Mapping keep their previous values.
            if (value == 0 || BaseDataMgr.instance.GetDataById<SysWardrobe>(value) is not { } fashion) return;
            ClothUrl = $"Model/Role/{fashion.model}/Model/{fashion.model}.assetbundle";
            Mapping = fashion.print == 0 ? null : $"Model/Role/{fashion.model}/FBX/Materials/{fashion.print}.assetbundle";
        }
    }

    /// <summary>0 = on foot.</summary>
    public uint MountId
    {
        get;
        set
        {
            field = value;
            if (value != 0 && BaseDataMgr.instance.GetDataById<SysMount>(value) is { } mount)
            {
                mountType = (byte)mount.type;
                mountBonePath = mount.bone_path;
                mountUrl = $"Model/Monster/{mount.model}/Model/{mount.model}.assetbundle";
                // Takes the first listed speed, or 0 for an empty list.
                mountSpeed = mount.speed.Length > 0 ? mount.speed[0] : 0;
                mountMapping = mount.print == 0 ? null : $"Model/Monster/{mount.model}/FBX/Materials/{mount.print}.assetbundle";
                return;
            }
            // Reached for 0 and for an unknown id, though MountId keeps the id given. mountType
            // and mountBonePath keep their last values, so judge by mountUrl whether there is a
            // mount to show.
            mountSpeed = 0;
            mountUrl = mountMapping = null;
            mountEffect = 0;
        }
    }

    public float MountSpeed
    {
        // On foot this reads 0 whatever was stored. Assigning MountId overwrites the stored speed,
        // so a speed of one's own must be set after it.
        get => MountId == 0 ? 0 : mountSpeed;
        set => mountSpeed = value;
    }

    /// <summary>A piece of equipment, a piece of the wardrobe, or 0 for the job's own weapon.</summary>
    public virtual uint WeaponId
    {
        get => _weaponId;
        set
        {
            _weaponId = value;
            // Role-like figures and robot monsters get an address that depends on job and sex, the
            // sex being derived from the job unless this is a player. Others use the id directly:
            // 301 gives Model/Weapon/301.assetbundle.
            weaponUrl = LooksLikeRole || this is MonsterVo { isRobot: true }
                ? DisplayCreater.getWeaponUrl(value, job, this is PlayerVo player ? player.sex : PlayerConst.getSexByJob(job))
                : $"Model/Weapon/{value}.assetbundle";
        }
    }

    public uint WingId
    {
        get;
        set
        {
            field = value;
            // Other figures only store the id; their wing addresses stay as they were.
            if (!LooksLikeRole) return;
            wingModelUrl = DisplayCreater.getWingModelUrl(value);
            wingMapping = DisplayCreater.getWingMappingUrl(value);
        }
    }

    /// <summary>
    /// A PlayerVo qualifies whatever its Type; other records qualify only by Type.
    /// </summary>
    bool LooksLikeRole => this is PlayerVo || Type is DisplayType.ROLE or DisplayType.ROLE_MODE or DisplayType.FOLLOW;
}
