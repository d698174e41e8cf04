namespace Realm.Game.Modules.Friends;

[Unbuilt]
public class FriendView : BaseView<FriendView>
{
    public UIInput? msgInput;

    public void OpenMailView() => OpenView();
    public void OpenView(ChatVo chatVo) => OpenView();
    public void OpenView(ChatBasicInfoReqMsg_10_10 data) => OpenView();
}
