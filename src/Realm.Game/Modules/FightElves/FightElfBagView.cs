/*
 * Lists the bag pieces for one place and lets the player open each in its tips. UpdateBag builds
 * the whole list anew, both when the bag asks for it and when the goods or auction mode reports a
 * change. OpenView must store the place first, since the title, the filter and the guide button
 * read it.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>The pieces that fit a free place of the elf, the best first.</summary>
public sealed class FightElfBagView : FightElfPage<FightElfBagView>
{
    /// <summary>The simplest piece of the first place; those of the others follow by steps. Their rows say where such pieces are found.</summary>
    const uint FirstPiece = 126010101, PlaceStep = 100;

    [Child("name")]    UILabel lab_name;
    [Child("none")]    SceneObject go_none;
    [Child("btn_get")] Button btn_get;

    PieceBag bag = null!;
    int curPos;

    public void OpenView(int curPos)
    {
        this.curPos = curPos;
        OpenView();
    }

    public override void Init()
    {
        bag = new(gameObject!, "scrollview/scrollview", () => UpdateBag(true));
        // Place 1 leads to FirstPiece itself, place 3 to 126010101 + 2 * 100 = 126010301.
        btn_get.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(FirstPiece + ((uint)curPos).Less(1) * PlaceStep);
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(AuctionMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        lab_name.text = VoUtils.GetElfEquipPosName(curPos);
        bag.Open();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is GoodsMode && code == GoodsMode.UPDATE_ELF_EQUIP || sender is AuctionMode && code == AuctionMode.UPDATE_SELL_BAG) UpdateBag(false);
    }

    void UpdateBag(bool needReset)
    {
        // A piece without a row fails the comparison with curPos, so the sorting may rely on
        // EquipRow.
        List<PGoods> pieces = [.. GoodsMode.Instance.GetElfEquipListInBag(false).Where(piece => piece.EquipRow?.pos == curPos && bag.Lists(piece))
            .OrderByDescending(piece => piece.EquipRow!.color).ThenByDescending(piece => piece.EquipRow!.StarCount).ThenBy(piece => piece.EquipRow!.job)];
        var worn = FightElfMode.Worn.FindLast(piece => piece.pos == curPos);
        // Put in after the sorting and past the tab filter, so the worn piece leads the list
        // whatever its colour or stars.
        if (worn != null) pieces.Insert(0, worn);
        go_none.Active = pieces.Count == 0;
        bag.Show(pieces.ConvertAll(piece => new BagPiece(piece, IsWorn: piece == worn, IsBetter: Elf.CheckElfHhhd(piece), Tap: one =>
            ElfEquipTipsView.Instance.OpenView(one, one.id == worn?.id ? ElfEquipTipsView.ButtonType.UnUse : ElfEquipTipsView.ButtonType.Use, null))));
    }
}
