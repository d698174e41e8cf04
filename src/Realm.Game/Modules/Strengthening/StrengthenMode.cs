/*
 * Finds the enhancement row for a slot position, a star level and a set.
 */
namespace Realm.Game.Modules.Strengthening;

[Unbuilt]
public class StrengthenMode : BaseMode<StrengthenMode>
{
    const int SetStep = 1000;

    /// <summary>
    /// The table's star holds the set as well: star 15 of set 2 is sought as 2 * 1000 + 15 = 2015.
    /// </summary>
    public SysEnhance? GetSysEnhance(uint pos, int star, int set) =>
        BaseDataMgr.instance.GetItem<SysEnhance>(row => row.pos == pos && row.transfer == set && row.star == set * SetStep + star);
}
