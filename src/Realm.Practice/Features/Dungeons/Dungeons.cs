namespace Realm.Practice.Features;

/// <summary>The requests that all dungeons share. What comes of them is up to the <see cref="DungeonRules"/> of the hero's place.</summary>
sealed class Dungeons : PracticeFeature
{
    protected override void Register()
    {
        On<Request_8_4>((hero, _) =>
        {
            if (hero.Place?.Rules is { IsDungeon: true } rules) rules.SendOutside(hero);
        });
        On<Request_8_6>((hero, _) => Around(hero)?.Halt(hero));
        On<Request_8_7>((hero, _) => Around(hero)?.Resume(hero));
        On<Request_8_44>((hero, _) => Around(hero)?.NextWave());
        // A story asks for a wave by its number; they come in their order all the same.
        On<Request_3_75>((hero, wish) =>
        {
            Around(hero)?.NextWave();
            hero.Send(Reply_3.write_3_75(wish.id));
        });
    }

    /// <summary>The amount of a right at the hero's VIP level.</summary>
    public static uint VipRight(Hero hero, uint right) =>
        uint.TryParse(hero.World.Rules.Row<SysVipDroitVo>(Chapters.VipOf(hero) * 100u + right)?.value, out uint amount) ? amount : 0;

    static DungeonRules? Around(Hero hero) => hero.Place?.Rules as DungeonRules;
}
