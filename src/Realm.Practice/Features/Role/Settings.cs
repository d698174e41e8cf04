namespace Realm.Practice.Features;

/// <summary>The player's settings, by the keys of the client.</summary>
sealed class Settings : PracticeFeature
{
    public sealed class Chosen
    {
        public SortedDictionary<uint, uint> Values { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_11_1>((hero, _) => SendAll(hero));
        On<Request_11_2>((hero, wish) =>
        {
            hero.State<Chosen>().Values[wish.key] = wish.value;
            hero.Send(Reply_11.write_11_2(ResultCodes.Done, wish.key));
        });
    }

    /// <summary>Never a part of them: the client takes what is missing for unset, and saves the usual values over it.</summary>
    public static void SendAll(Hero hero)
    {
        var values = hero.State<Chosen>().Values;
        hero.Send(Reply_11.write_11_1([.. values.Keys], [.. values.Values]));
    }
}
