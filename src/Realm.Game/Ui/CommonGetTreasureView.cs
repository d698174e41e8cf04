/*
 * Takes a type and an id to show; Show's body is empty.
 */
namespace Realm.Game.Ui;

public class CommonGetTreasureView : BaseView<CommonGetTreasureView>
{
    public void Show(byte type, uint id) { }
}
