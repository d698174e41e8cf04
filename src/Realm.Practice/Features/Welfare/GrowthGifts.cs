/*
 * Links two GiftLists, one for levels and one for power, to their requests: GiftList.Claim checks,
 * pays and adds the place to the set of Taken that it is handed.
 */
namespace Realm.Practice.Features;

/// <summary>Gifts for the levels and the power that a hero reaches.</summary>
sealed class GrowthGifts : PracticeFeature
{
    sealed class Taken
    {
        /// <summary>
        /// Places in the gift list from 1, not the levels themselves.
        /// </summary>
        public SortedSet<byte> Levels { get; set; } = [];
        public SortedSet<byte> Power { get; set; } = [];
    }

    GiftList Levels => field ??= new(Rules, 1000003);
    GiftList Power => field ??= new(Rules, 1000005);

    protected override void Register()
    {
        On<Request_29_7>((hero, _) => hero.Send(Reply_29.write_29_7([.. hero.State<Taken>().Levels])));
        On<Request_29_8>((hero, wish) => hero.Send(Reply_29.write_29_8(
            Levels.Claim(hero, wish.type, hero.State<Taken>().Levels, gift => hero.Level >= gift.type), wish.type)));
        On<Request_29_41>((hero, _) => hero.Send(Reply_29.write_29_41([.. hero.State<Taken>().Power.Select(place => (uint)place)])));
        // Clamped, not just cast: 300 would wrap to 44 and might hit a real gift, while 255 stays
        // at the far end. The answer repeats the number as it was asked.
        On<Request_29_42>((hero, wish) => hero.Send(Reply_29.write_29_42(Power.Claim(
            hero, (byte)Math.Min(wish.type, byte.MaxValue), hero.State<Taken>().Power, gift => hero.Attributes.Power >= (ulong)gift.type), wish.type)));
    }
}
