namespace Realm.Practice.Features;

/// <summary>A change of job brings a set of equipment under a lock, which the hero opens once. Places for pets have such locks, too.</summary>
sealed class SetLocks : PracticeFeature
{
    const ushort Unlock = 1, IdOfSet0 = 5;

    sealed class Opened
    {
        public SortedSet<ushort> Ids { get; set; } = [];
    }

    protected override void Register() => On<Request_3_72>((hero, wish) =>
    {
        if (wish.opType != Unlock)
        {
            hero.Send(Reply_3.write_3_72(ResultCodes.Done, wish.opType, [.. hero.State<Opened>().Ids]));
            return;
        }
        int set = wish.id - IdOfSet0;
        ushort code = wish.id is > LineUps.Leader and <= LineUps.Places ? Other<LineUps>().ForbidsOpening(hero, wish.id)
            : set < 1 ? ResultCodes.NotOffered : set > JobChanges.Of(hero) ? Equipment.Refused.SetIsClosed : ResultCodes.Done;
        bool isNew = code == ResultCodes.Done && hero.State<Opened>().Ids.Add(wish.id);
        hero.Send(Reply_3.write_3_72(code, Unlock, isNew ? [wish.id] : []));
    });

    public static bool IsOpened(Hero hero, ushort id) => hero.State<Opened>().Ids.Contains(id);

    /// <summary>For a wanderer, who has no client to click on locks.</summary>
    public static void OpenAll(Hero hero) =>
        hero.State<Opened>().Ids.UnionWith(Equipment.Sets(hero).Skip(1).Select(set => (ushort)(set + IdOfSet0)));

    /// <summary>Why nothing may be worn in a set; 0 when it may.</summary>
    public static ushort Forbids(Hero hero, int set) =>
        set == 0 ? ResultCodes.Done
        : set > JobChanges.Of(hero) ? Equipment.Refused.SetIsClosed
        : IsOpened(hero, (ushort)(set + IdOfSet0)) ? ResultCodes.Done
        : Equipment.Refused.SetIsLocked;
}
