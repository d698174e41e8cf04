/*
 * Feeds chosen pieces from the bag to one of five places and previews the level they would bring.
 * UpdateInfo loads the rows for the current place into curVo and nextVo, and UpdateMaterial
 * derives showExp, the bars and the preview from them and from sellectList, so it has to run
 * second. Taps and the choose-all button change sellectList after asking Forbids. Strengthen sends
 * the ids, and UPDATE_STRENGTHEN then clears the choice and redraws the page.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>Plain pieces give a place experience. The level belongs to the place, whatever is worn there.</summary>
public sealed class FightElfStrengthenView : FightElfPage<FightElfStrengthenView>
{
    const int Places = 5, LeastCells = 18, Fine = 5, Band = 10;
    const string Success = "10015";

    [Child("btn_all")]                       Button btn_all;
    [Child("sellect/scrollview/grid_select")] UIGrid grid_select;
    [Child("btn_alchemy")]                   Button btn_alchemy;
    [Child("sp_icon")]                       UISprite sp_icon;
    [Child("sp_icon/name")]                  UILabel lab_name;
    [Child("sp_icon/lab_now")]               UILabel lab_now;
    [Child("sp_icon/lab_next")]              UILabel lab_next;
    [Child("btn_rule")]                      Button btn_rule;
    [Child("slider")]                        UISlider slider;
    [Child("show")]                          UISlider sli_show;
    [Child("exp")]                           UILabel lab_exp;
    [Child("scrollview/scrollview")]         SceneObject ring;
    [Child("btn_left")]                      Button btn_left;
    [Child("btn_right")]                     Button btn_right;
    [Child("baseAttr")]                      AttributeList gri_attr;
    [Child("effect")]                        EffectSlot m_effect;

    /// <summary>
    /// The pieces chosen to be used up, compared by id; equipList below holds what the bag
    /// currently lists, chosen or not.
    /// </summary>
    readonly List<PGoods> sellectList = [];
    List<PGoods> equipList = [];
    PieceBag bag = null!;
    Carousel scrollview = null!;
    SysSoulEnhance? curVo, nextVo;
    /// <summary>What the place has, and what the chosen pieces add; 0 at the highest level.</summary>
    ulong showExp;

    uint curPos => scrollview.Current;
    /// <summary>
    /// A place without data counts as level 0 with no experience.
    /// </summary>
    uint Level => Elf.GetEquipPosVo(curPos)?.stren ?? 0u;
    uint Stored => Elf.GetEquipPosVo(curPos)?.strenExp ?? 0;

    /// <summary>
    /// Level 0 has no row. Null for the level above the current one is how the rest of the code
    /// recognises the top.
    /// </summary>
    static SysSoulEnhance? RowOf(uint level, uint place) => level == 0 ? null : BaseDataMgr.instance.GetDataById<SysSoulEnhance>(level, place);
    static uint ExpOf(PGoods piece) => ElfGoods.Yield(piece);

    public override void Init()
    {
        bag = new(gameObject!, "bag/scrollview", UpdateBag);
        // Turning to another place drops the choice, since UdpateExchangeInfo clears it.
        scrollview = Carousel.On(ring, _ => UdpateExchangeInfo());
        (btn_left.onClick, btn_right.onClick) = (_ => scrollview.Turn(-1), _ => scrollview.Turn(1));
        btn_all.onClick = OneKeyOnClick;
        btn_alchemy.onClick = _ => Strengthen();
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Function.FightElfStrengthenEntry2);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(FightElfMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // Starts at the first open place: with 3 and 5 open that is 3. FirstOrDefault gives 0 when
        // none is open, and Max turns that into place 1.
        scrollview.Show((uint)Math.Max(1, Enumerable.Range(1, Places).FirstOrDefault(Elf.IsOpen)));
        sellectList.Clear();
        UpdateInfo();
        bag.Open();
        UpdateMaterial();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is GoodsMode)
        {
            if (code != GoodsMode.UPDATE_GOODS) return;
            // Comes before the two updates, as both read the chosen list.
            GoodsMode.Instance.ForgetGone(sellectList);
            UpdateBag();
            UpdateMaterial();
        }
        else if (code == FightElfMode.UPDATE_STRENGTHEN)
        {
            bag.ToStart();
            UdpateExchangeInfo();
            m_effect.Play(Success, 1);
        }
        else if (code == FightElfMode.UPDATE_INFO) UdpateExchangeInfo();
    }

    public override void HandleBeforeCloseView()
    {
        sellectList.Clear();
        base.HandleBeforeCloseView();
    }

    public override void OnReturn() => btn_alchemy.PressByKey();

    // ---- the place

    void UdpateExchangeInfo()
    {
        // The choice was made for the former place or level, so it is emptied before anything is
        // computed from it.
        sellectList.Clear();
        UpdateInfo();
        UpdateMaterial();
        UpdateBag();
    }

    void UpdateInfo()
    {
        (curVo, nextVo) = (RowOf(Level, curPos), RowOf(Level + 1, curPos));
        (sp_icon.spriteName, lab_name.text) = ("zl_icon_" + curPos, VoUtils.GetElfEquipPosName((int)curPos));
        lab_now.text = Word("FightElf.Level", Level);
        // The stored experience alone: 30 of 120 fills a quarter. At the top the bar is full.
        slider.value = nextVo == null ? 1 : (float)Stored / nextVo.up;
    }

    /// <summary>The level to which so much experience leads, and the row above it; none at the top.</summary>
    /// <param name="needsMore">A level is only passed by more than it takes: that is how the gates count, but not the preview.</param>
    (uint Level, SysSoulEnhance? Next) Reach(ulong exp, bool needsMore)
    {
        uint level = Level;
        var next = nextVo;
        // Say level 4 needs 100 for level 5 and 150 more for level 6. With 250, the preview
        // reaches 6, while the gate count stops at 5, because the 150 left over only equal what
        // level 6 takes.
        while (next != null && (exp > next.up || !needsMore && exp == next.up))
        {
            exp = exp.Less(next.up);
            // Raises the level first and then fetches the row above it: from level 4 to 5, with
            // the row of 6. A missing row ends the loop at the top.
            next = RowOf(++level + 1, curPos);
        }
        return (level, next);
    }

    // ---- the chosen pieces

    void UpdateBag()
    {
        // Takes colours below 5 that pass the bag's own filter; a piece without a row fails the
        // pattern and is left out.
        equipList = GoodsMode.Instance.GetElfEquipListInBag(false).FindAll(piece => piece.EquipRow is { color: < Fine } && bag.Lists(piece));
        bag.Show(equipList.ConvertAll(piece => new BagPiece(piece, IsChosen(piece), Tap: one => ItemOnClick(one, true))));
    }

    bool IsChosen(PGoods piece) => sellectList.Exists(chosen => chosen.id == piece.id);

    void ItemOnClick(PGoods goods, bool isPutOn)
    {
        // Tapping a chosen piece in the bag changes nothing; it is taken back by tapping it among
        // the chosen ones.
        if (isPutOn && IsChosen(goods)) return;
        if (!isPutOn) sellectList.RemoveAll(chosen => chosen.id == goods.id);
        else if (Forbids(showExp, "FightElfStrengthenView_600", "FightElfStrengthenView_900", "FightElfStrengthenView_700") is { } why)
        {
            MessageManager.Show(why);
            return;
        }
        else sellectList.Add(goods);
        // The bag is rebuilt for its marks, and UpdateMaterial renews showExp, which the check at
        // the next tap relies on.
        UpdateBag();
        UpdateMaterial();
    }

    /// <summary>Why no further piece may be chosen; null when one may. The last one may lead beyond a gate.</summary>
    /// <param name="beyondTop">Without a text it is empty: what was chosen says enough.</param>
    string? Forbids(ulong exp, string atTop, string? beyondTop, string gate)
    {
        if (nextVo == null) return Word(atTop);
        // Judges the experience gathered so far, without the piece in question.
        var (level, next) = Reach(exp, needsMore: true);
        // The gate text names the full tens below the level: 27 / 10 * 10 is 20.
        return next == null ? beyondTop == null ? "" : Word(beyondTop) : Elf.CheckCanStrengenth(level) ? null : Word(gate, level / Band * Band);
    }

    void OneKeyOnClick(SceneObject go)
    {
        // A running copy, because showExp itself is renewed only by UpdateMaterial after the loop.
        ulong exp = showExp;
        foreach (var piece in bag.InView(equipList))
        {
            if (IsChosen(piece)) continue;
            // Asked again before each piece, so choosing stops as soon as the pieces taken so far
            // pass a gate or the top. An empty answer ends the loop without a message.
            if (Forbids(exp, "FightElfStrengthenView_200", null, "FightElfStrengthenView_400") is { } why)
            {
                // Later pieces wait for the same as the first.
                if (why.Length > 0 && (nextVo == null || piece == equipList[0])) MessageManager.Show(why);
                break;
            }
            sellectList.Add(piece);
            exp += ExpOf(piece);
        }
        UpdateBag();
        UpdateMaterial();
    }

    void UpdateMaterial()
    {
        // Empty cells fill the grid up to 18: 5 chosen pieces leave 13, and from 18 on none are
        // added.
        grid_select.Fill<PieceCell, BagPiece>([.. sellectList.Select(piece => new BagPiece(piece, Tap: one => ItemOnClick(one, false))),
            .. Enumerable.Repeat(default(BagPiece), Math.Max(0, LeastCells - sellectList.Count))]);
        // Summed as long, since Sum has no overload for unsigned numbers.
        ulong gain = (ulong)sellectList.Sum(piece => (long)ExpOf(piece));
        btn_alchemy.onlyRefuses = sellectList.Count == 0;
        showExp = nextVo == null ? 0 : Stored + gain;
        // Experience for more than one level would overfill the bar, so it is capped at 1.
        sli_show.value = nextVo == null ? 1 : Math.Min(1, (float)showExp / nextVo.up);
        lab_exp.text = nextVo == null ? Word("FightElf.Top") : $"{Stored}{(gain > 0 ? $" [c=good]+{gain}[-]" : "")} / {nextVo.up}";
        // Too little for a level still shows what that level would bring.
        uint reached = nextVo == null ? Level : Math.Max(Level + 1, Reach(showExp, needsMore: false).Level);
        // If level 5 takes 100, a place at level 4 with 40 shows 5, although Reach still answers
        // 4.
        lab_next.text = Word("FightElf.Level", reached);
        // At the top reached equals Level, so both arguments stand for the same row and no gain is
        // shown.
        UdpateAttr(curVo, RowOf(reached, curPos));
    }

    /// <summary>At level 0 there is nothing yet, and all is gain.</summary>
    void UdpateAttr(SysSoulEnhance? vo, SysSoulEnhance? nextVo) =>
        gri_attr.Show(vo?.attribute ?? nextVo?.attribute.Select(static row => new[] { row[0], 0u }), nextVo == vo ? null : nextVo?.attribute);

    void Strengthen()
    {
        // Only ids are sent, and the choice stays as it is until UPDATE_STRENGTHEN or a change of
        // the bag arrives.
        if (sellectList.Count == 0) MessageManager.Show(Word("FightElfStrengthenView_100"));
        else FightElfControl.Instance.Send_14_60((byte)curPos, sellectList.ConvertAll(piece => piece.id));
    }
}
