namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class MallMainView : BaseView<MallMainView>
{
    public const int FirstPay = 4;

    public enum OpenType { Pay, FirstPay, onlyPay }
    public void OpenView(OpenType type) => MessageManager.Show(Word("UIGuideConst.NotYet"));
}
