namespace Realm.Game.Modules.Pets;

public class SpriteDeedView : BaseView<SpriteDeedView>;
