namespace Realm.Game.Modules.Arena;

/// <summary>Pages of the window in which the lords are challenged.</summary>
public enum SubType { None, PersonRank, Loot }
