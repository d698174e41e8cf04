/*
 * Presents the guild bosses with their hours, state, rewards, ranking and auction goods. Init
 * reads the tables, and each opening asks the server for the current state. The answer comes back
 * through GuildBossMode as UPDATE_BOSS_INFO: the first one after opening sorts and places the
 * bosses, later ones only refresh them. UpdateSelectBossInfo sets the chosen boss and its state
 * together and redraws what depends on them, also when a turn of the ring brings another boss to
 * the front. Update then counts down to the hour at which that boss wakes.
 */
namespace Realm.Game.Modules.Guild.Boss;

/// <summary>
/// The page of the guilds' bosses: the one whose hour is or comes next as large as life, when it can be fought, what it leaves behind, and how
/// the guilds stand against it.
/// </summary>
public sealed class GuildBossView : BaseView<GuildBossView>
{
    const uint ArenaMap = 38101, AuctionOfBosses = 3;
    const float LabelScale = 1.5f;
    /// <summary>
    /// The state label stands at besideTime while a countdown is shown next to it, and at alone
    /// otherwise.
    /// </summary>
    static readonly Vector3 besideTime = new Vector3(0, -280, 0) * LabelScale, alone = new Vector3(30, -280, 0) * LabelScale;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override int panelID => Function.GuildBoss;

    [Child("left/bossMode/Grid")]               SceneObject guildbossCenter;
    [Child("left/bossInfo/name")]               UILabel bossName;
    [Child("left/bossInfo/val")]                UILabel val;
    [Child("left/bossInfo/state")]              UILabel state;
    [Child("left/bossInfo/openTime")]           UILabel openTime;
    [Child("left/time")]                        UILabel time;
    [Child("left/bossInfo/head")]               UISprite head;
    [Child("left/bossInfo/hp")]                 UISlider hp;
    [Child("right/btn_go")]                     Button btn_go;
    [Child("right/btn_go/hhhd")]                SceneObject btn_go_hhhd;
    [Child("right/info/scrollview/grid")]       UIGrid GridReward;
    [Child("right/info/desc/ScrollView/lab_time")] UILabel lab_time;
    [Child("right/info/desc/ScrollView/lab_desc")] UILabel lab_desc;
    [Child("right/ranking/scrollview/grid")]    UIGrid GridRanking;
    [Child("right/ranking/myGuild/pos")]        UILabel MyGuildPos;
    [Child("right/ranking/myGuild/fight")]      UILabel MyGuildFight;
    [Child("right/ranking/none")]               SceneObject none;
    [Child("right/ranking/none/desc")]          UILabel noneDesc;
    [Child("go_remind/tog_remind")]             Button tog_remind;
    [Child("go_remind/tog_remind/flag")]        SceneObject followed;
    [Child("right/auction/grid")]               UIGrid GridAuction;
    [Child("function/tog_info")]                UIToggle tog_info;
    [Child("function/tog_rank")]                UIToggle tog_rank;
    [Child("function/tog_auction")]             UIToggle tog_auction;
    [Child("right/info")]                       SceneObject go_info;
    [Child("right/ranking")]                    SceneObject go_rank;
    [Child("right/auction")]                    SceneObject go_auction;

    /// <summary>
    /// Runs parallel to FamilyBossList: the item at an index shows the boss at the same index, so
    /// the two must keep the same order while the page is open.
    /// </summary>
    readonly List<GuildBossItem> itemList = [];
    List<SysFamilyBoss> FamilyBossList = [];
    List<SysGuildAuction> curGuildAuctionList = [];
    /// <summary>How many of them are shown as models.</summary>
    public int ShowBossCount = 1;
    SysFamilyBoss? _CurVo;
    GuildBossState CurState;
    /// <summary>
    /// True once the bosses have been sorted and placed for this opening; closing resets it.
    /// </summary>
    bool inited;
    /// <summary>The server's second at which the chosen boss wakes; -1 for none.</summary>
    int NextOpenTime = -1;
    /// <summary>
    /// Game clock time before which Update does not redraw the countdown.
    /// </summary>
    double nextShowTipsTime;

    static GuildBossMode Mode => GuildBossMode.Instance;
    static int Now => ServerTime.Instance.Timestamp;

    // ---- opening

    public override void Init()
    {
        tog_info.onChange = tog_rank.onChange = tog_auction.onChange = onFunChange;
        btn_go_hhhd.Active = false;
        (btn_go.onClick, tog_remind.onClick) = (OnGo, OnFocus);
        InitItemList();
    }

    void InitItemList()
    {
        int day = LoginMode.Instance.serverOpenedDay;
        // Keeps the boss auctions whose range of server days includes today, both ends counted: a
        // range of 1 to 7 still holds on day 7 but not on day 8. Rows with fewer than two numbers
        // drop out.
        curGuildAuctionList = BaseDataMgr.instance.GetDataListByType<SysGuildAuction>()
            .FindAll(row => row.type == AuctionOfBosses && row.server_day is [var from, var to, ..] && from <= day && day <= to);
        // A copy, because UpdateBossInfo sorts it in place and the data manager's own list should
        // keep its order.
        FamilyBossList = [.. BaseDataMgr.instance.GetDataListByType<SysFamilyBoss>()];
        // The children are named from 1. No more items are made than there are bosses, so each
        // index into itemList is also valid in FamilyBossList.
        for (int k = 1; k <= Math.Min(FamilyBossList.Count, ShowBossCount); k++)
            if (guildbossCenter.Find($"{k}") is { } entry) itemList.Add(entry.GetOrAdd<GuildBossItem>());
        lab_time.text = Word("GuildBossView_500") + string.Join(Word("GuildBossView.And"), FamilyBossList.Select(GuildBossMode.TimeOf));
        // The table writes line breaks as a backslash and an n, which are turned into real ones
        // here.
        lab_desc.text = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Function.GuildBoss)?.rules.Replace("\\n", "\n") ?? "";
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, UpdateBossInfoHandle);
        Listen(BossRemindMode.Instance, UpdateBossInfoHandle);
    }

    public override void HandleAfterOpenView()
    {
        tog_info.ForceOn();
        // The bosses are drawn when the answer arrives. Until then the ranking below shows what
        // the mode already holds.
        GuildBossControl.Instance.send_161_1();
        UpdateRanking();
        UpdateAuctionInfo();
        ShowFollowed();
    }

    public override void HandleBeforeCloseView()
    {
        // The next opening must sort and place anew, which also loads the models that are disposed
        // of here.
        inited = false;
        foreach (var item in itemList) item.Destroy();
        base.HandleBeforeCloseView();
    }

    public void UpdateBossInfoHandle(object sender, int code)
    {
        // Two modes share this handler and number their codes independently, so the sender is
        // tested along with the code.
        if (sender is BossRemindMode && code == BossRemindMode.Update) ShowFollowed();
        if (sender is not GuildBossMode) return;
        // A new ranking belongs to the boss the server speaks of, so it is drawn only while that
        // boss is the chosen one.
        if (code == GuildBossMode.UPDATE_BOSS_INFO) UpdateBossInfo();
        else if (code == GuildBossMode.UPDATE_BOSS_RANK && _CurVo?.id == Mode.bossId) UpdateRanking();
    }

    void ShowFollowed() => followed.Active = BossRemindMode.Instance.GetFouceState(GuildBossControl.BossType, 0);

    void onFunChange(bool on)
    {
        // The toggle being switched off may report too. Only the one switched on acts, and it sets
        // all three panels at once.
        if (!on) return;
        (go_info.Active, go_rank.Active, go_auction.Active) = (tog_info.value, tog_rank.value, tog_auction.value);
    }

    // ---- the bosses

    public void UpdateBossInfo()
    {
        if (!inited)
        {
            // Sorting comes before placing, since the index in the sorted list becomes the place
            // in the ring. It happens once per opening, so the bosses do not jump about under the
            // player.
            FamilyBossList.StableSort(sort);
            foreach (var (place, item) in itemList.Index())
            {
                var boss = FamilyBossList[place];
                var stands = Mode.IsOpen(boss);
                item.Init();
                item.Set(boss, place, stands, ChangeSelect, UpdateSelectBossInfo);
                // Place 0 is the front, so its boss is the first one chosen.
                if (place == 0) UpdateSelectBossInfo(boss, stands);
            }
            inited = true;
        }
        else
        {
            foreach (var (place, item) in itemList.Index()) item.UpdateBossState(Mode.IsOpen(FamilyBossList[place]));
            // After a turn the chosen boss need not be the first in the list, so it is refreshed
            // by itself.
            if (_CurVo != null) UpdateSelectBossInfo(_CurVo, Mode.IsOpen(_CurVo));
        }
        UpdateHHHdState();
    }

    /// <summary>Those whose hour has come, then those who still wake today, then the others.</summary>
    static int sort(SysFamilyBoss a, SysFamilyBoss b)
    {
        var (sa, sb) = (Mode.IsOpen(a), Mode.IsOpen(b));
        // With one boss open and two still asleep until 20 and 12 o'clock, the order is the open
        // one, then 12, then 20. The stable sort leaves equal ones in table order.
        return Order(sa) != Order(sb) ? Order(sa).CompareTo(Order(sb)) : sa == GuildBossState.NotOpen ? a.start_hour.CompareTo(b.start_hour) : 0;

        static int Order(GuildBossState state) => state switch { GuildBossState.NotOpen => 1, GuildBossState.Die => 2, _ => 0 };
    }

    public SysFamilyBoss? CurVo
    {
        get => _CurVo;
        // Reads CurState for the button's text and colour, so the state must be set before the
        // boss.
        set
        {
            _CurVo = value;
            btn_go.text = Word(CurState == GuildBossState.Opening ? "GuildBossView_400" : "GuildBossView_300");
            btn_go.background?.grey = CurState != GuildBossState.Opening;
            UpdateBossReward();
        }
    }

    /// <summary>
    /// The tuple below is assigned from left to right, which gives CurState its new value before
    /// the setter of CurVo reads it.
    /// </summary>
    public void UpdateSelectBossInfo(SysFamilyBoss vo, GuildBossState state)
    {
        (openTime.text, NextOpenTime, CurState, CurVo) = ("", -1, state, vo);
        ShowState("", alone);
        switch (state)
        {
            case GuildBossState.Opening:
                ShowState("GuildBossView_800", alone);
                // The mode's health figure is used only for a boss that is open now; the other
                // states show a fixed 100 or 0.
                ShowHp(Mode.bossHp);
                break;
            case GuildBossState.NotOpen:
                ShowHp(100);
                NextOpenTime = getNextOpenTime();
                // A time already past cannot be counted down to, so -1 keeps Update idle and
                // another text is shown.
                if (NextOpenTime < Now)
                {
                    NextOpenTime = -1;
                    ShowState("GuildBossView_1000", alone);
                    break;
                }
                ShowState("GuildBossView_900", besideTime);
                openTime.text = TimeUtil.GetRemainTime(NextOpenTime - Now);
                break;
            // Covers Die and also OpeningDie, a boss whose hour is running while the server names
            // another.
            default:
                ShowState("GuildBossView_1100", alone);
                ShowHp(0);
                break;
        }
        var kind = BaseDataMgr.instance.getSysMonsterVo(vo.id);
        // Without a monster row the name comes from the boss table and the icon number is 0.
        bossName.text = kind?.name ?? vo.monster_name;
        head.SetMonsterIcon(kind?.icon ?? 0, isCircle: false);
        // Red during the boss's hour, even if it can't be fought, and white otherwise. TimeOf ends
        // with the tag that closes the colour.
        time.text = (state is GuildBossState.Opening or GuildBossState.OpeningDie ? "[ff0000]" : "[ffffff]") + GuildBossMode.TimeOf(vo);
        UpdateHHHdState();
        UpdateRanking();
    }

    void ShowState(string key, Vector3 place)
    {
        state.text = key == "" ? "" : Word(key);
        state.Owner.LocalPosition = place;
    }

    void ShowHp(int percent) => (val.text, hp.value) = ($"{percent}%", percent / 100f);

    /// <summary>
    /// Gives today's start, or tomorrow's once it has passed: for a start at 12:00, asking at 11:00
    /// gives today and at 13:00 tomorrow. It reads _CurVo, so a boss must be chosen first.
    /// </summary>
    int getNextOpenTime()
    {
        var today = TimeUtil.GetServerDateTime().Date;
        var start = today.AddMinutes(GuildBossMode.HoursOf(_CurVo!).Start);
        return (int)TimeUtil.ConvertDateTimeInt(TimeUtil.GetServerDateTime() > start ? start.AddDays(1) : start);
    }

    public override void Update()
    {
        // Without a waking time there is nothing to count, and with one the labels are redrawn at
        // most once a second.
        if (NextOpenTime < 1 || Platform.Clocks.Game < nextShowTipsTime) return;
        nextShowTipsTime = Platform.Clocks.Game + 1;
        int left = NextOpenTime - Now;
        if (left >= 0)
        {
            state.text = Word("GuildBossView_1900");
            openTime.text = TimeUtil.GetRemainTime(left);
            return;
        }
        (NextOpenTime, openTime.text) = (-1, "");
        // Reached once the time is over. NextOpenTime is back at -1, so this text is set once;
        // CurState and the button wait for the next update.
        ShowState("GuildBossView_2000", alone);
    }

    public void UpdateBossReward() => GridReward.Fill<RewardItem, uint>(_CurVo?.award_show ?? []);

    /// <summary>
    /// The mark needs both an open boss that the player may fight and that very boss being chosen.
    /// </summary>
    public void UpdateHHHdState() => btn_go_hhhd.Active = Mode.ShowTips && _CurVo?.id == Mode.bossId;

    public void ChangeSelect(bool turnLeft)
    {
        // All items move together so that no two share a place. The one reaching the front calls
        // UpdateSelectBossInfo through the callback it got in Set.
        foreach (var item in itemList) item.ChangePos(turnLeft);
    }

    // ---- clicks

    void OnGo(SceneObject go)
    {
        if (CurState == GuildBossState.Opening) MapMode.Instance.changeScene(ArenaMap);
        else MessageManager.Show(Word(CurState == GuildBossState.NotOpen ? "GuildBossView_600" : "GuildBossView_700"));
    }

    /// <summary>
    /// Works as a switch: when the flag is on, an empty list is sent, otherwise the ids of all
    /// bosses. The flag itself changes only when BossRemindMode reports its update.
    /// </summary>
    void OnFocus(SceneObject go) =>
        BossRemindControl.Instance.Request_136_2((byte)GuildBossControl.BossType, 1, followed.Active ? [] : BaseDataMgr.instance.GetDataListByType<SysFamilyBoss>().ConvertAll(static boss => boss.id));

    // ---- ranking and auction

    public void UpdateRanking()
    {
        bool sleeps = CurState == GuildBossState.NotOpen;
        MyGuildPos.text = sleeps ? Word("GuildBossView_1400") : Mode.myFamilyRank;
        // The guild's own damage is found by its rank in the list. A sleeping boss, rank 0 or a
        // rank not listed gives 0.
        MyGuildFight.text = sleeps || Mode.MyRank == 0 ? "0" : VoUtils.GetStringValue(Mode.rankList.Find(static guild => guild.rank == Mode.MyRank)?.damage ?? 0);
        noneDesc.text = Word(sleeps ? "GuildBossView_1500" : "GuildBossView_1300");
        none.Active = Mode.rankList.Count == 0;
        GridRanking.Fill<RankingItem, PFamilyBossRank>(Mode.rankList);
    }

    public void UpdateAuctionInfo() => GridAuction.Fill<AuctionItem, SysGuildAuction>(curGuildAuctionList);

    sealed class RewardItem : UIEntry<uint>
    {
        [Child("item")] ItemContainer item;
        protected override void Show() => item.Show(data);
    }

    sealed class RankingItem : UIEntry<PFamilyBossRank>
    {
        [Child("pos")]    UILabel pos;
        [Child("name")]   UILabel name;
        [Child("count")]  UILabel count;
        [Child("damage")] UILabel damage;

        protected override void Show()
        {
            (pos.text, count.text, damage.text) = ($"{data.rank}", $"{data.memberNum}", GuildBossMode.Shortened(data.damage, "GuildBossView_1800"));
            name.SetLiteral(GuildMode.GetGuildNameIcon(data.name).name);
        }
    }

    sealed class AuctionItem : UIEntry<SysGuildAuction>
    {
        [Child("pos")]        UILabel pos;
        [Child("scrollView")] RewardRow goods;

        protected override void Show()
        {
            // A score of 4 and 10 reads "4-10"; 1 and 1, or a single 1, reads "1"; an empty one
            // leaves the label blank.
            pos.text = data.score switch { [var first, var last, ..] when first != last => $"{first}-{last}", [var only, ..] => $"{only}", _ => "" };
            goods.Show(DropGoods.Of(data.award_show));
        }
    }
}
