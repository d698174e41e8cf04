/*
 * Declares the guild robber view, adding nothing to BaseView.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildRobberView : BaseView<GuildRobberView>;
