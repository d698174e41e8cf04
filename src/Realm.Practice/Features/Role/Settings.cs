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
        On<Request_11_1>((hero, _) =>
        {
            var values = hero.State<Chosen>().Values;
            hero.Send(Reply_11.write_11_1([.. values.Keys], [.. values.Values]));
        });
        On<Request_11_2>((hero, wish) =>
        {
            hero.State<Chosen>().Values[wish.key] = wish.value;
            hero.Send(Reply_11.write_11_2(ResultCodes.Done, wish.key));
        });
    }
}
