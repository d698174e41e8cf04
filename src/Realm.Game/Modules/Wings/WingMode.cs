namespace Realm.Game.Modules.Wings;

/// <summary>The player's wings as the server last told them: one grade and star for all figures, and four worn pieces.</summary>
public sealed partial class WingMode : BaseMode<WingMode>
{
    /// <summary>The record, an advance, aptitude, growth, the worn figure, a piece put on, the pieces, a new figure, the forge.</summary>
    public const int UPDATE_CODE_1 = 1, UPDATE_CODE_2 = 2, UPDATE_CODE_3 = 3, UPDATE_CODE_4 = 4, UPDATE_CODE_9 = 9, UPDATE_CODE_10 = 10,
        UPDATE_CODE_12 = 12, UPDATE_CODE_13 = 13, UPDATE_CODE_14 = 14;
    /// <summary>Only scripts raise it.</summary>
    public const int UPDATE_CODE_8 = 8;
    public const int UPDATA_RED_TIPS = 100;

    /// <summary>None before the server's first answer; what comes before that changes nothing.</summary>
    public WingInfoMsg_51_1? winginfo;
    public WingAdvanceMsg_51_2? jinjiemsg;
    public WingTalentUpMsg_51_3? zizhi;
    public WingGrowUpMsg_51_4? grow;
    /// <summary>The worn pieces as their store lists them. Sums read these, slots those of the record.</summary>
    public List<PGoods> WingEquipList = [];
    /// <summary>The row of the next star; at the very end, the last one.</summary>
    public SysWingGrowVo? CurSysGrow;
    public bool IsMax;

    public List<uint>? WingAdvancedIdList { get; set; }
    public List<SysWingGrowVo> wingDic => field ??= BaseDataMgr.instance.GetDataListByType<SysWingGrowVo>();
    public List<SysWingVo> Figures => field ??= BaseDataMgr.instance.GetDataListByType<SysWingVo>();

    // ---- questions

    public bool Owns(uint figure) => winginfo?.wingList.Contains(figure) == true;
    public bool IsEquiped(uint uid) => winginfo?.wingEquips.Exists(piece => piece.id == uid) == true;

    SysWingGrowVo? RowOf(long grade, int star) => wingDic.Find(row => row.level == grade && row.star == star);

    // ---- changes

    public void UpdateWinginfoMsg(WingInfoMsg_51_1 msg)
    {
        winginfo = msg;
        if (jinjiemsg?.grade != msg.grade) jinjiemsg = null;
        var next = RowOf(msg.grade, msg.star + 1);
        IsMax |= next == null;
        CurSysGrow = next ?? RowOf(msg.grade, msg.star);
        _needReCheckTips = true;
        DataUpdate(UPDATE_CODE_1);
    }

    public void UpdateJinjieMsg(WingAdvanceMsg_51_2 msg)
    {
        if (winginfo is not { } info) return;
        // Another star has another price, which comes with the whole record.
        if (info.grade != msg.grade || info.star != msg.star) WingControl.Instance.request1();
        (jinjiemsg, info.exp, info.grade, info.star) = (msg, msg.exp, msg.grade, msg.star);
        DataUpdate(UPDATE_CODE_2);
    }

    public void UpdateZiZhiMsg(WingTalentUpMsg_51_3 zz)
    {
        zizhi = zz;
        DataUpdate(UPDATE_CODE_3);
    }

    public void UpdateGrowUpMsg(WingGrowUpMsg_51_4 g)
    {
        grow = g;
        DataUpdate(UPDATE_CODE_4);
    }

    public void UpdateImage() => DataUpdate(UPDATE_CODE_9);

    public void UpdataWingEquip2(WingPutonEquipMsg_51_10 msg)
    {
        if (winginfo == null || msg.equipPuton is not [var piece, ..]) return;
        Replace(winginfo.wingEquips, piece);
        NeedReCheckTips = true;
        DataUpdate(UPDATE_CODE_10);
    }

    public void DelectEquip(uint id)
    {
        if (winginfo == null) return;
        if (winginfo.wingEquips.RemoveAll(piece => piece.id == id) > 0) NeedReCheckTips = true;
        DataUpdate(UPDATE_CODE_1);
    }

    public void UpdateWingList(PWingInfo info)
    {
        if (winginfo == null) return;
        if (!Owns(info.wingId)) winginfo.wingList.Add(info.wingId);
        _needReCheckTips = true;
        DataUpdate(UPDATE_CODE_13);
    }

    public void UpdataWingEquip(List<PGoods> goodsInfo)
    {
        foreach (var piece in goodsInfo) Replace(WingEquipList, piece);
        DataUpdate(UPDATE_CODE_12);
    }

    public void RemoveEquipInfo(List<uint> goodsId)
    {
        WingEquipList.RemoveAll(piece => goodsId.Contains(piece.id));
        DataUpdate(UPDATE_CODE_12);
    }

    static void Replace(List<PGoods> worn, PGoods piece)
    {
        worn.RemoveAll(old => old.pos == piece.pos);
        worn.Add(piece);
    }
}
