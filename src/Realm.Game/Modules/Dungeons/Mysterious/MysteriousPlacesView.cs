/*
 * Shows the next floor to climb and lets the player enter it, or the page for a finished tower.
 * Show reads the floor from MysteriousPlacesMode and caches isMax, nextCfg and nextMapVo;
 * SetMagicValue and the click handlers work from these, so Show has to run first. Layer and time
 * updates of the mode redraw the window, and Update moves the bar of the magic period on. The
 * challenge button goes through OnGuardedClick, which either enters the floor or first puts up a
 * warning. The ranking is a sub view that lives in this layout.
 */
namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>The next floor of the mysterious places: its guardian, its prize, and the title that lies ahead.</summary>
public sealed class MysteriousPlacesView : BaseView<MysteriousPlacesView>
{
    const uint LastFloorWithWarning = 1122, ModelHp = 100000;
    const int Promotions = 406;
    const byte Ranking = 1;

    public override string url => "UI/MysteriousPlaces/MysteriousPlacesView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.MysteriousPlaces;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("btn_rule")]                                      Button btn_rule;
    [Child("go_towerRoot/go_can")]                           SceneObject go_can;
    [Child("go_towerRoot/go_can/lab_curFloor")]              UILabel lab_curFloor;
    [Child("go_towerRoot/go_can/lab_guardian")]              UILabel lab_guardian;
    [Child("go_towerRoot/go_can/go_modelRoot/tex_taizi")]    UIWidget pedestal;
    [Child("go_towerRoot/go_can/go_modelRoot/go_pos")]       SceneObject go_pos;
    [Child("go_towerRoot/go_can/go_modelRoot/spin_")]        UIDragRotate spin_;
    [Child("go_towerRoot/go_can/go_award/temp_goods")]       SceneObject temp_goods;
    [Child("go_towerRoot/go_can/go_award/list/grid_award")]  UIGrid grid_award;
    [Child("go_towerRoot/go_can/go_next")]                   SceneObject go_next;
    [Child("go_towerRoot/go_can/go_next/sp_nextTitle")]      UISprite sp_nextTitle;
    [Child("go_towerRoot/go_can/go_next/lab_nextCondition")] UILabel lab_nextCondition;
    [Child("go_towerRoot/go_can/lab_fight")]                 UILabel lab_fight;
    [Child("go_towerRoot/go_can/btn_rank")]                  Button btn_rank;
    [Child("go_towerRoot/go_can/btn_title")]                 Button btn_title;
    [Child("go_towerRoot/go_can/btn_challenge")]             Button btn_challenge;
    [Child("go_towerRoot/go_max")]                           SceneObject go_max;
    [Child("go_towerRoot/slider")]                           UISlider slider;
    [Child("go_towerRoot/slider/tips")]                      UILabel sliderTips;
    [Child("go_tips")]                                       SceneObject go_tips;
    [Child("go_tips/tips")]                                  UILabel warning;
    [Child("go_tips/btn_go")]                                Button btn_go;
    [Child("go_tips/btn_return")]                            Button btn_return;
    [Child("go_tips/btn_rankClose")]                         Button btn_hideTips;
    [Child("temp_RankView")]                                 SceneObject temp_RankView;

    readonly SecondBeat time = new(byRealTime: false);
    byte subView;
    SysMysteriousPlace? nextCfg;
    SysMapVo? nextMapVo;
    bool isMax;
    /// <summary>The magic period is over.</summary>
    bool over;
    /// <summary>
    /// Owned by this window: ShowGuardian makes it and RemoveGuardian disposes of it.
    /// </summary>
    MonsterDisplay? m_Model;

    static MysteriousPlacesMode Tower => MysteriousPlacesMode.Instance;
    /// <summary>
    /// False while there is no next map, since a comparison with null is false.
    /// </summary>
    bool IsTooWeak => (long)MeVo.instance.FightPoint < nextMapVo?.fight_capacity;

    public override void OpenView()
    {
        // Both ways of opening pass here, so each opening asks for the period anew. The answer
        // comes later as UPDATE_TIME.
        MysteriousPlacesControl.Instance.Send_8_84();
        base.OpenView();
    }

    public override void OpenView(object? subView)
    {
        // The page may come as a number or as text. 1 or "1" opens the ranking; null, other text
        // or a number beyond a byte gives 0, which opens no page.
        this.subView = byte.TryParse(subView?.ToString(), out byte page) ? page : default;
        OpenView();
    }

    public override void Init()
    {
        // The ranking names no bundle of its own, so it is handed a node of this layout, which
        // stays hidden until it is opened.
        MysteriousPlacesRankView.Instance.gameObject = temp_RankView;
        SetSubViewInfo(MysteriousPlacesRankView.Instance, UISubViewGroupType.None);
        temp_RankView.Active = false;
        grid_award.arrangement = GridArrangement.HorizontalCentered;
        (btn_rank.onClick, btn_title.onClick) = (OnRankBtnClick, OnTitleBtnClick);
        (btn_challenge.onClick, btn_go.onClick, btn_return.onClick) = (OnGuardedClick, OnChanllengeBtnClick, OnStrongerClick);
        btn_hideTips.onClick = _ => HideWarning();
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
        go_tips.ClosesOnEscape(HideWarning);
    }

    public override void RegisterUpdateHandler() => Listen(Tower, DataUpdated);

    public override void HandleAfterOpenView()
    {
        if (RoleDecorateView.Instance.IsOpened) RoleDecorateView.Instance.CloseView();
        // Comes before SetMagicValue, which reads the isMax and nextMapVo that are set in here.
        Show();
        if (subView == Ranking) OnRankBtnClick(null);
        SetMagicValue();
        HideWarning();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == MysteriousPlacesMode.UPDATE_LAYER) Show();
        // A new layer changes the next map and perhaps isMax, so the bar and the required strength
        // are redrawn as well. The rank list touches neither.
        if (code != MysteriousPlacesMode.UPDATE_RANK) SetMagicValue();
    }

    public override void Update()
    {
        if (!over && time.IsDue()) SetMagicValue();
    }

    // ---- drawing

    public void Show()
    {
        (isMax, nextCfg) = (Tower.IsMaxFloor(), Tower.GetNextFloorCfg());
        nextMapVo = nextCfg == null ? null : BaseDataMgr.instance.GetMapVo(nextCfg.id);
        // Just one of the two pages is visible. The page of the finished tower also stands in when
        // no row follows the current layer.
        go_max.Active = !(go_can.Active = !isMax && nextCfg != null);
        if (nextCfg == null) return;
        lab_curFloor.text = Word("MysteriousPlacesView_900", Tower.NumberOf(nextCfg.id));
        GoodsCells.Fill(grid_award, temp_goods, GoodsCells.Of(nextCfg.prize));
        ShowGuardian(nextCfg);

        var title = Tower.GetNextTitleCfg();
        go_next.Active = title != null;
        if (title == null) return;
        // The title belongs to the first floor above the current layer whose getnew is 1. With 7
        // floors cleared and that floor the tenth, the text below is given 10, 7 and 10.
        int number = Tower.NumberOf(title.id);
        lab_nextCondition.text = Word("MysteriousPlacesView_1000", number, Tower.FloorsCleared, number);
        FloorParts.ShowTitle(sp_nextTitle, title.title_id);
    }

    void ShowGuardian(SysMysteriousPlace floor)
    {
        // Show runs again with each new layer; without this the earlier model would stay on the
        // stand beside the new one.
        RemoveGuardian();
        var guardian = new MonsterVo { monsterId = floor.model, Type = DisplayType.MONSTER, Name = "monster", CurHp = ModelHp };
        lab_guardian.text = guardian.SysMonsterVO?.name ?? "";
        // The four numbers are read in the order scale, tilt, angle, roll. With fewer of them, or
        // with an unknown monster, the stand stays empty, though a known monster still has its
        // name shown.
        if (guardian.SysMonsterVO == null || floor.angle is not [var scale, var tilt, var angle, var roll, ..]) return;
        m_Model = DisplayCreater.CreateMonster(guardian);
        m_Model?.AddToUINode(go_pos, Vector3.Zero, scale, (int)angle, -1, spin_, (int)tilt, (int)roll, pedestal);
    }

    void RemoveGuardian()
    {
        // Does nothing when there is no model, so redrawing and closing can both call it freely.
        m_Model?.Dispose();
        m_Model = null;
    }

    public void SetMagicValue()
    {
        // On a finished tower ShowMagic is not even asked; the next line hides the bar instead.
        over = isMax || !FloorParts.ShowMagic(slider, sliderTips, Word("MysteriousPlacesView_700"));
        slider.Owner.Active = !over;
        // The required strength shows only outside the magic period, in red when the hero falls
        // short of it and in green otherwise. During the period the bar takes its place.
        lab_fight.text = !over || nextMapVo == null ? ""
            : Word("MysteriousPlacesView_500") + (IsTooWeak ? "[ff2626]" : "[00c12a]") + CommonPart.Amount((ulong)nextMapVo.fight_capacity);
    }

    // ---- clicks

    /// <summary>Outside the magic period, the weak are warned before the first floors, but not of one that does not let them in yet.</summary>
    void OnGuardedClick(SceneObject go)
    {
        uint last = Misc.Num(LastFloorWithWarning);
        // All the conditions must hold for the warning to appear. A missing map makes the
        // comparisons of strength and level false, and the click then goes straight on to the
        // challenge.
        if (over && nextCfg != null && Tower.NumberOf(nextCfg.id) <= last && IsTooWeak && MeVo.instance.Level >= nextMapVo?.lvl)
            (go_tips.Active, warning.text) = (true, Word("MysteriousPlacesView_600", last));
        else OnChanllengeBtnClick(go);
    }

    void OnChanllengeBtnClick(SceneObject go)
    {
        // The button of the warning leads here too, past the checks of OnGuardedClick. The floor
        // is looked up afresh, and nothing happens during a change of scene or when no floor
        // follows.
        if (!MapMode.Instance.IsChangingScene && Tower.GetNextFloorCfg() is { } floor) FloorParts.Enter(floor);
    }

    void HideWarning() => go_tips.Active = false;

    void OnStrongerClick(SceneObject go)
    {
        // Closing comes first; in the other order the new window would be closed along with the
        // rest.
        ViewManager.CloseAllView();
        SuggestStrongerView.Instance.OpenView();
    }

    void OnRankBtnClick(SceneObject? go)
    {
        // The guardian is hidden while the ranking is open. OnRankViewClose, handed over as the
        // callback, brings it back.
        go_pos.Active = false;
        MysteriousPlacesRankView.Instance.OpenView(OnRankViewClose);
    }

    void OnRankViewClose() => go_pos.Active = true;

    void OnTitleBtnClick(SceneObject go)
    {
        // While the function is still locked, a message says so and this window stays open.
        if (!OpenLevelLimitManager.CheckOpenState(Promotions))
        {
            MessageManager.Show(Word("MysteriousPlacesView_800"));
            return;
        }
        RoleView.Instance.OpenRoleTitleView();
        CloseView();
    }

    public override void OnReturn()
    {
        // The key stands for the challenge button, so it takes the same path with the same
        // warning. On the finished page it does nothing.
        if (go_can.Active) btn_challenge.PressByKey();
    }

    /// <summary>
    /// Resets what the instance would carry into its next opening. A plain OpenView does not set
    /// subView, so a page left at 1 would bring up the ranking again.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (subView, over, slider.Owner.Active) = (0, false, false);
        base.HandleBeforeCloseView();
        RemoveGuardian();
    }
}
