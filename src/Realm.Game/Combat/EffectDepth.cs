/*
 * Declares an empty static class, which can be neither instantiated nor inherited.
 */
namespace Realm.Game.Combat;

public static class EffectDepth;
