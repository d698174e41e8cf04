namespace Realm.Game.Login;

public class CommonShowInfoView : BaseView<CommonShowInfoView>;
