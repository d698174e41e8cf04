/*
 * Draws one day from its table row and its state, and sends the claim on a click. The entry does
 * not change its own state: that waits for the server's answer, after which the page fills its
 * list again.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>The gift of one day.</summary>
public sealed class NewYearLoginGiftItem : UIEntry<PLoginActive>
{
    /// <summary>
    /// Cast straight from the server's byte, so the order matters: Collect must stay 1 and Finished
    /// 2, as Claimable and Claimed are in the Mode.
    /// </summary>
    public enum OpenState : byte { NotOpen, Collect, Finished, OutOfData }

    [Child("day")]     UILabel number;
    [Child("Date")]    UILabel date;
    [Child("get_btn")] Button get_btn;
    [Child("get")]     SceneObject get;
    [Child("item")]    ItemContainer item;

    protected override void Init() => get_btn.onClick = OnGetClick;
    protected override void Show() => SetData(data);

    public void SetData(PLoginActive day)
    {
        var row = BaseDataMgr.instance.GetDataById<SysGiftLiveness>(day.id);
        number.text = row == null ? "" : Word("NewYearLoginGift.Day", row.day);
        var (goods, count) = DropGoods.Of(row?.drop ?? 0).FirstOrDefault();
        item.Show(goods, count);
        SetBtnFunc(day.state);
    }

    public void SetBtnFunc(byte value)
    {
        var state = (OpenState)value;
        get.Active = state == OpenState.Finished;
        date.Owner.Active = state == OpenState.NotOpen;
        if (state == OpenState.NotOpen) date.text = TimeUtil.GetSaidDay(data.fatalism);
        // A missed day (3) keeps its button, but disabled and with other words; only state 1 can
        // be clicked.
        get_btn.SetActive(state is OpenState.Collect or OpenState.OutOfData);
        get_btn.isEnabled = state == OpenState.Collect;
        get_btn.text = Word(state == OpenState.Collect ? "NewYearLoginGift_400" : "NewYearLoginGift_300");
    }

    void OnGetClick(SceneObject go) => NewYearActivityControl.Instance.GetLoginGift(data.id);
}
