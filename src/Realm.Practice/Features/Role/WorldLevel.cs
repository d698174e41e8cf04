namespace Realm.Practice.Features;

/// <summary>The world grows by a level a day. Heroes who are past their first steps and lag behind it learn faster.</summary>
sealed class WorldLevel : PracticeFeature
{
    const int FirstLevel = 30, LevelOfBonus = 20;
    /// <summary>In parts of ten thousand.</summary>
    const uint BonusOfLevel = 200, MostBonus = 5000, Whole = 10_000;

    public sealed class Age
    {
        public int FirstDay { get; set; }
    }

    protected override void Register()
    {
        When<Entered>(entered => Tell(entered.Hero));
        When<LevelChanged>(changed => Tell(changed.Hero));
        When<DayChanged>(changed => Tell(changed.Hero));
    }

    ushort Level()
    {
        var age = World.State<Age>();
        age.FirstDay = age.FirstDay == 0 ? World.Day : World.Since(age.FirstDay);
        int days = Math.Max(0, World.Day - age.FirstDay);
        return (ushort)Math.Min(FirstLevel + days, Rules.Rows<SysRoleGrowUp>().Count());
    }

    uint Bonus(Hero hero) => hero.Level < LevelOfBonus ? 0 : Math.Min(MostBonus, (uint)Math.Max(0, Level() - hero.Level) * BonusOfLevel);

    /// <summary>What a hero learns on top of the experience of a fight or a reward.</summary>
    public ulong Extra(Hero hero, ulong gain) => gain * Bonus(hero) / Whole;

    void Tell(Hero hero) => hero.Send(Reply_3.write_3_52(Level(), Bonus(hero)));
}
