/*
 * Compares a slot's present evolution level with the next one and sends the request to evolve it.
 * OpenView stores the slot, opening looks up the piece worn there, and Show draws both levels, the
 * strength required and the cost. After a strengthening notice the piece is looked up again, and
 * the window closes once the slot is empty or fully evolved.
 */
namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Evolves a slot, which makes more of whatever piece it wears.</summary>
public sealed class BloodEquipEvolveView : BaseView<BloodEquipEvolveView>
{
    public override string url => "UI/Role/BloodEquipEvolveView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("root/temp_equip")]                ItemContainer temp_equip;
    [Child("root/go_attr/lab_curLv")]         UILabel lab_curLv;
    [Child("root/go_attr/lab_nextLv")]        UILabel lab_nextLv;
    [Child("root/go_attr/lab_curAttr")]       UILabel lab_curAttr;
    [Child("root/go_attr/lab_nextAttr")]      UILabel lab_nextAttr;
    [Child("root/go_condition/lab_condition")] UILabel lab_condition;
    [Child("root/go_condition/temp_const")]   Cost temp_const;
    [Child("root/go_condition/btn_evolve")]   LockButton btn_evolve;

    byte pos;
    PGoods? goods;
    /// <summary>
    /// The row of the next level, or null when there is none; Show renews it on each redraw.
    /// </summary>
    SysBloodEvolve? targetCfg;

    static BloodMode Mode => BloodMode.Instance;

    public void OpenView(byte pos)
    {
        // Must be set before opening, because HandleAfterOpenView looks up the piece by it.
        this.pos = pos;
        OpenView();
    }

    /// <summary>
    /// The piece worn in that slot, or null when it is empty, which makes the callers close the
    /// window.
    /// </summary>
    public PGoods? Get(byte pos) => Mode.equipList.Find(worn => worn.pos == pos);

    public override void Init() => btn_evolve.onClick = OnEvolveBtnClick;
    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        goods = Get(pos);
        if (goods == null) CloseView();
        else Show();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != BloodMode.UPDATE_BLOODEQUIP_INTENSIFY) return;
        goods = Get(pos);
        // The last evolution leaves nothing to compare or pay for, so the window closes instead of
        // drawing a level beyond it.
        if (goods == null || Mode.IsBloodEquipEvolveMaxLv(pos)) CloseView();
        else Show();
    }

    void Show()
    {
        int level = Mode.GetBloodEquipEvolveLv(pos), strength = Mode.GetBloodEquipStrenLv(pos);
        targetCfg = Mode.EvolutionOf(pos, level + 1);
        temp_equip.Show(goods);
        (lab_curLv.text, lab_nextLv.text) = (Word("BloodEquipEvolveView_500", level), Word("BloodEquipEvolveView_600", level + 1));
        lab_curAttr.text = BloodSlots.Line(Mode.EvolutionOf(pos, level)) ?? Word("BloodEquipEvolveView_700");
        lab_nextAttr.text = BloodSlots.Line(targetCfg) ?? Word("BloodEquipEvolveView_800");
        // A need of 10 is met by strength 10 or 12. Without a next level the comparison with null
        // is false, so the button is locked in that case as well.
        bool isStrong = strength >= targetCfg?.condition;
        lab_condition.text = targetCfg == null ? "" : Word("BloodEquipEvolveView_900", targetCfg.condition, isStrong ? "7BE08F" : "FF8C8C", strength, targetCfg.condition);
        btn_evolve.Lock(isStrong ? null : Word("BloodEquipEvolveView.TooWeak"));
        if (targetCfg?.item is [var material, var count, ..]) temp_const.Show(material, count);
    }

    void OnEvolveBtnClick(SceneObject go)
    {
        // The cost has to pass its own check before the request leaves; the level shown changes
        // only with the notice that follows.
        if (temp_const.Check()) BloodControl.Instance.Request_14_54(pos);
    }

    public override void OnReturn() => btn_evolve.PressByKey();

    public override void HandleBeforeCloseView()
    {
        (goods, pos, targetCfg) = (null, 0, null);
        base.HandleBeforeCloseView();
    }
}
