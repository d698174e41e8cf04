namespace Realm.Game.Modules.Arena.Lords;

/// <summary>The title of strength beside a name in the lists of the challenge.</summary>
static class PowerTitle
{
    const uint Grades = 10;

    /// <param name="title">Its order × 10 + its rank. Where several realms meet, none is shown.</param>
    public static void Show(UISprite sprite, uint title)
    {
        var row = WorldServerModel.Instance.IsActOpenDay(ChallengeTheLordsModel.CrossServer, true) ? null
            : BaseDataMgr.instance.GetItem<SysFightPointTitleVo>(row => row.level == title / Grades && row.grade == title % Grades);
        sprite.Owner.Active = row != null;
        if (row != null) sprite.SetTitleIcon(row.title);
    }
}
