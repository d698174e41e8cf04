namespace Realm.Game.Modules.Arena;

public class ChallengeShowView : BaseView<ChallengeShowView>;
