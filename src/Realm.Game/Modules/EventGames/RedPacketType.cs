/*
 * Numbers the kinds of red packet from 1, leaving 0 unnamed.
 */
namespace Realm.Game.Modules.EventGames;

public enum RedPacketType : byte { World = 1, Family, Marry }
