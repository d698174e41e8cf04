/*
 * Holds the steps that the journeys about the crown share: opening the war window at a tab,
 * waiting out a countdown, and winning a duel.
 */
namespace Realm.Journeys.Wars;

/// <summary>Duels for the crown.</summary>
public abstract class WarJourney : Journey
{
    protected const uint Glove = 100015, Egg = 100016, Horn = 100120, Ring = 97201;

    protected static KingWarMode War => KingWarMode.Instance;

    protected UIHand OpenWar(string tab)
    {
        var window = Open<KingWarView>("btn_KingWar");
        window.Tap($"toggles/ckb_{tab}");
        return window;
    }

    /// <summary>The countdown has ended.</summary>
    protected void Meet()
    {
        // The pause must be seen first, or the last wait could pass before the countdown had even
        // started.
        Until(() => Me.mapId == Ring && MapMode.AIPause, "the countdown holds both");
        Until(() => PVPStartDownTime.Instance.IsOpened, "three, two, one");
        Until(() => !MapMode.AIPause, "the duel begins");
    }

    protected void Win()
    {
        Meet();
        // Hurt means below seven tenths: a rival with 1000 health must drop under 700.
        Until(() => War.vsPlayerAttr!.CurHp < War.vsPlayerAttr.Hp * 0.7, "the rival is hurt", 60);
        Picture("the duel");
        Until(() => Screen.ShowsNamed("button_continue"), "the duel is won", 120);
        Wait(0.5);
    }
}
