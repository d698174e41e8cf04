namespace Realm.Game.Modules.Dungeons;

public class BraveChallengeModel : BaseMode<BraveChallengeModel>
{
    public List<PGoodsSimple> AwardList = [];
}
