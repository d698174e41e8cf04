/*
 * Offers what can be done with one member of the team, such as chat, friendship, handing over the
 * lead or removal. ShowView stores the member, UpdateBtns chooses the buttons and decides in
 * IsShowView whether there is a menu at all, and only then is it placed and shown. Each button
 * goes through On, which hides the menu before it acts.
 */
namespace Realm.Game.Modules.Teams.Windows;

/// <summary>The menu over a member in the team's window.</summary>
public sealed class TeamMemberSocialView : SimpleView
{
    const byte PrivateChat = 1;
    const int Margin = 8;
    const float FirstSlot = -346.3f, SlotWidth = 198, Height = -155;

    [Child("Grid")]             UIGrid grid;
    [Child("Grid/btn_siliao")]  Button btn_gn_sl;
    [Child("Grid/btn_xiangxi")] Button btn_gn_xxzl;
    [Child("Grid/btn_add")]     Button btn_add;
    [Child("Grid/btn_change")]  Button btn_change;
    [Child("Grid/btn_quit")]    Button btn_quit;
    [Child("Grid/btn_request")] Button btn_request;
    [Child("ground")]           UIWidget ground;

    public ulong roleId;
    /// <summary>That member leads the team.</summary>
    public bool IsLeader;
    public bool IsShowView = true;

    public override void Init()
    {
        base.Init();
        view!.ClosesOnEscape(Hide);
        On(btn_gn_sl, () =>
        {
            TeamInfoView.Instance.CloseView();
            ChatMode.Instance.requestChatRoleInfo(roleId, PrivateChat);
        });
        On(btn_gn_xxzl, () =>
        {
            OtherInfoView.Instance.OpenView(roleId);
            TeamInfoView.Instance.CloseView();
        });
        On(btn_add, () => FriendControl.Instance.SendFriendAskInfo(roleId));
        On(btn_change, () => TeamControl.Instance.TeamTransferLeader(roleId));
        On(btn_quit, () => TeamControl.Instance.KickOther(roleId));
        On(btn_request, () => TeamControl.Instance.RequestTeamTransferLeader());
    }

    void On(Button button, Action action) => button.onClick = _ =>
    {
        Hide();
        action();
    };

    /// <param name="pos">The member's place, from 0.</param>
    public void ShowView(ulong id, bool IsLeader, int pos)
    {
        (roleId, this.IsLeader) = (id, IsLeader);
        UpdateBtns();
        if (!IsShowView) return;
        // Place 0 lies at -346.3 and place 2 at 2 × 198 - 346.3 = 49.7.
        view!.LocalPosition = new(pos * SlotWidth + FirstSlot, Height, 0);
        Show();
    }

    public void UpdateBtns()
    {
        bool leads = TeamMode.Instance.IsLeader(), player = !TeamMode.IsRobot(roleId);
        // Nobody gets a menu over himself, and a robot has one only for the leader, who can remove
        // it; a robot offers the others no button to press.
        IsShowView = roleId != MeVo.instance.Id && (leads || player);
        btn_gn_sl.Owner.Active = btn_gn_xxzl.Owner.Active = btn_add.Owner.Active = player;
        btn_change.SetActive(leads && player);
        btn_quit.SetActive(leads);
        btn_request.SetActive(!leads && IsLeader);
        grid.Reposition();
        // With five buttons and a cell height of 40 this gives 5 × 40 + 2 × 8 = 216; hidden
        // buttons are not counted.
        ground.height = (int)grid.cellHeight * UIWidgetContainer.GetActiveChildrenCount(grid.Owner) + 2 * Margin;
    }
}
