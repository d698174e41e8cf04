/*
 * Gives BaseMode a type of its own, without further members.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class VIPBossMode : BaseMode<VIPBossMode>;
