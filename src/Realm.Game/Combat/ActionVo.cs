/*
 * Declares an empty class with no members of its own.
 */
namespace Realm.Game.Combat;

public class ActionVo;
