/*
 * Lists friends from ActivityMode and hands the ticked ones to the platform's SDK. Opening goes
 * back to page 1, and "more" raises the page kept in ActivityMode and fills the grid again. Ticks
 * live in chosen rather than in the entries, so they outlast each filling. Inviting writes the
 * user ids to a file first and calls the SDK only when that succeeded.
 */
using System.Text;

namespace Realm.Game.Modules.Welfare.Invites;

/// <summary>The friends outside the game, ten at a time, of whom the player ticks those to be invited.</summary>
public sealed class FFListView : BaseView<FFListView>
{
    const string ChosenFile = "fb_to_invite_friend_list.txt";

    public override string url => "UI/Activity/FbInviteFriendList.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override bool isDestroy => true;

    [Child("btn_ok")]            Button btnInvite;
    [Child("right_invite")]      UIScrollView scrollView;
    [Child("right_invite/grid")] UIGrid grid;
    [Child("more")]              Button addMore;

    /// <summary>Who is ticked.</summary>
    readonly HashSet<InviteFriend> chosen = [];

    static ActivityMode Mode => ActivityMode.Instance;

    public override void Init()
    {
        btnInvite.onClick = InviteOnClick;
        addMore.onClick = AddMoreOnClick;
    }

    public override void HandleAfterOpenView()
    {
        Mode.FbInviteCurPage = 1;
        UpdateInviteInfo();
        scrollView.ResetPosition();
    }

    public void UpdateInviteInfo()
    {
        if (Mode.GetInviteFriends is not { } friends) return;
        grid.Fill<FriendItem, InviteFriend>(friends);
        // The button goes on the last page: with 3 pages it shows on 1 and 2.
        addMore.Owner.Active = Mode.FbInviteCurPage < Mode.FbInviteTotalPage;
    }

    public void AddMoreOnClick(SceneObject go)
    {
        if (Mode.FbInviteCurPage >= Mode.FbInviteTotalPage) return;
        Mode.FbInviteCurPage++;
        UpdateInviteInfo();
    }

    public void InviteOnClick(SceneObject go)
    {
        // Goes through the friends in list order and keeps the ticked ones, so a tick on someone
        // no longer in the list does not count. A missing list ends in the same message as no
        // tick.
        var invited = Mode.GetInviteFriends?.FindAll(chosen.Contains) ?? [];
        if (invited.Count == 0)
        {
            MessageManager.Show(Word("FbFriendListView_100"));
            return;
        }
        // Names are stored before the SDK is called, joined by ActivityMode's own separator, while
        // the file holds ids joined by commas.
        Mode.TempInviteUsers = string.Join(ActivityMode.Between, invited.Select(static friend => friend.name));
        if (AppStart.CreateFile(AppStart.PersistentDataPath, ChosenFile, Encoding.UTF8.GetBytes(string.Join(',', invited.Select(static friend => friend.userid)))))
            Main.MySDKManager?.extFunc("fb_invite_friends", "");
    }

    public override void OnReturn() => btnInvite.PressByKey();

    sealed class FriendItem : UIEntry<InviteFriend>
    {
        [Child("ckbSelect")]       UIToggle ckbSelect;
        [Child("ckbSelect/label")] UILabel name;

        protected override void Init() => ckbSelect.onChange = OnSelect;

        protected override void Show()
        {
            name.SetLiteral(data.name);
            // InviteFriend has no equality of its own, so a tick belongs to the object, not to the
            // userid. Setting the box without notice keeps OnSelect from running while the entry
            // is filled.
            ckbSelect.Set(Instance.chosen.Contains(data), notify: false);
        }

        void OnSelect(bool state)
        {
            if (state) Instance.chosen.Add(data);
            else Instance.chosen.Remove(data);
        }
    }
}
