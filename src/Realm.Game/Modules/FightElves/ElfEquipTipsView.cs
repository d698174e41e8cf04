namespace Realm.Game.Modules.FightElves;

/// <summary>Explains a piece of a fighting spirit. The detail window shows it for now.</summary>
[Unbuilt]
public class ElfEquipTipsView : BaseView<ElfEquipTipsView>
{
    public enum ButtonType { None, Use }

    public void OpenView(PGoods pgoods, ButtonType openType, Action? PutOnCallBack) => TipsManager.Instance.ShowDetail(pgoods);
}
