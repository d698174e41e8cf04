/*
 * Opens the join view, with or without a guild id, through the base class's OpenView.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildJoinView : BaseView<GuildJoinView>
{
    public void OpenViewById(ulong guildId) => OpenView();
}
