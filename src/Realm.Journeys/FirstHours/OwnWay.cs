using Realm.Engine.Devices;
using Realm.Journeys.Quests;

namespace Realm.Journeys.FirstHours;

/// <summary>
/// Somebody who takes no advice: runs off before the first quest, dares what is too strong, falls, signs out in the middle of a lesson, plays in
/// a small window, and then goes along with the story after all.
/// </summary>
public sealed class OwnWay : Newcomer
{
    const uint Broodmother = 11009, FirstHunt = 100104, AfterIt = 100107;

    protected override bool FromTheBeginning => true;

    protected override void Play()
    {
        SignIn("Tilda");
        Until(() => MapParser.Instance.MapId == Maps.Town, "the opening leads into the town", LongWay);
        Arrive(Maps.Town);
        HasControl();
        GoTo(Maps.Sunmeadow);
        Picture("in the meadow without a quest");
        Fight(() => ReviveView.Instance.IsOpened, "the broodmother is too strong", Broodmother);
        Picture("fallen at level 1");
        Until(() => Me.CurHp > 0 && !ReviveView.Instance.IsOpened && Stands(), "she lives again");
        SignInAnew();
        Picture("back on the next day");

        Until(() => IsInLesson(FirstHunt), "the first lesson begins", LongWay);
        Picture("in the middle of a lesson");
        if (Platform.Window is NoWindow window) (window.Width, window.Height) = (1024, 768);
        SignInAnew();
        Until(() => GuideScriptManager.IsInGuide && GuideView.Instance.IsOpened, "the lesson that she left begins again");
        Picture("the lesson once more");
        while (Quests.CurrentMainTaskVo is { TaskId: < AfterIt }) Follow(TaskType.Main);
        Picture("the story goes on");
    }

    /// <summary>Clicks the quest, and does nothing that a guide asks for.</summary>
    bool IsInLesson(uint last)
    {
        Require(Quests.CurrentMainTaskVo?.TaskId <= last, "no lesson came");
        if (GuideScriptManager.IsInGuide && GuideView.Instance.IsOpened) return true;
        if (NpcDialogView.Instance.IsOpened) Press(Key.Enter);
        else if (TakesClicks && Hero.ActState == Realm.Game.Scene.Control.ActionState.IDLE && Quests.CurrentMainTaskVo != null) ClickQuest();
        Wait(1);
        return false;
    }
}
