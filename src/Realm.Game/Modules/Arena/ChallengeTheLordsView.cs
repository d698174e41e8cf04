namespace Realm.Game.Modules.Arena;

public class ChallengeTheLordsView : BaseView<ChallengeTheLordsView>
{
    public void OpenView(SubType page) => OpenView();
}
