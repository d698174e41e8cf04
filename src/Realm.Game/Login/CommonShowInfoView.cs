namespace Realm.Game.Login;

[Unbuilt]
public class CommonShowInfoView : BaseView<CommonShowInfoView>;
