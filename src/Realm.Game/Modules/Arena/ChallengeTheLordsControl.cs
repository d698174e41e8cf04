namespace Realm.Game.Modules.Arena;

public class ChallengeTheLordsControl : BaseControl<ChallengeTheLordsControl>;
