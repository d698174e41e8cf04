namespace Realm.Practice.Features;

/// <summary>How often a hero has changed its job. Each change opens a set of equipment.</summary>
public sealed class JobChanges : PracticeFeature
{
    sealed class Stage
    {
        public byte Level { get; set; }
    }

    public static byte Of(Hero hero) => hero.State<Stage>().Level;
    internal static void Set(Hero hero, byte level) => hero.State<Stage>().Level = level;

    protected override void Register() => Order("jobchange LEVEL", "sets how often heroes have changed their job", (hero, words) =>
    {
        byte level = byte.Parse(words[0]);
        if (level > Rules.Rows<SysJob>().Max(job => job.lvl)) throw new ArgumentException($"No job changes {level} times.");
        Set(hero, level);
        hero.Send(Reply_3.write_3_1(hero.Whole()));
        Other<Equipment>().SendSets(hero);
    });

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.turnLvl = Of(hero);
    protected internal override void Describe(Hero hero, PMapRole record) => record.turnLvl = Of(hero);
    protected internal override void Describe(Hero hero, PLoginInfo record) => record.turnLvl = Of(hero);
}
