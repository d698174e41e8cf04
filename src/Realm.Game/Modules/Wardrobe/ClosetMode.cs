namespace Realm.Game.Modules.Wardrobe;

/// <summary>The looks that the player owns, as the server told them last, and the suits made of them.</summary>
public sealed partial class ClosetMode : BaseMode<ClosetMode>
{
    /// <summary>The looks or the bag, a saved suit, the suit in use, a new look, a star.</summary>
    public const int ON_UPDATE_INFO = 1, ON_SAVE_SUIT = 2, UPDATE_CUR_SUIT = 3, ACTIVE_FASHION = 4, UPDATE_UPSTAR_SUCC = 255;

    const byte FirstSuit = 1;
    const float PauseBeforeFilter = 0.5f;

    /// <summary>None before the server's first answer; what comes before that changes nothing.</summary>
    public WardrobeInfoMsg_72_1? info;
    /// <summary>The hero's own face, which is no look of the collection; -1 while it is unknown.</summary>
    public int defaultHeadId = -1;
    public uint defaultHairId;

    bool isClientUpdating;

    public bool IsInited => info != null;

    /// <summary>The number of the suit in use.</summary>
    public byte CurSuitType
    {
        get
        {
            if (info is not { } known) return FirstSuit;
            if (known.suitSelected == 0) known.suitSelected = FirstSuit;
            return known.suitSelected;
        }
    }

    // ---- changes

    public void UpdateInfo(WardrobeInfoMsg_72_1 msg)
    {
        (info, defaultHeadId) = (msg, 0);
        InitDefaultHairId();
        FilterExpirOrInvisibleeFashion(msg);
        needCheck = true;
        CaculateHHHD();
        DataUpdate(ON_UPDATE_INFO);
    }

    public void InitDefaultHairId() => defaultHairId =
        GetSelectPWardrobe(ClosetPartType.hair)?.wardrobeList.Find(look => look.isDefault == 1)?.id ?? 0;

    /// <summary>
    /// Leaves the looks that can be shown and have not run out. The hero's own face is among those that go, and is remembered.
    /// </summary>
    public void FilterExpirOrInvisibleeFashion(WardrobeInfoMsg_72_1 msg)
    {
        int now = ServerTime.Instance.Timestamp;
        HashSet<uint> gone = [];
        foreach (var group in msg.wardrobeInfo)
            for (int i = group.wardrobeList.Count - 1; i >= 0; i--)
            {
                var (look, row) = (group.wardrobeList[i], RowOf(group.wardrobeList[i].id));
                if (group.type == ClosetPartType.head && defaultHeadId <= 0 && row is { show: 0 }) defaultHeadId = (int)look.id;
                if (row is { show: not 0 } && (look.expireTime == 0 || look.expireTime > now)) continue;
                gone.Add(look.id);
                group.wardrobeList.RemoveAt(i);
            }
        if (gone.Count == 0) return;
        foreach (var suit in msg.suitList)
            foreach (int part in Parts)
                if (gone.Contains(PartOf(suit, part))) SetPart(suit, part, 0);
    }

    public void UpdateSuitList(WardrobeSuitMsg_72_2 msg)
    {
        if (info is not { } known) return;
        known.suitSelected = msg.suitId;
        foreach (var suit in msg.suitList)
        {
            // The answer names the hero's own face, which no suit may hold: it counts as a look that is not owned.
            suit.head = GetSuitHeadId(suit.head);
            int place = known.suitList.FindLastIndex(old => old.id == suit.id);
            if (place < 0) known.suitList.Add(suit);
            else known.suitList[place] = suit;
        }
        DataUpdate(ON_SAVE_SUIT);
    }

    public void UpdateCurSuit(byte suitId)
    {
        if (info == null) return;
        info.suitSelected = suitId;
        DataUpdate(UPDATE_CUR_SUIT);
    }

    /// <summary>Looks that are new or have changed. The dots follow with the bag, from which a new one was taken.</summary>
    public void UpdateWardrobe(byte type, List<PWardrobeItem> items)
    {
        if (info == null) return;
        needCheck = true;
        if (GetSelectPWardrobe(type) is not { } group)
        {
            info.wardrobeInfo.Add(new() { type = type, wardrobeList = items });
            DataUpdate(ACTIVE_FASHION);
            return;
        }
        foreach (var item in items)
        {
            if (group.wardrobeList.FindLast(old => old.id == item.id) is { } known)
                (known.isDefault, known.expireTime, known.star) = (item.isDefault, item.expireTime, item.star);
            else group.wardrobeList.Add(item);
        }
        DataUpdate(ON_UPDATE_INFO);
        DataUpdate(ACTIVE_FASHION);
    }

    /// <summary>A star was gained; <see cref="UpdateWardrobe"/> has told which.</summary>
    public void UpdateMsg_72_5()
    {
        CaculateHHHD();
        DataUpdate(UPDATE_UPSTAR_SUCC);
        DataUpdate(ON_UPDATE_INFO);
    }

    public void OnGoodsUpdate()
    {
        CaculateHHHD();
        DataUpdate(ON_UPDATE_INFO);
    }

    /// <summary>A look has run out on the screen. Several that do so together are taken away at once.</summary>
    public void DelayClientUpdate()
    {
        if (isClientUpdating) return;
        isClientUpdating = true;
        Main.Session.After(PauseBeforeFilter, () =>
        {
            isClientUpdating = false;
            if (info == null) return;
            FilterExpirOrInvisibleeFashion(info);
            needCheck = true;
            CaculateHHHD();
            DataUpdate(ON_UPDATE_INFO);
        });
    }
}
