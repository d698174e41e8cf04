/*
 * Shows the country as numbered places, each standing for one map, and starts a journey when one
 * is pressed. The index in mapIds ties everything together: it is the slot, and the slot is the
 * name of the place's object. Init fills and wires the places, setMyPostion moves the flag on
 * opening and after each map change, and onMapClick turns the pressed object's name back into a
 * map.
 */
using System.Globalization;
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Scene.Entry;

/// <summary>The country with its places. A flag marks where the player is, and a press on a place sets out for it.</summary>
public sealed class SubWorldMapView : BaseView<SubWorldMapView>
{
    const float FlagRise = 20, PressedScale = 1.1f, FlyEvery = 1;

    /// <summary>
    /// Slot 1, for example, is the child named "1" and stands for map 10000. Reordering the ids
    /// moves maps to other places, and a further id needs a further child.
    /// </summary>
    static readonly uint[] mapIds = [99999, 10000, 10001, 10002, 10003, 10004, 10006, 10008, 10010, 10012, 10014, 10016, 11111, 10005, 10007];
    static readonly Color32 colorPos = Color32.White, colorOther = Color32.White;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("flag")] SceneObject flag;

    UILabel? labelMyPosMapName;
    double _btnClickLastTime;

    SceneObject Place(int slot) => FindChild(slot.ToString(CultureInfo.InvariantCulture))!;

    public override void Init()
    {
        for (int slot = 0; slot < mapIds.Length; slot++)
        {
            var (place, map) = (Place(slot), BaseDataMgr.instance.GetMapVo(mapIds[slot]));
            place.Active = map != null;
            // A map without a table row leaves its place hidden and without handlers.
            if (map == null) continue;
            var (label, level, fly) = (place.Find("Label")!.Get<UILabel>()!, place.Find("level")!.Get<UILabel>()!, place.Find("fly")!);
            (label.text, label.color) = (map.name, colorOther);
            level.text = map.lvl > 1 ? Word("SubWorldMapView.Level", map.lvl) : Word("SubWorldMapView.AnyLevel");
            if (map.lvl > MeVo.instance.Level) level.color = Layouts.Color("bad");
            place.Get<Button>()!.onPress = onMapClick;
            fly.Active = false;
            fly.Find("fly")!.Get<UISprite>()!.SetItemIcon(GoodsConst.GetIconByGoodsId(GoodsConst.FLYSHOE_ID));
            fly.Get<Button>()!.onClick = _ => Fly(map);
        }
    }

    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => setMyPostion();

    public override void DataUpdated(object sender, int code)
    {
        if (sender is MapMode && code == MapMode.CHANGE_MAP_OVER) setMyPostion();
    }

    public void setMyPostion()
    {
        // On a map that is not listed IndexOf gives -1, which becomes slot 0, so the flag goes to
        // the first place.
        var place = Place(Math.Max(0, Array.IndexOf(mapIds, MapParser.Instance.MapId)));
        (flag.Active, flag.LocalPosition) = (place.Active, place.LocalPosition + new Vector3(0, FlagRise, 0));
        // Clear has to run while labelMyPosMapName still holds the former label, whose colour it
        // puts back.
        Clear();
        labelMyPosMapName = place.Find("Label")!.Get<UILabel>();
        labelMyPosMapName!.color = colorPos;
    }

    public void onMapClick(SceneObject go, bool state)
    {
        if (MeVo.instance.CheckTeamFollowState(true)) return;
        go.LocalScale = new(state ? PressedScale : 1);
        // The journey starts on the press; the release only brings the size back from 1.1 to 1.
        if (!state) return;
        uint map = mapIds[int.Parse(go.Name, CultureInfo.InvariantCulture)];
        MapView.Instance.CloseView();
        // If the change is refused, the quest and the automatic mode stay as they were.
        if (!MapMode.Instance.changeScene(map, showEffect: true)) return;
        // Neither the quest nor the next round calls her back from there.
        SubCurMapView.ForgetQuest();
        AppMap.Instance.me?.SwitchAuto(false);
    }

    void Fly(SysMapVo map)
    {
        // A refused tap does not move the time forward: of taps at 10, 10.5 and 11 the first and
        // the third fly.
        if (MeVo.instance.CheckTeamFollowState(true) || Platform.Clocks.Game - _btnClickLastTime < FlyEvery) return;
        _btnClickLastTime = Platform.Clocks.Game;
        MapControl.Instance.FlyToMap((uint)map.id, 0, 0, false, null);
    }

    public override void Clear()
    {
        if (labelMyPosMapName.Alive()) labelMyPosMapName.color = colorOther;
    }
}
