using Realm.Journeys.Quests;

namespace Realm.Journeys.Roles;

/// <summary>While somebody bites, nothing is told. The quest leads to the town, where the new name and its skill come before Nerissa speaks.</summary>
public sealed class ChangeJobInAFight : Newcomer
{
    protected override void Play()
    {
        Begin(level: 60);
        Order("quest 100168");
        Order("give 900001 20000");
        Rest();
        Travel(Maps.Sunmeadow);
        WalkTo(9, 1.6f);
        Until(() => Unasked.IsFighting, "somebody bites");
        var trials = Open<ChangeJobTaskView>("btn_zz");
        trials.Button("Finish and change").Tap();
        Asked("diamonds").Ok();
        Picture("the light");
        Arrive(Maps.Town);
        See("You are a", Opened<VipFuncOpenView>());
        Picture("the new name");
        Never(() => !VipFuncOpenView.Instance.IsStanding || NpcDialogView.Instance.IsOpened, seconds: 3);
        Press(Key.Enter);
        Opened<SkillOpenView>();
        Picture("the new skill");
        Press(Key.Enter);
        Closed<SkillOpenView>();
        Talk("Nerissa the Wise", "Nerissa has foreseen a hat");
    }
}
