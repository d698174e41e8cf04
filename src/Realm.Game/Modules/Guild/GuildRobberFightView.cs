/*
 * Declares the robber fight view, adding nothing to BaseView.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildRobberFightView : BaseView<GuildRobberFightView>;
