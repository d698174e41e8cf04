/*
 * Shows the full ranking of one race and the player's own place below it. OpenRank stores the
 * rows, the place and the race's type, and only then opens the window, since HandleAfterOpenView
 * draws from those fields. Each row goes to a RankItem, while ShowOwn fills the line at the
 * bottom.
 */
namespace Realm.Game.Modules.Festivals.Competition;

/// <summary>Everybody who runs in a race, and the player's own place below.</summary>
public sealed class CompeteActivityRankView : BaseView<CompeteActivityRankView>
{
    const int Medals = 3;

    public override string url => "UI/Activity/CompeteActivityRankView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("lab_title")]           UILabel lab_title;
    [Child("lab_level")]           UILabel lab_level;
    [Child("myRank/lab_name")]     UILabel lab_name;
    [Child("myRank/lab_myLv")]     UILabel lab_myLv;
    [Child("myRank/lab_rank_txt")] UILabel lab_rank_txt;
    [Child("myRank/sp_rank_icon")] UISprite sp_rank_icon;
    [Child("right")]               UIScrollView right;
    [Child("right/grid")]          UIGrid grid;

    List<PActivityRank> info = [];
    ushort pos, rankType;

    public void OpenRank(List<PActivityRank> info, ushort pos, uint rankType)
    {
        (this.info, this.pos, this.rankType) = (info, pos, (ushort)rankType);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        // An unknown type leaves title and description empty.
        var race = ActivityMode.Instance.GetActivityVoByType(rankType);
        (lab_title.text, lab_level.text) = (race?.tab ?? "", race?.desc ?? "");
        grid.Fill<Line, (PActivityRank, ushort)>(info.ConvertAll(row => (row, rankType)));
        right.ResetPosition();
        ShowOwn();
    }

    void ShowOwn()
    {
        // Place 0 means unranked: 1 to 3 show a medal, 4 shows its number, and 0 shows a text in
        // place of the number and another in place of the name.
        bool hasMedal = pos is > 0 and <= Medals;
        (sp_rank_icon.Owner.Active, lab_rank_txt.Owner.Active) = (hasMedal, !hasMedal);
        sp_rank_icon.spriteName = RankModel.Instance.GetRankName(pos);
        lab_rank_txt.text = pos == 0 ? Word("CompeteActivityRankView_100") : $"{pos}";
        if (pos == 0) lab_name.text = Word("CompeteActivityRankView_200");
        else lab_name.SetLiteral(MeVo.instance.Name ?? "");
        // The own value comes from the row with the same place, so it stays empty when the list
        // does not reach that far.
        lab_myLv.text = info.Find(row => row.pos == pos) is { } own ? RankModel.Instance.GetLvlName(own.data, rankType) : "";
    }

    sealed class Line : UIEntry<(PActivityRank Row, ushort Type)>
    {
        /// <summary>
        /// The RankItem is added to the node once and reused when the line is drawn again.
        /// </summary>
        protected override void Show() => node.GetOrAdd<RankItem>().UpdateData(data.Row, data.Type, index);
    }
}
