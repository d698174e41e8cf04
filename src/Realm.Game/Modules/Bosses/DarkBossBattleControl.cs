/*
 * Adds nothing of its own to BaseControl; its behaviour is inherited.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DarkBossBattleControl : BaseControl<DarkBossBattleControl>;
