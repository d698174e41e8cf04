/*
 * Adds no behaviour to Component, only a distinct type.
 */
namespace Realm.Game.Ui;

public class UITextureLoader : Component;
