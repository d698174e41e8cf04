/*
 * Offers four actions on a player known by number and name. OpenView stores both before opening,
 * since the title and each button read them later. The buttons run through CloseAfter, which acts
 * on the stored number and then closes the menu; only the friend button may stop earlier.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>A short menu for a player of whom only number and name are known.</summary>
public sealed class PlayerMenuView : BaseView<PlayerMenuView>
{
    public override string url => "UI/Role/PlayerMenuView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;
    public override bool IsAdaptive => true;
    public override bool CanCloseByMask => true;

    [Child("name")]        UILabel title;
    [Child("btn_xiangxi")] Button btnSeeInfo;
    [Child("btn_siliao")]  Button btnChat;
    [Child("btn_add")]     Button btnFriend;
    [Child("btn_flower")]  Button btnFlower;

    ulong playerId;
    string playerName = "";

    public void OpenView(ulong _playerId, string _name)
    {
        // There is no menu for oneself; the call returns before the stored player is touched, so a
        // menu already open keeps its target.
        if (_playerId == MeVo.instance.Id) return;
        (playerId, playerName) = (_playerId, _name);
        OpenView();
    }

    public override void Init() => (btnSeeInfo.onClick, btnChat.onClick, btnFriend.onClick, btnFlower.onClick) =
        (onSeeInfoClick, onPriavateChatClick, onAddFriendClick, onFlowerClick);

    public override void HandleAfterOpenView() => title.text = ChatText.Name(playerName);

    void onSeeInfoClick(SceneObject go) => CloseAfter(OtherInfoView.Instance.OpenView);
    /// <summary>
    /// Only the request goes out here; the purpose ForCard goes with it.
    /// </summary>
    void onPriavateChatClick(SceneObject go) => CloseAfter(id => ChatMode.Instance.requestChatRoleInfo(id, ChatMode.ForCard));
    void onFlowerClick(SceneObject go) => CloseAfter(static id => FlowerView.Instance.OpenView(id));

    void onAddFriendClick(SceneObject go)
    {
        // For someone who is already a friend a message appears and the menu stays open for
        // another choice.
        if (FriendMode.Instance.findFriend(playerId) != null) MessageManager.Show(Word("PlayerMenuView_100"));
        else CloseAfter(id => FriendControl.Instance.SendFriendAskInfo(id));
    }

    /// <summary>
    /// The action runs first and the menu closes second, so playerId is read while the menu is
    /// still open.
    /// </summary>
    void CloseAfter(Action<ulong> act)
    {
        act(playerId);
        CloseView();
    }
}
