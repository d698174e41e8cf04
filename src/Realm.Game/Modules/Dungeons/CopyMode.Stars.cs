/*
 * Keeps the claims on star boxes and tells which boxes wait to be opened. The answer to
 * ApplyAllStartsInfo replaces the whole list of claims, while the answer to ApplyGetAllstarsReward
 * adds one box to it; both then raise UPDATE_ALLSTARS_REWARD.
 */
namespace Realm.Game.Modules.Dungeons;

public enum CopyBoxAwardStatus { NotEnough, Enough, Get }

// The boxes that stars open.
public partial class CopyMode
{
    public void ApplyAllStartsInfo() => Send(Module_8.write_8_28());

    /// <param name="type">The box, counted from 1.</param>
    public void ApplyGetAllstarsReward(uint groupid, byte type) => Ask(Module_8.write_8_26(groupid, type), waits: true);

    public PAllstarInfo? getAllStarInfo(uint grounpId) => AllStarAwardInfo.Find(claims => claims.groupid == grounpId);

    /// <summary>The three boxes of a node in one word.</summary>
    public CopyBoxAwardStatus GetBoxStatus(uint copyId)
    {
        var boxes = CopyPointMode.Instance.getStarAwardStatusList(copyId);
        // One box that can be opened outweighs the others: Get, Enough, NotEnough gives Enough,
        // but Get, Get, NotEnough gives NotEnough. An empty list counts as Get, since TrueForAll
        // holds for it.
        return boxes.TrueForAll(box => box == CopyBoxAwardStatus.Get) ? CopyBoxAwardStatus.Get
            : boxes.Contains(CopyBoxAwardStatus.Enough) ? CopyBoxAwardStatus.Enough : CopyBoxAwardStatus.NotEnough;
    }

    /// <summary>0 where the section has no such difficulty.</summary>
    public uint getIdBySectionAndCopyType(uint section, CopyType copyType) =>
        CopyPointMode.Below(section).ElementAtOrDefault((int)copyType);

    /// <summary>Whether a box waits anywhere. Only a script shows that.</summary>
    public bool UpdateCopyTypeTips() => Enum.GetValues<CopyType>().Any(type => CopyPointMode.Below(CopyPointMode.Root)
        .Any(section => GetBoxStatus(getIdBySectionAndCopyType(section, type)) == CopyBoxAwardStatus.Enough));

    public void UpdateAllStartsInfo(DungeonAllstarsInfoMsg_8_28 msg)
    {
        AllStarAwardInfo = msg.info;
        DataUpdate(UPDATE_ALLSTARS_REWARD);
        UpdateCopyTypeTips();
    }

    public void UpdateGetAllstarsReward(DungeonGetAllstarsRewardMsg_8_26 msg)
    {
        // The first claim of a group creates its entry; after that a box is added only once, even
        // if the answer is repeated.
        if (getAllStarInfo(msg.groupid) is not { } claims) AllStarAwardInfo.Add(new() { groupid = msg.groupid, info = [msg.type] });
        else if (!claims.info.Contains(msg.type)) claims.info.Add(msg.type);
        // Set before DataUpdate, so that listeners already read the group of this claim.
        RewardGroupid = msg.groupid;
        // Boxes count from 1, the rewards from 0: type 1 reads index 0.
        CopyPointMode.ShowGains(CopyPointMode.GoodsOf(CopyPointMode.Instance.getStarRewradInfo(msg.groupid, msg.type - 1)));
        DataUpdate(UPDATE_ALLSTARS_REWARD);
        UpdateCopyTypeTips();
    }
}
