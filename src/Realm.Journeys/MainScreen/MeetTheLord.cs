/*
 * Checks hints that come and go by themselves, first at a gate in the field, then in the hollow.
 * Each is awaited, pictured and then seen to vanish: the gate's words after the passage, the
 * warning when the main screen returns, the streak when its time is up.
 */
namespace Realm.Journeys.MainScreen;

/// <summary>A gate explains itself to who lingers; in the hollow the lord enters with a warning, and a kill streak is counted.</summary>
public sealed class MeetTheLord : Journey
{
    protected override void Play()
    {
        Begin(level: 45, map: Maps.Sunmeadow);
        var gate = Gate(Maps.Town).Position;
        Until(() => Steer(gate), "the player stands in the gate");
        See("Press the Up key", Screen);
        Picture("the gate's hint");
        GoTo(Maps.Town);
        Require(!Screen.Says("Press the Up key"));

        Travel(Maps.GlimmerHollow);
        Fight(() => WarningView.Instance.IsOpened, "the lord is announced");
        See("Beware!");
        Wait(0.7);
        Require(!IsScreenThere);
        Picture("the lord enters behind the warning");
        Until(() => !WarningView.Instance.IsOpened && IsScreenThere, "the main screen comes back");
        Actor("Hollow Golem");

        Order("send reply 13/30 SkillSeqKill count:7 cd:4000");
        Until(() => Screen.Shows("seqKill") && Screen.Text("seqKill/seq") == "7");
        Wait(2);
        // Two of the streak's four seconds have gone, so the bar should stand near 0.5; a tenth
        // either way allows for frames.
        Require(Screen.Node("seqKill/time").Get<UISprite>()!.fillAmount is > 0.4f and < 0.6f);
        Picture("a streak of seven, half run out");
        Until(() => !Screen.Shows("seqKill"), seconds: 2.5);
    }

    /// <summary>
    /// Judged by place and not by visibility: at any X other than 0 the screen counts as away.
    /// </summary>
    static bool IsScreenThere => Screen.Window.LocalPosition.X == 0;
}
