namespace Realm.Practice.Features;

/// <summary>
/// A hero's vigour. Victories in some dungeons use it up and then pay more. It is full again each morning; gifts may take it beyond that.
/// </summary>
public sealed class Vigour : PracticeFeature
{
    public const ushort Full = 100, Most = 999;

    sealed class Kept
    {
        public ushort Amount { get; set; } = Full;
    }

    protected override void Register() => When<DayChanged>(day => Add(day.Hero, Math.Max(0, Full - day.Hero.State<Kept>().Amount)));

    protected internal override void Describe(Hero hero, PRoleAttr record) =>
        (record.vigour, record.vigourFull) = (hero.State<Kept>().Amount, Full);

    /// <summary>Takes so much, if there is as much.</summary>
    public bool Spend(Hero hero, int amount)
    {
        if (amount <= 0 || hero.State<Kept>().Amount < amount) return false;
        Add(hero, -amount);
        return true;
    }

    public void Add(Hero hero, int more)
    {
        ushort amount = hero.State<Kept>().Amount = (ushort)Math.Clamp(hero.State<Kept>().Amount + more, 0, Most);
        hero.Send(Reply_3.write_3_41(amount, Full, 0, 0, 0));
    }
}
