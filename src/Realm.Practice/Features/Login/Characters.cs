using System.Globalization;

namespace Realm.Practice.Features;

/// <summary>
/// Signing in and the account's characters: the list, creating, deleting, and entering the world with one. Any account is let
/// in: the world is the player's own and hears this machine only.
/// </summary>
public sealed class Characters : PracticeFeature
{
    public static class Refused
    {
        public const ushort NameTaken = 65001, NameNotAllowed = 65002, NoSuchCharacter = 65003, TooManyCharacters = 65004;
    }

    /// <summary>No refusal: the client opens the creation of a character.</summary>
    const ushort NoCharacterYet = 12;
    const byte SignedInElsewhere = 1;
    const uint CreatedKey = 2, WorldOpenedKey = 414;
    const int MostCharacters = 4, LongestName = 24, Jobs = 3, Sexes = 2;

    /// <summary>They count as letters or signs, and show nothing.</summary>
    const string BlankLetters = "\u115F\u1160\u2800\u3164\uFFA0";

    /// <summary>A world that is struck down still knows, to so many seconds, how long its heroes have been away.</summary>
    const double SeenEvery = 30;
    const double TimeToRead = 2;

    sealed class Player
    {
        public string? Account { get; set; }
    }

    protected internal override bool NeedsRules => false;

    sealed class Opening
    {
        public uint Time { get; set; }
    }

    /// <summary>The world opens with its first hero. Its days are counted from then on, also when that hero is deleted.</summary>
    public uint WorldOpened
    {
        get
        {
            var opening = World.State<Opening>();
            if (!World.HasBegun(opening.Time))
                opening.Time = World.Heroes.All.Where(hero => !hero.IsWanderer).Select(hero => hero.Character.Created).DefaultIfEmpty().Min();
            return opening.Time == 0 ? World.Timestamp : opening.Time;
        }
    }

    protected override void Register()
    {
        When<Started>(_ => CheckSaved());
        World.Requests.On<Request_1_1>((session, request) => SignIn(session, request.accname));
        World.Requests.On<Request_1_2>((session, request) => Enter(session, Own(session, request.id)));
        World.Requests.On<Request_1_3>(Create);
        World.Requests.On<Request_1_10>(Delete);
        World.SessionClosed += Leave;
        Every(SeenEvery, () =>
        {
            foreach (var hero in World.Heroes.Playing) See(hero);
        });
    }

    /// <summary>0 if a character may be called so.</summary>
    public ushort CheckName(string name) =>
        name.Length is 0 or > LongestName || name.Any(IsUnseen) ? Refused.NameNotAllowed
        : World.Heroes.Find(name) != null ? Refused.NameTaken
        : ResultCodes.Done;

    /// <summary>With such letters a name would be empty to the eye, or look like somebody else's.</summary>
    static bool IsUnseen(char letter) => BlankLetters.Contains(letter) || char.GetUnicodeCategory(letter)
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned
        or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;

    internal static bool IsPossible(byte job, byte sex) => job is >= 1 and <= Jobs && sex is >= 1 and <= Sexes;

    void CheckSaved()
    {
        if (World.Heroes.All.FirstOrDefault(hero => !IsSound(hero.Character)) is { } odd)
            throw new DamagedSaveException($"the character {odd.Id} makes no sense");
        // Noted while the machine's date was wrong: the days of the world count from its first hero, and a guild waits for a leader who was seen lately.
        foreach (var one in World.Heroes.All.Where(hero => !hero.IsWanderer).Select(hero => hero.Character))
        {
            if (!World.HasBegun(one.Created)) one.Created = World.Timestamp;
            if (!World.HasBegun(one.LastSeen)) one.LastSeen = World.Timestamp;
        }

        static bool IsSound(Character one) => one is { Name.Length: > 0, Account: not null, Level: > 0 } && IsPossible(one.Job, one.Sex);
    }

    static string? AccountOf(PracticeSession session) => session.Data.Get<Player>().Account;

    Hero? Own(PracticeSession session, ulong id) => World.Heroes.Of(AccountOf(session)).FirstOrDefault(hero => hero.Id == id);

    void SignIn(PracticeSession session, string account)
    {
        Leave(session);
        session.Data.Get<Player>().Account = account;
        List<PLoginInfo> own = [.. World.Heroes.Of(account).Select(hero => hero.Listed())];
        int hours = World.Start.Offset.Hours;
        session.Send(Reply_1.write_1_11(zone: (byte)(hours >= 0 ? hours : 12 - hours)));
        session.Send(Reply_1.write_1_1(code: own.Count == 0 ? NoCharacterYet : ResultCodes.Done, paymentOpened: true, heartCheck: true,
            serverId: Heroes.ServerId, accname: account, loginInfo: own));
    }

    void Create(PracticeSession session, Request_1_3 wish)
    {
        string name = wish.name.Trim();
        string? account = AccountOf(session);
        ushort code =
            account == null ? Refused.NoSuchCharacter
            : World.Heroes.Of(account).Count() >= MostCharacters ? Refused.TooManyCharacters
            : !IsPossible(wish.job, wish.sex) ? ResultCodes.NotOffered
            : CheckName(name);
        if (code != ResultCodes.Done)
        {
            session.Send(Reply_1.write_1_3(code));
            return;
        }
        var hero = World.Heroes.Add();
        var made = hero.Character;
        (made.Account, made.Name, made.Job, made.Sex) = (account!, name, wish.job, wish.sex);
        (made.Head, made.Hat, made.Hair, made.Glasses, made.Mouth) = (wish.head, wish.hat, wish.hair, wish.glasses, wish.mouth);
        made.Created = made.LastSeen = World.Timestamp;
        World.Tell(new Created(hero));
        session.Send(Reply_1.write_1_3(id: hero.Id));
        Enter(session, hero);       // the client waits for this and does not ask
    }

    void Delete(PracticeSession session, Request_1_10 request)
    {
        var hero = Own(session, request.id);
        if (hero is { Session: null }) World.Heroes.Delete(hero);
        session.Send(Reply_1.write_1_10(hero is { Session: null } ? ResultCodes.Done : Refused.NoSuchCharacter, request.id));
    }

    void Enter(PracticeSession session, Hero? hero)
    {
        if (hero == null)
        {
            session.Send(Reply_1.write_1_2(code: Refused.NoSuchCharacter));
            return;
        }
        Leave(session);
        if (hero.Session is { } other) SendAway(other);
        // Its making, or the end of its last visit, is over before this one begins.
        World.Tell(new Returning(hero));
        World.TellEvents();

        World.Heroes.Enter(hero, session);
        var me = hero.Character;
        if (me.Map == 0) (me.Map, me.X, me.Y) = World.Home;
        var away = TimeSpan.FromSeconds(World.SecondsSince(me.LastSeen));
        See(hero);
        var role = new PRole
        {
            id = hero.Id, name = me.Name, sex = me.Sex, level = me.Level, job = me.Job, mapId = me.Map, x = me.X, y = me.Y,
        };
        session.Send(Reply_1.write_1_2(role: [role],
            item: [new() { key = CreatedKey, val = $"{me.Created}" }, new() { key = WorldOpenedKey, val = $"{WorldOpened}" }, .. Other<Avatars>().Settings]));
        if (Rules.IsEmpty) return;
        hero.Keep(hero.Dead ? hero.HpFull / 2 : me.Hp, me.Mp);
        hero.Send(Reply_3.write_3_1(hero.Whole()));
        World.Tell(new Entered(hero, away));
    }

    /// <summary>Another window, or a lost connection. A window that is only cut off would come back and throw the new one out.</summary>
    void SendAway(PracticeSession session)
    {
        session.Send(Reply_1.write_1_4(SignedInElsewhere));
        Leave(session);
        // Not at once: a client that writes to a closed line may never read why.
        World.After(TimeToRead, session.Close);
    }

    void Leave(PracticeSession session)
    {
        if (World.Heroes.Of(session) is not { } hero) return;
        See(hero);
        World.Heroes.Leave(hero);
    }

    void See(Hero hero)
    {
        hero.Character.LastSeen = World.Timestamp;
        World.KeepDate();
    }
}
