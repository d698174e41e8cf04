/*
 * Feeds a worn piece with points until its next star can be asked for. Choose picks the place,
 * UpdateInfo derives the piece, its recipe and the next row, and the other update methods draw
 * from these. The chosen food lies in sellectList, which the chooser changes and the sums and
 * requests read. Combine tests points and materials and sends the request; the answer comes back
 * as UPDATE_COMBINE, after which Combined clears the choice and may open the window with the
 * result.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>A worn piece gains a star: it is fed with fine pieces of its type, or with biscuits.</summary>
public sealed class FightElfCombineView : FightElfPage<FightElfCombineView>
{
    const uint FoodType = 18, FoodKind = 44;
    const int Fine = 5, LeastCells = 15;
    const byte StarQuote = 4;

    [Child("go_bag")]                          SceneObject go_bag;
    [Child("go_bag/scrollview/grid_select")]   UIGrid grid_select;
    [Child("go_bag/btn_close")]                Button closeBag;
    [Child("go_bag/btn_ok")]                   Button okBag;
    [Child("go_bag/btn_autoAdd")]              Button allBag;
    [Child("go_bag/lab_desc")]                 UILabel lab_bagDesc;
    [Child("btn_combine")]                     Button btn_combine;
    [Child("btn_oneKey")]                      Button btn_oneKey;
    [Child("btn_rule")]                        Button btn_rule;
    [Child("tabel/base")]                      AttributeList grid_base;
    [Child("tabel/add")]                       AttributeList grid_add;
    [Child("materials")]                       UIGrid gri_materials;
    [Child("equip")]                           Button wc_equip;
    [Child("now")]                             ItemContainer go_now;
    [Child("now/name")]                        UILabel lab_now;
    [Child("next")]                            ItemContainer go_next;
    [Child("next/name")]                       UILabel lab_next;
    [Child("none")]                            SceneObject go_none;
    [Child("slider")]                          SceneObject go_slider;
    [Child("slider/hp")]                       UISlider sli_now;
    [Child("slider/showSlider")]               UISlider sli_show;
    [Child("slider/value")]                    UILabel lab_value;
    [Child("autoTog")]                         AutoPurchase autoTog;

    /// <summary>
    /// The chooser gets this very list in Init, so it is emptied or trimmed in place.
    /// </summary>
    readonly List<PGoods> sellectList = [];
    readonly List<UIToggle> togs = [];
    SpareChooser<FoodCell, PGoods> chooser = null!;
    PGoods? curMain;
    /// <summary>
    /// Set only in UpdateInfo, like combineVo. Without a worn piece all three are null; a piece
    /// without a recipe has no next row either.
    /// </summary>
    SysEquipVo? curMainVo, nextMainVo;
    SysSoulCombine? combineVo;
    int curPos = 1;

    /// <summary>What the chosen things add, what the piece has stored, and what its next star takes.</summary>
    uint sellectExp => (uint)sellectList.Sum(goods => (long)ElfGoods.Points(goods));
    uint Stored => curMain?.energy ?? 0u;
    /// <summary>
    /// Falls back to 1 without a next star or with a leading 0 in rate_up, so UpdateExp does not
    /// divide by zero.
    /// </summary>
    uint Needed => nextMainVo?.rate_up is [> 0 and var needed, ..] ? needed : 1;
    public bool CheckExpIsMax() => sellectExp + Stored >= Needed;

    public override void Init()
    {
        for (int i = 1; i <= FightElfMode.Places; i++)
        {
            // A copy for each toggle: the loop variable is shared, and every handler would
            // otherwise choose the place after the last.
            int place = i;
            togs.Add(FindInChild<UIToggle>("togs/" + i)!);
            togs[^1].onChange = on => { if (on) Choose(place); };
        }
        chooser = new(grid_select, sellectList, LeastCells)
        {
            isEnough = CheckExpIsMax, onTooMany = () => MessageManager.Show(Word("FightElfCombineView_1100")), onChange = ChoiceChanged,
        };
        autoTog.SetUp(new("FightElfCombineView_400", "FightElfCombineView_300", "FightElfCombineView_1300", "FightElfCombineView_1200",
            "FightElfCombineView_1400", "FightElfCombineView_500"), AskPrice, UpdateExp);
        (btn_combine.onClick, btn_oneKey.onClick, allBag.onClick) = (_ => Combine(), OneKeyOnClick, OneKeyOnClick);
        wc_equip.onClick = _ => UpdateBag();
        closeBag.onClick = okBag.onClick = _ => go_bag.Active = false;
        go_bag.ClosesOnEscape(() => go_bag.Active = false);
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Function.FightElfCombine);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(FightElfMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        FightElfCombineTipsView.Instance.CloseView();
        go_bag.Active = false;
        autoTog.Open();
        ShowPlaces();
        Choose(FightElfMode.WornByPlace.FirstOrDefault()?.EquipRow?.pos ?? 1);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender)
        {
            case FightElfMode when code == FightElfMode.UPDATE_COMBINE: Combined(); break;
            case FightElfMode when code == FightElfMode.UPDATE_PUTON:
                ShowPlaces();
                UpdateInfo();
                break;
            case GoodsMode when code == GoodsMode.UPDATE_GOODS:
                // What has left the bag must go from the choice before the sum is drawn, or its
                // points would still count and its id be sent.
                GoodsMode.Instance.ForgetGone(sellectList);
                UpdateItems();
                UpdateExp();
                break;
        }
    }

    public override void OnReturn() => btn_combine.PressByKey();
    public override void OnReConnect() => SetErrorMsg(true);

    /// <param name="cancel">The server has refused a price, or a star.</param>
    public void SetErrorMsg(bool cancel)
    {
        // A refusal can arrive for a page that was not yet initialised, when autoTog is not set
        // up.
        if (isInited) autoTog.SetErrorMsg(cancel);
    }

    // ---- the piece

    static PGoods? WornAt(int place) => FightElfMode.Worn.Find(piece => piece.EquipRow?.pos == place);

    void ShowPlaces()
    {
        // The list counts from 0 and the places from 1, so togs[0] stands for place 1; an empty
        // place is faded to 0.35.
        foreach (var (i, tog) in togs.Index()) tog.Owner.Find("icon")!.Get<UISprite>()!.alpha = WornAt(i + 1) == null ? 0.35f : 1;
        UdpateTogTips();
    }

    void UdpateTogTips()
    {
        foreach (var (i, tog) in togs.Index()) tog.Owner.Find("tips")!.Active = Elf.CanCombinePos.Contains(i + 1);
    }

    void Choose(int place)
    {
        // An empty place is not entered: the choice falls back to curPos. The message is kept for
        // the case that curPos has a piece, so opening the page with nothing worn stays silent.
        if (WornAt(place) == null)
        {
            if (WornAt(curPos) != null) MessageManager.Show(Word("FightElfCombineView_200"));
            place = curPos;
        }
        curPos = place;
        // Marks the toggle again after a fallback, without notice, as its handler would call
        // Choose once more.
        togs[place - 1].Set(true, notify: false);
        // The food was picked for the type of the former piece and may not fit the new one.
        sellectList.Clear();
        autoTog.SwitchOff();
        UpdateInfo();
    }

    void UpdateInfo()
    {
        curMain = WornAt(curPos);
        curMainVo = curMain?.EquipRow;
        combineVo = curMainVo == null ? null : FightElfMode.RecipeOf(curMainVo);
        nextMainVo = combineVo == null ? null : PieceRow(combineVo.target);
        go_now.Show(curMain);
        lab_now.text = NameOf(curMainVo);
        (go_next.Owner.Active, go_none.Active) = (nextMainVo != null, nextMainVo == null);
        if (nextMainVo != null) go_next.Show((uint)nextMainVo.id);
        lab_next.text = NameOf(nextMainVo);
        UpdateItems();
        UpdatePro();
        UpdateExp();

        static string NameOf(SysEquipVo? row) => row == null ? "" : GoodsConst.ConvertColorFormat(row.color, true) + row.name;
    }

    void UpdatePro()
    {
        grid_base.Show(curMainVo?.attribute, nextMainVo?.attribute);
        grid_add.Show(curMainVo?.special1, nextMainVo?.special1);
    }

    // ---- what it takes

    void UpdateItems()
    {
        btn_combine.SetActive(nextMainVo != null);
        foreach (var part in (SceneObject[])[btn_oneKey.Owner, autoTog.Owner, gri_materials.Owner, wc_equip.Owner]) part.Active = nextMainVo != null;
        UdpateTogTips();
        gri_materials.Fill<MaterialCell, uint[]>([.. EquipFacts.Pairs(combineVo?.formula2 ?? [])]);
    }

    void UpdateExp()
    {
        go_slider.Active = nextMainVo != null;
        // With 30 stored, 50 chosen and 200 needed the bars stand at 0.15 and 0.4, each capped at
        // 1.
        uint chosen = sellectExp;
        (sli_now.value, sli_show.value) = (Math.Min(1, (float)Stored / Needed), Math.Min(1, (float)(Stored + chosen) / Needed));
        // The same numbers give 15% and +25%. Whole division drops the rest, so 1 of 200 reads 0%,
        // and the text has no cap: 300 of 200 reads 150%.
        lab_value.text = $"{Stored * 100 / Needed}%{(chosen > 0 ? $" [c=good]+{chosen * 100 / Needed}%[-]" : "")}";
    }

    /// <summary>Biscuits of its type first, then fine pieces of its type.</summary>
    List<PGoods> Food => curMainVo == null ? [] :
    [
        .. GoodsMode.Instance.AllDic.Values.Where(goods => ItemRules.RowOf(goods) is { } item && item.type == FoodType && item.subtype == FoodKind
            && int.TryParse(item.value, out int type) && type == curMainVo.job),
        .. GoodsMode.Instance.GetElfEquipListInBag(false).Where(piece => piece.EquipRow is { color: Fine } row && row.job == curMainVo.job),
    ];

    void UpdateBag()
    {
        go_bag.Active = true;
        lab_bagDesc.text = Word("FightElfCombineView_1000");
        chooser.Show(Food);
    }

    void ChoiceChanged()
    {
        // AskPrice sends the chosen things, so a price depends on the choice and is refreshed with
        // it.
        autoTog.Refresh();
        UpdateExp();
    }

    /// <summary>Chooses until the bar is full, what has the most stars last.</summary>
    void OneKeyOnClick(SceneObject go)
    {
        if (nextMainVo == null) return;
        // Food is built anew at each reading, so it is taken once. The sorting is stable and
        // counts biscuits as 0 stars, which keeps them ahead of the pieces without a star.
        var food = Food;
        if (food.Count == 0) UpdateBag();
        else chooser.TickAll([.. food.OrderBy(static goods => goods.EquipRow?.StarCount ?? 0)]);
    }

    bool AskPrice()
    {
        if (combineVo == null || curMain == null) return false;
        SynthesisControl.Instance.RequestAutoBuyInfo(StarQuote, combineVo.target, 0, [curMain.id, .. sellectList.Select(goods => (ulong)goods.id)]);
        return true;
    }

    // ---- the next star

    void Combine()
    {
        if (combineVo == null || curMain == null) return;
        if (!autoTog.IsBuyAuctionItem)
        {
            // Too few points stop the request and open the bag, unless RequestAutoBuy is set; the
            // materials are tested even then.
            if (!CheckExpIsMax() && !autoTog.RequestAutoBuy)
            {
                MessageManager.Show(Word("FightElfCombineView_100"));
                UpdateBag();
                return;
            }
            // Finds the first material held in too small a number: 3 held of 5 opens the guide for
            // it and sends nothing.
            if (EquipFacts.Pairs(combineVo.formula2).FirstOrDefault(row => Held(row[0]) < row[1]) is { } missing)
            {
                GoodsGuideToGetView.Instance.OpenTheView(missing[0]);
                return;
            }
        }
        if (autoTog.Allows())
            FightElfControl.Instance.Send_14_64(combineVo.target, autoTog.IsOn, [curMain.id, .. sellectList.Select(goods => goods.id)]);
    }

    void Combined()
    {
        // The former row is read before UpdateInfo replaces it. The piece is sought by its id
        // among the worn ones, to compare its present row with the former.
        var (before, piece) = (curMainVo, curMain == null ? null : FightElfMode.Worn.Find(worn => worn.id == curMain.id));
        autoTog.Finished();
        sellectList.Clear();
        go_bag.Active = false;
        autoTog.SwitchOff();
        UpdateInfo();
        // An accepted answer need not mean a new star; the window opens only when the star count
        // differs.
        if (before != null && piece?.EquipRow is { } after && after.StarCount != before.StarCount)
            FightElfCombineTipsView.Instance.OpenView(before, after, piece);
    }

    sealed class MaterialCell : UIEntry<uint[]>
    {
        [Child("")]    ItemContainer cell;
        [Child("num")] UILabel num;
        [Child("add")] SceneObject add;

        protected override void Show()
        {
            ulong held = Held(data[0]);
            // With 3 held of 5 the text reads 3/5 in the bad colour, the add mark shows and a
            // click leads to the guide; with enough the cell has no click.
            bool lacks = held < data[1];
            cell.Show(data[0]);
            (num.text, add.Active) = ($"{(lacks ? "[c=bad]" : "")}{held}/{data[1]}", lacks);
            cell.onClick = lacks ? _ => GoodsGuideToGetView.Instance.OpenTheView(data[0]) : null;
        }
    }

    /// <summary>A stack counts once, as one thing to eat.</summary>
    sealed class FoodCell : UIEntry<Spare<PGoods>>
    {
        [Child("")]                ItemContainer cell;
        [Child("sellect/sellect")] SceneObject sellect;

        protected override void Show()
        {
            cell.Show(data.Thing);
            sellect.Active = data.IsChosen;
            // A cell without a thing gets no click; a tap on another turns its choice over.
            cell.onClick = data.Thing is { } goods ? _ => data.Toggle(goods) : null;
        }
    }
}
