namespace Realm.Game.Modules.Arena;

public class ChallengeTheLordsModel : BaseMode<ChallengeTheLordsModel>
{
    public MonsterVo? bossVo;

    public void TryShow127_7Award() { }
}
