/*
 * Each way of growing follows one path: find the pet, work out a refusal code, take the payment,
 * change the pet, then reply with a fresh Pets.Record and report the change through Pets.Changed.
 * Stars and devouring also use up other pets, whose worth must be summed before Pets.Take removes
 * them. The two are linked by Digest, because stored DevourExp may wait for a star. AutoBuy gets
 * its price for a star from the same checks and bill that RaiseStar uses.
 */
namespace Realm.Practice.Features;

/// <summary>How a pet grows: by gold, by stones, and by other pets, which give it stars or are devoured.</summary>
public sealed class PetGrowth : PracticeFeature
{
    const byte StarQuote = 3;
    const uint Biscuits = 160007, BiscuitPrice = 6;
    /// <summary>Diamonds for a point that the chosen pets lack.</summary>
    const uint PointPrice = 2;
    /// <summary>Pets of a higher grade are not devoured.</summary>
    const uint GradeOfFood = 3;
    const uint Levels = 564, Stars = 567, Devouring = 649, Awakening = 650;
    const uint Fox = 1, FriendOfFoxes = 6, GrownFox = 20;

    /// <summary>
    /// Shares its type's name, so Pets.Of still reaches the static method while Pets.Changed goes
    /// to the instance.
    /// </summary>
    Pets Pets => Other<Pets>();

    protected override void Register()
    {
        On<Request_21_3>(Levels, RaiseLevel);
        On<Request_21_4>(Stars, RaiseStar);
        On<Request_21_22>(Awakening, Awaken);
        On<Request_21_27>(Devouring, Devour);
        Other<AutoBuy>().Sells(Biscuits, BiscuitPrice);
        // No quote is given while the star is refused for a reason that paying cannot mend.
        Other<AutoBuy>().Quotes(StarQuote, (hero, wish) =>
            Pets.Of(hero).Find(wish.targetId) is { } pet && ForbidsStar(hero, pet, wish.goodsList) == ResultCodes.Done
                ? Bill(hero, pet, wish.goodsList) : null);
    }

    void RaiseLevel(Hero hero, Request_21_3 wish)
    {
        var pet = Pets.Of(hero).Find(wish.id);
        var next = pet == null ? null : Pets.Row<SysPetLevelValue>(pet, pet.Level + 1);
        // Gold is taken in the last branch, once every other condition has passed.
        ushort code = pet == null ? Pets.Refused.NotOwned : next == null ? Pets.Refused.AtTop
            : pet.Star < next.star ? Pets.Refused.StarTooLow : hero.Goods.Take(new Goods(Money.Gold, next.gold));
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_21.write_21_3(code, wish.id, pet?.Level ?? 0, 0));
            return;
        }
        pet!.Level++;
        hero.Send(Reply_21.write_21_3(code, pet.Id, pet.Level, Pets.Record(hero, pet).fightPoint));
        Pets.Changed(hero, pet, tells: true);
        // Tested at every level from GrownFox up, so Owns is what prevents a second grant.
        if (pet is { Kind: Fox, Level: >= GrownFox } && !Other<Titles>().Owns(hero, FriendOfFoxes)) Other<Titles>().Grant(hero, FriendOfFoxes);
    }

    void Awaken(Hero hero, Request_21_22 wish)
    {
        var pet = Pets.Of(hero).Find(wish.id);
        var next = pet == null ? null : Pets.Row<SysPetAwaken>(pet, pet.Awakened + 1u);
        ushort code = pet == null ? Pets.Refused.NotOwned : next == null ? Pets.Refused.AtTop : hero.Goods.Take(Goods.From(next.cost));
        if (code == ResultCodes.Done) pet!.Awakened++;
        // Recorded after the increment, so the reply carries the new level and attributes.
        var now = pet == null ? new() : Pets.Record(hero, pet);
        hero.Send(Reply_21.write_21_22(code, wish.id, now.awakeLevel, now.fightPoint, now.attr));
        if (code == ResultCodes.Done) Pets.Changed(hero, pet!);
    }

    // ---- stars

    void RaiseStar(Hero hero, Request_21_4 wish)
    {
        var pet = Pets.Of(hero).Find(wish.id);
        ushort code = pet == null ? Pets.Refused.NotOwned : ForbidsStar(hero, pet, wish.materialId);
        // Too few points refuse the star unless auto-buy is on, in which case Bill charges for the
        // gap.
        if (code == ResultCodes.Done && !wish.isAutoBuy && Points(hero, wish.materialId) < Next(pet!)!.coin) code = Pets.Refused.NotEnoughPets;
        if (code == ResultCodes.Done)
            code = hero.Goods.Take(wish.isAutoBuy ? Bill(hero, pet!, wish.materialId) ?? Needs(pet!) : Needs(pet!));
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_21.write_21_4(code, [], wish.id, pet?.Star ?? 0, 0, []));
            return;
        }
        // Comes after payment, so a failed Take of goods costs no pets.
        Pets.Take(hero, wish.materialId);
        pet!.Star++;
        var now = Pets.Record(hero, pet);
        hero.Send(Reply_21.write_21_4(code, wish.materialId, pet.Id, pet.Star, now.fightPoint, now.attr));
        // What it has devoured before may count now.
        if (Digest(pet)) hero.Send(Reply_21.write_21_1(1, Pets.Places(hero), [Pets.Record(hero, pet)]));
        Pets.Changed(hero, pet);
    }

    SysPetStar? Next(Pet pet) => Pets.Row<SysPetStar>(pet, pet.Star + 1u);

    /// <summary>Why it cannot have another star, whatever is paid; 0 when it can.</summary>
    ushort ForbidsStar(Hero hero, Pet pet, List<ulong> materials)
    {
        if (Next(pet) is not { } next) return Pets.Refused.AtTop;
        if (pet.Awakened < next.reborn_lvl) return Pets.Refused.NotAwake;
        ushort code = Pets.ForbidsGiving(hero, materials);
        if (code != ResultCodes.Done) return code;
        // Find(id)! relies on ForbidsGiving having passed above. Materials must share the pet's
        // quality and may not include the pet itself.
        return materials.Exists(id => id == pet.Id || Quality(Pets.Of(hero).Find(id)!) != Quality(pet)) ? ResultCodes.NotOffered : ResultCodes.Done;
    }

    uint Quality(Pet pet) => Rules.Row<SysPetBase>(pet.Kind)!.quality;

    /// <summary>
    /// Each pet is worth the num of the row for its own star; one without a row adds 0.
    /// </summary>
    uint Points(Hero hero, List<ulong> materials) =>
        (uint)materials.Sum(id => Pets.Of(hero).Find(id) is { } pet ? Pets.Row<SysPetStar>(pet, pet.Star)?.num ?? 0 : 0);

    /// <summary>
    /// A consume list with fewer than two numbers means that no goods are needed.
    /// </summary>
    List<Goods> Needs(Pet pet) => Next(pet)!.consume is [var goods, var count, ..] ? [new(goods, count)] : [];

    List<Goods>? Bill(Hero hero, Pet pet, List<ulong> materials)
    {
        uint need = Next(pet)!.coin, given = Points(hero, materials);
        // Needing 10 points with 7 given bills 3 * 2 = 6 diamonds. The comparison also keeps the
        // unsigned subtraction from wrapping round.
        return Other<AutoBuy>().Bill(hero, Needs(pet), given < need ? (need - given) * PointPrice : 0);
    }

    // ---- devouring

    void Devour(Hero hero, Request_21_27 wish)
    {
        var pet = Pets.Of(hero).Find(wish.id);
        ushort code = pet == null ? Pets.Refused.NotOwned : ForbidsMeal(hero, pet, wish.materialId);
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_21.write_21_27(code, [], wish.id, pet?.Devoured ?? 0, pet?.DevourExp ?? 0, 0, []));
            return;
        }
        // Summed while the food can still be found; after Pets.Take it would add nothing.
        pet!.DevourExp += (uint)wish.materialId.Sum(id => Pets.Of(hero).Find(id) is { } food ? Pets.Row<SysPetStar>(food, food.Star)?.devour ?? 0 : 0);
        Pets.Take(hero, wish.materialId);
        Digest(pet);
        var now = Pets.Record(hero, pet);
        hero.Send(Reply_21.write_21_27(code, wish.materialId, pet.Id, pet.Devoured, pet.DevourExp, now.fightPoint, now.attr));
        Pets.Changed(hero, pet);
    }

    ushort ForbidsMeal(Hero hero, Pet pet, List<ulong> food)
    {
        if (Pets.Row<SysPetDevour>(pet, pet.Devoured + 1) is not { } next) return Pets.Refused.AtTop;
        if (pet.Star < next.star) return Pets.Refused.StarTooLow;
        ushort code = Pets.ForbidsGiving(hero, food);
        if (code != ResultCodes.Done) return code;
        // Unlike a star, a meal needs at least one pet.
        return food.Count == 0 || food.Exists(id => id == pet.Id || Rules.Row<SysPetBase>(Pets.Of(hero).Find(id)!.Kind)!.type > GradeOfFood)
            ? ResultCodes.NotOffered : ResultCodes.Done;
    }

    /// <summary>Turns what is stored into levels, as far as the pet's stars allow; the rest waits.</summary>
    bool Digest(Pet pet)
    {
        uint before = pet.Devoured;
        // With 50 stored and rows asking 20 and 25, two levels pass and 5 stays. A row that wants
        // more stars stops the loop and leaves the experience stored, which is why RaiseStar
        // digests again.
        while (Pets.Row<SysPetDevour>(pet, pet.Devoured + 1) is { } next && pet.Star >= next.star && pet.DevourExp >= next.exp)
            (pet.DevourExp, pet.Devoured) = (pet.DevourExp - next.exp, pet.Devoured + 1);
        return pet.Devoured != before;
    }
}
