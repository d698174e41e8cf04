namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildBossMode : BaseMode<GuildBossMode>
{
    /// <summary>Damage that the guild has bought against its boss, in parts per ten thousand.</summary>
    public ushort sumInspire => 0;
}
