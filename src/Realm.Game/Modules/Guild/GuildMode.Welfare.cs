/*
 * Keeps the state of the guild's gifts, boxes, dice and calls for members, and shows the player
 * what was won. The full records come first and later answers only change single fields in them,
 * so an answer without its record changes nothing there but still raises its notice. Lists for
 * boxes come in pages that UpdateBoxRoleList joins by kind; ClearMemberList has to run before a
 * list is loaded afresh, or the pages pile up.
 */
namespace Realm.Game.Modules.Guild;

// Gifts, gift boxes, the dice and the call for members.
public sealed partial class GuildMode
{
    const byte MemberBoxes = 1;

    public GuildWelfareMsg_31_45? GiftInfo;
    /// <summary>Who may get a box, by its kind: all pages that have come.</summary>
    public readonly Dictionary<byte, GuildBoxRoleMsg_31_53> GuildMembers = [];
    /// <summary>Who got a box since the guild's window opened.</summary>
    public readonly List<ulong> GrantRoles = [];
    public GuildShakeInfoMsg_31_47? LuckDiceInfo;
    /// <summary>What the next call for members costs the guild, and how many are left.</summary>
    public uint hiringCost;
    public byte hiringTimes;

    public void UpdateGiftInfo(GuildWelfareMsg_31_45 msg)
    {
        GiftInfo = msg;
        DataUpdate(UPDATE_GIFT_INFO);
    }

    public void UpdateGetGift(GuildGetGiftMsg_31_46 msg)
    {
        // The gains below are shown even when no record has come.
        if (GiftInfo != null) (GiftInfo.giftCount, GiftInfo.canGetGift) = (msg.count, false);
        DataUpdate(UPDATE_GIFT_INFO);
        ShowGains(msg.gift);
    }

    public void UpdateLuckDice(GuildShakeInfoMsg_31_47 msg)
    {
        LuckDiceInfo = msg;
        DataUpdate(UPDATE_LUCK_DICE);
    }

    public void UpdateGetLuckDice(GuildShakeMsg_31_48 msg)
    {
        if (LuckDiceInfo != null)
        {
            LuckDiceInfo.count = msg.count;
            // Only a roll that equals the lucky number shows gains; the new count is kept either
            // way.
            if (msg.roll == LuckDiceInfo.luckyNo) ShowGains(msg.gift);
        }
        DataUpdate(UPDATE_LUCK_DICE);
    }

    public static void ShowGains(List<PGoodsSimple> goods)
    {
        // An empty list must not reach addComplete, which closes the batch after all goods were
        // added.
        if (goods.Count == 0) return;
        foreach (var one in goods) CommonNewItemsAlertView.Instance.addOneGoods(one.id, one.count, one.bind);
        CommonNewItemsAlertView.Instance.addComplete();
    }

    // ---- boxes

    public GuildBoxRoleMsg_31_53? GetGuildMembers(byte type) => GuildMembers.GetValueOrDefault(type);

    public void ClearMemberList(byte type)
    {
        GuildMembers.Remove(type);
        // GrantRoles goes only with the list of kind 1; clearing another kind leaves it alone.
        if (type == MemberBoxes) GrantRoles.Clear();
    }

    public void UpdatePresentBox(GuildPresentBoxMsg_31_50 presentBox)
    {
        GiftInfo?.boxCount = presentBox.restBoxCount;
        GrantRoles.Add(presentBox.roleId);
        GetGuildGiftInfo();
        DataUpdate(UPDATE_GUILD_MEMBERS2);
    }

    public void UpdateBoxRoleList(GuildBoxRoleMsg_31_53 roleList)
    {
        if (GetGuildMembers(roleList.type) is { } known)
        {
            (known.page, known.sum) = (roleList.page, roleList.sum);
            // The first page's message is itself the store, and later pages grow its list: 20
            // roles and then 15 make 35. Repeated roles are not filtered out.
            known.list.AddRange(roleList.list);
        }
        else GuildMembers[roleList.type] = roleList;
        DataUpdate(UPDATE_GUILD_MEMBERS2);
    }

    // ---- calls for members

    public void UpdateHiringInfo(uint cost, byte times) => (hiringCost, hiringTimes) = (cost, times);

    public void UpdateHiringSuccess()
    {
        // Uses the cost that UpdateHiringInfo stored last, so that must have come before; until
        // then it is 0 and the fund stays as it is.
        if (MyGuildInfo is { } guild) guild.other.fund = guild.other.fund.Less(hiringCost);
        DataUpdate(UPDATE_HIRING);
    }
}
