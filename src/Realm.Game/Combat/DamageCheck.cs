/*
 * Singleton that BuffEffect hands other actors' HP losses to.
 */
namespace Realm.Game.Combat;

public class DamageCheck : Singleton<DamageCheck>;
