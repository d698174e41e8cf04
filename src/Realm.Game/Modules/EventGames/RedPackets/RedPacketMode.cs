namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>The red packets that the player can hand out, take and look into, and the new ones that fall on the main screen.</summary>
public sealed class RedPacketMode : BaseMode<RedPacketMode>
{
    public const int UPDATE_REDPACKETPOOL = 1, UPDATE_REDPACKET_DETAIL = 2, UPDATE_RECORD = 3, UPDATE_UI_ADD = 4, UPDATE_UI_RE = 5;

    const byte OnlyToView = 3;

    /// <summary>How many shares the player can still take.</summary>
    public uint remainTimes;
    /// <summary>What the player has taken and handed out in all, in bound diamonds and in gold.</summary>
    public readonly uint[] snatchedMoney = new uint[2], deliveredMoney = new uint[2];
    /// <summary>Those for the world, and those for the player's guild. Wedding guests find theirs only on the main screen.</summary>
    public readonly List<PRedPacketSimple>[] poolList = [[], []];
    public readonly bool[] needSort = new bool[2];
    /// <summary>What the player has handed out since somebody last asked.</summary>
    public readonly List<uint> cacheId = [];
    /// <summary>What the player has filled its last packet with: 1 for bound diamonds, 2 for gold.</summary>
    public byte amountType = 1;
    /// <summary>The player wants a share of this one; 0 when nothing is on its way.</summary>
    public uint id_54_5;
    public List<PRedPacket>? detailList;
    /// <summary>New ones, which fall on the main screen one after the other.</summary>
    public readonly List<uint> redPacketUIList = [];
    /// <summary>The one that the main screen offers; 0 for none.</summary>
    public uint packetIdInMainView;

    // ---- questions

    /// <summary>For scripts. Asking forgets them.</summary>
    public bool IsCacheContainsId(uint id)
    {
        bool contains = cacheId.Contains(id);
        cacheId.Clear();
        return contains;
    }

    public uint GetGuildMemberNum() => (uint)GuildMode.Instance.MyGuildMemberList.Count;

    /// <summary>Those of a type that has a list.</summary>
    public List<PRedPacketSimple> Pool(RedPacketType type) => PlaceOf((byte)type) is { } place ? poolList[place] : [];

    static int? PlaceOf(byte type) => type is 1 or 2 ? type - 1 : null;

    // ---- the lists

    public void UpdateRedPacketPool(RedPacketPoolMsg_54_1 msg)
    {
        remainTimes = msg.remainTimes;
        if (remainTimes == 0)
        {
            redPacketUIList.Clear();
            Offer(0);
        }
        Keep(msg.snatchMoney, snatchedMoney);
        Keep(msg.sendMoney, deliveredMoney);
        (poolList[0], poolList[1]) = ([], []);
        foreach (var packet in msg.list)
            if (PlaceOf(packet.type) is { } place)
            {
                poolList[place].Add(packet);
                needSort[place] = true;
            }
        PoolHasChanged();
    }

    public void UpdateRedPacketPool(RedPacketSendMsg_54_2 msg)
    {
        Keep(msg.sendMoney, deliveredMoney);
        foreach (var packet in msg.packet)
        {
            UpdateRedPacketPool(packet);
            cacheId.Add(packet.id);
        }
        Sort();
        PoolHasChanged();
    }

    public void UpdateRedPacketPool(RedPacketSnatchMsg_54_5 msg)
    {
        if (remainTimes >= msg.packet.Count) remainTimes = remainTimes.Less((uint)msg.packet.Count);
        Keep(msg.snatchMoney, snatchedMoney);
        foreach (var packet in msg.packet)
            for (int place = 0; place < poolList.Length; place++)
            {
                if (poolList[place].Find(other => other.id == packet.id) is not { } taken) continue;
                (taken.state, needSort[place]) = (OnlyToView, true);
                break;
            }
        Sort();
        PoolHasChanged();
    }

    /// <summary>A known one is replaced.</summary>
    public void UpdateRedPacketPool(PRedPacketSimple packet)
    {
        if (PlaceOf(packet.type) is not { } place) return;
        int known = poolList[place].FindIndex(other => other.id == packet.id);
        if (known >= 0) poolList[place][known] = packet;
        else poolList[place].Add(packet);
        needSort[place] = true;
    }

    public void DeleteRedPacket(List<uint> ids)
    {
        foreach (uint id in ids)
            for (int place = 0; place < poolList.Length; place++)
            {
                if (poolList[place].RemoveAll(packet => packet.id == id) == 0) continue;
                needSort[place] = true;
                break;
            }
        DataUpdate(UPDATE_REDPACKETPOOL);
    }

    void PoolHasChanged()
    {
        DataUpdate(UPDATE_REDPACKETPOOL);
        DataUpdate(UPDATE_RECORD);
    }

    /// <summary>What a list does not name stays as it was.</summary>
    static void Keep(List<PKeyValue> told, uint[] sums)
    {
        foreach (var sum in told)
            if (sum.key >= 1 && sum.key <= sums.Length) sums[(int)sum.key - 1] = sum.val;
    }

    public void Sort()
    {
        for (int place = 0; place < poolList.Length; place++)
            if (needSort[place]) poolList[place].StableSort(SortByStateAndTime);
    }

    /// <summary>What can be handed out, what can be taken, and what can only be looked into; the newest first.</summary>
    public static int SortByStateAndTime(PRedPacketSimple packet1, PRedPacketSimple packet2) =>
        packet1.state != packet2.state ? packet1.state - packet2.state : (int)packet2.sendTime - (int)packet1.sendTime;

    // ---- who got how much

    public void UpdateRedPacketDetail(List<PRedPacket> list)
    {
        detailList = list;
        if (id_54_5 != 0)
        {
            CheckView.Instance.OpenView(id_54_5, CheckView.IsKnown);
            id_54_5 = 0;
        }
        DataUpdate(UPDATE_REDPACKET_DETAIL);
    }

    // ---- the one that falls

    public void AddNewRedPacketInUi(uint id)
    {
        redPacketUIList.Add(id);
        if (packetIdInMainView == 0) Offer(id);
    }

    /// <summary>They are not to be had any more.</summary>
    public void DeleteRedPacketInUi(List<uint> ids)
    {
        if (redPacketUIList.Count == 0) return;
        foreach (uint id in ids) redPacketUIList.Remove(id);
        // The one that lies there does not fall anew for another's sake.
        if (redPacketUIList.FirstOrDefault() is var next && next != packetIdInMainView) Offer(next);
    }

    /// <summary>The player has taken a share of them.</summary>
    public void DeleteRedPacketInUi(List<PRedPacket> list)
    {
        foreach (var packet in list) redPacketUIList.Remove(packet.id);
        OfferNext();
    }

    /// <summary>Whoever else was quicker: the next one falls.</summary>
    public void SnatchRefused(uint id)
    {
        redPacketUIList.Remove(id);
        if (id_54_5 == id) id_54_5 = 0;
        OfferNext();
    }

    void OfferNext() => Offer(remainTimes == 0 ? 0 : redPacketUIList.FirstOrDefault());

    void Offer(uint id)
    {
        packetIdInMainView = id;
        if (id != 0) MainView.Instance.ShowRedPacket();
        else MainView.Instance.DeleteRedPacket();
    }
}
