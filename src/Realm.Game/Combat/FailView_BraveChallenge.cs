namespace Realm.Game.Combat;

public class FailView_BraveChallenge : BaseView<FailView_BraveChallenge>;
