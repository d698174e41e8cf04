/*
 * An empty subclass of Component: all its behaviour is inherited.
 */
namespace Realm.Game.Resources;

public class BaseClientUpdate : Component;
