/*
 * Lists the recyclable pieces, keeps the ids of the chosen ones in selectList and shows how far
 * they would fill the bar. Opening the page or changing a setting chooses by quality through
 * SetDefaultSelect, and a click on a cell adds or removes one piece. Each of these ends in
 * ShowAward, which recomputes the bar. The collect button sends the choice, and the answer comes
 * back through DataUpdated, which plays the effects and then redraws with nothing chosen.
 */
using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Forging.Recycling;

/// <summary>Recycles common pieces into a bar that pays whenever it is full, and holds the settings of automatic recycling.</summary>
public sealed class EquipDestory_NormalView : BaseView<EquipDestory_NormalView>
{
    const uint BarSetting = 1034;
    const int LeastCells = 25, BestQuality = 5, QualityNames = 10, VipRight = 24, Percent = 100;
    const float FlightSeconds = 0.5f, RedrawSeconds = 0.1f, ShineSeconds = 1.5f;
    const string Shine = "10262", Info = "go_collectInfo/";

    /// <summary>The goods that fill the bar, how many of them, and what a full bar pays.</summary>
    readonly record struct Bar(uint Goods, uint Length, uint Reward, uint Count);
    /// <summary>
    /// Carries the page along with the piece, so that a cell can read selectList and report its
    /// click.
    /// </summary>
    readonly record struct Offer(EquipDestory_NormalView Page, PGoods? Goods);

    public override bool IsLazyUI => true;
    public override int panelID => Function.DismantlePage1;

    [Child("sv_")]                      UIScrollView sv_;
    [Child("sv_/grid_")]                UIGrid grid_;
    [Child("btn_grade")]                DropDown btn_grade;
    [Child("tog_wing")]                 UIToggle tog_wing;
    [Child("btn_auto")]                 Button btn_auto;
    [Child("btn_auto/flag")]            SceneObject autoFlag;
    [Child(Info + "temp_collect")]      ItemContainer temp_collect;
    [Child(Info + "go_effect")]         EffectSlot eff_10262;
    [Child(Info + "slider_collect")]    UISlider slider_collect;
    [Child(Info + "go_target")]         SceneObject go_target;
    [Child(Info + "lab_collectV")]      UILabel lab_collectV;
    [Child(Info + "lab_collectV_1")]    UILabel lab_collectV_1;
    [Child(Info + "lab_collectDesc")]   UILabel lab_collectDesc;
    [Child(Info + "go_award/lab_awardV")] UILabel lab_awardV;
    [Child("btn_collect")]              Button btn_collect;

    readonly List<uint> selectList = [];
    List<PGoods> offered = [];
    Bar exchangeInfo;

    static SystemSettingMode Settings => SystemSettingMode.Instance;

    /// <summary>
    /// Quality 0 has a text of its own. Others insert a name whose key is one higher: quality 3
    /// takes key 400, and 9 or more takes key 1000.
    /// </summary>
    public static string QualityUpTo(int color) => color == 0 ? Word("EquipDestory_NormalView_1400")
        : Word("EquipDestory_NormalView_1500", Word($"EquipDestory_NormalView_{Math.Min(color + 1, QualityNames)}00"));

    public override void Init()
    {
        (btn_collect.onClick, btn_auto.onClick) = (OnCollectBtnClick, OnAutoCollectBtnClick);
        btn_grade.onChange = btn_grade.onAgain = OnColorItemClick;
        tog_wing.onChange = _ => SetDefaultSelect();
        // A row with fewer than four numbers leaves exchangeInfo at its zeros, and ShowAward
        // guards its divisions against a length of 0.
        if (Misc.Row(BarSetting) is [var goods, var length, var reward, var count, ..])
            exchangeInfo = new(goods, length, reward, count);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Equip1Mode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(Settings, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        ShowCurColorDesc();
        // Fills offered, from which SetDefaultSelect then picks, so the two cannot change places.
        ShowEquipList(true);
        SetDefaultSelect();
        ShowAutoCollect();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (Equip1Mode, Equip1Mode.UPDATE_EQUIP_DESTORY): PlaySuccess(); break;
            case (GoodsMode, GoodsMode.UPDATE_EQUIP):
            // The condition belongs to this label alone: UPDATE_EQUIP redraws in any case,
            // UPDATE_GOODS only when HasLeft says so.
            case (GoodsMode, GoodsMode.UPDATE_GOODS) when Salvage.HasLeft(offered): ShowAnew(); break;
            case (SystemSettingMode, SystemSettingMode.UPDATE_AUTOCOLLECTEQUIP): ShowAutoCollect(); break;
        }
    }

    // ---- the pieces

    void ShowAnew()
    {
        // Emptied before the cells are drawn, because each cell takes its tick from selectList.
        selectList.Clear();
        ShowEquipList(true);
        ShowAward();
    }

    void ShowEquipList(bool resetScroll)
    {
        offered = GoodsMode.Instance.GetCanDestroyEquipListInBag_C4();
        ShowCells();
        if (resetScroll) sv_.ResetPosition();
    }

    /// <summary>
    /// Pads the grid with empty cells up to 25: 3 pieces give 22 empty ones, 30 pieces give none.
    /// Cell i shows offered[i], which PlaySuccess relies on.
    /// </summary>
    void ShowCells() => grid_.Fill<PieceItem, Offer>(
        [.. Enumerable.Range(0, Math.Max(LeastCells, offered.Count)).Select(i => new Offer(this, offered.ElementAtOrDefault(i)))]);

    void SetDefaultSelect()
    {
        selectList.Clear();
        // A piece is chosen if it is still in AllDic, has an equipment row and is not above the
        // set quality. Wing and star gear also needs tog_wing to be on.
        selectList.AddRange(offered.Where(piece => GoodsMode.Instance.AllDic.ContainsKey(piece.id) && piece.EquipRow is { } row
            && row.color <= Settings.CollectEquipColor
            && (tog_wing.value || row.EquipKind is not (EquipType.WingEquip or EquipType.StarEquip))).Select(piece => piece.id));
        ShowCells();
        ShowAward();
    }

    void OnItemClick(PGoods piece)
    {
        // Remove returns false for an id that is not in the list, so one line serves both ways.
        // The clicked cell redraws itself, and the grid is left as it is.
        if (!selectList.Remove(piece.id)) selectList.Add(piece.id);
        ShowAward();
    }

    // ---- what they yield

    /// <summary>Also writes what the choice yields beside the bar. A stack counts as one piece.</summary>
    ulong GetAddtionVal()
    {
        var chosen = selectList.ConvertAll(id => new PKeyValue { key = id, val = 1 });
        lab_awardV.text = Salvage.Estimate(chosen, Salvage.WingDust);
        // In single precision, as the server counts: 100 and five percent are 104.
        return (ulong)(float)(Salvage.Yield(chosen, exchangeInfo.Goods) * (VipAddtion() / (float)Percent + 1));
    }

    /// <summary>
    /// The stored value is divided by 100 in whole numbers: 500 gives 5 percent, and so does 550. A
    /// missing row or a text that is no number gives 0.
    /// </summary>
    static uint VipAddtion() => uint.TryParse(
        BaseDataMgr.instance.GetItem<SysVipDroitVo>(right => right.type == VipRight && right.vip == MeVo.instance.vip)?.value,
            out uint rate)
        ? rate / Percent : 0;

    void ShowAward()
    {
        // The bar is drawn as if the choice were already recycled: what is stored plus the gain.
        ulong gain = GetAddtionVal(), total = Equip1Mode.Instance.equipCollectV + gain;
        uint length = exchangeInfo.Length;
        (lab_collectV.text, lab_collectV_1.text) = ($"{total}/{length}", Word("EquipDestory_NormalView_1700", gain));
        btn_collect.onlyRefuses = selectList.Count == 0;
        slider_collect.value = length == 0 ? 0 : Math.Min(1, (float)total / length);
        lab_collectDesc.text = Word("EquipDestory_NormalView_1800", GoodsConst.GetGoodsName(exchangeInfo.Reward), VipAddtion());
        temp_collect.Show(exchangeInfo.Reward);
        // Counts whole bars. With length 100, total 250 and 2 goods a bar, this shows 4, while the
        // slider above stops at 1.
        temp_collect.setItemCount(length == 0 ? 0 : exchangeInfo.Count * (total / length), checkEmpty: false, forceShow: true);
    }

    // ---- the settings

    void ShowCurColorDesc()
    {
        // A script may have set a quality that the page does not offer.
        int color = (int)Math.Min(Settings.CollectEquipColor, QualityNames - 1);
        // Normally offers qualities 0 to 5. A set quality of 7 lengthens the list to 0 to 7, so
        // that the current one can still be shown.
        btn_grade.Show([.. Enumerable.Range(0, Math.Max(BestQuality, color) + 1).Select(QualityUpTo)], color);
    }

    /// <summary>For scripts: a click on the button of the qualities.</summary>
    public void OnColorSettingBtnClick(SceneObject go) => btn_grade.Turn();

    void OnColorItemClick(int color)
    {
        // SetDefaultSelect reads the quality back from Settings, so it has to be stored first.
        Settings.SetEquipCollectColor((uint)color);
        SetDefaultSelect();
    }

    /// <summary>
    /// Does not touch the flag; that follows when Settings reports UPDATE_AUTOCOLLECTEQUIP.
    /// </summary>
    void OnAutoCollectBtnClick(SceneObject go) => Settings.SetAutoCollectEquip(!Settings.AutoCollectEquip);
    void ShowAutoCollect() => autoFlag.Active = Settings.AutoCollectEquip;

    // ---- recycling

    void OnCollectBtnClick(SceneObject go) => Salvage.Confirm(
        selectList.ConvertAll(id => new PKeyValue { key = id, val = GoodsMode.Instance.GetPGoodsById(id)?.count ?? 0u }),
        pieces => Equip1Control.Instance.EquipDestroy(pieces, true));

    /// <summary>
    /// Works on offered and selectList as they stood when the request was sent, so neither may be
    /// renewed before the effects have started. Pieces scrolled out of sight get no effect.
    /// </summary>
    void PlaySuccess()
    {
        foreach (var (i, piece) in offered.Index())
            if (selectList.Contains(piece.id) && grid_.Get<UIList>()!.Entry(i) is { } cell && sv_.panel.IsVisible(cell.Get<UIWidget>()!))
                cell.Get<ItemContainer>()!.ShowDestoryItemEffect(go_target, FlightSeconds);
        // The shine starts after 0.5 seconds, when the flight ends, and the redraw follows 0.1
        // seconds later, while the shine still plays.
        WhileOpen(FlightSeconds, () =>
        {
            eff_10262.Play(Shine, ShineSeconds);
            WhileOpen(RedrawSeconds, ShowAnew);
        });
    }

    /// <summary>
    /// Checks IsOpened when the time is up, not when the wait begins, so a page closed meanwhile is
    /// not redrawn.
    /// </summary>
    void WhileOpen(float seconds, Action then) => Opening.After(seconds, () =>
    {
        if (IsOpened) then();
    });

    public override void HandleBeforeCloseView()
    {
        selectList.Clear();
        base.HandleBeforeCloseView();
    }

    sealed class PieceItem : UIEntry<Offer>
    {
        [Child("")]           ItemContainer cell;
        [Child("go_flag_bg")] SceneObject go_flag_bg;
        [Child("go_flag")]    SceneObject go_flag;
        [Child("uptips")]     SceneObject uptips;

        protected override void Show()
        {
            cell.Show(data.Goods);
            uptips.Active = Salvage.IsUpgrade(data.Goods);
            // An empty cell gets no handler, which is why OnClick may take data.Goods as not null.
            cell.onClick = data.Goods == null ? null : OnClick;
            (go_flag_bg.Active, go_flag.Active) = (data.Goods != null, data.Goods is { } piece && data.Page.selectList.Contains(piece.id));
        }

        void OnClick(SceneObject go)
        {
            data.Page.OnItemClick(data.Goods!);
            // Runs after the page has changed selectList, so the tick shows the new state.
            Show();
        }
    }
}
