/*
 * Shows the daily gifts and the time left to claim them. Opening the page fills the list and
 * starts the clock; after that, the Mode's two login gift codes fill the list anew, so a claimed
 * day moves to its new place.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>A gift for each day of the festival.</summary>
public sealed class NewYearLoginGift : BaseView<NewYearLoginGift>
{
    public override int panelID => Function.FestivalLogin;
    public override bool IsLazyUI => true;

    [Child("top/btn_wen")]                Button btn_wen;
    [Child("top/time/lab_endTime")]       UILabel lab_endTime;
    [Child("sv_scrollview/grid_reward")]  UIGrid grid_reward;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void Init() => btn_wen.onClick = OnWenBtnClick;
    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdate);

    public override void HandleAfterOpenView()
    {
        UpdateRewardList();
        base.HandleAfterOpenView();
        // The timer keeps the clock going, and the direct call below fills the label without
        // waiting for it.
        Opening.Repeat(1, 1, 0, ShowTime);
        ShowTime();
    }

    void ShowTime() => lab_endTime.text = Mode.LoginGiftEndTime > ServerTime.Instance.Timestamp
        ? Countdown.Clock((int)(Mode.LoginGiftEndTime - ServerTime.Instance.Timestamp)) : Word("NewYearLoginGift_100");

    public void DataUpdate(object sender, int code)
    {
        if (code is NewYearActivityMode.UPDATE_LOGINGIFT_INFO or NewYearActivityMode.UPDATE_LOGINGIFT_GETREWARD_INFO) UpdateRewardList();
    }

    public void UpdateRewardList()
    {
        // Sorts the Mode's own list in place; Update_29_110 finds days by id, so their order may
        // change. States 0, 1, 2, 3 end up as 1, 0, 2, 3.
        Mode.LoginInfo.StableSort(Mode.Compare);
        grid_reward.Fill<NewYearLoginGiftItem, PLoginActive>(Mode.LoginInfo);
    }

    public void OnWenBtnClick(SceneObject go) => RulesView.instance.ShowWindow(panelID);
}
