/*
 * Declares the robber activity's timer view, adding nothing to BaseView.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildRobberActTimerView : BaseView<GuildRobberActTimerView>;
