namespace Realm.Game.Modules.Guild.Applications;

/// <summary>The page of the guild's window on which members look at other guilds.</summary>
public sealed class GuildListView : GuildListWindow<GuildListView>
{
    public override bool IsLazyUI => true;

    protected override string OwnerWord => "GuildListView_100";
    protected override string NothingChosen => Word("GuildListView_200");
}
