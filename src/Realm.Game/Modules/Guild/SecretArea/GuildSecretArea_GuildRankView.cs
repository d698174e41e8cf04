/*
 * Ranks guilds by score, with realm, name and leader. The base page asks through FetchPage and
 * calls Fill when UPDATE_GUILDRANK comes; rows appear in the order in which Mode holds them.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>Which guild has the most points.</summary>
public sealed class GuildSecretArea_GuildRankView : SecretAreaRankPage<GuildSecretArea_GuildRankView>
{
    protected override int ListCame => GuildSecretAreaNewMode.UPDATE_GUILDRANK;
    protected override void FetchPage() => GuildSecretAreaNewControl.Instance.Sen177_5();

    protected override int Fill(UIGrid grid)
    {
        grid.Fill<RankItem, PGuildMysteryGuildRank>(Mode.GuildRankInfo);
        return Mode.GuildRankInfo.Count;
    }

    sealed class RankItem : SecretAreaRankRow<PGuildMysteryGuildRank>
    {
        [Child("lab_guildName")]  UILabel lab_guildName;
        [Child("lab_leaderName")] UILabel lab_leaderName;

        protected override void Show()
        {
            // A guildId of 0 means no guild, and then no row is marked as the player's own,
            // whatever the names are.
            var me = MeVo.instance;
            // The row's name and the player's guild name both go through GetGuildNameIcon, so that
            // the comparison is between the same kind of text.
            string name = GuildMode.GetGuildNameIcon(data.guildName).name;
            // Guilds of different realms may have the same name.
            ShowPlace(me.guildId != 0 && GuildMode.GetGuildNameIcon(me.guildName).name == name && me.serverId == data.serverId, data.rank,
                "GuildSecretArea_GuildRankView_500", data.score);
            // Has to follow ShowPlace, which sets the colour that WithRealm and Named put before
            // the names.
            lab_guildName.text = WithRealm(data.serverId, name);
            lab_leaderName.text = Named(data.guildOwnerName);
        }
    }
}
