/*
 * Turns the server's three replies about gathering into events of CollectMode, which CollectView
 * listens to for its bar. The first reply answers a request to begin, the second brings the
 * result, and the third ends whatever is under way. Refused codes go through Accepted, and a
 * result is announced either as goods or as a line of text.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>What the server says of a gathering: whether it may begin, and what it has yielded.</summary>
[MadeAtFirstUse]
public sealed class CollectControl : BaseControl<CollectControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_62_1, Fun_62_1);
        AppNet.main.addCMD(CMD.CMD_62_2, Fun_62_2);
        AppNet.main.addCMD(CMD.CMD_62_3, Fun_62_3);
    }

    void Fun_62_1(INetData data)
    {
        var (reply, mode) = (data.Read<CollectStartMsg_62_1>(), CollectMode.Instance);
        // The player's yes is used up by the answer, whichever it is; left standing, it would
        // count for the next point.
        mode.collectClick = false;
        mode.DataUpdateWithParam(reply.code == 0 ? CollectMode.EVENT_COLLECTSTART : CollectMode.EVENT_COLLECTSTOP, reply.id);
        // Stays set while the same target is asked for again; CollectView.CollectStart clears it
        // when the id changes.
        if (!Accepted(reply.code)) mode.isCollect = true;
    }

    void Fun_62_2(INetData data)
    {
        var reply = data.Read<CollectEndMsg_62_2>();
        CollectMode.Instance.DataUpdateWithParam(CollectMode.EVENT_COLLECTSTOP, reply.id);
        if (!Accepted(reply.code)) return;
        // Goods have their own alert. Without goods Outcome picks the words, and its null, for a
        // camp, means that nothing is said.
        if (reply.goods.Count > 0)
        {
            CommonNewItemsAlertView.Instance.addPGoodsList(reply.goods);
            CommonNewItemsAlertView.Instance.addComplete();
            StatisLog.SendNewbieStep(StatisLog.S_10310);
        }
        else if (Outcome((CollectType)reply.type, reply.elemId) is { } words) MessageManager.Show(words);
    }

    /// <summary>
    /// An id of 0 gets past CollectView's guard for other targets, so this stop ends the current
    /// gathering whatever its id.
    /// </summary>
    void Fun_62_3(INetData data) => CollectMode.Instance.DataUpdateWithParam(CollectMode.EVENT_COLLECTSTOP, 0u);

    /// <summary>What is said of a gathering that has yielded no goods.</summary>
    static string? Outcome(CollectType type, uint elemId) => (type, BaseDataMgr.instance.GetDataById<SysTrapVo>(elemId)) switch
    {
        (CollectType.Trap, { type: (int)TrapVoIdType.TYPE_CAMP }) => null,
        (CollectType.Trap, { type: (int)TrapVoIdType.TYPE_GUILDWAR }) => Word("CollectControl_300"),
        (_, { text: { Length: > 0 } text }) => text + Word("CollectControl_400"),
        (CollectType.Monster, _) => Word("CollectControl_500"),
        _ => Word("CollectControl_100"),
    };
}
