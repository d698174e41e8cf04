namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>A tab of the gift shop: the gifts that are shown together, as the table and as the server know them.</summary>
public sealed class GiftVO
{
    public const int Several = 1, Fashion = 2, Single = 3, Trump = 4;

    public int groupId = -1;
    public string? groupName;
    public List<SysGiftVo> data = [];
    public List<POpenServerGift> data2 = [];

    public void AddData(POpenServerGift item, SysGiftVo vo)
    {
        data.Add(vo);
        data2.Add(item);
        if (groupId == -1) groupId = vo.group;
        if (string.IsNullOrEmpty(groupName)) groupName = vo.group.ToString();
    }

    public bool IsCanBuy(uint id) => data2.Find(gift => gift.id == id) is { remainTimes: > 0 };

    /// <summary>The server's next list brings new tabs; this says which of them is the same as before.</summary>
    public bool IsSameTab(GiftVO other) => groupId == other.groupId
        && (groupId == Several || (data[0].id, data[0].type) == (other.data[0].id, other.data[0].type));
}
