/*
 * Shows the rows of one event and lets the player claim them. ShowActivity picks the event, and
 * each UPDATE_GIFT_RETURN from ActivityMode fills the grid again from the same list. A claim only
 * sends the request; the row changes when the mode reports new data.
 */
namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>An event that gives goods back for what was spent: what comes for what, and what waits by now.</summary>
public sealed class GiftReturnView : BaseView<GiftReturnView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("list/grid")] UIGrid grid;

    public uint ActivityId;

    public void ShowActivity(uint id)
    {
        // Must be set before update, which searches the list by it.
        ActivityId = id;
        update(ActivityMode.Instance.ListGiftReturn);
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(ActivityMode.Instance, DataUpdated);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ActivityMode.UPDATE_GIFT_RETURN) update(ActivityMode.Instance.ListGiftReturn);
    }

    public void update(List<PCostReturnGift>? list)
    {
        // If the list is missing or lacks this event, the rows already shown stay as they are.
        if (list?.Find(activity => activity.id == ActivityId) is { } activity) grid.Fill<ReturnItem, PCostReturnGoods>(activity.list);
    }

    sealed class ReturnItem : UIEntry<PCostReturnGoods>
    {
        [Child("desc")]    UILabel desc;
        [Child("items")]   RewardRow items;
        [Child("btn_get")] Button btn_get;

        protected override void Init() => btn_get.onClick = OnGet;

        protected override void Show()
        {
            desc.text = Word("GiftReturnView_100", $"{data.costNum:N0}", NameOf(data.costId), $"{data.returnNum:N0}", NameOf(data.returnId));
            items.Show([(data.returnId, data.rewardNum)]);
            // With nothing waiting the button is off.
            btn_get.isEnabled = data.rewardNum != 0;
        }

        static string NameOf(uint goods) => GoodsConst.GetNameColor(goods, out string name, out string color) ? $"{color}{name}[-]" : "";

        /// <summary>
        /// Rows hold no event id and take it from the one view instance.
        /// </summary>
        void OnGet(SceneObject go) => ActivityMode.Instance.GetGiftReturn(Instance.ActivityId, data.pos);
    }
}
