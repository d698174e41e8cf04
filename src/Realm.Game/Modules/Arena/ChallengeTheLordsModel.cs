namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ChallengeTheLordsModel : BaseMode<ChallengeTheLordsModel>
{
    public MonsterVo? bossVo;
    /// <summary>Today several realms challenge them together.</summary>
    public bool isCrossDay;

    public void TryShow127_7Award() { }
}
