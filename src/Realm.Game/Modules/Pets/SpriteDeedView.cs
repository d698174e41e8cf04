/*
 * An empty view: it has only what BaseView gives it.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class SpriteDeedView : BaseView<SpriteDeedView>;
