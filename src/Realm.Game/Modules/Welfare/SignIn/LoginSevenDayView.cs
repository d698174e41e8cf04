/*
 * Lists the login gifts from the gift table and joins them with Day and Status of ActivityMode to
 * tell which can be claimed. A press sends the request through ActivityMode, and its updates
 * rebuild the whole list. The gifts are read once in Init; the claim state is read anew on each
 * fill.
 */
namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>The gifts for the first days on which the player signs in: a page of the rewards, and a window of its own.</summary>
public sealed class LoginSevenDayView : BaseView<LoginSevenDayView>
{
    public override string url => "UI/Activity/LoginSevenDayView.assetbundle";
    /// <summary>
    /// Inside a living parent it is a page without a layer of its own; otherwise it stands as a
    /// window on the high layer.
    /// </summary>
    public override ViewLayer layerType => mParentObject.Alive() ? ViewLayer.NoneLayer : ViewLayer.HighLayer;

    [Child("top/grid")] UIGrid grid_day;

    List<SysGiftVo> giftList = [];

    public override void Init() => giftList = BaseDataMgr.instance.GetGiftListByID(ActivityConstant.LOGIN_REWARD);

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(ActivityMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView() => UpdateInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (code is ActivityMode.UPDATE_GET_AWARD or ActivityMode.UPDATE_AWARD_INFO) UpdateInfo();
    }

    public override void ForgetRows() => grid_day.ForgetRows();

    /// <summary>
    /// False sorts before true and the sort is stable, so unclaimed gifts come first and both
    /// groups keep their table order. With days 1 and 2 claimed, the order is 3, 4 and so on, then
    /// 1, 2.
    /// </summary>
    void UpdateInfo() => grid_day.Fill<DayItem, SysGiftVo>(giftList.OrderBy(IsClaimed).ToList());

    static bool IsClaimed(SysGiftVo gift) => ActivityMode.Instance.Status.Contains((byte)gift.type);

    /// <summary>A day's gift: greyed when it was claimed.</summary>
    sealed class DayItem : UIEntry<SysGiftVo>
    {
        [Child("day")]       UILabel day;
        [Child("grid")]      RewardRow goods;
        [Child("btn")]       Button btn;
        [Child("btn/hhhd")]  RedDot hhhd;

        /// <summary>
        /// The gift's type serves as its day number: on day 3 the gifts of days 1 to 3 are due, so
        /// a gift not yet claimed stays available later.
        /// </summary>
        bool IsDue => ActivityMode.Instance.Day >= data.type;

        protected override void Init() => btn.onClick = OnClick;

        protected override void Show()
        {
            bool claimed = IsClaimed(data);
            // The table's own wording for the day is preferred; without it the plain number is
            // shown.
            string number = data.words is [[var text, ..], ..] ? text : $"{data.type}";
            day.text = claimed ? Word("LoginSevenDayView_600") + number + Word("LoginSevenDayView_700")
                : Word("LoginSevenDayView_100") + number + Word("LoginSevenDayView_200");
            goods.Show(data.goods?.FirstOrDefault(), taken: claimed);
            btn.text = Word(claimed ? "LoginSevenDayView_800" : IsDue ? "LoginSevenDayView_500" : "LoginSevenDayView.NotYet");
            // The red dot below uses the same condition, so it marks just the rows whose button
            // can be pressed.
            btn.isEnabled = IsDue && !claimed;
            hhhd.Show(IsDue && !claimed);
        }

        void OnClick(SceneObject go)
        {
            // This merely asks. The row changes when ActivityMode reports the award, which fills
            // the list again.
            if (IsDue && !IsClaimed(data)) ActivityMode.Instance.ApplyAward((byte)data.type);
            else MessageManager.Show(Word("LoginSevenDayView_300") + data.type + Word("LoginSevenDayView_400"));
        }
    }
}
