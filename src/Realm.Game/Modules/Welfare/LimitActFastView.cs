/*
 * Adds nothing to BaseView: this view has an empty body.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class LimitActFastView : BaseView<LimitActFastView>;
