/*
 * Ranks single players by score, with realm, name and guild. The base page asks through FetchPage
 * and calls Fill when UPDATE_PERSONRANK comes; rows appear in the order in which Mode holds them.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>Who has the most points.</summary>
public sealed class GuildSecretArea_PersonRankView : SecretAreaRankPage<GuildSecretArea_PersonRankView>
{
    protected override int ListCame => GuildSecretAreaNewMode.UPDATE_PERSONRANK;
    protected override void FetchPage() => GuildSecretAreaNewControl.Instance.Sen177_4();

    protected override int Fill(UIGrid grid)
    {
        grid.Fill<RankItem, PGuildMysteryRoleRank>(Mode.PresonRankInfo);
        return Mode.PresonRankInfo.Count;
    }

    sealed class RankItem : SecretAreaRankRow<PGuildMysteryRoleRank>
    {
        [Child("lab_roleName")]  UILabel lab_roleName;
        [Child("lab_guildName")] UILabel lab_guildName;

        protected override void Show()
        {
            // Comes first because it sets the row's colour, which both names below take over.
            ShowPlace(data.roleName == MeVo.instance.Name, data.rank, "GuildSecretArea_PersonRankView_500", data.score);
            lab_roleName.text = WithRealm(data.serverId, data.roleName);
            // Shown without a realm, since the player's name beside it already carries one.
            lab_guildName.text = Named(GuildMode.GetGuildNameIcon(data.guildName).name);
        }
    }
}
