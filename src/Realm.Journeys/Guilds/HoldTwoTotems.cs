/*
 * Puts two members of one guild on different walls in the same fight. The hero goes through
 * windows and movement, while Bert acts by messages sent straight from his connection. Bert joins
 * the guild and applies for the war before it moves on, and both totems are read from the hero's
 * own war data.
 */
namespace Realm.Journeys.Guilds;

/// <summary>Two members of one guild part at the gates: each holds the totem of another wall, and the panel tells both of both.</summary>
public sealed class HoldTwoTotems : GuildJourney
{
    const uint Wall = 23201, WestWall = 23202;
    const ushort TotemColumn = 188, TotemRow = 42;
    const float Totem = 37.6f, Before = 8.4f;

    static FamilyWarModel War => FamilyWarModel.Instance;
    /// <summary>
    /// Without war data or without that totem the value is null, which equals no guild, so the
    /// answer is false.
    /// </summary>
    static bool IsOurs(uint key) => War.warInfo?.totemInfo.Find(totem => totem.key == key)?.val == Me.guildId;

    protected override void Play()
    {
        Begin(level: 34);
        var bert = Join("Bert");
        Order("level 34");
        var hall = JoinGuild();
        bert.Send(Module_31.write_31_44([]));
        bert.Send(Module_55.write_55_2());
        Hears<GuildWarApplyMsg_55_2>(bert, reply => reply.code == 0);
        Order("guildwar next");
        hall.Button("Activities").Tap();
        hall.Button("Guild war").Tap();
        hall.Button("To the fight").Tap();
        Arrive(Wall);
        Order("guildwar next");
        Until(() => War.IsInFightTime() && Stands(), "the fight begins");
        // Bert leaves only after the fight has begun, and his totem is awaited before the hero
        // walks to its own.
        bert.Travel(WestWall);
        bert.Send(Module_4.write_4_6(TotemColumn, TotemRow));
        Until(() => IsOurs(2), "Bert holds the western totem");
        WalkTo(Totem, Before);
        Fight(() => IsOurs(1) || Hero.IsDie, "the totem of the High Wall is the guild's");
        Picture("one guild, two totems");
    }
}
