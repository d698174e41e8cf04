namespace Realm.Game.Modules.Arena;

public class ChallengeLeaderCompleteView : BaseView<ChallengeLeaderCompleteView>;
