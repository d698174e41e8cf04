/*
 * Declares a view without members of its own, distinct from the class of the same name in the
 * NewServer namespace.
 */
namespace Realm.Game.Modules.Festivals;

public class NewServerView : BaseView<NewServerView>;
