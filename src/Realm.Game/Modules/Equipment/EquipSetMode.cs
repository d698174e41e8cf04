namespace Realm.Game.Modules.Equipment;

/// <summary>The sets of the role record. The one that the player looks at is <see cref="RoleMode.curSet"/>.</summary>
public sealed class EquipSetMode : BaseMode<EquipSetMode>
{
    public const int UPDATE_SETLIST = 1, UPDATE_SET = 2;

    /// <summary>Sets beside those of the job changes, and the number that stands for all of those.</summary>
    public const byte StarSet = 25, ElfSet = 26, InheritedSet = 28, AllSets = 99;

    public void OnSwitchEquip(byte set)
    {
        MeVo.instance.EquipSet = set;
        DataUpdateWithParam(UPDATE_SET, set);
    }

    public void OnBuyEquipSet(List<byte> setList)
    {
        MeVo.instance.EquipSetList = setList;
        DataUpdateWithParam(UPDATE_SETLIST, setList);
    }
}
