namespace Realm.Practice.Features;

/// <summary>Up to four who play together. It is saved as it stands.</summary>
public sealed class Team
{
    public const int Most = 4;

    /// <summary>Who may join: whoever asks, whom the leader lets in, or only those who are invited.</summary>
    public const byte Anybody = 0, Approved = 1, InvitedOnly = 2;

    public uint Id { get; set; }
    public uint Target { get; set; }
    public ushort MinLevel { get; set; } = 1;
    public ushort MaxLevel { get; set; } = 999;
    public byte Admits { get; set; } = Approved;

    /// <summary>Players and wanderers; the first leads.</summary>
    public List<ulong> Members { get; set; } = [];
    public List<ulong> Robots { get; set; } = [];
    public List<ulong> Applicants { get; set; } = [];
    public List<ulong> Invited { get; set; } = [];

    /// <summary>Who has been offered the lead, and who has asked for it.</summary>
    public ulong Heir { get; set; }
    public ulong Pretender { get; set; }

    /// <summary>Its members are said to follow the leader.</summary>
    public bool IsFollowing { get; set; }

    /// <summary>A match has brought it together: any member may begin its dungeon.</summary>
    public bool IsMatched { get; set; }

    /// <summary>Clients call for members as soon as a team is founded, also when it is founded for one friend.</summary>
    internal double Founded { get; init; } = double.NegativeInfinity;
    internal bool InvitesByName { get; set; }

    internal int Size => Members.Count + Robots.Count;
    internal bool IsFull => Size >= Most;
    internal ulong Leader => Members[0];
}

/// <summary>Somebody has come or gone.</summary>
public sealed record TeamChanged(uint TeamId, Hero? Joined = null, Hero? Gone = null) : WorldEvent;

/// <summary>Why teams and their dungeons refuse.</summary>
static class TeamRefusal
{
    public const ushort HasTeam = 45001, NoTeam = 45002, NotLeader = 45003, Full = 45004, Gone = 45005, NotThere = 45006, Taken = 45007,
        WrongLevel = 45008, InvitedOnly = 45009, BadLevels = 45010, NotMember = 45011, TooLate = 45012, NoGuild = 45013, Declined = 45014,
        Busy = 45015;

    public const ushort NoDungeon = 44901, TooWeak = 44902, NoAttempts = 44903, TooFew = 44904, NoCheck = 44905, TooEarly = 44906,
        NotAsked = 44907, NoRun = 44908, Inside = 44909, NoRevivals = 44910, NotTogether = 44911, Unwelcome = 44912;
}
