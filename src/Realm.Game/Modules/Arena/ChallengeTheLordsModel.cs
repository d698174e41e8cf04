namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ChallengeTheLordsModel : BaseMode<ChallengeTheLordsModel>
{
    public MonsterVo? bossVo;

    public void TryShow127_7Award() { }
}
