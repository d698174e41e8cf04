/*
 * Plays effects from the content packages through the shared EffectMgr and checks their copies,
 * queue, movement and end. Play asks for an effect and runs frames until its callback hands over
 * the holder; Frames moves the platform and then the manager. The static constructor starts the
 * platform with the package folder before the first case. Each case clears the manager before and
 * after itself, because copies and waiting effects would otherwise reach the next one.
 */
using Realm.Engine.Effects;
using Realm.Game.Resources;

namespace Realm.Game.Tests.Combat;

/// <summary>Effects out of real packages: a spark that lasts half a second, and a ball of fire that flies on.</summary>
public sealed class EffectTests : IDisposable
{
    const string Spark = "Effect/World/hit.assetbundle", Ball = "Effect/World/fireball.assetbundle";

    readonly Fight fight = new();
    readonly EffectMgr effects = EffectMgr.Instance;

    static EffectTests() =>
        Platform.Start(folders: new(Path.Combine(GameData.RepoRoot, "artifacts", "content"), Directory.CreateTempSubdirectory("realm").FullName));

    public EffectTests()
    {
        Platform.Workers.Inline = true;
        AssetManager.Instance.isInited = true;
        effects.Clear();
    }

    public void Dispose()
    {
        effects.Clear();
        Platform.Stop();
    }

    /// <summary>
    /// The manager is updated by hand after each platform frame; without that call its queue would
    /// not move on here.
    /// </summary>
    void Frames(int count)
    {
        for (; count > 0; count--)
        {
            Platform.Frame();
            effects.Update();
        }
    }

    /// <summary>
    /// Replaces any CreatedCallback the caller has set, and fails if no holder comes within 50
    /// frames. Cases that expect a refusal therefore call CreateEffect themselves.
    /// </summary>
    EffectControler Play(Effect vo)
    {
        SceneObject? made = null;
        vo.CreatedCallback = holder => made = holder;
        effects.CreateEffect(vo, true, Priority.skillEff);
        for (int i = 0; i < 50 && made == null; i++) Frames(1);
        Assert.NotNull(made);
        return made.Get<EffectControler>()!;
    }

    [Fact]
    public void Copies_play_at_once_and_are_used_again()
    {
        bool played = false;
        var first = Play(new Effect { URL = Spark, BasePosition = new(1, 2, 0), PlayedCallback = () => played = true });
        var second = Play(new Effect { URL = Spark });
        // The first copy bears the plain address as its name and the second gets _1 added, so
        // names tell copies apart.
        Assert.Equal((Spark, Spark + "_1"), (first.Owner.Name, second.Owner.Name));
        Assert.Equal(new(1, 2, 0), first.Owner.Position);
        Assert.True(effects.IsEffectPlaying(Spark));
        Frames(20);
        Assert.True(played);
        Assert.False(first.Owner.Active);
        Assert.False(effects.IsEffectPlaying(Spark));
        // A finished copy is switched off and kept; the next request gets the same controler back,
        // with its particles alive again.
        Assert.Same(first, Play(new Effect { URL = Spark }));
        Assert.True(first.Owner.GetBelow<ParticleSystem>()!.isAlive);
    }

    [Fact]
    public void Nobody_waits_in_vain_for_an_effect_that_does_not_come()
    {
        // Twenty-one copies may exist together, and the next request is refused with null. A null
        // counts 1 and a real holder 100, so a sum of 2 means that both requests were answered and
        // neither got an effect.
        var copies = Enumerable.Range(0, 21).Select(_ => Play(new Effect { URL = Ball })).ToArray();
        Assert.Equal(21, copies.Distinct().Count());
        int answers = 0;
        effects.CreateEffect(new Effect { URL = Ball, CreatedCallback = made => answers += made == null ? 1 : 100 }, true, Priority.skillEff);
        effects.CreateEffect(new Effect { URL = "Effect/World/nothing.assetbundle", CreatedCallback = made => answers += made == null ? 1 : 100 }, true, Priority.skillEff);
        Frames(10);
        Assert.Equal(2, answers);
    }

    [Fact]
    public void One_waiting_effect_begins_in_a_frame_and_skills_give_way_to_a_long_queue()
    {
        // The package is loaded by this first copy, so the three requests below wait for their
        // turn and not for loading.
        Play(new Effect { URL = Ball });
        int made = 0;
        for (int i = 0; i < 3; i++) effects.CreateInternalMainEffect(Ball, default, true, null, true, 0, _ => made++, 0);
        int copies = effects.CopyCount;
        // With three effects waiting and mustCreate false, this one is dropped. Otherwise the
        // count at the end would be copies + 4.
        effects.CreateSkillEffect(new Effect { URL = Ball }, mustCreate: false);
        Frames(1);
        Assert.Equal(2, effects.WaitingCount);
        Frames(4);
        Assert.Equal((3, copies + 3), (made, effects.CopyCount));
    }

    [Fact]
    public void A_follower_goes_with_its_target_and_stays_over_a_change_of_maps_with_the_player()
    {
        var me = fight.Me.gameObject!;
        var mine = Play(new Effect { URL = Ball, Target = me, IsFollowEffect = true, Offset = new(0, 1, 0), NeedRotationForMain = true });
        var other = new SceneObject("somebody");
        var others = Play(new Effect { URL = Ball, Target = other, IsFollowEffect = true });
        me.Position = new(5, 1, 0);
        Frames(1);
        // The target's (5, 1, 0) plus the offset (0, 1, 0).
        Assert.Equal(new(5, 2, 0), mine.Owner.Position);
        // False keeps what follows the player and destroys the rest; the kept effect is listed by
        // its bare name, without folder or ending.
        effects.Clear(false);
        Assert.True(mine.Owner.Alive());
        Assert.False(others.Owner.Alive());
        Assert.Equal(["fireball"], effects.GetMyEffects());
        effects.GetMyEffects().Clear();
        me.Destroy();
        Frames(1);
        Assert.False(mine.Owner.Active);
    }

    [Fact]
    public void A_bullet_flies_ahead_and_ends_where_its_way_ends()
    {
        // A turn of 90 degrees about Y points the flight along X, so Z stays at 0. Ten frames at
        // speed 3 cover about 1, and twenty-four would cover about 2.4, past the limit of 2.
        var bullet = Play(new Effect { URL = Ball, IsBullet = true, BulletType = BulletType.Push, Speed = 3, MaxTravelDistance = 2, EulerAngles = new(0, 90, 0), damage = new() });
        Frames(10);
        Assert.InRange(bullet.Owner.Position.X, 0.9f, 1.2f);
        Assert.Equal(0, bullet.Owner.Position.Z, 3);
        Frames(14);
        Assert.False(bullet.Owner.Active);
    }

    [Fact]
    public void A_delayed_effect_waits_out_of_sight()
    {
        // The holder is handed over while still hidden, so Play returns before the delay is over.
        // Seventeen frames are a little more than the half second.
        var late = Play(new Effect { URL = Spark, BasePosition = new(1, 2, 0), DelayTime = 0.5f });
        Assert.False(late.Owner.Active);
        Frames(17);
        Assert.True(late.Owner.Active);
        Assert.Equal(new(1, 2, 0), late.Owner.Position);
    }

    [Theory]
    [InlineData("Main")]
    [InlineData("UI")]
    public void Every_effect_with_a_name_is_there(string folder)
    {
        // Finds the constants by reflection, by the start of their name in either case. Values
        // with a slash are left out, since the folder is put in front here. GetRawConstantValue
        // throws on a field that is not a constant.
        var missing = typeof(EffectId).GetFields().Where(field => field.Name.StartsWith(folder, StringComparison.OrdinalIgnoreCase))
            .Select(field => (string)field.GetRawConstantValue()!).Where(id => !id.Contains('/'))
            .Where(id => Platform.Folders.Packages.Find($"Effect/{folder}/{id}") == null);
        Assert.Equal([], missing);
    }
}
