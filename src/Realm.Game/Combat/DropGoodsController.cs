/*
 * A component with nothing beyond what its base provides.
 */
namespace Realm.Game.Combat;

public class DropGoodsController : Component;
