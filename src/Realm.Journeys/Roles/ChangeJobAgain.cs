using Realm.Journeys.Quests;

namespace Realm.Journeys.Roles;

/// <summary>
/// A champion who reaches 80 opens the second change for the whole world, fights at an altar and claims what the purity brings. When the
/// stages are won, the last trials are paid for.
/// </summary>
public sealed class ChangeJobAgain : Newcomer
{
    const uint Dawnwater = 140001, SecondName = 216056;

    protected override void Play()
    {
        Begin(Job.Knight, level: 79);
        Order("quest end");
        Rest();
        Order("jobchange 1");
        Level(80);
        Order("purify 1300");
        Order("give 900003 50000");
        var window = Open<ChangeJobSecondView>("btn_zz");
        See("Opened by", window);
        Picture("the purification");
        long owned = Owned(Dawnwater);
        window.Tap("view1/grid/0/item");
        Until(() => Owned(Dawnwater) > owned);

        window.Button("To the altar").Tap();
        Arrive(25004);
        Wait(3);
        Picture("the altar awakens");
        var call = Opened<ChangeJobCallBossView>();
        Picture("a boss can be called");
        call.Button("Call it").Tap();
        Toast("A boss answers your call");
        Fight(() => Screen.Shows("topleft/btn_Otherhead/root/info"));
        Picture("the boss has a bar above the clock");
        Fight(() => ChangeJobTaskModel.Instance.Wave > 4);
        Picture("the altar");
        Fight(() => SuccesView3.Instance.IsOpened);
        Wait(1);
        Picture("what the altar brings");
        Opened<SuccesView3>().Button("Leave the altar").Tap();
        Arrive(Maps.Town);
        Order("secondchange 4");

        Order("give 900001 20000");
        window = Open<ChangeJobSecondView>("btn_zz");
        Picture("the last trials");
        window.Button("New talents").Tap();
        See("7/7", Opened<ChangeJob2PreView>());
        Close<ChangeJob2PreView>();
        window.Button("Finish and change").Tap();
        long diamonds = Me.diamond;
        Asked("diamonds").Ok();
        // Whatever the cut has swallowed: the change is made and paid for, with all trials, or nothing of it.
        CutLink();
        Reconnected();
        Expect(() => (Me.ChangeJobLevel == 2, Me.diamond < diamonds), (true, true));
        Expect(() => ChangeJobTaskModel.Instance.GetChangeJobSpend(), 0u);
        SignInAnew();
        Expect(() => Me.ChangeJobLevel, (byte)2);
        Rest();
        Picture("in the clothes of the second name");
        var book = OpenDoor<SkillMainView>("btn_jineng");
        See("Paladin", book);
        Picture("the book knows the name");
        Press(Key.Escape);

        Order($"quest {SecondName}");
        ClickQuest(TaskType.ZhiXian7);
        Talk("Nerissa the Wise", "Nerissa says it first");
        Watch("still said it a little too loudly");
    }
}
