namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>For whom a red packet is: for everybody, for a guild, or for the guests of a wedding.</summary>
public enum RedPacketType : byte { World = 1, Family, Marry }
