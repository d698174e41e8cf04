/*
 * Shows the tips of an elf's equipment piece, with a button to wear it or take it off as openType
 * says. OpenView stores the piece and the mode before the page opens, and ElfPieceTips reads them
 * through CanUse and CanTakeOff when it fills the page. Both buttons end by closing the tips.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>Explains a piece that a fight elf can wear.</summary>
public sealed class ElfEquipTipsView : ElfPieceTips<ElfEquipTipsView>
{
    public enum ButtonType { None, Use, UnUse, PutOn }

    public override string url => "UI/Tips/ElfEquipTipsView.assetbundle";

    ButtonType openType;

    protected override bool CanUse => openType == ButtonType.Use;
    protected override bool CanTakeOff => openType == ButtonType.UnUse;

    public void OpenView(PGoods pgoods, ButtonType openType, Action? PutOnCallBack)
    {
        // Goods without an equipment row open nothing, and the values of the last piece stay.
        if (pgoods.EquipRow is not { } row) return;
        (this.pgoods, Equipvo, this.openType, putOnCallBack) = (pgoods, row, openType, PutOnCallBack);
        OpenView();
    }

    protected override void InitInfo(SysEquipVo row)
    {
        base.InitInfo(row);
        lab_grade.text = VoUtils.GetElfEquipTypeName(row.job) + (row.StarCount > 0 ? ", " + Word("FightElf.Stars", row.StarCount) : "");
        lab_parts.text = Word("ElfEquipTipsView_200") + VoUtils.GetElfEquipPosName(row.pos);
    }

    /// <summary>
    /// Left empty so that the base page's step for suit attributes does nothing here.
    /// </summary>
    protected override void InitSuitAttr(SysEquipVo row) { }

    protected override void OnUseClick(SceneObject go)
    {
        var (id, place) = (pgoods.id, Equipvo?.pos ?? 0);
        if (OpenLevelLimitManager.CheckOpenState(Function.FightElves, isShowTips: true))
        {
            if (!FightElfView.Instance.IsOpened)
            {
                // Closing comes first, or it would close the elf page too. This click opens the
                // bag there without wearing the piece.
                ViewManager.CloseAllView();
                FightElfView.Instance.OpenTheView(FightElfView.OpenType.Bag);
            }
            else if (FightElfMode.Instance.IsOpen(place)) FightElfControl.Instance.Send_5_50(id);
            else MessageManager.Show(Word("ElfEquipTipsView_300", FightElfMode.PowerOf(place)));
        }
        CloseView();
    }

    /// <summary>What is taken off is new to the bag, but must not be offered again at once.</summary>
    protected override void OnUnUseBtnClick(SceneObject go)
    {
        EquipPutOnMode.Instance.NoteTakenOff(pgoods.id);
        FightElfControl.Instance.Send_5_51(pgoods.id);
        CloseView();
    }
}
