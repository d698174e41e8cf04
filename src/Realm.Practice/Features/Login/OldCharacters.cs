namespace Realm.Practice.Features;

/// <summary>Takes over, once, the single list in which earlier versions saved all characters, under ids that robots have now.</summary>
sealed class OldCharacters : PracticeFeature
{
    const string Key = "characters";
    const ulong MostIds = 1_000_000;

    sealed record Old(ulong Id, uint Gold = 200, uint Diamonds = 100, byte PkMode = 0, uint LastItem = 0, List<Item>? Bag = null,
        List<Item>? Worn = null, SortedDictionary<uint, uint>? Settings = null, uint OutsideMap = 0,
            ushort OutsideX = 0, ushort OutsideY = 0);

    protected internal override bool NeedsRules => false;

    // Not left to an event: the other features must find everybody when the world has started.
    protected override void Register()
    {
        if (!World.Store.Has(Key)) return;
        foreach (var (character, old) in World.Store.Load<List<Character>>(Key).Zip(World.Store.Load<List<Old>>(Key)))
        {
            if (old is not { Id: > 0 and < MostIds } || World.Heroes.Find(Heroes.LastRobot + old.Id) != null)
                throw new DamagedSaveException("a character of the old list has no id of its own");
            TakeOver(World.Heroes.Add(Heroes.LastRobot + old.Id), character, old);
        }
        World.Store.Delete(Key);
    }

    static void TakeOver(Hero hero, Character character, Old old)
    {
        // They let in any job and sex.
        if (!Characters.IsPossible(character.Job, 1)) character.Job = 1;
        if (!Characters.IsPossible(1, character.Sex)) character.Sex = 1;
        foreach (var property in typeof(Character).GetProperties()) property.SetValue(hero.Character, property.GetValue(character));

        var goods = hero.Goods.State;
        (goods.LastItem, goods.Moneys[Money.Gold], goods.Moneys[Money.Diamonds]) = (old.LastItem, old.Gold, old.Diamonds);
        (hero.Goods.Bag.Items, hero.Goods[Store.Worn].Items) = (old.Bag ?? [], old.Worn ?? []);
        hero.State<Settings.Chosen>().Values = old.Settings ?? [];
        hero.State<Fights.Stance>().Mode = old.PkMode == Fights.PlayersToo ? Fights.PlayersToo : Fights.MonstersOnly;
        var back = hero.State<Maps.WayBack>();
        (back.Map, back.X, back.Y) = (old.OutsideMap, old.OutsideX, old.OutsideY);
    }
}
