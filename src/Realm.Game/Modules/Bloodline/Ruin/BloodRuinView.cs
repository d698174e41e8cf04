/*
 * Lets the player browse the chapters of the ruin and open the layer that can be played now.
 * ShowCurrent jumps to that layer's chapter and page, while ChangeType and the page buttons move
 * elsewhere; they all end in UpdateView, which fills ten reused BloodRuinItem cells. nowType and
 * curLevel hold what is on screen, and nowType must be set before ShowPicture and UpdateView read
 * it. Progress comes from BloodRuinMode, and changes of buffs or goods touch only the effect on
 * the horn button.
 */
namespace Realm.Game.Modules.Bloodline.Ruin;

/// <summary>The hub's page of the blood ruin: five chapters, and of the chosen one ten layers at a time.</summary>
public sealed class BloodRuinView : BaseView<BloodRuinView>
{
    /// <summary>
    /// LastPage is only a wish: UpdateView clamps it to the pages the chapter really has.
    /// </summary>
    const int Chapters = 5, LayersAPage = 10, FirstPage = 1, LastPage = 4, ShownWhenDone = 4;
    const uint HornBuff = BuffMode.BUFFID_BLOOD, SourcePanel = 72;
    const string Picture = "TextureTemp/texture/ui/texture/xmyj_tu", HornEffect = "200070";

    public override bool IsLazyUI => true;

    [Child("togs")]               SceneObject togs;
    [Child("entrys")]             SceneObject entrys;
    [Child("entrys/bg")]          UITextureLoader bg;
    [Child("entrys/jiantou")]     SceneObject jiantou;
    [Child("operate/btn_last")]   Button btn_last;
    [Child("operate/btn_next")]   Button btn_next;
    [Child("operate/page")]       UILabel lab_page;
    [Child("lab_reamin/times")]   UILabel lab_remain;
    [Child("btn_sweep")]          Button btn_sweep;
    [Child("btn_Inspire")]        Button btn_Inspire;
    [Child("btn_Inspire/effect")] EffectSlot effectGo;

    readonly List<BloodRuinItem> items = [];
    /// <summary>The chapter and the page that are shown, and those before the last change of chapters.</summary>
    int nowType, curLevel, lastType, lastLvl;

    static BloodRuinMode Mode => BloodRuinMode.Instance;

    public override void Init()
    {
        // Emptied first, so that a second Init does not leave cells bound to old nodes in the
        // list.
        items.Clear();
        for (int i = 0; i < LayersAPage; i++) items.Add(new(entrys.Find(i.ToString())!));
        // The tabs are named "1" to "5", and ChangeType reads the chapter back from that name.
        for (int chapter = 1; chapter <= Chapters; chapter++) Toggle(chapter).onChange = ChangeType;
        (btn_last.onClick, btn_next.onClick) = (OnLast, OnNext);
        (btn_sweep.onClick, btn_Inspire.onClick) = (OnSweep, OnInspire);
        // The ruin is swept by nobody but its owners, so far.
        btn_sweep.Owner.Active = false;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(BuffMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    /// <summary>
    /// lastType starts at 0, which matches no tab as chapters count from 1, so no page is
    /// remembered from an earlier opening.
    /// </summary>
    public override void HandleAfterOpenView()
    {
        (lastType, lastLvl) = (0, FirstPage);
        ShowCurrent();
        ShowBuffEffect();
    }

    public override void DataUpdated(object sender, int code)
    {
        // New progress leads back to the layer to play, even if the player was browsing another
        // page.
        if (sender is BloodRuinMode && code == BloodRuinMode.UPDATE_INFO) ShowCurrent();
        else if (sender is BuffMode && code == BuffMode.UPDATE_ME_BUFF || sender is GoodsMode && code == GoodsMode.UPDATE_GOODS) ShowBuffEffect();
    }

    // ---- chapters

    UIToggle Toggle(int chapter) => togs.Find(chapter.ToString())!.Get<UIToggle>()!;
    static List<SysAdventure> Of(int chapter) => Mode.Layers.FindAll(row => row.type == chapter);

    /// <summary>The page with the layer to play, and its chapter's tab.</summary>
    void ShowCurrent()
    {
        UdpateTogs();
        uint[] now = Mode.GetCurLevel();
        // With all layers done there is none to lead to.
        nowType = Mode.Next == null ? ShownWhenDone : (int)now[0];
        // nowType is set already and the rest is drawn below, so the tab is switched without
        // calling ChangeType.
        Toggle(nowType).Set(true, notify: false);
        ShowPicture();
        UpdateView((int)now[1]);
    }

    void UdpateTogs()
    {
        int reached = (int)Mode.GetCurLevel()[0];
        for (int chapter = 1; chapter <= Chapters; chapter++)
        {
            // Counting by id holds only while ids rise along with the layers. Before the first win
            // CurLayer is 0 and a chapter of 40 shows 0/40.
            var (tog, rows) = (Toggle(chapter).Owner, Of(chapter));
            // The layer that is being played counts, whatever its stars.
            int done = rows.Count(row => row.id <= Mode.CurLayer);
            tog.Find("name")!.Get<UILabel>()!.text = rows.FirstOrDefault()?.name ?? "";
            tog.Find("nums")!.Get<UILabel>()!.text = $"{done}/{rows.Count}";
            tog.Find("lock")!.Active = chapter > reached;
        }
    }

    /// <summary>
    /// The tab that goes off reports here too, and only the one that goes on matters.
    /// </summary>
    void ChangeType(bool on)
    {
        if (!on) return;
        int chosen = int.Parse(UIToggle.current!.Owner.Name);
        if (chosen == nowType) return;
        // One earlier chapter is remembered. From chapter 2, page 3, a change to chapter 1 opens
        // its last page, and going back to 2 finds page 3 again. The fields are swapped only after
        // this choice and before UpdateView, which overwrites curLevel.
        int page = chosen == lastType ? lastLvl : chosen < Mode.GetCurLevel()[0] || Mode.Next == null ? LastPage : FirstPage;
        (lastType, lastLvl, nowType) = (nowType, curLevel, chosen);
        ShowPicture();
        UpdateView(page);
    }

    void ShowPicture() => bg.Load(Picture + nowType);

    // ---- layers

    void UpdateView(int page)
    {
        var rows = Of(nowType);
        // Whole pages are counted, so a chapter should have a multiple of ten layers: 40 make 4
        // pages. An empty chapter still has one page, which keeps the clamp below valid.
        int pages = Math.Max(1, rows.Count / LayersAPage);
        curLevel = Math.Clamp(page, FirstPage, pages);
        (btn_last.Owner.Active, btn_next.Owner.Active) = (curLevel > FirstPage, curLevel < pages);
        lab_page.text = $"{curLevel}/{pages}";
        // Hidden first, since a page without the playable layer must show no arrow.
        jiantou.Active = false;
        var shown = Mode.GetInfo(curLevel, rows);
        foreach (var (i, item) in items.Index())
        {
            item.node.Active = i < shown.Count;
            // The first test stops cells beyond the last row before shown[i] is read. UpdateData
            // returns true only for the playable layer, which alone gets the arrow.
            if (!item.node.Active || !item.UpdateData(shown[i])) continue;
            jiantou.Active = true;
            // The arrow moves to the cell but keeps its own depth.
            jiantou.Position = item.node.Position with { Z = jiantou.Position.Z };
        }
        lab_remain.text = Word("BloodRuinView.Attempts", Mode.RemainTimes, Mode.MaxTimes);
        lab_remain.color = Mode.RemainTimes != 0 ? ColorConst.GREEN_COLOR : ColorConst.RED_COLOR;
    }

    void OnLast(SceneObject go) => UpdateView(curLevel - 1);
    void OnNext(SceneObject go) => UpdateView(curLevel + 1);

    void OnSweep(SceneObject go)
    {
        if (Mode.RemainTimes != 0) BloodRuinSweepView.Instance.OpenView();
        else MessageManager.Show(Word("BloodRuinView_100"));
    }

    // ---- the horn

    static bool IsInspired => MeVo.instance.FindtBuffAll(static buff => buff.id == HornBuff && VoUtils.IsGlobalBuff(buff.pBuff)).Count > 0;

    void OnInspire(SceneObject go)
    {
        const uint Horn = GoodsConst.BloodRuinInspireItem;
        // With the item in the bag its use is offered. Otherwise a confirmation describes item and
        // buff, and if the tables lack either row nothing opens.
        if (GoodsMode.Instance.GetPGoodsByGoodsId(Horn) != null) UseInspireItemView.Instance.OpenViewById(Horn);
        else if (BaseDataMgr.instance.getGoodsVo(Horn) is { } item && BaseDataMgr.instance.GetSysBuffVo(HornBuff, 1) is { } buff)
            ConfirmView6.Instance.InitOpenView(Horn, Word("BloodRuinView_200", item.name, buff.name, buff.desc), SourcePanel, Function.BloodRuin);
    }

    /// <summary>
    /// Shown only while the buff is absent and the item is owned, which is why changes of both
    /// buffs and goods lead here.
    /// </summary>
    void ShowBuffEffect() => effectGo.Show(HornEffect, !IsInspired && GoodsMode.Instance.GetIdByGoodsId(GoodsConst.BloodRuinInspireItem) != 0);

    public override void OnReturn()
    {
        // When all layers are passed Next is null and the key does nothing.
        if (Mode.Next is { } layer) BloodRuinEnterView.Instance.OpenView(layer);
    }
}

/// <summary>A layer on the page.</summary>
public sealed class BloodRuinItem
{
    const string Shut = "xmyj_icon1", Reached = "xmyj_icon2", Playable = "xmyj_icon3", Lit = "star_02", Dark = "star_01";

    public readonly SceneObject node;

    [Child("btn")]            Button btn;
    [Child("btn/background")] UISprite btnBg;
    [Child("btn/label")]      UILabel lab_order;
    [Child("unlock")]         UILabel unlock;
    [Child("star1")]          UISprite star1;
    [Child("star2")]          UISprite star2;
    [Child("star3")]          UISprite star3;

    SysAdventure? data;
    bool canChallenge, enable;

    public BloodRuinItem(SceneObject node)
    {
        this.node = node;
        // Must come before btn is used, as the Child fields are filled here.
        Binder.Bind(this, node);
        btn!.onClick = OnClickBtn;
    }

    /// <returns>Whether it is the layer to play now.</returns>
    public bool UpdateData(SysAdventure data)
    {
        var mode = BloodRuinMode.Instance;
        this.data = data;
        bool passed = mode.IsPassed(data.id);
        canChallenge = mode.Next == data;
        enable = passed || canChallenge;
        btnBg.spriteName = canChallenge ? Playable : enable ? Reached : Shut;
        lab_order.text = data.order.ToString();
        // Only the furthest layer's stars are stored. Passed layers therefore count as three, the
        // furthest one shows its own number, such as 2, and later ones show 0.
        int stars = passed ? BloodRuinMode.AllStars : data.id == mode.CurLayer ? mode.CurStar : 0;
        foreach (var (i, star) in ((UISprite[])[star1, star2, star3]).Index()) star.spriteName = i < stars ? Lit : Dark;
        // The notice goes as soon as the layer has a star.
        unlock.Owner.Active = data.unlock != 0 && stars == 0;
        if (data.unlock != 0) unlock.text = Word("BloodRuinView_500", GoodsConst.GetBloodEquipPosName((int)data.unlock));
        return canChallenge;
    }

    void OnClickBtn(SceneObject go)
    {
        // A layer that is enabled but not playable is already passed; one that is neither is still
        // shut.
        if (canChallenge) BloodRuinEnterView.Instance.OpenView(data!);
        else MessageManager.Show(Word(enable ? "BloodRuinView_300" : "BloodRuinView_400"));
    }
}
