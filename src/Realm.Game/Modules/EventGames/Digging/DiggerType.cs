namespace Realm.Game.Modules.EventGames.Digging;

/// <summary>What a treasure map may lead to.</summary>
public enum DiggerType : byte { Item = 1, BossMin, BossMax, GoldTree, box, MysticalFB }
