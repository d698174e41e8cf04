namespace Realm.Practice.Features;

/// <summary>Certain levels bring a gift. It is given at once; the client's window only shows it.</summary>
sealed class LevelGifts : PracticeFeature
{
    sealed class Given
    {
        public int UpTo { get; set; }
    }

    protected override void Register() => When<LevelChanged>(Give);

    /// <summary>Levels that an order skips bring none.</summary>
    public static void Skip(Hero hero, int level) => hero.State<Given>().UpTo = Math.Max(hero.State<Given>().UpTo, level);

    void Give(LevelChanged change)
    {
        var hero = change.Hero;
        int after = Math.Max(change.Before, hero.State<Given>().UpTo);
        var due = Rules.Rows<SysSpecialGift>().Where(gift => gift.lvl > after && gift.lvl <= hero.Level).OrderBy(gift => gift.lvl).ToList();
        if (due.Count == 0) return;
        Skip(hero, hero.Level);
        hero.Goods.Grant(due.SelectMany(gift => Goods.From(gift.award)));
        hero.Send(Reply_3.write_3_70(due.ConvertAll(gift => (uint)gift.lvl)));
    }
}
