/*
 * Checks the price in the pet's exchange column against the score, deducts it, replies, and then
 * hands over a card or a pet through the feature that keeps it.
 */
namespace Realm.Practice.Features;

/// <summary>Sells pets and cards for the score of the pet lottery.</summary>
public sealed class PetExchange : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotEnoughScore = 42140;
    }

    const byte PetLottery = 2;
    const int CardKind = 2;

    protected override void Register() => On<Request_166_3>((hero, wish) =>
    {
        var scores = Pets.Of(hero).Scores;
        uint held = scores.GetValueOrDefault(PetLottery);
        var pet = Rules.Row<SysPetBase>(wish.petId);
        // Room is asked for pets but not for cards, which are kept as counts.
        ushort code = pet is not { exchange: > 0 } ? ResultCodes.NotOffered : held < pet.exchange ? Refused.NotEnoughScore
            : pet.kind != CardKind && !Other<Pets>().HasRoom(hero) ? Pets.Refused.NoRoom : ResultCodes.Done;
        // Lowers held together with the stored score, so the reply shows what is left.
        if (code == ResultCodes.Done) scores[PetLottery] = held -= pet!.exchange;
        hero.Send(Reply_166.write_166_3(code, wish.petId, held));
        if (code != ResultCodes.Done) return;
        if (pet!.kind == CardKind) Other<PetCards>().Give(hero, pet.id);
        else Other<Pets>().Give(hero, pet.id);
    });
}
