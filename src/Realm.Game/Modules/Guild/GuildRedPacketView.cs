namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's red packets.</summary>
[Unbuilt]
public class GuildRedPacketView : BaseView<GuildRedPacketView>;
