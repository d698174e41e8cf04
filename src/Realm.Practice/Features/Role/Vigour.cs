namespace Realm.Practice.Features;

/// <summary>A hero's vigour. Gifts may take it beyond what counts as full.</summary>
public sealed class Vigour : PracticeFeature
{
    public const ushort Full = 100, Most = 999;

    sealed class Kept
    {
        public ushort Amount { get; set; } = Full;
    }

    protected override void Register() { }

    protected internal override void Describe(Hero hero, PRoleAttr record) =>
        (record.vigour, record.vigourFull) = (hero.State<Kept>().Amount, Full);

    public void Add(Hero hero, int more)
    {
        ushort amount = hero.State<Kept>().Amount = (ushort)Math.Clamp(hero.State<Kept>().Amount + more, 0, Most);
        hero.Send(Reply_3.write_3_41(amount, Full, 0, 0, 0));
    }
}
