/*
 * Ranks the members of the player's guild by what they have scored. The base page asks through
 * FetchPage and calls Fill when UPDATE_GUILDINRANK comes.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What each member has brought the player's guild.</summary>
public sealed class GuildSecretArea_GuildContributeView : SecretAreaRankPage<GuildSecretArea_GuildContributeView>
{
    protected override int ListCame => GuildSecretAreaNewMode.UPDATE_GUILDINRANK;
    protected override void FetchPage() => GuildSecretAreaNewControl.Instance.Sen177_6();
    /// <summary>
    /// Makes the base page scroll to the top with the first list after each opening, even if the
    /// page was scrolled down before.
    /// </summary>
    protected override bool BeginsAnew => true;

    protected override int Fill(UIGrid grid)
    {
        // Sorts the list held by Mode in place, lowest rank number first; members of equal rank
        // keep their order.
        Mode.GuildInRankInfo.StableSort(static (one, other) => one.rank.CompareTo(other.rank));
        grid.Fill<RankItem, PGuildMysteryRoleRank>(Mode.GuildInRankInfo);
        return Mode.GuildInRankInfo.Count;
    }

    sealed class RankItem : SecretAreaRankRow<PGuildMysteryRoleRank>
    {
        [Child("lab_roleName")] UILabel lab_roleName;

        protected override void Show()
        {
            ShowPlace(data.roleName == MeVo.instance.Name, data.rank, "GuildSecretArea_GuildContributeView_600", data.score);
            lab_roleName.text = WithRealm(data.serverId, data.roleName);
        }
    }
}
