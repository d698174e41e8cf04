namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class BraveChallengeModel : BaseMode<BraveChallengeModel>
{
    public List<PGoodsSimple> AwardList = [];
    public PlayerVo? VsVo => null;

    public bool continuous_challenge => false;
    public int GetCurIndex() => 0;
    public BraveChallenge? GetChallengeInfoByIndex(int index) => null;
}
