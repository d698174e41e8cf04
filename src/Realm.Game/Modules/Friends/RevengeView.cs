/*
 * Lists the enemies that FriendMode keeps in revengeList and lets the player strike one off. Show
 * empties the grid and sends a request through FriendControl; the rows appear when FriendMode
 * raises UPDATE_REVENGE_INFO and DataUpdate rebuilds the grid. EnemyItem draws one record, and its
 * button only asks for the deletion, so the row stays until a further update from FriendMode.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>The page of those who have killed the player.</summary>
public sealed class RevengeView : SimpleView
{
    public override bool IsLazyUI => true;
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("panel")]      UIScrollView scrollView;
    [Child("panel/grid")] UIGrid grid;
    [Child("none")]       EmptyNote none;

    public override void Show()
    {
        base.Show();
        // Rows of an earlier visit go at once, and the note stays hidden as well: before the
        // answer, an empty grid does not yet mean that there are no enemies.
        grid.Fill<EnemyItem, PRelationEnemy>([]);
        none.Show(false);
        FriendControl.Instance.RequestRevengeInfo();
    }

    public override void OnRegiest() => Listen(FriendMode.Instance, DataUpdate);

    public void DataUpdate(object sender, int code)
    {
        // Only a loaded list scrolls back to its top; a deletion does not reset the position.
        if (code == FriendMode.UPDATE_REVENGE_INFO) scrollView.ResetPosition();
        if (code is FriendMode.UPDATE_REVENGE_INFO or FriendMode.DELETE_REVENGE_INFO) UpdateList();
    }

    public void UpdateList()
    {
        PRelationEnemy[] enemies = [.. FriendMode.Instance.revengeList ?? []];
        grid.Fill<EnemyItem, PRelationEnemy>(enemies);
        none.Show(enemies.Length == 0);
    }
}

public sealed class EnemyItem : UIEntry<PRelationEnemy>
{
    [Child("")]                    UISprite ground;
    [Child("btn_head/background")] HeadSpriteIcon head;
    [Child("name")]                UILabel name;
    [Child("guilde")]              UILabel guild;
    [Child("grade")]               UILabel level;
    [Child("powervalue")]          UILabel power;
    [Child("value")]               UILabel hate;
    [Child("btn")]                 Button btn;

    protected override void Init() => btn.onClick = OnClickRemove;

    protected override void Show()
    {
        ground.spriteName = index % 2 == 0 ? "liebiaodi1" : "liebiaodi2";
        // The record does not tell the sex.
        head.SetInfo(data.roleId, data.job, 0, data.customIcon, isRect: true, sex: 1);
        name.text = ChatText.Name(data.name);
        guild.text = data.guildName.Length == 0 ? Word("RevengeView_100") : ChatText.Name(GuildMode.GetGuildNameIcon(data.guildName).name);
        (level.text, power.text, hate.text) = (data.lvl.ToString(), CommonPart.Amount(data.fightpoint), data.hate.ToString());
    }

    void OnClickRemove(SceneObject go)
    {
        // Taken before the alert opens, because the callback runs later, when this entry may
        // already hold another record.
        ulong roleId = data.roleId;
        ConfirmMgr.Instance.ShowSelectOneAlert(Word("RevengeView_300", ChatText.Name(data.name)), ConfirmCommands.SELECT_ONE,
            () => FriendControl.Instance.RequestDeleteRevenge(roleId));
    }
}
