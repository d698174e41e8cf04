/*
 * Declares the guild's red packet control, with nothing beyond BaseControl's own behaviour.
 */
namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildRedPacketControl : BaseControl<GuildRedPacketControl>;
