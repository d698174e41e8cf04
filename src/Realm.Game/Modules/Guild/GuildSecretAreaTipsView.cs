/*
 * Declares the secret area's tips view, adding nothing to BaseView.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildSecretAreaTipsView : BaseView<GuildSecretAreaTipsView>;
