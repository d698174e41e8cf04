/*
 * Fills the tips of one stone and passes on what the player does with it. OpenView stores the
 * stone, its row and the purpose of the opening before the view opens, because the filling methods
 * and the tests for the buttons read them. Putting on goes through the given callback, taking off
 * through FightElfControl, and combining through a view of its own.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>Explains a stone of a fight elf, with the step of its suit that is in force and the next one.</summary>
public sealed class ElfStoneTipsView : ElfPieceTips<ElfStoneTipsView>
{
    public enum ButtonType { None, Use, UnUse }

    public override string url => "UI/Tips/ElfStoneTipsView.assetbundle";

    [Child("panel/table/desc/lab_value")]       UILabel lab_desc;
    [Child("panel/table/suit/grid_add/0")]      UILabel nowSuit;
    [Child("panel/table/suit/grid_add/0/desc")] UILabel nowDesc;
    [Child("panel/table/suit/grid_add/1")]      UILabel nextSuit;
    [Child("panel/table/suit/grid_add/1/desc")] UILabel nextDesc;
    [Child("Grid/combine")]                     Button combine;

    ButtonType openType;
    /// <summary>The slot for which it was opened; whoever wears the stone knows it, too.</summary>
    byte curPos;

    protected override bool CanUse => openType == ButtonType.Use;
    protected override bool CanTakeOff => openType == ButtonType.UnUse;

    public void OpenView(PGoods pgoods, ButtonType openType, Action? PutOnCallBack, int curPos)
    {
        // A piece without a row cannot be explained: the call ends before any field changes.
        if (pgoods.EquipRow is not { } row) return;
        (this.pgoods, Equipvo, this.openType, putOnCallBack, this.curPos) = (pgoods, row, openType, PutOnCallBack, (byte)curPos);
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        combine.onClick = OnCombineClick;
    }

    protected override void InitInfo(SysEquipVo row)
    {
        base.InitInfo(row);
        lab_grade.text = Word("FightElf.Level", row.name3);
        lab_parts.text = Word("ElfStoneTipsView_400") + VoUtils.GetElfStonePosName(row.pos);
        lab_desc.text = row.desc;
        combine.Owner.Active = openType == ButtonType.UnUse && row.combine != 0;
    }

    protected override void InitSuitAttr(SysEquipVo row)
    {
        var mode = FightElfMode.Instance;
        int total = mode.LevelsOf((byte)row.pos, row.suit_id);
        var steps = BaseDataMgr.instance.GetItems<SysSoulGemSuit>(step => step.id == row.suit_id);
        // FindIndex gives -1 while no step is in force; the first step is then shown as unreached
        // and the second block is hidden. With 1 the blocks show steps 1 and 2, and after the last
        // step ElementAtOrDefault gives null, which hides the second block.
        int active = steps.FindIndex(step => mode.fightInfo.starStoneSkill.Contains(step.unikey));
        Write(nowSuit, nowDesc, steps.ElementAtOrDefault(Math.Max(0, active)), active >= 0);
        Write(nextSuit, nextDesc, active < 0 ? null : steps.ElementAtOrDefault(active + 1), false);

        void Write(UILabel title, UILabel desc, SysSoulGemSuit? step, bool isReached)
        {
            title.Owner.Active = step != null;
            if (step == null) return;
            title.text = Word(isReached ? "ElfStoneTipsView_100" : "ElfStoneTipsView_300", step.name, total, step.condition);
            desc.text = (isReached ? "" : "[c=quiet]") + step.desc1;
        }
    }

    protected override void OnUseClick(SceneObject go)
    {
        if (OpenLevelLimitManager.CheckOpenState(Function.FightElves, isShowTips: true))
        {
            // The callback runs only while the stone page is open; from elsewhere the click merely
            // leads to that page.
            if (FightElfStoneView.Instance.IsOpened) putOnCallBack?.Invoke();
            else
            {
                ViewManager.CloseAllView();
                FightElfView.Instance.OpenTheView(FightElfView.OpenType.Stone);
            }
        }
        CloseView();
    }

    protected override void OnUnUseBtnClick(SceneObject go)
    {
        FightElfControl.Instance.Sen_5_66(pgoods.id);
        CloseView();
    }

    void OnCombineClick(SceneObject go)
    {
        // Kept before closing, so that the next view gets this stone whatever closing does to the
        // field.
        var stone = pgoods;
        CloseView();
        FightElfStoneCombineTipsView.Instance.OpenTheView(stone);
    }
}
