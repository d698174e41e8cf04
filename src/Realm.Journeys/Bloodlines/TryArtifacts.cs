/*
 * Takes the first blood step and then feeds the chalice until it wakes. It calls no Begin and
 * gives no items, so it uses what the hero already has.
 */
namespace Realm.Journeys.Bloodlines;

/// <summary>The blood takes its first step, and the chalice wakes over the wine that the story has paid.</summary>
public sealed class TryArtifacts : BloodJourney, IFirstUse
{
    const uint Chalice = 100;
    const string Feed = "ArtifactView/node1/levelUp";

    static TalentVo Talent => Blood.GetCurTalentVo(Chalice);

    public int Opens => 434;

    protected override void Play()
    {
        var role = OpenBlood();
        Wait(1);
        role.Tap(Main);
        Until(() => Blood.CurLevel == 1, "the first step is taken");
        Wait(1);
        role.Tap("left/ckb_artifact");
        Until(() => ArtifactView.Instance.IsOpened, "the artifacts open");
        while (Talent.curLvl == 0)
        {
            // Level and experience are compared together, so a feeding counts whichever of the two
            // it changes. The last one is known by the level, which also ends the loop.
            var before = (Talent.curLvl, Talent.exp);
            Wait(1);
            role.Tap(Feed);
            Until(() => (Talent.curLvl, Talent.exp) != before, "the chalice drinks");
        }
        Wait(4);
        Picture("the chalice is awake");
        Close<RoleView>();
    }
}
