namespace Realm.Game.Modules.Welfare;

public class CardRewardControl : BaseControl<CardRewardControl>;
