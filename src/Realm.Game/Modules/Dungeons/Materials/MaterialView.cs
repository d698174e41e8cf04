/*
 * Shows either material dungeon by tab, with a list of levels and the chosen level's rewards,
 * power, entries and sweep price. The list is not built in Init but when UpdateData receives the
 * groups, or when a tab is turned on; InitSkillIcon and CreateItem then make a MaterialItem for
 * each level and select one. Selecting an item calls UpdateMapInfo, which stores the level in
 * m_curMapId and redraws the details. Sweeps and purchases are written into the model's own group
 * objects, which Group finds by the chosen level.
 */
namespace Realm.Game.Modules.Dungeons.Materials;

/// <summary>Both material dungeons behind two tabs, with their power and a sweep that asks nothing but the price. Scripts open it.</summary>
public sealed class MaterialView : MaterialWindow<MaterialView>
{
    public override string url => "UI/Copy/MaterialView.assetbundle";
    public override bool isDestroy => m_isDestory;

    [Child("tag/zuoqi_btn")]                    UIToggle mountTab;
    [Child("tag/yuling_btn")]                   UIToggle wingTab;
    [Child("left/zuoqi")]                       SceneObject mountPicture;
    [Child("left/huanling")]                    SceneObject wingPicture;
    [Child("left/name")]                        UILabel name;
    [Child("center/desc/desc")]                 UILabel desc;
    [Child("center/score/score_need")]          UILabel power;
    [Child("center/myscore/score_need")]        UILabel myPower;
    [Child("center/enter_num/score_need")]      UILabel entries;
    [Child("center/cost_num/score_need")]       UILabel price;
    [Child("center/cost_num/Sprite")]           UISprite coin;
    [Child("center/drop_list/scrollview/grid")] UIGrid rewardGrid;
    [Child("center/btns/enter_btn")]            Button btn_enter;
    [Child("center/btns/saodang_btn")]          Button btn_sweep;
    [Child("center/add_btn")]                   Button btn_add;
    [Child("center/add_btn/buyTips")]           SceneObject buyTips;
    [Child("right/scrollview/grid")]            UIGrid levelGrid;

    /// <summary>
    /// isDestroy answers with this; it is false until set from outside, as nothing in this class
    /// writes it.
    /// </summary>
    public bool m_isDestory;
    /// <summary>By type.</summary>
    UIToggle?[] m_toggles = [];

    static uint SweepMoney => (uint)(BaseDataMgr.instance.GetSysPriceVos(MaterialCopyModel.SweepPrices)?.money ?? 0);
    /// <summary>
    /// Looked up at each use, because the model swaps in a new list when the server tells the
    /// groups and a kept object would go stale.
    /// </summary>
    PDungeonMapInfo? Group => MaterialCopyModel.Instance.GetSysDungeonMaterial(m_curMapId?.map ?? 0);

    public void InitOpenView(int MaterialCopyType)
    {
        m_curMaterialType = MaterialCopyType == Function.WingMaterialDungeon ? MaterialType.YuLing : MaterialType.ZuoQi;
        OpenView();
    }

    public override void Init()
    {
        (btn_enter.onClick, btn_sweep.onClick, btn_add.onClick) = (OnEnterButtonClick, OnSaoDangButtonClick, OnAddEnterCountBtnClick);
        InitToggleClick();
    }

    void InitToggleClick()
    {
        // The index is the number of the MaterialType, 1 and 2, with null at 0. UpdateData indexes
        // by type and OnToggleChangedHandler turns an index back into one, so the order has to
        // follow the enum.
        m_toggles = [null, mountTab, wingTab];
        mountTab.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.MaterialDungeon);
        wingTab.Owner.Active = OpenLevelLimitManager.CheckOpenState(Function.WingMaterialDungeon);
        mountTab.onChange = wingTab.onChange = OnToggleChangedHandler;
    }

    public override void HandleAfterOpenView() => CopyPointMode.Instance.ApplyCopyInfo(0);

    public override void UpdateData(object sender, int code, object? param)
    {
        if (code == MaterialCopyModel.UpdateMaterial)
        {
            // Without notice, since InitSkillIcon follows here anyway and the handler would build
            // the list a second time.
            m_toggles[(int)m_curMaterialType]!.Set(true, notify: false);
            InitSkillIcon();
        }
        else if (code == MaterialCopyModel.UpdateSaoDang && Group is { remainTimes: > 0 } swept) swept.remainTimes = swept.remainTimes.Less(1);
        else if (param is DungeonBuyEnterCountMsg_8_63 bought && MaterialCopyModel.Instance.GetMapInfoByID(bought.group) is { } group)
            (group.remainTimes, group.buyTimes) = (bought.remain, bought.buy);
        // Runs after each kind of news, when the counts above are already in the group. The model
        // only passes a purchase or a sweep on without storing it, so they have to be written here
        // first.
        ShowEntries();
    }

    /// <summary>For scripts.</summary>
    public void UpdateCopyCount(DungeonBuyEnterCountMsg_8_63 msg8_63) { }

    // ---- drawing

    void InitSkillIcon()
    {
        (mountPicture.Active, wingPicture.Active) = (m_curMaterialType == MaterialType.ZuoQi, m_curMaterialType == MaterialType.YuLing);
        CreateItem();
    }

    void CreateItem()
    {
        var levels = Levels;
        var cells = VoUtils.GetGameObjList(levelGrid, levelGrid.Owner.Find("0")!, levels.Count);
        for (int i = levels.Count - 1, chosen = FirstChoice(levels); i >= 0; i--)
        {
            var item = new MaterialItem(cells[i]);
            item.SetData(levels[i].map);
            // SetData has turned the highlight off and no notice is given here, so the chosen item
            // alone lights up, through UpdateReward.
            item.m_tog.Set(i == chosen, notify: false);
            if (i == chosen) item.UpdateReward();
        }
    }

    public void UpdateMapInfo(SysDungeonMaterial mapInfo)
    {
        m_curMapId = mapInfo;
        // The error is logged but the rest is still drawn; ShowEntries then returns early and
        // leaves the former counts and price on display.
        if (Group == null) MyDebug.LogError($"the server has no group for the material dungeon {mapInfo.map}");
        ShowEntries();
        var map = BaseDataMgr.instance.GetMapVo(mapInfo.map);
        (name.text, desc.text) = (map?.name ?? "", map?.desc ?? "");
        (myPower.text, power.text) = (CommonPart.Amount((ulong)MeVo.instance.FightPoint), CommonPart.Amount((ulong)mapInfo.power));
        CreateRewardItem(mapInfo);
    }

    void CreateRewardItem(SysDungeonMaterial list) =>
        ShowRewards(rewardGrid, ChangeJobTaskModel.Instance.IsInFirstChangeJobTask ? list.reward : list.show_reward);

    void ShowEntries()
    {
        if (Group is not { } group) return;
        (entries.text, price.text) = ($"{group.remainTimes}", $"{MaterialCopyModel.Instance.GetSaoDangMoney(m_curMapId!.map)}");
        coin.SetItemIcon(VoUtils.GetMoneyIcon(SweepMoney));
        ShowBuyTips();
    }

    /// <summary>
    /// Shown when no entry remains and purchases are still allowed: with a limit of 2 it appears
    /// after one purchase and not after two.
    /// </summary>
    void ShowBuyTips() => buyTips.Active = Group is { remainTimes: 0 } group && Misc.Num(GameConst.BuyTimes_mount, 0, 1) > group.buyTimes;

    // ---- clicks

    void OnToggleChangedHandler(bool state)
    {
        // A change of tab also tells the tab that goes out; only the one turned on may rebuild the
        // list.
        if (!state) return;
        m_curMaterialType = (MaterialType)Array.IndexOf(m_toggles, UIToggle.current);
        InitSkillIcon();
    }

    void OnEnterButtonClick(SceneObject go) => Enter(Group, "MaterialView_500", "MaterialView_400");

    void OnSaoDangButtonClick(SceneObject go)
    {
        // map is copied here, so the sweep goes to the level in the question even if another is
        // chosen before the answer.
        if (m_curMapId is not { map: var map }) return;
        string question = Word("MaterialView_200") + VoUtils.GetMoneyName(SweepMoney) + Word("MaterialView_300");
        ConfirmMgr.Instance.ShowOkCancelAlert(StringUtils.Fill(question, MaterialCopyModel.Instance.GetSaoDangMoney(map)), "OK_CANCEL",
            () => CopyPointMode.Instance.ApplyFastFight(map, 1, false), SweepQuestionTime);
    }

    public override void OnReturn() => btn_enter.PressByKey();
}

/// <summary>A level in the list of <see cref="MaterialView"/>. A locked one is veiled, but may be looked at.</summary>
public sealed class MaterialItem
{
    [Child("")]                 public UIToggle m_tog;
    [Child("active")]           SceneObject m_state;
    [Child("hightlight")]       SceneObject highlight;
    [Child("hightlight/label")] UILabel m_lvlLabel1;
    [Child("active/label")]     UILabel m_lvlLabel2;
    [Child("background/label")] UILabel m_lvlLabel3;

    public readonly SceneObject m_thisObj;
    public uint m_mapId;
    readonly Action<SysDungeonMaterial> handlList = MaterialView.Instance.UpdateMapInfo;

    SysDungeonMaterial Level => BaseDataMgr.instance.GetDataById<SysDungeonMaterial>(m_mapId)!;

    public MaterialItem(SceneObject obj)
    {
        Binder.Bind(this, m_thisObj = obj, nameof(MaterialItem));
        m_tog!.onChange = OnMaterialItemStateChange;
    }

    public void SetData(uint id)
    {
        (m_mapId, highlight.Active) = (id, false);
        m_state.Active = MeVo.instance.Level < Level.lvl;
        m_lvlLabel1.text = m_lvlLabel2.text = m_lvlLabel3.text = Word("MaterialCopyView.Level", Level.lvl);
    }

    public void OnMaterialItemStateChange(bool state)
    {
        // Assigns, then tests what was assigned: the highlight follows the state, and only turning
        // on reports the level.
        if (highlight.Active = state) handlList(Level);
    }

    public void UpdateReward() => OnMaterialItemStateChange(true);
}
