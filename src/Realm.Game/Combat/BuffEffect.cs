/*
 * Holds a static class without members, so nothing runs here.
 */
namespace Realm.Game.Combat;

public static class BuffEffect;
