/*
 * Plain class without a base or members of its own.
 */
namespace Realm.Game.Combat;

public class DamageParms;
