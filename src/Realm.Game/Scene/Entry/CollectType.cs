namespace Realm.Game.Scene.Entry;

/// <summary>What can be gathered.</summary>
public enum CollectType { Trap = 1, Monster }
