namespace Realm.Game.Hud;

public class MainTopGongNengView : BaseView<MainTopGongNengView>;
