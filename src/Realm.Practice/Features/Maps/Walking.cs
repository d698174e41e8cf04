namespace Realm.Practice.Features;

/// <summary>Where heroes stand, and what they see of each other's moves.</summary>
sealed class Walking : PracticeFeature
{
    /// <summary>Paths count in hundredths, and a tile is so many wide.</summary>
    const int Tile = 20;

    /// <summary>Newcomers see a longer way only from its end. No client walks one, and it would not fit among what they are told.</summary>
    const int MostPoints = 100;

    /// <summary>Who walks, as 4/18 says it.</summary>
    public const uint Player = 100, Pet = 402;

    /// <summary>The way it walks, so that newcomers see it walking.</summary>
    sealed class Way
    {
        public List<PPath> Points { get; set; } = [];
    }

    /// <summary>Columns in a second of somebody who dashes without a pause: nobody is faster.</summary>
    const double Dash = 55;

    /// <summary>Seconds that may lack from a way: a line that has stalled delivers all of it at once.</summary>
    const double Stall = 1;

    /// <summary>
    /// The last column where its client has seen it, and since when it can have been there. Clients set their heroes down wherever a story wants them,
    /// and the world follows; but whoever is there too soon strikes nobody yet.
    /// </summary>
    sealed class Footing
    {
        public int X { get; set; }
        public double Since { get; set; }
    }

    protected override void Register()
    {
        On<Request_4_6>((hero, step) => Put(hero, step.x, step.y));
        On<Request_4_18>(Walk);
        On<Request_4_53>((hero, jump) => Pass(hero, Reply_4.write_4_53(hero.Id, jump.vx, jump.vy, jump.x, jump.y, jump.type)));
        On<Request_4_55>((hero, push) =>
            Pass(hero, Reply_4.write_4_55(push.id, push.type, push.dir, push.action, push.time,
                push.startX, push.startY, push.endX, push.endY)));
        On<Request_4_57>((hero, stop) => Pass(hero, Reply_4.write_4_57(stop.id, stop.type, stop.dir, stop.x, stop.y)));
        On<Request_4_65>((hero, dash) => Pass(hero, Reply_4.write_4_65(hero.Id, dash.x, dash.y, dash.dir)));
    }

    protected internal override void Describe(Hero hero, PMapRole record) => record.movePaths = hero.Visit<Way>().Points;

    /// <summary>The middle of a tile, in hundredths.</summary>
    public static ushort Middle(int tile) => (ushort)(tile * Tile + Tile / 2);

    /// <summary>It strikes here, in hundredths, whatever way it was on.</summary>
    public static void Stop(Hero hero, int x, int y)
    {
        Put(hero, x / Tile, y / Tile);
        Halt(hero);
    }

    /// <summary>Where a client plays alone it tells its hero's place every two seconds. So far one runs meanwhile.</summary>
    const int Untold = 45;

    /// <summary>Columns between a column and a hero, who may be anywhere on the way that its client has told.</summary>
    public static int Distance(Hero hero, int column)
    {
        var (left, right) = Stretch(hero);
        return Math.Max(0, Math.Max(left - column, column - right) - (hero.Place is { IsSynchronised: true } ? 0 : Untold));
    }

    /// <summary>Whether a hero can strike another from anywhere on its way that it can have come to by now.</summary>
    public static bool CanReach(Hero hero, Hero other, int reach)
    {
        var ((first, last), (left, right)) = (Reached(hero), Stretch(other));
        return HasCome(hero) && left - last <= reach && first - right <= reach;
    }

    /// <summary>Whether a hero can have come to where its client has seen it last.</summary>
    public static bool HasCome(Hero hero) => hero.Visit<Footing>().Since <= hero.World.Seconds;

    /// <summary>Whether a hero can have come to where its way ends.</summary>
    public static bool IsThere(Hero hero)
    {
        var footing = hero.Visit<Footing>();
        return footing.Since + Math.Abs(hero.Character.X - footing.X) / Dash <= hero.World.Seconds;
    }

    /// <summary>As much of its way as a hero can have behind it.</summary>
    static (double First, double Last) Reached(Hero hero)
    {
        var (footing, (left, right)) = (hero.Visit<Footing>(), Stretch(hero));
        double run = Math.Max(0, hero.World.Seconds - footing.Since) * Dash;
        return (Math.Max(Math.Min(left, footing.X), footing.X - run), Math.Min(Math.Max(right, footing.X), footing.X + run));
    }

    /// <summary>The columns between which a hero is: on the way that its client has told.</summary>
    static (int Left, int Right) Stretch(Hero hero)
    {
        int left = hero.Character.X, right = left;
        foreach (var point in hero.Visit<Way>().Points)
            (left, right) = (Math.Min(left, point.x / Tile), Math.Max(right, point.x / Tile));
        return (left, right);
    }

    /// <summary>Shows somebody without a client, or its pet, on the way. Clients set the walker down on the first point.</summary>
    public static void Lead(Place place, ulong id, uint type, (int X, int Y) from, (int X, int Y) to)
    {
        place.Send(Reply_4.write_4_18(id, [Point(from), Point(to)], type));
        static PPath Point((int X, int Y) tile) => new() { x = Middle(tile.X), y = Middle(tile.Y) };
    }

    static void Halt(Hero hero) => hero.Visit<Way>().Points = [];

    /// <summary>The world itself has put it where it stands.</summary>
    public static void Appear(Hero hero)
    {
        Halt(hero);
        var footing = hero.Visit<Footing>();
        (footing.X, footing.Since) = (hero.Character.X, hero.World.Seconds - Stall);
    }

    /// <summary>Takes the client's word for where its hero is, if one can stand there.</summary>
    public static void Put(Hero hero, int x, int y)
    {
        if (hero.Place?.Plan.CanStand(x, y) != true) return;
        Step(hero, x);
        Set(hero, x, y);
    }

    static void Set(Hero hero, int x, int y)
    {
        if (hero.Place?.Plan.CanStand(x, y) == true) (hero.Character.X, hero.Character.Y) = ((ushort)x, (ushort)y);
    }

    /// <summary>It runs as far as its way leads there, and has to dash from then on.</summary>
    static void Step(Hero hero, int x)
    {
        var (footing, (first, last)) = (hero.Visit<Footing>(), Reached(hero));
        double near = Math.Clamp(x, first, last), there = footing.Since + Math.Abs(near - footing.X) / Dash;
        (footing.X, footing.Since) = (x, Math.Max(there, hero.World.Seconds - Stall) + Math.Abs(x - near) / Dash);
    }

    static void Pass(Hero hero, ByteStream move) => hero.Place?.Send(move, except: hero);

    void Walk(Hero hero, Request_4_18 walk)
    {
        if (walk.id == hero.Id && walk.paths is [.., var end])
        {
            // It sets out from the first point, and comes to the last one only later.
            Step(hero, walk.paths[0].x / Tile);
            hero.Visit<Way>().Points = walk.paths.Count <= MostPoints ? walk.paths : [];
            Set(hero, end.x / Tile, end.y / Tile);
        }
        // A client moves its hero and what follows it, but nobody else's.
        if (walk.id == hero.Id || World.Heroes.Find(walk.id) == null) Pass(hero, Reply_4.write_4_18(walk.id, walk.paths, walk.type));
    }
}
