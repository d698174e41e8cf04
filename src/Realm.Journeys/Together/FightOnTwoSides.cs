using Realm.Journeys.Guilds;

namespace Realm.Journeys.Together;

/// <summary>Two players found a guild each, apply for the war and meet on the wall: they fight for a totem, and each reads the same result.</summary>
public sealed class FightOnTwoSides : GuildJourney, IForTwo
{
    const uint Wall = 23201;

    static FamilyWarModel War => FamilyWarModel.Instance;

    protected override void Play()
    {
        Begin(level: 34);
        Apply("Larks");
        Meet("both have applied");
        Order("guildwar next");
        Meet("the war is near");
        GoToWar();
        Both("both are at the wall");
        Order("guildwar next");
        Until(() => War.IsInFightTime() && Stands(), "the fight begins");
        Both("the fight begins");
        Strike("Bert");
    }

    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 34, name: "Bert", isMan: true);
        Apply("Owls");
        Meet("both have applied");
        Meet("the war is near");
        GoToWar();
        Both("both are at the wall");
        Until(() => War.IsInFightTime() && Stands(), "the fight begins");
        Both("the fight begins");
        Strike("Tilda");
    }

    void Apply(string guild)
    {
        SettleOffers();
        Order("give 900001 1000");
        Order("give 900002 1000");
        var hall = Found(guild);
        hall.Button("Activities").Tap();
        hall.Button("Guild war").Tap();
        hall.Tap("FamilyWarView/btn_Apply");
        Toast("Your guild is in the war");
    }

    void GoToWar()
    {
        Until(() => War.GetGuildMatchList(1) is [_, ..], "they meet first");
        Opened<GuildView>().Button("To the fight").Tap();
        Arrive(Wall);
    }

    /// <summary>Both run to the middle of the wall and strike each other there, until one has fallen.</summary>
    void Strike(string name)
    {
        var foe = Actor(name);
        Until(() =>
        {
            if (!foe.body.Alive()) foe = Actor(name);
            return Steer(foe.Position, near: 1.3f);
        }, $"the hero reaches {name}", seconds: 60);
        HoldKeys();
        Both("face to face");
        FightOut(name);
    }
}
