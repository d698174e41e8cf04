/*
 * Opens like a plain view and ignores the message passed in.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class heroExpeditionResultView : BaseView<heroExpeditionResultView>
{
    public void OpenView(GoodsRewardPopUpMsg_5_21? msg) => OpenView();
}
