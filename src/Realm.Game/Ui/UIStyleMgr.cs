/*
 * An empty static class, without state or methods, that cannot be instantiated.
 */
namespace Realm.Game.Ui;

public static class UIStyleMgr;
