namespace Realm.Game.Modules.Pets;

public class SpriteDeedControl : BaseControl<SpriteDeedControl>;
