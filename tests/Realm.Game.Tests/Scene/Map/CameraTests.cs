/*
 * Checks where the camera stands and how much it shows: following the hero, stopping at the map's
 * edges, taking part in stories and shaking. The tests move the hero or start an effect, let
 * frames or seconds pass, and compare the camera with values worked out from its size, aspect and
 * shift. Arrival itself sets off a jolt during which stopMove is raised, so tests that compare
 * movement or shaking first wait for it to end.
 */
namespace Realm.Game.Tests.Scene.Map;

public sealed class CameraTests : SceneTest
{
    const float MapWidth = 39;

    static MyCamera Eye => MapControl.Instance.MyCamera!;
    /// <summary>
    /// The orthographic size is half the visible height, so multiplying by the aspect gives half
    /// the visible width.
    /// </summary>
    static float HalfWidth => Eye.OrthographicSize * Eye.MainCamera!.Aspect;

    [Fact]
    public void It_follows_the_player_up_to_the_edges_and_the_far_layers_lag_behind()
    {
        Visit(Hall(4));
        Until(() => !MyCamera.stopMove, "the jolt of the arrival is over");
        var before = (Eye: Eye.Owner.Position.X, Sky: Map.CameraTransform!.Position.X, Hills: Map.MidTransform!.Position.X);
        Hero.SetPos(Hero.Position.X + 4, 1.9f);
        Frames(2);
        // For a step of 4 the camera moves 4, the sky 2 and the hills 1.2, so the far layers
        // follow at 0.5 and 0.3 of its pace.
        Assert.Equal(before.Eye + 4, Eye.Owner.Position.X, 0.01f);
        Assert.Equal(before.Sky + 2, Map.CameraTransform.Position.X, 0.01f);
        Assert.Equal(before.Hills + 1.2f, Map.MidTransform.Position.X, 0.01f);
        // One spot near each end of the map. The middle of the view must stop half a width from
        // the edge, whichever side the hero is on.
        foreach (var (x, held) in new[] { (0.5f, HalfWidth), (35.5f, MapWidth - HalfWidth) })
        {
            Hero.SetPos(x, 1.9f);
            Frames(4);
            Assert.Equal(held, Eye.MainCamera!.ViewportToWorld(new(0.5f, 0.5f, 0)).X, 0.01f);
            Assert.True(Eye.IsReached);
        }
    }

    [Theory]
    [InlineData(1890)]
    [InlineData(600)]
    public void At_an_edge_it_follows_the_shape_of_the_window(int width)
    {
        Visit(Hall(4));
        Hero.SetPos(35.5f, 1.9f);
        Frames(4);
        var window = (Engine.Devices.NoWindow)Platform.Window;
        int usual = window.Width;
        window.Width = width;
        Frames(4);
        // The smaller value wins: the hero's place while the edge is out of view, otherwise the
        // limit at the right edge. A narrow window has a small half width, which moves that limit
        // further right.
        var (wanted, found) = (Math.Min(Hero.Position.X, MapWidth - HalfWidth * (1 - Eye.MainCamera!.Shift)), Eye.Owner.Position.X);
        // The usual width is put back before the comparison, so that a failed check does not leave
        // the changed window to later tests.
        window.Width = usual;
        Assert.Equal(wanted, found, 0.01f);
    }

    [Fact]
    public void Each_map_has_its_own_size_whatever_was_going_on_before()
    {
        var near = Hall(4);
        near.zoom = 80;
        for (int visit = 0; visit < 2; visit++)
        {
            // A zoom and a camera move are started before each visit, and neither may survive it.
            // A map zoom of 80 gives 3.2, which is 80 percent of the usual 4.
            Eye.ZoomCamera(2, 30);
            Eye.StartMoveToPointTween(new(3, 2, 0), null);
            Visit(near);
            Seconds(1);
            Assert.Equal(3.2f, Eye.OrthographicSize, 0.001f);
            Assert.Equal(Hero.Position.X, Eye.Owner.Position.X, 0.01f);
        }
    }

    [Fact]
    public void A_story_leads_it_away_and_gives_it_back()
    {
        Visit(Hall(4));
        int arrived = 0;
        Eye.StartMoveToPointTween(new(25, 2, 0), () => arrived++);
        Seconds(8);
        Assert.Equal((1, 25), (arrived, MathF.Round(Eye.Owner.Position.X)));
        Eye.ShowCopyWinEffect(() => arrived++);
        Seconds(1.2);
        Assert.Equal((2, false), (arrived, Eye.IsRuning));

        Eye.ShowArroundHeroEffect(4);
        Seconds(2);
        Assert.False(Map.MapGameObject!.Active);
        // Two seconds into an effect of four, half of a 45 percent reduction is done: 4 - 0.9 =
        // 3.1.
        Assert.Equal(4 - 4 * 0.45f / 2, Eye.OrthographicSize, 0.05f);
        Eye.toNormal();
        MapMode.InStory = false;
        Frames(2);
        Assert.True(Map.MapGameObject.Active);
        Assert.Equal(MyCamera.MainCameraForward.Y, Eye.Owner.Forward.Y, 0.001f);
        Assert.Equal(Hero.Position.X, Eye.Owner.Position.X, 0.01f);
    }

    [Fact]
    public void A_shake_dies_away_and_a_new_one_ends_the_old()
    {
        var (root, told) = (Eye.Owner.Parent!, "");
        Eye.Shake(0, 0.5f, 0.3f, () => told += "a", 700);
        Frames(2);
        Assert.NotEqual(Vector3.Zero, root.LocalPosition);
        Eye.Shake(0, 0.5f, 0.005f, () => told += "b", 700);
        // Starting the second shake ends the first at once, and its callback runs before any
        // further frame. Nobody waiting for a replaced shake is left hanging.
        Assert.Equal("a", told);
        Seconds(1.2);
        Assert.Equal(("ab", Vector3.Zero), (told, root.LocalPosition));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Who_has_switched_shaking_off_gets_none(bool off, bool shakes)
    {
        Until(() => !MyCamera.stopMove, "the jolt of the arrival is over");
        // The setting works against its name: true switches shaking off. Whether a shake has begun
        // is read from stopMove, hence the wait for the arrival's own jolt.
        SystemSettingMode.Instance.CritShake = off;
        CameraEffectManager.NormalAttackShake();
        CameraEffectManager.ShakeCamera(0, 0.2f);
        Assert.Equal(shakes, MyCamera.stopMove);
        Seconds(0.5);
    }
}
