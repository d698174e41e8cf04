namespace Realm.Game.Modules.FightElves;

/// <summary>Explains a stone of a fighting spirit. The detail window shows it for now.</summary>
[Unbuilt]
public class ElfStoneTipsView : BaseView<ElfStoneTipsView>
{
    public enum ButtonType { None, Use }

    public void OpenView(PGoods pgoods, ButtonType openType, Action? PutOnCallBack, int curPos) => TipsManager.Instance.ShowDetail(pgoods);
}
