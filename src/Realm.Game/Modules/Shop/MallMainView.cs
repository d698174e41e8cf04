namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallMainView : BaseView<MallMainView>
{
    public enum OpenType { Pay, FirstPay, onlyPay }

    /// <summary>The pay mode of the recharge page that is chosen.</summary>
    public static int currSelectPayMode;

    public void OpenView(OpenType type) => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
