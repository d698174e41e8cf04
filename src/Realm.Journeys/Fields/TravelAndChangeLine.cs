/*
 * Reaches Emberwood by the world page and changes to its second line in two attempts: a step
 * breaks off the first, standing still completes the second. The players in sight serve as
 * evidence of the line, beside the line number itself. Back in town it checks a statue and a head
 * stone that passes with time.
 */
using Realm.Game.Scene.Control;

namespace Realm.Journeys.Fields;

/// <summary>To Emberwood by the world page, and there to the second line, which has a crowd of its own.</summary>
public sealed class TravelAndChangeLine : Journey
{
    const string LineButton = "left/map/line", Emberwood = "worldMap/4";

    /// <summary>
    /// A list of one or none counts as being alone.
    /// </summary>
    static bool HasCompany => AppMap.Instance.playerList.Count > 1;

    protected override void Play()
    {
        Begin(level: 20);
        Screen.Tap("map");
        var map = Opened<MapView>();
        map.Tap("toggleWorld");
        See("Emberwood", map);
        Picture("the world page");
        map.Tap(Emberwood);
        Arrive(Maps.Emberwood);
        Until(() => HasCompany, "the wanderers of the first line show");

        var lines = Open<ChangeLineView>(LineButton);
        See("Crowd 1 (you are here)", lines);
        Picture("two lines");
        lines.Tap("scrollview/grid/1");
        // Both must hold: the hero really runs, and the progress view has gone. The check that
        // follows makes sure that the change does not come through late.
        HoldKeysUntil(() =>
            Hero.ActState == ActionState.RUN && !ChangeLineProgressView.Instance.IsOpened, "a step calls it off", Key.Right);
        Never(() => SystemSettingMode.Instance.My_instance == 2);

        Open<ChangeLineView>(LineButton).Tap("scrollview/grid/1");
        Toast("You are now with crowd 2");
        Until(() => !HasCompany, "the first line is left");
        Arrive(Maps.Emberwood);
        Require(!HasCompany && MapMode.Instance.Line == 2);
        Picture("alone on the second line");

        WalkTo(6, 2.7f);
        Opened<CollectTrapView>().Tap("anchor/go_1/btn_collect");
        Until(CollectMode.Instance.IsCollecting, "the gathering begins");

        Travel(Maps.Town);
        Order("statue");
        Order("statue");
        // The pattern fits a list of exactly one, so the order given twice must not leave two
        // statues.
        Until(() => AppMap.Instance.MonumentDisplay is [{ HasObject: true }], "one statue stands");
        WalkTo(AppMap.Instance.MonumentDisplay[0].Position.X - 3, 1.8f);
        // The stone ends two seconds from now by server time: made at 1000, it is due at 1002.
        // Waiting one second leaves it standing for the picture.
        DisplayCreater.CreateHeadStone(11019, Hero.Position - new Vector3(2, 0, 0), (uint)ServerTime.Instance.Timestamp + 2,
            "Iron Tusk", null);
        Wait(1);
        Picture("a statue and a head stone");
        Until(() => AppMap.Instance.GetHeadStone(11019) == null, "the stone goes when its time is over");
    }
}
