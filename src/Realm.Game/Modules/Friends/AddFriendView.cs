/*
 * Lists the open friend requests and sends the player's answers. ShowList has a frame loader build
 * the rows, and OnItemShow fills each from FriendMode's askList and ties its two buttons to the
 * role id. An answer only goes out through FriendControl and removes nothing here; the rows change
 * when FriendMode reports ASKLIST, which redraws the list or closes the view.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>Those who ask to be the player's friend. It closes when the last is answered.</summary>
public sealed class AddFriendView : BaseView<AddFriendView>
{
    public override string url => "UI/Friend/AddFriendView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsCloseCantrol => false;

    [Child("mask")]                   UIWidget wid_mask;
    [Child("go_root/btn_close")]      Button btn_close;
    [Child("go_root/temp_")]          SceneObject temp_;
    [Child("go_root/list/sv_")]       UIScrollView sv_;
    [Child("go_root/list/sv_/grid_")] UIGrid grid_;
    [Child("go_root/btn_subAll")]     Button btn_subAll;
    [Child("go_root/btn_addAll")]     Button btn_addAll;

    GameObjectFrameLoader? loader;

    static List<PRelationApply> Applicants => FriendMode.Instance.askList;

    public override void AfterInit()
    {
        base.AfterInit();
        wid_mask.Owner.GetOrAdd<Button>().onClick = btn_close.onClick = OnClickClose;
        btn_addAll.onClick = OnAddAllBtnClick;
        btn_subAll.onClick = OnSubAllBtnClick;
    }

    public override void RegisterUpdateHandler() => Listen(FriendMode.Instance, DataUpdated);

    public override void HandleAfterOpenView() => ShowList(restSV: true);

    public override void DataUpdated(object sender, int code)
    {
        if (code != FriendMode.ASKLIST) return;
        if (Applicants.Count > 0) ShowList(restSV: false);
        else CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // The loader may still be at work on rows, so it is recycled before the view closes; it is
        // null if no list was ever built.
        loader?.Recycle();
        base.HandleBeforeCloseView();
    }

    public void ShowList(bool restSV)
    {
        if (restSV) sv_.ResetPosition();
        loader = grid_.Owner.BuildGFLoader(temp_, Applicants.Count, 0, 1, OnItemShow, OnItemShowOver);
        loader.Boot();
    }

    void OnItemShow(SceneObject row, int index, int firstIndex, bool reposition)
    {
        // The list is read anew for each row and may have shrunk since the loader was given its
        // count; a row beyond the end is hidden.
        if (Applicants.ElementAtOrDefault(index) is not { } ask)
        {
            row.Active = false;
            return;
        }
        // The handler holds the role id, not the index, so it answers the right person even if the
        // list has shifted. Assigning it replaces the one that a reused row had.
        row.Find("btn_add")!.GetOrAdd<Button>().onClick = _ => FriendControl.Instance.ReplyFriendAskInfo(ask.roleId, true);
        row.Find("btn_sub")!.GetOrAdd<Button>().onClick = _ => FriendControl.Instance.ReplyFriendAskInfo(ask.roleId, false);
        ShowPlayer(row, new(ask));
        if (reposition) grid_.Reposition();
    }

    /// <summary>
    /// The row must have children called name, lvl, fight and head.
    /// </summary>
    internal static void ShowPlayer(SceneObject row, TalkVo player)
    {
        row.Find("name")!.Get<UILabel>()!.text = ChatText.Name(player.name);
        row.Find("lvl")!.Get<UILabel>()!.text = Word("AddFriendView_400") + player.lvl + Word("AddFriendView_500");
        row.Find("fight")!.Get<UILabel>()!.text = Word("AddFriendView_600") + VoUtils.GetStringValue(player.fightpoint).Grouped();
        row.Find("head")!.Get<UISprite>()!.SetHeadIcon(player.customIcon, player.job, player.sex, player.returnLvl);
    }

    void OnItemShowOver() => sv_._TryToResetSV(grid_);

    /// <summary>
    /// One request with the id Everybody stands for all who ask, instead of one per row.
    /// </summary>
    public void OnAddAllBtnClick(SceneObject go) => FriendControl.Instance.ReplyFriendAskInfo(FriendControl.Everybody, true);
    public void OnSubAllBtnClick(SceneObject go) => FriendControl.Instance.ReplyFriendAskInfo(FriendControl.Everybody, false);
}
