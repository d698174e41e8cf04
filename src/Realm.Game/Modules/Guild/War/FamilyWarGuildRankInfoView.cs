/*
 * Shows the ranking of the guilds in each area as request 55_10 brings it. Opening sends the
 * request and draws the cached ranking meanwhile, and Update_55_10 draws it again. Each AreaItem
 * finds its zone and sends the guilds through AllPlaces to RankItems, where null is a place that
 * no guild holds.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>How the guilds of each area stand.</summary>
public sealed class FamilyWarGuildRankInfoView : BaseView<FamilyWarGuildRankInfoView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("list/sv_/grid_")] UIGrid grid_;
    [Child("go_none/Label")]  UILabel go_none;

    public override void DisposeLangText() => go_none.text = Word("FamilyWarGuildRankInfoView_100");

    public override void RegisterUpdateHandler() => Listen(FamilyWarModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        FamilyWarControl.Instance.Request_55_10();
        Show();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == FamilyWarModel.Update_55_10) Show();
    }

    void Show() => WarAreas.Fill<AreaItem>(grid_);

    sealed class AreaItem : WarArea<RankItem, PGuildWarGuildRank?>
    {
        /// <summary>
        /// Both a ranking that has not come yet and a zone that is not in it end as null here,
        /// which is passed on to AllPlaces.
        /// </summary>
        protected override IEnumerable<PGuildWarGuildRank?> Lines =>
            WarAreas.AllPlaces(FamilyWarModel.Instance.GetCurGuildRank()?.Find(zone => zone.warZoneId == data)?.list);
    }

    sealed class RankItem : UIEntry<PGuildWarGuildRank?>
    {
        [Child("lab_rank")]  UILabel lab_rank;
        [Child("lab_guild")] UILabel lab_guild;
        [Child("lab_fight")] UILabel lab_fight;
        [Child("lab_score")] UILabel lab_score;

        protected override void Show()
        {
            if (data is not { } guild)
            {
                // The numbers are cleared expressly, so a row that showed a guild before does not
                // keep them beside the text for an empty place.
                lab_rank.text = lab_fight.text = lab_score.text = "";
                lab_guild.text = WarAreas.Color("") + Word("FamilyWarGuildRankInfoView_200");
                return;
            }
            // The colour code is put in front of both numbers, which N0 groups without decimals:
            // 1234567 reads 1,234,567 in an English culture.
            string color = WarAreas.Color(guild.name);
            lab_rank.text = $"{guild.rank}";
            lab_guild.text = WarAreas.Named(guild.name);
            (lab_fight.text, lab_score.text) = ($"{color}{guild.fightPoint:N0}", $"{color}{guild.score:N0}");
        }
    }
}
