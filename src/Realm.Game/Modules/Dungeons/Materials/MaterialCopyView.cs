/*
 * Lists the levels of one material type and turns a single button, btn_go, into whichever of three
 * actions the chosen level allows. CreateLevels builds the items and picks one; its handler,
 * UpdateMapInfo, stores the choice and assigns m_curInfo, whose setter calls CurMapState to
 * redraw. News from the model comes through UpdateData and takes the same path by assigning
 * m_curInfo again. An automatic fight or a paid sweep first fills a bar in Update, and OnAutoEnter
 * sends the request when it is full or the window closes.
 */
namespace Realm.Game.Modules.Dungeons.Materials;

/// <summary>The levels of a material dungeon. One that is new is entered; one that is passed is fought for the player, then swept.</summary>
public sealed class MaterialCopyView : MaterialWindow<MaterialCopyView>
{
    const uint SweepSteps = 1076;
    const byte AutoChallenge = 1, PaidSweep = 2;
    const int NoCooldown = -1, RewardWidth = 105, MultipleShift = 30, Spring = 8;
    const float BarsASecond = 1.5f;

    public override string url => "UI/Copy/MaterialCopyView.assetbundle";
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;
    public override int panelID => Function.MaterialDungeon;

    [Child("title")]                     UILabel title;
    [Child("icon")]                      UISprite sign;
    [Child("picture")]                   UITextureLoader picture;
    [Child("name")]                      UILabel name;
    [Child("desc")]                      UILabel desc;
    [Child("layer")]                     UILabel layer;
    [Child("btn_rule")]                  Button btn_rule;
    [Child("lvlTog")]                    UIScrollView levelRow;
    [Child("lvlTog/grid")]               UIGrid levelGrid;
    [Child("drop_list/desc")]            UILabel rewardCaption;
    [Child("drop_list/scrollview/grid")] UIGrid rewardGrid;
    [Child("drop_list/multiple")]        UILabel multiple;
    [Child("enter_num/Label")]           UILabel countCaption;
    [Child("enter_num/score_need")]      UILabel count;
    [Child("cost_num")]                  SceneObject cost;
    [Child("cost_num/score_need")]       UILabel price;
    [Child("wait")]                      SceneObject timeCaption;
    [Child("time")]                      UILabel time;
    [Child("autoChallenge")]             SceneObject progress;
    [Child("autoChallenge/slider/for")]  UISprite progressFill;
    [Child("btn_go")]                    Button btn_go;
    [Child("btn_hookHelper")]            Button btn_hookHelper;

    readonly SecondBeat timer = new(byRealTime: false);
    MaterialCopyItem? CurMaterialCopyItem;
    bool IsPalying;
    byte EnterType = AutoChallenge;
    /// <summary>The level for which the bar began to fill: another may be chosen meanwhile.</summary>
    uint playedMap;
    /// <summary>Sweeps that are left, and when the next may be made.</summary>
    int times, cd = NoCooldown;

    /// <summary>
    /// Assigning redraws even when the object is the same one. The item and m_curMapId must be set
    /// first, since CurMapState reads both.
    /// </summary>
    public PDungeonMapInfo? m_curInfo
    {
        get;
        set
        {
            field = value;
            CurMapState();
        }
    }

    /// <summary>[unused, how many times the reward, price] of the next sweep.</summary>
    uint[] NextSweep => BaseDataMgr.instance.GetDataById<SysMiscClient>(SweepSteps)?.num is [_, ..] steps
        && steps[Math.Min(m_curInfo!.mopUpTimes, steps.Length - 1)] is [_, _, _, ..] step ? step : [0, 1, 0];

    /// <param name="type">The function of a material.</param>
    public void OpenView(int type)
    {
        if (type == Function.MaterialDungeon) m_curMaterialType = MaterialType.ZuoQi;
        else if (type == Function.WingMaterialDungeon) m_curMaterialType = MaterialType.YuLing;
        OpenView();
    }

    public override void Init()
    {
        (btn_rule.onClick, btn_hookHelper.onClick) = (OnRuleBtnClick, OnHookHelperBtnClick);
        if (m_curMaterialType == MaterialType.YuLing) (title.text, sign.spriteName) = (Word("MaterialCopyView.Wings"), "icon_wing");
        picture.Load($"UI/Copy/texture/material_{(int)m_curMaterialType}");
        CreateLevels();
    }

    public override void HandleAfterOpenView()
    {
        if (RoleDecorateView.Instance.IsOpened) RoleDecorateView.Instance.CloseView();
        CopyPointMode.Instance.ApplyCopyInfo(0);
        btn_hookHelper.Owner.Active = false;
    }

    public override void UpdateData(object sender, int code, object? param)
    {
        var model = MaterialCopyModel.Instance;
        if (m_curMapId is not { } level) return;
        if (code == MaterialCopyModel.UpdateSaoDang) m_curInfo = model.GetSysDungeonMaterial(level.map);
        else if (code == MaterialCopyModel.UpdateMaterial) m_curInfo = model.GetMapInfoByID(level.type);
        else if (param is DungeonBuyEnterCountMsg_8_63 bought) m_curInfo = model.GetMapInfoByID(bought.group);
    }

    public override void Update()
    {
        if (IsPalying && (progressFill.fillAmount += Platform.Clocks.Delta * Main.frameGap * BarsASecond) >= 1) OnAutoEnter();
        if (cd < 1 || !timer.IsDue()) return;
        // The deadline second itself still counts as waiting and shows zero; the sweep opens on
        // the first beat after it.
        if (cd >= ServerTime.Instance.Timestamp) ShowCooldown();
        else
        {
            cd = NoCooldown;
            // Clears the deadline in the model's own group. Without this CurMapState would find it
            // again through OfferSweep and start the wait anew.
            m_curInfo?.mopUpCd = 0;
            CurMapState();
        }
    }

    public override void OnReturn() => btn_go.PressByKey();

    public override void HandleBeforeCloseView()
    {
        // A bar that is still filling counts as ordered: its fight is sent at closing rather than
        // lost.
        OnAutoEnter();
        base.HandleBeforeCloseView();
    }

    // ---- drawing

    void CreateLevels()
    {
        var levels = Levels;
        // Levels come ordered by map, and this search expects the required level to rise with it.
        // At player level 50 with levels for 40, 50 and 60, cur is the second and next the third;
        // 0 means there is none.
        uint cur = levels.FindLast(level => level.lvl <= MeVo.instance.Level)?.map ?? 0;
        uint next = levels.Find(level => level.lvl > MeVo.instance.Level)?.map ?? 0;
        var cells = VoUtils.GetGameObjList(levelGrid, levelGrid.Owner.Find("0")!, levels.Count);
        int chosen = FirstChoice(levels);
        for (int i = levels.Count - 1; i >= 0; i--)
        {
            var item = new MaterialCopyItem(cells[i]);
            item.SetData(levels[i].map, cur, next);
            if (i != chosen) continue;
            // Set without notice, so the handler does not run from here; UpdateReward then calls
            // it once.
            item.m_tog.Set(true, notify: false);
            item.UpdateReward();
        }
        levelGrid.Reposition();
        // The chosen one stands third, or near the end fifth.
        int first = Math.Max(0, chosen < levels.Count - 2 ? chosen - 2 : chosen - 4);
        // Of ten levels, index 6 gives first = 4 and lands in the third place, index 9 gives 5 and
        // lands in the fifth. Up to index 2 first is 0 and the row stays where it is.
        if (first > 0) levelRow._MoveTo(new(-first * levelGrid.cellWidth, 0, 0), Spring);
    }

    public void UpdateMapInfo(MaterialCopyItem mapInfo)
    {
        if (mapInfo.materilVo is not { } level) return;
        (CurMaterialCopyItem, m_curMapId) = (mapInfo, level);
        var map = BaseDataMgr.instance.GetMapVo(level.map);
        (name.text, desc.text) = (map?.name ?? "", map?.desc ?? "");
        layer.text = Word("MaterialCopyView_1500", Levels.FindIndex(one => one.map == level.map) + 1);
        m_curInfo = MaterialCopyModel.Instance.GetMapInfoByID(level.type);
        // ShowRewards fills the grid and answers the count, so the multiplier moves with the
        // length of the row: three rewards give 3 * 105 - 30 = 285.
        multiple.Owner.LocalPosition = new(ShowRewards(rewardGrid, level.show_reward) * RewardWidth - MultipleShift, 0, 0);
    }

    /// <summary>
    /// A level missing from passedList is entered in person, a passed one is fought automatically
    /// while entries remain, and with none left it is swept. With no group or no item the old
    /// display stays.
    /// </summary>
    public void CurMapState()
    {
        if (m_curInfo is not { } group || CurMaterialCopyItem is not { } item) return;
        (progress.Active, cost.Active, multiple.text, time.text, cd) = (IsPalying, false, "", "", NoCooldown);
        // A veil on the chosen item means it is locked, which happens when no level is open yet
        // and FirstChoice falls back to the first.
        btn_go.isEnabled = !item.m_state.Active;
        if (!group.passedList.Contains(item.m_mapId))
            Offer(OnEnterButtonClick, group.remainTimes, "MaterialCopyView_600", "MaterialCopyView_700", "MaterialCopyView_800");
        else if (group.remainTimes > 0)
            Offer(OnAutoEnterButtonClick, group.remainTimes, "MaterialCopyView_900", "MaterialCopyView_1000", "MaterialCopyView_1100");
        else OfferSweep(group);
        // Only after the choice above, because OfferSweep may have set cd since it was reset.
        timeCaption.Active = cd != NoCooldown;
        if (!btn_go.isEnabled) time.text = Word("MaterialCopyView.Locked", m_curMapId!.lvl);
    }

    void OfferSweep(PDungeonMapInfo group)
    {
        times = MaterialCopyModel.SweepsLeft(group);
        Offer(OnSaoDangButtonClick, (uint)times, "MaterialCopyView_1200", "MaterialCopyView_1300", "MaterialCopyView_1400");
        // The sweeps already made pick the step, and past the end the last step repeats: with four
        // steps, mopUpTimes 6 uses index 3. Without a usable row it is [0, 1, 0], hence no
        // multiplier and a price of 0.
        uint[] sweep = NextSweep;
        (price.text, multiple.text) = (sweep[2].ToString(), sweep[1] >= 2 ? $"×{sweep[1]}" : "");
        cost.Active = group.mopUpCd == 0 && !IsPalying;
        if (group.mopUpCd == 0) return;
        // mopUpCd is a moment on the server's clock, not a length, so Update can compare it with
        // Timestamp directly.
        cd = (int)group.mopUpCd;
        ShowCooldown();
    }

    void Offer(UIWidgetContainer.VoidDelegate action, uint left, string actionKey, string countKey, string rewardKey)
    {
        (btn_go.onClick, btn_go.text, count.text) = (action, Word(actionKey), left.ToString());
        (countCaption.text, rewardCaption.text) = (Word(countKey), Word(rewardKey));
    }

    void ShowCooldown() => time.text = TimeUtil.GetTimeHhmmss(Math.Max(0, cd - ServerTime.Instance.Timestamp));

    // ---- clicks

    void OnEnterButtonClick(SceneObject go) => Enter(m_curInfo, "MaterialCopyView_500", "MaterialCopyView_400");
    void OnAutoEnterButtonClick(SceneObject go) => BeginProgress(AutoChallenge);

    void OnSaoDangButtonClick(SceneObject go)
    {
        if (IsPalying || m_curInfo == null) return;
        if (times < 1) MessageManager.Show(Word("MaterialCopyView_200"));
        else if (m_curInfo.mopUpCd != 0) MessageManager.Show(Word("MaterialCopyView_300"));
        else if (MeVo.instance.diamond < NextSweep[2]) GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.DIAM_GOODS_ID);
        else
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("MaterialCopyView_100", NextSweep[2]), "OK_CANCEL", () => BeginProgress(PaidSweep),
                SweepQuestionTime);
    }

    void BeginProgress(byte kind)
    {
        // The question may be answered after the window closed or another bar began, so both are
        // checked here and not only at the click.
        if (IsPalying || !IsOpened) return;
        (IsPalying, EnterType, playedMap) = (true, kind, m_curMapId!.map);
        (progress.Active, cost.Active, progressFill.fillAmount) = (true, false, 0);
    }

    public void OnAutoEnter()
    {
        if (!IsPalying) return;
        // The second argument is 0 for the automatic fight and 1 for the paid sweep. The bar stays
        // visible and full until CurMapState next runs.
        CopyPointMode.Instance.ApplyFastFight(playedMap, EnterType == AutoChallenge ? (byte)0 : (byte)1, false);
        (progressFill.fillAmount, IsPalying) = (1, false);
    }

    void OnRuleBtnClick(SceneObject go) => RulesView.instance.ShowWindow(panelID);

    void OnHookHelperBtnClick(SceneObject go)
    {
        SystemSettingNewView.Instance.OpenView(SubView.HookHelper, Function.MaterialDungeon);
        CloseView();
    }
}
