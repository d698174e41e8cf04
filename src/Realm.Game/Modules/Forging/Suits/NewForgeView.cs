/*
 * Draws the forge page as a chain in which each step fills the state for the next. OnSuitBtnClick
 * sets curSuit, ShowSuilPosList fills the ring and forces one slot's toggle on, OnPosItemBtnClick
 * sets curGrade, curId and curPos, and ShowPosInfo sets nextVo and draws cost, attributes and
 * bonuses. Suit buttons and slot nodes carry their number or row id as their name, which the
 * handlers parse back. The forge button only sends a request; the page changes when ForgeMode
 * reports new levels, which runs the chain again from the ring.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Forging.Suits;

/// <summary>The forge: suits at the left, a suit's ten slots in a ring, and what the chosen slot and the suit give.</summary>
public sealed class NewForgeView : BaseView<NewForgeView>
{
    const string Pictures = "UI/Alchemy/texture/", Spark = "100360";
    const float SlideSeconds = 0.5f, SlideOfLine = 22, SlideOfHead = 153, SparkSeconds = 1;

    public override bool IsLazyUI => true;
    public override int panelID => Function.Forge;

    [Child("grid_suitBtn")]               UIGrid grid_suitBtn;
    [Child("temp_suitBtn")]               SceneObject temp_suitBtn;
    [Child("go_markRoot")]                SceneObject go_markRoot;
    [Child("go_markRoot/go_suitBtnMark")] SceneObject go_suitBtnMark;
    [Child("bg_loader")]                  UITextureLoader bg_loader;
    [Child("go_Pos")]                     SceneObject go_Pos;
    [Child("sp_pos")]                     UITextureLoader sp_pos;
    [Child("sp_pos/spark")]               EffectSlot spark;
    [Child("lab_title")]                  UILabel lab_title;
    [Child("lab_fight")]                  CountUp lab_fight;
    [Child("go_const")]                   Cost go_const;
    [Child("AddBtn")]                     Button AddBtn;
    [Child("forgeDesc")]                  UILabel forgeDesc;
    [Child("btn_forge")]                  Button btn_forge;
    [Child("btn_forge/hhhd")]             SceneObject forgeDot;
    [Child("go_none")]                    SceneObject go_none;
    [Child("btn_help")]                   Button btn_help;
    [Child("gri_baseAttr")]               AttributeList gri_baseAttr;
    [Child("lab_suitInfo_title")]         UILabel lab_suitInfo_title;
    [Child("sv_attr")]                    UIScrollView sv_attr;
    [Child("sv_attr/tab_attr")]           UITable tab_attr;
    [Child("temp_titleAttr")]             SceneObject temp_titleAttr;
    [Child("btn_attr")]                   Button btn_attr;
    [Child("go_attr")]                    SceneObject go_attr;
    [Child("go_attr/btn_close")]          Button closeTotals;
    [Child("go_attr/gri_attr")]           AttributeList gri_attr;
    [Child("go_attr/lab_noneTips")]       SceneObject lab_noneTips;

    /// <summary>
    /// A curGrade of 0 means that the chosen slot is not forged, although curId then already points
    /// at its first level. The two have to be read together.
    /// </summary>
    uint dSuit, curSuit, curPos, curGrade;
    /// <summary>The row of the chosen slot: that of its level, or the first while it is not forged.</summary>
    uint curId;
    /// <summary>What forging makes of the slot; at the top, what it is.</summary>
    SysSuit? nextVo;
    /// <summary>The bonuses that are listed, and those that were.</summary>
    List<Propetry> pList = [], oldList = [];
    /// <summary>The slide of the list, and where the list rests.</summary>
    TweenPosition? tp;
    /// <summary>
    /// Holds a meaningful place only while tp is set.
    /// </summary>
    Vector3 orgPos;

    static ForgeMode Mode => ForgeMode.Instance;

    /// <param name="suit">0 leaves the choice to the page.</param>
    public void OpenTheView(uint suit)
    {
        dSuit = suit;
        OpenView();
    }

    public override void Init()
    {
        (btn_forge.onClick, btn_help.onClick, AddBtn.onClick) = (OnForgeBtnClick, OnHelpBtnClick, OnClickAddBtn);
        (btn_attr.onClick, closeTotals.onClick) = (_ => go_attr.Active = true, _ => go_attr.Active = false);
        go_attr.ClosesOnEscape(() => go_attr.Active = false);
        // The slots share one handler, which learns from UIToggle.current which of them was
        // clicked.
        foreach (var slot in go_Pos.Children) slot.Get<UIToggle>()!.onChange = OnPosItemBtnClick;
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        go_attr.Active = false;
        ShowSuilBtns();
        ShowDefault();
    }

    public override void DataUpdated(object sender, int code)
    {
        // A refused forging changes no level, so its code needs no redraw.
        if (code != ForgeMode.UPDATE_FORGE_INFO) return;
        ShowSuitBtnHHHD();
        // This also chooses a slot anew, so after a success the choice moves on to the lowest
        // slot.
        ShowSuilPosList(curSuit);
        lab_fight.Show(Mode.GetFight(curSuit));
    }

    // ---- suits

    void ShowSuilBtns()
    {
        var titles = Mode.GetSuitTitleList();
        // The suit number is kept as the button's name; the dots, the default choice and the click
        // all read it from there.
        foreach (var (button, title) in VoUtils.GetGameObjList(grid_suitBtn, temp_suitBtn, titles.Count).Zip(titles))
        {
            (button.Name, button.GetOrAdd<Button>().onClick) = (title.suit.ToString(), OnSuitBtnClick);
            button.Write("label", title.name);
        }
        // Has to follow the naming, since it parses each button's name as a number.
        ShowSuitBtnHHHD();
    }

    void ShowSuitBtnHHHD()
    {
        foreach (var button in grid_suitBtn.Owner.Children) button.Find("hhhd")!.Active = Mode.GetSuitHHHD(uint.Parse(button.Name));
    }

    void ShowDefault()
    {
        if (dSuit == 0) Mode.GetDefaultCanForge(out dSuit, out _);
        // A suit without a button falls through to suit 0, which has no rows here: the ring
        // empties and the details are cleared.
        if (grid_suitBtn.Owner.Find(dSuit.ToString()) is { } button) OnSuitBtnClick(button);
        else ShowSuilPosList(0);
    }

    void OnSuitBtnClick(SceneObject button)
    {
        go_suitBtnMark.MarkOn(button);
        // curSuit is assigned before the call runs, because the slot chosen inside it leads to
        // SetSuitAttr, which reads curSuit.
        ShowSuilPosList(curSuit = uint.Parse(button.Name));
        lab_fight.Set(Mode.GetFight(curSuit));
        bg_loader.Load($"{Pictures}GZ_diwen0{curSuit}");
    }

    // ---- slots

    /// <summary>Chooses the first of the lowest slots, so that clicking on forges the suit evenly.</summary>
    void ShowSuilPosList(uint suit)
    {
        // Each suit has one row of grade 1 per slot, and these, in slot order, are paired with the
        // nodes. Zip stops at the shorter side, so spare nodes stay without a row and are hidden
        // below.
        var slots = go_Pos.Children.Zip(Mode.GetSuitList(suit).Where(row => row.grade == 1).OrderBy(row => row.pos),
            (node, row) => (Node: node, Pos: row.pos, Level: Mode.GetPosLvl(row.pos, suit))).ToList();
        foreach (var (i, node) in go_Pos.Children.Index()) node.Active = i < slots.Count;
        foreach (var (node, pos, level) in slots)
        {
            // An unforged slot 3 of suit 1 gets 1003, which has no row; at level 2 it gets 1023.
            // The click handler tells the two cases apart by that.
            uint id = ForgeMode.IdOf(suit, level, pos);
            node.Name = id.ToString();
            var badge = node.Find("grade")!;
            if (badge.Active = level > 0) badge.Get<UISprite>()!.SetItemIcon($"jb_{level}j");
            // The id is the slot's present state, hence true: for 1003 the material of 1013 is
            // checked.
            node.Find("go_hhhd")!.Active = Mode.CanForgeWithMat(id, true);
            node.Find("icon_pos")!.Get<UISprite>()!.grey = level == 0;
        }
        var totals = Mode.GetBaseAttr(suit);
        gri_attr.Show(totals.ConvertAll(line => ((int)line.key, (ulong)line.val, 0L)));
        lab_noneTips.Active = totals.Count == 0;
        // MinBy takes the first among equals: of levels 2, 1, 1 the second slot is chosen. The
        // names must be set by now, since the toggle's handler parses them.
        if (slots.Count > 0) slots.MinBy(slot => slot.Level).Node.Get<UIToggle>()!.ForceOn();
        else ShowPosInfo(curId = 0, false);
    }

    void OnPosItemBtnClick(bool on)
    {
        // The toggle that goes off reports too, and only the one that goes on may set the choice.
        if (!on || !uint.TryParse(UIToggle.current!.Owner.Name, out uint id)) return;
        curGrade = ForgeMode.Row(id)?.grade ?? 0;
        // 1003 has no row and becomes 1013, the first level; a forged 1023 stays as it is.
        curId = curGrade == 0 ? id + ForgeMode.LevelStep : id;
        curPos = ForgeMode.Row(curId)?.pos ?? 0;
        // For an unforged slot curId is already the target; for a forged one the target is a level
        // further, which the flag tells.
        ShowPosInfo(curId, Mode.CanForgeWithMat(curId, curGrade != 0));
    }

    /// <summary>
    /// pos takes a row id, not a slot number; 0 clears the page.
    /// </summary>
    void ShowPosInfo(uint pos, bool matEng)
    {
        var row = ForgeMode.Row(pos);
        // The level to forge: the first one for an unforged slot, else the one after row. Null at
        // the top or without a row, and then cost and button are hidden.
        var next = curGrade == 0 ? row : ForgeMode.Row(pos + ForgeMode.LevelStep);
        nextVo = next ?? row;
        go_const.Owner.Active = AddBtn.Owner.Active = btn_forge.Owner.Active = forgeDesc.Owner.Active = next != null;
        (go_none.Active, forgeDot.Active) = (next == null && row != null, matEng);
        // Names the level to be reached, or at the top the one that is held.
        lab_title.text = nextVo == null ? ""
            : Word(next != null ? "NewForgeView_100" : "NewForgeView_200", nextVo.grade, nextVo.name,
                GoodsConst.GetEquipPosName((int)curPos));
        if (next != null) ShowConst(next);
        if (row != null) sp_pos.Load($"{Pictures}YM_{curPos}");
        ShowBaseAttr(row);
        SetSuitAttr(row);
    }

    void ShowConst(SysSuit cfg)
    {
        go_const.Show(cfg.goods1, cfg.goodsnum1);
        forgeDesc.text = curGrade == 0 ? "" : Mode.GetSuitPosDesc(cfg.id);
    }

    /// <summary>A slot that is not forged yet shows its first level, and all of it as the gain.</summary>
    void ShowBaseAttr(SysSuit? cfg)
    {
        // For an unforged slot this is the second level, and it matters only by being there; its
        // values are not compared.
        var next = cfg == null ? null : ForgeMode.Row(cfg.id + ForgeMode.LevelStep);
        List<(int, ulong, long)> lines = [];
        foreach (var (i, pair) in (cfg?.attribute ?? []).Index())
        {
            // Entries with attribute 0 or without a value are left out.
            if (pair is not [not 0 and var attribute, var value, ..]) continue;
            // Values are compared by index, so both levels must list their attributes in the same
            // order: 100 now and 130 next give 30. The subtraction is done in long, so a lower
            // next value gives a negative gain instead of wrapping.
            long gain = next == null ? 0 : !Mode.HasPosOpend(cfg!.id) ? value
                : next.attribute.ElementAtOrDefault(i) is [_, var then, ..] ? (long)then - value : 0;
            lines.Add(((int)attribute, value, gain));
        }
        gri_baseAttr.Show(lines);
    }

    // ---- the suit's bonuses

    void SetSuitAttr(SysSuit? vo)
    {
        lab_suitInfo_title.text = vo == null ? "" : Word("NewForgeView_300", vo.name, Mode.GetSuitPosOpendNum(vo));
        var counts = Mode.GetSuitNum(curSuit);
        // A slide still running is ended first, so that the new list is built at its resting
        // place.
        EndSlide();
        // Each bonus appears once: as the row that the counts have reached, or else as its base
        // row in the dull colours. Bonuses without attributes are dropped. The list stays in
        // pList, where AttrMove picks it up.
        ShowSttr(pList = [.. (vo == null ? [] : SuitCounts.BaseRows(vo.suit))
            .Select(tier => SuitCounts.Reached(counts, tier) is { } reached ? new Propetry(reached, true) : new(tier, false))
            .Where(tier => EquipFacts.Pairs(tier.attvo.attribute).Any())]);
        sv_attr.ResetPosition();
    }

    void ShowSttr(List<Propetry> list)
    {
        foreach (var (block, (row, opend)) in VoUtils.GetGameObjList(tab_attr.Owner, temp_titleAttr, list.Count).Zip(list))
        {
            block.Write("lab_title", (opend ? "[c=gold]" : "[c=steel]") + Word("NewForgeView_400", row.num, row.grade));
            ShowSubAttr(block.Find("grid_attr")!.Get<UIGrid>()!, [.. EquipFacts.Pairs(row.attribute)], opend);
        }
        // Comes last, because the height of a block depends on the lines just put into it.
        tab_attr.Reposition();
    }

    /// <summary>For scripts, before <see cref="AttrMove"/>: the bonuses stay in view as the old ones, and no new ones wait.</summary>
    public void ShowAttr(SysSuit? cfg, bool restSV)
    {
        if (restSV) sv_attr.ResetPosition();
        (oldList, pList) = (pList, []);
        ShowSttr(oldList);
    }

    /// <summary>For scripts: the bonuses slide out and are listed anew, while a spark flies from the button into the slot.</summary>
    public void AttrMove(int attrNum)
    {
        // Without this a second call during a slide would take the moving position for the resting
        // one.
        EndSlide();
        (orgPos, sv_attr.Enabled) = (tab_attr.Owner.LocalPosition, false);
        // Four lines move the list by 22 × 4 + 153 = 241.
        tp = TweenPosition.Begin(tab_attr.Owner, SlideSeconds, orgPos + new Vector3(0, SlideOfLine * attrNum + SlideOfHead, 0));
        tp.onFinished.AddOnce(() =>
        {
            // Puts the list back before it is filled again; pList is read only now, so it shows
            // what was set during the slide.
            EndSlide();
            ShowSttr(pList);
            sv_attr.ResetPosition();
        });
        spark.Owner.Position = btn_forge.Owner.Position;
        spark.Play(Spark, SparkSeconds);
        // The spark is a child of sp_pos, so local zero is the place of the slot's picture.
        TweenPosition.Begin(spark.Owner, SparkSeconds, Vector3.Zero);
    }

    /// <summary>
    /// Does nothing when no slide is running, so it can be called at any time. Otherwise it stops
    /// the tween, restores the position and lets the list scroll again.
    /// </summary>
    void EndSlide()
    {
        if (tp == null) return;
        (tp.Enabled, tab_attr.Owner.LocalPosition, sv_attr.Enabled) = (false, orgPos, true);
        tp = null;
    }

    static void ShowSubAttr(UIGrid grid, List<uint[]> list, bool opend)
    {
        foreach (var (line, pair) in VoUtils.GetGameObjList(grid, list.Count)!.Zip(list))
        {
            line.Write("lab_k", (opend ? "[c=white]" : "[c=steel]") + EquipFacts.AttributeName(pair[0]));
            line.Write("lab_v", (opend ? "[c=good]+" : "[c=steel]+") + VoUtils.GetAttr(pair[1], pair[0]));
        }
    }

    /// <param name="opend">Enough slots have reached it.</param>
    readonly record struct Propetry(SysSuitAttVo attvo, bool opend);

    // ---- buttons

    void OnForgeBtnClick(SceneObject go)
    {
        if (ForgeMode.Row(curId) is not { } row) return;
        // The first material that falls short opens the guide for it, and no request goes out. An
        // unused second or third material needs 0 and passes. A row without a first material skips
        // the check.
        if (nextVo is { goods1: not 0, goodsnum1: not 0 } next)
            foreach (var (goods, need) in
                new[] { (next.goods1, next.goodsnum1), (next.goods2, next.goodsnum2), (next.goods3, next.goodsnum3) })
            {
                if (GoodsMode.Instance.getGoodsCountInBag(goods) >= need) continue;
                GoodsGuideToGetView.Instance.OpenTheView(goods);
                return;
            }
        // Only slot and suit are sent, not the level.
        ForgeControl.Instance.Request_14_49((byte)row.pos, (byte)row.suit);
    }

    void OnClickAddBtn(SceneObject go)
    {
        if (nextVo is { goods1: not 0, goodsnum1: not 0 }) GoodsGuideToGetView.Instance.OpenTheView(nextVo.goods1);
    }

    void OnHelpBtnClick(SceneObject go) => RulesView.instance.ShowWindow(panelID);

    public override void HandleBeforeCloseView()
    {
        // Closing in mid-slide would otherwise leave the list displaced and unable to scroll at
        // the next opening.
        EndSlide();
        go_suitBtnMark.ParkAt(go_markRoot);
        (nextVo, curId, curPos, curSuit) = (null, 0, 0, 0);
        base.HandleBeforeCloseView();
    }
}
