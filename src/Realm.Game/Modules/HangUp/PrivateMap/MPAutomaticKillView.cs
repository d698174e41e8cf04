/*
 * Lists the friends who are online and sends the chosen ones to the server. The set of ids in
 * chosen is the one record of the choice: the rows ask IsChosen and report to OnItemSelect, which
 * keeps the limit and updates the button. Inside a glade the ticket is hidden, and friends already
 * on the map are left out.
 */
namespace Realm.Game.Modules.HangUp.PrivateMap;

/// <summary>Which friends are to come along into the private glade.</summary>
public sealed class MPAutomaticKillView : BaseView<MPAutomaticKillView>
{
    public const uint DUNGEON_ITEM = 100044;

    const int MostFriends = 4;

    public override string url => "UI/MPAutomaticKill/MPAutomaticKillView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("scrollView/grid")] UIGrid playerListGrid;
    [Child("none")]            EmptyNote noneObj;
    [Child("ticket")]          Cost ticket;
    [Child("btn_ok")]          Button btnOk;

    readonly HashSet<ulong> chosen = [];
    List<PRelationInfo> friends = [];

    static bool IsInside => MapParser.Instance.IsMPAKMap;

    public override void Init() => btnOk.onClick = OnOkClick;

    public override void HandleAfterOpenView()
    {
        ticket.Show(DUNGEON_ITEM, 1);
        ticket.Owner.Active = !IsInside;
        UpdatePlayerInfo();
        ChangeOkBtnName(chosen);
    }

    public void UpdatePlayerInfo()
    {
        friends = FriendMode.Instance.friendsList.FindAll(friend =>
            friend.isOnline == 1 && !(IsInside && AppMap.Instance.GetRoleDisplay(friend.roleId) != null));
        // This must come before the rows are filled, since they set their switches from chosen. A
        // chosen friend who has gone offline drops out here and no longer takes up one of the four
        // places.
        chosen.IntersectWith(friends.Select(friend => friend.roleId));
        playerListGrid.Fill<MPAKSelectItem, PRelationInfo>(friends);
        noneObj.Show(friends.Count == 0);
    }

    public bool IsChosen(PRelationInfo friend) => chosen.Contains(friend.roleId);

    public void OnItemSelect(PRelationInfo friend, bool state)
    {
        if (!state) chosen.Remove(friend.roleId);
        else if (chosen.Count < MostFriends) chosen.Add(friend.roleId);
        else MessageManager.ShowError(Word("MPAutomaticKillView_100"));
        ChangeOkBtnName(chosen);
    }

    public void ChangeOkBtnName(IReadOnlyCollection<ulong>? selects)
    {
        bool invites = selects?.Count > 0;
        btnOk.text = IsInside || invites ? Word("MPAutomaticKillView_300") : Word("MPAutomaticKillView_200");
        // With nobody chosen the button still works outside, where the hero goes in alone, but not
        // inside, where there would be nobody to invite.
        btnOk.isEnabled = invites || !IsInside;
    }

    public void OnOkClick(SceneObject go)
    {
        // The ticket is checked only on a city map; elsewhere the request goes out without that
        // check.
        if (MapControl.isCityMap && !ticket.Check()) return;
        MPAutomaticKillControl.Instance.SendDungeon([.. friends.Where(IsChosen).Select(friend => friend.roleId)]);
    }

    public override void OnReturn() => btnOk.PressByKey();
}
