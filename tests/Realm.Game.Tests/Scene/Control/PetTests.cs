/*
 * Checks how a pet keeps to its master, joins his fights and reports its walking to the server.
 * Summon enters the map and returns the pet once it stands idle. Each test then sets positions or
 * a target and lets frames pass.
 */
namespace Realm.Game.Tests.Scene.Control;

public sealed class PetTests : FightTest
{
    PetDisplay Summon()
    {
        Enter(1);
        MapParser.Instance.MapVo!.with_trump = false;
        // Lowest and highest attack are equal, so the attack value does not vary.
        List<PKeyValue> attributes =
        [
            new() { key = (uint)PropertyConst.att_min, val = 80 }, new() { key = (uint)PropertyConst.att_max, val = 80 },
            new() { key = (uint)PropertyConst.hit, val = 10000 },
        ];
        MeVo.instance.SetPetList([PetLogic.CreatePetVo(new PMapPet { id = 77, petId = 1, name = "Cub", hp = 400, hpFull = 400, attr = attributes }, MeVo.instance, null)], true);
        Until(() => Me.petDisplay is { ActState: ActionState.IDLE });
        return Me.petDisplay!;
    }

    [Theory]
    [InlineData(2.3f, 2.2f, 2.4f)]
    [InlineData(4f, 0.5f, 2.5f)]
    [InlineData(8.5f, 0f, 0.2f)]
    public void A_pet_stays_walks_after_its_master_or_is_put_beside_it(float left, float nearest, float farthest)
    {
        var pet = Summon();
        // Pet and master are moved apart evenly around Place. After 60 frames a gap of 2.3 is left
        // as it was, 4 is walked down to at most 2.5, and 8.5 ends with the pet beside its master.
        pet.SetPos(Place.X - left / 2, Place.Y);
        Me.SetPos(Place.X + left / 2, Place.Y);
        Step(60);
        Assert.InRange(Vector3.Distance(pet.Position, Me.Position), nearest, farthest);
    }

    [Fact]
    public void A_pet_fights_whom_its_master_fights_even_after_its_walk_was_broken_off()
    {
        var pet = Summon();
        pet.ScaleN = 0.9f;
        pet.AdjustScale();
        pet.SetPos(Place.X - 2.7f, Place.Y);
        Until(() => pet.ActState == ActionState.RUN, 1);
        Step(4);
        // The walk is broken off in mid-run, so a leftover of it could keep the pet from fighting.
        pet.StopMove();

        var monster = Spawn(11005, 1.5f);
        Me.AddCommonAttack();
        Until(() => monster.CurHp < monster.MaxHp, 1);
        Step(10);
        // HP is read again after the first loss and ten more frames, so only a later loss
        // satisfies the last wait.
        ulong hp = monster.CurHp;
        Until(() => monster.CurHp < hp, 4);
    }

    [Fact]
    public void A_pet_tells_of_its_walk_to_a_monster_and_waits_there_in_silence()
    {
        var requests = new SentRequests();
        AppNet.gameNet = requests;
        // Set before Summon, which enters the map, so the pet lives under synchronisation from the
        // start.
        MapParser.Instance.NeedSyn = true;
        var pet = Summon();
        pet.MasterAttackDisplay = Spawn(11005, 1.5f);
        Step(120);
        // Requests are kept as hex text, so the bytes 4 and 18 become the prefix 0412. The upper
        // bound of 3 over 120 frames is what proves the silence.
        string walk = Convert.ToHexString([4, 18]);
        Assert.InRange(requests.Sent.Count(request => request.StartsWith(walk)), 1, 3);
    }
}
