/*
 * Turns finished activities into points and points into boxes while the day event in vault runs,
 * either on its weekly day or because a hero with enough VIP began it. Progress is kept for each
 * hero through vault.Kept: Join switches counting on, Count piles activities up as Waiting,
 * Collect turns those into Score, and OpenBox measures Score against a box. Opener settles once a
 * run whose name is shown. When the run closes, SendRest mails what a hero could still have
 * opened. Register has to come first, since it sets vault.
 */
namespace Realm.Practice.Features;

/// <summary>
/// The vault: a hero of some standing opens it for everybody, and on Sundays a wanderer does. Whoever joins earns points by the day's
/// activities, and points open its boxes.
/// </summary>
sealed class Vault : PracticeFeature
{
    static class Refused
    {
        public const ushort IsOpen = 56501, LowVip = 56502, IsShut = 56503, NotJoined = 56504, NoPoints = 56505, BoxLocked = 56506, BoxEmpty = 56507;
    }

    const uint Function = 626, VipSetting = 1067, TitleSetting = 1065;
    const ushort Dot = 5;
    const int Days = 2;

    /// <summary>Who has opened the vault; <see cref="Next"/> is about to.</summary>
    sealed class Patron
    {
        /// <summary>
        /// The start of the run that Name belongs to. Opener compares it with vault.Began to see
        /// whether a new run still needs a name.
        /// </summary>
        public uint Run { get; set; }
        public string Name { get; set; } = "";
        public string? Next { get; set; }
    }

    internal sealed class Task
    {
        public uint Times { get; set; }
        /// <summary>
        /// Done but not yet collected. After three times, a collection and two times more, Times is
        /// 5 and Waiting is 2.
        /// </summary>
        public uint Waiting { get; set; }
    }

    sealed class Progress
    {
        public bool HasJoined { get; set; }
        /// <summary>
        /// Boxes measure it and take nothing from it, so one score can open several.
        /// </summary>
        public uint Score { get; set; }
        public SortedSet<ushort> Boxes { get; set; } = [];
        public SortedDictionary<uint, Task> Tasks { get; set; } = [];
    }

    DayEvent vault = null!;

    protected override void Register()
    {
        vault = Other<EventDays>().Add("vault", Function, Season.Weekly(DayOfWeek.Sunday, 1));
        vault.Tells(Send);
        vault.Closes(SendRest);
        On<Request_165_1>((hero, _) => Send(hero));
        On<Request_165_2>((hero, _) => Open(hero));
        On<Request_165_3>((hero, _) => Join(hero));
        On<Request_165_4>((hero, wish) => OpenBox(hero, wish.boxId));
        On<Request_165_5>((hero, wish) => Collect(hero, wish.eventId));
        When<ActivityDone>(Count);
        When<EventTurned>(turned =>
        {
            if (turned.Event == vault && vault.IsRunning)
                Other<Broadcasts>().Announce($"{Mail.Literal(Opener())} has opened the vault for everybody! The way in is under Activities.");
        });
    }

    static uint Setting(PracticeWorld world, uint id) => (uint)world.Rules.Row<SysMiscClient>(id)!.num[0][0];

    // ---- opening

    void Open(Hero hero)
    {
        // LowVip also answers a hero for whom the function itself is not open yet.
        ushort code = vault.IsRunning ? Refused.IsOpen
            : Chapters.VipOf(hero) < Setting(World, VipSetting) || !hero.HasOpen(Function) ? Refused.LowVip : ResultCodes.Done;
        hero.Send(Reply_165.write_165_2(code));
        if (code != ResultCodes.Done) return;
        // Stands before Begin because the first call of Opener in the new run uses up Next. Set
        // later, a wanderer could get the credit.
        World.State<Patron>().Next = hero.Name;
        // All who are old enough hear of it.
        vault.Begin(Days);
        Other<Titles>().Grant(hero, Setting(World, TitleSetting));
    }

    string Opener()
    {
        var patron = World.State<Patron>();
        // The name is settled at the first call in a run, so it stays the same even if the willing
        // wanderers change meanwhile.
        if (patron.Run == vault.Began) return patron.Name;
        Hero[] willing = [.. World.Heroes.Wanderers.Where(one => one.Temper == Temper.Accepts)];
        // The day number picks the wanderer: a run begun at 864000 is day 10, which among three
        // willing ones gives index 1. With none willing the name stays empty, and there is no
        // division by zero.
        string wanderer = willing.Length == 0 ? "" : willing[vault.Began / (24 * 3600) % willing.Length].Name;
        (patron.Run, patron.Name, patron.Next) = (vault.Began, patron.Next ?? wanderer, null);
        return patron.Name;
    }

    // ---- points and boxes

    ushort MayPlay(Hero hero) => !vault.IsOpenTo(hero) ? Refused.IsShut
        : vault.Kept<Progress>(hero).HasJoined ? ResultCodes.Done : Refused.NotJoined;

    void Join(Hero hero)
    {
        ushort code = vault.IsOpenTo(hero) ? ResultCodes.Done : Refused.IsShut;
        hero.Send(Reply_165.write_165_3(code));
        if (code != ResultCodes.Done) return;
        vault.Kept<Progress>(hero).HasJoined = true;
        Send(hero);
    }

    void Count(ActivityDone done)
    {
        // What a hero does before joining, or while the vault is shut to it, is dropped and not
        // made up for later.
        if (MayPlay(done.Hero) != ResultCodes.Done) return;
        var tasks = Rules.Rows<SysTeilTreasure>().Where(task => task.turning == done.Id).ToList();
        foreach (var row in tasks)
        {
            var kept = vault.Kept<Progress>(done.Hero).Tasks;
            if (!kept.TryGetValue(row.id, out var task)) kept[row.id] = task = new();
            task.Times += (uint)done.Times;
            task.Waiting += (uint)done.Times;
        }
        if (tasks.Count > 0) Send(done.Hero);
    }

    void Collect(Hero hero, uint id)
    {
        ushort code = MayPlay(hero);
        var progress = vault.Kept<Progress>(hero);
        var task = progress.Tasks.GetValueOrDefault(id);
        // The pattern catches both a task never begun and one with nothing waiting, so asking
        // twice in a row pays once.
        if (code == ResultCodes.Done && task is not { Waiting: > 0 }) code = Refused.NoPoints;
        if (code == ResultCodes.Done)
        {
            // Three waiting at a score of 10 add 30. Waiting is cleared right after, or the same
            // three would be paid again.
            progress.Score += task!.Waiting * Rules.Row<SysTeilTreasure>(id)!.score;
            task.Waiting = 0;
        }
        hero.Send(Reply_165.write_165_5(code, id, progress.Score));
    }

    void OpenBox(Hero hero, uint id)
    {
        ushort code = MayPlay(hero);
        var progress = vault.Kept<Progress>(hero);
        var row = Rules.Row<SysTeilTreasureReward>(id);
        // The id of a box is also the score it needs: box 60 opens from 60 points on. A missing
        // row is refused here, which is what lets the next line use row without a check.
        if (code == ResultCodes.Done) code = row == null || progress.Score < id ? Refused.BoxLocked : progress.Boxes.Contains((ushort)id) ? Refused.BoxEmpty : code;
        Goods[] inside = code == ResultCodes.Done ? Rules.Drop(row!.goods) : [];
        // Giving may be refused. The box is marked as opened only afterwards, so a refused hero
        // can try it again.
        if (code == ResultCodes.Done) code = hero.Goods.Give(inside);
        if (code == ResultCodes.Done) progress.Boxes.Add((ushort)id);
        hero.Send(Reply_165.write_165_4(code, id));
        if (code == ResultCodes.Done) Bag.ShowGains(hero, inside);
    }

    /// <summary>Points that nobody collected count, too.</summary>
    void SendRest(Hero hero)
    {
        var progress = vault.Kept<Progress>(hero);
        // Counts without changing the kept Score. With 40 collected and two waiting at 10 each it
        // is 60, which reaches the boxes up to id 60. A task whose row no longer exists adds
        // nothing.
        uint score = progress.Score + (uint)progress.Tasks.Sum(task => task.Value.Waiting * (Rules.Row<SysTeilTreasure>(task.Key)?.score ?? 0));
        Goods[] left = [.. Rules.Rows<SysTeilTreasureReward>().Where(box => box.id <= score && !progress.Boxes.Contains((ushort)box.id))
            .SelectMany(box => Rules.Drop(box.goods))];
        if (left.Length > 0) Other<Mail>().Send(hero, "From the vault", "The vault is shut again. These boxes had your name on them, so we have emptied them for you.", left);
    }

    // ---- what the client is told

    /// <summary>An empty state says that it is shut.</summary>
    void Send(Hero hero)
    {
        if (!vault.IsOpenTo(hero))
        {
            hero.Send(Reply_165.write_165_1(0, "", 0, 0, [], []));
            return;
        }
        var progress = vault.Kept<Progress>(hero);
        // For each task val is the whole count of the run, while type is 1 only if something can
        // be collected.
        hero.Send(Reply_165.write_165_1(vault.Ends, Opener(), progress.HasJoined ? (byte)1 : (byte)0, progress.Score, [.. progress.Boxes],
            [.. progress.Tasks.Select(task => new PKvt { key = task.Key, val = task.Value.Times, type = task.Value.Waiting > 0 ? 1u : 0 })]));
    }

    /// <summary>Among the dots of 3/64, which says them all at once.</summary>
    public ushort[] Dots(Hero hero)
    {
        if (!vault.IsOpenTo(hero)) return [];
        var progress = vault.Kept<Progress>(hero);
        // The box test has to match the one in OpenBox, or the dot would point to a box that stays
        // locked.
        bool waits = !progress.HasJoined || progress.Tasks.Values.Any(task => task.Waiting > 0)
            || Rules.Rows<SysTeilTreasureReward>().Any(box => box.id <= progress.Score && !progress.Boxes.Contains((ushort)box.id));
        return waits ? [Dot] : [];
    }
}
