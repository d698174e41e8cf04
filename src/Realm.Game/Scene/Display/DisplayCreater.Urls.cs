namespace Realm.Game.Scene.Display;

/// <summary>Addresses of what actors wear.</summary>
public static partial class DisplayCreater
{
    public static string getWingModelUrl(uint wingId) =>
        BaseDataMgr.instance.GetDataById<SysWingVo>(wingId) is { } wing ? $"Model/wing/{wing.model}/Model/{wing.model}.assetbundle" : "";

    public static string? getWingMappingUrl(uint wingId) =>
        BaseDataMgr.instance.GetDataById<SysWingVo>(wingId) is { print: not 0 } wing
            ? $"Model/wing/{wing.model}/FBX/Materials/{wing.print}.assetbundle" : null;

    public static string getWeaponUrl(uint weaponId, int job, int sex) => $"Model/Weapon/{WeaponModel(weaponId, job, sex)}.assetbundle";

    static long WeaponModel(uint weaponId, int job, int sex)
    {
        if (weaponId == 0) return BaseDataMgr.instance.GetSysRoleBaseInfo((uint)(job * 10 + sex))?.weapon ?? 0;
        if (GoodsConst.IsEquip(weaponId)) return BaseDataMgr.instance.getEquipVo(weaponId)?.resource_id ?? (long)weaponId;
        return BaseDataMgr.instance.GetDataById<SysWardrobe>(weaponId)?.model ?? weaponId;
    }

    /// <summary>The glow of a piece of equipment that has one.</summary>
    public static string? getWeaponEffectUrl(uint weaponId) =>
        GoodsConst.IsEquip(weaponId) && BaseDataMgr.instance.getEquipVo(weaponId) is { skin_effect.Length: > 1 } equip
            ? $"Effect/Weapon/{equip.skin_effect}.assetbundle" : null;
}
