namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class CardRewardControl : BaseControl<CardRewardControl>;
