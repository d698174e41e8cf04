/*
 * Declares calls that add goods and complete an alert; both bodies are empty, and neither invokes
 * CallBack.
 */
namespace Realm.Game.Ui;

public class CommonNewItemsAlertView : BaseView<CommonNewItemsAlertView>
{
    public Action? CallBack;
    public void addOneGoods(uint id, ulong count, byte bind, bool isShowNewItem, bool isPet) { }
    public void addComplete(bool showAnim, bool showOtherBg, string desc) { }
}
