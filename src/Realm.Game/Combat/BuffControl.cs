/*
 * Declares a control that takes everything from BaseControl and adds nothing.
 */
namespace Realm.Game.Combat;

public class BuffControl : BaseControl<BuffControl>;
