/*
 * Shows a small window for a clicked player, with buttons to look closer, befriend, challenge or
 * transfer power, and a switch to the next player nearby. OpenView stores the player, and
 * UpdateRoleInfo draws what is known and asks the server for the chosen head, which comes back
 * through UpdateRoleHead. Most actions go through WithinReach, which refuses them on a
 * cross-server map. The switch replaces playerVo and draws again without reopening the window.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>The quick look at a player who was clicked in the world.</summary>
public sealed class SeeOtherInfoAlert : BaseView<SeeOtherInfoAlert>
{
    public override string url => "UI/Role/OtherInfoAlertView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;
    public override bool CanCloseByMask => true;

    [Child("window/head/icon")]   UISprite spHeadIcon;
    [Child("window/name")]        UILabel txtName;
    [Child("window/lv")]          UILabel txtLv;
    [Child("window/btn_qiehuan")] Button btnChange;
    [Child("window/btn_see")]     Button btn_see;
    [Child("window/btn_add")]     Button btn_add;
    [Child("window/btn_cg")]      Button btn_cg;
    [Child("window/btn_contest")] Button btn_contest;
    [Child("window/btn_chakan")]  Button btnSeeInfo;

    /// <summary>Those whom the switch has shown in this round.</summary>
    readonly List<ulong> m_recordRoleId = [];
    readonly string noAllowStr = Word("SeeOtherInfoAlert_200");
    /// <summary>
    /// Set before the window opens, replaced by the switch and dropped on closing; the handlers
    /// must therefore cope with null.
    /// </summary>
    PlayerVo? playerVo;

    public void OpenView(PlayerVo playerVo)
    {
        this.playerVo = playerVo;
        OpenView();
    }

    public override void Init()
    {
        (btn_see.onClick, btn_add.onClick, btn_cg.onClick) = (OnSeeClick, AddOnClick, TransPowerOnClick);
        (btn_contest.onClick, btnSeeInfo.onClick, btnChange.onClick) = (OnContestClick, onSeeInfoClick, _ => OnChangeRoleInfo());
    }

    public override void HandleAfterOpenView() => UpdateRoleInfo();

    /// <summary>The usual head stands in until the server has told the chosen one.</summary>
    public void UpdateRoleInfo()
    {
        if (playerVo is not { } player) return;
        txtName.text = ChatText.Name(player.Name ?? "");
        txtLv.text = player.Level.ToString();
        // Drawn without a custom icon first, so that after a switch the head of the previous
        // player does not linger while the answer is on its way.
        spHeadIcon.SetHeadIcon("", player.job, player.sex, player.ChangeJobLevel);
        ChatMode.Instance.requestChatRoleInfo(player.Id, ChatMode.ForHead);
    }

    /// <summary>
    /// The answer can come late. If the switch went from A to B meanwhile, A's answer no longer
    /// matches the shown number and is dropped, as is one that comes after closing.
    /// </summary>
    public void UpdateRoleHead(ChatBasicInfoReqMsg_10_10 msg)
    {
        if (IsOpened && isInited && playerVo is { } player && player.Id == msg.roleId)
            spHeadIcon.SetHeadIcon(msg.customIcon, player.job, player.sex, player.ChangeJobLevel);
    }

    // ---- clicks

    public void ShowNoAllow() => MessageManager.Show(noAllowStr);

    /// <summary>The shown player; none, and the reason is told, where servers meet.</summary>
    PlayerVo? WithinReach()
    {
        // On an ordinary map this may still return null, without a message, when no player is
        // stored; callers test for that.
        if (!MapParser.Instance.IsCrossMap) return playerVo;
        ShowNoAllow();
        return null;
    }

    public override void OnReturn() => btn_see.PressByKey();

    void OnSeeClick(SceneObject go)
    {
        // Does not ask WithinReach, so this look stays available on a cross-server map.
        if (playerVo != null) OtherInfoView.Instance.OpenView(playerVo.Id);
        CloseView();
    }

    /// <summary>
    /// When WithinReach refuses, AskAbout gets null and leaves the window open under the message.
    /// </summary>
    void onSeeInfoClick(SceneObject go) => AskAbout(WithinReach(), ChatMode.ForMenu);

    /// <summary>For scripts: no button offers it.</summary>
    public void onPriavateChatClick(SceneObject go) => AskAbout(playerVo, ChatMode.ForCard);

    /// <summary>
    /// Asks the server about the player for the given purpose and closes; the number is read before
    /// closing, which sets playerVo to null.
    /// </summary>
    void AskAbout(PlayerVo? player, byte purpose)
    {
        if (player == null) return;
        ChatMode.Instance.requestChatRoleInfo(player.Id, purpose);
        CloseView();
    }

    void AddOnClick(SceneObject go)
    {
        if (WithinReach() is not { } player) return;
        FriendControl.Instance.SendFriendAskInfo(player.Id);
        CloseView();
    }

    void OnContestClick(SceneObject go)
    {
        // The window stays open after a challenge, unlike after the other requests.
        if (WithinReach() is { } player) ContestControl.Instance.Request172_1(player.Id);
    }

    void TransPowerOnClick(SceneObject go)
    {
        if (WithinReach() is not { } player) return;
        // Power goes only to a member of one's own guild; anyone else brings a message. The window
        // closes either way.
        if (player.guildId == MeVo.instance.guildId) TransPowerControl.Instance.requset2(player.Id);
        else MessageManager.Show(Word("SeeOtherInfoAlert_300"));
        CloseView();
    }

    public void OnChangeRoleInfo()
    {
        // Used here only as a gate: the switch needs an ordinary map and a player already shown.
        if (WithinReach() == null) return;
        // Figures without a PlayerVo are left out, since their number could not be compared.
        List<PlayerVo> others = [.. AppMap.Instance.playerList.Select(figure => figure.PlayerVo).OfType<PlayerVo>()];
        others.RemoveAll(other => other.Id == MeVo.instance.Id);
        // This exit also protects the steps below: TrueForAll is true for an empty list, and First
        // would throw on one.
        if (others.Count == 0)
        {
            ErrorCodeManager.ShowError(Word("SeeOtherInfoAlert_400"));
            return;
        }
        // Once all those present have been shown, a new round begins. With A and B nearby the
        // switch shows A, then B, then clears the record and shows A again. Clearing also
        // guarantees that First finds someone.
        if (others.TrueForAll(other => m_recordRoleId.Contains(other.Id))) m_recordRoleId.Clear();
        playerVo = others.First(other => !m_recordRoleId.Contains(other.Id));
        m_recordRoleId.Add(playerVo.Id);
        UpdateRoleInfo();
    }

    public override void HandleBeforeCloseView()
    {
        // From here on a late answer for the head finds no player and is ignored.
        playerVo = null;
        base.HandleBeforeCloseView();
    }
}
