namespace Realm.Journeys.Guilds;

/// <summary>Two players of two guilds apply, and meet in the first fight: each begins at its end of the wall, and reads the name of the other.</summary>
public sealed class TwoGuildsAtWar : GuildJourney
{
    const uint Wall = 23201;

    static FamilyWarModel War => FamilyWarModel.Instance;

    protected override void Play()
    {
        Begin(level: 34);
        var bert = Join("Bert");
        Order("level 34");
        Order("give 900001 1000");
        Order("give 900002 1000");
        var hall = JoinGuild();
        // His guild is his own.
        bert.Send(Module_31.write_31_1("Night Owls", 1010101, ""));
        bert.Send(Module_55.write_55_2());
        Hears<GuildWarApplyMsg_55_2>(bert, reply => reply.code == 0);
        hall.Button("Activities").Tap();
        hall.Button("Guild war").Tap();
        hall.Tap("FamilyWarView/btn_Apply");
        Toast("Your guild is in the war");
        Order("guildwar next");
        Until(() => War.GetGuildMatchList(1)?.Exists(match => match.guildMatch.EndsWith("Night Owls")) == true, "they meet first");
        Picture("the two guilds of players meet first");
        hall.Button("To the fight").Tap();
        Arrive(Wall);
        bert.Travel(Wall);
        Never(() => PlayerMgr.Instance.playerList.Exists(player => player.Name == "Bert"), what: "the other guild is seen before the fight");
        Order("guildwar next");
        bert.Send(Module_4.write_4_2());
        bert.Send(Module_4.write_4_3());
        Until(() => War.IsInFightTime() && Stands(), "the fight begins");
        Actor("Bert");
        Picture("two guilds on one wall");
        See("Night Owls", Screen["BattleView/GuildWarBattleView"]);
    }
}
