/*
 * Opens the vault as a player of VIP 2 and collects points for finished tasks until a box can be
 * opened. With VIP 1 the same button leads to the chapters instead, and this is tried first.
 * Orders count the attempts up, so that no herbs need gathering and no quests need playing. Score
 * and box are checked again after a new sign-in, and an order finally shuts the event.
 */
namespace Realm.Journeys.Events;

/// <summary>The story's chapters come first; then the hero turns the key for everybody, earns points, and opens a box.</summary>
public sealed class OpenVault : Journey
{
    const uint Herbs = 20101, Quests = 532;

    protected override void Play()
    {
        Begin(level: 24);
        Order("vip 1");
        Open<TeilTreasureView>("btn_TeilTreasure").Button("Reach VIP 2").Tap();
        Opened<ChapterView>();
        Close<ChapterView>();
        // The window may still stand behind the chapters; it is closed so that the next Open
        // starts afresh.
        if (TeilTreasureView.Instance.IsOpened) Close<TeilTreasureView>();

        Order("vip 2");
        var door = Open<TeilTreasureView>("btn_TeilTreasure");
        Picture("the door of the vault");
        door.Button("Open it").Tap();
        Opened<TitlePutOnView>();
        Close<TitlePutOnView>();
        var hub = Opened<ExperienceView>();
        See("Tilda has turned the key", hub);
        Picture("everybody is invited");
        hub.Button("Join in").Tap();
        See("What earns points", hub);
        Require(RoleMode.Instance.HaveTitle(TeilTreasureModel.Instance.Title));

        Order($"attempt {Herbs} 2");
        Order($"attempt {Quests} 6");
        hub.Row("Gather herbs").Button("Collect").Tap();
        Expect(() => TeilTreasureModel.Instance.GetScore(), 10u);
        hub.Row("Experience Quest").Button("Collect").Tap();
        // The herbs brought 10 and the quests add 30.
        Expect(() => TeilTreasureModel.Instance.GetScore(), 40u);
        Picture("forty points");
        var gold = Me.gold;
        // Forty points are enough for the box at 30.
        hub.Named("30").Tap();
        See("Gold", Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();
        Require(Me.gold > gold);

        SignInAnew();
        hub = Open<ExperienceView>("btn_lilian");
        hub.Button("Treasure").Tap();
        See("What earns points", hub);
        // The score is still 40, so opening the box has spent no points, and its state is kept
        // with them.
        Require(TeilTreasureModel.Instance is { } vault && vault.GetScore() == 40 && vault.BoxState(30) == TeilTreasureModel.Opened);
        Close<ExperienceView>();
        Order("event vault 0");
        Until(() => !TeilTreasureModel.Instance.IsOpened(), "the vault is shut");
    }
}
