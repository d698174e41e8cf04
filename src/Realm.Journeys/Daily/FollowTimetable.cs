namespace Realm.Journeys.Daily;

/// <summary>A bubble says that an activity begins soon. Its button lists what runs, tells which function opens next, and leads to the hub.</summary>
public sealed class FollowTimetable : Journey
{
    const string Button = "btn_limitAct";

    protected override void Play()
    {
        Begin(level: 12);
        // Slime Tide begins at a quarter past four.
        Away(TimeSpan.FromHours(4.2));
        Until(() => Screen.Named(Button).Shows("go_talk"), "the bubble shows");
        See("Slime Tide", Screen.Named(Button));
        Picture("soon");
        var list = Open<LimitActFastView>(Button);
        See("Begins in", list.Row("Slime Tide"));
        See("Opens next", list);
        list.Tap("R/root/go_FuncOpen/btn_funcOpen");
        See("With it comes", list["go_FuncTips"]);
        Picture("what opens next");
        list.Tap("go_FuncTips/btn_close_tips");
        Close<LimitActFastView>();

        Pass(TimeSpan.FromMinutes(4));
        Until(() => Screen.Named(Button).Shows("hhhd"), "it has begun");
        list = Open<LimitActFastView>(Button);
        See("Ends in", list.Row("Slime Tide"));
        Picture("now");
        list.Row("Slime Tide").Tap();
        See("Slime Tide", Opened<ExperienceView>());
        Picture("the hub shows it");
    }
}
