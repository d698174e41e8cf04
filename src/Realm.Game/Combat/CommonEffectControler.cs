/*
 * Adds no members to those it inherits from Component.
 */
namespace Realm.Game.Combat;

public class CommonEffectControler : Component;
