/*
 * Draws seven day cards and a claim button from the state held by SevenDayActivityMode. Opening
 * and each update of that model redraw everything through UpdateInfo, which also notes the day to
 * claim. A press sends that day through SevenDayActivityControl, and the window changes when the
 * Mode has taken in the reply.
 */
namespace Realm.Game.Modules.Welfare.SignIn;

/// <summary>The seven-day event: a card for each day, and one button that claims the first that waits.</summary>
public sealed class SevenDayActivityView : BaseView<SevenDayActivityView>
{
    public override string url => "UI/Activity/SevenDayActivityView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override int panelID => Function.SevenDayEvent;
    public override bool WaitsForMap => true;

    [Child("time")]    UILabel time;
    [Child("btn_get")] Button btn_get;
    [Child("reward")]  SceneObject reward;

    /// <summary>
    /// Card at index 0 belongs to day 1.
    /// </summary>
    readonly List<Card> go_reward = [];
    /// <summary>The day that the button claims; 0 is none.</summary>
    uint canGetDay;

    static SevenDayActivityMode Mode => SevenDayActivityMode.Instance;

    public override void Init()
    {
        btn_get.onClick = OnClickGet;
        // The list outlives a single Init, so a second run would otherwise add seven more cards to
        // the old ones.
        go_reward.Clear();
        for (int day = 0; day < SevenDayActivityMode.Days; day++)
        {
            var card = new Card();
            // The children are named from 0 to 6, while the days shown run from 1 to 7.
            Binder.Bind(card, reward.Find($"{day}")!);
            go_reward.Add(card);
        }
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(Mode, DataUpdated);
    }

    public override void HandleAfterOpenView() => UpdateInfo();
    public override void DataUpdated(object sender, int code) => UpdateInfo();

    void UpdateInfo()
    {
        canGetDay = Mode.DayToClaim;
        time.text = Mode.info.openTime == 0 ? "" : Word("SevenDayActivityView_200") + TimeUtil.GetSaidDay(Mode.info.openTime);
        // Days start at 1, so a canGetDay of 0 marks no card as current.
        for (int day = 1; day <= go_reward.Count; day++) go_reward[day - 1].Show(day, day == canGetDay);
        btn_get.text = Word(canGetDay != 0 ? "SevenDayActivityView_600" : "SevenDayActivityView_500");
        // With no day to claim the button is set to refuse, and OnClickGet answers a press with a
        // message instead of a request.
        btn_get.onlyRefuses = canGetDay == 0;
    }

    void OnClickGet(SceneObject go)
    {
        // canGetDay is left as it is until the reply, since the server decides whether the claim
        // counts.
        if (canGetDay == 0) MessageManager.Show(Word("SevenDayActivityView_100"));
        else SevenDayActivityControl.Instance.SendConfirmMsg(Mode.info.actId, (byte)canGetDay);
    }

    public override void OnReturn() => btn_get.PressByKey();

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        canGetDay = 0;
    }

    /// <summary>
    /// Carries its labels twice, plain and under cur. Both sets are filled, so switching cur on or
    /// off is enough to mark the current day.
    /// </summary>
    sealed class Card
    {
        [Child("bg/day")]   UILabel day;
        [Child("bg/name")]  UILabel name;
        [Child("cur")]      SceneObject cur;
        [Child("cur/day")]  UILabel curDay;
        [Child("cur/name")] UILabel curName;
        [Child("item")]     ItemContainer item;
        [Child("isGet")]    SceneObject isGet;

        /// <summary>A day whose reward the server does not name shows none.</summary>
        public void Show(int number, bool isCurrent)
        {
            (day.text, curDay.text) = (Word("SevenDayActivityView_300", number), Word("SevenDayActivityView_400", number));
            // Day 3 reads the entry at index 2. Past the end of the list the lookup gives null,
            // and where no goods result, the id is 0 and the name stays empty.
            var (goods, count) = DropGoods.Of(Mode.info.rewardInfo.ElementAtOrDefault(number - 1)).FirstOrDefault();
            item.Show(goods, count);
            name.text = curName.text = goods == 0 ? "" : GoodsConst.GetGoodsName(goods);
            (cur.Active, isGet.Active) = (isCurrent, Mode.IsClaimed(number));
        }
    }
}
