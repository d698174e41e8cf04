/*
 * Separate component type, not related by inheritance to CommonEffectControler.
 */
namespace Realm.Game.Combat;

public class EffectControler : Component;
