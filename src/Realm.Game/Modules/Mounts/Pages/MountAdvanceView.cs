/*
 * Shows the mount in use with its model, power and attributes, and lets the player feed it or
 * break through. DataUpdated hears of changes to the mount data and the bag: several codes lead to
 * MountNow, which redraws the page, while a change of the bag takes the shorter way through
 * UpdateGoodsNum and UpdateGrowTips. Clicks send requests through MountControl and alter no mount
 * data here; the drawing waits for an update. curItem, curSeclectGoodsId and lastLevel outlast a
 * redraw, so that the forage, the model and the bar can be compared with the new data.
 */
using static Realm.Game.Modules.Mounts.Shared.Nurture;

namespace Realm.Game.Modules.Mounts.Pages;

/// <summary>The mount in use, and the level that all mounts share: feeding fills its bar, and a break-through raises it.</summary>
public sealed partial class MountAdvanceView : BaseView<MountAdvanceView>
{
    const string Advance = "new/attr/advance/";
    /// <summary>
    /// The forage slots are children named 0 to 2, so a higher count needs more of them; the gift
    /// is offered up to level 6.
    /// </summary>
    const int Forages = 3, GiftBelowLevel = 7, MostFills = 10;
    const byte Gift = 5;
    const float BarSeconds = 0.5f;

    public override bool IsLazyUI => true;
    public override int panelID => Function.Mounts;

    [Child("zhanli")]                        PowerLabel power;
    [Child("left/modelContainer")]           TurningModel RoleModel;
    [Child("left/name")]                     SceneObject plate;
    [Child("left/appearance")]               Button btn_appearance;
    [Child("left/appearance/icon")]          UISprite appearanceIcon;
    [Child("none")]                          Button btn_none;
    [Child("btn_upLvlTips")]                 SceneObject btn_buyGiftMount;
    [Child("func/ckb_pro")]                  UIToggle ckb_pro;
    [Child("func/ckb_skill")]                UIToggle ckb_skill;
    [Child("new/attr/advance")]              SceneObject advanceGo;
    [Child("new/attr/grow")]                 SceneObject go_grow;
    [Child("new/none")]                      SceneObject none;
    [Child(Advance + "list/sv_attr/grid_attr")] UIGrid grid_attr;
    [Child(Advance + "zhi")]                 SliderMove bar;
    [Child(Advance + "zhi/lvl")]             UILabel lab_level;
    [Child(Advance + "zhi/txt")]             UILabel lab_exp;
    [Child(Advance + "jinjie")]              SceneObject go_jinjie;
    [Child(Advance + "jinjie/btn_use")]      Button btn_use;
    [Child(Advance + "jinjie/btn_oneKey")]   Button btn_oneKey;
    [Child(Advance + "break")]               SceneObject go_break;
    [Child(Advance + "break/btn_use")]       Button btn_break;

    /// <summary>The chosen forage.</summary>
    uint curItem;
    /// <summary>The mount whose model stands there.</summary>
    uint curSeclectGoodsId;
    /// <summary>The level that the bar shows.</summary>
    int lastLevel;

    static MountMode Mode => MountMode.Instance;
    /// <summary>
    /// Each read before the mount info is there makes a new message, so callers can skip the null
    /// test, but nothing written to it would last.
    /// </summary>
    static MountInfoMsg_68_1 mountinfo => Mode.m_CurMountInfo ?? new();
    static SysMountGrow? mountnow => Mode.Row;
    static SysMountGrow? nextMount => Mode.NextRow;
    static SysMount? mountVo => MountMode.MountOf(mountinfo.inUse);

    SceneObject Slot(int i) => go_jinjie.Find(i.ToString())!;

    public override void Init()
    {
        btn_appearance.onClick = btn_none.onClick = _ => MountView.Instance.OpenView((int)MountViewType.Appearance, 1);
        (btn_use.onClick, btn_oneKey.onClick, btn_break.onClick) = (OnClickFeed, OnClickOneKey, OnClickBreak);
        ckb_pro.onChange = ckb_skill.onChange = OnStateChange;
        InitGrowth();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    /// <summary>
    /// Zeroing both ids first makes MountNow pick a forage afresh and load the model of the mount
    /// in use. The toggle is forced on before MountNow, because ShowTopLevel reads its value.
    /// </summary>
    public override void HandleAfterOpenView()
    {
        (curItem, curSeclectGoodsId) = (0, 0);
        ckb_pro.ForceOn();
        MountNow(play: false, updateProgress: true);
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            case (MountMode, MountMode.UPDATE_CODE_1 or MountMode.UPDATE_CODE_9): MountNow(play: false, updateProgress: true); break;
            case (MountMode, MountMode.UPDATE_CODE_2): MountNow(play: true, updateProgress: true); break;
            // updateProgress is off, so the bar and lastLevel stay as they are.
            case (MountMode, MountMode.UPDATE_CODE_13):
                MountNow(play: false, updateProgress: false);
                ShowGetSkill();
                break;
            // Nothing is drawn here for these two codes; request1 is sent instead.
            case (MountMode, MountMode.UPDATE_CODE_3 or MountMode.UPDATE_CODE_4): MountControl.Instance.request1(); break;
            case (MountMode, MountMode.UPDATE_CODE_8) or (GoodsMode, GoodsMode.UPDATE_GOODS):
                UpdateGoodsNum();
                UpdateGrowTips();
                break;
        }
    }

    // ---- drawing

    public void MountNow(bool play, bool updateProgress)
    {
        btn_buyGiftMount.GetOrAdd<GiftButton>().Offer(Gift, mountinfo.level < GiftBelowLevel, MountView.Instance.CloseView);
        (go_break.Active, go_jinjie.Active) = (mountinfo.breakThrough == 1, mountinfo.breakThrough == 0 && nextMount != null);
        ShowTopLevel();
        MountAttr();
        UpdateSkill();
        // ZfValue also leads to UpdateGoodsNum, so without it the forage slots and the break price
        // keep what they show.
        if (updateProgress) ZfValue(play);
        UpdateMountInfo();
        UpdateGrowAttr();
        UpdateGrowTips();
    }

    /// <summary>
    /// A row without a next one is the top level; with no row at all the panel stays hidden.
    /// </summary>
    void ShowTopLevel() => none.Active = ckb_pro.value && mountnow != null && nextMount == null;

    public void OnStateChange(bool on)
    {
        if (!on) return;
        (advanceGo.Active, go_grow.Active) = (ckb_pro.value, ckb_skill.value);
        ShowTopLevel();
        if (ckb_skill.value) tog_growup.ForceOn();
    }

    public void ZfValue(bool play)
    {
        // 30 of 120 exp gives 0.25, and 150 of 120 is held at 1. Without a next level, or with a
        // need of 0, the bar is full if there is a current row and empty if not. The cast keeps
        // the division from dropping its fraction.
        float part = nextMount is { exp: > 0 } next ? Math.Min(1, (float)mountinfo.exp / next.exp) : mountnow != null ? 1 : 0;
        // From level 4 to 6 the bar fills twice, from 4 to 30 ten times; a lower level than before
        // gives 0.
        int fills = play && nextMount != null ? Math.Clamp(mountinfo.level - lastLevel, 0, MostFills) : 0;
        bar.SetSlider(part, fills, play ? BarSeconds : 0);
        (lab_level.text, lab_exp.text) = (mountnow?.name ?? "", nextMount == null ? "" : $"{mountinfo.exp}/{nextMount.exp}");
        // Kept after the fills are counted; set earlier, the difference would come out as 0.
        lastLevel = mountinfo.level;
        UpdateGoodsNum();
    }

    public void UpdateGoodsNum()
    {
        // The choice stands while the current row still lists it; otherwise GetMountLvUpGoods
        // gives the index of the new one. This comes before the slots are filled, because SetGoods
        // marks the slot that holds curItem.
        if (mountnow is { goods.Length: > 0 } row && !row.goods.Any(forage => forage[0] == curItem))
            curItem = (uint)row.goods[Mode.GetMountLvUpGoods(row)][0];
        for (int i = 0; i < Forages; i++) SetGoods(Slot(i), i);
        // Reads the first price, provided it has at least an item and a number. With 3 held of 5
        // needed the label is 3/5 and the slot counts as short.
        if (nextMount?.special_goods is [[var item, var need, ..], ..])
            ShowGoods(go_break.Find("0")!, (uint)item, $"{Held(item)}/{need}", Held(item) < need, Mode.CheckBreakIsEnough());
        ShowFedItems();
    }

    /// <summary>Answers how many the player holds.</summary>
    public uint SetGoods(SceneObject item, int i)
    {
        // With no row the comparison with null is false, so the slot is hidden.
        item.Active = mountnow?.goods.Length > i;
        if (mountnow?.goods.ElementAtOrDefault(i) is not [var forage, var exp, ..]) return 0;
        uint held = Held(forage);
        ShowGoods(item, (uint)forage, held.ToString(), held == 0, Mode.CheckMatrialIsEnouht(i));
        item.Find("gain")!.Get<UILabel>()!.text = Word("MountAdvanceView.Exp", exp);
        var toggle = item.Get<UIToggle>()!;
        // Set silently: the handler from the last fill is still attached and would write its old
        // forage into curItem. It is replaced right after.
        if (forage == curItem) toggle.Set(true, notify: false);
        toggle.onChange = on => { if (on) curItem = (uint)forage; };
        return held;
    }

    static void ShowGoods(SceneObject slot, uint goodsId, string count, bool isShort, bool isDue)
    {
        // Without a goods row the icon and frame keep what they had, while the count and the marks
        // are still written.
        if (BaseDataMgr.instance.getGoodsVo(goodsId) is { } item)
        {
            slot.Find("icon")!.Get<UISprite>()!.SetItemIcon(item.icon);
            slot.Find("frame")!.Get<UISprite>()!.spriteName = UIUtils.getItemRoundFrameBg(item.color);
        }
        slot.Find("num")!.Get<UILabel>()!.text = count;
        (slot.Find("jia")!.Active, slot.Find("hhhd")!.Active) = (isShort, isDue);
        slot.Find("jia")!.Get<Button>()!.onClick = _ => WhereToGet(goodsId);
    }

    public void MountAttr()
    {
        AttrRow.Fill(grid_attr, MountMode.AllAttr(), Listed(mountnow?.attribute), Listed(nextMount?.attribute));
        UpdatePowerInfo();
    }

    public void UpdatePowerInfo() => power.Show(Mode.GetZhanli());

    public void UpdateMountInfo()
    {
        (btn_none.Owner.Active, btn_appearance.Owner.Active) = (mountVo == null, mountVo != null);
        // Redraws come often, so the model is loaded on a change of mount and not otherwise.
        if (curSeclectGoodsId != mountinfo.inUse) loadRoleMode();
        if (mountVo is not { } mount)
        {
            Plates.Write(plate, null);
            return;
        }
        appearanceIcon.SetItemIcon(mount.icon);
        Plates.Write(plate, Plates.Split(mount.name).Name, Plates.MountFrame(mount.qlty),
            Word(mount.qlty == MountMode.ByPower ? "MountAdvanceView_1900" : "MountAdvanceView_2000"));
    }

    public void loadRoleMode()
    {
        // Noted along with the loading, or the next redraw would load the same model again.
        curSeclectGoodsId = mountinfo.inUse;
        RoleModel.ShowMount(mountVo);
    }

    public void destoryModel() => RoleModel.Clear();

    // ---- clicks

    void OnClickFeed(SceneObject go) => MountControl.Instance.request2(curItem, 0);

    void OnClickOneKey(SceneObject go)
    {
        // Looks at the stock first and leads to the source when there is none.
        if (Held(curItem) > 0) MountControl.Instance.request2(curItem, 1);
        else WhereToGet(curItem);
    }

    void OnClickBreak(SceneObject go)
    {
        // A shortage stops here. A row without a readable price fails the pattern and goes on to
        // request6, as does a sufficient stock.
        if (nextMount?.special_goods is [[var item, var need, ..], ..] && Held(item) < need) WhereToGet(item);
        else MountControl.Instance.request6();
    }

    /// <summary>
    /// The growth tab is tested first, because MountNow can turn go_break on while that tab is
    /// open.
    /// </summary>
    public override void OnReturn() => (go_grow.Active ? btn_grow : go_break.Active ? btn_break : btn_oneKey).PressByKey();

    public override void HandleBeforeCloseView()
    {
        // Both boxes are shut here, so neither is still up when the page opens next.
        go_tips.Active = go_get.Active = false;
        base.HandleBeforeCloseView();
    }
}
