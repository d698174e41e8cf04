/*
 * Lets the player give flowers or eggs to one other player, and lists recent gifts between
 * players. OpenView only keeps the target and asks the server about it; once the window is open,
 * it asks for the history and draws the target and the kinds. A gift goes from Choose or
 * onPresentClick through Take, then past an offer to buy one or the alert with count and words, to
 * Give, which sends it. The steps share sendFlowerType, FloNum, FloCountInBag and useGoods, so
 * Take must come before the rest.
 */
namespace Realm.Game.Modules.Marriage.Flowers;

/// <summary>Gives flowers, or eggs, to another player, and tells who has given what to whom lately.</summary>
public sealed class FlowerView : BaseView<FlowerView>
{
    /// <summary>
    /// Kinds are FlowerType values, but AllKinds and EggTab are names of history tabs. The number 4
    /// thus means eggs as a kind and everything as a tab.
    /// </summary>
    const byte Kinds = 4, AllKinds = 4, EggTab = 5;
    const float HistoryAfter = 0.2f;

    public override string url => "UI/Flower/FlowerView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("left/name")]            UILabel lab_name;
    [Child("left/num")]             UILabel lab_flowers;
    [Child("left/num2")]            UILabel lab_charm;
    [Child("left/lvl")]             UILabel lab_lvl;
    [Child("left/headicon")]        UISprite sp_head;
    [Child("left/rank")]            Button btn_rank;
    [Child("left/btn_rank_week")]   Button btn_rank_week;
    [Child("alert")]                SceneObject alert;
    [Child("alert/title")]          UILabel lab_title;
    [Child("alert/picture")]        UISprite sp_picture;
    [Child("alert/inp_msg")]        UIInput inp_msg;
    [Child("alert/inp_msg/prompt")] UILabel lab_prompt;
    [Child("alert/btn_close")]      Button btn_closeAlert;
    [Child("alert/btn_send")]       Button btn_send;
    [Child("alert/btn_add")]        Button btn_add;
    [Child("alert/btn_cut")]        Button btn_cut;
    [Child("alert/flowerNum/label")] UILabel lab_count;
    [Child("alert/slider")]         UISlider slider;
    [Child("function")]             SceneObject tabs;
    [Child("history/All")]          UIScrollView history;
    [Child("history/All/Grid")]     UIGrid grid;
    [Child("history/none")]         EmptyNote none;

    public ulong roleId;
    public byte sendFlowerType;
    public uint flowerId;
    public uint FloNum = 1;
    /// <summary>How many of the chosen kind there were when it was chosen.</summary>
    public uint FloCountInBag;
    /// <summary>
    /// True takes the gift from the bag, false buys it.
    /// </summary>
    public bool useGoods;
    public string say = "";

    static FlowerMode Mode => FlowerMode.Instance;

    /// <summary>It comes with the server's answer about this player: nothing opens for one whom nobody can give anything.</summary>
    public bool OpenView(ulong roleId)
    {
        // The false result also tells the flower log's row that no window is coming, so the log
        // stays open.
        if (roleId == MeVo.instance.Id)
        {
            MessageManager.ShowError(Word("FlowerView_200"));
            return false;
        }
        this.roleId = roleId;
        FlowerControl.Instance.request4(roleId);
        return true;
    }

    public override void Init()
    {
        btn_rank.onClick = static _ => FlowerLogView.Instance.OpenView();
        // This button closes the window, whatever its name suggests.
        btn_rank_week.onClick = OnClickClose;
        btn_closeAlert.onClick = _ => alert.Active = false;
        btn_send.onClick = _ => OnSend();
        // The count stays between 1 and what the bag held when the kind was chosen; with an empty
        // bag both buttons give 0.
        btn_add.onClick = _ => ShowCount(Math.Min(FloNum + 1, FloCountInBag));
        btn_cut.onClick = _ => ShowCount(FloCountInBag == 0 ? 0 : Math.Max(FloNum.Less(1), 1));
        slider.onChange = OnSlide;
        foreach (var tab in tabs.Children) tab.Get<UIToggle>()!.onChange = on => OnTab(tab, on);
        for (byte kind = 1; kind <= Kinds; kind++)
        {
            // The handler needs a copy of its own: a for loop has one variable for all turns, and
            // every button would otherwise choose 5, which FlowerDic lacks.
            byte chosen = kind;
            FindInChild<Button>($"bottom/{kind}/btn_ok")!.onClick = _ => Choose(chosen);
        }
        alert.Active = false;
        alert.ClosesOnEscape(() => alert.Active = false);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, OnGoods);
    }

    public override void HandleAfterOpenView()
    {
        // A click in the log's row finds this window not yet open and leaves the log standing, so
        // it is closed here.
        if (FlowerLogView.Instance.gameObject != null) FlowerLogView.Instance.CloseView();
        // Asked before the delayed tab below, because OnTab draws whatever GlobalFlowerHistory
        // holds at that moment.
        FlowerControl.Instance.request8();
        ShowTarget();
        ShowKinds();
        // By then the history has mostly come.
        Opening.After(HistoryAfter, () => tabs.Find($"{AllKinds}")!.Get<UIToggle>()!.ForceOn());
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is FlowerMode.UPDATE_CODE_1 or FlowerMode.UPDATE_CODE_4) ShowTarget();
    }

    void OnGoods(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) ShowKinds();
    }

    public override void OnReturn()
    {
        if (alert.Active) btn_send.PressByKey();
    }

    // ---- drawing

    void ShowTarget()
    {
        // Before the first answer there is no target, and the labels stay as they are.
        if (Mode.TargetFlowerInfo is not { } target) return;
        lab_name.SetLiteral(target.name);
        (lab_flowers.text, lab_charm.text) = ($"{target.flower:N0}", $"{target.charm:N0}");
        lab_lvl.text = Word("FlowerView.Level", VoUtils.GetLevelString(target.lvl, false)[0]);
        sp_head.SetHeadIcon("", target.job, target.sex);
    }

    void ShowKinds()
    {
        for (byte kind = 1; kind <= Kinds; kind++)
        {
            string panel = $"bottom/{kind}/";
            // Name and icon come from the goods that FlowerDic gives for the kind, while the charm
            // below is looked up by the kind's own number.
            var item = Mode.getSysFlowerByType(kind);
            FindInChild<UILabel>(panel + "txt/title")!.text = item?.name ?? "";
            FindInChild<UISprite>(panel + "picture")!.SetItemIcon(item?.icon ?? 0);
            // Eggs show the charm that the receiver gets, flowers the charm that the giver gets,
            // each in a label of its own.
            bool isEggs = kind == (byte)FlowerType.eggs;
            FindInChild<UILabel>(panel + (isEggs ? "txt/target_value" : "txt/you_value"))!.text =
                Word(isEggs ? "FlowerView_1200" : "FlowerView_400", Mode.getFlowerCharmValue(kind, isEggs));
            FindInChild<UILabel>(panel + "txt/left")!.text = $"{InBag(kind):N0}";
        }
    }

    /// <summary>
    /// A kind outside 1 to 4 throws here, as FlowerDic has no entry for it.
    /// </summary>
    static uint InBag(byte kind) => (uint)GoodsMode.Instance.getGoodsCountInBag(FlowerMode.FlowerDic[kind]);

    void OnTab(SceneObject tab, bool on)
    {
        if (!on) return;
        byte chosen = byte.Parse(tab.Name);
        // With no history yet the list is empty and the note for nothing is shown. Tab 2 keeps
        // entries of type 2, tab 5 those of type 4, and tab 4 keeps all.
        var all = Mode.GlobalFlowerHistory?.list ?? [];
        var shown = chosen == AllKinds ? all : all.FindAll(entry => entry.type == (chosen == EggTab ? (byte)FlowerType.eggs : chosen));
        grid.Fill<FlowerHistoryItem, PFlowerGlobal>(shown);
        none.Show(shown.Count == 0);
        history.ResetPosition();
    }

    void ShowCount(uint count)
    {
        FloNum = count;
        lab_count.text = $"{FloNum}/{FloCountInBag}";
        // An empty bag would mean a division by zero. If the slider reports this value back,
        // OnSlide works out the same count and goes no further.
        if (FloCountInBag != 0) slider.value = (float)FloNum / FloCountInBag;
    }

    // ---- giving

    void Choose(byte kind)
    {
        // Take counts the bag, which the next line tests. With none there, one is offered for sale
        // and goes without words; otherwise the alert asks for count and words.
        Take(kind);
        if (FloCountInBag == 0) OfferOne(() => Give(""));
        else ShowAlert();
    }

    /// <summary>
    /// The count is a snapshot that the slider and the buttons work with until the next choice.
    /// FloNum and useGoods are left alone.
    /// </summary>
    void Take(byte kind) => (sendFlowerType, flowerId, FloCountInBag, say) = (kind, FlowerMode.FlowerDic[kind], InBag(kind), "");

    void ShowAlert()
    {
        var item = Mode.getSysFlowerByType(sendFlowerType);
        lab_title.text = Word("FlowerView_800", item?.name, ChatText.Name(Mode.TargetFlowerInfo?.name ?? ""));
        lab_prompt.text = Word(Hint);
        inp_msg.value = "";
        sp_picture.SetItemIcon(item?.icon ?? 0);
        alert.Active = true;
        // The slider begins at one again, and the count follows it.
        if (FloNum != 1 && FloCountInBag != 0) FloNum = FloCountInBag;
        lab_count.text = $"{FloNum}/{FloCountInBag}";
        // This is the slider's place for a single one: with 5 in the bag it is 0.2, which OnSlide
        // turns back into 1.
        slider.value = FloCountInBag == 0 ? 1 : 1f / FloCountInBag;
    }

    /// <summary>For a script's own button in the panel of a kind: the smallest goes at once, the others with some words.</summary>
    public void onPresentClick(SceneObject go)
    {
        // The kind is the name of the button's parent, so the panels have to be named by number.
        Take(byte.Parse(go.Parent!.Name));
        if (FloCountInBag == 0)
        {
            OfferOne(Present);
            return;
        }
        useGoods = true;
        Present();

        // Serves both the filled bag and the agreed purchase. For kinds that go through the alert,
        // OnSend looks into the bag again and decides anew between taking and buying.
        void Present()
        {
            if (sendFlowerType == (byte)FlowerType.one) Give("");
            else ShowAlert();
        }
    }

    string Hint => sendFlowerType == (byte)FlowerType.eggs ? "FlowerView_1400" : "FlowerView_100";

    /// <summary>The bag holds none: one can be bought.</summary>
    void OfferOne(Action give) => ConfirmMgr.Instance.ShowSelectOneAlert2(Word("FlowerView_1100", Mode.getFlowerPrice(sendFlowerType)),
        ConfirmCommands.Flower_send_by_diam, () =>
        {
            (useGoods, FloNum) = (false, 1);
            // Runs only after consent, and after the fields are set, since Give reads them: a
            // purchase is for exactly one.
            give();
        });

    void OnSlide(float value)
    {
        if (FloCountInBag == 0) return;
        // With 10 in the bag, 0.26 gives 3, and anything below 0.1 gives 1, so the count cannot
        // slide to 0.
        uint count = value < 1f / FloCountInBag ? 1 : (uint)MathF.Round(value * FloCountInBag);
        // The second test redraws even when the count is 1 already, to push the slider back up to
        // the place of one.
        if (count != FloNum || value < 1f / FloCountInBag) ShowCount(count);
    }

    void OnSend()
    {
        // Counted anew, because the bag may have changed since the kind was chosen. With none
        // left, a high enough VIP level may buy one, and others are only shown the way to VIP.
        if (InBag(sendFlowerType) > 0)
        {
            useGoods = true;
            GiveWithWords();
        }
        else if (MeVo.instance.vip >= GameConst.flowerVipLimit) OfferOne(GiveWithWords);
        else ConfirmMgr.Instance.ShowSelectOneAlert(Word("FlowerView_900", Mode.getFlowerPrice(sendFlowerType), GameConst.flowerVipLimit),
            ConfirmCommands.SELECT_ONE, goToVip, Word("FlowerView_1000"));
    }

    void GiveWithWords()
    {
        // Blank words are replaced by the same hint that the input shows as its prompt. Line
        // breaks go before the filter sees the text.
        string words = string.IsNullOrWhiteSpace(inp_msg.value) ? Word(Hint) : inp_msg.value;
        Give(ChatView.Instance.FilterContent(words.Replace("\n", "")));
        alert.Active = false;
    }

    void Give(string words)
    {
        say = words;
        FlowerControl.Instance.request3(roleId, useGoods, sendFlowerType, FloNum, say);
    }

    public void goToVip() => CloseView();
}

/// <summary>Somebody has given something to somebody.</summary>
sealed class FlowerHistoryItem : UIEntry<PFlowerGlobal>
{
    [Child("name")]     UILabel name;
    [Child("target")]   UILabel target;
    [Child("desc")]     UILabel desc;
    [Child("num")]      UILabel num;
    [Child("time")]     UILabel time;
    [Child("headicon")] UISprite headicon;

    protected override void Show()
    {
        name.SetLiteral(data.sender.name);
        target.SetLiteral(data.receiver.name);
        desc.text = Word(data.type == (byte)FlowerType.eggs ? "FlowerView_1300" : "FlowerView_300");
        var item = FlowerMode.Instance.getSysFlowerByType(data.type);
        // Goods missing from the table leave colour 1 and no name, so that only the number
        // remains.
        num.text = ColorUtils.GetEquipColor(item?.color ?? 1, FlowerMode.Amount(item?.name, data.num));
        time.text = TimeUtil.GetElapesdTimeDesc(data.presentTime);
        headicon.SetHeadIcon("", data.sender.job, data.sender.sex);
    }
}
