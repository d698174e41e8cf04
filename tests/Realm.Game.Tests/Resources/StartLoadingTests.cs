/*
 * Tests the bar of StartLoadingView and its choice of hints. The bar is moved by calling Update
 * directly, one step a call, and read back from the slider; the hints come from a table the test
 * fills itself.
 */
using Realm.Game.Resources;

namespace Realm.Game.Tests.Resources;

public sealed class StartLoadingTests : WindowTest
{
    static StartLoadingView View => StartLoadingView.Instance;

    static float Bar => View.gameObject!.Find("ordinaryLoad/silder")!.Get<UISlider>()!.value;

    static void Steps(int count)
    {
        for (int i = 0; i < count; i++) View.Update();
    }

    [Fact]
    public void The_bar_creeps_to_its_target_and_then_follows_the_loads()
    {
        var hand = Open(View);
        View.ResetProgress();
        View.SetProgress(2, 80);
        // Twenty steps reach 0.4, so one step adds 0.02; forty more would pass 0.8, but the bar
        // stops at its target.
        Steps(20);
        Assert.Equal(0.4f, Bar, 3);
        Steps(40);
        Assert.Equal(0.8f, Bar, 3);
        View.SetProgress(100, 100, true);
        // With true as third argument the label shows 100% before any further Update.
        Assert.Equal("Loading… 100%", hand.Text("ordinaryLoad/txtinxianshi/loadinglabel"));

        View.ResetProgress();
        View.Reset();
        View.loaderList.Add(AssetManager.Instance.LoadAsset<SoundData>("Music/UI/3001")!);
        Frames(6);
        View.Update();
        Assert.Equal(1, Bar);
        View.CloseImediately();
        Assert.Empty(View.loaderList);
    }

    [Theory]
    [InlineData(35, 30)]
    [InlineData(40, 40)]
    [InlineData(0, 0)]
    public void Each_level_has_its_hints(int level, int row)
    {
        var table = BaseDataMgr.instance.GetTable(nameof(SysTipsVo));
        table.Clear();
        // Numbers are the level plus one, which keeps level 0 from getting number 0.
        foreach (int lvl in (int[])[0, 1, 30, 40]) GameData.Add((uint)lvl + 1, new SysTipsVo { lvl = lvl });
        // The highest start not above the level wins, so 35 gets 30.
        Assert.Equal(row, new StartLoadingView().GetTipVoByLevel(level)?.startLevel ?? 0);
    }
}
