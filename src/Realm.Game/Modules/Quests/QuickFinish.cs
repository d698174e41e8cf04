namespace Realm.Game.Modules.Quests;

/// <summary>Rounds of a daily quest can be finished at once: each for a voucher, or else for diamonds.</summary>
public static class QuickFinish
{
    public const uint Voucher = 100238;
    public const byte OneRound = 1, AllRounds = 2;
    // The player can say of each question that it is not to be asked again.
    public const string ForDiamonds = "TaskQuickFinishUseDiam", ForVouchers = "TaskQuickFinishUseItem";

    const uint PriceRow = 4901;

    public static long Price => BaseDataMgr.instance.GetSysPriceVos(PriceRow)?.diam is [var price, ..] ? price : 0;
    public static long Vouchers => GoodsMode.Instance.getGoodsCountInBag(Voucher);

    /// <summary>The round that is under way, and those to come.</summary>
    public static int RoundsLeft(TaskVo vo) => vo.taskCountInfo is { } rounds ? rounds.total - rounds.accept + 1 : 1;

    public static void Request(TaskType type, byte rounds) => TaskModel.Instance.RequsetFinishTaskQuickly((byte)type, rounds);

    /// <summary>Asks whether diamonds may pay for the rounds that no voucher pays for.</summary>
    public static void AskForDiamonds(TaskVo vo) => ConfirmMgr.Instance.ShowOkCancelAlert2(
        Word("TaskView_1000", Price * (RoundsLeft(vo) - Vouchers), TaskUtil.GetTaskTypeDesc(vo.type, true, false)),
        ForDiamonds, () => Request(vo.type, AllRounds));
}
