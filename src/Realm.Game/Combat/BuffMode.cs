/*
 * Declares a mode based on BaseMode, with no members in this declaration.
 */
namespace Realm.Game.Combat;

public class BuffMode : BaseMode<BuffMode>;
