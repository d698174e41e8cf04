namespace Realm.Game.Modules.Welfare.Panel;

/// <summary>A page that lists gifts, as long as they are not taken. It is made when it is first shown; until then it only keeps their states.</summary>
public sealed class ActivityRewardView : SimpleView
{
    /// <summary>The gifts' id in the tables, or that of an event that brings its own.</summary>
    public int type;

    UIGrid? grid;
    List<ItemInfo>? offers;
    bool isTold;

    public override bool IsLazyUI => true;

    public List<SysGiftVo> giftList => field ??= BaseDataMgr.instance.GetGiftListByID(type);

    List<ItemInfo> Offers => offers ??= [.. giftList.Select(static (gift, place) => new ItemInfo { giftVO = gift, index = (byte)place })];

    List<ItemInfo> Shown => Offers.FindAll(static offer => offer.status != StatusReward.hadGet);

    /// <summary>Something waits here.</summary>
    public bool CanGet => Offers.Exists(static offer => offer.status == StatusReward.Get);

    public override void Init()
    {
        // In a list of its own, or without one.
        grid = FindInChild<UIGrid>("root/grid") ?? FindInChild<UIGrid>("grid");
        InitItemList();
    }

    public void InitItemList()
    {
        if (grid.Alive()) grid.Fill<ActivityItem, ItemInfo>(Shown);
    }

    public void MoveToNextCanGet()
    {
        if (Shown.FindIndex(static offer => offer.status == StatusReward.Get) is >= 0 and var first) grid?.Owner.Get<UIList>()?.ScrollTo(first, instant: true);
    }

    // ---- states

    public void SetStates(Func<int, SysGiftVo, StatusReward> stateOf)
    {
        foreach (var offer in Offers) offer.status = stateOf(offer.index, offer.giftVO);
        InitItemList();
    }

    public void setItemStatus(int i, StatusReward state) => Change(i, offer => offer.status = state);

    /// <param name="i">The day, from 0.</param>
    /// <param name="type">1: for having come back; 2: for having paid.</param>
    public void setItemStatus(int i, int type, StatusReward state) => setItemStatus(KeyOf(i, type == 2), state);

    public void setItemResttime(int i, float t) => Change(i, offer => offer.restTime = t);

    void Change(int i, Action<ItemInfo> change)
    {
        if (Offers.Find(offer => offer.index == i) is not { } found) return;
        change(found);
        InitItemList();
    }

    static int KeyOf(int day, bool forPaying) => day * 2 + (forPaying ? 1 : 0);

    // ---- gifts of the server's own; they are told once

    public void SetLoginLimitTimeData(PLoginActivity data) => SetOnce(data.status.Select((day, place) =>
        // One that comes again after a rest is never taken for good.
        Offer(data.id, day.day, data.type, data.restTime, place, data.type == ItemInfo.Timed ? (byte)StatusReward.Get : day.state, day.reward)));

    public void SetReturnLandingData(PReturnLandingActivity data) => SetOnce(data.list.SelectMany(day => new[]
    {
        Offer(data.id, day.day, ItemInfo.ForLanding, data.leaveTime, KeyOf(day.day - 1, false), day.landStatus, day.landingReward),
        Offer(data.id, day.day, ItemInfo.ForPaying, data.leaveTime, KeyOf(day.day - 1, true), day.payStatus, day.payReward),
    }));

    void SetOnce(IEnumerable<ItemInfo> told)
    {
        if (isTold) return;
        isTold = true;
        offers = [.. told];
        InitItemList();
    }

    static ItemInfo Offer(uint id, byte day, byte type, float restTime, int place, byte state, List<PGoodsSimple> reward) => new()
    {
        giftVO = new() { id = (int)id, type = day }, type = type, restTime = restTime, index = (byte)place, status = (StatusReward)state, reward = reward,
    };
}
