/*
 * Shows the player's recent duels as rows in a grid. Opening the view only calls ApplyArenaRecord;
 * the rows are filled later, when ArenaMode raises UPDATE_ARENA_RECORD and UpdateRecordView reads
 * the list held there. Each RecordItem then writes one record into its labels.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>Whom the player has challenged lately, who has challenged them, and how it went.</summary>
public sealed class ArenaRecordView : BaseView<ArenaRecordView>
{
    /// <summary>So many below the first; older duels are not shown.</summary>
    const int MaxSize = 15;

    public override bool IsLazyUI => true;

    [Child("background")]             Button background;
    [Child("hylb/topright/btn_close")] Button btn_close;
    [Child("hylb/mz/title/label")]    UILabel title;
    [Child("hylb/RecordPanel")]       UIScrollView panel;
    [Child("hylb/RecordPanel/grid")]  UIGrid grid;

    public override void Init()
    {
        background.onClick = btn_close.onClick = _ => CloseView();
        gameObject!.ClosesOnEscape(CloseView);
    }

    public override void DisposeLangText() => title.text = Word("ArenaRecordView.fightRecord");
    public override void RegisterUpdateHandler() => Listen(ArenaMode.Instance, UpdateRecordView);
    public override void HandleAfterOpenView() => ArenaMode.Instance.ApplyArenaRecord();

    public void UpdateRecordView(object sender, int code)
    {
        // ArenaMode raises other codes through the same handler, and those must not reset the
        // scroll position.
        if (code != ArenaMode.UPDATE_ARENA_RECORD) return;
        panel.ResetPosition();
        // The first record and 15 below it make 16 rows at most; a shorter list is shown whole.
        grid.Fill<RecordItem, ArenaMode.Record>([.. ArenaMode.Instance.record.Take(1 + MaxSize)]);
    }

    sealed class RecordItem : UIEntry<ArenaMode.Record>
    {
        [Child("time")]    UILabel time;
        [Child("result")]  UILabel fail;
        [Child("content")] UILabel content;

        protected override void Show()
        {
            (time.text, content.text) = (data.sTime, data.sContent);
            // Only 0 counts as a win; a record with any other nFail is shown as lost.
            fail.text = data.nFail != 0 ? ColorUtils.GetColorText("[DB0606]", Word("ArenaRecordView.fail"))
                : ColorUtils.GetColorText("[96612d]", Word("ArenaRecordView.success"));
        }
    }
}
