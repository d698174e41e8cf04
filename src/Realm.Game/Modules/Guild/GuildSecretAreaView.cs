/*
 * Declares the guild secret area view, adding nothing to BaseView.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildSecretAreaView : BaseView<GuildSecretAreaView>;
