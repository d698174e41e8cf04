/*
 * Checks how a look is chosen from choice, clothes and job, and what happens to loaded parts when
 * they reach an actor. The constructor fills the few data rows that the look tests refer to by
 * number, and HeadVo turns them into models, skins and addresses. The other tests call an actor's
 * load callbacks directly, in place of a real load, or run a crowd frame by frame to measure its
 * allocations.
 */
namespace Realm.Game.Tests.Scene.Display;

/// <summary>What actors wear, as far as it needs no picture.</summary>
public sealed class PartTests
{
    public PartTests()
    {
        Actor.Reset();
        // This row is what the job gives: hair 3 in colour 2 makes skin 3 * 100 + 2 = 302, and
        // head 1 with face 4 makes 104.
        GameData.Add(11, new SysRoleBaseInfoVo { head = 1, Hairstyle = [3], Haircolor = [2], Face = [4] });
        GameData.Add(50, new SysWardrobe { id = 50, type = 4, model = 5, print = 503 });
        GameData.Add(60, new SysWardrobe { id = 60, type = 2, hair = 6, hair_print = 601, head_model = 2, head_print = 203 });
        // HIDE_VALUE stands in place of a hair model. SetHairId then keeps the chosen hair, and it
        // is SetHeadId that reports hideHairAndHat.
        GameData.Add(61, new SysWardrobe { id = 61, type = 2, hair = HeadVo.HIDE_VALUE, head_model = 2, head_print = 203 });
        GameData.Add(70, new SysWardrobe { id = 70, type = 1, model = 9, print = 901 });
        GameData.Add(80, new SysWardrobe { id = 80, type = 5, model = 7, other = [4, 250, 0, 0, 1000, 1000] });
    }

    [Theory]
    [InlineData(0, 0, 3, 302)]              // the job's own
    [InlineData(50, 0, 5, 503)]
    [InlineData(50, 60, 6, 601)]            // clothes bring their hair
    [InlineData(50, 61, 5, 503)]            // these hide it instead
    public void Hair_comes_from_the_clothes_then_from_the_choice_then_from_the_job(uint hair, uint fashion, uint model, uint skin)
    {
        var look = new HeadVo();
        look.SetHairId(hair, 1, 1, fashion);
        Assert.Equal((model, skin, $"Model/Role/Hair/{model}/FBX/Materials/{skin}.assetbundle"), (look.hairModel, look.hairSkin, look.hairTextureUrl));
    }

    /// <summary>
    /// Hiding belongs to the head of the clothes: once head 70 is chosen, the same clothes 61 no
    /// longer hide hair and hat.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 104, false)]
    [InlineData(0, 61, 2, 203, true)]
    [InlineData(70, 61, 9, 901, false)]     // the chosen head comes first
    public void A_head_comes_from_the_choice_then_from_the_clothes_then_from_the_job(uint head, uint fashion, uint model, uint skin, bool hides)
    {
        var look = new HeadVo();
        look.SetHeadId(head, 1, 1, fashion);
        Assert.Equal((model, skin, hides), (look.headModel, look.headSkin, look.hideHairAndHat));
    }

    [Fact]
    public void Glasses_with_frames_have_no_model()
    {
        var look = new HeadVo();
        bool special = false;
        look.SetGlassId(80, ref special);
        Assert.Equal((true, null), (special, look.glassModUrl));
    }

    [Fact]
    public void Parts_that_come_too_late_are_dropped()
    {
        var actor = Actor.Stand();
        // The callback compares the address that was loaded with the one now wanted. A part for
        // another address is destroyed, not just left unused.
        actor.GetVo()!.weaponUrl = "new";
        SceneObject old = new("old"), current = new("current");
        actor.LoadWeaponCallBack("old", old);
        actor.LoadWeaponCallBack("new", current);
        Assert.Equal((false, true), (old.Alive(), current.Alive()));
        Assert.Same(current, actor.GoWeapon);
    }

    [Fact]
    public void A_part_that_found_no_bone_is_not_seen_and_ends_with_its_actor()
    {
        var actor = Actor.Stand();
        SceneObject weapon = new("weapon");
        actor.LoadWeaponCallBack(null, weapon);
        Assert.False(weapon.Active);
        actor.Dispose();
        Assert.False(weapon.Alive());
    }

    [Fact]
    public void A_crowd_that_stands_and_walks_leaves_nothing_to_the_collector()
    {
        var crowd = Enumerable.Range(0, 20).Select(i => Actor.Stand(2 + i * 0.2f)).ToArray();
        for (int i = 0; i < crowd.Length; i += 2) crowd[i].MoveByPath(Actor.Way(95), null, false);
        // This puts off the actors' timed check, so that it does not fall into the measured
        // frames.
        foreach (var actor in crowd) actor.nextCheckTime = double.MaxValue;
        // The first thirty frames are not measured: they take the one-time costs, such as
        // compiling methods and growing buffers.
        for (int frame = 0; frame < 30; frame++) Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int frame = 0; frame < 30; frame++) Step();
        // Twenty actors over thirty frames make 600 updates. One smallest object of 24 bytes in
        // each would already come to 14400, so 2000 leaves room for stray allocations but not for
        // a regular one.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 2000);

        void Step()
        {
            Platform.Frame();
            foreach (var actor in crowd) actor.Update(Platform.Clocks.Delta);
        }
    }
}
