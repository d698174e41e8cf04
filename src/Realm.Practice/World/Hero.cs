namespace Realm.Practice.World;

/// <summary>How a wanderer takes what it is asked. Who is elsewhere is never met, and only fills lists.</summary>
public enum Temper { Accepts, Refuses, Absent, Elsewhere }

/// <summary>
/// A player's character, playing or not, or a wanderer. Features treat all three alike: what is sent to a hero without a client
/// is dropped.
/// </summary>
public sealed class Hero
{
    const double TimeToAnswer = 1.5;

    readonly string owner;
    readonly Character? unsaved;
    Action<Hero>? prepare;
    Attributes? attributes;
    SessionData visit = new();

    /// <param name="prepare">Runs once, before somebody first asks for its state: most worlds never look at those who are elsewhere.</param>
    internal Hero(PracticeWorld world, ulong id, Character? wanderer = null, Temper? temper = null, Action<Hero>? prepare = null)
    {
        (World, Id, owner, unsaved, Temper, this.prepare) = (world, id, $"{Heroes.Owner}{id}/", wanderer, temper, prepare);
        Goods = new Inventory(this);
    }

    public PracticeWorld World { get; }
    public ulong Id { get; }
    public Character Character => unsaved ?? State<Character>();
    public string Name => Character.Name;
    public ushort Level => Character.Level;
    public Inventory Goods { get; }

    /// <summary>Its client, while it is played.</summary>
    public PracticeSession? Session { get; private set; }

    /// <summary>The place whose crowd sees this hero; none while its client loads.</summary>
    public Place? Place { get; internal set; }

    /// <summary>Only wanderers have one.</summary>
    public Temper? Temper { get; }
    public bool IsWanderer => Temper != null;
    public bool IsOnline => Session != null || IsWanderer && Place != null || Temper is Practice.World.Temper.Accepts or Practice.World.Temper.Refuses;

    /// <summary>Whether its level is enough for a function, as its client sees it.</summary>
    public bool HasOpen(uint function) => !(Level < World.Rules.Row<SysGuideLimitVo>(function)?.lvl);

    // ---- state

    /// <summary>A feature's saved state for this hero. Ask for it at each use: that is how the world knows what to save.</summary>
    public T State<T>() where T : class, new()
    {
        if (prepare is { } first)
        {
            prepare = null;
            first(this);
        }
        return World.Saved.Get<T>(owner);
    }

    /// <summary>Like <see cref="State"/>, but new on each day.</summary>
    public T Today<T>() where T : class, new() => State<Daily<T>>().Of(World);

    /// <summary>State that is not saved, and new at each sign-in.</summary>
    public T Visit<T>() where T : class, new() => visit.Get<T>();

    internal void BeginVisit(PracticeSession session) => (Session, visit, attributes) = (session, new(), null);
    internal void EndVisit() => Session = null;
    internal void Forget() => World.Saved.Delete(owner);

    // ---- messages

    public void Send(ByteStream reply)
    {
        if (Due == null) Session?.Send(reply);
        else Due.Words.Add(reply);
    }

    /// <summary>What a hero who is not there is to get and to hear.</summary>
    internal sealed record Parcel(List<Goods> Goods, List<ByteStream> Words);

    /// <summary>While somebody packs one.</summary>
    internal Parcel? Due { get; private set; }

    /// <summary>Pays and tells a hero who is not there: what it is granted and sent meanwhile is only gathered, for a letter.</summary>
    internal Parcel Pack(Action pay)
    {
        var parcel = Due = new([], []);
        try { pay(); }
        finally { Due = null; }
        return parcel;
    }

    /// <summary>
    /// Sends a list that the client adds to what it has, in as many messages as it takes: a frame holds some two hundred people. An empty list
    /// is one message, too.
    /// </summary>
    public void SendInParts<T>(List<T> list, Func<List<T>, ByteStream> write)
    {
        if (Session == null) return;
        var message = write(list);
        if (list.Count <= 1 || message.Length <= Frames.LongestReply)
        {
            Send(message);
            return;
        }
        int half = list.Count / 2;
        SendInParts(list[..half], write);
        SendInParts(list[half..], write);
    }

    /// <summary>Sends to this hero and to all who see it.</summary>
    public void SendAround(ByteStream reply)
    {
        if (Place != null) Place.Send(reply);
        else Send(reply);
    }

    /// <summary>Tells this hero and all who see it of a change to it, 4/10.</summary>
    public void Show(byte key, params ulong[] values) => SendAround(Change(key, values));

    public ByteStream Change(byte key, params ulong[] values) => Reply_4.write_4_10(Id, [new() { key = key, value = [.. values] }]);

    /// <summary>A wanderer says yes or no after a moment, if it is there. A player answers by a request, so nothing happens here.</summary>
    public void Ask(Action<bool> answer)
    {
        if (IsWanderer && IsOnline) World.After(TimeToAnswer, () => answer(Temper == Practice.World.Temper.Accepts));
    }

    // ---- attributes

    public Attributes Attributes => attributes ??= Attributes.Of(this);

    /// <summary>What a wanderer fights with while it is matched to the players whom it meets.</summary>
    internal Attributes? Matched { get; set; }

    /// <summary>What it fights with: nearly always its own attributes.</summary>
    public Attributes Strength => Matched ?? Attributes;
    /// <summary>How many times its own life it has. More than one is lent for a duel: power and copies know nothing of it.</summary>
    internal ulong Lives { get; set; } = 1;

    public ulong HpFull => Strength[Attr.Hp] * Lives;
    public uint MpFull => (uint)Strength[Attr.Mp];
    public bool Dead => Character.Hp == 0;

    /// <summary>Sets HP and MP, to no more than it can have, and tells nobody.</summary>
    public void Keep(ulong hp, uint mp) => (Character.Hp, Character.Mp) = (Math.Min(hp, HpFull), Math.Min(mp, MpFull));

    /// <summary>Asks the features for their shares again, and tells the client.</summary>
    public void Remeasure()
    {
        if (Temper == Practice.World.Temper.Elsewhere)
        {
            // Nobody watches: it is worked out when somebody asks.
            attributes = null;
            return;
        }
        ulong before = attributes?.Power ?? 0;
        attributes = Attributes.Of(this);
        Keep(Character.Hp, Character.Mp);
        var pieces = Attributes.Pairs().Where(pair => pair.key != Attr.FightPoint);
        Send(Reply_4.write_4_47(Id, Attributes.Power, [.. pieces.Select(pair => new PAttrPiece { type = pair.key, val = pair.key == Attr.Hp ? HpFull : pair.val })]));
        if (Place is { IsSynchronised: true }) ShowHp(gained: true);
        if (Attributes.Power != before) World.Tell(new PowerChanged(this, before));
    }

    public void ShowHp(bool gained) => Place?.Send(HpRecord(gained));

    /// <param name="gained">Clients that think it has less believe only this.</param>
    internal ByteStream HpRecord(bool gained) =>
        Reply_4.write_4_25([new() { id = Id, type = ActorKind.Player, hp = Character.Hp, hpFull = HpFull, isInc = gained }]);

    public void ShowMp() => Send(Change(RoleChange.Mp, Character.Mp));

    // ---- records

    /// <summary>All about it, for its own client and for those who look at it.</summary>
    public PRoleAttr Whole()
    {
        var me = Character;
        var record = new PRoleAttr
        {
            id = Id, name = me.Name, sex = me.Sex, level = me.Level, job = me.Job, exp = me.Exp, servId = Heroes.ServerId,
            head = me.Head, hat = me.Hat, hair = me.Hair, glasses = me.Glasses, mouth = me.Mouth,
            attr = [.. Condition(), new() { key = Attr.MpNow, val = Math.Min(me.Mp, MpFull) }],
        };
        foreach (var feature in World.Features) feature.Describe(this, record);
        return record;
    }

    /// <summary>As others on its map see it.</summary>
    public PMapRole Seen()
    {
        var me = Character;
        var record = new PMapRole
        {
            id = Id, name = me.Name, sex = me.Sex, level = me.Level, job = me.Job, mapId = me.Map, x = me.X, y = me.Y,
            head = me.Head, hat = me.Hat, hair = me.Hair, glasses = me.Glasses, mouth = me.Mouth, servId = Heroes.ServerId,
            hp = Math.Min(me.Hp, HpFull), hpFull = HpFull, fightPoint = Strength.Power, battleInfo = Condition(),
        };
        foreach (var feature in World.Features) feature.Describe(this, record);
        return record;
    }

    /// <summary>As windows show it that tell of others.</summary>
    public PRoleSurfaceInfo Portrait()
    {
        var seen = Seen();
        return new()
        {
            id = seen.id, name = seen.name, sex = seen.sex, job = seen.job, lvl = seen.level, fightPoint = seen.fightPoint, fashion = seen.fashion, head = seen.head,
            turnLvl = seen.turnLvl, weapon = seen.weapon, wing = seen.wing, hat = seen.hat, hair = seen.hair, glasses = seen.glasses, mouth = seen.mouth,
            customIcon = seen.customIcon,
        };
    }

    /// <summary>As the list of an account's characters shows it.</summary>
    public PLoginInfo Listed()
    {
        var me = Character;
        var record = new PLoginInfo
        {
            id = Id, name = me.Name, sex = me.Sex, level = me.Level, job = me.Job, regTime = me.Created, lastLoginTime = me.LastSeen,
            head = me.Head, hat = me.Hat, hair = me.Hair, glasses = me.Glasses, mouth = me.Mouth, serverId = Heroes.ServerId,
        };
        foreach (var feature in World.Features) feature.Describe(this, record);
        return record;
    }

    List<PKeyValue64> Condition() => [.. Strength.Pairs(), new() { key = Attr.HpNow, val = Math.Min(Character.Hp, HpFull) }];
}

/// <summary>How messages about fights name who takes part.</summary>
public static class ActorKind
{
    public const byte Monster = 1, Player = 2, Pet = 3, Follower = 7;
}

/// <summary>Keys of 4/10. Those that only one feature sends stand with that feature.</summary>
public static class RoleChange
{
    public const byte Mp = 3, Level = 5;
}
