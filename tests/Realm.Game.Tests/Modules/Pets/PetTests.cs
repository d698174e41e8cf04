/*
 * Feeds pet replies into the running game and checks what PetMode holds, what the pet window shows
 * and which requests go out. Most tests open a page with Show first, because that also fills the
 * singletons with the sample pets. Hear then changes those records, and the notices that follow
 * need time, which Seconds supplies. Refused replies carry a code other than 0 and must leave the
 * data alone.
 */
namespace Realm.Game.Tests.Modules.Pets;

/// <summary>What the data, the window and the line-up make of odd replies.</summary>
public sealed class PetTests : CaseTest
{
    const ulong Fizz = 2000000001, Cub = 2000000002, Waddle = 2000000003, Cinder = 2000000004, New = 2000000050;
    const string Place = "grid/";

    static PetMode Mode => PetMode.Instance;

    static PPet Record(ulong id, uint kind, ulong power = 1) => new() { id = id, petId = kind, name = "Somebody", level = 1, star = 1, fightPoint = power };
    /// <summary>
    /// Places count from 1 in the order of the ids: Places(Fizz, Cub) gives key 1 to Fizz and key 2
    /// to Cub.
    /// </summary>
    static List<PKeyValue64> Places(params ulong[] ids) => [.. ids.Select((id, i) => new PKeyValue64 { key = (uint)i + 1, val = id })];

    [Fact]
    public void News_of_a_pet_gives_each_place_one_pet_with_its_newest_record()
    {
        Show(nameof(PetEmbattleView));
        // With 1 as its first argument the reply adds to the list instead of replacing it. Cub
        // gets a newer record and New is added, which makes 13 pets although only two were sent.
        Hear(Reply_21.write_21_1(1, Places(Fizz, Cub, Waddle), [Record(Cub, 1, 77), Record(New, 5)]));
        Assert.Equal([Fizz, Cub, Waddle], Mode.EmbattlePets.ConvertAll(pet => pet.Id));
        Assert.Equal((77ul, 13), (Mode.EmbattlePets[1].pPet!.fightPoint, Mode.AllPets.Count));
        // Also when nothing is said of the line-up.
        Hear(Reply_21.write_21_1(1, [], [Record(Cub, 1, 88)]));
        // Comparing with a list of one value also proves that Cub is not in the line-up twice.
        Assert.Equal([88ul], Mode.EmbattlePets.Where(pet => pet.Id == Cub).Select(pet => pet.pPet!.fightPoint));
    }

    [Fact]
    public void A_refusal_leaves_a_pet_as_it_was()
    {
        Show(nameof(PetEmbattleView));
        // Three refusals in a row: of a lock, of a feed that would use Cinder up, and of a place
        // in the line-up.
        Hear(Reply_21.write_21_28(42101, Cinder, 2));
        Hear(Reply_21.write_21_25(42103, 201, 50, [Cinder]));
        Hear(Reply_21.write_21_2(42121, Cinder, 4, []));
        Assert.Equal((0, 3), (Mode.Find(Cinder)!.pPet!.isLock, Mode.EmbattlePets.Count));
        // A marker that the level reply does not mention. It must survive, which shows that the
        // reply changes the record's fields and does not put a new record in its place.
        Mode.Find(Cinder)!.pPet!.devourExp = 9;
        Hear(Reply_21.write_21_3(0, Cinder, 15, 1));
        Assert.Equal((15u, 9u), (Mode.Find(Cinder)!.pPet!.level, Mode.Find(Cinder)!.pPet!.devourExp));
    }

    [Fact]
    public void A_leader_with_more_stars_lends_its_greater_skill_at_once()
    {
        Show(nameof(PetEmbattleView));
        uint before = Mode.skillId;
        Hear(Reply_21.write_21_4(0, [], Fizz, 5, 9000, []));
        Assert.Equal(Mode.Leader!.sysPetStar!.skill[0], Mode.skillId);
        // Without this check the test would also pass if the skill had been the same all along.
        Assert.NotEqual(before, Mode.skillId);
    }

    [Fact]
    public void Rises_of_the_same_second_are_told_as_one_and_a_fall_is_not_told()
    {
        Show(nameof(PetEmbattleView));
        // The replies below change this same object, so its power can be read again after each of
        // them.
        var pet = Mode.Find(Cinder)!.pPet!;
        ulong power = pet.fightPoint;
        Hear(Reply_21.write_21_3(0, Cinder, 15, power - 500));
        Seconds(1.5f);
        Assert.False(PetFightVUpView.Instance.IsOpened);
        // Each rise is added to the power reached so far. The notice must therefore show 5 + 7 +
        // 100 = 112, written as one glyph name for each character.
        foreach (ulong rise in (ulong[])[5, 7, 100]) Hear(Reply_21.write_21_3(0, Cinder, 15, pet.fightPoint + rise));
        Seconds(1.8f);
        Assert.Equal("f_+f_1f_1f_2", PetFightVUpView.Instance.gameObject!.Find("lab_")!.Get<UILabel>()!.text);
        Seconds(2.5f);
        Assert.False(PetFightVUpView.Instance.IsOpened);
    }

    [Fact]
    public void A_pet_that_is_awakened_tells_its_rise_after_the_result()
    {
        Show(nameof(PetAwakenView));
        PetControl.Instance.requset22(Cinder);
        var pet = Mode.AllPets[0].pPet!;
        Hear(Reply_21.write_21_22(0, pet.id, 1, pet.fightPoint + 40, pet.attr));
        // The rise of 40 has had more time than the notice needs elsewhere, so only the open
        // result can be holding it back. Closing the result lets it through.
        Seconds(2.5f);
        Assert.Equal((true, false), (petSynthesisTips.Instance.IsOpened, PetFightVUpView.Instance.IsOpened));
        petSynthesisTips.Instance.CloseView();
        Seconds(1.5f);
        Assert.Equal((RoleMode.DelayShowsType.none, true), (RoleMode.DelayShows, PetFightVUpView.Instance.IsOpened));
    }

    [Theory]
    [InlineData(RoleMode.DelayShowsType.petSynthesisTips)]
    [InlineData(RoleMode.DelayShowsType.SynthesisTips)]
    public void Nobody_waits_for_a_result_of_the_character_who_has_left(RoleMode.DelayShowsType result)
    {
        Show(nameof(PetAwakenView));
        RoleMode.DelayShows = result;
        int told = 0;
        // Both windows share one counter, so a callback that outlives the clearing of the data
        // shows up whichever window calls it.
        petSynthesisTips.Instance.closedCallback = SynthesisTips.Instance.closedCallback = () => told++;
        AppNet.main.ClearData(clearSocket: false);
        petSynthesisTips.Instance.CloseView();
        SynthesisTips.Instance.CloseView();
        Assert.Equal((RoleMode.DelayShowsType.none, 0), (RoleMode.DelayShows, told));
    }

    [Fact]
    public void A_place_follows_the_server_and_the_lowest_free_one_is_asked_for()
    {
        var page = Show(nameof(PetEmbattleView));
        // The nodes count from 0 and the server from 1, so node 3 asks for place 4.
        page.Tap(Place + 3);
        Assert.Contains(Hex(Module_3.write_3_72(1, 4)), Sent);
        // A refusal keeps the lock; only the reply that lists place 4 takes it away.
        Hear(Reply_3.write_3_72(42120, 1, []));
        Assert.True(page.Shows(Place + "3/lock"));
        Hear(Reply_3.write_3_72(0, 1, [4]));
        Assert.False(page.Shows(Place + "3/lock"));

        page["petList"].Row("Cinder").Tap();
        Assert.Contains(Hex(Module_21.write_21_2(Cinder, 4)), Sent);
        // Cub leaves, and places 1 and 3 stay filled. The next request for Cinder must name place
        // 2, not the open place 4 it named before.
        Hear(Reply_21.write_21_2(0, Cub, 0, [new() { key = 1, val = Fizz }, new() { key = 3, val = Waddle }]));
        page["petList"].Row("Cinder").Tap();
        Assert.Contains(Hex(Module_21.write_21_2(Cinder, 2)), Sent);
        page["petList"].Row("Fizz").Tap();
        Assert.Contains(Texts(), text => text.Contains("in the line-up already"));
    }

    [Fact]
    public void The_window_opens_on_the_page_and_the_pet_that_are_asked_for_and_needs_a_pet()
    {
        Show(nameof(PetEmbattleView));
        PetView.Instance.OpenView(PetView.OpenType.combine, Waddle, false);
        Seconds(0.2f);
        Assert.Equal((true, false), (PetCombineView.Instance.IsOpened, PetEmbattleView.Instance.IsOpened));
        Assert.Contains("Admiral Waddle", Chosen());
        PetView.Instance.CloseView();
        // Opened again for another pet, so that a choice remembered from Waddle would be noticed.
        PetView.Instance.OpenView(PetView.OpenType.combine, Cub, false);
        Stage.Settle();
        Assert.Contains("Ember Cub", Chosen());

        // The last pets have become a card.
        Hear(Reply_21.write_21_25(0, 201, 50, Mode.AllPets.ConvertAll(pet => pet.Id)));
        Assert.False(PetView.Instance.IsOpened);
        // Without pets the window must not open. The same call is made before and after the reply
        // about an egg, and the player must have been given both reasons.
        PetView.Instance.OpenView(PetView.OpenType.Advance, 0, false);
        Hear(Reply_21.write_21_15([new() { key = 1, val = 1, type = 1 }]));
        PetView.Instance.OpenView(PetView.OpenType.Advance, 0, false);
        Assert.False(PetView.Instance.IsOpened);
        Assert.Contains(Texts(), text => text.Contains("in your mail"));
        Assert.Contains(Texts(), text => text.Contains("still in its egg"));

        static string Chosen() => PetCombineView.Instance.gameObject!.Find("icon/name/name")!.Get<UILabel>()!.plainText;
    }

    [Fact]
    public void Lists_begin_with_the_line_up_and_then_go_by_power_or_kind()
    {
        Show(nameof(PetEmbattleView));
        // With 0 as its first argument the reply replaces the whole list. Pets 2 and 3 hold places
        // 1 and 5, and pets 1 and 4 tie at 900, so that the order of kinds has to decide.
        Hear(Reply_21.write_21_1(0, [new() { key = 1, val = 2 }, new() { key = 5, val = 3 }],
            [Record(1, 1, 900), Record(2, 2, 100), Record(3, 3, 50), Record(4, 4, 900), Record(5, 5, 10)]));
        var pets = Mode.AllPets.ToList();
        pets.Sort(PetLogic.SortPetList);
        // The line-up comes first although pet 3 has only 50 power. Of the tied pets the higher
        // kind leads here, while the backward sort puts the weakest and then the lower kind first.
        Assert.Equal([2ul, 3, 4, 1, 5], pets.ConvertAll(pet => pet.Id));
        pets.Sort(PetLogic.BackSortPetList);
        Assert.Equal([2ul, 3, 5, 1, 4], pets.ConvertAll(pet => pet.Id));
        // The number falls along the line-up: with two pets the first gets 2 and the second 1,
        // whatever their places are called, and a pet outside it gets 0.
        Assert.Equal([2, 1, 0], ((ulong[])[2, 3, 9]).Select(PetLogic.GetEmbattlePos));
    }
}
