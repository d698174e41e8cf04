/*
 * Explains one piece of star gear and lets the player put it on or take it off. OpenView stores
 * the piece, its row and the button flags before the view opens; InitInfo and InitSuitAttr then
 * fill in the facts and the suit bonuses through overrides of PieceTips. The buttons close the
 * window and send their request through GoodsControl.
 */
namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>Explains a piece of star gear, with the bonuses of the suit at its grade.</summary>
public sealed class StarEquipTipsView : PieceTips<StarEquipTipsView>
{
    public override string url => "UI/Tips/StarEquipTipsView.assetbundle";

    [Child("info/lab_parts")]             UILabel lab_parts;
    [Child("panel/table/forgeAttr/suit")] SceneObject suits;
    [Child("close")]                      Button close;

    /// <summary>
    /// Without showBtns both buttons are hidden; with it, showUnuse picks taking off over putting
    /// on.
    /// </summary>
    bool showBtns, showUnuse;

    public void OpenView(PGoods pgoods, bool showBtns, bool showUnuse)
    {
        // A piece without an equipment row opens nothing and leaves the stored piece as it was.
        if (pgoods.EquipRow is not { } row) return;
        (this.pgoods, Equipvo, this.showBtns, this.showUnuse) = (pgoods, row, showBtns, showUnuse);
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        (use.onClick, unUse.onClick, close.onClick) = (OnUseClick, OnUnUseClick, OnClickClose);
    }

    protected override void InitInfo(SysEquipVo row)
    {
        base.InitInfo(row);
        lab_grade.text = Word("StarEquipTipsView_200", row.grade);
        lab_parts.text = Word("StarEquipTipsView_300") + VoUtils.GetStarEquipPosName(row.pos);
        (unUse.Owner.Active, use.Owner.Active) = (showBtns && showUnuse, showBtns && !showUnuse);
        // Counts the piece's own attributes only, not the bonuses of the suit.
        lab_fightPoint.text =
            Word("EquiptTipsView_3900") + CommonPart.Amount(GoodsConst.CalcFightPoint(PlayerConst.GetPKeyValueBySysVo(row.attribute)));
    }

    protected override void InitSuitAttr(SysEquipVo row)
    {
        // Only bonuses of exactly this grade are listed, and rows without attributes, such as
        // those that give just a skill, are left out.
        var bonuses = BaseDataMgr.instance.GetItems<SysSuitAttVo>(suit =>
            suit.suit == StarEquipMode.Suit && suit.grade == row.grade && suit.attribute.Length > 0);
        foreach (var (cell, bonus) in VoUtils.GetGameObjList(suits, suits.Children[0], bonuses.Count).Zip(bonuses))
        {
            StarSuitCell.ShowTitle(cell, Word("StarEquipTipsView_100", bonus.grade, bonus.num));
            // The places light up by what the player wears, whoever owns the piece shown. For a
            // piece of grade 3, worn pieces of grade 3 or higher stand out.
            StarSuitCell.ShowPlaces(cell, StarEquipMode.Worn, row.grade, dim: false);
            StarSuitCell.ShowLines(cell.Find("attr")!.Get<UIGrid>()!,
                [.. EquipFacts.Pairs(bonus.attribute).Select(pair => StarSuitCell.Line(pair[0], pair[1], StarSuitCell.Pale, false))]);
        }
    }

    // ---- clicks

    void OnUseClick(SceneObject button)
    {
        // The id is read before the window closes, because the request goes out last.
        uint id = pgoods.id;
        CloseView();
        if (OpenLevelLimitManager.CheckOpenState(Function.StarMarks))
        {
            // First, since the bag takes the star page with it.
            if (GoodsView.Instance.IsOpened) GoodsView.Instance.CloseView();
            AlchemyView.Instance.InitOpenView(AlchemyType.XingHen, 0);
        }
        // Sent even if the star page is not open to the player yet; only the change of page
        // depends on that.
        GoodsControl.Instance.Sen_5_47(id);
    }

    void OnUnUseClick(SceneObject button)
    {
        // Noted before the request, so the note is already there when an answer arrives.
        EquipPutOnMode.Instance.NoteTakenOff(pgoods.id);
        GoodsControl.Instance.Sen_5_48(pgoods.id);
        CloseView();
    }

    /// <summary>For scripts: no button offers it.</summary>
    public void OnAuctionClick(SceneObject button)
    {
        ViewManager.CloseAllView();
        AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, pgoods.id);
    }
}
