using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>
/// Seven presents for the first seven days after a hero has grown up a little. An answer with one that waits opens the client's window over
/// whatever the player does, so news come only on arrival in town.
/// </summary>
sealed class FirstSevenDays : PracticeFeature
{
    const uint Event = 100011, Function = 627, Town = 10001;
    const int Days = 7;

    /// <summary>Drop lists, one for each day.</summary>
    static readonly uint[] presents = [291431, 291432, 291433, 291434, 291435, 291436, 291437];

    sealed class Course
    {
        /// <summary>When it began; 0 before that.</summary>
        public uint Began { get; set; }
        public int Reached { get; set; }
        public SortedSet<byte> Claimed { get; set; } = [];
    }

    sealed class Told
    {
        /// <summary>How many days the client knows; none before it has asked.</summary>
        public int? Days { get; set; }
    }

    protected override void Register()
    {
        On<Request_29_143>((hero, _) => Send(hero));
        On<Request_29_144>((hero, wish) =>
        {
            ushort code = wish.actId == Event ? Claim(hero, wish.day) : Refused.NotYet;
            hero.Send(Reply_29.write_29_144(code, wish.actId, code == ResultCodes.Done ? Records(hero) : []));
        });
        When<DayChanged>(day =>
        {
            var course = day.Hero.State<Course>();
            if (course.Began != 0 && course.Reached < Days) course.Reached++;
        });
        When<MapEntered>(entered =>
        {
            var hero = entered.Hero;
            if (entered.Place.Map != Town || hero.Visit<Told>().Days is not { } known) return;
            if (World.TellsStory && hero.HasOpen(Function)) Begin(hero);
            if (hero.State<Course>().Reached > known) Send(hero);
        });
        Order("sevendays", "begins the seven days of presents", (hero, _) =>
        {
            Begin(hero);
            Send(hero);
        });
    }

    void Begin(Hero hero)
    {
        var course = hero.State<Course>();
        if (course.Began == 0) (course.Began, course.Reached) = (World.Timestamp, 1);
    }

    void Send(Hero hero)
    {
        var course = hero.State<Course>();
        hero.Visit<Told>().Days = course.Reached;
        hero.Send(Reply_29.write_29_143(course.Began == 0 ? []
            : [new() { actId = Event, openTime = course.Began, loginInfo = Records(hero), rewardInfo = [.. presents] }]));
    }

    static List<PKeyValue> Records(Hero hero) => [.. Enumerable.Range(1, hero.State<Course>().Reached)
        .Select(day => new PKeyValue { key = (uint)day, val = hero.State<Course>().Claimed.Contains((byte)day) ? 1u : 0 })];

    ushort Claim(Hero hero, byte day)
    {
        if (day == 0 || day > hero.State<Course>().Reached) return Refused.NotYet;
        if (hero.State<Course>().Claimed.Contains(day)) return Refused.ClaimedAlready;
        var gains = Boxes.Holds(hero, presents[day - 1]);
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        hero.State<Course>().Claimed.Add(day);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }
}
