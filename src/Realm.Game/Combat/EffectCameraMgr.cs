/*
 * Static class, so it can't be instantiated or derived from.
 */
namespace Realm.Game.Combat;

public static class EffectCameraMgr;
