/*
 * Handles the small menu on another player's head: talk, details, friendship, flowers, blocking,
 * reporting and copying the name. A press on the head opens it through setGNViewVisible if
 * isPlayer is set, and the handlers then act on roleId and playerName. These three public fields
 * have to describe the same player, and to do so before the menu opens. Actions that ask for
 * confirmation first copy the id and the name.
 */
namespace Realm.Game.Hud;

// What can be done with another player whose head is shown.
public sealed partial class MainTopLeftView
{
    const string Menu = "btn_Otherhead/root/info/tanchuang";

    [Child(Menu)] SceneObject tanchuang;
    [Child(Menu + "/name")] UILabel labClickName;
    [Child(Menu + "/btn_siliao")] Button btn_siliao;
    [Child(Menu + "/btn_xiangxi")] Button btn_xiangxi;
    [Child(Menu + "/btn_add")] Button btn_add;
    [Child(Menu + "/btn_flower")] Button btn_flower;
    [Child(Menu + "/btn_pingbi")] Button btn_pingbi;
    [Child(Menu + "/btn_pingbi/label")] UILabel labBlock;
    [Child(Menu + "/btn_jubao")] Button btn_jubao;
    [Child(Menu + "/btn_fuzhi")] Button btn_fuzhi;
    [Child(Menu + "/btn_close")] Button btn_closeMenu;

    /// <summary>The head shows a player, this one.</summary>
    public bool isPlayer;
    /// <summary>
    /// Read when a button is pressed, not when the menu opens, so a change in between moves the
    /// actions to the new player.
    /// </summary>
    public ulong roleId;
    public string playerName = "";

    void InitPlayerMenu()
    {
        btn_othershead.onClick += OnOthersHeadClick;
        btn_siliao.onClick += OnTalkClick;
        btn_xiangxi.onClick += OnDetailsClick;
        btn_add.onClick += OnBefriendClick;
        btn_flower.onClick += OnFlowerClick;
        btn_pingbi.onClick += OnBlockClick;
        btn_jubao.onClick += OnReportClick;
        btn_fuzhi.onClick += OnCopyClick;
        btn_closeMenu.onClick += HideMenu;
        // Escape goes by way of the close button, so a key and a click end in the same HideMenu.
        tanchuang.ClosesOnEscape(btn_closeMenu.PressByKey);
    }

    public void OnOthersHeadClick(SceneObject go)
    {
        // A head that is no player's has no menu, and a press on it does nothing.
        if (isPlayer) setGNViewVisible(true, false);
    }

    public void setGNViewVisible(bool visible, bool isChatMsg)
    {
        tanchuang.SetActive_EX(visible);
        // Name and label are renewed at each showing only; hiding needs neither.
        if (!visible) return;
        labClickName.SetLiteral(playerName);
        bool blocked = ChatMode.Instance.FindBlockListById(roleId) != null;
        // The outer choice picks the pair of words by region, the inner one the word by whether
        // the player is blocked now.
        labBlock.text = LanguageManager.GetWord(GameConst.IsZentraTw() ? blocked ? "ChatView_8100" : "ChatView_8200" : blocked ? "ChatView_5000" : "ChatView_5100");
    }

    void HideMenu(SceneObject? go) => setGNViewVisible(false, false);

    void OnTalkClick(SceneObject go)
    {
        ChatMode.Instance.requestChatRoleInfo(roleId, 1);
        // Hiding the menu leaves roleId and playerName as they are, so the order of these two
        // calls does not matter for the id.
        HideMenu(go);
    }

    void OnDetailsClick(SceneObject go)
    {
        OtherInfoView.Instance.OpenView(roleId);
        HideMenu(go);
    }

    void OnBefriendClick(SceneObject go)
    {
        FriendControl.Instance.SendFriendAskInfo(roleId);
        HideMenu(go);
    }

    void OnFlowerClick(SceneObject go)
    {
        FlowerView.Instance.OpenView(roleId);
        HideMenu(go);
    }

    // The head may show somebody else by the time that the question is answered.
    void OnBlockClick(SceneObject go)
    {
        var (id, name) = (roleId, playerName);
        // One button for both directions: a blocked player is offered release, any other one
        // blocking. Nothing is sent before the question is confirmed.
        if (ChatMode.Instance.FindBlockListById(id) != null) RemoveBlock(id);
        else
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("ChatView_5600", UILabel.Literal(name)), "OK_CANCEL",
                () => ChatMode.Instance.SendBlockPlayer(id, name, true));
        // The menu goes at once, without waiting for the answer.
        HideMenu(go);
    }

    /// <summary>
    /// Takes the id as a parameter instead of reading roleId, so it works for a player whose head
    /// is not shown, and the answer still meets the right one.
    /// </summary>
    public void RemoveBlock(ulong id) =>
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("ChatView_5700"), "OK_CANCEL", () => ChatMode.Instance.SendRemoveBlockPlayer(id, true));

    void OnReportClick(SceneObject go)
    {
        // Copied for the question's callback, as in OnBlockClick.
        var (id, name) = (roleId, playerName);
        ConfirmMgr.Instance.ShowCommonAlert(Word("ChatView_5800", UILabel.Literal(name)), "OK_CANCEL",
            () => ChatMode.Instance.SendReportPlayer(id, name), Word("ConfirmView.Ok"),
            () => HideMenu(null), Word("ConfirmView.Cancel"));
    }

    void OnCopyClick(SceneObject go)
    {
        // The clipboard gets the name as it is stored, without the UILabel.Literal treatment that
        // the questions give it.
        AppNet.main.CopyToClickboard(playerName);
        HideMenu(go);
        MessageManager.Show(Word("ChatView_8300"));
    }
}
