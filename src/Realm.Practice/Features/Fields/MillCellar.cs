namespace Realm.Practice.Features;

/// <summary>The small story dungeon under the mill of Sunmeadow: a passage full of hazards, and behind it the granary.</summary>
sealed class MillCellar : PracticeFeature
{
    const uint Passage = 20030, Granary = 20031;

    /// <summary>
    /// Its only wave comes when the hero passes the trigger, however often that is reported. The client shows the way on.
    /// </summary>
    sealed class PassageRules(PracticeWorld world) : DungeonRules(world)
    {
        public bool IsOpen => Wave > 0 && Place.Beasts.Count == 0;

        public override void NextWave() { }

        public void SetOff(Hero hero, ushort wave)
        {
            if (wave == Wave + 1) base.NextWave();
            hero.Send(Reply_3.write_3_75(wave));
        }

        public override void Fell(Beast beast) { }
    }

    sealed class GranaryRules(PracticeWorld world) : DungeonRules(world)
    {
        const uint HealthPotion = 1002, BoneKey = 2008;

        public override ushort Admit(Hero hero, SysMapVo map) =>
            hero.Place is { Rules: PassageRules { IsOpen: true } } ? ResultCodes.Done : ResultCodes.NotOffered;

        protected override void Win(Hero hero)
        {
            Goods[] gains = [new(Money.Gold, 600), new(HealthPotion, 3), new(BoneKey)];
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            hero.Goods.Grant(gains);
            Bag.ShowGains(hero, gains, RewardPopUp.Victory);
        }
    }

    protected override void Register() => Claim<Request_3_75>((hero, _) => hero.Place?.Rules is PassageRules,
        (hero, wish) => ((PassageRules)hero.Place!.Rules).SetOff(hero, wish.id));

    protected internal override MapRules? RulesFor(SysMapVo map) =>
        map.id == Passage ? new PassageRules(World) : map.id == Granary ? new GranaryRules(World) : null;
}
