/*
 * Draws the ranking of climbers from the list that MysteriousPlacesMode holds.
 * MysteriousPlacesView lends it a node of its own layout and opens it with a callback. Opening
 * sends request 8_78; the answer passes through MysteriousPlacesControl into the mode, whose
 * UPDATE_RANK brings DataUpdated to Show. Closing runs the callback, by which the parent shows its
 * model again.
 */
namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>Who has climbed highest. It stands in the layout of <see cref="MysteriousPlacesView"/>.</summary>
public sealed class MysteriousPlacesRankView : BaseView<MysteriousPlacesRankView>
{
    const string Ink = "[d6c2ae]";
    const int Medals = 3, RanksInOrder = 10;

    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("btn_rankClose")]                  Button btn_rankClose;
    [Child("go_rank/list/sv_rank")]           UIScrollView sv_rank;
    [Child("go_rank/list/sv_rank/grid_rank")] UIGrid grid_rank;
    [Child("go_rank/none")]                   EmptyNote none;

    /// <summary>The next list is shown from its start.</summary>
    bool rest = true;
    Action? closeCB;

    public void OpenView(Action closeCB)
    {
        this.closeCB = closeCB;
        OpenView();
    }

    public override void Init()
    {
        grid_rank.UseTemplate(FindChild("go_rank/temp_rankItem")!);
        btn_rankClose.onClick = OnClickClose;
    }
    public override void RegisterUpdateHandler() => Listen(MysteriousPlacesMode.Instance, DataUpdated);
    /// <summary>
    /// Only the request goes out here; the rows are drawn when the answer raises UPDATE_RANK.
    /// </summary>
    public override void HandleAfterOpenView() => MysteriousPlacesControl.Instance.Request_8_78();

    public override void DataUpdated(object sender, int code)
    {
        if (code == MysteriousPlacesMode.UPDATE_RANK) Show();
    }

    public void Show()
    {
        var climbers = MysteriousPlacesMode.Instance.rankList ?? [];
        grid_rank.Fill<Climber, PMysteriousPlaceRank>(climbers);
        none.Show(climbers.Count == 0);
        // The first list after an opening starts at the top. A further list while the window stays
        // open keeps the reader's place, because rest is set again only on closing.
        if (rest) sv_rank.ResetPosition();
        rest = false;
    }

    public override void HandleBeforeCloseView()
    {
        rest = true;
        closeCB?.Invoke();
        base.HandleBeforeCloseView();
    }

    sealed class Climber : UIEntry<PMysteriousPlaceRank>
    {
        [Child("sp_rank")]          UISprite sp_rank;
        [Child("lab_rank")]         UILabel lab_rank;
        [Child("btn_head/sp_head")] UISprite sp_head;
        [Child("lab_roleName")]     UILabel lab_roleName;
        [Child("sp_title")]         UISprite sp_title;
        [Child("lab_floor")]        UILabel lab_floor;

        protected override void Show()
        {
            // Ranks 1 to 3 show a medal and no number. Rank 4 shows its number and no medal, and
            // so would 0.
            bool hasMedal = data.rank is > 0 and <= Medals;
            sp_rank.spriteName = hasMedal ? UIUtils.GetRankSpriteName((byte)data.rank) : "";
            lab_rank.text = hasMedal ? "" : Ink + data.rank;
            if (data.customIcon.Length > 0) sp_head.SetHeadIcon(data.customIcon);
            else sp_head.SetCommon("icon_user");
            lab_roleName.text = Ink + UILabel.Literal(data.name);
            // One number holds both parts of the title: 23 gives order 2 and rank 3. ShowTitle
            // empties the sprite if no title has that pair.
            FloorParts.ShowTitle(sp_title, [data.fightPointTitle / RanksInOrder, data.fightPointTitle % RanksInOrder]);
            lab_floor.text = Word("MysteriousPlacesRankView_200", data.layer);
        }
    }
}
