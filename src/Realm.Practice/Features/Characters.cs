/*
 * Keeps the characters of all accounts in one list and takes players into and out of the world
 * with them. SignIn ties a connection to an account; Create, or a request to enter, leads to
 * Enter, which puts the character into the connection's Player. Leave takes it out at a new
 * sign-in or when the connection closes. Save writes the list as a whole, on entering, leaving and
 * deleting and regularly through KeepSafe, so a change to a Character in the list is kept without
 * further steps.
 */
using Realm.Practice.World;
namespace Realm.Practice.Features;

/// <summary>A player's character, as it is kept between two evenings.</summary>
public sealed partial class Character
{
    /// <summary>
    /// One above the highest in the list when it is created; an empty list starts at 1001.
    /// </summary>
    public ulong Id { get; set; }
    public string Account { get; set; } = "";
    public string Name { get; set; } = "";
    public byte Job { get; set; }
    public byte Sex { get; set; }
    public ushort Level { get; set; } = 1;
    public uint Hat { get; set; }
    public uint Hair { get; set; }
    public uint Glasses { get; set; }
    public uint Mouth { get; set; }
    public uint Head { get; set; }
    /// <summary>
    /// Seconds since 1970, as is LastSeen, which is set on entering and on leaving.
    /// </summary>
    public uint Created { get; set; }
    public uint LastSeen { get; set; }

    /// <summary>Where it stands; no map sends it home.</summary>
    public uint Map { get; set; }
    /// <summary>
    /// X and Y belong to Map: Enter replaces all three together when Map is 0.
    /// </summary>
    public ushort X { get; set; }
    public ushort Y { get; set; }
}

/// <summary>Who is behind a connection.</summary>
public sealed class Player
{
    public string? Account { get; internal set; }

    /// <summary>The character in the world; none while the player still chooses.</summary>
    public Character? Character { get; internal set; }
}

/// <summary>
/// Signing in and the account's characters: the list, creating, deleting, and entering the world with one. Any account is let
/// in: the world is the player's own and hears this machine only.
/// </summary>
public sealed class Characters : IPracticeFeature
{
    const int MostCharacters = 4;
    const int LongestName = 24;
    const double SaveEvery = 5;

    PracticeWorld world = null!;
    List<Character> all = [];

    public void Register(PracticeWorld world)
    {
        this.world = world;
        // Loaded before the handlers are added, since they work on this list.
        all = world.Store.Load<List<Character>>("characters");
        // The character seen last comes first.
        world.CharactersOf = account => Of(account).OrderByDescending(character => character.LastSeen);
        world.On<Request_1_1>((session, request) => SignIn(session, request.accname));
        world.On<Request_1_2>((session, request) => Enter(session, Own(session, request.id)));
        world.On<Request_1_3>(Create);
        world.On<Request_1_10>(Delete);
        world.SessionClosed += session => Leave(session.Data.Get<Player>());
        world.After(SaveEvery, KeepSafe);
    }

    // A world that is struck down loses seconds, not an evening.
    void KeepSafe()
    {
        // With nobody in the world there is nothing to catch up on: deleting and leaving have
        // saved already.
        if (world.Sessions.Any(session => session.Data.Get<Player>().Character != null)) Save();
        world.After(SaveEvery, KeepSafe);
    }

    uint Now => (uint)world.Now.ToUnixTimeSeconds();

    IEnumerable<Character> Of(string? account) => all.Where(character => character.Account == account);

    /// <summary>
    /// Null for a player who has not signed in and for a character of another account. Enter and
    /// Delete then answer that there is no such character.
    /// </summary>
    Character? Own(PracticeSession session, ulong id) =>
        session.Data.Get<Player>().Account is { } account ? Of(account).FirstOrDefault(character => character.Id == id) : null;

    void SignIn(PracticeSession session, string account)
    {
        var player = session.Data.Get<Player>();
        // Comes before the account changes, so a character still in the world from an earlier
        // sign-in gets its LastSeen and is saved.
        Leave(player);
        player.Account = account;
        var own = Of(account).ToList();
        int hours = (int)world.Start.Offset.TotalHours;
        // Hours behind UTC are sent as 12 plus their number: +8 goes out as 8, -5 as 12 + 5 = 17.
        // Parts of an hour are cut off, so +5:30 is sent as 5.
        session.Send(Reply_1.write_1_11(zone: (byte)(hours >= 0 ? hours : 12 - hours)));
        session.Send(Reply_1.write_1_1(code: own.Count == 0 ? ResultCodes.NoCharacter : (ushort)0, paymentOpened: false, heartCheck: true, serverId: WebServices.ServerId, accname: account, loginInfo: [.. own.Select(character => new PLoginInfo
        {
            id = character.Id, name = character.Name, job = character.Job, level = character.Level, sex = character.Sex, regTime = character.Created,
            lastLoginTime = character.LastSeen, serverId = WebServices.ServerId, head = character.Head, hat = character.Hat, hair = character.Hair, glasses = character.Glasses, mouth = character.Mouth,
        })]));
    }

    void Create(PracticeSession session, Request_1_3 wish)
    {
        string name = wish.name.Trim();
        string? account = session.Data.Get<Player>().Account;
        // The first test that applies decides. The missing account comes first, which is why
        // account! holds further down. A name must be free among all accounts, whatever its
        // capitals.
        ushort code =
            account == null ? ResultCodes.NoSuchCharacter
            : Of(account).Count() >= MostCharacters ? ResultCodes.TooManyCharacters
            : name.Length is 0 or > LongestName || name.Any(char.IsControl) ? ResultCodes.NameNotAllowed
            : all.Exists(other => string.Equals(other.Name, name, StringComparison.OrdinalIgnoreCase)) ? ResultCodes.NameTaken
            : (ushort)0;
        if (code != 0)
        {
            session.Send(Reply_1.write_1_3(code));
            return;
        }
        var character = new Character
        {
            Id = all.Select(other => other.Id).DefaultIfEmpty(1000ul).Max() + 1, Account = account!, Name = name, Job = wish.job, Sex = wish.sex, Created = Now,
            Head = wish.head, Hat = wish.hat, Hair = wish.hair, Glasses = wish.glasses, Mouth = wish.mouth,
        };
        Bag.Equip(character, world.Rules);
        // Must come before Enter, which saves the list and takes a minimum over it; Create has no
        // Save of its own.
        all.Add(character);
        session.Send(Reply_1.write_1_3(id: character.Id));
        Enter(session, character);      // the client waits for this and does not ask
    }

    void Delete(PracticeSession session, Request_1_10 request)
    {
        var character = Own(session, request.id);
        // A character that is in the world on any connection cannot be deleted. The client gets
        // the same code as for one that it does not own.
        if (character == null || world.Sessions.Any(other => other.Data.Get<Player>().Character == character))
        {
            session.Send(Reply_1.write_1_10(ResultCodes.NoSuchCharacter, request.id));
            return;
        }
        all.Remove(character);
        Save();
        session.Send(Reply_1.write_1_10(id: request.id));
    }

    void Enter(PracticeSession session, Character? character)
    {
        if (character == null)
        {
            session.Send(Reply_1.write_1_2(code: ResultCodes.NoSuchCharacter));
            return;
        }
        // A lost connection may still stand here when the player comes back.
        foreach (var other in world.Sessions.Where(other => other != session && other.Data.Get<Player>().Character == character).ToArray())
            other.Close();
        session.Data.Get<Player>().Character = character;
        // Filled in before Save and the reply, as both use the place. A new character has Map 0
        // and so starts at home.
        if (character.Map == 0)
            (character.Map, character.X, character.Y) = world.Home;
        character.LastSeen = Now;
        Save();
        // Key 2 carries when this character was created, key 414 the earliest creation in the
        // whole list. The list holds at least this character, so Min has something to work on.
        session.Send(Reply_1.write_1_2(role: [new PRole
        {
            id = character.Id, name = character.Name, sex = character.Sex, level = character.Level, job = character.Job,
            mapId = character.Map, x = character.X, y = character.Y,
        }], item: [new PKeyString { key = 2, val = $"{character.Created}" }, new PKeyString { key = 414, val = $"{all.Min(other => other.Created)}" }]));
        // Comes after the reply, so whatever this call sends follows the role.
        world.Entered(session);
    }

    void Leave(Player player)
    {
        // Sign-ins and closed connections both come here, often with no character. Since Character
        // is cleared below, a second call changes and saves nothing.
        if (player.Character == null)
            return;
        player.Character.LastSeen = Now;
        player.Character = null;
        Save();
    }

    void Save() => world.Store.Save("characters", all);
}
