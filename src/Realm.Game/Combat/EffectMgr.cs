/*
 * Declares a static class without members, so there is nothing to call.
 */
namespace Realm.Game.Combat;

public static class EffectMgr;
