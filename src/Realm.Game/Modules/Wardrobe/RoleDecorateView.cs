namespace Realm.Game.Modules.Wardrobe;

[Unbuilt]
public class RoleDecorateView : BaseView<RoleDecorateView>;
