/*
 * Shows a popup with two rankings, one for the layer it was opened with and one for overall
 * progress. OpenView keeps the layer, and a tab that turns on asks the server for its list. The
 * answer comes back as an update of RankModel, which redraws the rows and the player's own line.
 * The state of tog1 decides both which ranking is read and whether values appear as dates or as
 * plain numbers.
 */
namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>Who passed a layer first, and who has come farthest.</summary>
public sealed class heroExpeditionRankingView : BaseView<heroExpeditionRankingView>
{
    /// <summary>
    /// A layer's ranking type is the first number plus the layer's id, so layer 12 is asked for as
    /// 31012; the overall ranking has one fixed type.
    /// </summary>
    const ushort LayerRanks = 31000, OverallRanks = 34100;

    public override string url => "UI/HeroExpedition/heroExpeditionRankingView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("mask")]            Button mask;
    [Child("togs/0")]          UIToggle tog1;
    [Child("togs/1")]          UIToggle tog2;
    [Child("info/title/time")] UILabel lab_titleTime;
    [Child("info/sv_")]        UIScrollView sv_;
    [Child("info/sv_/grid")]   UIGrid grid_;
    [Child("info/none")]       EmptyNote none;
    [Child("meInfo/pos")]      UILabel lab_pos;
    [Child("meInfo/name")]     UILabel lab_name;
    [Child("meInfo/time")]     UILabel lab_time;

    SysEctypeTower? curEctypeTower;

    /// <summary>
    /// Worked out anew at each update, so the data is looked up for the tab that is on at that
    /// moment, not for the tab that sent the request.
    /// </summary>
    ushort RankType => tog1.value ? (ushort)(LayerRanks + (curEctypeTower?.id ?? 0)) : OverallRanks;

    /// <summary>The first number of a row, as a date or as it is.</summary>
    internal static string Value(List<uint>? data, bool showTime) =>
        data is not [var value, ..] ? "" : showTime ? TimeUtil.GetSaidTime(value) : $"{value}";

    public void OpenView(SysEctypeTower? vo)
    {
        curEctypeTower = vo;
        OpenView();
    }

    public override void Init()
    {
        grid_.UseTemplate(FindChild("info/itemMode")!);
        mask.onClick = OnClickClose;
        tog1.onChange = tog2.onChange = OnTab;
    }

    public override void RegisterUpdateHandler() => Listen(RankModel.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code == RankModel.UPDATE_INFO) UpdateInfoView();
    }

    void OnTab(bool on)
    {
        // Both tabs share this handler, and the one that goes off must not send a request.
        if (!on) return;
        bool ofLayer = UIToggle.current == tog1;
        lab_titleTime.text = ofLayer ? Word("heroExpeditionRankingView_100") : Word("heroExpeditionRankingView_200");
        sv_.ResetPosition();
        if (!ofLayer) RankControl.Instance.Request_20_1(OverallRanks);
        else if (curEctypeTower != null) RankControl.Instance.Request_20_1((ushort)(LayerRanks + curEctypeTower.id));
    }

    public void UpdateInfoView()
    {
        var ranking = RankModel.Instance.GetDataByType(RankType);
        UpdateRanking(ranking.info, grid_, tog1.value);
        // A position of 0 is shown as a worded text instead of a number.
        lab_pos.text = ranking.pos == 0 ? Word("heroExpeditionRankingView_300") : $"{ranking.pos}";
        lab_name.SetLiteral(MeVo.instance.Name ?? "");
        // The player's own value is taken from the listed rows; if no row has the player's id,
        // Find gives null and Value turns that into an empty text.
        lab_time.text = Value(ranking.info.Find(row => row.userid == MeVo.instance.Id)?.data, tog1.value);
    }

    public void UpdateRanking(List<PRank> info, UIGrid grid, bool showTime)
    {
        grid.Fill<Line, (PRank, bool)>(info.ConvertAll(row => (row, showTime)));
        none.Show(info.Count == 0);
    }

    sealed class Line : UIEntry<(PRank Row, bool ShowTime)>
    {
        [Child("pos")]  UILabel pos;
        [Child("name")] UILabel name;
        [Child("time")] UILabel time;

        protected override void Show()
        {
            (pos.text, time.text) = ($"{data.Row.pos}", Value(data.Row.data, data.ShowTime));
            name.SetLiteral(data.Row.name);
        }
    }
}
