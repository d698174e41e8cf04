namespace Realm.Game.Resources;

public class StartLoadingView : BaseView<StartLoadingView>;
