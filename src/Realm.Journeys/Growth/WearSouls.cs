/*
 * Fills the orbs from a known set of souls, puts one soul back after taking it out, then turns the
 * spare ones into power and spends it on levels. The amounts given at the start decide the exact
 * numbers checked later, so they must be changed together.
 */
namespace Realm.Journeys.Growth;

/// <summary>One tap fills the orbs; a soul is taken out by hand, the spare ones are resolved, and their power raises the level into its next stage.</summary>
public sealed class WearSouls : Journey
{
    const uint Faint = 360011, Clear = 360012, Tide = 360021, SpiritPower = 900041;

    protected override void Play()
    {
        Begin(level: 50);
        Order("floor 8");
        Give(Clear, 4);
        Give(Faint, 6);
        Give(Tide, 1);
        UIGuideConst.openByUIGuideID2(Function.YuLing);
        var souls = Opened<YuLingView>();
        ulong power = Me.fightPoint;
        souls.Button("Best souls").Tap();
        Until(() => Me.fightPoint > power, "the souls help");
        Until(() => YuLingModel.Instance.canUpdateRedPoint);
        Picture("the orbs are full");

        souls.Tap("dazao/left/scrollview/grid/1");
        souls.Tap("dazao/center/balls1/1");
        Opened<YuLingItemTip>().Button("Take out").Tap();
        // One fewer than the full four, which proves the taking out before the button fills the
        // gap again.
        Until(() => YuLingModel.Instance.RecordOf(1)!.inlayList.Count == 3);
        souls.Button("Best souls").Tap();
        Until(() => YuLingModel.Instance.RecordOf(1)!.inlayList.Count == 4 && YuLingModel.Instance.canUpdateRedPoint);

        souls.Button("Release…").Tap();
        Picture("what is no use is ticked");
        souls["dazao/right/compose_2"].Button("Release").Tap();
        Opened<YuLingComposeView>().Button("Release").Tap();
        // Six times ten is 60, so the faint souls must all be spare: one left in an orb would make
        // it 50.
        Until(() => YuLingModel.Instance.m_lingLi == 60, "six faint souls leave ten each");

        souls.Tap("tog/tog_ronglian");
        souls.Button("Raise").Tap();
        Until(() => YuLingModel.Instance.YuLingLevel == 2);
        // The raise has cost 40 of the 60.
        Require(YuLingModel.Instance.m_lingLi == 20);
        Picture("the second level");
        // The order leads to level 10 and the raise below to 11, the level that must be found
        // after the sign-in.
        Order("souls 10");
        Give(SpiritPower, 1000);
        souls.Button("Raise").Tap();
        See("Stage 2", souls);
        Picture("the next stage");
        SignInAnew();
        Until(() => YuLingModel.Instance is { YuLingLevel: 11, PearList.Count: 2 }, "all is kept");
    }
}
