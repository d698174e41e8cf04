namespace Realm.Practice.Features;

/// <summary>Numbers of a guild's posts. Those from 21 to 54 belong to the one whose number is their first digit.</summary>
public static class GuildPost
{
    public const byte Leader = 1, Deputy = 2, Elder = 3, Saintess = 4, Priest = 5, Member = 100;

    public static int GroupOf(byte post) => post == Member ? 0 : post / 10;
}

/// <summary>A guild as it is saved. Its flag has two digits each for shape, colour, emblem and the emblem's colour.</summary>
public sealed class Guild
{
    public ulong Id { get; set; }
    public string Name { get; set; } = "";
    public uint Flag { get; set; }
    public string Notice { get; set; } = "";
    public ushort Level { get; set; } = 1;
    public uint Created { get; set; }
    public string Founder { get; set; } = "";

    public List<GuildMember> Members { get; set; } = [];
    public List<Applicant> Applicants { get; set; } = [];

    /// <summary>Whoever has so much power is let in without a question.</summary>
    public bool LetsIn { get; set; }
    public uint LeastPower { get; set; }
    public byte LeastLevel { get; set; }
    public byte LetsStudentsIn { get; set; }

    public uint Fund { get; set; }
    /// <summary>Dates: when the next upgrade may begin, when it may be blessed again, and when members may be called again.</summary>
    public uint UpgradeEnds { get; set; }
    public uint Blessable { get; set; }
    public uint NextCall { get; set; }
    public GuildDay Day { get; set; } = new();

    /// <summary>How clients are told its name.</summary>
    public string Title => $"{Flag}#{Name}";

    public GuildMember? Find(ulong hero) => Members.Find(member => member.Id == hero);
    public GuildMember? Holder(byte post) => Members.Find(member => member.Post == post);
}

public sealed class GuildMember
{
    public ulong Id { get; set; }
    public byte Post { get; set; } = GuildPost.Member;
    public uint Joined { get; set; }
}

public sealed record Applicant(ulong Id, uint Time);

/// <summary>What is new each day.</summary>
public sealed class GuildDay
{
    public int Day { get; set; }
    public uint Activity { get; set; }
    public byte Calls { get; set; }
    public bool IsBroke { get; set; }
    /// <summary>Who got a gift box.</summary>
    public List<ulong> Boxes { get; set; } = [];
}

/// <summary>What a line of a guild's log tells, as clients number it.</summary>
public enum GuildNews : byte
{
    Founded = 1, Joined, Grown, Left, TookLead, Expelled, Appointed, Notice, HandedLead, PaidUpkeep, IsBroke, Renamed, Blessed, Fund, Stored,
    TakenOut,
}

/// <summary>Somebody belongs to a guild now.</summary>
public sealed record GuildJoined(Hero Hero, ulong Guild) : WorldEvent;

/// <summary>Somebody belongs to it no longer: it has left, was expelled, or the guild is gone.</summary>
public sealed record GuildLeft(Hero Hero, ulong Guild) : WorldEvent;

/// <summary>A guild is gone for good, with all that was kept for it.</summary>
public sealed record GuildEnded(ulong Guild) : WorldEvent;
