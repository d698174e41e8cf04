/*
 * Shows which digger is hired and sends the player's orders to hire a better one, to start a dig
 * or to buy more digs. Init reads the cost rows and wires the buttons; after opening, the cards
 * are built and UpdateInfo draws everything from Mode.info. An order changes nothing on screen by
 * itself: it goes out through Control, and the view redraws when Mode or GoodsMode reports news.
 * Both hiring and starting first pass HasDigs, so neither is sent without a dig left for today.
 */
namespace Realm.Game.Modules.Wars.Mines;

/// <summary>The foreman's offer: four kinds of diggers, the one that the player has hired, and the way to a better one.</summary>
public sealed class MiningWarView : BaseView<MiningWarView>
{
    /// <summary>
    /// Ids of price rows for GetSysPriceVos: the price of the best digger at once, and that of a
    /// single try when vouchers run short.
    /// </summary>
    const uint BestAtOnce = 3416, OneTry = 4881;
    const string Better = "10259", Ink = "[96612D]";

    public override string url => "UI/MiningWar/MiningWarView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;
    public override int panelID => Function.MiningWar;

    [Child("grid")]                 UIGrid grid;
    [Child("npcTips/times")]        UILabel times;
    [Child("lvl")]                  UILabel lvl;
    [Child("slider")]               UISlider slider;
    [Child("slider/value")]         UILabel sliderValue;
    [Child("btn_max")]              UIToggle btn_max;
    [Child("maxprice/GameObject")]  UISprite maxIcon;
    [Child("maxprice/num")]         UILabel maxPrice;
    [Child("fresh/GameObject (1)")] UISprite freshIcon;
    [Child("fresh/num")]            UILabel freshNum;
    [Child("btn_employ")]           Button btn_employ;
    [Child("btn_employ/hhhd")]      RedDot hhhd;
    [Child("btn_start")]            Button btn_start;
    [Child("btn_buy")]              Button btn_buy;
    [Child("effect")]               EffectSlot effect;

    SysMiningWar? curMinerVo;
    /// <summary>What a try costs, and how many digs may be bought.</summary>
    SysMiscClient? mcVo, buyMcVo;
    List<MinerItem> m_MinerItems = [];
    /// <summary>What the shown price is paid with, and how much of it the player has.</summary>
    uint momeyid;
    ulong moneycount;

    static MiningWarMode Mode => MiningWarMode.Instance;
    static MiningWarControl Control => MiningWarControl.Instance;

    public override void Init()
    {
        mcVo = BaseDataMgr.instance.GetDataById<SysMiscClient>(MiningWarMode.HiringCost);
        buyMcVo = BaseDataMgr.instance.GetDataById<SysMiscClient>(GameConst.BuyTimes_MiningWar);
        // The toggle decides which price ShowCost shows, so a change must redraw.
        btn_max.onChange = _ => UpdateInfo();
        btn_employ.onClick = _ =>
        {
            // The byte tells the server the kind of hiring: 1 for the best digger at once, 0 for
            // one try.
            if (HasDigs("MiningWarView_300")) Control.Sen_160_2(btn_max.value ? (byte)1 : (byte)0);
        };
        btn_start.onClick = _ => Start();
        btn_buy.onClick = static _ => MiningEnterView.BuyDigs();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, GoodsUpdated);
    }

    public override void HandleAfterOpenView()
    {
        grid.Fill<MinerItem, uint>([1, 2, 3, MiningWarMode.BestMiner]);
        // The cards exist only after Fill, so they are collected here, by position from 0. OfType
        // drops positions that yield no card, so UpdateInfo can loop without null checks.
        m_MinerItems = [.. Enumerable.Range(0, MiningWarMode.BestMiner).Select(card => grid.Owner.Get<UIList>()?.Entry(card)?.Entry<MinerItem, uint>()).OfType<MinerItem>()];
        UpdateInfo();
    }

    // ---- what is shown

    void UpdateInfo()
    {
        byte level = Mode.info.minerLevel;
        // The row may be missing; the name is then empty and the needed wish counts as 0. Start
        // reads this field too, so it has to follow the level.
        curMinerVo = MiningWarMode.RowOf(level);
        bool isBest = level == MiningWarMode.BestMiner;
        btn_employ.isEnabled = !isBest;
        foreach (var card in m_MinerItems) card.ChangeSelectState(card.Lvl == level);
        if (BaseDataMgr.instance.GetSysPriceVos(BestAtOnce) is { diam: [var price, ..] } best)
        {
            maxIcon.SetItemIcon(VoUtils.GetMoneyIcon((uint)best.money));
            maxPrice.text = $"{Ink}{price})" + Word("MiningWarView_400");
        }
        ShowDigs("MiningWarView_500");
        uint need = curMinerVo?.value_levelup ?? 0;
        // Math.Max keeps a need of 0 from dividing by zero. A wish of 30 out of 120 fills a
        // quarter of the bar, and the best digger always fills it.
        slider.value = isBest ? 1 : (float)Mode.info.minerWish / Math.Max(1, need);
        sliderValue.text = isBest ? "MAX" : $"{Mode.info.minerWish}/{need}";
        lvl.text = curMinerVo?.name ?? "";
        ShowCost();
    }

    void ShowDigs(string key) => times.text = Word(key) + $"{Mode.info.digRemainTimes}/{Mode.info.digMaxTimes}[FBF1DB])";

    /// <summary>
    /// With the toggle on, the price of the best digger is shown. Otherwise vouchers come first: if
    /// a try needs 2 and the player owns 3, the label reads 3/2 in green; with only 1 owned, the
    /// money price of a try takes its place.
    /// </summary>
    void ShowCost()
    {
        if (btn_max.value)
        {
            ShowPrice(BestAtOnce);
            return;
        }
        var (voucher, need) = mcVo?.num is [[var goods, var count, ..], ..] ? (goods, count) : (0u, 0u);
        ulong owned = GoodsMode.Instance.getGoodsCountInBag(voucher);
        if (owned < need) ShowPrice(OneTry);
        else
        {
            freshNum.text = $"{owned}/{need}";
            freshNum.color = ColorConst.GREEN_COLOR;
            freshIcon.SetItemIcon(GoodsConst.GetIcon(voucher));
        }
        // The dot invites only players who still have the first digger and own at least one
        // voucher.
        hhhd.Show(Mode.info.minerLevel == 1 && owned != 0);
    }

    /// <summary>
    /// A missing price row leaves the icon, number and color as they were. Otherwise the number is
    /// green when the player's money covers the price and red when it does not.
    /// </summary>
    void ShowPrice(uint row)
    {
        if (BaseDataMgr.instance.GetSysPriceVos(row) is not { diam: [var price, ..] } vo) return;
        momeyid = VoUtils.GetMoneyId((uint)vo.money);
        moneycount = GoodsMode.Instance.getGoodsCountInBag(momeyid);
        freshIcon.SetItemIcon(VoUtils.GetMoneyIcon((uint)vo.money));
        freshNum.text = $"{price}";
        freshNum.color = moneycount >= price ? ColorConst.GREEN_COLOR : ColorConst.RED_COLOR;
    }

    // ---- what is ordered

    /// <summary>Without a dig for today the next one is offered for sale, or the player hears why not.</summary>
    bool HasDigs(string none)
    {
        // False also comes back when digs are offered for sale, so the order that asked is dropped
        // and has to be given again after buying.
        if (Mode.info.digRemainTimes > 0) return true;
        // Each row of num begins with a value not needed here, then the limit. With a limit of 5,
        // the fifth purchase is still offered at buyTimes 4; at 5, or without a row, only the
        // message appears.
        if (buyMcVo?.num is not [[_, var most, ..], ..] || Mode.info.buyTimes >= most) MessageManager.Show(Word(none));
        else MiningEnterView.BuyDigs();
        return false;
    }

    void Start()
    {
        if (!HasDigs("MiningWarView_100")) return;
        // Starting with a lesser digger asks for confirmation first and sends the order from the
        // callback. A running guide skips the question, as does the best digger.
        if (curMinerVo?.level == MiningWarMode.BestMiner || GuideScriptManager.IsInGuide) Control.Sen_160_3();
        else ConfirmMgr.Instance.ShowSelectOneAlert(Word("MiningWarView_200"), ConfirmCommands.SELECT_ONE, Control.Sen_160_3);
    }

    // ---- news

    public override void DataUpdated(object sender, int code)
    {
        // Codes not listed are ignored. A purchase rewrites only the dig count, while a new level
        // or new info redraws the whole view.
        switch (code)
        {
            case MiningWarMode.UPDATE_INFO or MiningWarMode.UPDATE_LVL: UpdateInfo(); break;
            case MiningWarMode.UPDATE_DIG:
                CloseView();
                MessageManager.Show(Word("MiningWarView_600"));
                break;
            case MiningWarMode.UPDATE_UP_LVL: effect.Play(Better); break;
            case MiningWarMode.UPDATE_BUY:
                MessageManager.Show(Word("MiningWarView_700"));
                ShowDigs("MiningWarView_800");
                break;
        }
    }

    void GoodsUpdated(object sender, int code)
    {
        // Goods cover vouchers and money alike, so the cost and its color may be out of date after
        // any change in the bag.
        if (code == GoodsMode.UPDATE_GOODS) UpdateInfo();
    }

    public override void OnReturn() => btn_start.PressByKey();
}
