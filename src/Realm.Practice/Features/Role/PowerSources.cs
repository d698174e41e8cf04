namespace Realm.Practice.Features;

/// <summary>The keys of SysInforOthers.</summary>
public enum PowerSource : uint
{
    Level = 1, Equipment, Skills, Titles, Medicines, Mounts, Wings, Other, Pets, Bloodline,
    Souls, Wardrobe, Bestiary, Marriage, Guild,
    FightElf = 22, ElfStones = 30,
}

/// <summary>Where a hero's power comes from, for its own client and for those who look at it.</summary>
public sealed class PowerSources : PracticeFeature
{
    readonly Dictionary<PracticeFeature, PowerSource> sources = [];

    protected override void Register()
    {
        Count(Other<Growth>(), PowerSource.Level);
        Count(Other<Equipment>(), PowerSource.Equipment);
        Count(Other<Skills>(), PowerSource.Skills);
        Count(Other<Talents>(), PowerSource.Skills);
        Count(Other<Furnace>(), PowerSource.Skills);
        Count(Other<Titles>(), PowerSource.Titles);
        Count(Other<PowerTitles>(), PowerSource.Titles);
        Count(Other<Medicines>(), PowerSource.Medicines);
        Count(Other<JobChanges>(), PowerSource.Level);
        Count(Other<StarStages>(), PowerSource.Equipment);
        Count(Other<Guardians>(), PowerSource.Equipment);
        Count(Other<SpriteDeeds>(), PowerSource.Equipment);
        Count(Other<ElementSouls>(), PowerSource.Souls);
        Count(Other<Wardrobe>(), PowerSource.Wardrobe);
        Count(Other<MonsterBooks>(), PowerSource.Bestiary);
        Count(Other<MonsterCards>(), PowerSource.Bestiary);
        Count(Other<Couples>(), PowerSource.Marriage);
        Count(Other<GuildSkills>(), PowerSource.Guild);
        When<PowerChanged>(change => Tell(change.Hero));
    }

    /// <summary>Lists what a feature adds under a source. What nobody names is "other".</summary>
    public void Count(PracticeFeature feature, PowerSource source) => sources[feature] = source;

    /// <summary>For those who need the client to know before the end of the step.</summary>
    public void Tell(Hero hero) => hero.Send(Reply_3.write_3_71(Shares(hero)));

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.fightPointList = Shares(hero);

    List<PKeyValue> Shares(Hero hero)
    {
        var named = sources.GroupBy(pair => pair.Value, (source, features) =>
            new PKeyValue { key = (uint)source, val = (uint)features.Sum(pair => (long)hero.Attributes.PowerFrom(pair.Key)) }).ToList();
        long rest = (long)hero.Attributes.Power - named.Sum(share => share.val);
        return [.. named, new() { key = (uint)PowerSource.Other, val = (uint)Math.Max(0, rest) }];
    }
}
