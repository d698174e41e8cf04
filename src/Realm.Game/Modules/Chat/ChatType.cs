namespace Realm.Game.Modules.Chat;

/// <summary>Channels of the chat, as the server counts them.</summary>
public enum ChatType : byte
{
    All, World, TeamSiLiao, Guild, Team, LaBa, SiLiao = 7, System, WorldServer, Now, RedPacketReplay = 21, GuildAssist = 30,
}
