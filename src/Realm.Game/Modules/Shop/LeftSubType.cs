namespace Realm.Game.Modules.Shop;

/// <summary>An entry of the menu at the left of the shop.</summary>
[Unbuilt]
public class LeftSubType : Component;
