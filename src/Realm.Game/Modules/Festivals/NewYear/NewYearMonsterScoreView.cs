/*
 * Shows the latest total that the server sent as 154/2, which reaches this view through the Mode's
 * UPDATE_Monster_Hurt.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>The player's score against the festival monster, in the place of the quests.</summary>
public sealed class NewYearMonsterScoreView : BaseView<NewYearMonsterScoreView>
{
    [Child("lab_title")] UILabel lab_title;
    [Child("lab_score")] UILabel lab_score;
    [Child("lab_desc")]  UILabel lab_desc;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void DisposeLangText()
    {
        lab_title.text = Word("NewYearMonsterScoreView_100");
        lab_desc.text = Word("NewYearMonsterScoreView_200");
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);
    /// <summary>
    /// Starts from 0 and not from MonsterHurt, which may still hold an earlier total.
    /// </summary>
    public override void HandleAfterOpenView() => lab_score.text = "0";

    public override void DataUpdated(object sender, int code)
    {
        // N0 groups the digits without decimals: 1234567 becomes 1,234,567 in an English culture.
        if (code == NewYearActivityMode.UPDATE_Monster_Hurt) lab_score.text = $"{Mode.MonsterHurt:N0}";
    }
}
