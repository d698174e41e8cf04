namespace Realm.Game.Scene.Entry;

// Flying to another place, and small things that other features ask of the map.
public partial class MapControl
{
    const uint FlyPrice = 4799;

    // Where the last free flight leads.
    uint faymapId;
    ushort fayx, fayy;
    /// <summary>The timer that will begin it.</summary>
    int fayTimer;

    /// <summary>Flies with a shoe, which may have to be bought.</summary>
    public void FlyToMap(uint mapId, ushort x, ushort y, bool needRandom, TaskVo? vo)
    {
        if (MeVo.instance.IsMarryCruise)
        {
            MessageManager.Show(Word("MapControl_1900"));
            return;
        }
        if (needRandom && x != 0 && y != 0) ChooseTile(mapId, ref x, ref y);
        if (mapId == MapParser.Instance.MapId && AppMap.Instance.me is { HasObject: true } && x == 0 && y == 0)
        {
            MessageManager.Show(Word("MapControl_1200"));
            return;
        }
        if (MapMode.Instance.FlyShoeFreeCount != 0 || GoodsMode.Instance.getGoodsCountInBag(GoodsConst.FLYSHOE_ID) != 0)
        {
            Fly();
            return;
        }
        uint price = BaseDataMgr.instance.GetSysPriceVos(FlyPrice)?.diam is [var first, ..] ? (uint)first : 0;
        string text = Word(MeVo.instance.bindingDiamond < price ? "MapControl_1400" : "MapControl_1500", GoodsConst.GetItemName(GoodsConst.FLYSHOE_ID, false), price);
        ConfirmMgr.Instance.ShowOkCancelAlert2(text, "BUY_FLY_SHOE", Fly);

        void Fly()
        {
            TaskUtil.taskFlyVo = new() { task = vo, mapId = mapId, tx = x, ty = y };
            Send(Module_4.write_4_48(mapId, x, y));
        }
    }

    /// <summary>Ground near the tile that was asked for, and then a column or two beside it, so that not everybody lands on one spot.</summary>
    static void ChooseTile(uint mapId, ref ushort x, ref ushort y)
    {
        int tx = x, ty = y;
        AutoRoad.FindClickPointNearWalkTile(ref tx, ref ty, out bool find, mapId);
        if (!find) return;
        int aside = Platform.Random.Next(-2, 3);
        if (aside == 0) aside = -1;
        if (tx + aside >= 0 && MapParser.Instance.isCanMoveByTile(mapId, tx + aside, ty)) tx += aside;
        (x, y) = ((ushort)tx, (ushort)ty);
    }

    /// <summary>Flies without a shoe, a moment later. Of several wishes the last one counts.</summary>
    public void FlyToMap2(uint mapId, ushort x, ushort y, bool needRandom, bool Waiting, TaskVo? vo)
    {
        const float near = 500;             // square of the distance
        if (MeVo.instance.IsMarryCruise)
        {
            MessageManager.Show(Word("MapControl_2000"));
            return;
        }
        if (needRandom && x != 0 && y != 0) ChooseTile(mapId, ref x, ref y);
        (faymapId, fayx, fayy) = (mapId, x, y);
        Platform.Timers.Cancel(fayTimer);
        if (AppMap.Instance.me is not { HasObject: true } me) return;
        if (mapId == MapParser.Instance.MapId)
        {
            if (x == 0 && y == 0) return;
            var target = new Vector3(TileConstant.ToPiexls(x), TileConstant.ToPiexls(y), 0);
            if (Vector3.DistanceSquared(me.Position with { Z = 0 }, target) <= near) return;
            Waiting = true;
        }
        if (Waiting) MainBottomView.Instance.ShowAutoFly();
        fayTimer = MapSteps.After(Waiting ? 3 : 0.2f, () => taskFly(vo));
    }

    public void taskFly(TaskVo? vo)
    {
        MapMode.Instance.write_4_1(faymapId, true, fayx, fayy, 0, null);
        TaskUtil.taskFlyVo = new() { task = vo, mapId = faymapId, tx = fayx, ty = fayy };
    }

    public void ChangeDungeonLeftTime(uint leftTime) => MapMode.Instance.UpdateExpire(leftTime);

    /// <summary>Asks for whatever still lies on the map.</summary>
    public void PickDropItems()
    {
        foreach (uint id in dropDic.Keys.ToArray())
            if (!pickList.Contains(id)) RequestPickItem(id);
    }

    public bool IsShowWelcomeView() =>
        !MeVo.instance.showWelcome && !LocalVarManager.GetBool("Pet_Wakeup_Fly_Flag") && MeVo.instance.Level <= 4;
}
