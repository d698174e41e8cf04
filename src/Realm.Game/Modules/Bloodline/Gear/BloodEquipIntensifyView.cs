/*
 * Shows one slot's level, its next gain, the cost and the evolution, and sends the request to
 * strengthen it. The base page finds the worn piece in Show and calls ShowSlot for an open slot,
 * with or without a piece. ShowSlot keeps the row of the next level in targetCfg and decides which
 * buttons stand, and OnReturn then goes by what is visible. Nothing is raised here: the new level
 * appears when the window turns the page to its slot again after a change of data.
 */
namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Strengthens a slot, and leads to its evolution once it is strong enough.</summary>
public sealed class BloodEquipIntensifyView : BloodSlotPage<BloodEquipIntensifyView>
{
    const int FirstEvolution = 1;

    [Child("go_root/temp_equip")]                    ItemContainer temp_equip;
    [Child("go_root/temp_equip/pos")]                UISprite place;
    [Child("go_root/lab_equipName")]                 UILabel lab_equipName;
    [Child("go_root/lab_equipIntenLv")]              UILabel lab_equipIntenLv;
    [Child("go_root/go_can/go_attr")]                AttributeLine go_attr;
    [Child("go_root/go_can/go_attrMax")]             SceneObject go_attrMax;
    [Child("go_root/go_can/go_const")]               Cost go_const;
    [Child("go_root/go_can/btn_Intensify")]          Button btn_Intensify;
    [Child("go_root/go_can/go_empty")]               SceneObject go_empty;
    [Child("go_root/go_can/go_empty/btn_choose")]    Button btn_choose;
    [Child("go_root/go_can/go_evolve")]              SceneObject go_evolve;
    [Child("go_root/go_can/go_evolve/lab_evolveLv")] UILabel lab_evolveLv;
    [Child("go_root/go_can/go_evolve/lab_evolveAttr")] UILabel lab_evolveAttr;
    [Child("go_root/go_can/go_evolve/btn_evolve")]   Button btn_evolve;
    [Child("go_root/go_can/go_evolve/hhhd")]         SceneObject hhhd_evolve;

    /// <summary>The next level; none at the highest.</summary>
    SysBloodEnhance? targetCfg;

    protected override (string Sealed, string Empty) Notes => ("BloodEquipIntensifyView_800", "BloodEquipIntensifyView_200");

    public override void Init()
    {
        // The base wires btn_go, the button of the note for a sealed slot; without this call it
        // would do nothing.
        base.Init();
        (btn_Intensify.onClick, btn_evolve.onClick, btn_choose.onClick) = (OnIntensifyBtnClick, OnVeolveBtnClick, OnGoClick);
    }

    /// <summary>What was done for an open slot stays with it, also while it wears nothing.</summary>
    protected override bool HasContent => IsPassed(pos);
    protected override bool IsReady(byte pos) => Mode.CanStenByPos(pos);

    protected override void ShowSlot()
    {
        int level = Mode.GetBloodEquipStrenLv(pos);
        var now = Mode.EnhancementOf(pos, level)?.attribute.FirstOrDefault();
        targetCfg = Mode.EnhancementOf(pos, level + 1);
        // Level 0 gets no mark, level 3 gets "+3".
        if (goods != null) temp_equip.ShowWorn(goods, level == 0 ? "" : "+" + level);
        else temp_equip.Clear();
        (place.Owner.Active, place.spriteName) = (goods == null, BloodSlots.Icon(pos));
        (lab_equipName.text, lab_equipIntenLv.text) = (goods?.EquipRow?.name ?? GoodsConst.GetBloodEquipPosName(pos), Word("BloodEquipIntensifyView.Level", level));

        var next = targetCfg?.attribute.FirstOrDefault();
        // A level without a row counts as 0, so the whole value of the next one is its gain. With
        // 100 now and 160 next, the line shows 100 and a gain of 60; at the highest level the gain
        // is 0.
        long had = now?[1] ?? 0;
        go_attr.Owner.Active = (now ?? next) != null;
        if ((now ?? next) is [var attribute, _, ..]) go_attr.Show((int)attribute, (ulong)had, next == null ? 0 : (long)next[1] - had);
        go_attrMax.Active = targetCfg == null;
        // Strengthening needs both a next level and a worn piece, so an empty slot keeps its level
        // on show but offers no button.
        go_const.Owner.Active = btn_Intensify.Owner.Active = targetCfg != null && goods != null;
        go_empty.Active = goods == null;
        if (targetCfg != null) go_const.Show(targetCfg.item, targetCfg.num);
        ShowEvolution(level);
    }

    /// <summary>What the first evolution gives is shown as soon as it can be had.</summary>
    void ShowEvolution(int level)
    {
        // A slot that has not evolved shows stage 1 as a preview; one at stage 3 shows stage 3.
        int evolved = Mode.GetBloodEquipEvolveLv(pos), shown = Math.Max(FirstEvolution, evolved);
        var row = Mode.EvolutionOf(pos, shown);
        // With a condition of 10, level 9 hides the preview and level 10 shows it. Once evolved,
        // the level no longer matters.
        go_evolve.Active = goods != null && row != null && (evolved > 0 || level >= row.condition);
        if (row == null) return;
        lab_evolveLv.text = Word("BloodEquipIntensifyView_600", shown);
        lab_evolveAttr.text = BloodSlots.Line(row) ?? "";
        hhhd_evolve.Active = Mode.CanEvolve(goods);
    }

    void OnIntensifyBtnClick(SceneObject go)
    {
        if (go_const.Check()) BloodControl.Instance.Request_14_53(pos);
    }

    void OnVeolveBtnClick(SceneObject go)
    {
        if (Mode.IsBloodEquipEvolveMaxLv(pos)) MessageManager.ShowError(Word("BloodEquipIntensifyView_300"));
        else BloodEquipEvolveView.Instance.OpenView(pos);
    }

    public override void OnReturn()
    {
        // While the note of a sealed slot is up, the key does nothing.
        if (!go_root.Active) return;
        if (go_empty.Active) btn_choose.PressByKey();
        else if (btn_Intensify.Owner.Active) btn_Intensify.PressByKey();
    }
}
