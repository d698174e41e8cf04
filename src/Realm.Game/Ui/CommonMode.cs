/*
 * Adds no members of its own to BaseMode, closed over itself.
 */
namespace Realm.Game.Ui;

public class CommonMode : BaseMode<CommonMode>;
