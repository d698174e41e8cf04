/*
 * Shows the rewards and the guardian of one layer and takes the player to its map. OpenView stores
 * the layer first, because UpdateView fills the page from it during the opening, and OnChallenge
 * reads it again for the map to enter.
 */
namespace Realm.Game.Modules.Bloodline.Ruin;

/// <summary>What a layer of the ruin pays for its stars, and the way in.</summary>
public sealed class BloodRuinEnterView : BaseView<BloodRuinEnterView>
{
    public override string url => "UI/BloodRuin/BloodRuinEnterView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("panel/title0")]        UILabel title0;
    [Child("panel/boss")]          TurningModel boss;
    [Child("panel/bossname")]      UILabel bossName;
    [Child("panel/grid_reward1")]  RewardRow grid_reward1;
    [Child("panel/grid_reward2")]  RewardRow grid_reward2;
    [Child("panel/grid_reward3")]  RewardRow grid_reward3;
    [Child("panel/btn_challenge")] Button btn_challenge;

    /// <summary>
    /// Null until a layer is given; drawing and challenging then do nothing.
    /// </summary>
    SysAdventure? data;

    public void OpenView(SysAdventure data)
    {
        this.data = data;
        OpenView();
    }

    public override void Init() => btn_challenge.onClick = _ => OnChallenge();
    public override void HandleAfterOpenView() => UpdateView();

    void UpdateView()
    {
        if (data == null) return;
        title0.text = Word("BloodRuinEnterView_100", data.name, data.order);
        grid_reward1.Show(data.reward_1);
        // Rewards add up: the second row repeats the first list, and the third holds all three.
        grid_reward2.Show([.. data.reward_1, .. data.reward_2]);
        grid_reward3.Show([.. data.reward_1, .. data.reward_2, .. data.reward_3]);
        var guardian = BloodRuinMode.Guardian(data);
        bossName.text = guardian?.name ?? "";
        // Clearing keeps the model of a layer shown before from standing here.
        if (guardian == null) boss.Clear();
        else boss.Show(DisplayCreater.CreateMonster(new MonsterVo { monsterId = (uint)guardian.id, Type = DisplayType.MONSTER, Name = "boss", CurHp = 1 }));
    }

    void OnChallenge()
    {
        // A closed function stops the challenge, and the check is asked to tell the player why.
        if (data is not { } layer || !OpenLevelLimitManager.CheckOpenState(Function.BloodRuin, isShowTips: true)) return;
        MapMode.Instance.CheckMapAction(() =>
        {
            // Closes only if the change of scene was accepted; otherwise the page stays for
            // another try.
            if (MapMode.Instance.changeScene(layer.map_id)) CloseView();
        }, true);
    }

    public override void OnReturn() => btn_challenge.PressByKey();
}
