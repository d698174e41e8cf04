/*
 * Answers a typed gift code with the goods of one drop list, and remembers it in the hero's Used
 * state so that it pays once.
 */
namespace Realm.Practice.Features;

/// <summary>Gift codes. The one that this world knows works once for each hero, however it is written.</summary>
sealed class GiftCodes : PracticeFeature
{
    static class Refused
    {
        public const ushort Unknown = 42901, Redeemed = 42902;
    }

    const string Welcome = "WELCOME";
    const uint WelcomeGift = 24030;

    sealed class Used
    {
        public SortedSet<string> Codes { get; set; } = [];
    }

    protected override void Register() => On<Request_29_2>((hero, wish) =>
    {
        // " welcome " becomes "WELCOME" here, and this form is also the one that is stored.
        string typed = wish.card.Trim().ToUpperInvariant();
        var gift = Rules.Drop(WelcomeGift);
        // Give runs only after both refusals are ruled out, so a failed one stores nothing and the
        // code can be tried again.
        ushort code =
            typed != Welcome ? Refused.Unknown : hero.State<Used>().Codes.Contains(typed) ? Refused.Redeemed : hero.Goods.Give(gift);
        if (code == ResultCodes.Done) hero.State<Used>().Codes.Add(typed);
        hero.Send(Reply_29.write_29_2(code, wish.type, code == ResultCodes.Done ? Goods.Records(gift) : []));
    });
}
