using Realm.Journeys.Quests;

namespace Realm.Journeys.Roles;

/// <summary>
/// At 55 the trials show. One is handed in, the Roost is won, what is left is paid for, and a hero becomes somebody else: with a new name,
/// a new skill on a button that works, and a second set, which are all there after a new sign-in. Nerissa has her say when all that was seen.
/// </summary>
public sealed class ChangeJob : Newcomer
{
    const uint Tusk = 140013, Feather = 140014, ANewName = 100168;
    const string Button = "skillbtns/container/jineng/btn_jineng2";

    /// <summary>Who the hero becomes, and what it learns.</summary>
    (string Name, string Skill, uint Id) Calling => Venue.Job switch
    {
        Job.Mage => ("Sorcerer", "Falling Sky", 20901),
        Job.Ranger => ("Hunter", "Wild Hunt", 30901),
        _ => ("Champion", "Sunbreaker", 10901),
    };

    protected override void Play()
    {
        Begin(level: 54);
        Order("quest end");
        Rest();
        WatchesFlights = true;
        Order("level 55");
        Until(() => Screen.Shows("funOpen/flyIcon"), "the banner shows");
        Expect(() => Screen.Text("funOpen/container/name"), "Change of Job");
        LetFunctionsLand();
        WatchesFlights = false;
        Give(Tusk, 30);
        Order("give 900001 20000");

        var trials = Open<ChangeJobTaskView>("btn_zz");
        See("From level 60", trials);
        Picture("four trials");
        trials.Button("What it brings").Tap();
        See(Calling.Name, Opened<ChangeJobPreView>());
        Picture("what it brings");
        Close<ChangeJobPreView>();
        trials.Row("Trial of the Hunt").Button("Hand it in").Tap();
        Until(() => trials.Row("Trial of the Hunt").Says("Handed in"));
        trials.Row("Trial of the Sky").Button("Find it").Tap();
        trials.Button("The Roost").Tap();
        Arrive(25003);
        Wait(3);
        Picture("the Roost");
        Fight(() => Anywhere.Says("The Roost Is Yours"));
        Picture("the trial is won");
        Require(Owned(Feather) > 0);
        Press(Key.Enter);
        Arrive(Maps.Town);

        Level(60);
        Order($"quest {ANewName}");
        Rest();
        Travel(Maps.Sunmeadow);
        trials = Open<ChangeJobTaskView>("btn_zz");
        trials.Button("Finish and change").Tap();
        Asked("diamonds").Ok();
        Closed<ChangeJobTaskView>();
        Picture("the light");
        See($"You are a {Calling.Name} now", Opened<VipFuncOpenView>());
        Picture("the new name");
        Never(() => !VipFuncOpenView.Instance.IsStanding, seconds: 4);
        Press(Key.Enter);
        See(Calling.Skill, Opened<SkillOpenView>());
        Picture("the new skill");
        Press(Key.Enter);
        Closed<SkillOpenView>();
        Picture("it has landed on its button");
        Talk("Nerissa the Wise", "Nerissa has foreseen a hat");
        Rest();

        SignInAnew();
        Expect(() => (Me.ChangeJobLevel, RoleSkillModel.Instance.MySkills.Contains(Calling.Id)), ((byte)1, true));
        Travel(Maps.Sunmeadow);
        WalkTo(20, 1.6f);
        Expect(() => Screen.Text($"{Button}/icon/name"), Calling.Skill);
        Screen.Tap(Button);
        Until(() => Screen.Shows($"{Button}/CD/txt"), "the skill is used, and cools down", seconds: 5);
        Picture("the new skill at work");
    }
}
