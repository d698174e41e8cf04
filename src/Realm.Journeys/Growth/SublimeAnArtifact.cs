/*
 * Spends 64 shards on the skills of one artifact, after orders and gifts have prepared it and one
 * skill has been learned. A loop taps the same button eight times and takes a falling number of
 * shards as the sign of success. Grade, skill and shards are checked in the models, at the end
 * once more after a new sign-in.
 */
using Realm.Journeys.Bloodlines;

namespace Realm.Journeys.Growth;

/// <summary>The four skills of the chalice are sublimed, and once more; one of them becomes another skill, and its tips tell of it.</summary>
public sealed class SublimeAnArtifact : BloodJourney
{
    const uint Shard = 100619, Chalice = 100, TidalBreath = 81110;
    const string Page = "GodHead/Sublime/";

    /// <summary>
    /// Looked up anew at each use, so a wait sees the skill change its id; an empty list would
    /// throw here.
    /// </summary>
    static BloodSkillVo First => Blood.GetBloodSkillList((int)Chalice, false)[0];

    protected override void Play()
    {
        Begin(level: 53);
        Order("blood 6");
        Order("artifact 100 6");
        Give(100611, 1);
        Give(Shard, 64);
        var role = OpenRole();
        role.Tap("left/ckb_artifact");
        role.Tap("ArtifactView/skillGrid/0");
        role.Button("Learn it").Tap();
        Until(() => First.isActive, "a skill is learned");

        role.Tap("left/ckb_godHead");
        Until(() => GodHeadSublimeView.Instance.IsOpened, "the godhead opens");
        ulong power = Me.fightPoint;
        // Eight taps are four skills twice: done = 5 is skill 5 % 4 + 1 = 2 for the 5 / 4 + 1 =
        // 2nd time.
        for (int done = 0; done < 8; done++)
        {
            uint owned = (uint)Owned(Shard);
            Wait(1.5);
            role.Tap(Page + "info/btn_go");
            Until(() => Owned(Shard) < owned, $"skill {done % 4 + 1} is sublimed for the {done / 4 + 1}. time");
            if (done == 1) Picture("two of four");
        }
        Until(() => GodHeadMode.Instance.getAuctionGodHeadQualityByType((int)Chalice) == 5 && First.id == TidalBreath && Me.fightPoint > power);
        Wait(1.5);
        Picture("the second grade");
        // The loop has used up the shards, so the same button now opens the window that tells
        // where to get them.
        role.Tap(Page + "info/btn_go");
        Opened<GoodsGuideToGetView>();
        Picture("where there are more shards");
        Close<GoodsGuideToGetView>();

        role.Drag(Page + "drag", new(-300, 0));
        Until(() => GodHeadSublimeView.Instance.godHeadType == 2, "a drag turns the ring");
        role.Tap("left/ckb_artifact");
        role.Tap("ArtifactView/godHeadIcon");
        See("Breath of the Chalice", Opened<GodHeadTipsView>());
        Picture("its tips");
        Close<GodHeadTipsView>();

        SignInAnew();
        OpenRole().Tap("left/ckb_godHead");
        Expect(() => (GodHeadMode.Instance.getAuctionGodHeadQualityByType((int)Chalice), First.id, Owned(Shard)), (5u, TidalBreath, 0L));
    }
}
