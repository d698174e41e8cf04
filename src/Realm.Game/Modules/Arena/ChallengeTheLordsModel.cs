namespace Realm.Game.Modules.Arena;

public class ChallengeTheLordsModel : BaseMode<ChallengeTheLordsModel>;
