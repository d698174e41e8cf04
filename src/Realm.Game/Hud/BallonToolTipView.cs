namespace Realm.Game.Hud;

public class BallonToolTipView : BaseView<BallonToolTipView>;
