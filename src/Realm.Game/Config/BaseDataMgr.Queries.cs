using System.Globalization;

namespace Realm.Game.Config;

// Questions that take more than one record to answer.
public sealed partial class BaseDataMgr
{
    const int MonsterElement = 5;

    public Dictionary<uint, uint>? compositeRelations;

    /// <summary>From each fragment to the item that is made of it.</summary>
    public Dictionary<uint, uint> getCompositeRelations()
    {
        if (compositeRelations != null)
            return compositeRelations;

        var relations = new Dictionary<uint, uint>();
        foreach (var item in GetDataListByType<SysItemVo>())
        {
            int[] formula;
            try
            {
                formula = StringUtils.GetArrayStringToInt(item.formula);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                MyDebug.LogError($"SysItemVo {item.id}: the formula \"{item.formula}\" is no list of numbers");
                continue;
            }
            if (formula is [var material, _, _] && !relations.TryAdd((uint)material, item.unikey))
                MyDebug.LogError("SysItemVo formula 存在多个合成公式：" + material);
        }
        return compositeRelations = relations;
    }

    /// <summary>What to load before a map is entered, as far as it concerns the player's job.</summary>
    public List<SysReadyLoadVo> GetScenePreLoadList(uint mapId, int subtype) => GetItems<SysReadyLoadVo>(record =>
        record.maintype == 1 && record.subtype == subtype &&
        uint.TryParse(record.mainid, CultureInfo.InvariantCulture, out uint map) && (map == mapId || map == 0) &&
        (record.job == MeVo.instance.job || record.job == 0));

    /// <summary>The kinds of monsters that stand on a map's ground.</summary>
    public List<uint> GetSceneMonList(uint resoureId) =>
        [.. (GetMapDataVo(resoureId)?.elements ?? []).Where(element => element.itemType == MonsterElement).Select(element => (uint)element.id).Distinct()];

    /// <summary>The kinds of monsters in all phases of a map.</summary>
    /// <param name="uniq">Whether a kind that comes again counts once.</param>
    public uint[] GetMapMonList(uint mapId, bool uniq)
    {
        var monsters = StringUtils.GetValueListFromString1(GetMapVo(mapId)?.resource ?? "")
            .Select(phase => StringUtils.GetValueListFromString(phase))
            .Where(phase => phase.Length > 0)
            .SelectMany(phase => GetSceneMonList(uint.Parse(phase[0], CultureInfo.InvariantCulture)));
        return [.. uniq ? monsters.Distinct() : monsters];
    }
}
