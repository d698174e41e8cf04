/*
 * Feeds one artifact through two levels and teaches it a skill, then checks that all of it
 * outlasts a sign-in. Talent is looked up afresh at each use, so the waits see the current
 * experience and level. Each tap is followed by a wait for its effect before the next one.
 */
namespace Realm.Journeys.Bloodlines;

/// <summary>An artifact is fed until it is full, woken and raised; its first skill is learned and raised.</summary>
public sealed class FeedAnArtifact : BloodJourney
{
    const uint Wine = 100621, Primer = 100611, Chalice = 100, FirstSkill = 81100;
    const string Feed = "ArtifactView/node1/levelUp";

    static TalentVo Talent => Blood.GetCurTalentVo(Chalice);

    protected override void Play()
    {
        Begin(level: 44);
        Order("blood 6");
        Give(Wine, 20);
        Give(Primer, 3);
        var role = OpenRole();
        role.Tap("left/ckb_artifact");
        Until(() => ArtifactView.Instance.IsOpened, "the artifacts open");
        // Six taps must bring 10, 20 and so on to 60. Each total is compared exactly, so a tap
        // that gives anything but 10 never meets its wait.
        for (uint fed = 10; fed <= 60; fed += 10)
        {
            Wait(1);
            role.Tap(Feed);
            Until(() => Talent.exp == fed, $"{fed} of 60 are fed");
        }
        See("Wake it", role);
        Picture("the chalice is full");
        role.Tap(Feed);
        Until(() => Talent.curLvl == 1, "it wakes");
        Wait(4);
        Picture("the chalice is awake");

        ulong power = Me.fightPoint;
        role.Tap("ArtifactView/skillGrid/0");
        role.Button("Learn it").Tap();
        Until(() => Blood.GetBloodSkillVo(Chalice, FirstSkill, false) is { isActive: true }, "a skill is learned");
        Require(Owned(Primer) == 2 && Me.fightPoint > power, "it costs a book and adds power");
        role.Button("Raise it").Tap();
        // The raised skill has the next id, 81101 after 81100. A null result does not match the
        // pattern, so the wait simply goes on.
        Until(() => Blood.GetBloodSkillVo(Chalice, FirstSkill + 1, false) is { isActive: true }, "it is raised");
        Picture("a skill is raised");
        role.Tap("ArtifactView/node2/btn_close");
        while (Talent.curLvl == 1)
        {
            uint before = Talent.exp;
            Wait(1);
            role.Tap(Feed);
            Until(() => Talent.exp != before, "it is fed");
        }

        SignInAnew();
        // Of 20 wines 5 are left, so the feeding used 15. Of 3 primers learning took one and
        // raising another.
        Expect(() => (Talent.curLvl, Blood.GetBloodSkillVo(Chalice, FirstSkill + 1, false)?.isActive, Owned(Wine), Owned(Primer)), (2, true, 5L, 1L));
    }
}
