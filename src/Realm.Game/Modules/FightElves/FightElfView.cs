/*
 * Runs the fight elf window: a main page with worn pieces, link lights, figure and bonuses, and
 * sub-pages opened through one host. Init registers the pages and wires the buttons, and nearly
 * all navigation then goes through AlchemyBtnOnClick, which tells buttons apart by object name.
 * Opening the window asks the server for data, shows the main page and then moves on to the page
 * stored in openType. Later changes arrive as update codes from GoodsMode and FightElfMode, and
 * DataUpdated redraws only the parts that each code touches. The slots and the lights between them
 * share one order, so UpdateEquipList draws both.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>The fight elf among the six pieces that it wears, what it adds to the hero, and the pages on which all that grows.</summary>
public sealed class FightElfView : BaseView<FightElfView>
{
    public enum OpenType { None, Strengthen, Combine, Polish, Exchange, Bag, Stone }

    /// <summary>
    /// FirstLink is the base of the link effect names built in SetPosEffect. The two shares are
    /// keys in the hero's list of fight points, and UpdateAddInfo sums only those.
    /// </summary>
    const uint FirstLink = 10701, GearShare = 22, StoneShare = 30;
    /// <summary>
    /// The distance between the effect numbers of neighbouring types. The slot index is added to
    /// it, so an index of 10 or more would run into the next type's numbers.
    /// </summary>
    const int TypeStep = 10;
    const string Info = "fightElf/info/scrollview/scrollview/tabel";

    public override string url => "UI/FightElf/FightElfView.assetbundle";
    public override int panelID => Function.FightElves;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;

    [Child("")]                         PageHost pages;
    [Child("sellect")]                  SceneObject sellect;
    [Child("sign")]                     UISprite title;
    [Child("fightElf")]                 SceneObject go_fightElf;
    [Child("fightElf/equipList")]       SceneObject go_equip;
    [Child("fightElf/links")]           SceneObject go_links;
    [Child("fightElf/stage")]           SceneObject go_stage;
    [Child("fightElf/stage/effect")]    EffectSlot stage;
    [Child("fightElf/info")]            SceneObject go_info;
    [Child("fightElf/info/fight")]      UILabel lab_fight;
    [Child(Info)]                       UITable tabel;
    [Child(Info + "/elf/grid")]         UIGrid gri_elf;
    [Child(Info + "/stone/grid")]       UIGrid gri_stone;
    [Child(Info + "/skill/grid")]       UIGrid gri_skill;
    [Child(Info + "/suit/grid")]        UIGrid gri_suit;
    [Child("fightElf/topRight")]        SceneObject go_topRight;
    [Child("fightElf/topRight/btn_skill")]      Button btn_skill;
    [Child("fightElf/topRight/btn_skill/tips")] SceneObject skillTips;
    [Child("fightElf/topRight/btn_rule")]       Button btn_rule;
    [Child("btn_show")]                 Button btn_show;
    [Child("btn_alchemy")]              Button btn_alchemy;
    [Child("btn_alchemy/tips")]         SceneObject alchemyTips;
    [Child("btn_combine")]              Button btn_combine;
    [Child("btn_combine/tips")]         SceneObject combineTips;
    [Child("btn_polish")]               Button btn_polish;
    [Child("btn_stone")]                Button btn_stone;
    [Child("btn_stone/tips")]           SceneObject stoneTips;
    [Child("btn_exchange")]             Button btn_exchange;
    [Child("btn_detail")]               Button btn_detail;

    /// <summary>
    /// Indexed by display order, not by place on the body: slot 0 shows the first piece of the most
    /// numerous type, wherever that piece is worn.
    /// </summary>
    readonly List<ElfSlot> slots = [];
    /// <summary>
    /// Entry i lies between slots i and i + 1, hence one light fewer than there are slots.
    /// </summary>
    readonly List<EffectSlot> effectList = [];
    /// <summary>
    /// Holds a request for one opening only; HandleAfterOpenView reads and clears it.
    /// </summary>
    OpenType openType;

    public void OpenTheView(OpenType openType)
    {
        // Must be stored before OpenView, because HandleAfterOpenView reads it to choose the page.
        this.openType = openType;
        OpenView();
    }

    public override void Init()
    {
        pages.Add<FightElfStrengthenView>(place: "go_strengthen");
        pages.Add<FightElfCombineView>(place: "go_combine");
        pages.Add<FightElfPolishView>(place: "go_polish");
        pages.Add<FightElfExchangeView>(place: "go_exchange");
        pages.Add<FightElfStoneView>(place: "go_stone");
        pages.Add<FightElfStoneCombineView>(place: "go_stoneCombine");
        pages.Add<FightElfStoneSuitView>(place: "go_stoneSuitShow");
        pages.Add<FightElfSkillView>(place: "fightElf/go_skill");
        pages.Add<FightElfRuleView>(place: "fightElf/go_rule");
        pages.Add<FightElfDetailView>(place: "go_detail");
        pages.Add<FightElfBagView>(place: "fightElf/go_bag");
        // The slot objects are named from 1 and the link objects from 0, so the two loops start
        // differently.
        for (int i = 1; i <= FightElfMode.Places; i++) slots.Add(new(go_equip.Find(i.ToString())!));
        for (int i = 0; i < FightElfMode.Places - 1; i++) effectList.Add(go_links.Find(i.ToString())!.Get<EffectSlot>()!);
        // These buttons share a handler that switches on the object's name. Renaming one in the
        // asset bundle without changing AlchemyBtnOnClick would break its page, its title and its
        // check for worn pieces.
        foreach (var button in (Button[])[btn_show, btn_alchemy, btn_combine, btn_polish, btn_stone, btn_exchange, btn_detail])
            button.onClick = AlchemyBtnOnClick;
        btn_skill.onClick = btn_rule.onClick = BtnOnClick;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(FightElfMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        FightElfControl.Instance.Send_13_41();
        UdpateTips();
        // The main page is set up first, even when another page was asked for. If that page is
        // then refused, as combining is with nothing worn, the window still shows something
        // complete.
        AlchemyBtnOnClick(btn_show.Owner);
        var page = openType switch
        {
            OpenType.Strengthen => btn_alchemy, OpenType.Combine => btn_combine, OpenType.Exchange => btn_exchange, OpenType.Stone => btn_stone, _ => null,
        };
        // Cleared so that a later plain OpenView stays on the main page instead of repeating this
        // request.
        openType = OpenType.None;
        if (page != null) AlchemyBtnOnClick(page.Owner);
    }

    public override void DataUpdated(object sender, int code)
    {
        // Both modes report to this handler with plain integer codes, so the sender is settled
        // first. The return keeps a goods code from being read as an elf code below.
        if (sender is GoodsMode)
        {
            if (code == GoodsMode.UPDATE_GOODS) UdpateTips();
            return;
        }
        switch (code)
        {
            case FightElfMode.UPDATE_STRENGTHEN or FightElfMode.UPDATE_COMBINE or FightElfMode.UPDATE_FIGHTELF_STONE or FightElfMode.UPATE_STONE_POS
                or FightElfMode.UPDATE_STONE_COMBINE: UdpateTips(); break;
            case FightElfMode.UPDATE_PUTON:
                UpdateEquipList();
                UpdateAddInfo();
                break;
            case FightElfMode.UPDATE_FIGHT: UpdateEquipList(); break;
            case FightElfMode.UPDATE_SKILL:
                UdpateTips();
                UpdateAddInfo();
                break;
            case FightElfMode.UPDATE_ATTR: UpdateAddInfo(); break;
        }
    }

    public override void HandleBeforeCloseView()
    {
        // The skill and rule pages hide the main parts, so they are switched on again before the
        // window closes.
        SetMainVisible(true);
        pages.Close();
        base.HandleBeforeCloseView();
    }

    // ---- pages

    void AlchemyBtnOnClick(SceneObject go)
    {
        // The name patterns are grouped before the &&, so the check for worn pieces covers all
        // three buttons. It returns before the marker, title or page has changed.
        if (go.Name is "btn_polish" or "btn_combine" or "btn_detail" && FightElfMode.Worn.Count == 0)
        {
            MessageManager.Show(Word("FightElfView_100"));
            return;
        }
        // The marker becomes a child of the pressed button and is put at its origin, so it follows
        // that button's layout.
        sellect.SetParent(go, keepWorldPlace: false);
        sellect.LocalPosition = Vector3.Zero;
        if (go.Name == "btn_show") pages.Close();
        // Only btn_show turns the main page on, which also redraws the slots and bonuses; the
        // other buttons hide the whole fightElf branch.
        SetFightElf(go.Name == "btn_show");
        title.spriteName = go.Name switch
        {
            "btn_alchemy" => "zl_zi_qh", "btn_combine" => "zl_zi_hc", "btn_polish" => "zl_zi_xl", "btn_stone" => "zl_zi_xs",
            "btn_exchange" => "zl_zi_fjdh", _ => "bt_zl_1",
        };
        switch (go.Name)
        {
            case "btn_alchemy": pages.Open<FightElfStrengthenView>(); break;
            case "btn_combine": pages.Open<FightElfCombineView>(); break;
            case "btn_polish": pages.Open<FightElfPolishView>(); break;
            case "btn_stone": pages.Open<FightElfStoneView>(); break;
            case "btn_exchange": pages.Open<FightElfExchangeView>(); break;
            case "btn_detail": pages.Open<FightElfDetailView>(); break;
        }
    }

    /// <summary>
    /// The skill and rule pages sit beneath fightElf, so that object has to stay active. Only its
    /// sibling parts are hidden here, whereas the pages outside it hide the whole branch through
    /// SetFightElf.
    /// </summary>
    void BtnOnClick(SceneObject go)
    {
        if (go == btn_skill.Owner) pages.Open<FightElfSkillView>();
        else pages.Open<FightElfRuleView>();
        SetMainVisible(false);
    }

    /// <summary>A page that leads to another one of this window.</summary>
    public void Open<V>() => pages.Open<V>();

    public void SetMainVisible(bool visible)
    {
        go_equip.Active = go_links.Active = go_stage.Active = go_info.Active = go_topRight.Active = visible;
        // The bag also lies beneath fightElf but is not among the parts switched above, so it is
        // closed separately. Showing the main parts again does not reopen it.
        if (!visible) FightElfBagView.Instance.CloseView();
    }

    public void SetFightElf(bool visible)
    {
        go_fightElf.Active = visible;
        if (!visible) return;
        SetMainVisible(true);
        UpdateEquipList();
        UpdateAddInfo();
    }

    public override void OnReturn() => pages.OnReturn();

    // ---- the elf

    public void UdpateTips()
    {
        var mode = FightElfMode.Instance;
        skillTips.Active = mode.CanSkillUp;
        combineTips.Active = mode.CanCombinePos.Count > 0;
        alchemyTips.Active = mode.CanStrengthen;
        // One dot stands for two chances: a stone that can be used, or stones that can be
        // combined.
        stoneTips.Active = mode.CanStone || mode.GetStoneCombineTips().Count > 0;
    }

    /// <summary>Pieces of one type stand side by side, the most numerous type first; then come the places that wait for a piece.</summary>
    public void UpdateEquipList()
    {
        var mode = FightElfMode.Instance;
        // The type key breaks ties, so types with equal counts keep a fixed order between redraws.
        List<PKeyValue> types = [.. mode.GGetPosNum().OrderByDescending(type => type.val).ThenBy(type => type.key)];
        var worn = FightElfMode.Worn;
        // Uses the type order found above, then the place on the body. SetPosEffect expands the
        // same type list, so both must keep this order or the lights would join the wrong slots.
        worn.StableSort((a, b) => Rank(a).CompareTo(Rank(b)));
        // Sorted upwards so that slot i needs the i-th lowest power. A slot beyond the end of the
        // setting needs 0.
        uint[] powers = [.. Misc.Row(FightElfMode.PowerSetting).Order()];
        // Opened places that no worn piece occupies, lowest first. Slots are filled by type, so an
        // empty slot cannot derive its place from its own index and takes the next one from this
        // queue.
        Queue<int> free = new(Enumerable.Range(1, FightElfMode.Places).Where(place => mode.IsOpen(place) && !worn.Exists(piece => piece.EquipRow?.pos == place)));
        foreach (var (i, slot) in slots.Index())
        {
            // The cases are tried in order: power too low, a worn piece, a free place, and finally
            // place 0 when the queue has run out. With two pieces worn and the power reached, slot
            // index 2 gets the lowest free place.
            uint power = i < powers.Length ? powers[i] : 0;
            if (mode.fightpoint < power) slot.ShowLocked(power);
            else if (i < worn.Count) slot.Show(worn[i]);
            else if (free.TryDequeue(out int place)) slot.ShowFree(place, OpenBag);
            else slot.ShowFree(0, OpenBag);
        }
        stage.Show(mode.Figure, true);
        SetPosEffect(types);

        (int Type, int Place) Rank(PGoods piece) =>
            (types.FindIndex(type => type.key == piece.EquipRow?.job), piece.EquipRow?.pos ?? 0);
    }

    void OpenBag(int place) => pages.Open<FightElfBagView>(bag => bag.OpenView(place));

    /// <summary>A light joins neighbours of one type. It knows its type and the slot at which it begins.</summary>
    public void SetPosEffect(List<PKeyValue> posList)
    {
        // Writes each type out once per piece, giving one entry per filled slot. Counts of 2 for
        // type 3 and 1 for type 1 become 3, 3, 1.
        uint[] types = [.. posList.SelectMany(static type => Enumerable.Repeat(type.key, (int)type.val))];
        foreach (var (i, link) in effectList.Index())
        {
            // With 3, 3, 1 the light 0 joins and is named 10701 + 3 * 10 + 0 = 10731. Light 1
            // stays off because 3 differs from 1, and later lights because they have no right
            // neighbour.
            bool joins = i + 1 < types.Length && types[i] == types[i + 1];
            link.Show(joins ? (FirstLink + types[i] * TypeStep + i).ToString() : "", joins);
        }
    }

    public void UpdateAddInfo()
    {
        var (mode, sums) = (FightElfMode.Instance, FightElfMode.Instance.fightInfo);
        SetAttr(gri_elf, sums.elfAttr, true);
        SetAttr(gri_stone, sums.starStoneAttr, true);
        gri_skill.Write([.. mode.GetCurElfNum().Select(skill => Word("FightElfView.Skill", skill.name, skill.skill_lvl))], "FightElfView_200");
        // Ids without a row in the suit table are dropped by OfType instead of giving an empty
        // line.
        gri_suit.Write([.. sums.starStoneSkill.Select(id => BaseDataMgr.instance.GetDataById<SysSoulGemSuit>(id)).OfType<SysSoulGemSuit>()
            .Select(suit => $"[c=gold]{suit.name}[-]  {suit.desc1}")], "FightElfView_300");
        // Comes after the four grids are written, so that the table is laid out around their new
        // contents.
        tabel.RepositionAll();
        // A list that has not arrived yet counts as 0.
        long power = MeVo.instance.RoleFightPointList?.Where(share => share.key is GearShare or StoneShare).Sum(share => share.val) ?? 0;
        lab_fight.text = Word("FightElfView_400", power);
    }

    public void SetAttr(UIGrid gri, List<PKeyValue> list, bool showNone) =>
        gri.Write([.. list.Select(line => $"{EquipFacts.AttributeName(line.key)} +{VoUtils.GetAttr(line.val, line.key)}")], showNone ? "FightElfView_500" : null);
}
