/*
 * Adds nothing to its base; inside the Cards namespace this name means the window there.
 */
namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class CardRewardView : BaseView<CardRewardView>;
