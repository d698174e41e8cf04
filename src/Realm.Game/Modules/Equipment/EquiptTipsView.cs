/*
 * Forwards both ways of opening to the shared detail display, so this view itself stays closed.
 */
namespace Realm.Game.Modules.Equipment;

/// <summary>Explains a piece of equipment. The detail window shows it for now.</summary>
[Unbuilt]
public class EquiptTipsView : BaseView<EquiptTipsView>
{
    /// <summary>
    /// Of the arguments, only the piece, the position and whether state is NoBtns have an effect;
    /// openCallBack is not called.
    /// </summary>
    public void OpenViewByVo(PGoods equip, EquiptTipsState state, PopupRule rule, float posX, float posY, ulong roleId, bool isChatShow,
        PEquipPos? equipPos, byte set, Action? openCallBack) =>
        GoodsDetailView.Instance.OpenView(new Vector3(posX, posY, 0), equip, isNoBag: state == EquiptTipsState.NoBtns);

    public void OpenViewById(uint goodsId, EquiptTipsState state, PopupRule rule, float posX, float posY, PEquipPos? equipPos,
        bool isSource) => TipsManager.Instance.ShowDetail(TipsManager.Pictured(goodsId), new(posX, posY, 0), isSource);
}
