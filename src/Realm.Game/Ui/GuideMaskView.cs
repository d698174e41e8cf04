namespace Realm.Game.Ui;

public class GuideMaskView : BaseView<GuideMaskView>;
