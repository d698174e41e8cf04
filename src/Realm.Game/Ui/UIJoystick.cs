/*
 * Adds nothing to Component but a type of its own.
 */
namespace Realm.Game.Ui;

public class UIJoystick : Component;
