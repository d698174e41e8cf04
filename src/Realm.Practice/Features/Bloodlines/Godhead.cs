namespace Realm.Practice.Features;

/// <summary>
/// The godhead: the skills of the artifacts are sublimed, all four of one together, grade by grade; and from the second change of job on,
/// experience makes stars.
/// </summary>
public sealed class Godhead : PracticeFeature
{
    static class Refused
    {
        public const ushort IsClosed = 53731, Waits = 53732, AtTop = 53733, NoSeal = 53734, LastStar = 53735, LittleExperience = 53736;
    }

    const uint Sublime = 663, Stars = 664, Shard = 100619;
    const uint Places = 4;

    sealed class Divine
    {
        /// <summary>The grade of each skill that was sublimed, by <see cref="Key"/>.</summary>
        public SortedDictionary<uint, byte> Grades { get; set; } = [];
        public ushort Stars { get; set; }
    }

    protected override void Register()
    {
        On<Request_137_16>((hero, wish) =>
        {
            ushort code = Raise(hero, wish.type, wish.inscriptionType);
            hero.Send(Reply_137.write_137_16(code, wish.type, wish.inscriptionType, GradeOf(hero, wish.type, wish.inscriptionType)));
        });
        On<Request_137_17>((hero, _) =>
        {
            ushort code = Light(hero);
            hero.Send(Reply_137.write_137_17(code));
            // Its light flies first; then a title is celebrated.
            if (code == ResultCodes.Done && TitleOf(StarsOf(hero)) is var title and not 0) Other<Titles>().Grant(hero, title);
        });
        Other<BossHunts>().AddSpoils((hero, boss) => !hero.HasOpen(Sublime) ? [] : [new Goods(Shard, (ulong)Math.Max(1, boss.lvl / 20))]);
        Other<PowerSources>().Count(this, PowerSource.Bloodline);
        Order("godhead GRADES", "sublimes all skills of all artifacts so many times, 0 to 4", (hero, words) => SetGrades(hero, int.Parse(words[0])));
        Order("stars COUNT", "sets the stars of the godhead", (hero, words) =>
        {
            ushort count = ushort.Parse(words[0]);
            if (count > 0 && RowOf(count) == null) throw new ArgumentException("The sky has no such star.");
            hero.State<Divine>().Stars = count;
            hero.Remeasure();
            Other<BloodTalents>().Send(hero);
        });
    }

    // ---- what there is

    static uint Key(uint type, uint place) => type + place;
    static byte GradeOf(Hero hero, uint type, uint place) => hero.State<Divine>().Grades.GetValueOrDefault(Key(type, place));
    static byte GradeOfAll(Hero hero, uint type) => Enumerable.Range(1, (int)Places).Min(place => GradeOf(hero, type, (uint)place));

    SysGodHood? RowOf(uint type, uint place, int grade) =>
        Rules.Rows<SysGodHood>().FirstOrDefault(row => row.type == type && row.num == place && row.quality == grade);

    SysGodStar? RowOf(ushort star) => Rules.Row<SysGodStar>(star);

    public ushort StarsOf(Hero hero) => hero.State<Divine>().Stars;

    /// <summary>The grades of an artifact's skills, by their places.</summary>
    public List<PKeyValue> MarksOf(Hero hero, uint type) =>
    [
        .. hero.State<Divine>().Grades.Where(grade => grade.Key > type && grade.Key <= type + Places)
            .Select(grade => new PKeyValue { key = grade.Key - type, val = grade.Value }),
    ];

    /// <summary>What a skill of an artifact has become: from some grades on another one takes its place, on the same level.</summary>
    public SysSkillBaseVo Exalted(Hero hero, SysSkillBaseVo skill)
    {
        uint type = (uint)skill.subtype * 100, place = (uint)skill.id / 100 % 10;
        return RowOf(type, place, GradeOf(hero, type, place)) is { skill_id: not 0 } row ? Rules.Row<SysSkillBaseVo>((uint)(row.skill_id + skill.skill_lvl - 1)) ?? skill : skill;
    }

    // ---- subliming

    ushort Raise(Hero hero, uint type, uint place)
    {
        if (!hero.HasOpen(Sublime)) return Refused.IsClosed;
        byte grade = GradeOf(hero, type, place);
        var first = Rules.Rows<SysGodHood>().FirstOrDefault(row => row.type == type && row.num == place);
        if (first == null) return ResultCodes.NotOffered;
        if (grade > GradeOfAll(hero, type)) return Refused.Waits;
        if ((grade == 0 ? first : RowOf(type, place, grade + 1)) is not { } next) return Refused.AtTop;
        ushort code = hero.Goods.Take(Goods.From(next.cost.Select(static price => new[] { (uint)price[0], (uint)price[1] })));
        if (code != ResultCodes.Done) return code;
        hero.State<Divine>().Grades[Key(type, place)] = (byte)next.quality;
        // The client knows its skills by what it was told of each.
        if (next.skill_id != 0) Other<BloodTalents>().TellSkill(hero, type, place);
        hero.Remeasure();
        return code;
    }

    void SetGrades(Hero hero, int count)
    {
        var grades = hero.State<Divine>().Grades;
        grades.Clear();
        foreach (var rows in Rules.Rows<SysGodHood>().GroupBy(row => Key((uint)row.type, (uint)row.num)))
            if (rows.OrderBy(row => row.quality).Take(count).LastOrDefault() is { } reached) grades[rows.Key] = (byte)reached.quality;
        hero.Remeasure();
        Other<BloodTalents>().Send(hero);
    }

    // ---- stars

    /// <summary>The new experience is told first: the page shows it with the star.</summary>
    ushort Light(Hero hero)
    {
        if (!hero.HasOpen(Stars)) return Refused.IsClosed;
        if (RowOf((ushort)(StarsOf(hero) + 1)) is not { } next) return Refused.LastStar;
        // The world has its seal once: whoever grows up later wins them, too.
        if (Other<SecondChange>() is var change && change.SealOf(hero) == null && change.Phase != SecondChange.HandingIn) return Refused.NoSeal;
        if (!Other<Growth>().Spend(hero, next.cost)) return Refused.LittleExperience;
        hero.State<Divine>().Stars = (ushort)next.id;
        hero.Remeasure();
        return ResultCodes.Done;
    }

    /// <summary>All stars of a page name its title; the last one brings it.</summary>
    uint TitleOf(ushort star) => RowOf(star) is { } row && RowOf((ushort)(star + 1))?.title_id != row.title_id ? (uint)row.title_id : 0;

    // ---- what it adds

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || !hero.HasOpen(Sublime)) return;
        foreach (uint type in Rules.Rows<SysGodHood>().Select(row => (uint)row.type).Distinct())
        {
            for (uint place = 1; place <= Places; place++) sum.Add(RowOf(type, place, GradeOf(hero, type, place))?.attribute ?? []);
            sum.Add((RowOf(type, 1, GradeOfAll(hero, type))?.hood_att ?? []).Select(static row => new[] { (uint)row[0], (uint)row[1] }));
        }
        sum.Add(RowOf(StarsOf(hero))?.attribute ?? []);
    }
}
