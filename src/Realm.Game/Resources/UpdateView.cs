/*
 * Declares an empty class, distinct from UpdateView in the Update namespace.
 */
namespace Realm.Game.Resources;

public class UpdateView;
