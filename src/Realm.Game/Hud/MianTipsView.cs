namespace Realm.Game.Hud;

[Unbuilt]
public class MianTipsView : BaseView<MianTipsView>;
