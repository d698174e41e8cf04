using Realm.Game.Combat.Buffs;

namespace Realm.Journeys.Skills;

/// <summary>The monsters of the wood leave books behind, and their spores wake a knight's passive skill.</summary>
public sealed class FindBooks : SkillJourney
{
    const uint Primer = 8101, Notebook = 8104, Drowsy = 6230, Unbowed = 6202;

    protected override void Play()
    {
        Begin(Job.Knight, level: 33, map: Maps.Emberwood);
        Fight(() => RoleSkillModel.Owned(Primer) > 0 && RoleSkillModel.Owned(Notebook) > 0);
        Give(Primer);
        var page = OpenSkills()["RoleSkillLearnView"];
        page["right/_scrollview"].Row("Unbowed").Named("btn_skill").Tap();
        page.Tap("skillTips/btn_upgrade");
        Expect(() => page.Text("skillTips/lab_level"), "1/6");
        Close<SkillMainView>();

        // As from the cloud of a Gloomcap, which hits only now and then.
        BuffMode.Instance.AddBuff(Drowsy, 1, Hero, true, null, 0, null);
        Until(() => Me.GetBuffForBuffId(Unbowed) != null, "the knight digs in");
        Picture("weakened, and unbowed");
    }
}
