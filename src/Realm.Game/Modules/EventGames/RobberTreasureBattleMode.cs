namespace Realm.Game.Modules.EventGames;

/// <summary>The balloons that fly over a map, and the gifts of the robbers' chief that wait for the player.</summary>
public sealed class RobberTreasureBattleMode : BaseMode<RobberTreasureBattleMode>
{
    /// <summary>Each comes with the message behind it, the two results with nothing.</summary>
    public const int UpdateResultReward = 1, UpdateResultFail = 2, UpdateResultSucc = 3, UpdateTeamMemberInfo = 4, DropBubbleInfo = 5,
        DestroyBubbleInfo = 6, UpdateMapPhaseInfo = 7, UpdateMapDungeonForenoticeInfo = 8;

    public const uint mapId = 21001;

    /// <summary>What is ready to be taken, by the number that the server calls it.</summary>
    public List<PKeyValue> giftId = [];
    /// <summary>How the hunt stands, for a panel that opens later.</summary>
    public MapPhaseMsg_4_58? phase { get; private set; }
    public BubbleBossBubbleMsg_139_1? wave { get; private set; }
    SysMapVo? robberTreasure;

    public SysMapVo? RobberMap => robberTreasure ??= BaseDataMgr.instance.GetDataById<SysMapVo>(mapId);

    // ---- gifts

    public void UpdateGift(List<PKeyValue> id)
    {
        giftId = id;
        if (id.Count > 0) MainView.Instance.ShowRobber();
        else MainView.Instance.DeleteRobber();
    }

    /// <summary>One was claimed; the next falls.</summary>
    public void RemoveGift(uint id)
    {
        if (giftId.FindIndex(gift => gift.key == id) is >= 0 and var place)
        {
            MainView.Instance.DeleteRobber();
            giftId.RemoveAt(place);
        }
        UpdateGift(giftId);
    }

    // ---- balloons

    public void StartBubbleDrop(BubbleBossBubbleMsg_139_1 msg)
    {
        wave = msg;
        DataUpdateWithParam(DropBubbleInfo, msg);
        ShowBubble(msg.list);
    }

    /// <summary>Lets balloons fly, at a wedding too.</summary>
    public void ShowBubble(List<PBubble> list)
    {
        foreach (var bubble in list)
            BalloonDrop(bubble.type, bubble.fromX, bubble.fromY, new(bubble.toX * TileConstant.TILE_SIZE, bubble.toY * TileConstant.TILE_SIZE, 0),
                bubble.bubbleId, bubble.goodsList.FirstOrDefault()?.id ?? 0, bubble.startTime, bubble.speed, bubble.disappearTime);
    }

    /// <param name="x">The tile that it leaves from.</param>
    /// <param name="pos">The point where it comes to rest.</param>
    /// <param name="goodsid">What is in it; 0 shows an empty one.</param>
    public void BalloonDrop(uint color, uint x, uint y, Vector3 pos, ushort id, uint goodsid, uint startTime, uint speed, uint tod)
    {
        var vo = new DisplayVo
        {
            Type = DisplayType.Balloon, Name = $"Balloon : {color}",
            X = (x + 0.5f) * TileConstant.TILE_SIZE, Y = (y + 0.5f) * TileConstant.TILE_SIZE,
        };
        DisplayCreater.CreateBalloon(vo, pos, color, id, goodsid, startTime, speed, tod, true);
    }

    /// <summary>It flies to who has caught it; for all others it is gone.</summary>
    public void DestroyBubble(BubbleBossBubbleCatchMsg_139_2 msg)
    {
        DataUpdateWithParam(DestroyBubbleInfo, msg);
        if (AppMap.Instance.balloonList.Find(one => one.balloonID == msg.bubbleId) is not { } balloon) return;
        if (msg.catchRole == MeVo.instance.Id) balloon.FlyToMe();
        else balloon.Dispose();
    }

    // ---- the map

    public void UpdateMapPhase(MapPhaseMsg_4_58 msg)
    {
        (phase, wave) = (msg, null);
        DataUpdateWithParam(UpdateMapPhaseInfo, msg);
    }

    public void UpdateMapDungeonForenotice(MapDungeonForenoticeMsg_4_63 msg) => DataUpdateWithParam(UpdateMapDungeonForenoticeInfo, msg);
    public void ResultSuccuss() => DataUpdateWithParam(UpdateResultSucc, null);
    public void ResultFail() => DataUpdateWithParam(UpdateResultFail, null);
}
