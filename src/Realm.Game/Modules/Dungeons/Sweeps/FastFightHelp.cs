namespace Realm.Game.Modules.Dungeons.Sweeps;

/// <summary>Checks a sweep before it is asked for, and keeps it so that it can be repeated.</summary>
public class FastFightHelp : BaseMode<FastFightHelp>
{
    const int SingleSweepRight = 17, NormalDungeon = 1;
    const uint Ticket = 100238, TicketPrice = 1100;

    int fightCountTemp;
    Button? curFastFightBtn;
    uint copyId;
    public bool auto;
    internal uint wanted;

    /// <param name="fubennum">Not 0: each run takes a ticket.</param>
    public void FastFightJudge(uint copyId, int fightCount, Button? btn, bool auto, int fubennum)
    {
        (this.copyId, fightCountTemp, curFastFightBtn, this.auto) = (copyId, fightCount, btn, auto);
        int vip = BaseDataMgr.instance.GetVIPLowestGrade(SingleSweepRight);
        int missing = fubennum == 0 ? 0 : fightCount - (int)GoodsMode.Instance.getGoodsCountInBag(Ticket);
        if (fightCount == 1 && MeVo.instance.vip < vip) VIPControl.Instance.OpenVipConfirm(vip);
        else if (missing > 0) openDiamSD(missing);
        else fastFight();
    }

    /// <summary>Offers diamonds in the place of so many tickets.</summary>
    public void openDiamSD(int count) => ConfirmMgr.Instance.ShowCommonAlert2(
        Word("FastFightView_700", GoodsConst.GetGoodsName(Ticket), count * MaterialCopyModel.PriceAt(TicketPrice, 0)), "DAMIN_SD",
        diamSDCallBack, Word("ConfirmView.Ok"), null, Word("ConfirmView.Cancel"));

    void diamSDCallBack() => fastFight();

    public void fastFight()
    {
        FastFightView.Instance.oldPrayCount =
            BaseDataMgr.instance.GetMapVo(copyId) is { subtype: NormalDungeon } ? (short)GuildMode.Instance.AnimalPrayCount : (short)0;
        CopyPointMode.Instance.fightNum = fightCountTemp;
        CopyPointMode.Instance.ApplyFastFight(copyId, (byte)fightCountTemp, auto);
    }

    /// <summary>The vigour that it lacked has been bought.</summary>
    public void buyVigourFastFight() => FastFightJudge(copyId, fightCountTemp, curFastFightBtn, false, 0);

    /// <summary>For scripts.</summary>
    public void ResetCopyCount(PDungeonMapInfo? copyPointData) { }

    public void resetCopyCountCallback() => CopyPointMode.Instance.ResetCopyCount(copyId);
}
