/*
 * Shows the price of locked cells and a countdown to the next one. BagItemData sums the price row,
 * UpdateMoreTime restarts the one-second timer, and UpdateCDTimeValue rewrites the time until it
 * runs out. HideUnlock both hides the dialog and cancels that timer.
 */
namespace Realm.Game.Modules.Bag;

// The dialog that says what further cells cost, and when the next opens by itself.
public sealed partial class GoodsView
{
    const uint CellPrices = 4770;

    [Child("bag/CD")]                        SceneObject unlockDialog;
    [Child("bag/CD/tanchuang1/tip")]         UILabel unlockCost;
    [Child("bag/CD/tanchuang1/itemcd")]      UILabel unlockTime;
    [Child("bag/CD/tanchuang1/btn_close")]   Button unlockClose;
    [Child("bag/CD/tanchuang1/btn_queding")] Button unlockOk;
    [Child("bag/CD/tanchuang1/btn_quxiao")]  Button unlockCancel;

    static long SecondsToNextCell => (long)GoodsControl.Instance.bagCD - ServerTime.Instance.Timestamp;

    void InitUnlock()
    {
        // Cells are opened with keys, in the warehouse: OK asks the server nothing.
        unlockClose.onClick = unlockOk.onClick = unlockCancel.onClick = _ => HideUnlock();
        unlockDialog.ClosesOnEscape(HideUnlock, HideUnlock);
    }

    /// <summary>Prices all cells up to this one.</summary>
    public void BagItemData(int pos)
    {
        const int FirstPriced = GoodsMode.CapacityStart + 1;
        int capacity = GoodsMode.Instance.capacity;
        // Cells already open, or below the first priced one, have no price to show.
        if (!isInited || pos < FirstPriced || pos <= capacity) return;
        if (BaseDataMgr.instance.GetDataById<SysPriceVo>(CellPrices) is not { diam: [var first, var step, var most, ..] }) return;
        // With first 10, step 5 and most 18, the first three priced cells cost 10, 15 and 18, so
        // 43 together.
        long cost = 0;
        for (int cell = capacity + 1; cell <= pos; cell++)
            cost += cell == FirstPriced ? first : Math.Min(first + (cell - FirstPriced) * step, most);
        unlockCost.text = Word("GoodsControl_500") + ColorConst.GreenText($"{cost:#,0}") + Word("GoodsControl_600")
            + ColorConst.GreenText((pos - capacity).ToString()) + Word("GoodsControl_700");
        // Must come before the dialog is activated, since it begins by hiding it.
        UpdateMoreTime();
        unlockDialog.Active = true;
    }

    void UpdateMoreTime()
    {
        // Cancels the timer of an earlier click, so that two never run together.
        HideUnlock();
        unlockTime.text = "";
        if (SecondsToNextCell <= 0) return;
        UpdateCDTimeValue();
        Opening.Repeat(1, 1, int.MaxValue, UpdateCDTimeValue);
    }

    void UpdateCDTimeValue()
    {
        if (SecondsToNextCell <= 0) HideUnlock();
        else unlockTime.text = Word("GoodsControl_1400", ColorConst.GreenText(TimeUtil.GetTimeHhmmss((int)SecondsToNextCell)));
    }

    void HideUnlock()
    {
        unlockDialog.Active = false;
        Platform.Timers.Cancel(UpdateCDTimeValue);
    }
}
