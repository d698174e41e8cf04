using static Realm.Game.Modules.Quests.Apart.TaskConst;

namespace Realm.Game.Modules.Quests.Apart;

/// <summary>Something that must happen so many times.</summary>
public sealed class TaskCondition
{
    public string sort = "", targetId = "", mapId = "", backupId = "", goodsId = "";
    public int index, count;
    /// <summary>How often it has happened.</summary>
    public int value;

    /// <param name="target">"{index,sort,backupId,mapId,targetId,goodsId,count}"</param>
    public TaskCondition(string target) => init(target[1..^1].Split(','));

    public void init(string[] split) =>
        (index, sort, backupId, mapId, targetId, goodsId, count) =
            (int.Parse(split[0]), split[1], split[2], split[3], split[4], split[5], int.Parse(split[6]));

    /// <summary>Counts an event if it fits in all that its sort cares about.</summary>
    public void match(string? sort, string? id, int sum, string? mapId, string? backupId, string? cardId, string? goodsId)
    {
        if (sort == this.sort
            && (sort is C_7 or C_9 or C_10 || id == targetId)
            && (sort is not (C_4 or C_5 or C_6) || goodsId == this.goodsId)
            && (sort is not (C_3 or C_5 or C_9) || mapId == this.mapId)) value += sum;
    }

    public bool isFinish() => value >= Math.Max(count, 1);
}
