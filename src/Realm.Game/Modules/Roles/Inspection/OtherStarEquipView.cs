/*
 * Reuses the star gear page for the inspected player, without the bag and without places to put
 * gear in. On opening it swaps in that player's list, draws each place and then the suit; closing
 * reports back to OtherEquipList.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>Another player's star gear, in a window over the one that shows this player.</summary>
public sealed class OtherStarEquipView : StarEquipPage<OtherStarEquipView>
{
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("none/text")] UILabel noneHint;

    public override string SetTitle(bool hav) => Word(hav ? "OtherStarEquipView_100" : "OtherStarEquipView_200");
    protected override string SkillCaption(bool hav) => Word(hav ? "OtherStarEquipView_300" : "OtherStarEquipView_400");

    public override void HandleAfterOpenView()
    {
        go_equipBag.Active = false;
        noneHint.text = Word("OtherStarEquipView.None", ChatText.Name(RoleMode.Instance.Inspected?.name ?? ""));
        UpdateEquipList();
    }

    void UpdateEquipList()
    {
        // The inherited list must point at the other player's gear before any place is drawn.
        equips = RoleMode.Instance.otherStarList;
        // Places count from 1 but posList from 0, so place 1 is posList[0].
        for (int place = 1; place <= posList.Count; place++)
        {
            ShowPlace(place, false, OnClickPiece);
            // Nothing can be put in here.
            posList[place - 1].Owner.Find("place")!.Active = false;
        }
        UdpateSuitInfo();
    }

    static void OnClickPiece(PGoods? piece)
    {
        // A click on an empty place brings null and does nothing.
        if (piece != null) StarEquipTipsView.Instance.OpenView(piece, false, true);
    }

    public override void CloseView()
    {
        base.CloseView();
        // The list is told only while it still shows star gear; after a change to another kind it
        // is left alone.
        if (OtherEquipList.Instance.CurEquiptType == EquipList.ShowEquiptType.StarEquip) OtherEquipList.Instance.OnChildViewClosed(this);
    }
}
