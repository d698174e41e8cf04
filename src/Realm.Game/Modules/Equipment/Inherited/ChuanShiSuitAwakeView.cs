/*
 * Shows the pieces, name and attribute lines of an inherited suit once enough of it is worn. Show
 * checks the suit in targetCfg against the worn list, picks the pieces whose places the suit names
 * and hands them to Present. Closing clears currId in ChuanShiEquipMode.
 */
namespace Realm.Game.Modules.Equipment.Inherited;

/// <summary>Celebrates an inherited suit that has just become complete.</summary>
public sealed class ChuanShiSuitAwakeView : SuitAwakeView<ChuanShiSuitAwakeView>
{
    const int MiddleSuit = 4, ShownOfTooMany = 2;

    public override string url => "UI/Role/ChuanShiSuitAwakeView.assetbundle";

    [Child("pieces")]          UIGrid pieces;
    [Child("text/title")]      UILabel title;
    [Child("text/attr")]       SceneObject attributeBlock;
    [Child("text/attr/label")] UILabel attributes;

    public override void HandleAfterOpenView()
    {
        if (CommonNewItemsAlertView.Instance.IsOpened) CommonNewItemsAlertView.Instance.CloseView();
        base.HandleAfterOpenView();
    }

    protected override void Show()
    {
        var worn = ChuanShiEquipMode.Instance.GetChuansEquipList();
        if (targetCfg is not { } suit || worn.Count < suit.num)
        {
            CloseView();
            return;
        }
        var places = suit.compose.Select(part => BaseDataMgr.instance.GetDataById<SysEquipVo>(part.FirstOrDefault())).OfType<SysEquipVo>();
        // A worn piece is taken once for each suit part with its place; one without an EquipRow
        // matches nothing.
        List<PGoods> matching = [.. worn.SelectMany(piece => places.Where(part => part.pos == piece.EquipRow?.pos).Select(_ => piece))];
        // Five matches for a four-piece suit show the first two; exactly four show all four.
        if (suit.num == MiddleSuit && matching.Count > MiddleSuit) matching = matching[..ShownOfTooMany];
        (title.text, attributes.text) = (suit.name, Lines(suit, "\n"));
        Present(pieces, matching, title.Owner, attributeBlock);
    }

    public override void HandleBeforeCloseView()
    {
        ChuanShiEquipMode.Instance.currId = null;
        base.HandleBeforeCloseView();
    }
}
